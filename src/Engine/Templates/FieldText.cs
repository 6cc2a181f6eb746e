using System.Globalization;
using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Reads the values of fields from the text of templates.</summary>
static class FieldText
{
    static readonly Dictionary<Type, Func<string, object?>> Parsers = new()
    {
        [typeof(string)] = static text => text,
        [typeof(bool)] = static text => bool.TryParse(text, out var value) ? value : null,
        [typeof(Color)] = static text => Color.TryParse(text, out var color) ? color : null,
        [typeof(Vector2)] = static text => Numbers(text) is [var x, var y] ? new Vector2(x, y) : null,
        [typeof(Vector3)] = static text => ToVector(text, 0),
        [typeof(Vector4)] = static text => Numbers(text) is [var x, var y, var z, var w] ? new Vector4(x, y, z, w) : null,
        [typeof(Rect)] = static text => Numbers(text) is [var x, var y, var width, var height] ? new Rect(x, y, width, height) : null,
        [typeof(Padding)] = static text => ToPadding(text),
        [typeof(Curve)] = static text => Curve.Parse(text),
    };

    public static bool CanParse(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        return Parsers.ContainsKey(type) || type.IsEnum || type.IsPrimitive || type == typeof(decimal);
    }

    /// <summary>The value, or null when the text is none of that type.</summary>
    public static object? Parse(Type type, string text)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (Parsers.TryGetValue(type, out var parse))
            return parse(text);
        if (type.IsEnum)
            return Enum.TryParse(type, text, out var value) ? value : null;
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            return null;
        }
    }

    /// <summary>The type of a list's or array's items; null for any other type.</summary>
    public static Type? ItemTypeOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    /// <summary>Whether a field of this type holds an object of the scene or something on one.</summary>
    public static bool IsSceneType(Type type) => type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type.IsInterface;

    public static string[] Split(string list) => list.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Two or three numbers.</summary>
    public static Vector3? ToVector(string text, float depth) => Numbers(text) switch
    {
        [var x, var y] => new Vector3(x, y, depth),
        [var x, var y, var z] => new Vector3(x, y, z),
        _ => null,
    };

    /// <summary>One number for all sides, two for the sides and for top and bottom, or left, top, right, bottom.</summary>
    static object? ToPadding(string text) => Numbers(text) switch
    {
        [var all] => new Padding(all, all, all, all),
        [var sides, var ends] => new Padding(sides, ends, sides, ends),
        [var left, var top, var right, var bottom] => new Padding(left, top, right, bottom),
        _ => null,
    };

    public static float[] Numbers(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                return [];
        return numbers;
    }
}
