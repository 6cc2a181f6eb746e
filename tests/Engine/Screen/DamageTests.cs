/*
 * Checks which parts of the window a DrawList marks for redrawing, and in which order it draws.
 * The constructor puts a small walker before a large, still background and draws once, so that
 * later updates report only what a test changes. Draw stands for a finished picture: it updates
 * the list and clears the damage. A test then changes something, calls Update and reads the shared
 * Damage, either by place or as a whole.
 */
using System.Numerics;

namespace Tamberlow.Engine.Tests;

/// <summary>Whoever moves is drawn anew where he was and where he is, and the rest of the window stays as it was.</summary>
public sealed class DamageTests : IDisposable
{
    readonly Headless _game = new();
    readonly Damage _damage = new();
    readonly DrawList _list;
    readonly WorldSprite _walker;

    public DamageTests()
    {
        Assert.True(Assets.Open(Installation.FindFolder("packs")!));
        _list = new DrawList(_damage);
        _walker = Add(new Vector3(-600, 0, 0), size: 40);
        Add(new Vector3(0, 0, 1), size: 2000);
        _game.RunFrame();
        Draw();
    }

    public void Dispose()
    {
        Assets.CloseAll();
        _game.Dispose();
    }

    WorldSprite Add(Vector3 place, float size)
    {
        var sprite = new SceneObject("Picture", _game.Root) { Position = place }.Add<WorldSprite>();
        sprite.Picture = Assets.Load<Atlas>("atlas/UI/Atlas_Merged")!.Find("white");
        sprite.Size = new Vector2(size);
        return sprite;
    }

    void Draw()
    {
        _list.Update(Camera.Main!);
        // Clearing comes after the update, so changes made so far are taken in and count as drawn.
        _damage.Clear(Screen.Width, Screen.Height);
    }

    bool IsDamaged(Vector3 place)
    {
        var point = Camera.Main!.ToScreen(_game.Root.ToWorld(place));
        // The window is divided into square tiles, stored row by row. Whole division gives row and
        // column, and the index is row * Columns + column.
        return _damage.Changed[(int)point.Y / Damage.Side * _damage.Columns + (int)point.X / Damage.Side];
    }

    /// <summary>One is put in his place, many are sorted.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    public void Whoever_is_nearer_is_drawn_later(int moving)
    {
        var row = Enumerable.Range(2, 30).Select(depth => Add(new Vector3(0, 0, depth), size: 40)).ToList();
        Draw();
        foreach (var sprite in row.Take(moving))
            sprite.Object.Position = new Vector3(0, 0, sprite.Object.Position.Z * 13 % 37 + 0.5f);
        Draw();
        var drawn = _list.Drawables.ToArray();
        // The sort is stable, so the list equals its sorted self exactly when the farthest comes
        // first.
        Assert.Equal(drawn.OrderByDescending(drawable => drawable.Object.Position.Z), drawn);
    }

    [Fact]
    public void A_walker_leaves_one_place_and_takes_another()
    {
        _list.Update(Camera.Main!);
        Assert.False(IsDamaged(_walker.Object.Position));

        _walker.Object.Position = new Vector3(500, 200, 0);
        _list.Update(Camera.Main!);
        Assert.False(_damage.IsWhole);
        // Both the left and the taken place are marked, while the centre between them stays
        // untouched.
        Assert.Equal((true, true, false), (IsDamaged(new(-600, 0, 0)), IsDamaged(new(500, 200, 0)), IsDamaged(new(0, 0, 0))));

        Draw();
        _walker.Color = Color.Black;
        _list.Update(Camera.Main!);
        // A new colour marks only where the walker is now. The place he left was drawn in the
        // meantime.
        Assert.Equal((false, true), (IsDamaged(new(-600, 0, 0)), IsDamaged(new(500, 200, 0))));

        foreach (var isThere in new[] { false, true })
        {
            Draw();
            _walker.Object.SetActive(isThere);
            _list.Update(Camera.Main!);
            Assert.Equal((false, false, true), (_damage.IsWhole, IsDamaged(new(-600, 0, 0)), IsDamaged(new(500, 200, 0))));
        }
    }

    [Fact]
    public void Who_moves_behind_a_window_lets_the_picture_rest()
    {
        // The window reaches from -400 to 400 across and stands before the walker, who is at depth
        // 0.
        var window = new SceneObject("Window", _game.Root) { Position = new(0, 0, -1), Scale = new(800, 600, 1) }.Add<Sprite>();
        window.Atlas = Assets.Load<Atlas>("atlas/UI/Atlas_Merged");
        window.SpriteName = "Panel_popupFull";
        window.Kind = SpriteKind.Sliced;
        window.Hides = true;
        _walker.Object.Position = Vector3.Zero;

        Assert.True(Step(100).IsNone);
        // The default pair is (false, false), so a step that reports no damage fails the
        // comparison too.
        Assert.Equal((false, true), Step(700) is { IsNone: false } ? (IsDamaged(new(100, 0, 0)), IsDamaged(new(700, 0, 0))) : default);
        // The walker is 40 wide and covers 380 to 420, so only the part beyond 400 needs drawing.
        Assert.Equal((false, true), Step(400) is { IsNone: false } ? (IsDamaged(new(340, 0, 0)), IsDamaged(new(416, 0, 0))) : default); // half behind its edge

        Assert.False(_damage.IsUrgent);

        window.Alpha = 0.9f;
        // This brings the walker back from the edge to the middle, so that the next step is wholly
        // behind the window. Being slightly transparent, it no longer hides him.
        Step(0);
        Assert.False(Step(100).IsNone);

        window.Alpha = 1;
        _walker.Object.Position = new Vector3(0, 0, -2);
        Step(0);
        Assert.True(Step(100).IsUrgent); // before it

        Damage Step(float x)
        {
            // Drawing first removes older damage, so the answer covers this one move. The returned
            // object is the shared one and holds only until the next step.
            Draw();
            _walker.Object.Position = _walker.Object.Position with { X = x };
            _list.Update(Camera.Main!);
            return _damage;
        }
    }

    [Fact]
    public void What_changes_the_picture_everywhere_has_all_drawn_anew()
    {
        // The neighbour lies exactly on the walker, so a changed sibling order changes which of
        // them is on top.
        var neighbour = Add(_walker.Object.Position, size: 40);
        Action[] changes =
        [
            () => neighbour.Object.SiblingIndex = 0,
            () => _walker.Size = new Vector2(2000),
            () => Camera.Main!.OrthographicSize *= 2,
        ];
        foreach (var change in changes)
        {
            Draw();
            Assert.False(_damage.IsWhole);
            change();
            _list.Update(Camera.Main!);
            Assert.True(_damage.IsWhole);
        }
    }
}
