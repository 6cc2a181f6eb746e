namespace Tamberlow.Data;

/// <summary>A kind of troops.</summary>
[Strict]
public sealed class VoGdSoldier
{
    public int idx;
    [Text] public string Name = "";
    [RowOf("esoldiertype.csv")] public int ESoldierTypeID;
    [RowOf("eskill.csv")] public int ESkillID;
    public int IsSpirits;
    public float NormalAttack, NormalDefence, NormalDamageTake, SkillAttack, SkillDefence, SkillDamageTake, MagicAttack, MagicDefence, MagicDamageTake;
    public float CounterAttack, Resist, Critical, Evasion;
    public int Tier;

    /// <summary>From here on the rows are beasts, which no hero leads.</summary>
    public const int FirstBeast = 101;

    /// <summary>Names the unit's template and portrait.</summary>
    public string SoldierUnit => $"Unit_{idx:D3}";

    public float GetAttack() => NormalAttack > 0 ? NormalAttack : SkillAttack > 0 ? SkillAttack : MagicAttack > 0 ? MagicAttack : -1;

    /// <summary>The only kind of blow that they strike.</summary>
    public StatType Blow => SkillAttack > 0 ? StatType.SkillAttack : MagicAttack > 0 ? StatType.MagicAttack : StatType.NormalAttack;

    public string GetTierString() => $"icon_UnitTier_{Tier:D2}";
}

/// <summary>Food that one recruit costs, by barracks level.</summary>
[Strict]
public sealed class VoGdSoldierConsume
{
    public int idx, Level;
    public float ComsumeFood;
}

public sealed class DaoGdSoldier(TableSource tables)
{
    readonly RowsById<VoGdSoldier> _soldiers = new(tables.Rows<VoGdSoldier>("esoldier.csv"), soldier => soldier.idx);
    readonly List<VoGdSoldierConsume> _consumelist = tables.Rows<VoGdSoldierConsume>("esoldierconsume.csv");

    public List<VoGdSoldier> GetSolderData() => _soldiers.All;
    public VoGdSoldier? GetSolderData(int val) => _soldiers[val];
    public float GetConsumeFood(int level) => _consumelist.Find(c => c.Level == level)?.ComsumeFood ?? -1;
}

/// <summary>A rank of soldiers; twenty of them share a name and are told apart by number.</summary>
[Strict]
public sealed class VoGdSoldierTitle
{
    public int idx;
    [Text] public string Name = "";
}

public sealed class DaoGdSoldierTitle(TableSource tables)
{
    readonly List<VoGdSoldierTitle> _list = tables.Rows<VoGdSoldierTitle>("esoldiertitle.csv");

    public VoGdSoldierTitle? GetSolderTitleData(int val) => _list.Find(t => t.idx == val);
}

[Strict]
public sealed class VoGdSoldierType
{
    public int idx;
    [Text] public string Name = "";
}

public sealed class DaoGdSoldierType(TableSource tables)
{
    public IReadOnlyList<VoGdSoldierType> List { get; } = tables.Rows<VoGdSoldierType>("esoldiertype.csv");
}
