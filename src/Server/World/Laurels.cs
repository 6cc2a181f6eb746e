namespace Tamberlow.Server;

public sealed partial class Player
{
    /// <summary>
    /// Who beats a city is crowned, the stronger it is the richer, as often as the passes allow in a raid, in a day and
    /// altogether. Returns how many laurels there were.
    /// </summary>
    public int WinLaurels(int level)
    {
        var rights = Rights;
        if (Level < Tables.GetFeatureUnlockLevel("LAURELS"))
            return 0;
        var room = rights.MaxP2EPoint == 0 ? int.MaxValue : rights.MaxP2EPoint - this[NFTPoint];
        var laurels = new[]
        {
            (int)(10 * level * rights.LootingP2EPointRate), rights.MaxLootingP2EPoint, rights.MaxDayLootingP2EPoint - Today.Laurels, room,
        }.Min();
        if (laurels <= 0)
            return 0;
        Earn(NFTPoint, laurels);
        Today.Laurels += laurels;
        return laurels;
    }
}

public sealed partial class Today
{
    public int Laurels { get; set; }
}
