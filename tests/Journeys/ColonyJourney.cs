/*
 * Plays the colonies by touch against the server of the CityGame fixture: moving a camp, attacking
 * others, being attacked and spending what was won. Each test enters with a prepared player, which
 * sets _game for the helpers, and adds rivals with city.Meet. The longest test runs FightAsync and
 * then SpendAsync, in that order, since the first costs the player her camp and the second sets it
 * up at Fort. Find opens a camp's card in the list, which must already be on the screen. Changes
 * made through city.Server reach the game only with later news or when it asks.
 */
namespace Tamberlow.Journeys.Tests;

/// <summary>A steward sails to the colonies, moves her camp, fights for her nation and spends the medals.</summary>
[Trait("Category", "Journey")]
public sealed class ColonyJourney(CityGame city) : IClassFixture<CityGame>
{
    const int Level = 30, Nation = 2, Village = 10, Fort = 5;

    Headless _game = null!;

    static DaoUdColony Colony => User.Colony;

    [Fact]
    public async Task A_camp_moves_fights_and_is_rewarded()
    {
        _game = city.Enter(player =>
        {
            player.Build(Level);
            player.Country = Nation;
            player[AllResourceType.Soldier] = 100_000;
            player[AllResourceType.Point] = 500;
            player.Heroes[0].SetLevel(90);
        });
        city.Tap("VBtnColony");
        Assert.True(_game.IsShown("Colony"));
        Assert.False(_game.IsShown("VBtBattle"));

        city.Tap($"BtnColony_{Village}");
        city.Tap("btnGo");
        // Village counts as her city from the moment she sets out, while Move is shown as long as
        // she is on the way.
        Assert.Equal(Village, Colony.GetPlayerColony()!.EColonyCityID);
        Assert.True(_game.IsShown("Move"));
        city.Tap("Move");
        city.Tap("Okbtn"); // fresh carts
        Assert.False(_game.IsShown("Move"));

        await using var valens = city.Meet("Valens", player =>
        {
            player.Build(Level);
            player.Country = 1;
            player.Camp = new() { Colony = Fort, Defence = 200 };
            // A hero of level 1 against hers of level 90: FightAsync relies on winning this
            // battle.
            player.Heroes[0].SetLevel(1);
        });
        await using var livia = city.Meet("Livia", player =>
        {
            player.Build(Level);
            player.Country = 3;
            player.Camp = new() { Colony = Fort, Defence = 100_000 };
        });
        await FightAsync();
        await SpendAsync();
        city.KillServer();
        _game.Await(() => Scene.Name == "Login");
        city.ReviveServer();
        _game = city.Restart();
        city.Tap("VBtnColony");
        Assert.Equal(Fort, Colony.GetPlayerColony()!.EColonyCityID);
        // Emptied first, because trumpets bought in SpendAsync would hide whether the morning
        // brought exactly 10.
        await city.Server.ChangeAsync(User.Player.GetNickName(), player => player[AllResourceType.Trumpet] = 0);
        city.Pass(TimeSpan.FromDays(1));
        city.AwaitAllAnswers(); // a whole day's news came before the ship's
        Assert.Equal(10, Colony.GetPlayerBugle()); // a ship comes every morning
        _game.Back();
        city.AwaitAllAnswers();
        // The button was hidden while the colonies were open and is back once they are left.
        Assert.True(_game.IsShown("VBtBattle"));
    }

    [Fact]
    public async Task With_the_last_camp_of_a_page_the_page_is_gone()
    {
        const int OnPage = 10;
        _game = city.Enter(player =>
        {
            player.Build(Level);
            player.Country = Nation;
            player.Camp = new() { Colony = Village };
            player[AllResourceType.ExplosiveA] = 1;
        });
        city.Tap("VBtnColony");
        await using var flavia = city.Meet("Flavia", player =>
        {
            // Walls of 1 fall to the single charge the player owns.
            player.Build(99);
            player.Country = 1;
            player.Camp = new() { Colony = Fort, Defence = 1 };
        });
        // The change runs under Flavia's name only to reach the world; the player handed in is
        // ignored. Ten settlers go to Fort and the others to the colony with their country's
        // number, so Flavia makes eleven there: one page of ten and one with a single camp.
        await city.Server.ChangeAsync("Flavia", _ =>
        {
            foreach (var (i, settler) in city.Server.Server.World.Players.Where(other => other is { IsComputer: true, Camp: not null }).Index())
                settler.Camp!.Colony = i < OnPage ? Fort : settler.Country;
        });
        city.Tap($"BtnColony_{Fort}");
        city.Tap("btnLook");
        Find("Flavia");
        city.Tap("btn2");
        city.Tap("btnConfirm");
        Assert.Equal(("1 / 1", OnPage), (_game.Find<VMColonyList>("ColonyList")._txtPage.Text, Colony.GetColonyPlayers().Count));
    }

    [Fact]
    public async Task Who_is_attacked_while_she_looks_at_the_camps_sees_it_there()
    {
        _game = city.Enter(player =>
        {
            player.Build(Level);
            player.Country = Nation;
            player.Camp = new() { Colony = Fort, Defence = 40 };
        });
        var own = User.Player.GetOwnerPlayerID();
        // The variable is called valens, but the player behind it is Drusus. He has two charges,
        // one for each blast.
        await using var valens = city.Meet("Drusus", player =>
        {
            player.Build(Level);
            player.Country = 1;
            player.Camp = new() { Colony = Village, Defence = 200 };
            player[AllResourceType.ExplosiveA] = 2;
        });
        city.Tap("VBtnColony");
        city.Tap($"BtnColony_{Fort}");
        // Her own camp stands at Fort, and the list is reached without btnLook, which the tests
        // with a camp at Village have to tap.
        Find(User.Player.GetNickName());
        Assert.Equal("40", _game.TextOf("Card/Defence"));
        // A charge takes 30 off the walls: 40 becomes 10, and the second is more than what is
        // left, so the camp disappears from the list and its card closes.
        await BlastAsync();
        Assert.Equal("10", _game.TextOf("Card/Defence"));
        await BlastAsync();
        Assert.DoesNotContain(Colony.GetColonyPlayers(), camp => camp.OwnerPlayerColonyID == own);
        Assert.False(_game.IsShown("Card/Defence"));

        // The request goes out from the rival's side, so the player's game learns of the blast
        // only by the news that is awaited here.
        async Task BlastAsync()
        {
            await valens.AskAsync("COLONY_EXPLOSIVE", "Colony.EXPLOSIVE", new() { { "C1", own }, { "C2", 1 }, { "C3", 0 } });
            city.AwaitAllAnswers();
        }
    }

    [Fact]
    public async Task The_walls_that_settlers_build_overnight_are_seen_by_whoever_still_looks_at_their_camps()
    {
        _game = city.Enter(player =>
        {
            player.Build(Level);
            player.Country = Nation;
            player.Camp = new() { Colony = Village };
        });
        var settler = city.Server.Server.World.Players.First(other => other is { IsComputer: true, Country: Nation, Camp: not null });
        await city.Server.ChangeAsync(settler.Name, player => (player.Camp!.Colony, player.Camp.Defence) = (Fort, 1));
        city.Tap("VBtnColony");
        city.Tap($"BtnColony_{Fort}");
        city.Tap("btnLook");
        Find(settler.Name);
        Assert.Equal("1", _game.TextOf("Card/Defence"));
        // The card is read again below without being reopened, so the list has to stay on the
        // screen while the day goes by.
        city.Linger(TimeSpan.FromDays(1));
        city.AwaitAllAnswers();
        // settler is the server's own object, so its Defence is read after the night. The check
        // that follows is needed too: with walls still at 1 this one would pass although nothing
        // was built.
        Assert.Equal($"{settler.Camp!.Defence}", _game.TextOf("Card/Defence"));
        Assert.NotEqual(1, settler.Camp.Defence);
    }

    /// <summary>First a charge, then trumpets, and the result is read where the camps stand. It costs her own camp, too.</summary>
    async Task FightAsync()
    {
        city.Tap($"BtnColony_{Fort}");
        city.Tap("btnLook");
        Assert.True(_game.IsShown("ColonyList"));
        Find("Valens");
        city.Tap("BtnScouts");
        city.Tap("Okbtn");
        // Once the scouts are paid, no listed camp may have a Defence below zero.
        Assert.DoesNotContain(Colony.GetColonyPlayers(), camp => camp.Defence < 0);
        city.Tap("Defenders"); // the odds lead to her own ranks
        Assert.True(_game.IsShown("FormationTab"));
        _game.Back();
        city.AwaitAllAnswers();
        Assert.Equal(("200", true), (_game.TextOf("Card/Defence"), _game.Find<VMColonyList>("ColonyList")._chosen.ActiveInHierarchy)); // his card is still open
        city.Tap("BtnPlunder"); // from afar
        city.Tap("Okbtn");
        Find("Valens");
        city.Tap("btn2");
        city.Tap("btnConfirm");
        // The charge takes 30 of the 200.
        await city.Server.ChangeAsync("Valens", player => Assert.Equal(170, player.Camp!.Defence));
        Assert.Contains("UI_COLONY_CHARGE_HIT", SimpleDescPopup.Instance!._desc.Text, StringComparison.Ordinal); // on the card, which stays open
        // With walls of 1 her own camp cannot outlast the coming battle, which the message after
        // it has to tell. The request below brings the new value into the game.
        await city.Server.ChangeAsync(User.Player.GetNickName(), player => player.Camp!.Defence = 1);
        SMSendManager.GetInstance().RequestColonyInfo();
        city.AwaitAllAnswers();
        await city.Server.ChangeAsync("Livia", player => player.Country = Nation); // so the strongest walls there are her nation's
        Find("Valens");
        // The attack is tapped and the camps are asked for at once, so that news arrives in the
        // middle of it and must disturb neither the battle nor its result.
        _game.Tap("btn1");
        SMSendManager.GetInstance().RequestColonyInfo(); // five in the morning
        Assert.True(_game.EndBattle());
        city.AwaitAllAnswers();
        Assert.True(_game.IsShown("ColonyList"));
        Assert.True(Colony.GetPlayerColonyPoint() > 0);
        Assert.Contains("UI_COLONY_WON", _game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
        Assert.Contains("UI_COLONY_OWN_CAMP_LOST", _game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
        city.Tap("Okbtn"); // what it has brought
        // The charge left 170, so these bounds mean that the victory took between 5 and 50 more.
        await city.Server.ChangeAsync("Valens", player => Assert.InRange(player.Camp!.Defence, 120, 165));
        city.Tap("Close");
        Assert.True(_game.IsShown("Colony"));
    }

    /// <summary>Opens the card of a player's camp, on whatever page it stands.</summary>
    void Find(string name)
    {
        // Looked up anew on each turn, since every tap on NextBtn changes the camps shown. The
        // name must belong to a camp in this colony, because nothing but finding it ends the loop.
        VBtnColony? Seen() => _game.Find("ColonyList").GetAllBelow<VBtnColony>().Find(camp => camp.GetData().Name == name);
        while (Seen() is null)
            city.Tap("NextBtn");
        city.Tap(Seen()!.Object.Name);
    }

    async Task SpendAsync()
    {
        // Both values are set on the server in one assignment. Going to the city and back then
        // opens the colonies afresh, with 50 medals and a camp at Fort.
        await city.Server.ChangeAsync(User.Player.GetNickName(), player => (player[AllResourceType.Medal], player.Camp!.Colony) = (50, Fort));
        city.Tap("VBtnCity");
        city.Tap("VBtnColony");
        city.Tap("VBtnCountryRanking");
        Assert.Equal(Colony.GetPlayerColonyPoint(), Colony.getRanking(Nation)!.Find(entry => entry.NickName == User.Player.GetNickName())!.ColonyPoint);
        _game.Back();
        city.Tap("VBtnColonyShop");
        city.Tap("StorageItemDownBtn");
        city.Tap("Okbtn");
        // The purchase costs 2 of the 50 medals.
        Assert.Equal(48, Colony.GetPlayerMedal());
        _game.Back();
        city.Tap("VBtnSupplies");
        city.Tap("Good1");
        // Goods are checked by what they add, so the test does not depend on what the fights have
        // used up: Good1 brings 10 trumpets and Good6 150 on the walls.
        var trumpets = Colony.GetPlayerBugle();
        city.Tap("btnBuy");
        Assert.Equal(trumpets + 10, Colony.GetPlayerBugle());
        city.Tap("Good6");
        var walls = Colony.GetPlayerDefence();
        city.Tap("btnBuy");
        Assert.Equal(walls + 150, Colony.GetPlayerDefence());
        _game.Back();

        city.Tap($"BtnColony_{Fort}");
        // Read just before the plunder, which has to bring exactly 3000. It works now because her
        // camp stands at Fort; from Village it was refused.
        var coin = User.Player.GetCoin();
        city.Tap("BtnPlunder");
        city.Tap("btnConfirm");
        Assert.Equal(coin + 3000, User.Player.GetCoin());
        _game.Back(); // from the spoils
        city.Tap("BtnPlunder");
        city.Tap("Okbtn"); // too soon
        city.Tap("Close");
    }
}
