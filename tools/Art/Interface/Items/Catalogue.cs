/*
 * Pairs the picture name of an item with the action that models it and, for some, a colour that
 * shines around it. Nothing is sculpted here: the lambdas run only when an Item is built, and the
 * lists are made anew whenever they are read. Trays gathers the groups into arrays, one for each
 * smithy and three for the rest. Examples adds no models but maps further names to pictures, so a
 * number changed in a group must be changed there as well.
 */
using System.Globalization;
using SkiaSharp;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Every item of the game by the name of its picture.</summary>
public static class Catalogue
{
    /// <summary>
    /// Both counts are bound to the numbering. The last digit of a piece holds grade + 1, and the
    /// digit after the seventh grade belongs to the shard. Examples gives gems eight numbers a
    /// kind, 96 to 119, and 120 is already the ore.
    /// </summary>
    const int Grades = 7, GemLevels = 8;

    /// <summary>What shines out of a box that is opened.</summary>
    static readonly SKColor Gleam = Palette.Wheat.Tone(.3f);

    /// <summary>In the order of pieces.csv.</summary>
    static readonly Action<Sculpture, Finish>[] Pieces =
        [Sword.Forge, Bow.Forge, Dagger.Forge, Cuirass.Forge, Sandals.Forge, Cloak.Forge, Ring.Forge, Shield.Forge, Helmet.Forge, Pendant.Forge];

    /// <summary>
    /// The position gives the tens digit, so a new prize belongs at the end. The prefix Items is
    /// needed because this field hides the class of the same name.
    /// </summary>
    static readonly Action<Sculpture, Finish>[] Prizes =
        [Items.Prizes.Banner, Items.Prizes.Whistle, Items.Prizes.Gauntlet, Items.Prizes.Slate, Items.Prizes.Amulet];

    /// <summary>What is often seen together.</summary>
    public static IEnumerable<Item[]> Trays =>
        [
            .. Enum.GetValues<Mark>().Select(smithy => Equipment(smithy).Append(Shard(smithy)).ToArray()),
            [.. Gems], [.. Chests, .. Packages], [.. Goods, .. Arena],
        ];

    /// <summary>Numbered like the table: smithy, piece, grade.</summary>
    static IEnumerable<Item> Equipment(Mark smithy) =>
        from piece in Enumerable.Range(0, Pieces.Length)
        from grade in Enumerable.Range(0, Grades)
        let finish = new Finish(smithy, grade)
        select new Item(Name(((int)smithy + 1) * 1000 + (piece + 1) * 10 + grade + 1), work => Pieces[piece](work, finish), finish.Aura);

    /// <summary>What is left of the piece in which a smithy was the best.</summary>
    static Item Shard(Mark smithy) => new(Name(((int)smithy + 1) * 1010 + Grades + 1), work =>
    {
        // The smithy's number is also the index of its best piece, so it must stay below the
        // length of Pieces. The second smithy breaks piece 2, and its shard is 2 * 1010 + 8 =
        // 2028, right after the grades 2021 to 2027.
        Pieces[(int)smithy](work, new(smithy, Grades - 1));
        work.Break();
    });

    /// <summary>
    /// Levels count from 1, so the first kind runs from Item_0201 to Item_0208. Only the highest
    /// level gets a glow.
    /// </summary>
    static IEnumerable<Item> Gems =>
        from kind in Enumerable.Range(0, Gem.Kinds.Length)
        from level in Enumerable.Range(1, GemLevels)
        select new Item(Name(200 + 10 * kind + level), work => Gem.Kinds[kind].Cut(work, level), level == GemLevels ? Gem.Kinds[kind].Heart.Tone(.4f) : null);

    /// <summary>The chests of the regions, each of which has a smithy; the further the region, the richer the mounting.</summary>
    static IEnumerable<Item> Chests =>
        from region in Enum.GetValues<Mark>()
        from item in Box(301 + (int)region, new Finish(region, 1 + (int)region * 5 / 8 + (int)region / 6))
        select item;

    /// <summary>
    /// A box gives two pictures, and the open one is modelled anew with lid and filling. The grades
    /// from Chests use whole-number division: region 0 gets 1, and region 7 gets 1 + 4 + 1 = 6, the
    /// highest.
    /// </summary>
    static Item[] Box(int number, Finish finish) =>
        [new(Name(number), work => Chest.Build(work, finish, false)), new(Name(number) + "_open", work => Chest.Build(work, finish, true), Gleam)];

    /// <summary>
    /// These numbers follow no formula and are written out; Examples uses none of them as a name of
    /// its own.
    /// </summary>
    static Item[] Goods =>
    [
        new("Item_0077", work => Papers.Book(work, Palette.Oxblood)), new("Item_0081", Papers.Orders),
        new("Item_0149", Papers.Plan), new("Item_0150", Papers.Seal),
        new("Item_0140", Hourglass.Build), new("Item_0141", Hourglass.Study), new("Item_0142", Hourglass.Drill), new("Item_0143", Hourglass.Smelt),
        new("Item_0147", Tools.IronKey), new("Item_0148", Tools.GoldenKey), new("Item_0135", Tools.Hammer), new("Item_0134", Tools.Anvil),
        new("Item_0120", Items.Goods.Ore), new("Item_0129", Items.Goods.Wool), new("Item_0155", Items.Goods.Amphora), new("Item_0130", Items.Goods.Cloth),
        new("Item_0137", Items.Goods.Honey), new("Item_0139", Items.Goods.Coral), new("Item_0121", Items.Goods.Nuggets), new("Item_0123", Items.Goods.Bar),
        new("Item_0124", Items.Goods.Cup), new("Item_0125", Items.Goods.Shell),
    ];

    /// <summary>
    /// A gift uses the same model closed and open, and only the gleam tells them apart. The last
    /// two are real chests, so Box builds them with a raised lid.
    /// </summary>
    static IEnumerable<Item> Packages =>
    [
        .. new (int Number, Action<Sculpture> Gift)[]
        {
            (321, Gifts.Bread), (322, Gifts.Feast), (323, Gifts.Purse), (324, Gifts.Box), (325, Gifts.Hours),
            (326, Gifts.Offering), (334, Gifts.Bundle), (336, Gifts.Basket),
        }.SelectMany(one => new Item[] { new(Name(one.Number), one.Gift), new(Name(one.Number) + "_open", one.Gift, Gleam) }),
        .. Box(327, new(Mark.Lantern, 5)), .. Box(328, new(Mark.Harvest, 4)),
    ];

    /// <summary>
    /// The grade starts at 1 and serves both as the last digit and as the grade of the finish,
    /// unlike in Equipment, where 1 is added. The third prize at grade 5 is 400 + 30 + 5 = 435.
    /// </summary>
    static IEnumerable<Item> Arena =>
        from prize in Enumerable.Range(0, Prizes.Length)
        from grade in Enumerable.Range(1, 5)
        select new Item(Name(400 + 10 * (prize + 1) + grade), work => Prizes[prize](work, new Finish(Mark.Lantern, grade)));

    /// <summary>Plain numbers for signs, lessons and examples, which mean a kind of thing and no certain one.</summary>
    public static IEnumerable<(string Name, string Picture)> Examples =>
    [
        .. from kind in ExampleKinds
           from grade in Enumerable.Range(0, 5)
           select (Name(kind.First + grade), Name(ExampleSmithies[grade] * 1000 + kind.Piece * 10 + grade + 1)),
        .. from kind in Enumerable.Range(0, 3) from level in Enumerable.Range(0, GemLevels) select (Name(96 + 8 * kind + level), Name(201 + 10 * kind + level)),
        ("Item_0086", "Item_0301"), ("Item_0087", "Item_0302"), ("Item_0088", "Item_0305"), ("Item_0089", "Item_0328"), ("Item_0090", "Item_0308"),
        ("Item_0093", "Item_0304_open"), ("Item_0095", "Item_0327"), ("Item_0152", "Item_0321"), ("Item_0153", "Item_0322"), ("Item_0165", "Item_0322"),
        ("Item_0020", "Item_0435"), ("Item_0080", "Item_0077"), ("Item_0166", "Item_0326"),
    ];

    /// <summary>
    /// First is the lowest of five numbers in a row, and Piece counts from 1, unlike the index into
    /// Pieces. For (11, 2) at grade 4, Item_0015 shows 4 * 1000 + 20 + 5, which is Item_4025.
    /// </summary>
    static readonly (int First, int Piece)[] ExampleKinds = [(1, 1), (11, 2), (21, 3), (31, 9), (36, 4), (41, 8), (46, 5), (51, 5), (56, 6), (61, 7), (66, 10)];

    /// <summary>
    /// Smithies by grade, counted from 1 as in the picture names; Examples reads five of them.
    /// </summary>
    static readonly int[] ExampleSmithies = [1, 2, 3, 5, 4];

    static string Name(int number) => string.Create(CultureInfo.InvariantCulture, $"Item_{number:D4}");
}
