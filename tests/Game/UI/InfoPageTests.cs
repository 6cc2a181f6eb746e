/*
 * Checks what BaseInfoPanel, which holds its selection in static members, keeps when another page
 * becomes its Instance. The one test swaps Instance by hand between two pages that count their
 * redraws and reads the selection back after each step.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>Counts how often it is drawn anew.</summary>
public sealed class InfoPage : BaseInfoPanel
{
    public int Redrawn { get; private set; }

    public override void UpdateUI(bool forceUpdate) => Redrawn++;
}

public sealed class ShownItem : DragItemButton
{
    public ShownItem() => ItemUserInfo = new VoUdItem();
}

[Collection(RunningGame.Name)]
public sealed class InfoPageTests : IDisposable
{
    readonly Headless _game = GameContent.Start("city");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void An_information_page_keeps_the_selected_item_when_another_takes_over()
    {
        var first = new SceneObject("First", _game.Root).Add<InfoPage>();
        var second = new SceneObject("Second", _game.Root).Add<InfoPage>();
        var button = new SceneObject("Button", _game.Root).Add<ShownItem>();
        BaseInfoPanel.Instance = null;
        BaseInfoPanel.SelectItem(button);
        Assert.Null(BaseInfoPanel.SelectedItemButton);

        BaseInfoPanel.Instance = first;
        BaseInfoPanel.SelectItem(button);
        // The same button again: Redrawn stays at 1, so a repeated selection costs no second
        // redraw.
        BaseInfoPanel.SelectItem(button);
        Assert.Equal((1, button, button.ItemUserInfo), (first.Redrawn, BaseInfoPanel.SelectedItemButton, BaseInfoPanel.SelectedItemButtonInfo));

        // Changing the page drops the button but keeps the item it stood for.
        BaseInfoPanel.Instance = second;
        Assert.Equal((null, button.ItemUserInfo), (BaseInfoPanel.SelectedItemButton, BaseInfoPanel.SelectedItemButtonInfo));
        // Instance is static and would otherwise outlive this test.
        BaseInfoPanel.Instance = null;
    }
}
