using System.Text.Json.Serialization;

namespace Tamberlow.Server;

/// <summary>A player's camp in the colonies. What it needs for moves and attacks lies in the purse.</summary>
public sealed class Camp
{
    /// <summary>Where it stands.</summary>
    public int Colony { get; set; }

    /// <summary>What is left of its walls.</summary>
    public int Defence { get; set; }

    /// <summary>When it may move on, in server time.</summary>
    public long MovesAt { get; set; }

    /// <summary>Until when its scouts report from a colony, and when that can be plundered again, in server time.</summary>
    public Dictionary<int, long> Scouted { get; set; } = [];
    public Dictionary<int, long> PlunderedUntil { get; set; } = [];

    /// <summary>What the last charges add to the next attack, in percent.</summary>
    public int Momentum { get; set; }

    public ColonyScore Score { get; set; } = new();
    public ColonyScore LastScore { get; set; } = new();

    /// <summary>Some players may have begun the new year already while others are still paid for the old one.</summary>
    public int PointsIn(int year) => Score.Year == year ? Score.Points : LastScore.Year == year ? LastScore.Points : 0;
}

/// <summary>What a player has won for the nation in a year.</summary>
public sealed class ColonyScore
{
    [JsonPropertyName("Season")]
    public int Year { get; set; }
    public int Points { get; set; }

    /// <summary>The prize was taken.</summary>
    public bool IsPaid { get; set; }
}

public sealed partial class Player
{
    /// <summary>None before the first journey to the colonies.</summary>
    public Camp? Camp { get; set; }
}

public sealed partial class Today
{
    public int ColonyPoints { get; set; }

    /// <summary>How often each colony was plundered.</summary>
    public Dictionary<int, int> Plundered { get; set; } = [];

    /// <summary>What was bought for the colonies, by the kind of the good.</summary>
    public Dictionary<int, int> ColonyGoods { get; set; } = [];
}
