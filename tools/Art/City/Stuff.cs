/*
 * Defines the paints shared by the city's drawings, derived from the palette, and says how much
 * snow stays on each. They are made once, when the class is first used, and static fields are
 * filled from top to bottom. An array that lists paints therefore has to come after them, or it
 * would hold nulls.
 */
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City;

/// <summary>What the city is made of.</summary>
public static class Stuff
{
    public static readonly Paint White = Paints.Plain(Marble.Tone(0.25f));
    public static readonly Paint Ashlar = Paints.Blocks(Marble);
    public static readonly Paint Grey = Paints.Blocks(MarbleShade, 0.9f, 0.45f);
    public static readonly Paint Sand = Paints.Blocks(Parchment.Mix(Sandstone, 0.3f), 0.7f, 0.35f);
    public static readonly Paint Rough = Paints.Blocks(Sandstone.Tone(0.05f), 0.55f, 0.32f, -0.25f);
    /// <summary>
    /// Stone, Lawn and Earth use the same painter as the foliage in Props, so a change to
    /// Paints.Leaves shows in the ground as well.
    /// </summary>
    public static readonly Paint Stone = Paints.Leaves(Sandstone.Tone(0.08f), 0.5f);
    public static readonly Paint Paving = Paints.Blocks(Parchment.Mix(MarbleShade, 0.6f), 0.9f, 0.9f, -0.10f);
    public static readonly Paint Lawn = Paints.Leaves(Olive.Tone(0.12f), 0.4f);
    public static readonly Paint Earth = Paints.Leaves(Sandstone.Tone(0.18f), 0.5f);
    public static readonly Paint Cream = Paints.Plain(Parchment.Tone(0.25f));
    public static readonly Paint Ochre = Paints.Plain(Wheat.Tone(0.42f));
    public static readonly Paint Rose = Paints.Plain(Terracotta.Tone(0.52f));
    public static readonly Paint Red = Paints.Plain(Oxblood.Tone(0.12f));
    public static readonly Paint Roof = Paints.Tiles(Terracotta.Mix(Sandstone, 0.16f).Tone(0.06f));
    public static readonly Paint OldRoof = Paints.Tiles(Terracotta.Mix(BronzeShade, 0.30f).Tone(0.04f));
    public static readonly Paint SunRoof = Paints.Tiles(Terracotta.Mix(Wheat, 0.36f).Tone(0.12f));
    public static readonly Paint BlueRoof = Paints.Tiles(Aegean.Tone(0.08f));
    /// <summary>
    /// Painted as tiles but left out of Tiled, and HoldsSnow gives it a share of its own, 0.62.
    /// </summary>
    public static readonly Paint GoldRoof = Paints.Tiles(BronzeLight.Mix(Wheat, 0.4f));
    public static readonly Paint Ridge = Paints.Plain(Terracotta.Tone(0.28f));
    public static readonly Paint Clay = Paints.Plain(Terracotta.Tone(0.06f));
    public static readonly Paint Wood = Paints.Planks(BronzeShade.Tone(0.12f));
    public static readonly Paint DarkWood = Paints.Planks(UmberLight.Tone(0.12f));
    /// <summary>
    /// Serves as a roof too, which is why Tiled lists it among the tiles.
    /// </summary>
    public static readonly Paint Straw = Paints.Thatch(Wheat.Mix(Sandstone, 0.45f).Tone(0.05f));
    public static readonly Paint StrawRidge = Paints.Thatch(Wheat.Mix(BronzeShade, 0.35f));
    public static readonly Paint Gold = Paints.Plain(BronzeLight);
    public static readonly Paint Brass = Paints.Plain(Bronze);
    public static readonly Paint BronzeDark = Paints.Plain(BronzeShade);
    public static readonly Paint Steel = Paints.Plain(Iron);
    public static readonly Paint Teal = Paints.Plain(Aegean);
    public static readonly Paint Water = Paints.Plain(AegeanLight);
    public static readonly Paint Linen = Paints.Plain(Marble);
    public static readonly Paint Skin = Paints.Plain(Sandstone.Tone(0.12f));
    public static readonly Paint Ember = Paints.Glow(Wheat.Tone(0.25f));
    public static readonly Paint Flame = Paints.Glow(Terracotta.Mix(Wheat, 0.38f));
    public static readonly Paint Crimson = Paints.Plain(Countries[0]);
    /// <summary>
    /// Has the colour of Water, but stands in FreeOfSnow while Water does not. Whether HoldsSnow
    /// can tell the two apart rests on how Paint compares for equality.
    /// </summary>
    public static readonly Paint WarmWater = Paints.Plain(AegeanLight);
    public static readonly Paint HotBrick = Paints.Blocks(Terracotta.Tone(0.16f), 0.4f, 0.22f);
    /// <summary>Snow holds on tiles down to the eaves.</summary>
    public static readonly Paint[] Tiled = [Roof, OldRoof, SunRoof, BlueRoof, Straw];
    /// <summary>
    /// How much snow stays. Who can pay for gold also pays somebody to sweep it, who does not get far on a roof; from fires,
    /// kilns and baths it goes by itself.
    /// </summary>
    public static float HoldsSnow(Paint paint) => paint == GoldRoof ? 0.62f : Array.IndexOf(FreeOfSnow, paint) >= 0 ? 0.2f : 1;
    /// <summary>
    /// Searched by HoldsSnow after GoldRoof has been dealt with: HotBrick keeps 0.2 of the snow,
    /// Roof, which is not listed, all of it. A paint made elsewhere with the same arguments counts
    /// as listed only if Paint compares by value.
    /// </summary>
    static readonly Paint[] FreeOfSnow = [Gold, WarmWater, Ember, Flame, HotBrick];
    public static readonly Paint RedStripes = Paints.Stripes(Countries[0].Tone(0.1f), Marble);
    public static readonly Paint TealStripes = Paints.Stripes(Aegean.Tone(0.1f), Marble);
    public static readonly Paint GoldStripes = Paints.Stripes(Wheat, Marble);
}
