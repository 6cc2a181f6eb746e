/*
 * Turns a number into a wire value of the wanted type, so that a test can tell by the number what
 * it sent. A single value is the number converted; a plural type repeats that value through Many.
 */
using System.Globalization;

namespace Tamberlow.Kit;

/// <summary>A value of any type of the wire, made of a number.</summary>
public static class SampleValue
{
    /// <summary>More than any reply lists.</summary>
    const int ArrayLength = 80;

    /// <summary>
    /// Different numbers may give equal values: Bool keeps only whether the number is odd, so 2 and
    /// 4 are both false. A type without an arm here throws.
    /// </summary>
    public static NetValue Of(WireType type, int number) => type switch
    {
        WireType.Bool => number % 2 != 0,
        WireType.Byte => (byte)number,
        WireType.Int => number,
        WireType.Long => (long)number,
        WireType.Double => (double)number,
        WireType.Text => number.ToString(CultureInfo.InvariantCulture),
        WireType.Bools => Many(number % 2 != 0),
        WireType.Bytes => Many((byte)number),
        WireType.Ints => Many(number),
        WireType.Longs => Many((long)number),
        WireType.Doubles => Many((double)number),
        WireType.Texts => Many(number.ToString(CultureInfo.InvariantCulture)),
        _ => throw new ArgumentException($"{type} is made of other values."),
    };

    static T[] Many<T>(T value) => [.. Enumerable.Repeat(value, ArrayLength)];
}
