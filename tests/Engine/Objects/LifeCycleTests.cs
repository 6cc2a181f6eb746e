/*
 * Checks when scene objects and their components are created, shown, hidden, moved and destroyed,
 * and what SetParent does to their place. Most tests build objects below the root of a headless
 * game, act, and compare what Diary has noted by then. Some changes take effect within the call
 * and others only in RunFrame, so where RunFrame stands between the assertions is part of what is
 * tested. The later tests leave the diary aside and check scene changes, transforms and the links
 * of destroyed objects.
 */
using System.Numerics;

namespace Tamberlow.Engine.Tests.Objects;

public sealed class LifeCycleTests : IDisposable
{
    readonly Headless _game = new();

    /// <summary>
    /// The diary is static and outlives a test, so each test has to start by emptying it.
    /// </summary>
    public LifeCycleTests() => Diary.Lines.Clear();

    public void Dispose() => _game.Dispose();

    /// <summary>"a" with the children "b" and "c", not yet in the scene.</summary>
    static Template Family(string attributes = "") => new TemplateLibrary(_ =>
        $"<Object Component='Diary'><Object Name='b' Component='Diary' {attributes}/><Object Name='c' Component='Diary'/></Object>").Find("a")!;

    [Fact]
    public void Everything_is_created_before_anything_is_shown_children_first()
    {
        var family = Family().Instantiate(_game.Root, "a");
        Assert.Equal("b created, c created, a created, b shown, c shown, a shown", Diary.Take());
        _game.RunFrame();
        Assert.Equal("b first, c first, a first, b frame, c frame, a frame, b late, c late, a late", Diary.Take());
        family.SetActive(false);
        _game.RunFrame();
        // The frame run while the family was hidden added no line, so hidden components get no
        // frame calls.
        Assert.Equal("b hidden, c hidden, a hidden", Diary.Take());
        family.SetActive(true);
        Assert.Equal("b shown, c shown, a shown", Diary.Take());
        family.Destroy();
        // Destroy hides at once, children first, but the destroyed calls wait for the next frame
        // and then come parent first.
        Assert.Equal("b hidden, c hidden, a hidden", Diary.Take());
        _game.RunFrame();
        Assert.Equal("a destroyed, b destroyed, c destroyed", Diary.Take());
    }

    [Fact]
    public void What_starts_hidden_is_created_when_it_is_first_shown()
    {
        var family = Family("Active='false'").Instantiate(_game.Root, "a");
        // The other lines hold only the names a and c and words without that letter, so looking
        // for "b" is enough.
        Assert.DoesNotContain("b", Diary.Take(), StringComparison.Ordinal);
        family.Find("b")!.SetActive(true);
        Assert.Equal("b created, b shown", Diary.Take());
    }

    [Fact]
    public void An_object_that_hides_itself_in_its_creation_is_not_shown()
    {
        var one = new SceneObject("one", _game.Root);
        // Hiding the object first delays the creation of the component, which leaves time to set
        // the hook before SetActive(true) runs it.
        one.SetActive(false);
        one.Add<Diary>().WhenCreated = () => one.SetActive(false);
        one.SetActive(true);
        _game.RunFrame();
        Assert.Equal("one created", Diary.Take());
    }

    [Fact]
    public void A_destroyed_object_is_absent_at_once_and_what_moves_away_lives_on()
    {
        var family = Family().Instantiate(_game.Root, "a");
        var b = family.Find("b")!;
        var c = family.Find("c")!;
        // The hook runs while a is being destroyed in the next frame, before its children have
        // their turn, so b can still be moved out of the doomed family.
        family.Get<Diary>()!.WhenDestroyed = () => b.SetParent(_game.Root);
        family.Destroy();
        // Between Destroy and the next frame c has not had its destroyed call, yet it already
        // counts as dead and can't be found.
        Assert.False(c.IsAlive() || c.Get<Diary>()!.IsAlive());
        Assert.Null(_game.Root.Find("a"));
        Assert.Null(Scene.Find("c"));
        Diary.Take();
        _game.RunFrame();
        // b was hidden by Destroy, so under its new parent it is shown again, and it is missing
        // from the destroyed lines.
        Assert.Equal("a destroyed, b moved, b shown, c destroyed", Diary.Take());
        Assert.True(b.IsAlive() && b.ActiveInHierarchy);
        // A new parent doesn't bring back an object whose destruction is complete.
        c.SetParent(_game.Root);
        Assert.False(c.IsAlive());
    }

    [Fact]
    public void An_error_in_a_creation_reaches_the_caller_and_stops_no_other()
    {
        var family = Family("Active='false'").Instantiate(_game.Root, "a");
        Diary.Take();
        var b = family.Find("b")!;
        b.Get<Diary>()!.WhenCreated = () => throw new InvalidOperationException("broken");
        // b now has two diaries and only the first one throws. The second must still be created,
        // and both must be shown, before the exception leaves SetActive.
        var other = b.Add<Diary>();
        Assert.Equal("broken", Assert.Throws<InvalidOperationException>(() => b.SetActive(true)).Message);
        Assert.True(other.Object.ActiveInHierarchy);
        Assert.Equal("b created, b created, b shown, b shown", Diary.Take());
    }

    [Fact]
    public void A_component_can_destroy_itself_in_its_creation()
    {
        var one = new SceneObject("one", _game.Root);
        one.SetActive(false);
        var diary = one.Add<Diary>();
        // No "shown" follows, because the component is already destroyed when its creation ends.
        // The object itself lives on without it.
        diary.WhenCreated = diary.Destroy;
        one.SetActive(true);
        _game.RunFrame();
        Assert.Equal("one created, one destroyed", Diary.Take());
        Assert.True(one.IsAlive());
        Assert.Null(one.Get<Diary>());
    }

    [Fact]
    public void Scenes_change_between_frames_and_spare_what_survives()
    {
        var builder = Scene.Builder;
        Scene.Builder = name => new SceneObject("root of " + name);
        // Made without a parent, it is a root of its own beside the game's root, and the flag
        // carries it over the change.
        var kept = new SceneObject("kept") { SurvivesScenes = true };
        Scene.Load("city");
        // Load only asks for the change. The old root lives until the next frame has run.
        Assert.True(_game.Root.IsAlive());
        _game.RunFrame();
        // The builder is static, so it is put back before the assertions that follow.
        Scene.Builder = builder;
        Assert.Equal(["kept", "root of city"], Scene.Roots.Select(root => root.Name));
        Assert.Equal("city", Scene.Name);
        Assert.False(_game.Root.IsAlive());
        Assert.True(kept.IsAlive());
    }

    [Theory]
    [InlineData(Placement.Local, 10, 0, 2)]
    [InlineData(Placement.World, 60, 0, 4)]
    [InlineData(Placement.Reset, 0, 0, 1)]
    public void A_new_parent_keeps_what_was_asked(Placement keep, float x, float y, float scale)
    {
        // The child's place in the root is 40 + 2 * 10 = 60 and its scale 2 * 2 = 4, which World
        // keeps. Local keeps its own 10 and 2, and Reset gives 0 and 1.
        var old = new SceneObject("old", _game.Root) { Position = new Vector3(40, 0, 0), Scale = new Vector3(2) };
        var child = new SceneObject("child", old) { Position = new Vector3(10, 0, 0), Scale = new Vector3(2) };
        child.SetParent(_game.Root, keep);
        Assert.Equal((x, y, scale), (MathF.Round(child.Position.X, 3), MathF.Round(child.Position.Y, 3), MathF.Round(child.Scale.X, 3)));
    }

    [Fact]
    public void Below_a_mirrored_and_turned_parent_a_place_on_the_screen_can_be_kept()
    {
        var mirrored = new SceneObject("mirrored", _game.Root) { Scale = new Vector3(-2, 2, 1), Angles = new Vector3(0, 0, 20) };
        var child = new SceneObject("child", mirrored) { Position = new Vector3(10, 5, 0), Angles = new Vector3(0, 0, 30) };
        // A point away from the child's centre also shows errors in rotation, scale and mirroring,
        // which the centre alone would hide.
        var corner = new Vector3(3, 4, 0);
        var before = child.ToWorld(corner);
        child.SetParent(_game.Root, Placement.World);
        Assert.True((child.ToWorld(corner) - before).Length() < 1e-5f);
        child.SetParent(mirrored, Placement.World);
        Assert.True((child.ToWorld(corner) - before).Length() < 1e-5f);
        // After the way out and back the child's own angle is the 30 it began with, so the
        // mirroring has not turned into another rotation.
        Assert.Equal(30, child.Angles.Z, 2);
    }

    [Theory]
    [InlineData(0, 0, 270)]
    [InlineData(0, 180, 0)]
    [InlineData(30, 40, 50)]
    [InlineData(-30, 0, -10)]
    public void Angles_are_read_from_0_to_360(float x, float y, float z)
    {
        var turned = new SceneObject("turned", _game.Root) { Angles = new Vector3(x, y, z) };
        // Negative angles come back one turn higher: -30 is read as 330 and -10 as 350, while 30
        // stays 30.
        var expected = new Vector3((x + 360) % 360, (y + 360) % 360, (z + 360) % 360);
        Assert.True((turned.Angles - expected).Length() < 0.01f, $"{turned.Angles}");
        var point = new Vector3(3, 4, 5);
        Assert.True((turned.ToLocal(turned.ToWorld(point)) - point).Length() < 0.001f);
    }

    [Fact]
    public void Whoever_still_knows_a_destroyed_object_does_not_keep_its_scene()
    {
        var city = new SceneObject("City", _game.Root);
        var known = new SceneObject("Popup", city);
        _ = new SceneObject("Button", known);
        city.Destroy();
        // Until the frame runs the links are still there. Afterwards they are cut in both
        // directions, so holding on to the popup keeps neither its parent nor its button
        // reachable.
        Assert.Same(city, known.Parent);
        _game.RunFrame();
        Assert.Null(known.Parent);
        Assert.Null(known.Find("Button"));
        Assert.True(known.IsDestroyed);
    }
}
