/*
 * Takes raid parties through the game's pages against the running server, from founding and
 * gathering to the battle and the way back. Tests enter as a player made ready by Equip, open the
 * list with OpenParties and tap on from there. Comrades come as the server's time passes, so
 * PassUntilAsync moves it on and lets the client take in the answers until the awaited thing has
 * happened. The party is then read from User.ConfederationBattle and its odds from
 * User.BattleInfo.RaidOdds, both static.
 */
namespace Tamberlow.Desktop.Tests;

/// <summary>A raid from the call for comrades to the way home.</summary>
public sealed class RaidTests(CityGame city) : IClassFixture<CityGame>
{
    const int Beast = 1, Level = 18;

    /// <summary>The page has no place in the game yet.</summary>
    const string Page = """
        <Object Component="TeamCreateTab">
          <Label Name="lb_GROUPBOSS_1_NAME" />
          <Label Name="UI_TEAM_SETNUMBER" />
          <Sprite Name="TEAM_CreateBtn" Component="BoxCollider" Size="400 104" At="0 -300 -900" />
          <Object Name="Tap2"><Object Name="CheckBox">
            <CheckBox Name="Checkbox1" StartsChecked="true" /><CheckBox Name="Checkbox2" /><CheckBox Name="Checkbox3" />
            <CheckBox Name="Checkbox4" StartsChecked="true" />
          </Object></Object>
        </Object>
        """;

    /// <summary>
    /// The army in front of the lair counts as beaten, since that is what opens the beast to a
    /// party.
    /// </summary>
    static void Equip(Server.Player player)
    {
        player.Build(Level);
        player.Recruit(135);
        player.Heroes.ForEach(hero => hero.SetLevel(Level));
        player.Beaten.Add(Tables.GetBattleBoss(Beast)!.FrontEBattleArmyID);
        player[AllResourceType.MilitaryCommand] = 5;
        player[AllResourceType.Soldier] = 9_000;
    }

    /// <summary>
    /// Looks before it lets any time pass, so nothing moves if the thing has already happened. It
    /// gives up after 600 seconds of the server's time. Conditions that read the current room need
    /// a party to exist already.
    /// </summary>
    async Task PassUntilAsync(Func<bool> happened)
    {
        for (var second = 0; !happened(); second++)
        {
            Assert.True(second < 600, "Nobody comes.");
            await city.Server.PassAsync(TimeSpan.FromSeconds(1));
            city.AwaitAnswers();
        }
    }

    /// <summary>
    /// Loading has to be over before the menu can be tapped. The answers are in on return, so
    /// callers may use the list of parties at once.
    /// </summary>
    void OpenParties(Headless game)
    {
        city.AwaitLoading();
        game.Tap("Anchor/Open");
        game.Tap("VBtnRaid");
        city.AwaitAnswers();
    }

    [Fact]
    public void Who_may_hunt_nothing_yet_learns_what_opens_the_first_lair()
    {
        var game = city.Enter(player =>
        {
            Equip(player);
            // Takes back the victory that Equip has entered, which closes the first lair again.
            player.Beaten.Clear();
        });
        OpenParties(game);
        game.Tap("btnCreate");
        city.AwaitAnswers();
        // No raid has been used up, so the reason shown below can only be the closed lair.
        Assert.Equal("3/3", game.TextOf("Raids/Value"));
        Assert.True(game.IsShown("WhyNot"));
        Assert.False(game.Find<UILabelButton>("btnCreateConfirm").Selected);
    }

    [Fact]
    [Trait("Category", "Journey")]
    public async Task A_beast_is_chosen_comrades_come_and_the_party_brings_home_its_spoils()
    {
        var game = city.Enter(player =>
        {
            Equip(player);
            player.Beaten.Add(Tables.GetBattleBoss(Beast + 1)!.FrontEBattleArmyID); // the page offers none that is too strong
        });
        await RaidAsync(game, left: "3/3");
        // Enters again without a setup: 2/3 shows that the first raid was counted and that the
        // count outlasts a new entry.
        await RaidAsync(city.Enter(), left: "2/3");
    }

    async Task RaidAsync(Headless game, string left)
    {
        OpenParties(game);
        game.Tap("btnCreate");
        city.AwaitAnswers();
        // Before the party is founded the odds are told for a full one of five; afterwards they
        // follow the number who have really come.
        Assert.Equal((left, TellOdds(players: 5)), (game.TextOf("Raids/Value"), game.TextOf("Odds")));
        game.Tap("btnCreateConfirm");
        game.Await(() => game.IsShown("btnStartRaid"));
        // The colour tags are part of the label's text. The founder is alone at first, with five
        // places in all.
        Assert.Equal("[FF6E6E]1[-] / 5", game.TextOf("HeadCount"));
        await PassUntilAsync(() => User.ConfederationBattle.GetCurrentJoinRoom()!.GetUserSize() >= 3);
        city.AwaitAnswers();
        // The size is read again instead of expecting 3, because the wait above ends at three or
        // more.
        Assert.Equal(TellOdds(User.ConfederationBattle.GetCurrentJoinRoom()!.GetUserSize()), game.TextOf("Odds"));
        var exploit = User.Player.GetExploit();
        game.Tap("btnStartRaid");
        game.Await(() => game.IsShown("VMMultiBattlePlay"));
        game.Back();
        Assert.False(game.IsShown("EndMsgPopup"));
        game.RunUntil(() => BattleResultPanel.IsOpen, 3_000); // no figure moves here: the board waits for each in vain
        // The outcome of the battle is left open: a victory must have raised the exploit, and
        // anything else must not.
        Assert.Equal(User.CorpBattleIsWin == MultiBattleResult.AttackersWon, User.Player.GetExploit() > exploit);
        game.Run(5);
        game.Tap("btnExit");
        game.Run(1);
        Assert.Equal((int)ScType.City, Tables.ScreenChange);
        // The data is static and would otherwise still be there when the second raid begins.
        Assert.Null(User.BattleInfo.NPCBattleMultiUserData);
    }

    /// <summary>
    /// Checks first that the stored odds belong to this beast and this number of players, so odds
    /// left over from an earlier size fail here and not as a puzzling difference in the text.
    /// </summary>
    static string TellOdds(int players)
    {
        Assert.Equal((Beast, players), (User.BattleInfo.RaidOdds.Beast, User.BattleInfo.RaidOdds.Players));
        return CommonUtil.ConvTagMsg(L10N.GetLang("UI_RAID_WINS"), User.BattleInfo.RaidOdds.Odds!, players);
    }

    [Fact]
    public async Task Recruits_who_come_while_the_party_gathers_change_its_odds()
    {
        var game = city.Enter(player =>
        {
            Equip(player);
            // Strong heroes with just 20 soldiers each and none in reserve leave room for recruits
            // to improve the odds.
            player.Heroes.ForEach(hero =>
            {
                hero.SetLevel(60);
                hero.Soldiers = 20;
            });
            player[AllResourceType.Soldier] = 0;
            player[AllResourceType.Food] = 100_000;
        });
        OpenParties(game);
        game.Tap("btnCreate");
        city.AwaitAnswers();
        game.Tap("btnCreateConfirm");
        game.Await(() => game.IsShown("btnStartRaid"));
        await PassUntilAsync(() => User.ConfederationBattle.GetCurrentJoinRoom()!.GetUserSize() >= 2);
        city.AwaitAllAnswers();
        // Taken once all answers are in, so that the later rise comes from the recruits and not
        // from a comrade's late arrival.
        var before = User.BattleInfo.RaidOdds.Odds;
        game.Tap("btnStartRaid"); // which asks whether so few shall march
        // Declining to march with so few leads on to the page for recruits, not back to the party.
        city.Tap("CancelBtn");
        Assert.True(game.IsShown("RecruitPopup"));
        city.Tap("RecruitBtn");
        Assert.True(User.BattleInfo.RaidOdds.Odds > before);
    }

    [Fact]
    public async Task A_party_of_others_is_joined_and_left()
    {
        await using var founder = city.Meet("Hild", Equip);
        // The founder is a second player without pages, so the party is made by the bare command.
        await founder.AskAsync("CBATTLE_MAKEROOM", "CBattle.MAKEGAMEROOM", new() { { "C1", Beast }, { "C2", 0 }, { "C3", 1 }, { "C4", false } });
        var game = city.Enter(Equip);
        OpenParties(game);
        // A room bears the id of its founder, and its place in the list names the button. If the
        // room were missing, the index of -1 would name no row.
        game.Tap($"btnPartyList{User.ConfederationBattle.GetBattleRoomList().FindIndex(room => room.RoomID == founder.Player)}/Party");
        game.Run(0.2);
        game.Tap("btnJoinParty");
        game.Await(() => game.IsShown("btnWithdraw"));
        // Who has merely joined may leave, but is offered no button to send others away.
        Assert.False(game.IsShown("btnKick"));
        game.Tap("btnWithdraw");
        game.Await(() => game.IsShown("btnCreate"));
        Assert.Null(User.ConfederationBattle.GetCurrentJoinRoom());
    }

    [Fact]
    public async Task Nobody_is_called_to_a_party_without_a_free_place()
    {
        var game = city.Enter(Equip);
        OpenParties(game);
        game.Tap("btnCreate");
        city.AwaitAnswers();
        // Turns off the start at a full party. Otherwise the last comrade would set off the
        // battle, as the next test shows, before anybody could tap the invitation.
        game.Tap("WhenFull");
        game.Tap("btnCreateConfirm");
        game.Await(() => game.IsShown("btnInvite"));
        await PassUntilAsync(() => User.ConfederationBattle.GetCurrentJoinRoom()!.GetUserSize() == Tables.GetBattleBoss(Beast)!.MaxPlayerCount);
        city.Requests.Clear();
        city.Tap("btnInvite");
        // This passes for any name that isn't in the list, so the text must match the chat command
        // letter for letter, odd spelling included.
        Assert.DoesNotContain("Chattting.SENDMSG", city.Requests);
    }

    [Fact]
    public async Task A_full_party_calls_its_founder_away_from_another_battle()
    {
        var game = city.Enter(Equip);
        OpenParties(game);
        game.Tap("btnCreate");
        city.AwaitAnswers();
        game.Tap("btnCreateConfirm");
        game.Await(() => game.IsShown("btnStartRaid"));
        // Leaving the page doesn't dissolve the party: it goes on filling while its founder fights
        // elsewhere.
        game.Back();
        Tables.ScreenChange = (int)ScType.Battle;
        game.Await(() => game.IsShown("VMBattleMap"));
        game.Settle();
        game.Tap(game.Find("VMBattleMap").GetAllBelow<NPCUnitNode>()
            .Find(node => node is { IsAvailable: true, IsCleared: false, GameArmyInfo: not null })!.Object);
        game.Await(() => game.IsShown("VBattlePopup"));
        game.Tap("StartBattle");
        game.Await(() => game.IsShown("VMBattlePlay"));
        // Nobody taps anything here; the last comrade's coming must itself replace the battle on
        // the screen with the raid.
        await PassUntilAsync(() => game.IsShown("VMMultiBattlePlay"));
        game.RunUntil(() => BattleResultPanel.IsOpen, 3_000);
        game.Run(5);
        game.Tap("btnExit");
        game.Run(1);
        // The way back leads to the battle map, from where the founder was called, and not to the
        // city as after a raid begun there.
        Assert.Equal((int)ScType.Battle, Tables.ScreenChange);
        Assert.Equal(0, VMController.GetInstance()!.Object.GetBelow<VUIScreenMessage>()!.SubMessage.Alpha); // who has come to the party is no news any more
        // With what the first victory brought.
        await city.Server.ChangeAsync(User.Player.GetNickName(), player => Assert.Equal(player[AllResourceType.Coin], User.Player.GetCoin()));
    }

    [Fact]
    public void The_plain_page_founds_a_party_too()
    {
        var game = city.Enter(Equip);
        using var template = GameContent.AddTemplate("Test/TeamCreateTab", Page);
        // The beast is set before the page is created, as the page is handed no other hint of
        // which one to hunt.
        User.Player.SetPlayBattleEArmyData(new BattleNpcData(-1, Tables.GetBattleBoss(Beast)));
        var page = Prefabs.Create<TeamCreateTab>("Test/TeamCreateTab", VMController.GetInstance()!.Object);
        game.Run(0.1);
        Assert.Equal("2 - 5", game.TextOf("UI_TEAM_SETNUMBER"));
        game.Tap("TEAM_CreateBtn");
        game.Await(() => game.IsShown("btnDisband"));
        // Unlike in the test of the invitation nothing was switched off, so the party is to start
        // by itself.
        Assert.True(User.ConfederationBattle.GetCurrentJoinRoom()!.AutoStart);
        // The page hangs below the controller of a game that other tests share, so it must not
        // stay behind.
        page.Object.Destroy();
    }
}
