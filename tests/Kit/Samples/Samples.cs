/*
 * Sets up a player in the middle of the game and shows single popups and widgets with fixed
 * values. Prepare loads the tables if needed and calls Begin, which resets the static user data
 * and then fills in account, city and heroes. The instance methods are steps: each finds a
 * component on or below this object, or changes the user data, and expects Begin to have run. User
 * and Tables are static, so what one step changes stays until the next Begin.
 */
namespace Tamberlow.Kit;

/// <summary>The steps of <see cref="Play"/> that need more than a word: a player with some wealth, and what happens to him.</summary>
public sealed class Samples : Component
{
    /// <summary>On which day the city is shown.</summary>
    public int Season = (int)SeasonIdx.Spring;

    /// <summary>
    /// Two kinds of line: a player's message holds one text, while the system line has a number for
    /// its kind and the pieces to put into it.
    /// </summary>
    static IEnumerable<VoUdChatMsg> Talk =>
    [
        Say(1, "Livia", "Does anybody sell wine?"), Say(2, "Marcus", "The islands are ours again."),
        new() { ChatType = 1, IsSystem = 17, ChatMsg = ["Drusilla", "2", "1013"] },
        Say(3, "Gaius", "Donations, friends. The guild hall still has no roof."),
        Say(4, "Severa", "Your wall has a hole on the north side. I did not say this."),
        Say(1, "Marcus", "Who comes along to the islands?"), Say(1, "Falco", "The harbour opens at eight. Bring every spear you have."),
    ];

    /// <summary>Takes the tables from the packs, and begins.</summary>
    public static void Prepare()
    {
        // Skipped when the packs are already loaded, so Prepare can be called before each sample
        // without loading again.
        if (Tables.Tables != TableSource.Packs)
            Tables.Load(TableSource.Packs);
        // Has to follow the load, since Begin puts its own channels into the tables.
        Begin();
    }

    /// <summary>Begins a player in the middle of the game.</summary>
    public static void Begin()
    {
        // First of all, because everything below writes into the fresh data and would be lost by a
        // later reset.
        User.Reset();
        // The last sample may have had another hour.
        GameTime.GetInstance().SetServerReferenceTime(GameTime.GetTimeMillis(Clock.UtcNow - Clock.LocalNow.TimeOfDay));
        // This list is kept outside User, and FillBag adds to it, so it is emptied by hand.
        NetReciveItem.ItemsInMailbox.Clear();
        Tables.ChannelInfo =
        [
            new() { Idx = 1, sortIdx = 1, ChannelName = "Tamberlow", recommended = 1 },
            new() { Idx = 2, sortIdx = 2, ChannelName = "Lythene", recommended = 1 },
            new() { Idx = 3, sortIdx = 3, ChannelName = "Kelos", Status = 1 }, new() { Idx = 4, sortIdx = 4, ChannelName = "Myrra", Status = 3 },
        ];
        // The player has a city in channel 1, which is also the one selected below; both refer to
        // the Idx of the first channel above.
        User.UserChannel = [new() { ChannelId = 1, NickName = "Livia" }];
        User.SelectChannel = 1;
        var player = User.Player;
        // The same level as the city hall, entry 0 of the building levels in PrepareCity.
        player._player.Level = 24;
        player.UpdateCoin(845_200);
        player.UpdateFood(96_350);
        player.UpdatePoint(1_250);
        PrepareCity();
        HeroSamples.Prepare();
    }

    /// <summary>A city in spring, with work under way and neighbours who talk.</summary>
    static void PrepareCity()
    {
        var player = User.Player;
        player._player.NickName = "Octavia Rufa";
        player._player.ECityID = 3;
        player._player.EPlayerTitleID = 5;
        player._player.ECountryTypeID = 1;
        player._player.MilitaryCommand = 18;
        player.MaxMilitaryCommand = 20;
        player._player.Exploit = 3_912;
        player._player.SoldierCount = 12_480;
        // One of two builders is busy, which fits the single Build entry among the waiting times
        // below.
        player._player.MaxDevelopBuildingCount = 2;
        player._player.CurDevelopBuildingCount = 1;
        player._player.MaxHeroTrainingCount = 1;
        player.UpdateESeasonID((int)SeasonIdx.Spring);
        player.UpdateGameBuff(0b000_001_000_010_011);
        var levels = User.Building._building.ListBuildingLevel;
        // Entry 0 gets 24 and the others run through 11 to 17 again and again: index 1 gives 12, 6
        // gives 17 and 7 gives 11. The list is changed in place and keeps its length.
        for (var i = 0; i < levels.Count; i++)
            levels[i] = i == 0 ? 24 : 11 + i % 7;
        User.Tax._tax.DayReceiveTaxCount = 5;
        User.buildingUiNotification = ["UI_GENERAL_COLLECT"];
        // The limits lie above the 845,200 coins and 96,350 food that Begin has given, so both
        // stores are nearly full but not over.
        player.UpdateMaxCoin(1_000_000);
        player.UpdateMaxFood(100_000);
        User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Build, 9, 1, 5_050));
        User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Technical, 3, 2, 1_125));
        // The lines go through the chat's receive handler one by one, so they arrive in the order
        // of Talk.
        foreach (var line in Talk)
            NetReciveChatting.OnChatReceive(line);
    }

    /// <summary>
    /// Replaces the spring set by PrepareCity. Begin therefore has to run before this component is
    /// created, or its spring would win.
    /// </summary>
    protected override void OnCreated() => User.Player.UpdateESeasonID(Season);

    public void FillBag()
    {
        // Only the count is raised to the maximum; no items are added, so the bag is full by
        // number alone.
        User.Item._invenItemCount = User.Item.GetMaxInventoryCount();
        NetReciveItem.ItemsInMailbox.Add(1013);
    }

    static VoUdChatMsg Say(int channel, string name, string text) =>
        new() { ChatType = channel, IsSystem = ChatKind.PlayerMessage, SendNick = name, ChatMsg = [text] };

    /// <summary>Opens a panel of the heads-up display.</summary>
    public void Unfold(string panel)
    {
        // Any word other than "work" and "menu" opens the chat, a misspelt one included.
        if (panel == "work")
            Object.GetBelow<VUIWaitingTime>()!.Open();
        else if (panel == "menu")
        {
            // The search includes inactive objects because the menu may be hidden at this point.
            var menu = Object.GetBelow<VUILeft>(includeInactive: true)!;
            menu.Object.SetActive(true); // it hides while none of its pages is there
            menu.Open();
        }
        else
            Object.GetBelow<VChatTab>()!.Open();
    }

    /// <summary>What a level of the city hall brings.</summary>
    public void News(int level)
    {
        Object.Get<NewFeaturePopup>()!.Initialize(Tables.GetImportantBuildingUnlocked(level), Tables.GetFeaturesUnlocked(level));
    }

    /// <summary>So many cities of this computer.</summary>
    public void Cities(int count)
    {
        LocalCity[] cities = [new(301, "Octavia Rufa", 24, false), new(302, "Valens", 9, true), new(305, "Marcia", 1, false)];
        // With 0 no city is passed and the text is the refusal; from 1 to 3 the first so many are
        // shown as locked. A higher count still gives three.
        Object.Get<CityChoicePopup>()!.Show(count > 0 ? "UI_CITIES_LOCKED" : "UI_CITIES_REFUSED", [.. cities.Take(count)]);
    }

    /// <summary>An absence with so many battles.</summary>
    public void Summary(int battles) => Object.Get<VSummaryPopup>()!.SetSummary(new SummaryPopupInfo
    {
        winCount = battles, loseCount = battles / 2, coinLost = battles * 4_000, foodLost = battles * 2_500, lordNameConquered = battles > 2 ? "Marcus" : "",
        mineCoin = 12_500, farmFood = 8_000, buildingIndexes = [9, 13], buildingLevels = [13, 12],
    });

    /// <summary>What a visitor has cost.</summary>
    public void Cost() => Object.Get<ResourceListPopup>()!.ResourceListPopupOpen(
        [new(-1200, AllResourceType.Coin), new(-5, AllResourceType.PublicOpinion)], "");

    /// <summary>Rewards of several kinds.</summary>
    public void Reward(int count)
    {
        ResourcePair[] rewards =
        [
            new(20_000, AllResourceType.Food), new(15_000, AllResourceType.Coin), new(50, AllResourceType.Point),
            new(2, AllResourceType.NormalItem, 1002), new(1, AllResourceType.PartsItem, 1013),
            new(120, AllResourceType.Fame), new(3, AllResourceType.Medal),
        ];
        // Shows the first so many rewards, so 3 means food, coins and points without a message,
        // and 4 adds an item and the senate's thanks. The count may be 0 to 7; anything beyond
        // throws.
        Object.Get<ResourceListPopup>()!.ResourceListPopupOpen(rewards[..count], count > 3 ? "The senate thanks you." : "");
    }

    /// <summary>Three offers, of which the second is too dear.</summary>
    public void Offers(int count)
    {
        var popup = Object.Get<TwoPurchaseOptionPopup>()!;
        popup.OpenPopup();
        popup.SetTitle(L10N.GetLang("ITEMTYPE_NAME9"));
        popup.SetFirstOption(20, 1, AllResourceType.MilitaryCommand, null);
        // The price of 2,000 has to stay above the 1,250 points from Begin, or this offer would no
        // longer be too dear.
        if (count > 1)
            popup.SetSecondOption(2_000, 12, AllResourceType.MilitaryCommand, null);
        if (count > 2)
            popup.SetAdReward(5, AllResourceType.MilitaryCommand, null);
        // Depends on the count of offers: one or two get the small background, three the large
        // one.
        popup.SetBackgroundSize(small: count < 3);
    }

    /// <summary>Asked at once, as the game does it: the window is fitted to all that it says when it opens.</summary>
    public void Ask(int gold) => Object.Get<VMMsgPopup>()!.Show(new(
        "Second builder", "Another pair of hands works on your buildings from today on, and for good.", 1, null, null, [(5, 1_000_000), (8, gold)]));

    /// <summary>The player has sworn to a nation.</summary>
    public void Oath(int nation) => Object.Get<OathPopup>()!.Show(nation, "COUNTRYSELECT_SWORN");

    public void Page(int idx) => Object.Get<VMFullsizePopup>()!.OpenLargePopup(idx);

    public void Pick(int count)
    {
        var picker = Object.Get<UICounterWithButtons>()!;
        // The limits go in first, so that the count is set under them and not under those of an
        // earlier use.
        picker.SetCountLimit(10, 1);
        picker.SetCount(count);
    }

    /// <summary>
    /// A step carries a single argument, so the two states of the clock have a name each and share
    /// the private method.
    /// </summary>
    public void Wait(int seconds) => Wait(seconds, overheated: false);

    public void Overheat(int seconds) => Wait(seconds, overheated: true);

    void Wait(int seconds, bool overheated)
    {
        // Initialize gives the title and a whole of 3,600 seconds, against which the seconds
        // passed next are shown.
        Object.Get<CooltimeWidget>()!.Initialize("Research", 3600);
        Object.Get<CooltimeWidget>()!.UpdateTime(seconds, overheated);
    }

    /// <summary>The server never answers.</summary>
    public void AskServer() => Object.Get<FirstReply>()!.Ask(() => { });

    public void Option(int price)
    {
        var option = Object.Get<RadioButtonDefault>()!;
        option.Setup(Object.Parent!, price, ["Protection for a day", $"{price}"], _ => { });
        // Checked for a price above 0, so the argument picks the state as well as the label. It
        // comes after Setup, which supplies the texts and a callback that does nothing.
        option.IsChecked = price > 0;
    }

    public void Amount(int count) => Object.Get<GeneralResourceCounter>()!.Set(5, count, checkSufficient: true);

    /// <summary>
    /// Makes rows of 1,000, 2,000, 3,000 coins and so on, so each can be told from its neighbours;
    /// 0 gives an empty list and a negative count throws.
    /// </summary>
    public void List(int count) => Object.Get<DragListTab>()!.CreateTab(
        Enumerable.Range(1, count).Select(i => new ResourcePair(i * 1000, AllResourceType.Coin)).ToArray(), "BtnResourceReceivedShowMail", "row", null);

    /// <summary>Explains something long to someone who holds the pointer down.</summary>
    public void Explain(string text)
    {
        // The tooltip may still be inactive before its first use, so the search includes hidden
        // objects.
        var tooltip = Object.GetBelow<SimpleDescPopup>(includeInactive: true)!;
        tooltip.Open(Object, new(text, Pivot.Left), new("Harvest", Pivot.Left));
    }
}
