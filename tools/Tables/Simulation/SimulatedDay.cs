using Tamberlow.Server;

namespace Tamberlow.Simulation;

/// <summary>What a day has come to.</summary>
public sealed class SimulatedDay(int day)
{
    public int Day => day;

    /// <summary>Minutes that were played, those in which nothing was worth doing, and those with orders, but without soldiers.</summary>
    public double Minutes, Idle, Unarmed;

    /// <summary>Minutes in which nothing more went into the bank, and in which the storehouse was nearly full or nearly empty.</summary>
    public double FullBank, FullStore, EmptyStore;

    /// <summary>What the player has come to in the evening.</summary>
    public int Level, Title, Cities, Loyalty;

    /// <summary>Levels, titles, cities, quests and heroes that were reached, and missions of the main line that were finished.</summary>
    public int Goals, Story;

    /// <summary>What the main line asks for now.</summary>
    public string Next = "";

    /// <summary>Battles of ten that would be won against the next army on the road, with full ranks.</summary>
    public int Odds;

    /// <summary>The level of the armies against whom he would win five.</summary>
    public int Match;

    /// <summary>Battles that he would win against people of his own level, and of five levels less.</summary>
    public int Neighbours, Smaller;

    /// <summary>His place in the season's ranking of fame.</summary>
    public int Rank;

    /// <summary>How many different things were done.</summary>
    public int Choices;

    /// <summary>What nobody could do before.</summary>
    public IReadOnlyList<string> News = [];

    /// <summary>What he has of each currency, and where it came from and went.</summary>
    public long[] Stock = [];
    public Ledger Ledger = new();

    /// <summary>How often he has done what missions may ask for.</summary>
    public IReadOnlyDictionary<Deed, int> Deeds = new Dictionary<Deed, int>();
}
