namespace Tamberlow.Data;

/// <summary>A player in the colonies. The lists of a colony city fill only who it is, where it stands and its defence.</summary>
public sealed class VoUdPlayerColony
{
    public double OwnerPlayerColonyID;
    public string Name = "";
    public int Level, ECountryTypeID, EColonyCityID;
    public int ColonyPoint, Medal, Bugle, Cart, Defence;

    /// <summary>How many of ten attacks on another's camp the player would win, and against how many soldiers; nothing where he cannot attack.</summary>
    public int? Odds, Defenders;

    /// <summary>Seconds until the player may move again.</summary>
    public int MoveRemainTime;
    public int Ranking;

    /// <summary>What was bought today.</summary>
    [Daily] public int BuyBugle, BuyDefence, BuyCart, BuyExplosive;
    public int[] Explosive = new int[3];

    /// <summary>Plunders made today in the four inner cities, and the seconds until the next.</summary>
    [Daily] public int[] PlunderCount = new int[4];
    public float[] PlunderTime = new float[4];

    /// <summary>Seconds that the view into each city lasts.</summary>
    public int[] ScanEndTime = new int[13];

    public void SetPlayerColony(VoUdPlayerColony other)
    {
        SetSimpleColonyPlayer(other);
        ColonyPoint = other.ColonyPoint;
        Medal = other.Medal;
        Bugle = other.Bugle;
        Cart = other.Cart;
        Defence = other.Defence;
        MoveRemainTime = other.MoveRemainTime;
        Ranking = other.Ranking;
        BuyBugle = other.BuyBugle;
        BuyDefence = other.BuyDefence;
        BuyCart = other.BuyCart;
        BuyExplosive = other.BuyExplosive;
        Explosive.Take(other.Explosive);
        PlunderCount.Take(other.PlunderCount);
        PlunderTime.Take(other.PlunderTime);
        ScanEndTime = new int[ScanEndTime.Length];
        ScanEndTime.Take(other.ScanEndTime);
    }

    public void SetSimpleColonyPlayer(VoUdPlayerColony other)
    {
        OwnerPlayerColonyID = other.OwnerPlayerColonyID;
        Name = other.Name;
        Level = other.Level;
        ECountryTypeID = other.ECountryTypeID;
        EColonyCityID = other.EColonyCityID;
    }
}
