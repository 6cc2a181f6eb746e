/*
 * Checks the lists, the hall, the board and the member list of the guild pages for players of
 * different ranks. GuildSamples is added to the full-size popup and fills the shared User.Guild as
 * it opens a page. The tests then change that data, announce the change through a dispatcher or a
 * server reply, and read the rows again with Shown. Setting the data comes before announcing it,
 * since the open page is redrawn from the data.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>What the guilds' pages offer, and to whom.</summary>
[Collection(RunningGame.Name)]
public sealed class GuildScreenTests : IDisposable
{
    /// <summary>
    /// The guild meant by 3 has the ID 4, as IsFull shows.
    /// </summary>
    const int Full = 3;

    readonly Headless _game = GameContent.Start();
    readonly GuildSamples _guilds;

    public GuildScreenTests() => _guilds = _game.Show("Popup/VMFullsizePopup").Add<GuildSamples>();

    static DaoUdGuild Store => User.Guild;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The rows are looked up at each call, so the result also fits after a refresh.
    /// </summary>
    List<T> Shown<T>() where T : BaseDragButton => _guilds.Object.GetAllBelow<T>();

    [Fact]
    public void A_full_guild_is_listed_only_for_those_who_look_for_it_or_have_asked_it()
    {
        // With -1 no guild has been asked, so the full one is missing until FreePlaces is tapped,
        // and then its button is grey.
        _guilds.Find(-1);
        Assert.DoesNotContain(Shown<VBtnGuildList>(), IsFull);
        _game.RunFrame();
        _game.Tap("FreePlaces");
        Assert.False(Shown<VBtnGuildList>().Find(IsFull)!._btnPrimary.Selected);

        _guilds.Find(Full);
        Assert.True(IsFull(Shown<VBtnGuildList>()[0]));
        // The guild that was asked comes first and its button works, while that of the next row
        // does not.
        Assert.Equal([true, false], Shown<VBtnGuildList>().Take(2).Select(row => row._btnPrimary.Selected)); // but to take the question back

        static bool IsFull(VBtnGuildList row) => row.GuildData.OwnerGuildID == Full + 1;
    }

    [Theory]
    [InlineData(5, 4, true, "UI_GUILD_PROMOTION_EXPLAIN")]
    [InlineData(5, 5, false, "UI_GUILD_PROMOTION_EXPLAIN3")]
    [InlineData(6, 1, false, "UI_GUILD_PROMOTION_EXPLAIN2")]
    public void Whoever_has_given_enough_may_rise_but_not_to_master(int rank, int place, bool may, string explanation)
    {
        // Rank 5 may rise from place 4 but not from place 5, and rank 6 not even from place 1.
        using var texts = new KeyTexts(explanation);
        _guilds.Enter(rank);
        // Enter fills the guild, so the place is changed after it, and the refresh makes the hall
        // read it.
        Store.GetPlayerGuildMember()!.Ranking = place;
        GuildEventDispatcher.GetInstance().OnReciveGuildMemberListRefreshAction();
        var hall = _game.Find<VGuildIntroTab>("VGuildIntroTab(Clone)");
        Assert.Equal((may, explanation), (hall._btnPromotion.isEnabled, hall._lbPromotionExplain.Text));
    }

    [Theory]
    [InlineData(2, 1)]
    [InlineData(4, 5)]
    public void Members_take_back_what_they_said_and_officers_what_anybody_said(int rank, int count)
    {
        _guilds.Enter(rank);
        // Of the five opinions a member of rank 2 may delete one, and an officer of rank 4 all
        // five.
        _guilds.ReadBoard();
        Assert.Equal(count, Shown<BtnMembersOpinion>().Count(opinion => opinion._btnDelete.ActiveSelf));
        Assert.Equal("Nestor of Kelos", Shown<BtnMembersOpinion>()[0]._lbName.Text);
    }

    [Fact]
    public void Whoever_becomes_an_officer_while_he_reads_the_board_keeps_it_in_order_at_once()
    {
        _guilds.Enter(2);
        _guilds.ReadBoard();
        // The promotion comes as a server reply while the board is open. The board is not read
        // again, so the rows in view must gain their buttons by themselves.
        SMReceiveManager.GetInstance().netReciveGuild.ScGuildTitleUpgrade(new GuildRankChanged { Member = User.Player.GetOwnerPlayerID(), Rank = 4 });
        Assert.All(Shown<BtnMembersOpinion>(), opinion => Assert.True(opinion._btnDelete.ActiveSelf));
    }

    [Fact]
    public void What_was_said_a_year_ago_today_was_not_said_today()
    {
        _guilds.Enter(2);
        _guilds.ReadBoard();
        // Day and month are those of today, so a comparison that left out the year would show a
        // time instead of a date.
        var then = Clock.UtcNow.AddYears(-1);
        var opinion = Store.GetOpinionList()[0];
        opinion.InsertTime = new DateTimeOffset(then, TimeSpan.Zero).ToUnixTimeMilliseconds();
        GuildEventDispatcher.GetInstance().OnReciveGuildListUpdateAction();
        Assert.StartsWith($"{then.Year}.", Shown<BtnMembersOpinion>().Single(row => row.Info == opinion)._lbDate.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void Whoever_reads_the_list_for_hours_is_still_there()
    {
        using var texts = new KeyTexts("UI_GUILD_LASTMINUTE", "UI_GUILD_LASTHOUR");
        _guilds.Object.Add<MemberSamples>().Open(2);
        // The player's own last visit is moved back five hours, yet his row must speak of minutes.
        // Both texts are registered, so a wrong one would be seen as well.
        Store.GetGuildMember().Find(DragGuildMemberButton.IsOneself)!.LastConnectTime -= (long)TimeSpan.FromHours(5).TotalMilliseconds;
        GuildEventDispatcher.GetInstance().OnReciveGuildMemberListRefreshAction();
        Assert.Equal("UI_GUILD_LASTMINUTE", Shown<DragGuildMemberButton>().Find(row => DragGuildMemberButton.IsOneself(row.Info!))!._lbLastStatus.Text);
    }
}
