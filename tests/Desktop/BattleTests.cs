/*
 * Fights battles in a running game against a test server, and checks the screen, the requests that
 * go out and what the server keeps. Many tests order the march directly through SMSendManager,
 * wait for VMBattlePlay and run the clock until the result panel opens; others go by the map and
 * its popup. The server decides the fight, so a test either accepts both outcomes or gives the
 * heroes a level that wins. Answers still on their way are awaited where the next check depends on
 * them.
 */
using Tamberlow.Server;

namespace Tamberlow.Desktop.Tests;

/// <summary>A stage battle from the order to march to the way back, with a server that decides it.</summary>
public sealed class BattleTests(CityGame city) : IClassFixture<CityGame>
{
    const int Army = 101;

    [Fact]
    public void A_battle_is_fought_watched_again_skipped_and_left()
    {
        var game = city.Enter(_ => { });
        User.Player._BattleArmy = new BattleNpcData(Army, null);
        var exploit = User.Player.GetExploit();
        SMSendManager.GetInstance().RequestSingleBattleStart(Army, false, false);
        game.Await(() => game.IsShown("VMBattlePlay"));
        Assert.False(game.IsShown("btn_skip"));
        game.Run(2);
        game.Tap("HeroStatusE0");
        Assert.True(game.IsShown("HeroBattleInfoPopup"));
        game.Back();
        Assert.False(game.IsShown("HeroBattleInfoPopup"));
        game.RunUntil(() => BattleResultPanel.IsOpen, 120);
        // A result above five is a victory, and exploit must rise after a victory and stay as it
        // was or fall after a defeat.
        Assert.Equal(User.ResourceBattleIsWin > 5, User.Player.GetExploit() > exploit);
        game.Run(5);
        // One number holds the outcome and its marks: 8 is a victory with 8 - 5 = 3 stars, while 3
        // is a defeat with three skulls.
        var marks = User.ResourceBattleIsWin is > 5 and var victory ? ("Star", victory - 5) : ("Skull", User.ResourceBattleIsWin);
        Assert.Equal(marks.Item2, Enumerable.Range(0, 5).Count(i => game.IsShown($"{marks.Item1}{i}")));

        CloseRewards(game);
        game.Tap("btnReplay");
        game.Run(1);
        Assert.False(BattleResultPanel.IsOpen);
        game.Tap("btn_skip");
        game.Run(1);
        Assert.True(BattleResultPanel.IsOpen);
        Assert.Equal(marks.Item1 == "Star", game.IsShown("btnDouble")); // the herald has not spoken yet

        game.Tap("btnRestart");
        game.Await(() => game.IsShown("VBattlePopup"));
        game.Tap("StartBattle");
        game.Await(() => !BattleResultPanel.IsOpen);
        city.AwaitAllAnswers();
        // The second battle is a real one again, so the skip button of the replay must be gone and
        // the countdown must be back.
        Assert.Equal((false, false, true), (game.IsShown("VBattlePopup"), game.IsShown("btn_skip"), game.IsShown("btn_countdown")));
        game.RunUntil(() => BattleResultPanel.IsOpen, 120);
        game.Run(5);
        game.Tap("btnExit");
        CloseRewards(game);
        game.Run(1);
        Assert.Equal((int)ScType.Battle, Tables.ScreenChange);
        Assert.Null(User.BattleInfo.BattleUserData);
        Tables.ScreenChange = (int)ScType.City;
        game.Run(1);
    }

    [Fact]
    public void Who_has_paid_for_quiet_has_his_spoils_doubled_without_the_herald()
    {
        var game = city.Enter(player =>
        {
            // The quiet ends a day, or 86,400,000 milliseconds, after the server's present time,
            // so it outlasts the battle.
            player.Quiet = new(0, city.Server.Server.World.Milliseconds + 86_400_000);
            // The button to double appears after a victory and not after a defeat, so the hero is
            // made strong enough to win.
            player.Heroes[0].SetLevel(40);
        });
        User.Player._BattleArmy = new BattleNpcData(Army, null);
        SMSendManager.GetInstance().RequestSingleBattleStart(Army, false, false);
        game.Await(() => game.IsShown("VMBattlePlay"));
        game.RunUntil(() => BattleResultPanel.IsOpen, 120);
        game.Run(5);
        game.Tap("btnDouble");
        city.AwaitAnswers();
        Assert.Contains("SBattle.REWARD_AD", city.Requests);
        game.EndBattle();
    }

    [Fact]
    public void Scouts_think_again_when_the_player_comes_back_from_his_barracks()
    {
        var game = city.Enter(player =>
        {
            player.Build(5);
            player.Raise(BuildingIdx.Barracks, 2);
        });
        Tables.ScreenChange = (int)ScType.Battle;
        game.Run(1);
        BattleEventDispatcher.GetInstance().BattleNpcSelectAction(new(Tables.GetBattleArmyData(Army), null));
        game.Await(() => game.IsShown("VBattlePopup"));
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Barracks, "", false, "");
        game.Run(1);
        VMLargePopup.Instance.UpgradeBuilding((int)BuildingIdx.Barracks);
        city.AwaitAllAnswers();
        Assert.Contains("Building.UPGRADE", city.Requests);
        // Opening the popup may have asked the scouts already. With the list emptied, a count
        // found below must come from the player's return.
        city.Requests.Clear();
        game.Back();
        Assert.Equal((false, true), (VMLargePopup.Instance!.IsOpen((int)BuildingIdx.Barracks), game.IsShown("VBattlePopup")));
        Assert.Contains("SBattle.COUNT", city.Requests);
        game.Back();
        Tables.ScreenChange = (int)ScType.City;
        game.Run(1);
    }

    [Fact]
    public void News_comes_when_the_player_has_left_the_result()
    {
        var game = city.Enter(_ => { });
        User.Player._BattleArmy = new BattleNpcData(Army, null);
        SMSendManager.GetInstance().RequestSingleBattleStart(Army, false, false);
        game.Await(() => game.IsShown("VMBattlePlay"));
        // Two pieces of news arrive during the battle and a third when the result is open. None
        // may cover the fight or its result, so all three have to wait.
        VMController.GetInstance()!.OnResultTradeSuccessful(510, "Valens");
        WelcomePopup.Open(User.Hero.GetAllActiveHeros()[0]);
        game.RunUntil(() => BattleResultPanel.IsOpen, 120);
        VMController.GetInstance()!.OnResultTradeSuccessful(620, "Hild");
        game.Run(5);
        Assert.True(ShownPopups.IsEmpty);
        game.Tap("btnExit");
        CloseRewards(game);
        // The news comes one at a time in the order of arrival, and the next appears after the one
        // before it is closed.
        foreach (var news in new[] { "VMMsgPopup_TradeSuccess", "WelcomePopup(Clone)", "VMMsgPopup_TradeSuccess" })
        {
            game.Run(0.5);
            Assert.True(game.IsShown(news));
            game.Back();
        }
        game.Run(0.5);
        Assert.True(ShownPopups.IsEmpty);
    }

    [Fact]
    public void Whoever_closes_the_game_in_a_battle_reads_how_it_ended()
    {
        var game = March(city.Enter(_ => { }));
        game.RunUntil(() => BattleResultPanel.IsOpen, 120);
        city.AwaitAnswers();
        game = March(city.Restart());
        Assert.Empty(Endings()); // that one was seen
        // This second battle is left after two seconds, before its result opens, so the restart
        // must leave exactly one letter about it. The first was watched to its result and left
        // none.
        game.Run(2);
        city.Restart();
        Assert.Equal([Tables.GetBattleNpcReadonly(Army)!.Name], Assert.Single(Endings()).Details);

        Headless March(Headless game)
        {
            User.Player._BattleArmy = new BattleNpcData(Army, null);
            SMSendManager.GetInstance().RequestSingleBattleStart(Army, false, false);
            game.Await(() => game.IsShown("VMBattlePlay"));
            return game;
        }

        // Looks into the server's own world and not into the game, and filters anew at each call,
        // so a letter written between two calls is found.
        IEnumerable<Letter> Endings() => city.Server.Server.World.Letters.Where(letter => letter.Kind is LetterKind.BattleWon or LetterKind.BattleLost);
    }

    [Fact]
    public void Spoils_of_a_battle_that_was_cut_short_do_not_come_with_the_next_farm()
    {
        var game = city.Enter(player =>
        {
            player.Build(20);
            player[AllResourceType.Soldier] = 20_000;
            player.Heroes[0].SetLevel(40);
        });
        User.Player._BattleArmy = new BattleNpcData(Army, null);
        SMSendManager.GetInstance().RequestSingleBattleStart(Army, false, false);
        game.Await(() => game.IsShown("VMBattlePlay"));
        // The server goes down while the battle is on the screen. The game falls back to the title
        // with a message, and the player has to sign in again before he can march to a farm.
        city.KillServer();
        city.ReviveServer();
        game.Await(() => Scene.Name == "Login" && game.IsShown("VMMsgPopup"));
        game.Run(0.3);
        game.Tap("Okbtn");
        game.EnterCity();
        game.DismissTheGuide();
        city.Enter();

        city.Tap("VBtnLocal");
        city.Tap("ButtonFarm");
        city.Tap(game.Find("VMResourceProductMap").GetAllBelow<VBtnFarm>().MinBy(farm => farm.Data.Level)!.Object.Name);
        game.Tap("btnAttack");
        game.Await(() => game.IsShown("VMBattlePlay"));
        game.RunUntil(() => BattleResultPanel.IsOpen, 200);
        // A button to double the reward here would belong to the battle that was cut short, not to
        // the farm.
        Assert.False(game.Find<BattleResultPanel>("ResultPopUp")._btnWatchAdForDoubleReward.Object.ActiveSelf);
        game.EndBattle();
    }

    [Fact]
    public void Whoever_signed_out_on_winter_s_road_finds_the_campaign_again()
    {
        city.Enter();
        // Winter is set as the last road before the restart; the battle screen must still open on
        // the campaign's map.
        GameDataManager.Road = SeasonIdx.Winter;
        var game = city.Restart();
        Tables.ScreenChange = (int)ScType.Battle;
        game.Run(0.5);
        Assert.True(game.IsShown("VMBattleMap"));
    }

    [Fact]
    public void Nobody_is_led_back_to_an_army_whose_road_has_closed_meanwhile()
    {
        var game = city.Enter(_ => { });
        GameDataManager.Road = SeasonIdx.Winter;
        User.Player._BattleArmy = new BattleNpcData(Army, null);
        SMSendManager.GetInstance().RequestSingleBattleStart(Army, false, false);
        game.Await(() => game.IsShown("VMBattlePlay"));
        game.RunUntil(() => BattleResultPanel.IsOpen, 120);
        game.Run(5);
        // The winter road closes while the result is still open. The restart button must then
        // bring a message, because the popup would offer an army that can no longer be reached.
        NetworkEventDispatcher.GetInstance().ScWinterEventCloseAction();
        game.Tap("btnRestart");
        city.AwaitAllAnswers();
        Assert.Equal((false, true), (game.IsShown("VBattlePopup"), game.IsShown("VMMsgPopup")));
    }

    [Fact]
    public void The_road_behind_a_beaten_lord_is_followed_at_once()
    {
        const int Lord = 106;
        var game = city.Enter(player =>
        {
            player.Build(12);
            player.Heroes.ForEach(hero => hero.SetLevel(40)); // the lord falls whatever the dice say
            // Marks the armies 101 to 105 as beaten: the range starts at 101 and has 106 - 101 = 5
            // numbers, so the lord himself is still to be beaten.
            player.Beaten.UnionWith(Enumerable.Range(Army, Lord - Army));
        });
        Tables.ScreenChange = (int)ScType.Battle;
        game.Await(() => game.IsShown("VMBattleMap"));
        game.Settle();
        SMSendManager.GetInstance().RequestSingleBattleStart(Lord, false, false);
        game.Await(() => game.IsShown("VMBattlePlay"));
        game.RunUntil(() => BattleResultPanel.IsOpen, 120);
        game.Run(5);
        game.Tap("btnExit");
        CloseRewards(game);
        game.Await(() => game.IsShown("VMMsgPopup"));
        city.AwaitAllAnswers();
        game.Tap("Okbtn");
        game.Run(1);
        // Confirming the message has moved the map on to the next city without a visit to another
        // screen.
        Assert.Equal(2, game.Find<VMBattleMap>("VMBattleMap")._eBattleCityId);
    }

    /// <summary>However often a lord has won today, he can be attacked once more.</summary>
    [Fact]
    public void Nobody_pays_to_attack_whom_he_has_not_beaten()
    {
        const int Lord = 106;
        var game = city.Enter(player =>
        {
            // The lord has been attacked five times today, but he is missing from the beaten
            // armies 101 to 105. StartBattle must therefore lead straight to the battle, without
            // the herald.
            player.Beaten.UnionWith(Enumerable.Range(Army, Lord - Army));
            player.Today.Attacks[Lord] = 5;
        });
        Tables.ScreenChange = (int)ScType.Battle;
        game.Await(() => game.IsShown("VMBattleMap"));
        game.Settle();
        game.Tap("BtnExpand");
        game.PressKey(Key.Enter);
        game.Run(0.5);
        Assert.False(game.IsShown("VBattlePopup")); // the talk comes first, and says that nothing is written
        game.Back();
        game.Back();

        game.PressKey(Key.Enter);
        game.Await(() => game.IsShown("VBattlePopup"));
        game.Tap("StartBattle");
        game.Await(() => game.IsShown("VMBattlePlay"));
    }

    [Fact]
    public void Scouts_are_asked_again_when_soldiers_are_hired_before_the_battle()
    {
        var game = city.Enter(player => player.Build(12));
        Tables.ScreenChange = (int)ScType.Battle;
        game.Await(() => game.IsShown("VMBattleMap"));
        game.Settle();
        game.PressKey(Key.Enter);
        game.Await(() => game.IsShown("VBattlePopup"));
        city.AwaitAllAnswers();
        city.Requests.Clear();
        // No frame is run between the new number of soldiers and the check, so the change itself
        // has to send the scouts' request.
        User.Player.UpdateSoldierCount(500);
        Assert.Contains("SBattle.COUNT", city.Requests);
    }

    /// <summary>For one more battle against an army that was fought too often today.</summary>
    static void CallHerald(Headless game)
    {
        // Returns half a second after the tap on StartBattleAd without waiting for a battle,
        // because the callers expect a message to stand in the way.
        Tables.ScreenChange = (int)ScType.Battle;
        game.Await(() => game.IsShown("VMBattleMap"));
        game.Settle();
        game.Tap(game.Find("VMBattleMap").GetAllBelow<NPCUnitNode>().Find(node => node.GameArmyInfo?.idx == Army)!.Object);
        game.Await(() => game.IsShown("VBattlePopup"));
        game.Run(0.5);
        game.Tap("StartBattleAd");
        game.Run(0.5);
    }

    [Fact]
    public void Nobody_hears_the_herald_out_for_an_army_that_must_rest()
    {
        var game = city.Enter(player =>
        {
            player.Beaten.Add(Army);
            player.Today.Attacks[Army] = 100;
            // The army has been fought too often and the troops must rest as well. The rest has to
            // be noticed first: a message appears, and the herald's count stays at 0.
            player.Tire(city.Server.Server.World, WaittingTimeType.Battle, Tables.GetWorldConfig().BattleTime, Tables.GetWorldConfig().BattleTime);
        });
        CallHerald(game);
        Assert.Equal((true, 0), (game.IsShown("VMMsgPopup"), User.AdCount.GetCount((int)AD_REWARD_ID.BATTLE_COUNT)));
    }

    [Fact]
    public void Whoever_would_rather_hire_first_has_not_heard_the_herald_for_nothing()
    {
        var game = city.Enter(player =>
        {
            player.Build(12);
            player.Beaten.Add(Army);
            player.Today.Attacks[Army] = 100;
            player.Quiet = new(0, city.Server.Server.World.Milliseconds + 86_400_000);
            // Five soldiers and an empty reserve raise the question whether to hire first. While
            // it is open the herald's count must still be 0; it becomes 1 when the player marches
            // all the same.
            player.Heroes[0].Soldiers = 5;
            player[AllResourceType.Soldier] = 0;
        });
        CallHerald(game);
        Assert.Equal((true, 0), (game.IsShown("VMMsgPopup"), User.AdCount.GetCount((int)AD_REWARD_ID.BATTLE_COUNT)));
        game.Tap("Answers/Okbtn");
        game.Await(() => game.IsShown("VMBattlePlay"));
        Assert.Equal(1, User.AdCount.GetCount((int)AD_REWARD_ID.BATTLE_COUNT));
    }

    /// <summary>Other heroes may wait for soldiers at home.</summary>
    [Fact]
    public void Who_still_leads_soldiers_can_fight_while_the_barracks_are_empty()
    {
        var game = city.Enter(player =>
        {
            player.Build(12);
            player.Recruit(135);
            player.Heroes[0].Soldiers = 100;
            player.Heroes[1].Soldiers = 0;
            player[AllResourceType.Soldier] = 0;
        });
        Assert.Equal((0, true), (User.Player.GetSoldierCount(), Check.GetInstance().IsCheckCanDoBattle(true)));
        // The reserve was empty before as well. Taking the last soldiers from the one hero in the
        // chosen formation is what turns the answer from yes to no.
        User.Hero.UpdateSoldierCount(User.BattleFormation.GetSelectedBattlePreset()!.GetOwnerHeros().Single(), 0);
        Assert.False(Check.GetInstance().IsCheckCanDoBattle(true));
        Assert.True(game.IsShown("VMMsgPopup"));
    }

    /// <summary>Research, rank and equipment with every strength and gem: what pages promise is what counts on the field.</summary>
    [Fact]
    public async Task A_troop_fights_as_its_hero_s_page_and_the_laboratory_say()
    {
        const int Sword = 8017, NextPiece = 10, Gem = 4001;
        const double Share = 0.03;
        var game = city.Enter(player =>
        {
            player.Build(30);
            player.Country = 3; // holds the city, which helps its own
            player.Heroes[0].Rebirths = 1;
            player.Heroes[0].SetLevel(20);
            // Gives each research a level equal to its own number, so that two of them mixed up
            // would give different strengths.
            for (var research = 1; research < player.Research.Length; research++)
                player.Research[research] = research;
            for (var piece = 0; piece < 6; piece++)
            {
                player.Give(AllResourceType.PartsItem, Sword + piece * NextPiece, 1);
                var worn = player.Items.First(item => item.Kind == Sword + piece * NextPiece);
                worn.Wearer = player.Heroes[0].Id;
                worn.Sockets[0] = Gem + piece * 10;
                worn.Abilities.Clear();
                // The six pieces share out the abilities in order, so none occurs twice: each
                // piece starts where the one before it ended. Abilities 7 to 14 except 9 are
                // shares and get 0.03; the others are plain amounts, so ability 3 gets 23.
                for (var ability = piece * VoUdItem.Abilities + 1; worn.Abilities.Count < VoUdItem.Abilities; ability++)
                    worn.Abilities.Add(new(ability, ability is >= 7 and not 9 and <= 14 ? Share : 20 + ability));
            }
        });
        var world = city.Server.Server.World;
        var army = await city.Server.Server.Queue.Do(() => world.FindPlayer(User.Player.GetNickName())!.GetArmy(world));
        // Builds the server's side of the battle afresh for a formation and takes its first troop.
        // Formation 0 gives the plain troop with which the others are compared.
        BattleUnit Troop(int formation)
        {
            army.FormationId = formation;
            return BattleSide.Of(Tables, army, isEnemy: false).Units[0];
        }

        var hero = User.Hero.GetAllActiveHeros()[0];
        var plain = Troop(0);
        var page = HeroStrength.Of(hero, Tables.GetHeroData(hero.EHeroID)!);
        Assert.Equal((hero.GetTotalLeadership(false), hero.GetTotalBrave(false), hero.GetTotalIntellect(false)),
            (plain.SumLeaderShip, plain.SumBrave, plain.SumInt));
        Assert.Equal(hero.GetMaxSoldierCount(false), plain.MaxSolderCount);
        // Pairs are made by position, so the page must list normal, skill and magic in this order.
        foreach (var (power, shown) in new[] { plain.Normal, plain.Skill, plain.Magic }.Zip(page))
        {
            // The shares are added before they multiply: a shown 100 with a bonus of 20 becomes
            // 120 * 1.08 = 129.6. The field adds the hero's level to the attack, so it is taken
            // off first; the defence has no such part. Rounding may cost up to 1.5.
            Assert.Equal((shown.Attack + shown.AttackBonus) * (1 + Share + 0.05), power.AttackDamage - hero.Level, 1.5);
            Assert.Equal((shown.Defence + shown.DefenceBonus) * (1 + Share + 0.05), power.DefenceDamage, 1.5);
        }

        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Lab, "UI_MENU_FORM", false, "");
        game.Run(0.1);
        foreach (var button in game.Find<VTechTap>("VMLargePopup")._dragListTab.GetButtons().Cast<VBtnTechTab>()
            .Where(button => button.ResearchData is not null))
        {
            var troop = Troop(Tables.GetBattleFormationData().First(formation => formation.EResearchID == button.ResearchData!.idx).idx);
            // An attack factor that grows from 1 to 1.2 is a gain of 0.2, and a defence factor
            // that falls from 1 to 0.9 is a gain of 0.1. The button must name the largest, here
            // 20.0%. The space before the number keeps 120.0% from passing for it.
            var gains = new[] { (troop.Normal, plain.Normal), (troop.Skill, plain.Skill), (troop.Magic, plain.Magic) }
                .SelectMany(pair => new[] { pair.Item1.AttackFactor / pair.Item2.AttackFactor - 1, 1 - pair.Item1.DefenceFactor / pair.Item2.DefenceFactor });
            Assert.EndsWith($" {gains.Max() * 100:N1}%", button.GetCurrentValueText(), StringComparison.Ordinal);
        }
    }

    /// <summary>The first victory over an army brings something more.</summary>
    static void CloseRewards(Headless game)
    {
        // Not every battle brings this popup, so callers may come here without knowing whether it
        // is open.
        if (game.IsShown("ResourceListPopup"))
            game.Find<ResourceListPopup>("ResourceListPopup").ResourceListPopupClose();
        game.Run(0.5);
    }
}
