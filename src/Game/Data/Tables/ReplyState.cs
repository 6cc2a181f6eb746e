namespace Tamberlow.Data;

/// <summary>What replies leave beside the tables for the screens to read.</summary>
public static class ReplyState
{
    static int _randomSeed, _isFullHP, _isRoulette, _inviteCount, _chatType;
    static bool _isColosseumFormationLoaded;
    static bool _isResearchLoaded, _isArousal, _isTempItemLoaded, _isJarTableLoaded, _isOpenNpcClearAlarm, _isNpcAllClear, _isFCodeUser;
    static SeasonIdx? _road;
    static long _fCodeOwner;
    static ResourcePair[] _npcAllClearBonus = [];
    static List<VoGdChannelInfo>? _channels;

    extension(GameDataManager tables)
    {
        /// <summary>Where the next battle starts in the table of random numbers.</summary>
        public int RandomSeed { get => _randomSeed; set => _randomSeed = value; }
        public int IsFullHP { get => _isFullHP; set => _isFullHP = value; }

        /// <summary>A battle from a mail is being replayed.</summary>
        public bool MailReplay => User.Shown?.Source == BattleSource.Letter;

        /// <summary>The battle is an arena fight.</summary>
        public bool ColosseumBatle => User.Shown?.Source == BattleSource.Arena;

        public bool IsColosseumBattleFormationLoadComp { get => _isColosseumFormationLoaded; set => _isColosseumFormationLoaded = value; }

        public int isRoulette { get => _isRoulette; set => _isRoulette = value; }
        public bool isResearchLoadComp { get => _isResearchLoaded; set => _isResearchLoaded = value; }
        public bool isArousal { get => _isArousal; set => _isArousal = value; }
        public bool IsTempItemLoadComp { get => _isTempItemLoaded; set => _isTempItemLoaded = value; }
        public bool IsLoadComplateJarTable { get => _isJarTableLoaded; set => _isJarTableLoaded = value; }

        public bool IsOpenNpcClearAlarm { get => _isOpenNpcClearAlarm; set => _isOpenNpcClearAlarm = value; }

        /// <summary>Nobody stands in the battle's city any more, and its people give these things.</summary>
        public bool isNpcAllClaerAlarm { get => _isNpcAllClear; set => _isNpcAllClear = value; }
        public ResourcePair[] NpcAllClearBonus { get => _npcAllClearBonus; set => _npcAllClearBonus = value; }

        public bool isFCodeUser { get => _isFCodeUser; set => _isFCodeUser = value; }
        public long FCodeUserOwnerPlayerId { get => _fCodeOwner; set => _fCodeOwner = value; }
        public int InviteCount { get => _inviteCount; set => _inviteCount = value; }

        /// <summary>The chat channels shown, as a mask.</summary>
        public static int ChatType { get => _chatType; set => _chatType = value; }

        /// <summary>The season by whose button the stage map was opened; null on the campaign's road.</summary>
        public static SeasonIdx? Road { get => _road; set => _road = value; }
        public static bool IsWBattleClick => _road == SeasonIdx.Winter;
        public static bool IsAutmnBattleClick => _road == SeasonIdx.Fall;

        public List<VoGdChannelInfo>? ChannelInfo { get => _channels; set => _channels = value; }

        /// <summary>When the armies of the day's event battles stand up again, on the server's clock; the last time when they will not.</summary>
        public DateTime BattleArmyResetTime
        {
            get
            {
                var now = GameTime.GetInstance().GetServerTime();
                var day = now.AddHours(-GameDay.Hour).Date;
                DateTime[] resets = [.. tables.GetSessionData(User.Player.GetESeasonID())?.ArmyResetHours.Select(hour => day.AddHours(hour)) ?? []];
                return resets.FirstOrDefault(reset => reset > now, resets.LastOrDefault());
            }
        }
    }

    public static VoGdChannelInfo? GetChannelInfo(this GameDataManager tables, int idx) => tables.ChannelInfo?.Find(c => c.Idx == idx);

    /// <summary>No service keeps achievements.</summary>
    public static void IncAchievement(this GameDataManager tables, string key, int numStep) { }

    public static string GetLang(this GameDataManager tables, string key) => L10N.GetLang(key);
}
