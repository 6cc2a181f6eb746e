namespace Tamberlow.Sheets;

/// <summary>A smithy: its name stands in all that it makes, and five of its finest pieces worn together are a set.</summary>
public sealed class SmithyPlan
{
    public int idx, wearLevel;
}

/// <summary>A piece of equipment: its place on the hero, and the strengths it gives.</summary>
public sealed class PiecePlan
{
    public int idx, part, main, sub;
    /// <summary>How much of a full weapon's strength it gives.</summary>
    public float share;
}

/// <summary>Equipment, its enhancement, and gems.</summary>
public static class Wares
{
    const int Grades = 7, FirstGem = 4001, GemLevels = 8;

    /// <summary>What a full piece gives for each level that it asks of its wearer, and for each level of enhancement.</summary>
    const double Strength = 0.9, Enhancement = 1;

    /// <summary>How many soldiers count as much as a point of attack.</summary>
    const int SoldiersAPoint = 4;

    /// <summary>
    /// What gems raise: three attacks, three defences, soldiers, leadership, courage and wit, each with a stone of its own. A hero
    /// strikes in one way and is struck in three.
    /// </summary>
    static readonly (int Stat, double Share)[] Gems = [(1, 1), (2, 2), (3, 1), (4, 2), (5, 1), (6, 2), (7, SoldiersAPoint), (15, 0.8), (16, 0.8), (17, 0.8)];

    static readonly Curve GemStrength = new((1, 7), (8, 200));

    /// <summary>What a player's equipment adds at a level: a weapon and half as much from a shield.</summary>
    public static double AttackAt(int level) => 1.5 * (Strength + Enhancement) * level;
    public static double DefenceAt(int level) => 0.8 * (Strength + Enhancement) * level;

    /// <summary>
    /// Soldiers that the armour and what is worn beside it add to a hero's. Whoever has just found a smith wears little of it,
    /// and none of it is finished.
    /// </summary>
    public static double SoldiersAt(int level) =>
        (0.7 * Strength + Enhancement) * SoldiersAPoint * level * Math.Clamp((level - Dressing) / (Dressed - (double)Dressing), 0, 1);

    /// <summary>Between these levels heroes come to wear the whole of it.</summary>
    const int Dressing = 14, Dressed = 34;

    /// <summary>So many shards make a masterwork.</summary>
    const int Shards = 24;

    public static int Piece(int smithy, int piece, int grade) => smithy * 1000 + piece * 10 + grade + 1;

    /// <summary>What is left of a smithy's masterwork, which nobody makes any more: each smithy had one piece in which it was the best.</summary>
    public static int Shard(int smithy) => Piece(smithy, smithy, Grades);

    public static IEnumerable<(string, string)> Tables(TableSource written)
    {
        var smithies = written.Rows<SmithyPlan>("smithies.csv");
        var pieces = written.Rows<PiecePlan>("pieces.csv");
        var parts = (from smithy in smithies from piece in pieces from grade in Enumerable.Range(0, Grades) select Part(smithy, piece, grade)).ToArray();
        var shards = smithies.Select(smithy => Shard(Array.Find(parts, part => part.idx == Piece(smithy.idx, smithy.idx, Grades - 1))!));
        yield return ("epartsitem.csv", Sheet.Of(parts.Concat(shards), ("Desc", part => $"PIECE_{part.idx / 10 % 100:D2}_DESC")));
        yield return ("epartstype.csv", Sheet.Of(Enumerable.Range(1, 6).Select(type => new VoGdPartsType
        {
            idx = type, Name = $"PARTSTYPE_{type}_NAME", EItemTypeID = 2, _listgrade = [8, 9, 10, 12, 14, 17, 20],
        })));
        yield return ("ereinforcement.csv",
            Sheet.Of(Enumerable.Range(0, Pace.MaxLevel + 1)
                .Select(level => new VoGdReinforcement { idx = level + 1, Level = level, PNValue = Enhancing(level + 1) })));
        yield return ("eshopitem.csv", Sheet.Of(parts.Where(part => part.EGradeID < 2).Select((part, i) => new VoGdShopItem
        {
            idx = i + 1, Level = part.WearLevel, EItemTypeID = 2, EItemID = part.idx, ShowBuildingLevel = part.WearLevel, NeedCoin = part.Price * 4,
        })));

        yield return ("ejewelry.csv",
            Sheet.Of(from gem in Enumerable.Range(0, Gems.Length) from level in Enumerable.Range(1, GemLevels) select Gem(gem, level)));
        yield return ("ejewelrygrade.csv", Sheet.Of(Enumerable.Range(1, GemLevels).Select(level => new VoGdJewelryGrade
        {
            idx = level, SalePrice = 200 << (2 * level), ChangePriceCoin = 500 << level, ChangePricePoint = 0, NeedCount = 4, InsertCoin = 100 << level,
            RemovePoint = 5 * level,
        })));
    }

    static VoGdPartsItem Part(SmithyPlan smithy, PiecePlan piece, int grade)
    {
        int Stat(int type, double share) => Curve.Rising(Enumerable.Range(0, Grades).Select(finer =>
            Math.Ceiling((4 + Strength * smithy.wearLevel) * (0.7 + 0.15 * finer) * piece.share
                * share * (type == 7 ? SoldiersAPoint : type > 7 ? 0.2 : 1))))[grade];
        int Gain(int type) => type == 7 ? SoldiersAPoint : (int)Enhancement;
        return new()
        {
            idx = Piece(smithy.idx, piece.idx, grade), Name = $"ITEM_{smithy.idx}{piece.idx:D2}_NAME", EItemTypeID = 2, IsReinforcement = 1,
            EPartsTypeID = piece.part, EGradeID = grade, WearLevel = smithy.wearLevel, ImageName = $"Item_{Piece(smithy.idx, piece.idx, grade)}",
            MainEItemStatTypeID = piece.main, MainInitialStat = Stat(piece.main, 1), MainDefaultStat = Gain(piece.main),
            SubEItemStatTypeID = piece.sub, SubInitialStat = Stat(piece.sub, 0.4), SubDefaultStat = piece.sub > 7 ? 0 : 1,
            Price = Curve.Round(Pace.Tax(smithy.wearLevel) * 0.05 * (1 + grade)), ESetItemID = grade >= 4 ? smithy.idx : 0,
        };
    }

    static VoGdPartsItem Shard(VoGdPartsItem masterwork) => new()
    {
        idx = masterwork.idx + 1, Name = $"SHARD_{masterwork.idx / 1000}_NAME", EItemTypeID = 2,
        EPartsTypeID = masterwork.EPartsTypeID, EGradeID = masterwork.EGradeID, WearLevel = masterwork.WearLevel,
        MainEItemStatTypeID = masterwork.MainEItemStatTypeID, SubEItemStatTypeID = masterwork.SubEItemStatTypeID,
        ImageName = $"Item_{masterwork.idx + 1}", Price = masterwork.Price / Shards, IsReiteration = 1,
        IsComposition = 1, CompositionCount = Shards, CompositionEItemTypeID = 2, CompositionEItemID = masterwork.idx,
    };

    /// <summary>
    /// Coin for one step, before the piece's own factor of about ten: thirty pieces keep up with the city for an eighth of what the city hall
    /// costs. The first steps cost enough that nobody takes them with everything he finds.
    /// </summary>
    static int Enhancing(int level) => Math.Max(level + 1, Curve.Round(Buildings.HallPrice(Math.Min(level, Pace.MaxLevel)) / 8 / 30 / 10));

    static VoGdJewelry Gem(int gem, int level)
    {
        var (stat, share) = Gems[gem];
        return new()
        {
            idx = FirstGem + gem * GemLevels + level - 1, Name = $"GEM_{stat:D2}_NAME", Level = level, EItemStatTypeID = stat,
            StatValue = (int)Math.Ceiling(GemStrength[level] * share), IconName = $"Item_02{gem}{level}",
        };
    }
}
