using System.Text.Json.Serialization;

namespace Tamberlow.Server;

/// <summary>
/// One of the harbours that guilds fight over every year. Its id is that of the table's row. From the second evening to the
/// third, guilds declare war; on the fourth they fight one after another against whoever holds it then.
/// </summary>
public sealed class Harbour : Row
{
    const int LastDay = 4, Evening = 20, Night = 23;

    /// <summary>How long a guild gathers before the first fight, and from one fight to the next.</summary>
    const long Hour = 3_600_000, Gathering = Hour / 6, Turn = Hour / 2;

    /// <summary>The guild that holds it; 0 for none: then its garrison keeps it.</summary>
    public double Holder { get; set; }

    /// <summary>When it was taken, in server time.</summary>
    public long Taken { get; set; }

    /// <summary>The year in which the challengers have declared war, and the guilds in the order of their fights; 0 where one is no more.</summary>
    [JsonPropertyName("Cycle")]
    public int Year { get; set; }
    public List<double> Challengers { get; set; } = [];

    /// <summary>Fights of this year that are over.</summary>
    public int Fought { get; set; }

    /// <summary>Those whom the computer leads have thought about this war.</summary>
    public bool HasCalledRivals { get; set; }

    /// <summary>What guilds have bought for the next fight, attack and defence in percent. It outlives a gathering that has to begin anew.</summary>
    public Dictionary<double, int[]> Strengthened { get; set; } = [];

    /// <summary>How much of it each player has bought, who may go and come back.</summary>
    public Dictionary<double, int[]> StrengthenedBy { get; set; } = [];

    /// <summary>Players who were in a fight of the last war, be it to take the harbour or to keep it.</summary>
    public List<double> Fighters { get; set; } = [];

    /// <summary>Players who have looked at it, and hear of new declarations.</summary>
    [JsonIgnore]
    public HashSet<double> Visitors { get; } = [];

    [JsonIgnore]
    public VoGdHarbor Data => Tables.GetHarbor((int)Id)!;

    /// <summary>The guild that fights next.</summary>
    [JsonIgnore]
    public double Challenger => Challengers.ElementAtOrDefault(Fought);

    /// <summary>Nobody has declared war yet.</summary>
    public void Begin(int year)
    {
        Year = year;
        Challengers = [];
        Fought = 0;
        HasCalledRivals = false;
    }

    /// <summary>One more guild can declare war.</summary>
    [JsonIgnore]
    public bool HasPlace => Challengers.Count < VoGdHarbor.MostChallengers;

    /// <summary>Whether a guild is large enough for it.</summary>
    public bool IsFor(World world, Guild guild) => guild.Members(world).Count >= Data.RequiredKorvantMember;

    /// <summary>Guilds can declare war.</summary>
    public static bool IsTimeToDeclare(World world) => IsBetween(world, (2, Evening), (3, Evening));

    public static bool IsTimeOfWar(World world) => IsBetween(world, (LastDay, Evening), (LastDay, Night));

    /// <summary>The last hour in which war can be declared has begun, or it is over.</summary>
    public bool IsLastCall(World world) => world.Milliseconds >= TimeOf(world, Year, 3, Evening - 1);

    /// <summary>When a guild fights, by its place among the challengers from 0.</summary>
    public long StartOf(World world, int place) => TimeOf(world, Year, LastDay, Evening) + Gathering + place * Turn;

    /// <summary>The hour of the next fight has come.</summary>
    public bool IsFightDue(World world) => Fought < Challengers.Count && StartOf(world, Fought) <= world.Milliseconds;

    /// <summary>Whoever fights next can gather.</summary>
    public bool IsGathering(World world) => Fought < Challengers.Count && world.Milliseconds >= TimeOf(world, Year, LastDay, Evening);

    static bool IsBetween(World world, (int Day, int Hour) from, (int Day, int Hour) to) =>
        world.Milliseconds >= TimeOf(world, world.Year, from.Day, from.Hour) && world.Milliseconds < TimeOf(world, world.Year, to.Day, to.Hour);

    static long TimeOf(World world, int year, int day, int hour) => world.TimeOf(year * World.DaysOfYear + day - 1, hour);
}
