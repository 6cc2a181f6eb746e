namespace Tamberlow.Core;

/// <summary>
/// What the build, the asset packs and the servers lay down for this run. Nothing of it is stored: every start
/// begins with these values.
/// </summary>
public static class Config
{
    public static bool isLowEndDevice;

    /// <summary>How to log in: 1 through a zone of the game server, 2 through the login web service.</summary>
    public static int LoginServerVersion { get; set; } = 2;

    /// <summary>The game-server version that this client speaks.</summary>
    public static int ChannelServerVersion = LoginProtocol.GameVersion;

    public static int AndroidStoreType;

    /// <summary>The build runs against the environment for store reviews.</summary>
    public static bool IsReviewServer;

    public static string LoginZoneName = ServerAddresses.Current.LoginZone;
    public static int LoginServerPort = ServerAddresses.Current.LoginPort;

    // Where the chosen channel is.
    public static string GameZoneName = ServerAddresses.Current.GameZone;
    public static string GameServerName = ServerAddresses.Current.GameServer;
    public static int GameServerPort = ServerAddresses.Current.GamePort;
    public static string ChannelKey = "";

    // What the game server has switched on.
    public static bool Update_Jewelry { get => ItemRules.HasJewels; set => ItemRules.HasJewels = value; }
    public static bool Update_Colosseum;
    public static bool Update_Awaken;
    public static bool Update_SetItem { get => ItemRules.HasSets; set => ItemRules.HasSets = value; }
    public static bool Update_Highroulette;
    public static bool Update_HardLevelMap;
    public static bool Update_Bar;
    public static bool Login_Event;
    public static bool Event_mine;
    public static bool Event_farm;
    public static bool Event_colonyPlunder;
    public static bool Event_ConfederationDropItem;
    public static bool Event_BuildingBroken;
    public static bool Event_SoldierLost;
    public static bool Event_Connect;
    public static bool Event_Gm;
    public static bool MoreGameFlag;
    public static int Special_Event;
    public static int NationalIndex;

    // Channels that were merged into another.
    public static int MergeDestinationChannel = -1;
    public static List<int> MergeServerIdx = [];
    public static int MergeSourceChannel = -1;
    public static bool IsMergeChannel;

    public static string GoogleMarketURL = "";

    /// <summary>Where players meet outside the game; without an address nothing leads there.</summary>
    public static string CommunityURL = "";

    /// <summary>Where players are helped, and what they agree to; a page without an address has no button.</summary>
    public static string SupportURL = "", TermsURL = "", PrivacyURL = "";

    /// <summary>The partner's platform, on which relics are kept in a wallet; without an address the bank has no such counter.</summary>
    public static string WalletURL = "";

    /// <summary>The player is in the first part of the tutorial.</summary>
    public static bool isTutorial;

    public const int BattleTurnCnt = Battle.LastTurn;

    // The pace of a battle, in seconds.
    public static float BattleCounterDelay = 0.2f;
    public static float BattleTurnDelay = 0.1f;
    public static float BattleNPCActionDelay = 0.2f;

    /// <summary>
    /// Takes the place of the built-in login address when not empty. It comes with downloaded tables, so one that
    /// would carry credentials over an open connection is refused.
    /// </summary>
    public static string LoginServerOverwrite
    {
        get;
        set
        {
            if (value.Length == 0 || ServerAddresses.IsSafe(value))
                field = value;
            else
                Log.Warning($"The login address {value} is refused: it is not encrypted.");
        }
    } = "";

    public static string LoginServerName
    {
        get
        {
            if (IsReviewServer && LoginServerVersion == 2)
                return new Uri(new Uri(GeneratedConfig.LoginServer), "/stg/login").AbsoluteUri;
            return LoginServerOverwrite.Length > 0 ? LoginServerOverwrite : GeneratedConfig.LoginServer;
        }
    }

    public static string GetFullVersion() =>
        $"{Installation.Version} ({LoginServerVersion}/{ChannelServerVersion}/{AssetBundleManager.Instance.version})";
}
