/*
 * Answers from eheroexp.csv what experience belongs to a hero level, with -1 for an unknown level,
 * and which level belongs to an amount of experience.
 */
namespace Tamberlow.Data;

[Strict]
public sealed class VoGdHeroExp
{
    public int idx, Level;
    /// <summary>Experience within the level, and the total at which it ends.</summary>
    public int Exp;
    [Column("TotalExp")] public int TotlaExp;
}

public sealed class DaoGdHeroExp(TableSource tables)
{
    readonly List<VoGdHeroExp> _list = tables.Rows<VoGdHeroExp>("eheroexp.csv");

    public VoGdHeroExp? GetHeroExpData(int level) => _list.Find(e => e.Level == level);
    public int GetTotalExp(int level) => GetHeroExpData(level)?.TotlaExp ?? -1;
    public int GetCurrentExp(int level) => GetHeroExpData(level)?.Exp ?? -1;
    /// <summary>
    /// Needs rows in ascending order of total. If levels 1 and 2 end at 100 and 300, then 99 is
    /// level 1, 100 is already level 2, and 300 or more stays at the last row's level.
    /// </summary>
    public int GetLevel(int exp) => exp < 1 ? 1 : (_list.Find(e => e.TotlaExp > exp) ?? _list.LastOrDefault())?.Level ?? 1;
}
