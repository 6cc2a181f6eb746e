namespace Tamberlow.Data;

/// <summary>Everything that the game knows of the player who is signed in: a store for each feature.</summary>
public sealed partial class UserDataManager : Singleton<UserDataManager>
{
    public DaoUdPlayer Player = null!;
    public DaoUdBuilding Building = null!;
    public DaoUdResearch Research = null!;
    public DaoUdTax Tax = null!;
    public DaoUdPlayerCity PlayerCity = null!;
    public DaoUdWaittingTime WaittingTime = null!;
    public DaoUdTrade Trade = null!;
    public DaoUdCity City = null!;
    public DaoUdCashItem CashItem = null!;
    public DaoUdAdCount AdCount = null!;
    public DaoUdBattlePassSeason BattlePassSeason = null!;
    public DaoUdHero Hero = null!;
    public DaoUdItem Item = null!;
    public DaoUdBattleFormation BattleFormation = null!;
    public DaoUdBattleInfo BattleInfo = null!;
    public DaoUdBattleReplay BattleReplay = null!;
    public DaoUdConfederatonBattle ConfederationBattle = null!;
    public DaoUdResourceProduct ResourceProduct = null!;
    public DaoUdWorkShop WorkShop = null!;
    public DaoUdOccupation Occupation = null!;
    public DaoUdGuild Guild = null!;
    public DaoUdHarbor Harbor = null!;
    public DaoUdColony Colony = null!;
    public DaoUdColosseum Colosseum = null!;
    public DaoUdQuest Quest = null!;
    public DaoUdEvent Event = null!;
    public DaoUdEventBanner EventBanner = null!;
    public DaoUdSummerEvent SummerEvent = null!;
    public DaoUdMail Mail = null!;

    // Who is signed in, and where. A reset leaves this alone.
    public List<VoUdChannle>? UserChannel;
    public int LoginUserIdx;
    public string UserLoginId = "";
    public int SelectChannel;
    public long UserChannelIdx;
    public string UserChannelName = "", SKey = "", FCode = "", LoginUserNickName = "";
    public int SelectHeroType;
    public string push_id = "", OSType = "";
    public int IsGameMaster;
    public bool HasAccountLoggedIn;

    /// <summary>The battle whose screen is open or about to open.</summary>
    public ShownBattle? Shown;

    // What the last battle and the last package brought, for the screens that show it.
    public int[]? BattleResultItemListId, BattleResultItemListType, BattleResultItemListCount;

    /// <summary>What came with the first victory over a stage's army; none after battles elsewhere.</summary>
    public List<ResourcePair>? FirstReward;
    public int receiveExploit, receiveFame, receiveFood, receiveCoin, receiveTresureBox, receiveOffering;

    /// <summary>-1 when there is none to show.</summary>
    public int receiveP2EPoint;
    public int AAwakeItemPerBattle, BAwakeItemPerBattle, CAwakeItemPerBattle;
    public int CorpBattleIsWin, HarborBattleWin;
    public List<VoBattLog> BattleLog = [];
    public int ResourceBattleIsWin, ResourceBattleAttHp, ResourceBattleDefHp;
    public int[]? GetItemListId, GetItemListType, GetItemListCount;

    // Where the player was on the maps.
    public int currentArerIndex, currentAreaPageIndex, currentColonyId, currResourcePage;

    /// <summary>Buildings that show a badge.</summary>
    public List<string> buildingUiNotification = [];

    public int CurrResourcePage
    {
        get => currResourcePage;
        set => currResourcePage = value;
    }

    /// <summary>Begins a fresh picture of the player. Who is signed in, the tutorial and the badges stay.</summary>
    public void Reset()
    {
        ResetBattleReward();
        Tables.isNpcAllClaerAlarm = false;
        Tables.NpcAllClearBonus = [];
        UIEventDispatcher.GetInstance().getItemMsg = "";
        CorpBattleIsWin = 0;
        currResourcePage = 1;
        GetItemListId = GetItemListType = GetItemListCount = null;

        BattleInfo = new();
        BattleReplay = new();
        BattleFormation = new();
        Building = new();
        CashItem = new();
        City = new();
        Colony = new();
        ConfederationBattle = new();
        Colosseum = new();
        Event = new();
        Harbor = new();
        Guild = new();
        Hero = new();
        Item = new();
        Mail = new();
        Occupation = new();
        Player = new();
        BattlePassSeason = new();
        PlayerCity = new();
        Quest = new();
        Research = new();
        ResourceProduct = new();
        Tax = new();
        Trade = new();
        WaittingTime = new();
        WorkShop = new();
        SummerEvent = new();
        AdCount = new();
        EventBanner = new();

        ResetChat();
    }

    /// <summary>After a lost connection: drops what may have changed meanwhile and is asked for again.</summary>
    public void SoftResetOnReconnect()
    {
        Item.Reset();
        City.Reset();
        Event.Reset();
        Mail.Reset();
        ConfederationBattle.Reset();
        Harbor.Reset();
    }

    /// <summary>A new day has begun for every store.</summary>
    public void ResetDailyData()
    {
        foreach (var store in GetType().GetFields().Select(field => field.GetValue(this)).OfType<DaoUdBase>())
            store.ResetDailyData();
    }

    public void ResetBattleReward()
    {
        FirstReward = null;
        BattleResultItemListId = BattleResultItemListType = BattleResultItemListCount = null;
        receiveFood = receiveCoin = receiveExploit = receiveFame = receiveTresureBox = receiveOffering = 0;
        AAwakeItemPerBattle = BAwakeItemPerBattle = CAwakeItemPerBattle = 0;
        receiveP2EPoint = -1;
    }

    public void AddUserChanner(VoUdChannle channel) =>
        (UserChannel ??= []).AddOnce(channel, listed => listed.ChannelId == channel.ChannelId);

    public VoUdChannle? GetUserChannel(int idx) => UserChannel?.Find(channel => channel.ChannelId == idx);

    /// <summary>The player's name on a channel; empty as long as nobody plays there.</summary>
    public string GetCharacterName(int channel) => GetUserChannel(channel)?.NickName ?? "";

    public VoUdBattlePreset? GetSelectedBFormation() => BattleFormation.GetBattlePresetList().FindLast(preset => preset.IsSelected == 1);

    public VoUdColosseumBattleFormation? GetSelectedColosseumBFormation() =>
        Colosseum.GetBattleFormationList().FindLast(formation => formation.IsSelected == 1);

    /// <summary>Whether something new waits on a building's tab. What waits on a locked one is told when the tab opens.</summary>
    public bool HasNews(string tab) => buildingUiNotification.Contains(tab) && Tables.IsFeatureUnlocked(tab);

    public void UpdateBuildingUINotification(string[]? uis)
    {
        buildingUiNotification = [.. uis ?? []];
        NetworkEventDispatcher.GetInstance().ScBuildingUiNotificationsAction();
    }
}
