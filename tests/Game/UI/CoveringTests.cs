/*
 * Stacks popups in a headless game that starts in the city and checks their order, their answers
 * and what happens to those behind. Make opens plain popups from test templates, and Ask opens the
 * question popup, whose yes or no is noted in _answers. CloseAll then presses the back key until
 * UIEventDispatcher's PopupList is empty and returns the names in the order they closed, which
 * most tests compare with the order expected.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>Stays when the screen changes.</summary>
public sealed class LastingPopup : BasePopup
{
    /// <summary>
    /// The test template names this class in its Component attribute, so renaming it means changing
    /// that string too.
    /// </summary>
    public override bool SurvivesScreens => true;
}

/// <summary>Popups over popups: what is in front, what the back key closes, and what comes back.</summary>
[Collection(RunningGame.Name)]
public sealed class CoveringTests : IDisposable
{
    const string Window = """<Include Template="UI/Frames/Shade" /><Include Template="UI/Frames/Message" Title="" Close="true" />""";

    readonly Headless _game = GameContent.Start("city");
    readonly List<string> _answers = [];

    /// <summary>
    /// Runs once, before the first test here. The content is opened first, then the templates are
    /// added to it, and they stay for all the tests of this class.
    /// </summary>
    static CoveringTests()
    {
        GameContent.Open();
        GameContent.AddTemplate("Test/Usual", $"""<Object Component="SimpleSetActivePopup">{Window}</Object>""");
        GameContent.AddTemplate("Test/Lasting", $"""<Object Component="LastingPopup">{Window}</Object>""");
    }

    /// <summary>
    /// Looked up on each use, because every test starts a new game and a kept controller would
    /// belong to an old one.
    /// </summary>
    static VMController Controller => VMController.GetInstance()!;

    public void Dispose() => _game.Dispose();

    BasePopup Make(string name, string template = "Test/Usual")
    {
        // Prefix and ending are added here, so "Test/Usual" is asked for as
        // "Prefabs/Test/Usual.prefab" although the template is registered under the short name.
        var popup = BasePopup.CreatePopup($"Prefabs/{template}.prefab");
        // Named before it opens, since CloseAll tells popups apart by name alone.
        popup.Object.Name = name;
        popup.OpenPopup();
        _game.RunFrame();
        return popup;
    }

    [Fact]
    public void A_question_is_headed_by_the_words_of_the_button_that_asks_it()
    {
        var ask = new SceneObject("Ask", _game.Root).Add<UILabelButton>();
        ask._lbText = new SceneObject("Words", ask.Object).Add<Label>();
        ask._lbText.Text = "Send them home";
        // The title is left empty, so the heading has to come from the button being clicked. The
        // yes answer asks a second question, which must keep that heading.
        ask.Object.OnClick(_ => PopupEventDispatcher.GetInstance().OpenMsgPopupAction(1, "Sure?", "", () => Ask("They have no shoes."), []));
        PointerListener.Of(ask.Object).Click();
        _game.Run(0.1);
        Assert.Equal(ask.Text, Controller.GoVmMsgPopup._lbTitle.Text);
        _game.Tap("Okbtn");
        _game.Run(0.1);
        Assert.Equal(("They have no shoes.", ask.Text), (Controller.GoVmMsgPopup._lbMsg.Text, Controller.GoVmMsgPopup._lbTitle.Text));
        Controller.GoVmMsgPopup.ClosePopup(false);
        // Asked outside any click, so the words of the earlier button must have been forgotten.
        Ask("Sure?");
        Assert.NotEqual(ask.Text, Controller.GoVmMsgPopup._lbTitle.Text);
    }

    void Ask(string text, params (int, int)[] prices)
    {
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(1, text, "", () => _answers.Add($"{text} yes"), () => _answers.Add($"{text} no"), prices);
        _game.Run(0.1);
    }

    /// <summary>What covers the whole view, from the front to the back, as the back key finds it.</summary>
    List<string> CloseAll()
    {
        var closed = new List<string>();
        for (var shown = Shown(); shown.Count > 0; shown = Shown())
        {
            _game.Back();
            _game.RunFrame();
            // Exactly one popup must go with each press. If none closes, Single fails and the loop
            // cannot run for ever. Except compares names as a set, so popups open together need
            // different names.
            closed.Add(Assert.Single(shown.Except(Shown())));
        }
        return closed;

        static List<string> Shown() => [.. UIEventDispatcher.GetInstance().PopupList.Select(popup => popup.Name)];
    }

    [Fact]
    public void Whatever_opens_covers_what_was_open_and_the_back_key_closes_it_first()
    {
        // This popup is missing from the names expected below, because it does not enter
        // PopupList.
        VMLargePopup.Instance!.OpenLargePopup((int)BuildingIdx.Barracks, "", false, "");
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([new(5, AllResourceType.Medal)], "");
        var first = Make("First");
        Controller.GoVMFullScreenPopup!.OpenLargePopup(1);
        string[] made = [.. Enumerable.Range(0, 12).Select(i => $"Made{i}")];
        foreach (var name in made)
            Make(name);
        Controller.OpenEndPopup();
        _game.RunFrame();
        Ask("Really?");

        // A button under other popups must not be reachable, even by its full path.
        Assert.Throws<InvalidOperationException>(() => _game.Tap("Made11/Window/CloseBtn"));
        // Every popup may bring its own shade, but only one may be visible, or the view would
        // darken with each window.
        Assert.Equal(1, _game.Root.GetAllBelow<PopupBlackoutBackground>().Count(shade => shade._image!.Color.A > 0));
        Assert.Equal(["VMMsgPopup", "EndMsgPopup(Clone)", .. made.Reverse(), "VMFullsizePopup", "First", "ResourceListPopup"], CloseAll());
        Assert.True(first.IsDestroyed);
    }

    [Fact]
    public void News_waits_for_the_answer_to_a_question_and_then_pushes_windows_aside_as_they_are()
    {
        var below = Make("Below");
        var window = Make("Window");
        window.PopupConfirmEvent += () => _answers.Add("confirmed");
        Ask("Pay 5 gold?", (8, 5));
        var news = Scene.Get<NewFeaturePopup>(includeInactive: true)!;
        BasePopup.OpenPopupQueued(news);
        // Queued twice on purpose: the news must still show only once, so one press of the back
        // key is enough to bring the window back.
        BasePopup.OpenPopupQueued(news);
        _game.RunFrame();
        Assert.Equal("5", _game.TextOf("VMMsgPopup/Contents/Prices"));
        _game.Tap("VMMsgPopup/Contents/Answers/Okbtn");
        // The answer lets the news in at once. It hides only the window directly behind it; the
        // one further below stays active.
        Assert.Equal((true, false, true), (news.Object.ActiveSelf, window.Object.ActiveSelf, below.Object.ActiveSelf));

        _game.Back();
        Assert.Equal((false, true, true), (news.Object.ActiveSelf, window.Object.ActiveSelf, below.Object.ActiveSelf));
        // The handler added before the news came must still be attached, which shows that the
        // window was hidden and not made anew.
        window.PopupConfirmEventAction();
        Assert.Equal(["Pay 5 gold? yes", "confirmed"], _answers);
        Assert.Equal(["Window", "Below"], CloseAll());
    }

    [Fact]
    public void News_lets_the_player_write_to_the_end()
    {
        GameContent.AddTemplate("Test/Letter", """<Include Template="UI/Parts/InputField" />""");
        _game.Show("Test/Letter");
        _game.Tap("Letter");
        _game.Type("Dear Valens,");
        SMReceiveManager.GetInstance()
            .OnExtensionResponse(NetMessage.Command("HARBOR_OPEN_MSG", new() { { "H0", 0 }, { "H1", 1 }, { "H2", 0.0 }, { "H3", "Norva" } }));
        BasePopup.OpenPopupQueued(Scene.Get<NewFeaturePopup>(includeInactive: true)!);
        _game.PressKey(Key.Space);
        _game.Run(0.5);
        // While the field has the focus, neither the message nor the news may open. The list is
        // empty, so CloseAll presses no key and the field keeps its focus.
        Assert.Empty(CloseAll());
        InputField.Focused!.Unfocus();
        _game.Run(0.5);
        Assert.Equal(["VMMsgPopup", "NewFeaturePopup"], CloseAll());
    }

    [Fact]
    public void An_offer_outlasts_a_new_level()
    {
        Controller.OpenTwoOptionsPurchasePopup("", null, () => _answers.Add("all"), 20, 200, 12, AllResourceType.MilitaryCommand, null, 0);
        BasePopup.OpenPopupQueued(Scene.Get<NewFeaturePopup>(includeInactive: true)!);
        _game.Run(0.1);
        Assert.Equal("200", _game.TextOf("Offer2/Price"));
        _game.Tap("Offer2/Button");
        // Taking the offer runs its callback and closes it, so the news is all that CloseAll
        // finds.
        Assert.Equal(["all"], _answers);
        Assert.Equal(["NewFeaturePopup"], CloseAll());
    }

    [Fact]
    public void A_change_of_screen_closes_all_popups_but_those_that_survive_it()
    {
        var usual = Make("Usual");
        var lasting = Make("Lasting", "Test/Lasting");
        var aside = Make("Aside");
        BasePopup.OpenPopupQueued(Scene.Get<NewFeaturePopup>(includeInactive: true)!);
        Controller.OpenEndPopup();
        Ask("Still there?");
        // The change is only requested here and is carried out in the next frame.
        Tables.ScreenChange = (int)ScType.Local;
        _game.RunFrame();
        Assert.Equal((true, true, false), (usual.IsDestroyed, aside.IsDestroyed, lasting.IsDestroyed));
        // The question survives as well as the lasting popup, and they keep their order. Closing
        // the question with the back key counts as a no.
        Assert.Equal(["VMMsgPopup", "Lasting"], CloseAll());
        Assert.Equal(["Still there? no"], _answers);
    }
}
