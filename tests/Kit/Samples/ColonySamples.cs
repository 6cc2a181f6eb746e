namespace Tamberlow.Kit;

/// <summary>The colonies as the server would tell them, for Octavia, who follows the second nation.</summary>
public sealed class ColonySamples : Component
{
    const int Me = 1, Nation = 2, Village = 9, Fort = 5;

    static readonly int[] Holders = [1, 2, 3, 2, 2, 3, 1, 1, 1, 2, 2, 3, 3];

    /// <summary>Who stands in the fort: name, level, nation and walls; -1 is what nobody has scouted.</summary>
    static readonly (string Name, int Level, int Nation, int Defence)[] Camps =
    [
        ("Galla Ferox", 59, 3, -1), ("Orsin the Lame", 44, 3, 380), ("Tullia Maro", 26, 3, 120),
        ("Quintus Falco", 31, 1, -1), ("Octavia Rufa", 27, 2, 640), ("Servius Blaesus", 35, 1, 275),
        ("Marcella Dray", 52, 2, 910), ("Drusus Longinus", 38, 1, 45), ("Sabina Voss", 29, 2, 500), ("Attal the Younger", 25, 1, -1),
    ];

    static readonly int[] Left = [10, 2, 2, 0, 1, 1, 5, 1];

    static NetReciveColony Replies => SMReceiveManager.GetInstance().netReciveColony;

    /// <summary>The island, with so many seconds until the next move.</summary>
    public void Arrive(int rest)
    {
        Tell(rest);
        VMMainUI.Instance?.OnScreenChangeEvent((int)ScType.Colony);
        Object.GetBelow<VMColony>()!.Open(ScType.Colony);
        ColonyEventDispatcher.GetInstance().OnReciveColonyUpdateAction();
        NetworkEventDispatcher.GetInstance().ScColonyPointUpdateAction();
    }

    /// <summary>Presses a colony.</summary>
    public void Press(int colony) => PointerListener.Of(Object.FindBelow($"BtnColony_{colony}")!).Click();

    /// <summary>Presses one of the panels at the edge, or a button.</summary>
    public void Slide()
    {
        PointerListener.Of(Object.FindBelow("UIColonyLeft")!).Click();
        PointerListener.Of(Object.FindBelow("PointPanel")!).Click();
    }

    /// <summary>The camps of a colony: so many of them stand on this page, of 34 in all.</summary>
    public void Look(int count)
    {
        Tell(0);
        User.currentColonyId = Fort;
        Tables.ScreenChange = (int)ScType.ColonyList;
        VMMainUI.Instance?.OnScreenChangeEvent((int)ScType.ColonyList);
        Replies.ScColonyList(new()
        {
            { "C1", new NetArray(Camps.Take(count).Select(Camp)) }, { "C2", Fort }, { "C3", count == Camps.Length ? 34 : count }, { "C4", 0 },
        });
        UIEventDispatcher.GetInstance().colonyPage = count == Camps.Length ? 2 : 1;
        Object.GetBelow<VMColonyList>()!.Open(ScType.ColonyList);
    }

    /// <summary>Opens the card of a camp by its place.</summary>
    public void Meet(int place)
    {
        var popup = Object.GetBelow<VColonyListPopup>(includeInactive: true)!;
        popup.AddEvent();
        popup.Object.SetActive(true);
        ColonyEventDispatcher.GetInstance().OnClickColonyAction(User.Colony.GetColonyPlayers()[place]);
    }

    public void Bomb() => PointerListener.Of(Object.GetBelow<VColonyListPopup>()!._btnBomb.Object).Click();

    /// <summary>Presses the button for it, with the camp on the spot.</summary>
    public void Plunder()
    {
        User.Colony.SetPlayerEColonyCityID(Fort);
        PointerListener.Of(Object.GetBelow<ColonyErrands>()!._btnPlunder).Click();
    }

    /// <summary>Somebody calls the nation.</summary>
    public void Hear() => NetworkEventDispatcher.GetInstance().ScReceiveChatMsgAction(
        new() { ChatType = 2, IsSystem = -1, SendNick = "Marcella Dray", ChatMsg = ["Everybody to the saltworks at nine. Bring carts."] });

    /// <summary>A page of the colonies' window by its row.</summary>
    public void Open(int page)
    {
        Tell(0);
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(page);
        Replies.ScColonyRanking(new()
        {
            { "C1", Nation },
            { "C2",
                new NetArray([new NetObject { { "P1", 12 }, { "P2", (double)Me }, { "P3", "Octavia Rufa" }, { "P4", 27 }, { "P5", 1420 }, { "P6", false } }]) },
        });
        Replies.ScMedalShopList(new() { { "List", new NetArray(Left.Select((left, i) => new NetObject { { "C1", i + 1 }, { "C2", left } })) } });
    }

    /// <summary>Chooses something of the medal store.</summary>
    public void Take(int place)
    {
        var store = Object.GetBelow<VColonyStoreTab>()!;
        store.OnClickEvent(store.GetButtons()[place].Object);
    }

    /// <summary>Leaves so many medals.</summary>
    public void Spend(int left)
    {
        User.Colony.SetPlayerMedal(left);
        NetworkEventDispatcher.GetInstance().ScMedalShopListAction();
    }

    /// <summary>The last day of the season, which pays.</summary>
    public static void EndSeason()
    {
        User.Player.UpdateESeasonID((int)SeasonIdx.Winter);
        NetworkEventDispatcher.GetInstance().ScColonyPointUpdateAction();
    }

    /// <summary>Presses something on the page.</summary>
    public void Choose(int good) => PointerListener.Of(Object.FindBelow($"Good{good}")!).Click();

    static void Tell(int rest)
    {
        (User.Player._player.OwnerPlayerID, User.Player._player.ECountryTypeID, User.Player._player.Level) = (Me, Nation, 27);
        Replies.ScColonyInfo(new()
        {
            { "C1", new NetArray(Holders.Select((nation, i) => new NetObject { { "C1", i + 1 }, { "C2", nation } })) },
            { "C2", new NetObject
                {
                    { "C1", (double)Me },
                    { "C2", new[] { 1420, 286, 7, 12, 640, 2, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, rest > 0 ? Fort : Village, rest, 0, 0, 0, 0 } },
                    { "C3", new int[13] },
                } },
            { "C3", new[] { 41_870, 48_210, 39_055, 910, 1240, 1085 } },
        });
    }

    static NetObject Camp((string Name, int Level, int Nation, int Defence) camp, int place) => new OtherCamp
    {
        Id = camp.Name == "Octavia Rufa" ? Me : place + 10, Name = camp.Name, Level = camp.Level, Nation = camp.Nation, Colony = Fort, Defence = camp.Defence,
        Odds = camp.Nation == Nation ? null : place + 1, Defenders = camp.Nation == Nation ? null : camp.Level * 120,
    };
}
