/*
 * Holds one object for each group of tables, and Groups pairs each of them with a delegate that
 * builds it from a TableSource. Load keeps the source and runs the delegates in order, while
 * TableCheck runs them one at a time itself to get past a broken table. Until its delegate has run
 * a table is null, so loading has to come before any lookup. Rulebook.Tables hands out the
 * singleton, which therefore has to be loaded first.
 */
namespace Tamberlow.Data;

/// <summary>The root of everything that the tables hold.</summary>
public sealed partial class GameDataManager : Singleton<GameDataManager>
{
    /// <summary>Where the tables come from; null until they are read.</summary>
    public TableSource? Tables { get; private set; }

    /// <summary>
    /// The null! only quiets the compiler: the field is null until its entry in Groups has run. A
    /// new table needs both, a field here and an entry there; with the field alone neither Load nor
    /// TableCheck would read it.
    /// </summary>
    public DaoGdBuilding _buildingTable = null!;
    public DaoGdTaxTable _taxTable = null!;
    public DaoGdSeasonTable _seasonTable = null!;
    public DaoGdFeatureLevelLimit _levelLimit = null!;
    public DaoGdChatTimeLimit _chatLimit = null!;
    public DaoGdWorldConfig _worldConfig = null!;
    public DaoUiConfig _uiConfTable = null!;
    public DaoGdHero _heroTable = null!;
    public DaoGdPlayer _player = null!;
    public DaoGdVIP _vip = null!;
    public DaoGdBattlePassReward _battlePassReward = null!;
    public DaoGdSpendTable _spendTable = null!;
    public DaoGdSkill _skillTable = null!;
    public DaoGdSkillType _skillTypeTable = null!;
    public DaoGdSoldier _solderTable = null!;
    public DaoGdSoldierTitle _solderTitleTable = null!;
    public DaoGdSoldierType _solderTypeTable = null!;
    public DaoGdTrainingExp _trainingExp = null!;
    public DaoGdTrainingNeedResource _trainingNeedResTable = null!;
    public DaoGdTrainingTime _trainingTimeTable = null!;
    public DaoGdTrainingType _trainingTypeTable = null!;
    public DaoGdMarket _marketTable = null!;
    public DaoGdHeroExp _heroExpTable = null!;
    public DaoGdBattleFormation _battleformation = null!;
    public DaoGdResearch _research = null!;
    public DaoGdAdReward _rewardAd = null!;
    public DaoGdAttendanceReward _rewardAttendance = null!;
    public DaoGdHeroResetStat _heroResetStat = null!;
    public DaoGdBattleInfo _battleinfoTable = null!;
    public DaoGdStatDamage _statDamage = null!;
    /// <summary>
    /// This one and Shop can be set only inside this class, where the delegates in Groups do it;
    /// the public fields around them can be assigned by any holder of the instance.
    /// </summary>
    public DaoGdItem _item { get; private set; } = null!;
    public DaoGdShop Shop { get; private set; } = null!;
    public DaoGdDispatchDealer _dispatchdealer = null!;
    public DaoGdResourceProduct _resourceProduct = null!;
    public DaoGdCity _city = null!;
    public DaoGdTrade _trade = null!;
    public DaoGdGuild _guild = null!;
    public DaoGdColony _colony = null!;
    public DaoGdQuest _quest = null!;
    public DaoGdMail _mail = null!;
    public DaoGdSummerEvent _summerEvent = null!;
    public DaoGdHarbor _harbor = null!;
    public DaoRandomTable _rndTable = null!;
    public DaoGdPlayerConfig _playerConfig = null!;
    public DaoGdTutorial _tutorial = null!;
    public DaoGdColosseum _arena = null!;
    /// <summary>
    /// TableCheck walks this one again after the reading, topic by topic, to collect the text keys
    /// of titles and text nodes.
    /// </summary>
    public DaoGdHelp _help = null!;
    public DaoGdWorkShop _workShop = null!;

    /// <summary>The table groups in the order in which they are read.</summary>
    public Action<TableSource>[] Groups =>
    [
        t => _pWords = Words(t),
        t => _buildingTable = new(t),
        t => _taxTable = new(t),
        t => _seasonTable = new(t),
        t => _levelLimit = new(t),
        t => _chatLimit = new(t),
        t => _worldConfig = new(t),
        t => _uiConfTable = new(t),
        t => _heroTable = new(t),
        t => _player = new(t),
        t => _vip = new(t),
        t => _battlePassReward = new(t),
        t => _spendTable = new(t),
        t => _skillTable = new(t),
        t => _skillTypeTable = new(t),
        t => _solderTable = new(t),
        t => _solderTitleTable = new(t),
        t => _solderTypeTable = new(t),
        t => _trainingExp = new(t),
        t => _trainingNeedResTable = new(t),
        t => _trainingTimeTable = new(t),
        t => _trainingTypeTable = new(t),
        t => _marketTable = new(t),
        t => _heroExpTable = new(t),
        t => _battleformation = new(t),
        t => _research = new(t),
        t => _rewardAd = new(t),
        t => _rewardAttendance = new(t),
        t => _heroResetStat = new(t),
        t => _battleinfoTable = new(t),
        t => _statDamage = new(t),
        t => _item = new(t),
        t => Shop = new(t),
        t => _dispatchdealer = new(t),
        t => _resourceProduct = new(t),
        t => _city = new(t),
        t => _trade = new(t),
        t => _guild = new(t),
        t => _colony = new(t),
        t => _quest = new(t),
        t => _mail = new(t),
        t => _summerEvent = new(t),
        t => _harbor = new(t),
        t => _rndTable = new(t),
        t => _playerConfig = new(t),
        t => _tutorial = new(t),
        t => _arena = new(t),
        t => _help = new(t),
        t => _workShop = new(t),
    ];

    /// <summary>Reads all tables at once, as the server, the tools and tests do; a broken one is an error.</summary>
    public void Load(TableSource tables)
    {
        // Set before the first delegate runs, so a source here does not mean that all tables are
        // read: it stays set when one of them throws.
        Tables = tables;
        // An exception ends the loop. The table that threw and those after it keep what they had:
        // null on a first load, the older object on a repeated one.
        foreach (var read in Groups)
            read(tables);
    }
}
