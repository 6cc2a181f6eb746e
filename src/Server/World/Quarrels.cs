namespace Tamberlow.Server;

/// <summary>What the nations hold against a player. Attacks on their people add to it, and every morning some is forgotten.</summary>
public sealed partial class Player
{
    /// <summary>By the number of the nation.</summary>
    public int[] Quarrels { get; set; } = new int[4];

    /// <summary>Those from whom the player has won fame a short while ago, and when there is more, in server time.</summary>
    public Dictionary<double, long> FameRests { get; set; } = [];

    /// <summary>How bad it is, as a row of the table; 0 for peace.</summary>
    public int GetHostility(int nation)
    {
        var levels = Tables.GetCities().GetHostilities();
        return Quarrels[nation] == 0 ? 0 : (levels.Find(level => Quarrels[nation] <= level.MaxHostility) ?? levels[^1]).idx;
    }
}
