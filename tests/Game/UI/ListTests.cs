/*
 * Checks the list page that lays buttons out in rows: filling and refilling, selection, pointer
 * events, dragging, scrolling and rows of flexible height. Templates registered once build a
 * NumberList with rows of four NumberButtons; Fill gives it the numbers from 1 upwards, and each
 * button takes its number as its name. Tests therefore find a button by its number, act on it
 * through the headless game, and compare the positions or what the list wrote into Heard.
 */
using System.Numerics;

namespace Tamberlow.Game.Tests.UI;

/// <summary>A button of the lists below: it shows a number.</summary>
public sealed class NumberButton : ListButton<int>
{
    /// <summary>
    /// Set by the attribute of the same name in the "Number" template; the flexible row adds it up
    /// line by line.
    /// </summary>
    public int Height;
    public bool Empty => IsEmpty;

    public override int GetButtonHeight() => Height;

    /// <summary>
    /// The name is how the tests look a button up and how they see what a slot holds after
    /// refilling.
    /// </summary>
    protected override void Show(int info) => Object.Name = $"{info}";
}

/// <summary>A list page that writes down what its rows tell it.</summary>
public sealed class NumberList : DragListTab
{
    public List<string> Heard { get; } = [];

    public IEnumerable<MultiButtonsDragPanel> Rows => dragPanels;

    public override void OnClickEvent(SceneObject go) => Heard.Add($"click {go.Name}");

    /// <summary>
    /// A row also reports a press that hit no button; go is null then and is written as "nothing".
    /// </summary>
    public override void OnPressEvent(SceneObject? go, bool press) => Heard.Add($"{(press ? "press" : "release")} {go?.Name ?? "nothing"}");
}

[Collection(RunningGame.Name)]
public sealed class ListTests : IDisposable
{
    readonly Headless _game = GameContent.Start();
    readonly NumberList _list;

    /// <summary>
    /// Runs once, before the first instance is made, so the templates exist when the constructor
    /// shows "Test/NumberList".
    /// </summary>
    static ListTests()
    {
        GameContent.Open();
        // The four buttons stand 200 apart around the middle of the row, at -300, -100, 100 and
        // 300.
        GameContent.AddTemplate("UI_Prefabs/DynamicButtonList/Numbers", """
            <Object Component="MultiButtonsDragPanel, BoxCollider" buttons="@B0, @B1, @B2, @B3">
              <Object Repeat="4" Name="B{i}" Component="NumberButton" itemSelected="@Row" At="{i * 200 - 300} 0 0">
                <Include Template="UI/Parts/Row" Size="160 80" />
                <Add Component="BoxCollider" Size="160 80 1" Center="0 0 -1" />
                <Sprite Size="160 100" />
              </Object>
            </Object>
            """);
        GameContent.AddTemplate("UI_Prefabs/DynamicButtonList/Line", """
            <Object Component="MultiButtonsDragPanel_FlexibleSize, BoxCollider" defaultDecoSize="40" layout="" />
            """);
        GameContent.AddTemplate("UI_Prefabs/DynamicButtonList/Number", """<Object Component="NumberButton" Height="30" />""");
        GameContent.AddTemplate("Test/NumberList", """
            <Object Component="NumberList" _grid="@Grid" _drag="@View">
              <Include Template="UI/Parts/List" Size="800 300" Row="100" />
            </Object>
            """);
    }

    public ListTests() => _list = _game.Show("Test/NumberList").Get<NumberList>()!;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The size is the least number of slots wanted; 0 leaves it to the number of items.
    /// </summary>
    void Fill(int count, int size = 0) => _list.CreateTab(Enumerable.Range(1, count).ToArray(), "Numbers", "row", _list, size);

    SceneObject Button(string name) => _list.Object.FindBelow(name)!;

    /// <summary>
    /// The numbers are items, size, rows and buttons. Without a size the last row is filled up to
    /// four, so 5 items make 8 buttons. A size of 10 needs a third row, of which only two buttons
    /// count. Nothing at all makes no row.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 2, 8)]
    [InlineData(5, 10, 3, 10)]
    [InlineData(8, 0, 2, 8)]
    [InlineData(0, 6, 2, 6)]
    [InlineData(0, 0, 0, 0)]
    public void Rows_are_made_as_needed_and_padded_with_empty_slots(int items, int size, int rows, int buttons)
    {
        Fill(items, size);

        Assert.Equal((rows, buttons), (_list.Rows.Count(), _list.GetButtonsCount()));
        Assert.Equal(items, _list.GetCurrentlyActiveButtonsCount());
        Assert.Equal(Enumerable.Range(0, rows).Select(row => $"row{row}"), _list.Rows.Select(row => row.Object.Name));
    }

    /// <summary>By their names: a button that shows a number is called so.</summary>
    string Marked =>
        string.Join(' ', _list.Object.GetAllBelow<NumberButton>().Where(button => button.itemSelected!.Mark!.ActiveSelf).Select(button => button.Object.Name));

    [Fact]
    public void What_is_selected_stays_so_wherever_it_stands_when_the_list_is_filled_anew()
    {
        Fill(10);
        _list.Select(_list.GetButtons()[2]);
        // Only one button can be selected, so the mark moves from 3 to 7.
        _list.Select(_list.GetButtons()[6]);
        Assert.Equal("7", Marked);

        // The mark follows the number, not the place: 7 now stands second, and the selected button
        // is the one there.
        _list.Override([5, 7, 9], emptyOrDisable: false);
        Assert.Equal(("7", _list.GetButtons()[1]), (Marked, _list.SelectedButton));
        Fill(12);
        Assert.Equal("7", Marked);
        // Without a 7 in the list, both the mark and the selected button are gone.
        _list.Override([1, 2], emptyOrDisable: false);
        Assert.Equal(("", null), (Marked, _list.SelectedButton));
        Fill(8);
        _list.Select(null);
        Assert.Equal("", Marked);
    }

    [Fact]
    public void Buttons_are_filled_again_in_place()
    {
        Fill(10);
        // Ten numbers had made three rows. Five need two, and with emptyOrDisable false the third
        // row is switched off.
        _list.Override([21, 22, 23, 24, 25], emptyOrDisable: false);
        Assert.Equal([true, true, false], _list.Rows.Select(row => row.Object.ActiveSelf));
        Assert.Equal("25", _list.Rows.ElementAt(1).GetButton(0)!.Object.Name);

        // Thirteen do not fit the twelve buttons, so nothing is refilled; otherwise the fifth
        // button would now show 4.
        _list.Override(Enumerable.Range(0, 13).ToArray(), emptyOrDisable: false);
        Assert.Equal("25", _list.Rows.ElementAt(1).GetButton(0)!.Object.Name);

        // One number placed from index 1 on gives 2, the index after it.
        Assert.Equal(2, _list.Override([31], 1, emptyOrDisable: false));
    }

    [Fact]
    public void A_row_finds_the_button_below_the_pointer()
    {
        Fill(3);

        _game.Tap(Button("3"));

        // The row tries its buttons in order, and each miss is heard as "nothing" until one is
        // hit: 1 and 2 miss, 3 answers. The release takes the same way, and the click comes last.
        Assert.Equal(["press nothing", "press nothing", "press 3", "release nothing", "release nothing", "release 3", "click 3"], _list.Heard);
    }

    [Fact]
    public void A_button_that_was_pressed_hears_of_the_end_elsewhere_and_one_below_a_resting_mouse_is_found()
    {
        Fill(3);
        var place = Camera.Main!.ToScreen(Button("2").WorldPosition);
        Input.Press(place);
        _game.RunFrame();
        // Let go far from the button: 2 still hears its release, but no click follows.
        Input.Release(default);
        _game.RunFrame();
        Assert.Equal(["press nothing", "press 2", "release nothing", "release 2"], _list.Heard);

        // The mouse only rests there, without a button held, and the press is then raised by hand
        // on the listener of the button.
        Input.Move(place);
        _game.RunFrame();
        Button("2").Get<PointerListener>()!.Press(true);
        Assert.Equal("press 2", _list.Heard[^1]);
    }

    [Fact]
    public void Only_a_list_that_is_longer_than_its_window_can_be_dragged_and_a_drag_clicks_nothing()
    {
        // Twelve buttons are three rows of 100, exactly the window's 300, so there is nothing to
        // drag. Forty make ten rows.
        Fill(12);
        Assert.False(_list.IsDragEnabled);
        Fill(40);
        _game.RunFrame();
        var before = Button("5").WorldPosition.Y;

        _game.Drag(Button("5"), 0, 150);

        // The drag is given in pixels, the position in world units; RootScale converts between
        // them.
        Assert.Equal(150 * Screen.RootScale, Button("5").WorldPosition.Y - before, 0.01f);
        Assert.DoesNotContain(_list.Heard, heard => heard.StartsWith("click", StringComparison.Ordinal));
        Assert.False(_list.IsDragging);
    }

    [Fact]
    public void A_button_can_be_brought_into_view()
    {
        Fill(400);
        _game.RunFrame();

        // Index 200 holds the number 201, which must come to the middle of the view at height 0.
        _list.FocusTo(_list.GetButtons()[200], _list.GetButtons());
        Assert.Equal(0, Button("201").WorldPosition.Y, 0.02f);

        _list.FocusToLastItem();
        // A tap reaches the button only if it really is in view, so the click proves the
        // scrolling.
        _game.Tap(Button("400"));
        Assert.Equal("click 400", _list.Heard[^1]);

        _list.SetInitialPosition();
        _game.Tap(Button("1"));
        Assert.Equal("click 1", _list.Heard[^1]);
    }

    /// <summary>
    /// Twenty still make five rows, more than the window holds; three make a single row that leaves
    /// room.
    /// </summary>
    [Theory]
    [InlineData(20)]
    [InlineData(3)]
    public void A_list_that_has_become_shorter_shows_its_end(int left)
    {
        Fill(40);
        _game.RunFrame();
        // The list stands at its far end before it shrinks; if it stayed there, the tap on the
        // last button would miss.
        _list.FocusToLastItem();

        _list.Override(Enumerable.Range(1, left).ToArray(), emptyOrDisable: false);
        _game.RunFrame();

        _game.Tap(Button($"{left}"));
        Assert.Equal($"click {left}", _list.Heard.LastOrDefault());
    }

    [Fact]
    public void A_flexible_row_stacks_lines_of_buttons_and_knows_its_height()
    {
        // The two vectors are the columns of a line. An empty row is as high as its decoration, 40
        // by its template.
        var row = MultiButtonsDragPanel_FlexibleSize.GetNewDragPanel("Line", "Deco", [], _list, [new Vector2(-50, 0), new Vector2(50, 0)]);
        Assert.Equal(40, row.GetCurrentHeight());

        _list.AddCustomPanel([1, 2, 3, 4, 5], row, "Number", clean: true);

        // Five buttons in two columns make three lines of 30. The fifth opens the third line, at
        // the left column and 60 down.
        Assert.Equal(new Vector3(-50, -60, 0), row.GetButton(4)!.Object.Position);
        Assert.Equal(3 * 30 + 40, row.GetCurrentHeight());
        Assert.Equal(5, _list.GetCurrentlyActiveButtonsCount());
    }
}
