namespace Tamberlow.Data;

// How a row class reads its table: every public field is the column of its name; these marks say what differs.
// Properties are never read: they hold what a row learns at run time.

/// <summary>The column's name where it is not the field's. An array reads one column an element: {0} is its number from 1.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ColumnAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Integers must be there: an empty cell or a missing column fails the load. On a class: all of its integers.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class)]
public sealed class StrictAttribute : Attribute;

/// <summary>Numbers of rows in another table; below 1 means none.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowOfAttribute(string table, string key = "idx") : Attribute
{
    public string Table => table;
    public string Key => key;
}

/// <summary>Number of an item, hero or jewel: the column <paramref name="kind"/> of the same row says which table it is in.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ItemOfAttribute(string kind) : Attribute
{
    public string Kind => kind;
}

/// <summary>The cell names something outside the tables that must exist.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class NamesAttribute : Attribute;

/// <summary>The cell is the key of a text, perhaps with an ending that is no part of it.</summary>
public sealed class TextAttribute(int ending = 0) : NamesAttribute
{
    public int Ending => ending;
}

/// <summary>The cell is the name of a sprite.</summary>
public sealed class SpriteAttribute : NamesAttribute;

/// <summary>The cell is the path of a help page.</summary>
public sealed class HelpPageAttribute : NamesAttribute;
