/*
 * Checks the window that opens before a battle: its buttons, prizes, odds and warnings. An army or
 * a beast is chosen with OnSelectBattleNode, and the window opens when ScBattleCountAction brings
 * the count of battles for that same choice. Meet does both in this order. What the window reads
 * from User, such as level, heroes and odds, is set beforehand, except where a test checks that a
 * later change is followed.
 */
namespace Tamberlow.Game.Tests.UI.Battle;

[Collection(RunningGame.Name)]
public sealed class BeforeBattleTests : IDisposable
{
    const int Common = 101, Elite = 105, Lord = 4506;

    readonly Headless _game = GameContent.Start();
    readonly VBattlePopup _popup;

    public BeforeBattleTests()
    {
        _game.Root.Add<StageSamples>().Beat(0);
        _popup = Prefabs.Create<VBattlePopup>("Popup/VBattlePopup", _game.Root);
        // The window starts hidden but already listens, so a test can see that the answer is what
        // opens it.
        _popup.Object.SetActive(false);
        _popup.AddEvent();
    }

    public void Dispose() => _game.Dispose();

    void Meet(int army, int fought, int paid = 0, bool isBeaten = true)
    {
        // The choice has to come before the answer, since an answer about an army that was not
        // chosen opens nothing.
        _popup.OnSelectBattleNode(new(new VoUdBattleInfo(army, isBeaten), Tables.GetBattleArmyData(army), null));
        NetworkEventDispatcher.GetInstance().ScBattleCountAction(army, fought, paid);
        _game.Run(0.1);
    }

    string Buttons => string.Join(' ', new[] { "StartBattle", "StartBattleAd", "StartBattleCash" }.Where(_game.IsShown));

    /// <summary>
    /// The rows hold the edges. A common army is still free after four battles and used up after
    /// five, an elite one is used up at three and a lord at two. Gold still buys a battle against
    /// an elite army after one purchase but not after two, and against a lord not after one.
    /// </summary>
    [Theory]
    [InlineData(Common, 4, 0, true, "StartBattle")]
    [InlineData(Common, 5, 9, true, "StartBattleAd StartBattleCash")] // gold buys battles against common armies without end
    [InlineData(Common, 5, 0, false, "StartBattle")] // nobody is kept from what still bars the way
    [InlineData(Elite, 3, 1, true, "StartBattleAd StartBattleCash")]
    [InlineData(Elite, 3, 2, true, "StartBattleAd")]
    [InlineData(Lord, 2, 1, true, "StartBattleAd")]
    public void The_day_gives_some_battles_and_then_sells_some(int army, int fought, int paid, bool isBeaten, string buttons)
    {
        Meet(army, fought, paid, isBeaten);
        Assert.Equal(buttons, Buttons);
        Assert.Equal(isBeaten, _game.IsShown("Today")); // nobody reads that none is left who can attack all the same
    }

    [Fact]
    public void Only_the_answer_about_the_chosen_army_opens_the_window()
    {
        _popup.OnSelectBattleNode(new(Tables.GetBattleArmyData(Common), null));
        NetworkEventDispatcher.GetInstance().ScBattleCountAction(Elite, 1, 0);
        Assert.False(_game.IsShown("VBattlePopup"));
        NetworkEventDispatcher.GetInstance().ScBattleCountAction(Common, 1, 0);
        Assert.True(_game.IsShown("VBattlePopup"));
        // One of five battles is fought, which leaves 4/5. The answer about the other army opened
        // nothing, yet its count was kept.
        Assert.Equal(("4/5", 1), (_game.TextOf("Today"), User.BattleInfo.GetArmyAttackCount(Elite)));
    }

    /// <summary>The season's coin is sure; a lord joins where he is not yet, where others are, and where there is room for him.</summary>
    [Fact]
    public void The_window_tells_all_that_a_victory_can_bring()
    {
        // While this lives, the label shows the key in place of the wording, so the test does not
        // depend on a language.
        using var texts = new KeyTexts("UI_BATTLE_COUSIN");
        var lord = Tables.GetBattleArmyData(Lord)!;
        // There are enough heroes and one place is free, so the lord is sure to join, and without
        // an event there is no second prize.
        Serve(heroes: HeroRules.Company, places: HeroRules.Company + 1);
        Assert.Equal((false, "100%"), (_game.IsShown("Prize2"), _popup._lbLord.Text));

        EventSamples.Announce("4 60 12");
        User.Hero.SetHero(new() { OwnerHeroID = 1, EHeroID = 1000 + lord.EHeroID, IsRecruit = 1 }); // awakened, he is still the same
        // Meet is called directly, because Serve would clear the list and with it the cousin who
        // was just added.
        Meet(Lord, 0);
        Assert.Equal((true, "UI_BATTLE_COUSIN", "5"),
            (_game.IsShown("Prize2"), _popup._lbLord.Text, _popup._lbRewardItemBox2.lbItemDropRate.Text));

        // One hero in one place lacks both company and room, and the window names the missing
        // company first. With six in six places only the room is missing.
        Serve(heroes: 1, places: 1);
        Assert.Equal($"1/{HeroRules.Company}", _popup._lbLord.Text);
        Serve(heroes: 6, places: 6);
        Assert.Equal("6/6", _popup._lbLord.Text);

        void Serve(int heroes, int places)
        {
            User.Player.UpdateMaxRecruitHeroCount(places);
            User.Hero._listhero.Clear();
            for (var hero = 1; hero <= heroes; hero++)
                User.Hero.SetHero(new() { OwnerHeroID = hero, EHeroID = hero, IsRecruit = 1 });
            Meet(Lord, 0);
        }
    }

    /// <summary>Poor odds are the enemy's doing only where the ranks are full. Where they are not, the way to the recruits stands beside any odds.</summary>
    [Theory]
    [InlineData(2, 100, "UI_BATTLE_ODDS_GRIM", "UI_MENU_LINEUP")]
    [InlineData(2, 94, "UI_BATTLE_ODDS_GAPS", "lb_RecruitBtn")]
    [InlineData(8, 10, "UI_BATTLE_ODDS_FAIR", "lb_RecruitBtn")]
    [InlineData(8, 95, "UI_BATTLE_ODDS_FAIR", "UI_MENU_LINEUP")]
    public void Scouts_tell_an_army_with_gaps_from_a_strong_enemy(int odds, int soldiers, string verdict, string way)
    {
        using var texts = new KeyTexts(verdict, way);
        User.Hero.SetHero(new() { OwnerHeroID = 7, IsRecruit = 1, MaxSoldierCount = 100, SoldierCount = soldiers });
        // Hero 7 is the only one in the chosen formation, so his soldiers alone decide how full
        // the ranks are.
        User.BattleFormation.AddBattlePreset(new() { OwnerBattlePresetID = 1, IsSelected = 1, ListHero = [7] });
        User.BattleInfo.Odds = odds;
        Meet(Common, 0);
        Assert.Equal((verdict, way), (_popup._lbOdds.Text, _popup._btnLineUp.Text));
    }

    /// <summary>Levels above the army, and the share of its exploits.</summary>
    [Theory]
    [InlineData(-10, 1.5f, false)]
    [InlineData(0, 1, false)]
    [InlineData(8, 0.7f, true)]
    [InlineData(12, 0.3f, true)]
    public void The_weak_bring_little_exploit(int above, float ratio, bool isWarned)
    {
        var army = Tables.GetBattleArmyData(2001)!;
        User.Player._player.Level = Tables.GetBattleNpcReadonly(army.idx)!.NPCLevel + above;
        Meet(army.idx, 0);
        var expected = _popup.GetBattleExp();
        // The amount may be off by 1 for rounding. An army worth 1000 gives 700 to a player eight
        // levels above it.
        Assert.Equal(ratio * army.DefaultExploit, expected.Amount, 1f);
        Assert.Equal(ratio, expected.Ratio, 3);
        Assert.Equal(isWarned, _game.IsShown("Warning"));
    }

    [Fact]
    public void A_city_that_grows_meanwhile_is_promised_no_more_than_it_will_get()
    {
        var army = Tables.GetBattleArmyData(2001)!;
        User.Player._player.Level = Tables.GetBattleNpcReadonly(army.idx)!.NPCLevel;
        Meet(army.idx, 0);
        // The level rises while the window is open, and at eight levels above the army the share
        // is smaller. The label has to follow without a new choice.
        User.Player.UpdateLevel(User.Player.GetLevel() + 8, 1);
        Assert.Equal(CommonUtil.ConvNumToStr(_popup.GetBattleExp().Amount), _popup._lbRewardExploit.Text);
    }

    /// <summary>As the page of parties says, and as the server pays.</summary>
    [Theory]
    [InlineData(0, "2 ~ 6", "8 ~ 24", true)]
    [InlineData(1, "1 ~ 3", "4 ~ 12", false)]
    public void A_beast_that_was_hunted_today_promises_less(int raids, string insignia, string bread, bool hasChest)
    {
        var beast = Tables.GetBattleBoss(1)!;
        // With the player at the beast's own level, the number of raids is all that differs
        // between the rows.
        User.Player._player.Level = beast.NPCLevel;
        _popup.OnSelectBattleNode(new(new VoUdBattleInfo(beast.GetCombatCountKey(), false), null, beast));
        NetworkEventDispatcher.GetInstance().ScBattleCountAction(beast.GetCombatCountKey(), raids, 0);
        _game.Run(0.1);
        Assert.Equal((insignia, bread, hasChest), (_popup._lbRewardAwakenA.Text, _popup._lbRewardAwakenC.Text, _popup._lbRewardItemBox1.Object.ActiveSelf));
        // The exploit is divided by the raids including the coming one, so one earlier raid leaves
        // half; insignia and bread are halved too, and the chest is gone.
        Assert.Equal($"{beast.RequitalExploit / (raids + 1)}", _popup._lbRewardExploit.Text);

        NetworkEventDispatcher.GetInstance().ScBattleCountAction(beast.GetCombatCountKey(), beast.ConutryAttackCount, 0);
        Assert.False(_popup._btnOpenTeamBattleUI.isEnabled); // it has no fights left today
        // The first count is sent again to enable the button, as the tap below needs it.
        NetworkEventDispatcher.GetInstance().ScBattleCountAction(beast.GetCombatCountKey(), raids, 0);
        _game.Tap("OpenTeamBattleUI");
        Assert.Equal((false, beast.EBattleCityID), (_game.IsShown("VBattlePopup"), User.Player.GetLastCBattleID())); // the page of a new party begins with it
    }
}
