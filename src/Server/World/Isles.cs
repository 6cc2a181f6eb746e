namespace Tamberlow.Server;

/// <summary>The summer isles on the last evening that was fought there: who holds them, and where plunder pays more. There is one row.</summary>
public sealed class Isles : Row
{
    /// <summary>When the evening began. This names it, and moves with all times when the clock was wrong.</summary>
    public long Begins { get; set; }

    /// <summary>The nation that holds each isle, by its number from 1; -1 for nobody.</summary>
    public int[] Holders { get; set; } = [];

    /// <summary>Where plunder pays twice and four times as much, and until when. Both can be the same isle.</summary>
    public int[] Bonus { get; set; } = [-1, -1];
    public long BonusEnds { get; set; }

    /// <summary>When somebody lands somewhere if until then no player is there to see it.</summary>
    public long UnseenLanding { get; set; }

    /// <summary>The shares were paid, and everybody was led home.</summary>
    public bool IsPaid { get; set; }
    public bool IsClosed { get; set; }

    public bool IsToday(World world) => world.DayOf(Begins) == world.Day;

    public long EndOf(World world) => world.TimeOf(world.DayOf(Begins), SummerBattles.Config.EndTime);

    /// <summary>What the isles of a nation count together.</summary>
    public int WorthOf(int nation) => Tables.GetSummerEventCity().Where(isle => Holders[isle.idx - 1] == nation).Sum(isle => isle.Worth);

    public bool Has(Player player) => player.Landing?.Evening == Begins;
}

/// <summary>A player's army on the summer isles.</summary>
public sealed class Landing
{
    /// <summary>The evening that this is about, by its beginning.</summary>
    public long Evening { get; set; }

    /// <summary>When the player came, and until when his stay counts, in server time.</summary>
    public long Came { get; set; }
    public long Stays { get; set; }
    public int Isle { get; set; }
    public long MovesAt { get; set; }
    public long PlundersAt { get; set; }

    /// <summary>Until then scouts tell who is where.</summary>
    public long ScoutsUntil { get; set; }

    /// <summary>Until then nobody whom the computer plays attacks the player.</summary>
    public long CalmUntil { get; set; }

    /// <summary>Defeats that no victory has made good.</summary>
    public int Defeats { get; set; }

    /// <summary>Steps of five percent, and attacks that are left.</summary>
    public int Attack { get; set; }
    public int Defence { get; set; }
    public int Attacks { get; set; }

    /// <summary>The skills that are not spent.</summary>
    public SortedSet<int> Skills { get; set; } = [0, 1, 2, 3];
}

public sealed partial class Player
{
    /// <summary>The player's army on the summer isles, if it has ever been there.</summary>
    public Landing? Landing { get; set; }
}
