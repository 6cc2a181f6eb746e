/*
 * Reduces a picture to at most 256 colours by median cut and tells which colour each pixel gets.
 * The constructor does all the work: it gathers pixels into drops by coarse colour, splits the
 * most urgent box of drops until enough boxes exist, and averages each box into one entry of
 * Colours. NumberOf then finds a pixel's entry by the same Key, so it must be asked only about
 * colours from the picture given to the constructor; others throw.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Tamberlow.Art.Interface.Items;

/// <summary>The few colours that suffice for one picture: its colour space is halved at the middle of the widest side, again and again.</summary>
public sealed class Swatches
{
    const int Most = 256;

    /// <summary>Pixels of nearly the same colour.</summary>
    sealed record Drop(int Key, Vector4 Colour, int Count);

    readonly Dictionary<int, byte> numbers = [];

    public List<Vector4> Colours { get; } = [];

    /// <param name="pixels">red, green, blue and opacity of each pixel</param>
    public Swatches(ReadOnlySpan<byte> pixels)
    {
        var sums = new Dictionary<int, (Vector4 Sum, int Count)>();
        for (var i = 0; i < pixels.Length; i += 4)
        {
            // The reference points into the dictionary and a new entry starts at zero, so nothing
            // else may be added while it is in use.
            ref var drop = ref CollectionsMarshal.GetValueRefOrAddDefault(sums, Key(pixels[i..]), out _);
            drop = (drop.Sum + new Vector4(pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]), drop.Count + 1);
        }
        var boxes = new PriorityQueue<Drop[], float>();
        Put(boxes, [.. sums.Select(drop => new Drop(drop.Key, drop.Value.Sum / drop.Value.Count, drop.Value.Count))]);
        while (boxes.Count < Most && boxes.TryPeek(out var widest, out var rank) && widest.Length > 1 && rank < 0)
            Halve(boxes, boxes.Dequeue());
        foreach (var (box, _) in boxes.UnorderedItems)
        {
            foreach (var drop in box)
                numbers[drop.Key] = (byte)Colours.Count;
            Colours.Add(box.Aggregate(Vector4.Zero, (sum, drop) => sum + drop.Colour * drop.Count) / box.Sum(drop => drop.Count));
        }
    }

    public byte NumberOf(ReadOnlySpan<byte> pixel) => numbers[Key(pixel)];

    /// <summary>
    /// Keeps five bits of each channel. Pixels with opacity below 8 all share key 0, which no other
    /// pixel can get, since its opacity bits are at least 1.
    /// </summary>
    static int Key(ReadOnlySpan<byte> pixel) => pixel[3] < 8 ? 0 : pixel[0] >> 3 << 15 | pixel[1] >> 3 << 10 | pixel[2] >> 3 << 5 | pixel[3] >> 3;

    static void Put(PriorityQueue<Drop[], float> boxes, Drop[] box)
    {
        var side = Side(box);
        // The queue yields the smallest rank first, hence the minus. A side of 100 over 1000
        // pixels ranks about -1122, before a side of 200 over 10 pixels at about -448.
        boxes.Enqueue(box, -MathF.Max(side.X, MathF.Max(side.Y, MathF.Max(side.Z, side.W))) * MathF.Pow(box.Sum(drop => drop.Count), .35f));
    }

    static Vector4 Side(Drop[] box) =>
        box.Aggregate(Vector4.Zero, (high, drop) => Vector4.Max(high, drop.Colour))
        - box.Aggregate(new Vector4(255), (low, drop) => Vector4.Min(low, drop.Colour));

    static void Halve(PriorityQueue<Drop[], float> boxes, Drop[] box)
    {
        var side = Side(box);
        var widest = Enumerable.Range(0, 4).MaxBy(channel => side[channel]);
        Array.Sort(box, (one, other) => one.Colour[widest].CompareTo(other.Colour[widest]));
        var half = box.Sum(drop => drop.Count) / 2;
        var middle = 0;
        // Walks until more than half of the pixels are passed: counts 2, 2, 2, 2 split after the
        // second drop. With 5, 1, 1, 1 it stops at 0, and the Max below keeps the first part from
        // being empty.
        for (var count = box[0].Count; middle < box.Length - 1 && count <= half; count += box[middle].Count)
            middle++;
        middle = Math.Max(middle, 1);
        Put(boxes, box[..middle]);
        Put(boxes, box[middle..]);
    }
}
