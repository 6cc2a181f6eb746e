/*
 * Checks the popups that tell or ask the player something: their queue, their answers, the keys
 * and clicks that give them, and the loading overlay. Messages enter through PopupEventDispatcher
 * or VMController and wait while another is open or a battle goes on. The tests open several, let
 * the game run for a moment so that the first appears, answer by button or key, and compare the
 * text shown and the recorded answers. Run is what lets time pass, so the delays in seconds are
 * part of what is tested.
 */
namespace Tamberlow.Game.Tests.UI;

[Collection(RunningGame.Name)]
public sealed class MessageTests : IDisposable
{
    readonly Headless _game = GameContent.Start("city");
    readonly List<string> _answers = [];

    /// <summary>
    /// Asked for at each use, so no test holds on to the dispatcher of an earlier game.
    /// </summary>
    static PopupEventDispatcher Popups => PopupEventDispatcher.GetInstance();
    static VMController Controller => VMController.GetInstance()!;

    /// <summary>
    /// Empty when the popup is closed; a message without text would look the same.
    /// </summary>
    string Shown => _game.IsShown("VMMsgPopup") ? _game.Find<VMMsgPopup>("VMMsgPopup")._lbMsg.Text : "";

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The text goes into both answers, so a callback that ends up with the wrong message shows in
    /// the list.
    /// </summary>
    void Open(string text, int type = 0, params (int, int)[] prices) =>
        Popups.OpenMsgPopupAction(type, text, "", () => _answers.Add($"{text}: yes"), () => _answers.Add($"{text}: no"), prices);

    [Fact]
    public void Messages_wait_for_each_other_and_keep_their_own_answers()
    {
        Open("first");
        Controller.OpenMsgPopupCustomized(1, "second", "", "stay", "go to shop", () => _answers.Add("stay"), () => _answers.Add("go"));
        Open("third", 1);
        _game.Run(0.1);

        _game.Tap("Okbtn");
        Assert.Equal(("second", "go to shop"), (Shown, _game.TextOf("Okbtn")));
        _game.Tap("CancelBtn");
        // The label of the second message must not remain on the button: the third has the usual
        // one again.
        Assert.Equal(("third", "UI_GENERAL_BTN_CONFIRM"), (Shown, _game.TextOf("Okbtn")));
        // The back key counts as a no.
        _game.Back();

        Assert.Equal("", Shown);
        Assert.Equal(["first: yes", "stay", "third: no"], _answers);
    }

    [Fact]
    public void Whoever_is_about_to_answer_a_question_that_goes_by_itself_presses_nothing_behind_it()
    {
        var isAsked = true;
        var pressed = 0;
        // The question lasts only while the function returns one; once it gives null, the popup
        // goes without an answer.
        new WaitOffer(() => isAsked ? new("still?") : null, _ => { }).Open("");
        _game.Run(1);
        // Remembered now, because the button is gone by the time of the clicks.
        var place = Camera.Main!.ToScreen(_game.Find("Okbtn").WorldPosition);
        // At the same spot but farther back, so it gets the click as soon as the popup no longer
        // takes it.
        var behind = new SceneObject("Behind", Controller.Object) { WorldPosition = _game.Find("Okbtn").WorldPosition with { Z = 0 } };
        behind.Add<BoxCollider>().Size = new(100, 100, 1);
        behind.OnClick(_ => pressed++);
        isAsked = false;
        _game.RunUntil(() => Shown.Length == 0, 2);
        // Right after the popup has gone, a click meant for it is swallowed; 0.4 seconds later the
        // button behind can be pressed.
        Click();
        Assert.Equal(0, pressed);
        _game.Run(0.4);
        Click();
        Assert.Equal(1, pressed);

        isAsked = true;
        new WaitOffer(() => isAsked ? new("still?") : null, _ => { }).Open("");
        // Waits behind the question and appears when that goes by itself. The 0.4 seconds that
        // were enough above do not close it.
        Controller.OnResultTradeSuccessful(510, "Valens");
        _game.Run(0.1);
        isAsked = false;
        _game.RunUntil(() => _game.IsShown("VMMsgPopup_TradeSuccess"), 2);
        _game.Run(0.4);
        Click();
        Assert.True(_game.IsShown("VMMsgPopup_TradeSuccess")); // nobody has read it yet

        void Click()
        {
            Input.Press(place);
            _game.RunFrame();
            Input.Release(place);
            _game.RunFrame();
        }
    }

    [Fact]
    public void What_follows_from_a_reward_has_its_heading_and_can_be_read_on_white()
    {
        using var texts = new KeyTexts(("UI_REWARD_TITLE", "Rewards"));
        // Raised when the rewards are closed. The message has no title of its own and takes over
        // the heading of the rewards.
        Popups.CloseAlarmPopEvent.Add(() =>
            Controller.OpenMsgPopupCustomized(1, "a new level", "", "later", "look", null, null, "Button_general_white", "Button_general_purple"));
        Popups.OpenAlarmResourceEventAction([new(5, AllResourceType.Medal)], "");
        _game.Run(0.1);
        _game.Tap("ResourceListPopup/Okbtn");
        _game.Run(0.1);
        var message = _game.Find<VMMsgPopup>("VMMsgPopup");
        Assert.Equal(("a new level", "Rewards"), (Shown, message._lbTitle.Text));
        // A white button needs dark letters; a low red part of the ink shows that they are.
        Assert.InRange(message._btnCancel._lbText!.Ink.R, 0, 0.5f);
    }

    [Fact]
    public void Enter_and_space_agree()
    {
        Open("first", 1);
        Open("second", 1, ((int)Enums.AllResourceType.Point, 5));
        // The keys must choose "fine" on the white button, not "look" on the purple one, which
        // would lead the player elsewhere.
        Controller.OpenMsgPopupCustomized(1, "news", "", "fine", "look", () => _answers.Add("fine"),
            () => _answers.Add("look"), "Button_general_white", "Button_general_purple");
        foreach (var key in new[] { Key.Enter, Key.Space, Key.Enter })
        {
            // Gives the next message time to open before its key comes.
            _game.Run(0.1);
            _game.PressKey(key);
        }
        _game.Run(0.1);
        Assert.Equal(["first: yes", "second: yes", "fine"], _answers);
    }

    [Fact]
    public void Enter_answers_what_comes_over_an_empty_field()
    {
        GameContent.AddTemplate("Test/Letter", """<Include Template="UI/Parts/InputField" />""");
        _game.Show("Test/Letter");
        // Puts the cursor into the field, which stays empty; Enter must then go to the message and
        // not to the field.
        _game.Tap("Letter");
        Open("news");
        _game.Run(0.1);
        _game.PressKey(Key.Enter);
        _game.Run(0.1);
        Assert.Equal(["news: yes"], _answers);
    }

    [Fact]
    public void Enter_lights_no_button_that_the_mouse_is_not_on()
    {
        Open("first");
        Open("second");
        _game.Run(0.1);
        _game.PressKey(Key.Enter);
        _game.Run(0.5);
        Assert.Equal("second", Shown);
        // The second message opens under no mouse, so the key must not leave its button marked as
        // hovered.
        Assert.Null(Input.Hovered);
    }

    [Fact]
    public void What_an_answer_raises_is_shown_next_even_if_the_answer_closes_the_popup_itself()
    {
        // The answer first queues a message and then closes the popup itself. The closing that
        // follows any answer must not take the queued one away.
        Popups.OpenMsgPopupAction(0, "ask", "", () =>
        {
            Open("queued");
            Popups.MsgPopupCloseAction();
        }, []);
        _game.Run(0.1);

        _game.Tap("Okbtn");

        Assert.Equal("queued", Shown);
        _game.Tap("Okbtn");
        Assert.Equal(["queued: yes"], _answers);
    }

    [Fact]
    public void An_error_comes_at_once_and_the_message_it_interrupts_comes_back_with_its_price_and_answers()
    {
        Open("old", 1, (5, 100));
        Open("next");
        // The error does not queue behind "next" but replaces "old", which returns to the front
        // with its price.
        Popups.OpenErrorPopupEventAction("ERROR_1", 1, "broken", "", null);
        _game.Run(0.1);

        Assert.Equal("broken", Shown);
        _game.Tap("CancelBtn");
        // Closing the error must not be taken for an answer to the message it interrupted.
        Assert.Empty(_answers);
        _game.Run(0.1);
        Assert.Equal(("old", "100"), (Shown, _game.TextOf("VMMsgPopup/Contents/Prices")));
        _game.Tap("Answers/Okbtn");
        Assert.Equal(("next", "old: yes"), (Shown, _answers.Single()));
    }

    [Fact]
    public void A_battle_keeps_messages_back()
    {
        Tables.ScreenChange = (int)Enums.ScType.NPCMultyBattlePlay;
        Open("one");
        Open("two");
        _game.Run(0.1);
        Assert.Equal("", Shown);

        Tables.ScreenChange = (int)Enums.ScType.City;
        // Both have waited through the battle and now come in their order.
        _game.Run(0.1);

        Assert.Equal("one", Shown);
        _game.Tap("Okbtn");
        Assert.Equal("two", Shown);
    }

    [Fact]
    public void Whoever_comes_back_reads_the_same_news_once()
    {
        // Six messages are raised, but only two differ. A repeated one is dropped while its twin
        // is waiting or shown, so two taps empty the queue.
        for (var night = 0; night < 3; night++)
        {
            Popups.OpenMsgPopupAction(0, "a caravan has left", "", null, []);
            Popups.OpenMsgPopupAction(0, "a party has ended", "", null, []);
        }
        _game.Run(0.1);
        _game.Tap("Okbtn");
        Assert.Equal("a party has ended", Shown);
        _game.Tap("Okbtn");
        Assert.Equal("", Shown);
    }

    [Fact]
    public void What_the_server_says_does_not_cover_the_result_of_a_battle()
    {
        var battle = StagedBattle.Prepare(101, 20, 0);
        // This screen remains set while the result is open, and it is what holds the server's
        // message back until the city is shown.
        Tables.ScreenChange = (int)Enums.ScType.SingleBattlePlay;
        StagedBattle.Announce(battle);
        _game.RunUntil(() => BattleResultPanel.IsOpen, 200);
        SMReceiveManager.GetInstance().OnExtensionResponse(NetMessage.Command("CBATTLE_BREAKUP", new() { { "C2", 5 } }));
        _game.Run(0.1);
        Assert.False(_game.IsShown("VMMsgPopup"));

        Tables.ScreenChange = (int)Enums.ScType.City;
        _game.Run(0.1);
        Assert.True(_game.IsShown("VMMsgPopup"));
    }

    [Fact]
    public void A_price_in_gold_turns_OK_yellow_until_the_message_is_closed()
    {
        // The third price is 0 and gets no counter, so two remain.
        Open("buy", 1, (5, 100), (8, 20), (4, 0));
        _game.Run(0.1);
        var popup = _game.Find<VMMsgPopup>("VMMsgPopup");
        Assert.Equal(["100", "20"], popup._resourceList.GetAllBelow<GeneralResourceCounter>().Select(price => price.IconHelper.Text));
        Assert.Equal("Button_general_yellow", popup._sprBtnOkBg.SpriteName);

        _game.Tap("CloseBtn");
        Open("next");

        // The same popup object serves the next message, so colour and prices must have been
        // reset.
        Assert.Equal("Button_general_sky", popup._sprBtnOkBg.SpriteName);
        Assert.Empty(popup._resourceList.GetAllBelow<GeneralResourceCounter>());
    }

    [Fact]
    public void A_good_trade_is_told_at_once_also_over_a_window()
    {
        Controller.ShowOptionPopup(0);
        // An open window holds other things back no longer than this: the trade appears within a
        // tenth of a second above it.
        Controller.OnResultTradeSuccessful(510, "Valens");
        _game.Run(0.1);
        Assert.Equal((true, true), (_game.IsShown("VOptionPopup"), _game.IsShown("VMMsgPopup_TradeSuccess")));
    }

    [Fact]
    public void The_back_key_closes_what_is_in_front_and_then_asks_whether_to_quit()
    {
        Controller.OpenDisclaimerPopup("sure?", "", () => _answers.Add("sure"));
        Open("message");
        _game.Run(0.1);

        // The message lies in front of the disclaimer, so it goes first although it was opened
        // later.
        _game.Back();
        Assert.Equal((false, true), (_game.IsShown("VMMsgPopup"), _game.IsShown("DisclaimerPopup")));
        _game.Back();
        Assert.False(_game.IsShown("DisclaimerPopup"));
        _game.Back();
        // Pressed at once, without a pause after the question opened, so it is not taken as a yes.
        _game.PressKey(Key.Space);
        _game.Run(1);
        Assert.Equal((true, false), (_game.IsShown("EndMsgPopup(Clone)"), App.IsQuitting)); // whoever skipped through messages reads this one first
        Controller.OnResultTradeSuccessful(510, "Valens");
        _game.Run(0.1);
        Assert.False(_game.IsShown("VMMsgPopup_TradeSuccess")); // a question is answered first
        _game.Back();
        _game.Run(0.1);
        Assert.Equal((false, true), (_game.IsShown("EndMsgPopup(Clone)"), _game.IsShown("VMMsgPopup_TradeSuccess")));

        // The first press closes the trade, the second asks about quitting again. After half a
        // second Enter counts as an answer.
        _game.Back();
        _game.Back();
        _game.Run(0.5);
        _game.PressKey(Key.Enter);
        _game.Run(1);
        Assert.True(App.IsQuitting);
    }

    [Fact]
    public void The_loading_overlay_stays_until_the_last_request_ends_and_gives_up_after_15_seconds()
    {
        var network = NetworkEventDispatcher.GetInstance();
        network.LoadingOpenAction("fetching");
        // Adds to the number of open requests but leaves the text of the first in place.
        network.LoadingOpenAction("ignored");
        _game.Run(0.1);
        // The overlay shows its plate only after about a second, so that short requests do not
        // flicker.
        Assert.False(_game.IsShown("VMLoading/Overlay/Plate"));
        _game.Run(1.1);
        Assert.Equal("fetching.", _game.TextOf("VMLoading/Overlay"));

        network.LoadingCloseAction(false);
        Assert.True(_game.IsShown("VMLoading/Overlay"));
        network.LoadingCloseAction(false);
        // One more than was opened. The count must not go below zero, or the next request would
        // show no overlay.
        network.LoadingCloseAction(false);
        Assert.False(_game.IsShown("VMLoading/Overlay"));

        network.LoadingOpenAction(null);
        // Just short of the limit of 15 seconds; 0.7 more pass it, and a message replaces the
        // overlay.
        _game.Run(14.9);
        Assert.True(_game.IsShown("VMLoading/Overlay"));
        _game.Run(0.7);
        Assert.Equal((false, "Alarm_message_5"), (_game.IsShown("VMLoading/Overlay"), Shown));
    }
}
