/*
 * Checks that a ClipPanel cuts, fades and lights the pictures below it, whether they are interface
 * sprites or world sprites. Add places pictures under the panel, a frame runs, and DrawList.Update
 * builds the quads that the assertions read. The effects are seen in three places: quads that are
 * empty, the panel view a drawable carries, and the tone of its first vertex.
 */
using System.Numerics;

namespace Tamberlow.Engine.Tests;

public sealed class PanelTests : IDisposable
{
    readonly Headless _game = new();
    readonly ClipPanel _panel;
    readonly DrawList _list = new(new Damage());

    public PanelTests()
    {
        Assert.True(Assets.Open(Installation.FindFolder("packs")!));
        _panel = new SceneObject("Panel", _game.Root).Add<ClipPanel>();
        // Centred on 0 and 400 wide, the range reaches from -200 to 200 across.
        _panel.ClipRange = new Vector4(0, 0, 400, 200);
        _panel.Softness = new Vector2(20, 0);
    }

    public void Dispose()
    {
        Assets.CloseAll();
        _game.Dispose();
    }

    /// <summary>
    /// The scale makes a picture of unit size 100 wide, so one at x covers x - 50 to x + 50.
    /// </summary>
    T Add<T>(float x) where T : Drawable, new() =>
        new SceneObject("Picture", _panel.Object) { Position = new Vector3(x, 0, 0), Scale = new Vector3(100, 100, 1) }.Add<T>();

    /// <summary>A painted landscape, and a soldier built of such pictures, obey the panel as the interface does.</summary>
    [Fact]
    public void Everything_is_cut_off_and_faded_with_its_panel()
    {
        var atlas = Assets.Load<Atlas>("atlas/UI/Atlas_Merged")!;
        // At 240 a picture begins at 190 and is still partly inside. At 260 it begins at 210,
        // outside, and gets no quads.
        foreach (var x in new[] { 0f, 240, 260 })
        {
            var sprite = Add<Sprite>(x);
            var world = Add<WorldSprite>(x);
            sprite.Atlas = atlas;
            sprite.SpriteName = "white";
            world.Picture = atlas.Find("white");
            world.Size = Vector2.One;
        }
        _panel.Alpha = 0.5f;
        _game.RunFrame();
        _list.Update(Camera.Main!);

        var shown = _list.Drawables.ToArray().Where(drawable => !drawable.Quads.IsEmpty).ToArray();
        Assert.Equal([0, 0, 240, 240], shown.Select(drawable => drawable.Object.Position.X));
        // The picture at the edge has the same tone as the one in the middle, so the vertex holds
        // only the panel's alpha of 0.5. The clipping goes along with the view.
        Assert.All(shown, drawable => Assert.Equal((_panel.View, new Tone(Color.White with { A = 0.5f })), (drawable.Panel, drawable.Quads.Vertices[0].Tone)));
    }

    /// <summary>At night lamps and signs are as bright as by day, and the road below them is dark.</summary>
    [Fact]
    public void A_panels_light_lies_on_its_landscape_but_for_what_glows()
    {
        var sign = Add<Sprite>(20);
        var road = Add<Sprite>(30);
        foreach (var sprite in new[] { sign, road })
        {
            sprite.Atlas = Assets.Load<Atlas>("atlas/UI/Atlas_Merged");
            sprite.SpriteName = "white";
        }
        // An interface sprite takes the panel's light only when it is marked as lit, so the sign
        // stays white.
        road.Lit = true;
        var wall = Add<WorldSprite>(0);
        var lamp = Add<WorldSprite>(10);
        foreach (var sprite in new[] { wall, lamp })
        {
            sprite.Picture = Assets.Load<Atlas>("atlas/UI/Atlas_Merged")!.Find("white");
            sprite.Size = Vector2.One;
        }
        // World sprites take the light without being asked, unless their material glows.
        lamp.Material = new() { Glow = true };
        _game.RunFrame();
        _list.Update(Camera.Main!);

        // The light changes after the quads were built once, so the second update has to renew the
        // tones of pictures that did not move.
        _panel.Light = new(0.5f, 0.25f, 1);
        _list.Update(Camera.Main!);
        Assert.Equal((new Tone(_panel.Light), new Tone(Color.White, glow: true)), (wall.Quads.Vertices[0].Tone, lamp.Quads.Vertices[0].Tone));
        Assert.Equal((new Tone(_panel.Light), new Tone(Color.White)), (road.Quads.Vertices[0].Tone, sign.Quads.Vertices[0].Tone));
    }
}
