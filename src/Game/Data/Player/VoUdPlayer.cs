/*
 * Stores the state of the player's account as plain fields, from resources and limits to tutorial,
 * login rewards and lottery jars. It has no methods, so nothing here keeps related fields in step:
 * code that changes one of them has to adjust the others.
 */
namespace Tamberlow.Data;

/// <summary>The player's account.</summary>
public sealed class VoUdPlayer
{
    public const int LoginDays = 14;
    public const int Jars = 20;

    public double OwnerPlayerID;
    public string NickName = "", Msg = "";
    /// <summary>
    /// A stack, so the message pushed last comes out first.
    /// </summary>
    public Stack<string> TimeEventMsg = new();

    public int EPlayerTitleID, EVIPID;
    public int Level;
    public int Exploit, Fame, OldFame;

    /// <summary>The part of <see cref="Point"/> that was given, not bought. It is spent first.</summary>
    public int FreePoint;
    /// <summary>
    /// Includes FreePoint, so spending has to lower both: of 50 points with 20 free, 30 were
    /// bought, and spending 25 leaves 25 with none free.
    /// </summary>
    public int Point;
    public int MilitaryCommand;
    public int Coin, MaxCoin, Food, MaxFood, SoldierCount, MaxSoldierCount;

    public int MaxDevelopBuildingCount, CurDevelopBuildingCount;
    public int MaxHeroTrainingCount, CurHeroTrainingCount, CurrentTrainingBoostUsed;
    public int MaxRecruitHeroCount;

    public int ECountryTypeID, ECityID, PageIndex, EObjectPositionID;
    public int CityLoyalty;
    public int EBattleCityID, LastBattleCityID, LastBattleArmyID;
    /// <summary>
    /// The attribute covers both counters of this declaration.
    /// </summary>
    [Daily] public int DayBattleCount, DayForceBattleCount;
    public double SelectedOwnerBattleFormationID;

    public int ESeasonID, ETempSeasonID;
    public int HostilityValue1, HostilityValue2, HostilityValue3;
    public int EHostilityID1, EHostilityID2, EHostilityID3;

    /// <summary>Seconds of protection left.</summary>
    public int ProtectTime;

    /// <summary>Seconds until the city may move again.</summary>
    public float MirgationTime;

    /// <summary>-1 without a guild.</summary>
    public double OwnerGuildID;
    public string GuildName = "";

    /// <summary>One bit for each saved tutorial step.</summary>
    public int TutorialIndex;
    public int TutorialChar;

    public int TreasureBox, Offering, HighOffering;
    [Daily] public int FreeResetHeroStat, TreasureBoxBuyCount, MCBuyCount, ItemResetCount, DayBanquetCount;
    public int PushOption;
    public double SumPoint;
    public bool bFirstPurchase;

    public int LoginDay;
    /// <summary>
    /// Starts with all 14 entries true, so a day that nobody overwrites reads as true, unlike
    /// JarOpenState, whose entries start false.
    /// </summary>
    public bool[] ListLoginReceiveRequital = [.. Enumerable.Repeat(true, LoginDays)];
    public string[] noticeAry = [];
    public int AAwakeningItem, BAwakeningItem, CAwakeningItem;

    public List<char> GameBuff = [];
    public int FreeJarCount;
    public int JarCountOfBuy, JarCountOfInit;
    /// <summary>
    /// Valid indexes run from 0 to 19.
    /// </summary>
    public bool[] JarOpenState = new bool[Jars];
    public List<VoUdJarItem> ListJarItems = [];
}
