/*
 * Tests how popups open, queue, hide and close, first with bare popups from a small template, then
 * with real ones such as the menu, the text input, the manual and the choice of a city. The static
 * constructor registers the template once, Popup makes a hidden instance with a name and a rank,
 * and Shown reads which of them are active. OpenPopup shows a popup directly, while
 * OpenPopupQueued lets ranks decide who is seen and who waits.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>
/// Tests of one xUnit collection do not run side by side, which matters here because they share
/// singletons such as the popup controller and the event dispatchers.
/// </summary>
[Collection(RunningGame.Name)]
public sealed class PopupTests : IDisposable
{
    readonly Headless _game = GameContent.Start("city");

    /// <summary>
    /// Registered for all tests of the class and not taken back. The shade is included because the
    /// tests on darkening and on clicks beside a popup need it.
    /// </summary>
    static PopupTests() => GameContent.AddTemplate("Test/Popup",
        """<Object Component="SimpleSetActivePopup" priority="{Rank}"><Parameters Rank="0" /><Include Template="UI/Frames/Shade" /></Object>""");

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The popup starts inactive, so nothing is seen until a test opens it. The rank is written
    /// after creation and replaces the template's 0.
    /// </summary>
    BasePopup Popup(string name, int rank)
    {
        var popup = Prefabs.Create<BasePopup>("Test/Popup", VMControllerBase.GetInstance()!.Object);
        popup.Object.Name = name;
        popup.priority = rank;
        popup.Object.SetActive(false);
        return popup;
    }

    bool[] Shown(params BasePopup[] popups) => [.. popups.Select(popup => popup.Object.ActiveSelf)];

    /// <summary>What a task opens is drawn in the same frame, when the late calls are over.</summary>
    [Fact]
    public void The_view_darkens_at_once_and_never_turns_white()
    {
        PopupBlackoutBackground? shade = null;
        // The task opens the popup one step later, from inside the game's loop, and RunUntil stops
        // as soon as the shade is known. Its colour is read without another frame, so it has to be
        // dark from the start.
        VMControllerBase.GetInstance()!.StartTask(OpenLater());
        _game.RunUntil(() => shade is not null, 1);
        Assert.Equal(new Color(0, 0, 0, 0.72f), shade!._image!.Color);

        IEnumerator<IWait?> OpenLater()
        {
            yield return null;
            var popup = Popup("Late", 0);
            popup.OpenPopup();
            shade = popup.Object.GetBelow<PopupBlackoutBackground>();
        }
    }

    [Fact]
    public void Popups_wait_by_rank_and_come_out_when_the_one_before_them_closes()
    {
        var low = Popup("Low", 1);
        var middle = Popup("Middle", 2);
        var high = Popup("High", 3);
        // Middle comes out because nothing else is open, and low has to wait behind it.
        BasePopup.OpenPopupQueued(middle);
        BasePopup.OpenPopupQueued(low);
        Assert.Equal([false, true, false], Shown(low, middle, high));
        BasePopup.OpenPopupQueued(high);
        // High outranks middle and takes its place. Queueing it twice must count once: at the end
        // of the test, closing middle must not bring high back.
        BasePopup.OpenPopupQueued(high);
        Assert.Equal([false, false, true], Shown(low, middle, high));

        _game.RunFrame();
        _game.Back();
        Assert.Equal([false, true, false], Shown(low, middle, high));
        // Low is destroyed while it waits, so closing middle has to pass over it without failing.
        low.Object.Destroy();
        middle.ClosePopup(false);
        Assert.Equal([false, false], Shown(middle, high));
    }

    [Fact]
    public void What_made_room_for_news_comes_back_when_they_are_read_not_when_something_before_them_closes()
    {
        var window = Popup("Window", 0);
        var news = Popup("News", 0);
        var more = Popup("More", 0);
        var word = Popup("Word", 0);
        window.OpenPopup();
        // All ranks are equal here. News hides the window that was opened directly, and more hides
        // news in turn, so the latest is on top.
        BasePopup.OpenPopupQueued(news);
        BasePopup.OpenPopupQueued(more);
        word.OpenPopup();
        // Word was opened directly above the others, so its closing must bring back nothing. Only
        // closing more returns news, and only closing news returns the window.
        word.ClosePopup(false);
        Assert.Equal([false, false, true], Shown(window, news, more));
        more.ClosePopup(false);
        Assert.Equal([false, true, false], Shown(window, news, more));
        news.ClosePopup(false);
        Assert.Equal([true, false, false], Shown(window, news, more));
    }

    [Fact]
    public void A_click_beside_a_popup_closes_it_and_a_confirmation_reaches_only_new_listeners()
    {
        var popup = Popup("Popup", 0);
        var confirmed = 0;
        popup.PopupConfirmEvent += () => confirmed++;
        popup.OpenPopup();
        _game.RunFrame();

        // The picture belongs to the shade, so this click lands beside the popup and closes it.
        _game.Tap(popup.Object.FindBelow("Picture")!);

        Assert.False(popup.Object.ActiveSelf);
        // Closing must have dropped the listener, so a confirmation afterwards reaches nobody and
        // the count stays 0.
        popup.PopupConfirmEventAction();
        Assert.Equal(0, confirmed);
    }

    [Theory]
    [InlineData(ScType.World, false, "world")]
    [InlineData(ScType.World, true, "port")]
    [InlineData(ScType.MineProductMap, true, "mine")]
    [InlineData(ScType.Battle, true, "")]
    [InlineData(ScType.Colony, true, "")]
    public void Each_map_has_its_own_small_popup(ScType screen, bool selected, string shown)
    {
        var host = Scene.Get<VMSmallPopup>()!;
        (host.worldPopup, host.portPopup, host.resourcePopup, host.battlePrepPopup) =
            (Popup("world", 0), Popup("port", 0), Popup("mine", 0), Popup("battle", 0));
        host.SetAddPopup((int)screen);

        // Null stands for a click on nothing, an object for something selected: on the world map
        // that decides between "world" and "port". On the battle and colony screens nothing may
        // show, although a battle popup is set.
        PopupEventDispatcher.GetInstance().OpenSmallPopEventAction(selected ? new object() : null);
        Assert.Equal(shown, string.Concat(host.Active.Children.Where(popup => popup.ActiveSelf).Select(popup => popup.Name)));

        host.SetAddPopup((int)ScType.City);
        // The popups must be gone from the holder, not merely switched off, since Children would
        // list inactive ones too.
        Assert.Empty(host.Active.Children);
    }

    [Fact]
    public void What_was_offered_on_a_card_is_not_offered_on_the_next_one()
    {
        var host = Scene.Get<VMSmallPopup>()!;
        var card = Popup("card", 0);
        var offer = Popup("offer", 0);
        // As a child of the card, the offer vanishes with it but could keep its own ActiveSelf. It
        // would then reappear with the next card, which is why Shown is asked about each one
        // separately.
        offer.Object.SetParent(card.Object);
        host.localPopup = card;
        host.SetAddPopup((int)ScType.Local);
        PopupEventDispatcher.GetInstance().OpenSmallPopEventAction(null);
        offer.OpenPopup();
        VMController.GetInstance()!.ClosePopups(); // a raid begins
        PopupEventDispatcher.GetInstance().OpenSmallPopEventAction(null);
        Assert.Equal([true, false], Shown(card, offer));
    }

    /// <summary>By then the clerk has brought yesterday's.</summary>
    [Fact]
    public void The_choice_of_the_arena_s_prize_goes_in_the_morning()
    {
        var popup = (VArenaReqPopup)BasePopup.CreatePopup("Prefabs/Popup/ArenaPrizePopup.prefab");
        popup.OnShow();
        NetworkEventDispatcher.GetInstance().DailyResetAction();
        // Hiding would not be enough: the popup has to be destroyed by the daily reset.
        Assert.True(popup.IsDestroyed);
    }

    [Fact]
    public void A_menu_shows_the_page_of_the_chosen_entry()
    {
        // Three entries meet only two titles, so the third button has to be hidden.
        using var template = GameContent.AddTemplate("Test/Menu", """
            <Object At="0 0 -50" Component="VLeftAlignedPopup" _buttons="@Entry0, @Entry1, @Entry2" _buttonsKey="General, Sound" _smallTitle="@Title" groupButtons.elements="@A, @B">
              <Include Template="UI/Frames/Menu" Entries="3" />
              <Object Name="A" /><Object Name="B" />
            </Object>
            """);
        var menu = Prefabs.Create<VLeftAlignedPopup>("Test/Menu", VMControllerBase.GetInstance()!.Object);
        // Page 5 does not exist; the menu is expected to fall back to the first one, "General".
        menu.OpenPopup(5);
        _game.RunFrame();
        Assert.Equal(("General", false), (menu._smallTitle!.Text, menu._buttons[2].Object.ActiveSelf));

        // Buttons count from 0, so btn1 is the second entry, with the title "Sound" and the page
        // B.
        _game.Tap("btn1");

        Assert.Equal(("Sound", "B"), (menu._smallTitle.Text, menu.groupButtons.Current!.Name));
        _game.Tap("CloseBtn");
        Assert.False(menu.Object.ActiveSelf);
    }

    [Fact]
    public void A_text_that_is_too_long_is_refused_and_kept()
    {
        // The limit of 5 refuses "notice" with its 6 letters and lets "hello" pass with exactly 5.
        GameDataManager.GetInstance().GetWorldConfig().MaxLengthMailContent = 5;
        var entered = "";
        PopupEventDispatcher.GetInstance().InputMsgPopupOpenAction("notice", "Change", text => entered = text);
        _game.Run(0.1);

        _game.Tap("btnConfirm");
        Assert.Equal(("", true), (entered, _game.IsShown("VMMsgPopup")));
        _game.Tap("Okbtn");
        _game.Tap("Field");
        // The result is "hello" alone, so typing after the tap on the field must replace the old
        // text and not extend it.
        _game.Type("hello");
        _game.Tap("btnConfirm");

        Assert.Equal(("hello", false), (entered, _game.IsShown("VInputMsgPopup")));
    }

    [Fact]
    public void The_manuals_index_stays_in_sight_when_its_topics_are_closed()
    {
        PopupEventDispatcher.GetInstance().OpenHelpPopClickAction("", "");
        var popup = _game.Find<VHelpPopup>("VHelpPopup");
        // Entries without pages of their own are the topics that open and close.
        var topics = popup._index.Object.GetAllBelow<HelpIndexButton>().FindAll(topic => topic.helpData.pages is null);
        topics.ForEach(topic => topic.Toggle(true));
        _game.Run(0.1);
        // The index is scrolled to its end while all topics are open. Closing them makes it much
        // shorter, and a scroll position left as it was would show empty space.
        popup._index.SetRelativePosition(0, 1);

        topics.ForEach(topic => PointerListener.Of(topic._bar).Click());
        _game.Run(0.1);

        // The window is measured in the index's own coordinates, so the world position of the bar
        // is converted before the comparison.
        var first = popup._index.Object.ToLocal(topics[0]._bar.WorldPosition);
        Assert.True(popup._index.Window.Contains(new(first.X, first.Y)));
    }

    [Fact]
    public void A_guest_takes_the_seat_of_somebody_who_plays_only_by_pointing_at_him()
    {
        List<LocalCity?> entered = [];
        CityChoicePopup.Open("UI_CITIES_FIRST", [new(302, "Valens", 9, IsPlayed: true)], entered.Add);
        _game.Run(0.1);
        var enter = _game.Find<CityChoicePopup>("CityChoicePopup")._btnEnter;
        // Nothing is chosen at first, even with a single city on the list, so the button must be
        // disabled until the city has been pointed at.
        Assert.False(enter.isEnabled);

        _game.Tap(_game.Find("CityChoicePopup").GetBelow<VBtnCity>()!.Object);
        _game.Tap(enter.Object);
        Assert.Equal("Valens", Assert.Single(entered)?.Name);
    }
}
