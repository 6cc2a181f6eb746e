/*
 * Turns a plan's reward text into the three numbers that quests and passes put in their rows.
 */
using System.Globalization;

namespace Tamberlow.Sheets;

/// <summary>So many of something, written "kind:id:count" in plans.</summary>
public readonly record struct Reward(int Kind, int Id, int Count)
{
    /// <summary>
    /// Empty text gives all zeros; "2:7", with only two parts, throws.
    /// </summary>
    public static Reward Parse(string text) =>
        text.Length == 0 ? default
        : text.Split(':').Select(number => int.Parse(number, CultureInfo.InvariantCulture)).ToArray() is [var kind, var id, var count]
        ? new(kind, id, count)
        : throw new FormatException($"\"{text}\" is not kind:id:count");
}
