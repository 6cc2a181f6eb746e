/*
 * Derives fixed colours from the palette once, before their first use, so a change to the palette
 * carries through to them. Countries and Grades are read by index and need at least one and four
 * entries, or using this class throws.
 */
using SkiaSharp;

namespace Tamberlow.Art.Figures;

/// <summary>Colours of people and animals, mixed from the palette.</summary>
public static class Tint
{
    public static readonly SKColor Pale = Palette.Parchment.Mix(Palette.Terracotta, .24f), Fair = Palette.Parchment.Mix(Palette.Terracotta, .36f),
        Tan = Palette.Sandstone.Mix(Palette.Terracotta, .3f), Brown = Palette.BronzeShade.Mix(Palette.TerracottaShade, .4f).Mix(Palette.Sandstone, .18f),
        Ebony = Palette.UmberLight.Mix(Palette.TerracottaShade, .22f).Mix(Palette.Sandstone, .06f);

    /// <summary>
    /// Chestnut is the mix that Ebony starts from, without the last touch of Sandstone.
    /// </summary>
    public static readonly SKColor Raven = Palette.Umber, Chestnut = Palette.UmberLight.Mix(Palette.TerracottaShade, .22f),
        Copper = Palette.TerracottaShade.Mix(Palette.BronzeShade, .5f), Flaxen = Palette.Sandstone.Mix(Palette.Wheat, .2f),
        Ashen = Palette.Iron.Mix(Palette.MarbleShade, .35f), Snow = Palette.Marble.Mix(Palette.Iron, .26f);

    public static readonly SKColor Dark = Palette.UmberLight, Hazel = Palette.BronzeShade, Moss = Palette.OliveShade,
        Sea = Palette.Aegean.Mix(Palette.Iron, .4f), Steel = Palette.Iron;

    /// <summary>
    /// Red and Teal equal the dyes of foe and own side in Standards, so clothes in them match those
    /// cloths.
    /// </summary>
    public static readonly SKColor Red = Palette.Countries[0], Teal = Palette.Aegean, Green = Palette.Cypress.Mix(Palette.Olive, .3f),
        Purple = Palette.Grades[3].Tone(-.25f), Wine = Palette.Oxblood, Saffron = Palette.Wheat.Mix(Palette.Bronze, .5f),
        Navy = Palette.AegeanDeep, Brick = Palette.Terracotta, Sand = Palette.Sandstone, Cream = Palette.Marble;
}
