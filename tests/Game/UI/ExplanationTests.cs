/*
 * Checks when the shared tooltip appears and when it goes: after a click, under the pointer, with
 * the thing it explains, and for the icons of a price. The tests start a headless city and either
 * move the pointer over a real collider or call SimpleDescPopup.Press and PointerListener
 * directly. Time passes through Run, so the number of seconds before each assertion is part of
 * what is tested.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>What a thing tells of itself while it is pressed or pointed at.</summary>
[Collection(RunningGame.Name)]
public sealed class ExplanationTests : IDisposable
{
    readonly Headless _game = GameContent.Start("city");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void What_a_template_explains_can_be_read_after_a_mere_click_and_goes_with_the_mouse()
    {
        using var texts = new KeyTexts("UI_HUD_TIP_LEVEL");
        using var template = GameContent.AddTemplate("Test/Explained",
            """<Object At="0 0 -50" Component="BoxCollider, ShowBodyOnlyDescPopupOn" Size="200 200 1" Body._text="UI_HUD_TIP_LEVEL" />""");
        // The thing gets one frame in the scene before the pointer looks for it.
        var thing = Prefabs.Create("Test/Explained", VMControllerBase.GetInstance()!.Object);
        _game.RunFrame();

        _game.Tap(thing);
        // After a mere tap the text still stands at 2 seconds and is gone at 3.
        _game.Run(2);
        Assert.True(_game.IsShown("SimpleDescPopup"));
        _game.Run(1);
        Assert.False(_game.IsShown("SimpleDescPopup"));

        // The pointer leaves first, so that the move back counts as entering the thing anew.
        Input.Move(default);
        _game.RunFrame();
        _game.MoveTo(thing);
        _game.Run(0.5);
        Assert.True(_game.IsShown("SimpleDescPopup"));
        Input.Move(default);
        _game.Run(0.7);
        Assert.False(_game.IsShown("SimpleDescPopup")); // it would hide what he goes to
    }

    [Fact]
    public void A_tooltip_goes_with_what_it_explains()
    {
        var thing = new SceneObject("Thing", _game.Root);
        SimpleDescPopup.Press(thing, true, "first");
        _game.Run(0.1);
        var width = SimpleDescPopup.Instance!._bg.Object.Scale.X;
        SimpleDescPopup.Press(thing, false, "first");
        // The tooltip outlives the release by at least 0.3 seconds. The second press comes within
        // that time and must keep it open, at the same width, for 0.4 seconds more.
        _game.Run(0.3);
        Assert.True(_game.IsShown("SimpleDescPopup"));
        SimpleDescPopup.Press(thing, true, "first");
        _game.Run(0.4);
        Assert.Equal((true, width), (_game.IsShown("SimpleDescPopup"), SimpleDescPopup.Instance._bg.Object.Scale.X));

        // No release is sent here: hiding the thing must be enough to take its tooltip away.
        thing.SetActive(false);
        _game.Run(0.1);
        Assert.False(_game.IsShown("SimpleDescPopup"));

        thing.SetActive(true);
        SimpleDescPopup.Press(thing, true, "first");
        // No frame runs between the message and the assertion, so the tooltip must be gone when
        // the call returns.
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, "before it", "", null, null, []);
        Assert.False(_game.IsShown("SimpleDescPopup"));
    }

    [Fact]
    public void A_price_that_was_filled_before_it_is_shown_explains_its_icons()
    {
        using var texts = new KeyTexts("UI_RESOURCE_REMAIN_NODESC");
        var popup = new SceneObject("Popup", _game.Root);
        // The parent is hidden before the row exists, so the row is filled while it is inactive.
        // The icon must still answer a press once the popup is shown.
        popup.SetActive(false);
        var row = new SceneObject("Row", popup).Add<HelperLabelMultiIcon>();
        var icon = new SceneObject("Icon", row.centeredOffset = new("Offset", row.Object));
        row.assetsArray = [new() { widget = icon.Add<Sprite>() }];

        row.SetByTypes([], [Enums.AllResourceType.Coin]);
        popup.SetActive(true);
        PointerListener.Of(icon).Press(true);

        Assert.Equal("UI_RESOURCE_REMAIN_NODESC", SimpleDescPopup.Instance!._desc.Text);
    }
}
