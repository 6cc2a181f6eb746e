/*
 * Holds the colours of four seasons as fixed data, mixed from the shared palette. Callers pick a
 * Season from All and read its colours, or ask Crop for the colour of a field.
 */
using SkiaSharp;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City;

/// <summary>What a time of year does to leaves, meadows and fields.</summary>
public sealed record Season(int Number, SKColor Meadow, SKColor Leaves, SKColor Blossom, SKColor Evergreen, SKColor[] Crops, bool Snow = false)
{
    /// <summary>
    /// Kept in the order of Number, so season n is at index n - 1. Only the last one sets Snow.
    /// </summary>
    public static readonly Season[] All =
    [
        new(1, Olive.Mix(Countries[2], 0.7f).Tone(0.15f), Countries[2].Tone(0.06f), Terracotta.Tone(0.66f), Cypress.Mix(Countries[2], 0.5f),
            [Countries[2].Tone(0.22f), Olive.Tone(0.30f), Countries[2].Tone(0.02f)]),
        new(2, Olive.Mix(Wheat, 0.30f).Tone(0.04f), Olive.Tone(-0.08f), OliveShade.Tone(0.05f), Cypress.Mix(OliveShade, 0.35f),
            [Wheat.Tone(0.18f), Wheat.Tone(0.02f), Olive.Tone(0.05f)]),
        new(3, Olive.Mix(Bronze, 0.42f).Tone(0.10f), Bronze.Tone(-0.02f), Terracotta.Tone(0.06f), Cypress.Mix(OliveShade, 0.3f),
            [Sandstone.Tone(0.05f), BronzeShade.Tone(0.35f), Wheat.Tone(0.10f)]),
        new(4, Grades[2].Mix(SKColors.White, 0.87f), OliveShade.Tone(0.12f), MarbleShade.Tone(-0.25f), Cypress.Tone(0.12f),
            [Sky.Tone(0.5f), Sky.Mix(MarbleShade, 0.5f).Tone(0.3f), OliveShade.Tone(0.3f)], Snow: true),
    ];

    /// <summary>
    /// Wraps round the crops, so with three of them field 4 gets the second. The field must not be
    /// negative, as the remainder would then be a negative index.
    /// </summary>
    public SKColor Crop(int field) => Crops[field % Crops.Length];
}
