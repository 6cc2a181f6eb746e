using System.Globalization;

namespace Tamberlow.Data;

/// <summary>A quest of the senate, in one difficulty.</summary>
public sealed class VoGdSenateQuest
{
    /// <summary>How many can be done in a day.</summary>
    public const int ADay = 6;

    /// <summary>Rows of the table for each theme, one after another.</summary>
    public const int Difficulties = 3;

    /// <summary>The victories that an errand asks for: one for each star, the last of which may be half.</summary>
    public static int VictoriesFor(int level) => (level + 1) / 2;

    public int idx;
    [Text] public string Name = "", ReadMe = "", Desc = "";
    [Column("Defficulty")] public int Difficulty;
    public float NextLevelRate, SameLevelRate, BeforeLevelRate;
    public int ExploitPN, RecivePoint;
    [Column("EItemTypeID{0}")] public int[] EItemTypeID = new int[10];
    [Column("EItemID{0}"), ItemOf("EItemTypeID{0}")] public int[] EItemID = new int[10];
    [Column("ItemRate{0}")] public float[] ItemRate = new float[10];
}

public sealed class VoGdQuestGroup
{
    public int idx;
    public string Name = "";
}

public sealed class VoGdQuestClearType
{
    public int idx, IsAction;
}

/// <summary>A basic (type 0 or 1) or daily (2) quest, or one of the main line that counts only what is done after it was given (3).</summary>
public sealed class VoGdQuest
{
    const int Daily = 2, Task = 3;

    public int idx;
    public string Name = "";
    [Column("Title")] public string Desc = "";
    public int EQuestTypeID;
    [RowOf("equest.csv")] public int BeforeQuestID;
    [RowOf("equestgroup.csv")] public int EQuestGroupID;
    public int Level, TargetID, TargetCount, Coin;
    [Column("Exploits")] public int ExploitPN;
    public int Food, Fame, MilitaryCommand, EItemTypeID;
    [ItemOf("EItemTypeID")] public int EItemID;
    public int ItemCount, Point, ExpBook;
    [Column("Medal")] public int Insignia;
    public int Wine, Bread, P2EPoint, FreePassPoint, KorvantPassPoint, P2EPassPoint, UIOrder;

    public int EHeroId { get; set; }
    public bool IsDaily => EQuestTypeID == Daily;
    public bool IsTask => EQuestTypeID == Task;
    public VoGdMainQuest? connectedMainQuest { get; set; }

    public int GetEQuestTypeID() => connectedMainQuest != null ? 0 : EQuestTypeID;
}

public sealed class VoGdQuestConfig
{
    public int idx, MaxSenateQuestCount, InitDeffficultyLevelInterval, DailyInitTime, SenateQuestTypeCount;
}

/// <summary>A link of the main line: the quest it stands for, and the main quests that come before it.</summary>
public sealed class VoGdMainQuest
{
    [Column("id")] public int idx;
    [Column("targetEQuestIdx"), RowOf("equest.csv")] public int targetQuestIdx;

    /// <summary>A negative one counts as met.</summary>
    public List<int> preReqIndices { get; set; } = [];
}

public sealed class DaoGdQuest
{
    readonly List<VoGdSenateQuest> _senateQuestList;
    readonly List<VoGdQuestGroup> _questGroupList;
    readonly List<VoGdQuestClearType> _questClearTypeList;
    readonly List<VoGdQuest> _questList;
    readonly Dictionary<int, VoGdQuest> _quests;
    readonly ILookup<int, VoGdQuest> _dailyQuests;
    readonly VoGdQuestConfig _questConfig;
    readonly List<VoGdMainQuest> _mainQuestList;

    public DaoGdQuest(TableSource tables)
    {
        _senateQuestList = tables.Rows<VoGdSenateQuest>("esenatequest.csv");
        _questGroupList = tables.Rows<VoGdQuestGroup>("equestgroup.csv");
        _questClearTypeList = tables.Rows<VoGdQuestClearType>("equestcleartype.csv");
        _questList = tables.Rows<VoGdQuest>("equest.csv");
        _quests = _questList.ByKey(quest => quest.idx);
        _dailyQuests = _questList.FindAll(quest => quest.IsDaily).ToLookup(quest => quest.EQuestGroupID);
        _questConfig = tables.Record<VoGdQuestConfig>("questconfig.csv");
        _mainQuestList = tables.Rows<VoGdMainQuest>("mainquest.csv", (main, csv) =>
        {
            main.preReqIndices = [int.TryParse(csv.GetString("preReqIds"), CultureInfo.InvariantCulture, out var before) ? before : -1];
            if (GetEQuest(main.targetQuestIdx) is { } quest)
                quest.connectedMainQuest = main;
        });
    }

    public VoGdSenateQuest? GetSenateQuest(int id) => _senateQuestList.Find(q => q.idx == id);
    public List<VoGdQuestGroup> GetQuestGroups() => _questGroupList;
    public List<VoGdQuestClearType> GetQuestClearTypes() => _questClearTypeList;
    public List<VoGdQuest> GetAllEQuest() => _questList;
    public IEnumerable<VoGdQuest> GetDailyQuests(int task) => _dailyQuests[task];
    public VoGdQuest? GetEQuest(int id) => _quests.GetValueOrDefault(id);
    public VoGdQuestConfig GetQuestConfig() => _questConfig;
    public List<VoGdMainQuest> GetMainQuests() => _mainQuestList;
    public VoGdMainQuest? GetMainQuest(int id) => _mainQuestList.Find(q => q.idx == id);

    /// <summary>The main line goes on when what came before is claimed.</summary>
    public bool IsItsTurn(VoGdQuest quest, Func<VoGdQuest, bool> isClaimed) => quest.connectedMainQuest?.preReqIndices.TrueForAll(main =>
        main < 0 || GetMainQuest(main) is not { } link || GetEQuest(link.targetQuestIdx) is { } before && isClaimed(before)) != false;
}
