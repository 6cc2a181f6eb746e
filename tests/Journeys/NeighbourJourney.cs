/*
 * Plays Marcia's dealings with the cities around hers: attacks in both directions, a message at
 * her gate, and peace bought, cancelled or earned. Her side runs in the full client in _game,
 * while the neighbour is a bare connection that sends requests and hears news without a screen.
 * Neighbourhood settles, arms and visits players for both. Changes made straight on the server
 * stand for what others do meanwhile, so the client may hold an older picture of the map.
 */
namespace Tamberlow.Journeys.Tests;

/// <summary>Marcia looks over her wall.</summary>
[Trait("Category", "Journey")]
public sealed class NeighbourJourney(CityGame city) : IClassFixture<CityGame>
{
    readonly Neighbourhood _around = new(city);
    Headless _game = null!;

    [Fact]
    public async Task Two_neighbours_attack_each_other_and_both_see_it()
    {
        _game = city.Enter(player =>
        {
            player.Build(Neighbourhood.Level);
            player[AllResourceType.NFTPoint] = 40;
            _around.Arm(player);
        });
        await using var valens = _around.Settle("Valens", nation: 2);
        var me = User.Player.GetOwnerPlayerID();
        var coins = User.Player.GetCoin();
        _around.Visit(_game, "Valens");
        // Comes after the visit, so the client still offers the attack. The server has to turn it
        // down, and the neighbour's card must then show his peace.
        await _around.ChangeAsync("Valens", player => player.Protect(city.Server.Server.World, 1)); // somebody else was faster
        city.Tap("btnAttack");
        city.Tap("Okbtn");
        city.Tap(_game.Find("VMArea(Clone)").GetAllBelow<VBtnArea>().Find(button => button.GetData()!.NickName == "Valens")!.Object.Name);
        Assert.True(_game.IsShown("GracePeriodGroup"));
        // Takes the peace away again, so that the second attempt can go through.
        await _around.ChangeAsync("Valens", player => player.Armistice = default);
        _around.Visit(_game, "Valens");
        _game.Tap("btnAttack");
        _around.Win(_game);
        Assert.True(User.Player.GetCoin() > coins);
        coins = User.Player.GetCoin();
        var news = await valens.HearAsync("AREA_ATTACKED");
        Assert.True(news.Body.GetInt("A5") < 100_000);
        await WatchLetterAsync(valens);
        _around.Visit(_game, "Valens");
        Assert.True(_game.IsShown("GracePeriodGroup")); // he has peace now

        // Both need troops again after the battle, she with other figures than he.
        await _around.ChangeAsync("Valens", player => _around.Arm(player));
        await _around.ChangeMeAsync(player => _around.Arm(player, 1));
        var laurels = User.Player.GetP2EPoint();
        Scene.Get<VChatTab>(includeInactive: true)!.Close(minimize: false);
        // The neighbour strikes back with a plain request, naming her by the id read at the start.
        await valens.AskAsync("AREA_ATTACK", "Area.ATTACK", new() { { "A1", me } });
        city.AwaitAllAnswers();
        // The second half guards the first: with no laurels at all, the equality would prove
        // nothing.
        Assert.Equal((laurels, true), (User.Player.GetP2EPoint(), laurels > 0)); // nobody takes those
        Assert.Equal((true, true), (User.Player.GetCoin() < coins, User.Player.GetProtectTime() > 0));
        // Closes whatever windows the attack has opened before the ticker is looked for.
        while (ShownPopups.AreWindowsOpen)
            _game.Back();
        _game.RunUntil(() => _game.IsShown("Ticker/Main"));
        Assert.Matches("-[0-9]+", _game.TextOf("Ticker/Main")); // what he took
    }

    /// <summary>Escape is quicker than a busy server.</summary>
    [Fact]
    public async Task An_attack_is_seen_although_the_map_was_left_before_the_answer()
    {
        _game = city.Enter(player =>
        {
            player.Build(Neighbourhood.Level);
            _around.Arm(player);
        });
        await using var valens = _around.Settle("Valeria", nation: 2);
        // Sends the attack without a tap and without the map being open. The battle must still be
        // shown when the answer comes, and end in the city.
        SMSendManager.GetInstance().RequestAreaAttack(valens.Player);
        Assert.True(_game.EndBattle());
        Assert.True(_game.IsShown("VMCity"));
    }

    /// <summary>The newest report of a battle can be watched again.</summary>
    static async Task WatchLetterAsync(BareGame player)
    {
        const int Reports = 2;
        // The first entry of the list is taken as the newest report, and its MS8 is what the
        // replay is asked for.
        var letter = (await player.AskAsync("MAIL_RECEIVELIST", "Mail.RECEIVELIST", new() { { "M1", 0 }, { "M2", Reports } })).GetArray("M1").GetObject(0);
        var replay = await player.AskAsync("MAIL_REPLAY", "Mail.REPLAY", new() { { "M1", letter.GetDouble("MS8") } });
        Assert.True(replay.Has("M6"));
    }

    [Fact]
    public void She_writes_at_her_gate_and_asks_for_peace()
    {
        _game = city.Enter(player =>
        {
            player.Build(Neighbourhood.Level);
            player[AllResourceType.Point] = 500;
        });
        _around.Visit(_game, User.Player.GetNickName());
        _game.Tap("OwnMessage");
        // Brackets and the full stop are there on purpose: the message must come back exactly as
        // typed.
        _game.Type("Mind the [dog].");
        _game.PressKey(Key.Enter);
        city.Tap("Okbtn");
        Assert.Equal("Mind the [dog].", User.Player.GetMessge());

        city.Tap("btnTruce");
        // The number in the button's name is also the place in the suspension list, from which the
        // price is read below.
        city.Tap("Option2");
        city.Tap("btnConfirm");
        city.Tap("Okbtn");
        // 72 hours of peace, with an hour's leeway for the time that has run since.
        Assert.InRange(User.Player.GetProtectTime(), 71 * 3600, 72 * 3600);
        Assert.Equal((500 - Tables.GetSuspensionList()[2].NeedPoint, true), (User.Player.GetPoint(), _game.IsShown("GracePeriodGroup_Player")));

        city.Tap("btnCancelGrace");
        city.Tap("Okbtn");
        // Cancelling ends the peace at once and brings the button back, though it does not allow
        // another truce on the same day.
        Assert.Equal((0, true), (User.Player.GetProtectTime(), _game.IsShown("btnTruce")));
        city.Tap("btnTruce");
        Assert.False(_game.IsShown("btnConfirm")); // once a day
        city.Tap("Okbtn");

        city.Tap("btnAffiliate");
        Assert.True(_game.IsShown("VOccupationTab(Clone)"));
        city.Tap("ToRegion");
        Assert.True(_game.IsShown("VMArea(Clone)"));
        // Opens the same page over the region's map. The button then only has to close the page,
        // and a single Back leads to the city.
        VMLargePopup.Instance!.OpenLargePopup((int)BuildingIdx.Cityhall, "UI_GENERAL_AFFILIATE", false, "");
        city.Tap("ToRegion");
        Assert.False(_game.IsShown("VOccupationTab(Clone)")); // the region lies behind it
        _game.Back();
        city.AwaitAllAnswers();
        Assert.True(_game.IsShown("VMCity"));
    }

    [Fact]
    public void The_herald_brings_a_night_of_peace()
    {
        _game = city.Enter(player => player.Build(Neighbourhood.Level));
        _around.Visit(_game, User.Player.GetNickName());
        city.Tap("btnTruce");
        city.Tap("Option0");
        // This truce is earned by watching, not paid for: no gold is set up for her, and
        // btnConfirm is not used. It lasts 8 hours, again with an hour's leeway.
        _game.Tap("btnWatch");
        _game.Await(() => User.Player.GetProtectTime() > 0);
        city.AwaitAllAnswers();
        Assert.InRange(User.Player.GetProtectTime(), 7 * 3600, 8 * 3600);
        Assert.False(_game.IsShown("Armistice"));
    }
}
