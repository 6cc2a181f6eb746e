/*
 * Checks the raid party pages: the terms a party shows, and how an open page reacts when the
 * guild, the day, the player's level or his raid pass changes. Most tests call Samples.Begin, open
 * a tab of the full-size window with sample parties, run a frame and fetch VPartyMainLogic. They
 * then change the player's data, raise an event where the change needs one, and read the same page
 * without opening it again.
 */
namespace Tamberlow.Game.Tests.UI;

[Collection(RunningGame.Name)]
public sealed class RaidPartyTests : IDisposable
{
    /// <summary>
    /// The player's guild; OwnGuild + 1 stands for a guild he does not belong to.
    /// </summary>
    const int OwnGuild = 7;

    readonly Headless _game = GameContent.Start("city");

    public void Dispose() => _game.Dispose();

    /// <summary>Everybody, one nation, or one guild may come.</summary>
    [Theory]
    [InlineData(1, OwnGuild, 0, "")]
    [InlineData(2, OwnGuild, 30, "FORCE_0002_NAME, Lv.30+")]
    [InlineData(3, OwnGuild, 15, "Night Watch, Lv.15+")]
    [InlineData(3, OwnGuild + 1, 0, "UI_RAID_OTHER_GUILD")]
    public void A_party_tells_whom_it_waits_for(int option, int guild, int level, string terms)
    {
        var player = User.Player;
        player.UpdateOwnerGuildID(OwnGuild);
        player.UpdateGuildName("Night Watch");
        using var texts = new KeyTexts("FORCE_0002_NAME", "UI_RAID_OTHER_GUILD");
        // Option 1 sets no terms, 2 names the nation and 3 the guild, followed by the lowest level
        // if there is one: 30 gives "Lv.30+". For another guild's party the refusal is shown in
        // place of the terms.
        Assert.Equal(terms, VPartyInfoTab.GetRestriction(new(100, 1, "Hild", option, 1, level, true, 2, guild, false)));
    }

    [Fact]
    public void Whom_his_guild_sends_away_cannot_wait_for_its_members_any_more()
    {
        Samples.Begin();
        User.Player.UpdateOwnerGuildID(OwnGuild);
        VMFullsizePopup.Instance!.Object.Add<PartySamples>().Open((int)Enums.TabIdx.TeamCreateTap);
        _game.RunFrame();
        var page = _game.Find<VPartyMainLogic>("VMFullsizePopup");
        _game.Tap(page._checkSameGuildOnly.Object);
        // The guild is taken from the player before the event is raised, so the page finds him
        // without one when it hears the news.
        User.Player.UpdateOwnerGuild(null);
        GuildEventDispatcher.GetInstance().OnReciveGuildBannedAction();
        // Disabling the box is not enough: it must also lose its tick, and the choice falls back
        // to no restriction so that one option stays chosen.
        Assert.Equal((false, false, true), (page._checkSameGuildOnly.Enabled, page._checkSameGuildOnly.IsChecked, page._checkNoRestriction.IsChecked));
    }

    [Fact]
    public void The_morning_leaves_the_beast_that_was_chosen_for_a_new_party()
    {
        Samples.Begin();
        VMFullsizePopup.Instance!.Object.Add<PartySamples>().Open((int)Enums.TabIdx.TeamCreateTap);
        _game.RunFrame();
        var page = _game.Find<VPartyMainLogic>("VMFullsizePopup");
        page._stageSelectPopup.Choose(StageGroupConfig.Instance.Get(1)!);
        // Read after the choice, so the comparison below fails if the reset puts another beast in
        // its place.
        var army = page._infoTab._lbRaidUnits.Text;
        NetworkEventDispatcher.GetInstance().DailyResetAction();
        Assert.Equal(army, page._infoTab._lbRaidUnits.Text);
    }

    [Fact]
    public void Who_plans_a_hunt_while_his_city_grows_reads_what_it_brings_now_and_may_ask_for_companions_of_its_level()
    {
        Samples.Begin();
        VMFullsizePopup.Instance!.Object.Add<PartySamples>().Open((int)Enums.TabIdx.TeamCreateTap);
        _game.RunFrame();
        var page = _game.Find<VPartyMainLogic>("VMFullsizePopup");
        var exploit = page._infoTab._lbRewardExploit.Text;
        var level = User.Player.GetLevel() + 5;
        // The level rises while the page is open, and no test step reopens it: the reward and the
        // limit for companions both have to follow by themselves.
        User.Player.UpdateLevel(level, 1);
        Assert.NotEqual(exploit, page._infoTab._lbRewardExploit.Text);
        Assert.Equal(level, page._minimumLevelCounter.GetLimit());
    }

    /// <summary>The shop with the passes opens from this page, and leads back to it.</summary>
    [Fact]
    public void A_raid_pass_makes_the_spoils_whole_while_the_party_is_looked_at()
    {
        Samples.Begin();
        var parties = VMFullsizePopup.Instance!.Object.Add<PartySamples>();
        parties.Open((int)Enums.TabIdx.TeamJoinTap);
        _game.RunFrame();
        var page = _game.Find<VPartyMainLogic>("VMFullsizePopup");
        // The attack must be counted before the party is looked at, because the text read next is
        // the reduced reward that the pass is compared with.
        User.BattleInfo.SetArmyAttackCount(Tables.GetBattleBoss(3)!.GetCombatCountKey(), 1);
        parties.Look();
        var halved = page._infoTab._lbRewardAwakenA.Text;
        User.Player.TimeRaidPackExpire = Clock.UtcNow.AddDays(7);
        // No event tells of the pass, so the page has to notice it on its own within 1.1 seconds.
        _game.Run(1.1);
        Assert.NotEqual(halved, page._infoTab._lbRewardAwakenA.Text);
    }

    [Theory]
    [InlineData(0, "UI_RAID_UNAVAILABLE")]
    [InlineData(2306, "UI_RAID_NO_PARTIES")]
    public void Who_cannot_hunt_yet_reads_why_and_is_offered_no_pass(int lastBeaten, string text)
    {
        Samples.Begin();
        using var texts = new KeyTexts("UI_RAID_UNAVAILABLE", "UI_RAID_NO_PARTIES");
        var window = VMFullsizePopup.Instance!;
        // The progress is set before the page opens, since the page decides by it which text to
        // show. A value of 0 means that nothing was beaten, and then the button for the pass stays
        // hidden.
        window.Object.Add<StageSamples>().Beat(lastBeaten);
        window.OpenLargePopup((int)Enums.TabIdx.TeamJoinTap);
        _game.RunFrame();
        var page = _game.Find<VPartyMainLogic>("VMFullsizePopup");
        Assert.Equal((text, lastBeaten > 0), (page._lbNoParties.Text, page._btnBuyPass.ActiveSelf));
    }
}
