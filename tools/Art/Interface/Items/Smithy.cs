using SkiaSharp;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.Interface.Items;

/// <summary>The smithies by their places in the game's tables.</summary>
public enum Mark { Lantern, Harvest, Rowan, Quintal, Noon, Reed, Winter, Ferro }

/// <summary>Rust, patina, frost or fire: another colour wherever a slow wave through the metal lies between two heights.</summary>
public sealed record Veins(SKColor Colour, float Fineness, float From, float To);

/// <summary>What all pieces of one smithy have in common.</summary>
/// <param name="Veins">what runs through the metal</param>
/// <param name="Emblem">right half of an outline</param>
public sealed record Smithy(SKColor Metal, Veins Veins, SKColor Cloth, SKColor Leather, SKColor Stone, string Emblem)
{
    public static Smithy Of(Mark mark) => All[(int)mark];

    static readonly Smithy[] All =
    [
        // Lantern: plain iron from the coast, and a lamp in the window
        new(Iron.Mix(Sandstone, .3f), new(Iron.Tone(-.25f), 6, -.035f, .035f), Terracotta.Mix(Sandstone, .35f), Sandstone.Tone(-.35f), Wheat,
            "M-1 -62Q34 -24 34 10Q34 48 0 56H-1ZM-1 68H40V84H-1Z"),
        // Harvest: yellow bronze, olive cloth, an ear of wheat
        new(Bronze.Mix(Wheat, .35f), new(BronzeLight, 7, .3f, .5f), Olive, TerracottaShade, Wheat,
            "M-1 -92Q20 -70 6 -46Q36 -62 36 -32Q30 -14 6 -8Q36 -24 36 6Q30 26 6 30Q36 14 36 44Q30 62 6 66V96H-1Z"),
        // Rowan: dark forest steel, a leaf and red berries
        new(Cypress.Mix(Iron, .45f), new(Olive.Mix(Cypress, .25f), 5, -.06f, .06f), Cypress.Tone(.12f), UmberLight.Tone(.15f), Countries[0].Tone(.1f),
            "M-1 -92Q16 -74 14 -56L40 -58L32 -34L58 -20L36 0L46 26L16 24L4 40V92H-1Z"),
        // Quintal: grey mountain steel, two peaks over a pass
        new(Iron.Mix(AegeanDeep, .34f), new(AegeanDeep.Mix(Iron, .4f), 7, -.05f, .05f), AegeanDeep.Tone(.1f), UmberLight, AegeanLight,
            "M-1 10L34 -66L86 56H-1Z"),
        // Noon: desert gold and white cloth, the sun
        new(Wheat, new(Terracotta.Mix(Bronze, .5f), 6, -.035f, .035f), Marble, Terracotta, Terracotta,
            "M-1 -96L13 -54L42 -78L37 -37L80 -50L54 -13L96 0L54 13L80 50L37 37L42 78L13 54L-1 96Z"),
        // Reed: green copper from the marshes, bulrushes
        new(Aegean.Mix(Bronze, .25f).Tone(.2f), new(Bronze.Tone(-.1f), 4, .3f, 1), Aegean, Olive.Tone(-.2f), Olive.Tone(.25f),
            "M-1 -94Q14 -90 14 -64V-22Q14 -4 5 0V40Q14 0 40 -40Q56 -62 62 -30Q50 20 8 92H-1Z"),
        // Winter: silver and fur, a crystal of snow
        new(Sky.Tone(.35f), new(AegeanLight.Tone(.3f), 5, -.05f, .05f), Aegean.Mix(Sky, .35f), MarbleShade, Sky,
            "M-1 -96H8V-66L26 -82L34 -72L8 -46V-12L38 -29L44 -64L56 -61L52 -38L77 -53L82 -43L57 -29L79 -20L75 -8L42 -20L12 0L42 20L75 8L79 20L57 29L82 43L77 53L52 38L56 61L44 64L38 29L8 12V46L34 72L26 82L8 66V96H-1Z"),
        // Ferro: black iron with the mountain's fire in it
        new(Umber.Mix(Iron, .28f), new(Terracotta.Mix(Wheat, .45f), 5, -.045f, .045f), Oxblood, Umber.Tone(.08f), Terracotta.Mix(Wheat, .35f),
            "M-1 -96Q40 -56 34 -18Q48 -26 48 -46Q78 0 62 42Q46 82 0 88H-1Z"),
    ];
}
