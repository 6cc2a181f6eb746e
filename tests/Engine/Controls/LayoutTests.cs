/*
 * Checks the size and places that a LayoutGroup works out for the demo row, and how they follow
 * when a child is hidden, scaled or given a LayoutElement. Start comes first, and the group is
 * read again after a frame or a call of Layout.Rebuild.
 */
using System.Numerics;

namespace Tamberlow.Engine.Tests.Controls;

/// <summary>Groups that give widgets their places.</summary>
public sealed class LayoutTests : DemoGame
{
    [Fact]
    public void Groups_place_what_is_shown_and_follow_changes()
    {
        Start();
        var row = Game.Find("Row");
        var group = row.Get<LayoutGroup>()!;
        Assert.Equal(new Vector2(10 + 100 + 5 + 60 + 5 + 30 + 10, 20 + 80 + 20), group.Size);
        // Places count from the middle of the 220 by 120 group: its left edge is at -110, its top
        // at 60, so One is centred at (-50, 15).
        Assert.Equal(new Vector2(-110 + 10 + 50, 60 - 20 - 25), new Vector2(row.Find("One")!.Position.X, row.Find("One")!.Position.Y));
        row.Find("One")!.SetActive(false);
        row.Find("Column/Cell1")!.Scale = new Vector3(90, 30, 1);
        Game.RunFrame();
        Assert.Equal(10 + 60 + 5 + 90 + 10, group.Size.X);

        Game.Root.SetActive(false);
        row.Find("Column/Cell1")!.Scale = new Vector3(40, 30, 1);
        // No frame runs here, so Rebuild alone must measure, even below a hidden root.
        Layout.Rebuild(row);
        Assert.Equal(10 + 60 + 5 + 40 + 10, group.Size.X);
    }

    /// <summary>What a picture of 60 by 80 takes up once it has wishes.</summary>
    [Theory]
    [InlineData(0, 0, 60)]
    [InlineData(100, 0, 100)]
    [InlineData(30, 90, 90)]
    public void A_wish_gives_a_widget_more_room_but_never_less_than_it_prints(float least, float preferred, float width)
    {
        Start();
        var row = Game.Find("Row");
        var element = row.Find("Two")!.Add<LayoutElement>();
        element.MinWidth = least;
        element.PreferredWidth = preferred;
        Game.RunFrame();
        Assert.Equal(10 + 100 + 5 + width + 5 + 30 + 10, row.Get<LayoutGroup>()!.Size.X);
    }
}
