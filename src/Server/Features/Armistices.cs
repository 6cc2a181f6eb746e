using System.Text.Json.Serialization;

namespace Tamberlow.Server;

/// <summary>Armistices: nobody can attack whom one protects, and whoever attacks gives up his own.</summary>
public sealed class Armistices : Feature
{
    /// <summary>The first offer is for those who watch an advertisement.</summary>
    const int Free = 0;

    public override Commands Commands => new()
    {
        { "Player.SUSPENSION", "PLAYER_SUSPENSION", Agree },
        { "Player.ENDSUSPENSION", "PLAYER_ENDSUSPENSION", End },
    };

    public override void FollowClock(World world, Player player, Correction correction) => player.Armistice = player.Armistice.Join();

    static NetObject Agree(Turn turn)
    {
        var player = turn.Player;
        var offer = Tables.GetSuspensionList().Find(offer => offer.idx == turn.Int("P1")) ?? throw new Refusal();
        if (player.ProtectedFor(turn.World) > 0 || !Tables.IsFeatureUnlocked(FeatureLevelLimit.ARMISTICE, player.Level))
            throw new Refusal();
        if (player.Today.HadArmistice)
            throw new Refusal("ERROR_AREA_TODAYS_PROTECTION");
        if (offer.idx == Free)
            player.Watch(AD_REWARD_ID.SUSPENSION);
        else
            player.Pay(Point, offer.NeedPoint);
        player.Today.HadArmistice = true;
        player.Protect(turn.World, offer.Hour);
        return new PeaceAgreed { Seconds = player.ProtectedFor(turn.World), Gold = player[Point] };
    }

    static NetObject End(Turn turn)
    {
        turn.Player.Armistice = default;
        return [];
    }

    /// <summary>The player has marched against another, and can be marched against from now on.</summary>
    public static void Break(Turn turn)
    {
        if (turn.Player.Armistice == default)
            return;
        turn.Player.Armistice = default;
        turn.Tell("PLAYER_ENDSUSPENSION", []);
    }
}

public sealed partial class Player
{
    [JsonPropertyName("ProtectedUntil")]
    public Term Armistice { get; set; }

    /// <summary>Seconds for which nobody can attack the player.</summary>
    public int ProtectedFor(World world) => world.SecondsUntil(Armistice.Until);

    public void Protect(World world, int hours)
    {
        if (Armistice.Renew(world, TimeSpan.FromHours(hours)) is var term && term.Until > Armistice.Until)
            Armistice = term;
    }
}

public sealed partial class Today
{
    /// <summary>An armistice was agreed on.</summary>
    public bool HadArmistice { get; set; }
}
