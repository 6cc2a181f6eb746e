using System.Diagnostics.CodeAnalysis;

namespace Tamberlow.Net;

/// <summary>Something in the bag, or worn by a hero.</summary>
[Keys("I", first: 0)]
public sealed record ItemState : Message
{
    /// <summary>The bag had no room for it. It comes by letter.</summary>
    public static readonly ItemState InLetter = new(isInLetter: true);

    [Key("F"), SaysAll] public bool IsInLetter;
    public required double Id, Wearer;

    /// <summary>The row of its table, and the table.</summary>
    public required int Kind, Type;
    public required int Level, MainStat, SubStat, Count;

    /// <summary>Whether it is only lent, and for how many seconds.</summary>
    public int Lent, LentFor;

    /// <summary>The gem in each: 0 for an open socket, less for a locked one.</summary>
    public required int? Socket1, Socket2, Socket3, Socket4;

    /// <summary>What the piece does beside its main values, and how much.</summary>
    public required int? Strength1;
    public required double? Value1;
    public required int? Strength2;
    public required double? Value2;
    public required int? Strength3;
    public required double? Value3;

    public ItemState() { }

    [SetsRequiredMembers]
    ItemState(bool isInLetter) => IsInLetter = isInLetter;
}

/// <summary>Something that the player was given.</summary>
public sealed record Reward : Message
{
    /// <summary>An <see cref="AllResourceType"/>, and the row of an item or a gem.</summary>
    public required byte Kind;
    public required int Id, Amount;

    /// <summary>How much of it the player has now.</summary>
    public required int Total;

    /// <summary>The thing itself, when it takes a place of its own.</summary>
    public ItemState? Item;

    /// <summary>Of laurels, those of today.</summary>
    [Key("5")] public int? LaurelsToday;
}

/// <summary>What a reply grants, beside all else that it says.</summary>
public sealed record Rewards : Message
{
    [Key("R")] public required Reward[]? List;
}

[Keys("I")]
public sealed record ListItems : Message
{
    /// <summary>The table of those that are wanted; no rule asks.</summary>
    public required int Type;
    public required bool WithHeroes;
}

[Keys("I")]
public sealed record ItemList : Message
{
    /// <summary>Long lists may come in several parts; this is the last one's number.</summary>
    public const int LastPart = 4;

    public required int Part;
    public required ItemState[] Items;
    public required int InBag;
    public required HeroState[]? Heroes;
}

/// <summary>Equipment for one place of the body.</summary>
public sealed record ListPlace : Message
{
    [Key("It1_a")] public required int First;
    [Key("It1_b")] public required int Count;
    [Key("It1_c")] public required int Place;
}

/// <summary>Equipment that somebody wears.</summary>
[Keys("I")]
public sealed record ListWorn : Message
{
    public required int First, Count;
}

public sealed record PutOnItem : Message
{
    [Key("It3_a")] public required double Hero;
    [Key("It3_b")] public required double Item;
}

[Keys("I")]
public sealed record ItemPutOn : Message
{
    /// <summary>What was worn in the same place, or 0.</summary>
    public required double Hero, Item, TakenOff;
    public required int InBag;
    [Key("I6")] public required HeroSoldiers[] Heroes;
    [Key("I7")] public required int Barracks;
}

[Keys("I")]
public sealed record ItemTakenOff : Message
{
    public required double Item;
    public required int InBag;
    public required HeroSoldiers Hero;
    public required int Barracks;
}

[Keys("I")]
public sealed record AllTakenOff : Message
{
    public required double[] Items;
    public required int InBag;
}

/// <summary>Two heroes change clothes.</summary>
[Keys("I")]
public sealed record ExchangeEquipment : Message
{
    public required double Hero, Other;
}

[Keys("I")]
public sealed record EquipmentExchanged : Message
{
    /// <summary>All that the two wear, and for each piece who wears it.</summary>
    public required double[] Items, Wearers;
    public required int InBag;
}

public sealed record SellItem : Message
{
    [Key("It5_a")] public required double Item;
    [Key("It5_b")] public required int Count;
}

public sealed record ItemSold : Message
{
    [Key("It5_a")] public required double Item;
    [Key("It5_b")] public required int Coin;
    [Key("It5_c")] public required int Left;
    [Key("It5_d")] public required int InBag;
}

/// <summary>Pieces become the whole thing.</summary>
[Keys("I")]
public sealed record PutTogether : Message
{
    public required double Pieces;
    public required int Count;
}

public sealed record OpenBoxes : Message
{
    [Key("It11_a")] public required double Boxes;
    [Key("I1")] public required int Count;
}

[Keys("I")]
public sealed record BoxesOpened : Message
{
    /// <summary>What opened them, or less than 0.</summary>
    public required double Key;
    public required int KeysLeft;
    public required double Boxes;
    public required int BoxesLeft;
    [Key("R")] public required Reward[]? Finds;
}

[Keys("I")]
public sealed record AskSmith : Message
{
    public required bool WithItems, WithHeroes;
}

/// <summary>How many blows of a hundred hold, half an hour ago and now.</summary>
public sealed record SmithState : Message
{
    [Key("I2")] public required int Before;
    [Key("I3")] public required int Now;
    [Key("I1")] public required ItemState[]? Items;
    [Key("I4")] public required HeroState[]? Heroes;
}

[Keys("I")]
public sealed record EnhanceItem : Message
{
    public required double Item;

    /// <summary>1 when gold makes the smith's hand sure.</summary>
    public required int IsSure;
    public required int Blows;
}

[Keys("I")]
public sealed record ItemEnhanced : Message
{
    public required ItemState Item;
    public required int Coin, Gold;
    public required WaitState Rest;

    /// <summary>Blows that have held.</summary>
    public required int Held;
    [Key("I8")] public required int Before;
    [Key("I9")] public required int Now;
}

/// <summary>Takes down one level, or all.</summary>
[Keys("I")]
public sealed record TakeDownItem : Message
{
    public required double Item;
    public required bool ToNone;
}

[Keys("I")]
public sealed record ItemTakenDown : Message
{
    public required ItemState Item;
    public required int Coin;
}

/// <summary>A piece has other strengths, for gold that rises with the tries of the day.</summary>
[Keys("I")]
public sealed record ItemStrengthened : Message
{
    public required double Item;
    [Key("I8")] public required int Gold;
    [Key("I9")] public required int Tries;
    [Key("I2")] public required int Strength1;
    [Key("I3")] public required double Value1;
    [Key("I4")] public required int Strength2;
    [Key("I5")] public required double Value2;
    [Key("I6")] public required int Strength3;
    [Key("I7")] public required double Value3;
}
