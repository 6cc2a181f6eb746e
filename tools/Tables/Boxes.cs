/*
 * Makes two tables that belong together: the boxes, and the groups of things to which their five
 * places point. Tables builds a chest for each region and then a package for each row of
 * boxes.csv; meanwhile the local functions add their rows to one shared list of groups and return
 * the id that the box keeps. The list is whole only when both kinds of box are made, so the groups
 * are written last.
 */
namespace Tamberlow.Sheets;

/// <summary>A treasure box or package that is no region's chest: up to five things, each "kind:id:count" or nothing.</summary>
public sealed class BoxPlan
{
    public int idx, grade, price;
    /// <summary>
    /// Five, because a package is written with five rates and five counts beside them.
    /// </summary>
    [Column("thing{0}")] public string[] thing = new string[5];
}

/// <summary>The chests of the eight regions, and packages.</summary>
public static class Boxes
{
    const int FirstChest = 2000;

    public static int Region(int region) => FirstChest + region;

    /// <summary>Each chest holds coin, and perhaps a plain piece, a fine piece, a gem, and hourglasses or shards.</summary>
    static readonly double[] Chances = [1, 0.5, 0.08, 0.3, 0.4];

    public static IEnumerable<(string, string)> Tables(TableSource written)
    {
        var regions = written.Rows<RegionPlan>("regions.csv");
        var smithies = written.Rows<SmithyPlan>("smithies.csv");
        var pieces = written.Rows<PiecePlan>("pieces.csv");
        var plans = written.Rows<BoxPlan>("boxes.csv");
        var groups = new List<VoGdTreasureBoxItemGroup>();

        // Left lazy, these rows would call the local functions whenever they were enumerated, and
        // add their groups again each time.
        var chests = regions.Select(region => new VoGdTreasureBoxItem
        {
            idx = Region(region.idx), Name = $"CHEST_{region.idx}_NAME", ItemDesc = "CHEST_DESC",
            ImageName = $"Item_030{region.idx}", EItemTypeID = 3, IsReiteration = 1,
            PlayerLevel = 1, Price = 100 * region.idx, BoxGrade = region.idx / 2, GroupRate = Chances,
            GroupId = [Coin(region), Pieces(region, 0, 2), Pieces(region, 3, 5), Gems(region), Keepsakes(region)],
            MinCount = [1, 1, 1, 1, 1], MaxCount = [1, 1, 1, 1, 1],
        }).ToArray();
        var packages = plans.Select(plan => new VoGdTreasureBoxItem
        {
            idx = plan.idx, Name = $"BOX_{plan.idx}_NAME", ItemDesc = $"BOX_{plan.idx}_DESC",
            ImageName = $"Item_0{320 + plan.idx % 100}", EItemTypeID = 3, IsReiteration = 1,
            PlayerLevel = 1, Price = plan.price, BoxGrade = plan.grade, GroupRate = [1, 1, 1, 1, 1], GroupId = [.. plan.thing.Select(Thing)],
            MinCount = [1, 1, 1, 1, 1], MaxCount = [1, 1, 1, 1, 1], Package = [1, 1, 1, 1, 1],
        }).ToArray();
        yield return ("eboxitem.csv", Sheet.Of(chests.Concat(packages)));
        yield return ("eboxitemgroup.csv", Sheet.Of(groups));

        int Group(int id, IEnumerable<(int Kind, int Id, int Min, int Max)> things)
        {
            // ToArray fixes groups.Count before the list grows. Otherwise both it and i would
            // rise, and the first rows would be numbered 1, 3, 5.
            groups.AddRange(things.Select((thing, i) => new VoGdTreasureBoxItemGroup
            {
                idx = groups.Count + i + 1, GroupID = id, RewardType = thing.Kind, RewardID = thing.Id, MinCount = thing.Min, MaxCount = thing.Max,
            }).ToArray());
            return id;
        }

        int Coin(RegionPlan region) =>
            Group(region.idx * 10 + 1, [(5, 0, Curve.Round(Pace.Tax(region.idx * 6) * 0.15), Curve.Round(Pace.Tax(region.idx * 6) * 0.3))]);
        // Ten gems, eight ids apart, and a region moves each by its number divided by four: 0 up
        // to region 3, 1 from region 4, 2 at region 8. Gem 2 of region 5 is 4018.
        int Gems(RegionPlan region) => Group(region.idx * 10 + 4, Enumerable.Range(0, 10).Select(gem => (14, 4001 + gem * 8 + region.idx / 4, 1, 1)));
        int Keepsakes(RegionPlan region) => Group(region.idx * 10 + 5,
            [(1, 1002, 1, 1), (1, 1003, 1, 1), (1, 1004, 1, 1), (1, 1005, 1, 5), (1, 1006, 1, 2), (2, Wares.Shard(region.idx), 4, 9)]);
        // Region 3 keeps grades 0 to 2 in group 32 and grades 3 to 5 in group 33.
        int Pieces(RegionPlan region, int lowest, int highest) => Group(region.idx * 10 + (lowest == 0 ? 2 : 3),
            from smithy in smithies.Where(smithy => smithy.idx == region.idx)
            from piece in pieces
            from grade in Enumerable.Range(lowest, highest - lowest + 1)
            select (2, Wares.Piece(smithy.idx, piece.idx, grade), 1, 1));

        // An empty place adds no row and gets group 0. Any other adds exactly one, so the count of
        // rows makes a new id each time: 1400 after 400 rows, then 1401.
        int Thing(string text) =>
            Reward.Parse(text) is { Count: > 0 } thing ? Group(1000 + groups.Count, [(thing.Kind, thing.Id, thing.Count, thing.Count)]) : 0;
    }
}
