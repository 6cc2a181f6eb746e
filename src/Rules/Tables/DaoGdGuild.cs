namespace Tamberlow.Data;

/// <summary>A rank within a guild, and what it may do.</summary>
public sealed class VoGdGuildTitle
{
    /// <summary>The ranks that everybody begins with, that donations can reach, and that only one member has.</summary>
    public const int First = 1, Second = 6, Master = 7;

    public int idx;
    [Text] public string Name = "";
    public int IsRetire, IsKick, IsRequestAccept, IsChangeGuildMark, IsChangeMessage, IsGuildWar, IsTransfer;
    public int MaxTitleMember, NeedContribution, FoodReceiveCount, NeedRanking, SendMail, ManageNotice, ManageOpinion;
}

/// <summary>A guild research; its effect is DefaultPN + ResearchPN for each level.</summary>
public sealed class VoGdGuildResearch
{
    public int idx;
    [Text] public string Name = "";
    public float ResearchPN;
    public int NeedGuildLevel;
    public float DefaultPN;
    [Text] public string Description = "";

    /// <summary>What the members have of a level: coin, minutes, places, or a share.</summary>
    public float GetEffect(int level) => DefaultPN + ResearchPN * level;
}

/// <summary>Donations that each guild research needs for one level.</summary>
public sealed class VoGdGuildResearchDevelopCoin
{
    public int idx, Level;

    public int[] Research { get; set; } = [];
}

public sealed class VoGdGuildMarkLevel
{
    public int idx, Level, IncreaseCount, NeedPoint;
}

public sealed class DaoGdGuild
{
    readonly List<VoGdGuildTitle> _guildtitleList;
    readonly List<VoGdGuildResearch> _guildresearchList;
    readonly List<VoGdGuildResearchDevelopCoin> _guildresearchdevelopcoinList;
    readonly List<VoGdGuildMarkLevel> _guildmarklevelList;

    public DaoGdGuild(TableSource tables)
    {
        _guildtitleList = tables.Rows<VoGdGuildTitle>("eguildtitle.csv");
        _guildresearchList = tables.Rows<VoGdGuildResearch>("eguildresearch.csv");
        _guildresearchdevelopcoinList = tables.Rows<VoGdGuildResearchDevelopCoin>("eguildresearchdevelopcoin.csv", (row, csv) =>
            row.Research = [.. Enumerable.Range(1, _guildresearchList.Count).Select(n => csv.GetInt($"Research{n}"))]);
        _guildmarklevelList = tables.Rows<VoGdGuildMarkLevel>("eguildmarklevel.csv");
    }

    public VoGdGuildTitle? GetTitle(int index) => _guildtitleList.Find(t => t.idx == index);
    public VoGdGuildTitle[] GetTitleList() => [.. _guildtitleList];
    public List<VoGdGuildResearch> GetTechList() => _guildresearchList;
    public VoGdGuildResearch? GetTech(int index) => _guildresearchList.Find(r => r.idx == index);
    public VoGdGuildResearchDevelopCoin? GetTechInfor(int level) => _guildresearchdevelopcoinList.Find(r => r.Level == level);
    public VoGdGuildMarkLevel? GetGuildMarkLevelUp(int level) => _guildmarklevelList.Find(m => m.idx == level);

    /// <summary>The levels that have a price. The last research counts as having none.</summary>
    public int GetMaxTechLevel(int idx) =>
        idx < 1 || idx >= (_guildresearchdevelopcoinList.FirstOrDefault()?.Research.Length ?? 0)
            ? 0
            : _guildresearchdevelopcoinList.TakeWhile(level => level.Research[idx - 1] >= 1).Count();
}
