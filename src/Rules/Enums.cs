/*
 * Names the plain integers that table rows carry and that the rules cast to and from. Battle code
 * casts an effect's number to choose its formula, and the formulas for items and guilds cast the
 * other way, to compare numbers or to index a row. The number of a member therefore matters more
 * than its name or place: changing it changes what existing rows mean. A cast from an integer
 * accepts a number without a name and does not fail, so a switch over these needs a default.
 */
namespace Tamberlow.Core;

/// <summary>The numbers that game, server and tables share.</summary>
public static class Enums
{
    public const int NAME_MINIMUM_LENGTH = 2, NAME_MAX_LENGTH = 16, NAME_MAX_BYTE = 64;

    /// <summary>Resources stand in round frames, items in square ones.</summary>
    public static bool IsCircledItem(int idx) => idx > (int)AllResourceType.BoxItem;

    public enum CountryType
    {
        Auren = 1, Thessel = 2, Varrow = 3, RANDOM = 99,
    }

    /// <summary>
    /// AllCombined is 1 + 2 + 4 + 16 = 23, everything but Whisper. BOAST and PARTY_ADVERTISE are
    /// whole numbers, not single bits: 1000 contains the bit 8, so compare them by equality.
    /// </summary>
    public enum ChatType
    {
        All = 1, Faction = 2, Korvant = 4, Whisper = 8, System = 16, AllCombined = 23, BOAST = 1000, PARTY_ADVERTISE = 1001,
        GMChat = 1024,
    }

    public enum ChatTypeFlag
    {
        All = 1, Faction = 2, Corps = 4, Whisper = 8, System = 16,
    }

    /// <summary>
    /// The bits can be joined: a critical hit met by magic defence is 4 + 16 = 20.
    /// </summary>
    [Flags]
    public enum NPCDefanceStatus
    {
        None = 0, Miss = 2, Critical = 4, NormalDefance = 8, MagicDefance = 16, Heal = 32, Resist = 64, CounterAttack = 128,
    }

    public enum NPCHealType
    {
        NORMAL = 1, MAX_SOLDIER = 2, DAMAGE_DEALT = 3, CURRENT_SOLDIER = 4, DAMAGE_RECEIVED = 5,
    }

    /// <summary>
    /// Critical is 2 here but 4 in NPCDefanceStatus, so one cannot be cast to the other.
    /// </summary>
    public enum NPCAttackStatus
    {
        None = 0, AttackFail = 1, Critical = 2,
    }

    /// <summary>
    /// Numbered apart from EffectType: Stun is 1 here and 2 there, Cleanse 10 and 1. Translate by
    /// name.
    /// </summary>
    public enum NPCAddEffect
    {
        AddEffectFail = -1, None = 0, Stun = 1, Bleed = 2, Venom = 3, Block = 4, Absorb = 5, Weakness = 6, Poison = 7, AttackUp = 8,
        AttackDown = 9, Cleanse = 10, Frenzy = 11, Frozen = 12, DefenceUp = 14, DefenceDown = 15, Burn = 17,
    }

    /// <summary>
    /// A sum of how an effect behaves and when it counts down: 1 + 2 + 8 = 11 is a stackable buff
    /// that counts at the start of a turn. StatusEffects adds new rounds to a Stackable effect and
    /// starts others afresh. Cleansing by an ally spares whatever has Buff, cleansing by an enemy
    /// whatever lacks it, and both spare NotCleansable.
    /// </summary>
    [Flags]
    public enum EffectStackType
    {
        None = 0, Buff = 1, Stackable = 2, NotCleansable = 4, ExpireAtTurnStart = 8, ExpireAtActionStart = 16,
        ExpireAtActionEnd = 32, ExpireAtHit = 64,
    }

    /// <summary>
    /// Chooses the formula in StatusEffects. IncreaseDamage compounds with its count: a factor of
    /// 0.1 with 2 left gives 1.1 * 1.1 = 1.21, while DamageTakenMulti stays at 1.1.
    /// MaxHealthPercentageDOT takes its share of the greatest number of soldiers at each strike;
    /// DamagePercentageDOT fixes its loss on arrival, so 0.25 of a blow of 10 is rounded down from
    /// -2.5 to -3. Cleanse acts at once and is not kept in the list.
    /// </summary>
    public enum EffectType
    {
        None = 0, Cleanse = 1, Stun = 2, DamageTakenMulti = 3, MaxHealthPercentageDOT = 4, DamagePercentageDOT = 5,
        IncreaseDamage = 6,
    }

    [Flags]
    public enum EffectVisibility
    {
        None = 0, InvisibleIcon = 1, InvisibleDamageText = 2, InvisibleEffect = 4, InvisibleDamageTextMulti = 8,
    }

    /// <summary>
    /// SIZE counts NONE too, so an array of that length can be indexed by the part itself. The six
    /// real parts match ItemSets.Pieces.
    /// </summary>
    public enum ItemPartType
    {
        NONE = 0, Weapon = 1, Armor = 2, Ride = 3, Cape = 4, Ring = 5, Banner = 6, SIZE = 7,
    }

    /// <summary>
    /// The @ only escapes the identifier; the type's name at run time is recruit.
    /// </summary>
    public enum @recruit
    {
        Waitting = 0, Active = 1,
    }

    /// <summary>
    /// City is 0 and so the value of an unset field; NONE has to be set explicitly.
    /// </summary>
    public enum ScType
    {
        NONE = -1, City = 0, Local = 1, World = 2, Battle = 3, SingleBattlePlay = 4, NPCMultyBattlePlay = 5, CorpsBattlePlay = 6,
        FarmProductMap = 7, MineProductMap = 8, Login = 9, ChannelSelect = 10, CreateNick = 11, Colony = 12, ColonyList = 13,
        StartPanel = 14, SummerBattleEvent = 15, ChangePwd = 16, HarborBattleWaitting = 17, HarborBattleStart = 18,
        ColosseumBattle = 19,
    }

    public enum MailTabType
    {
        SYSTEM = 0, USER = 1, USER_NEWMAIL = 2, BATTLEREPORT = 3,
    }

    public enum ResProductType
    {
        Mine = 0, Farm = 1,
    }

    public enum WaittingTimeType
    {
        Tax = 1, Trade = 2, Technical = 3, Training = 4, Strength = 5, Build = 6, Battle = 7,
    }

    public enum SeasonIdx
    {
        Spring = 1, Summer = 2, Fall = 3, Winter = 4,
    }

    /// <summary>What guilds research, by the numbers of the table.</summary>
    public enum GuildTech
    {
        /// <summary>
        /// Keep these running from 1 without gaps: GetPriceOfGuildLevel reads the column at the
        /// number less one, so Level takes index 0 and Fund index 10.
        /// </summary>
        Level = 1, Raids = 2, Taxes = 3, Farms = 4, Mines = 5, Exploits = 6, Caravans = 7, Places = 8, Treaties = 9, Teachers = 10, Fund = 11,
    }

    public enum TabGroup
    {
        Guild = 5, Mission = 6, Mail = 7, TeamRaid = 11, Ranking = 14,
    }

    public enum TabIdx
    {
        GuildJoin = 1, GuildMemberTap = 2, GuildTechTap = 3, GuildInfoTap = 4, MissionTap = 5, MissionHardTap = 6, Mail_SYSTEM = 7,
        Mail_BattleReport = 8, Mail_INBOX = 9, Ranking = 10, Ranking_WEEKLY = 11, TeamCreateTap = 12, TeamJoinTap = 13,
        TeamRoomTap = 14, Arena = 49, ArenaTeam = 50,
    }

    /// <summary>
    /// NONE follows the last building, so a loop from 1 to below NONE meets all 25. An unset field
    /// holds 0, which is not NONE.
    /// </summary>
    public enum BuildingIdx
    {
        Cityhall = 1, House1 = 2, Bank = 3, TrainingSchool1 = 4, House2 = 5, Armory = 6, House3 = 7, House4 = 8, Storehouse = 9,
        Lab = 10, Market = 11, House5 = 12, Barracks = 13, House6 = 14, House7 = 15, Temple = 16, House8 = 17, Opera = 18,
        House9 = 19, Trading = 20, Harbor = 21, House10 = 22, Pottery = 23, TrainingSchool2 = 24, TrainingSchool3 = 25, NONE = 26,
    }

    /// <summary>
    /// FARM is 0, so an unset field means FARM, not NONE.
    /// </summary>
    public enum FeatureLevelLimit
    {
        FARM = 0, MINE = 1, AFFILIATE = 2, ARMISTICE = 3, CONQUER = 4, ATTACK = 5, PROMOTION = 6, REINCARNATE = 7, ASCENSION = 8,
        RECLASS = 9, TRADE = 10, DISPATCH = 11, KORVANT = 12, NONE = 13,
    }

    /// <summary>
    /// NormalItem is 5 here but 1 in AllResourceType, so convert by name.
    /// </summary>
    public enum ItemType
    {
        TimeItem = 1, PartsItem = 2, TreasureItem = 3, TempItem = 4, NormalItem = 5,
    }

    /// <summary>
    /// ItemSets.AddsTo compares these directly with AbilityType. Numbers 1 to 6 and 15 to 17 must
    /// stay equal in both.
    /// </summary>
    public enum StatType
    {
        NormalAttack = 1, NormalDefence = 2, SkillAttack = 3, SkillDefence = 4, MagicAttack = 5, MagicDefence = 6, SoldierCount = 7,
        Leadership = 15, Courage = 16, Intelligence = 17,
    }

    /// <summary>
    /// Two numbers part from StatType: 7 is IncreaseAttack here but SoldierCount there, and
    /// SoldierCount is 9 here. AddsTo handles both by case, and spreads AllStat over 15, 16 and 17.
    /// A new ability whose number equals a stat's would be added to that stat unless it gets a case
    /// too.
    /// </summary>
    public enum AbilityType
    {
        NormalAttack = 1, NormalDefence = 2, SkillAttack = 3, SkillDefence = 4, MagicAttack = 5, MagicDefence = 6,
        IncreaseAttack = 7, IncreaseDefence = 8, SoldierCount = 9, DamageReduction = 10, Evasion = 11, Critical = 12,
        CounterAttack = 13, Resist = 14, Leadership = 15, Courage = 16, Intelligence = 17, AllStat = 18,
    }

    /// <summary>
    /// Each number is one less than the grade in its name: Grade1 is 0.
    /// </summary>
    public enum ItemGrade
    {
        Grade1 = 0, Grade2 = 1, Grade3 = 2, Grade4 = 3, Grade5 = 4, Grade6 = 5, Grade7 = 6,
    }

    /// <summary>
    /// Order matters: IsCircledItem gives a round frame to whatever lies above BoxItem, so Food at
    /// 4 is round, while 3 and below, negatives included, are square. RESOURCE_SIZE must stay one
    /// above the last resource.
    /// </summary>
    public enum AllResourceType
    {
        PartsItemReceived = -10, OnlyStringDefined = -2, NonEnumDefinedItemResource = -1, NONE = 0, NormalItem = 1, PartsItem = 2,
        BoxItem = 3, Food = 4, Coin = 5, Exploit = 6, Fame = 7, Point = 8, MilitaryCommand = 9, AwakenA = 10, AwakenB = 11,
        AwakenC = 12, KorvantPoint = 13, Jewerly = 14, TreasureBox = 15, Cart = 16, Medal = 17, Trumpet = 18, ExplosiveA = 19,
        ExplosiveB = 20, ExplosiveC = 21, Offering = 22, HighOffering = 23, Point_Purchased = 24, Hero = 25, ColPoint = 26,
        NFTPoint = 27, Relic = 28, PassPoint = 29, KorvantPassPoint = 30, P2EPassPoint = 31, Soldier = 32, Time = 33, EXP = 34,
        PublicOpinion = 35, RESOURCE_SIZE = 36,
    }

    public enum ResourceFrameType
    {
        Circle = 0, Square = 1, BigCircle = 2, BigSquare = 3, SIZE = 4,
    }

    public enum ShopType
    {
        CoinShop = 0, CashShop = 1,
    }

    public enum UnitSizeType
    {
        EXTRALARGE = 1, LARGE = 2, MEDIUM = 6, SMALL = 9, MULTI_BATTLE_LAYOUT = -1,
    }

    public enum NationalIndexType
    {
        US = 1, Europe = 2,
    }

    /// <summary>
    /// DEFAULT is -1, so it must be set explicitly; an unset field holds 0, which names no
    /// language.
    /// </summary>
    public enum LanguageType
    {
        DEFAULT = -1, English = 10, Japanese = 22, Thai = 36, Chinese_Simple = 40, Chinese_Traditional = 41,
    }

    public enum SkillType
    {
        Physical = 1, Skill = 2, Elemental = 3, Support = 4,
    }

    public enum SHOP_ITEMTYPE
    {
        GOLD = 1, PACKAGE = 2, KORVANT_PASS1 = 3, P2E_PASS1 = 4, KORVANT_PASS3 = 5, P2E_PASS3 = 6, LOGIN_VALUE = 7,
        LOGIN_PREMIUM = 8, PURCHASED_WITHGOLD = 9, PURCHASED_ADPACK = 10, PURCHASED_WITH_P2EPoint = 11, PURCHASED_RAIDPACK = 12,
        PURCHASED_WITH_EVENTPoint = 13,
    }

    public enum SHOP_LIMIT_TYPE
    {
        NONE = 0, DAY = 1, WEEK = 2, MONTH = 3, CHARACTER = 4, TIMELIMIT = 5,
    }

    public enum AD_REWARD_TYPEGROUP
    {
        TAX_RECEIVE = 1, BATTLE_COUNT = 2, BATTLE_REWARD = 3, FORCE_TRADE = 4, RESET_DISPATCH = 5, RESET_GUILD_DONATE = 6,
        MAIL_REWARD = 7, SUSPENSION = 8, BATTLECOMMAND = 9, ROULETTE_FREESPIN = 10, SIZE = 11,
    }

    /// <summary>
    /// Not interchangeable with AD_REWARD_TYPEGROUP despite shared names: BATTLE_REWARD is 9 here
    /// and 3 there.
    /// </summary>
    public enum AD_REWARD_ID
    {
        NONE = 0, TAX_RECEIVE = 1, BATTLE_COUNT = 2, FORCE_TRADE = 3, MAIL_REWARD = 4, SUSPENSION = 5, BATTLECOMMAND = 6,
        ROULETTE_FREESPIN = 7, GUILDDONATION = 8, BATTLE_REWARD = 9, SIZE = 10,
    }

    public enum MAIL_EVENT_TYPE
    {
        ADREWARD = -99, SENT_USER = -1, REWARD_AVAILABLE_FARM = 17, REWARD_AVAILABLE_MINE = 18, REWARDED_FARM = 21,
        REWARDED_MINE = 22, GUILD_APPLICATION_ACCEPTED = 30, GUILD_APPLICATION_DENIED = 32, EVENT_REFERRALED = 35,
        EVENT_REFERRAL_NEW_USER = 36, RECEIVED_GUILD = 38, SENT_GUILD = 39, SHOP_PURCHASE = 100, LOGIN_PACKAGE_REWARD = 101,
        LOGIN_REWARD = 102, NEW_BUILDINGS = 200, NEW_FEATURES = 201, GM_MAIL = 999,
    }

    public enum AdsUnit
    {
        _RewardedVideo = 0,
    }

    /// <summary>
    /// The cooldowns 3 to 6 have the numbers of the same waits in WaittingTimeType; the others do
    /// not correspond.
    /// </summary>
    public enum NotificationType
    {
        ETC_Login = 0, ETC_BattleCommand = 1, Cooltime_Technical = 3, Cooltime_Training = 4, Cooltime_Strength = 5,
        Cooltime_Build = 6, Cooltime_Merchant = 8, Local_Armistice = 9, Local_Farm = 10, Local_Mine = 11, Hero_Training = 12,
        Harbor_GuildWar = 13, CityHall_Donation = 14,
    }

    public enum BankLinkAccountType
    {
        QIRO = 0, COUNT = 1,
    }
}
