/*
 * Packs drawn sprites and looks at the result from two sides: one test reads the atlas description
 * straight from the zip, the other asks the engine for the atlas. Both go through TemporaryPack,
 * which must stay undisposed while the atlas is read.
 */
using SkiaSharp;
using Tamberlow.Art;
using Tamberlow.Engine;
using Pack = Tamberlow.Art.Pack;
using Picture = Tamberlow.Art.Picture;
using Sprite = Tamberlow.Art.Sprite;

namespace Tamberlow.Packer.Tests;

public sealed class AtlasTests
{
    [Fact]
    public void Sprites_keep_their_size_and_never_touch_each_other()
    {
        // The fixed seed gives the same sizes in each run; the upper bound is exclusive, so sides
        // are 8 to 299.
        var random = new Random(5);
        var sizes = Enumerable.Range(0, 400).ToDictionary(i => $"sprite_{i}", _ => new SKSizeI(random.Next(8, 300), random.Next(8, 300)));
        var pack = new Pack();
        Art.Atlas.Write(pack, "atlas/Test", 1, [[.. sizes.Select(size => new Sprite(size.Key, Picture.Draw(size.Value.Width, size.Value.Height, _ => { })))]]);

        using var packed = new TemporaryPack(pack);
        var places = packed.Json("atlas/Test.atlas").GetProperty("sprites").EnumerateObject().Select(sprite =>
        {
            var rect = sprite.Value.GetProperty("rect").EnumerateArray().Select(number => number.GetInt32()).ToArray();
            Assert.Equal(sizes[sprite.Name], new SKSizeI(rect[2], rect[3]));
            // Two more pixels to the right and below make a gap narrower than two count as a
            // touch: a sprite at 0 with width 10 needs its neighbour at 12 or later.
            return (Page: sprite.Value.GetProperty("page").GetInt32(), Area: SKRectI.Create(rect[0], rect[1], rect[2] + 2, rect[3] + 2));
        }).ToArray();

        Assert.Equal(sizes.Count, places.Length);
        // Each area meets itself once, so only a count above one is a clash.
        Assert.DoesNotContain(places, one => places.Count(other => other.Page == one.Page && other.Area.IntersectsWith(one.Area)) > 1);
    }

    [Fact]
    public void The_game_reads_what_was_packed()
    {
        var pack = new Pack();
        pack.AddInterfaceAtlas("atlas/UI/Atlas_Test",
            [new Sprite("wide", Picture.Draw(60, 20, _ => { })), new Sprite("plain", Picture.Draw(16, 16, _ => { }), Bleed: 4)]);
        using var packed = new TemporaryPack(pack);

        var atlas = Assets.Load<Engine.Atlas>("atlas/UI/Atlas_Test.prefab")!;
        var small = Assets.Load<Engine.Atlas>("atlas/UI/Atlas_Test_LowEnd.prefab")!;

        Assert.Equal((60, 20), (atlas.SizeOf("wide").X, atlas.SizeOf("wide").Y));
        Assert.Equal(atlas.SizeOf("wide"), small.SizeOf("wide"));
        // The bleed is taken off on both sides: 16 - 2 * 4 = 8.
        Assert.Equal(8, atlas.SizeOf("plain").X);
    }
}
