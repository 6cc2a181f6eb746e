/*
 * Fills the guild's hall from what User.Guild knows, and sends the player's wishes to the server.
 * Initialize hands _reply the requests for members, notice and applicants, then draws what is
 * there already. The guild events lead to OnRefreshGuildInfo, which redraws the sign, the upgrade,
 * the promotion and the table of ranks together. Upgrade and promotion change nothing here: they
 * ask the player, send a request, and the result is seen at a later redraw. The names in the table
 * are GuildMembersRankHeirarchyButton rows.
 */
namespace Tamberlow.UI;

/// <summary>The guild's hall: who the guild is, what its master has to say, where the player stands and who stands above.</summary>
public sealed class VGuildIntroTab : BaseTab
{
    /// <summary>The room for a text beside the button, and without it.</summary>
    const float Beside = 400, Alone = 680;

    /// <summary>So few leave the table empty.</summary>
    const int Few = 2;

    /// <summary>Stands in for the hall until it is known which guild this is.</summary>
    public FirstReply _reply = null!;
    public VGuildInfoSection _section = null!;
    public UILabelButton _btnUpgrade = null!, _btnPromotion = null!;
    public Label _lbUpgrade = null!, _lbRank = null!, _lbPromotionExplain = null!;
    public SceneObject _btnOpinions = null!, _btnSendMail = null!;
    public DragListTab _rankHierarchy = null!;
    public GuildMembersOpinionPopup _opinionPopup = null!;

    /// <summary>At an empty table: how many seats are free, and how they fill.</summary>
    public SceneObject _seats = null!, _btnWhoAsks = null!, _bar = null!;
    public Label _lbSeats = null!;

    static DaoUdGuild Store => User.Guild;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        _reply.Ask(() =>
        {
            Server.SendGuild.CsGuildMemeberList(0);
            Server.SendGuild.CsGetGuildNotice();
            Server.SendGuild.CsGuildRequestList(0);
        });
        // What the store still holds is shown at once; if it lacks the guild or the member, this
        // does nothing and an event draws the hall later.
        OnRefreshGuildInfo();
    }

    protected override void OnCreated()
    {
        ReadNotices(VGuildMemberTab.Notification);
        var events = GuildEventDispatcher.GetInstance();
        // These events share one full redraw, so the replies may come in any order.
        this.Hear(events.OnReciveGuildNoticeInfo, OnRefreshGuildInfo);
        this.Hear(events.OnReciveGuildMemberList, OnRefreshGuildInfo);
        this.Hear(events.OnReciveGuildMemberListRefresh, OnRefreshGuildInfo);
        this.Hear(events.OnReciveGuildRegMemberListRefresh, OnRefreshGuildInfo);
        this.Hear(events.OnReciveGuildMarkLevelUp, OnRefreshGuildInfo);
        _btnUpgrade.Object.OnClick(_ => AskForUpgrade());
        _btnPromotion.Object.OnClick(_ => AskForPromotion());
        _btnOpinions.OnClick(_ => _opinionPopup.OpenPopup());
        _btnSendMail.OnClick(_ => SendMailPopup.WriteToGuild());
        _btnWhoAsks.OnClick(_ => VMFullsizePopup.Instance?.OpenLargePopup((int)TabIdx.GuildMemberTap));
    }

    void OnRefreshGuildInfo()
    {
        // Both records are needed below. Until the store has the two of them, the hall is left
        // untouched and _reply is not told of any content.
        if (Store.GetPlayerGuild() is not { } guild || Store.GetPlayerGuildMember() is not { } member)
            return;
        _reply.Show(isThereAnything: true);
        _section.UpdateInfo(guild);
        ShowUpgrade(guild);
        ShowPromotion(member);
        UpdateGuildRankHeirarchy(guild);
    }

    void ShowUpgrade(VoUdGuild guild)
    {
        var next = FindNextFrame();
        // The guild is known here, so no next frame means that its level is the last in the table.
        _btnUpgrade.Object.SetActive(next is not null);
        if (next is null)
        {
            _lbUpgrade.Text = L10N.GetLang("UI_GUILD_FRAME_BEST");
            return;
        }
        _btnUpgrade.Text = CommonUtil.ConvNumToStr(next.NeedPoint);
        // IncreaseCount is a total for each level, so the text names the difference: from 10 to 15
        // it promises 5 more. A level without an entry counts as 0.
        _lbUpgrade.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_GUILD_FRAME"),
            next.IncreaseCount - (Tables.GetGuildMarkUpgradeInfor(guild.MarkLevel)?.IncreaseCount ?? 0));
    }

    /// <summary>The next rank, if the player has donated enough for it, or else what stands in the way.</summary>
    void ShowPromotion(VoUdGuildMember member)
    {
        _lbRank.Text = TitleOf(member.EGuildTitleID);
        var next = Tables.GetGuildTitle(member.EGuildTitleID + 1);
        // A rank without a NeedRanking above 0 asks for nothing. Otherwise the member's ranking
        // must be below it: with 10 needed, 9 is enough and 10 is not.
        var mustGive = next?.NeedRanking > 0 && member.Ranking >= next.NeedRanking;
        _btnPromotion.Object.SetActive(next is not null);
        _lbPromotionExplain.Wrap = next is null ? Alone : Beside;
        // Ranks above Second cannot be asked for, so the button stays visible but disabled.
        // Without a next rank the comparison with null is false as well.
        _btnPromotion.isEnabled = next?.idx <= VoGdGuildTitle.Second && !mustGive;
        // The cases go from the strongest to the weakest: no rank left, then a ranking that falls
        // short, then a rank that is out of reach by asking. Only the last text invites the player
        // to go on.
        _lbPromotionExplain.Text = next is null ? L10N.GetLang("UI_GUILD_PROMOTION_NONE")
            : mustGive ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_GUILD_PROMOTION_EXPLAIN3"), next.NeedRanking, member.Ranking)
            : next.idx > VoGdGuildTitle.Second ? L10N.GetLang("UI_GUILD_PROMOTION_EXPLAIN2")
            : CommonUtil.ConvTagMsg(L10N.GetLang("UI_GUILD_PROMOTION_EXPLAIN"), L10N.GetLang(next.Name));
    }

    static string TitleOf(int rank) => L10N.GetLang(Tables.GetGuildTitle(rank)?.Name);

    /// <summary>The members' names below their ranks, the highest first.</summary>
    void UpdateGuildRankHeirarchy(VoUdGuild guild)
    {
        // Emptied once here; the panels below are added with clean: false, so that each rank joins
        // those before it.
        _rankHierarchy.CleanList();
        for (var rank = VoGdGuildTitle.Master; rank > 0; rank--)
        {
            List<string> names = [.. Store.GetGuildMember(rank).Select(member => member.MemberName)];
            // The master has a name in the guild's own record, so the top rank is shown even when
            // the member list has nobody for it. Other ranks without members are left out.
            if (names.Count == 0 && rank == VoGdGuildTitle.Master)
                names = [guild.MasterNickName];
            if (names.Count == 0)
                continue;
            var section = MultiButtonsDragPanel_FlexibleSize.GetNewDragPanel("DraggableBox_GuildMembersRank",
                "MembersRank", [$"Label_LocalName_{guild.ECountryTypeID:D2}", TitleOf(rank)], null);
            _rankHierarchy.AddCustomPanel(names, section, "BtnMembersName", clean: false);
        }
        _rankHierarchy.SetInitialPosition();
        var members = VGuildInfoSection.CountMembers(guild);
        // Two members of 30 show the free seats, 28 of them; two of two show the bar, since nobody
        // else could come.
        var isEmpty = members <= Few && members < guild.MaxMemberCount;
        _seats.SetActive(isEmpty);
        _bar.SetActive(!isEmpty);
        _lbSeats.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_GUILD_SEATS"), guild.MaxMemberCount - members);
    }

    /// <summary>Somebody else may pay for the frame while the player is asked. The one after it has a price of its own.</summary>
    static void AskForUpgrade()
    {
        if (FindNextFrame() is { } next)
            Check.Ask(L10N.GetLang("UI_GROUPINFORMATION_CONFIRM"), "", AllResourceType.Point, next.NeedPoint, () =>
            {
                // Looked up again after the player agrees. If another member has bought level 3
                // meanwhile, the next is 4, and the player is asked anew with its price; if none
                // is left, nothing more happens.
                if (FindNextFrame() == next)
                    Server.SendGuild.CsGuildMarkUpgrade();
                else
                    AskForUpgrade();
            });
    }

    /// <summary>
    /// Null without a guild, and also when the table has no level after the present one.
    /// </summary>
    static VoGdGuildMarkLevel? FindNextFrame() => Store.GetPlayerGuild() is { } guild ? Tables.GetGuildMarkUpgradeInfor(guild.MarkLevel + 1) : null;

    /// <summary>
    /// Counts on a known member: ShowPromotion, which shows the button, is only reached with one.
    /// </summary>
    static void AskForPromotion() => Notice.AskText(
        CommonUtil.ConvTagMsg(L10N.GetLang("UI_GUILD_PROMOTION_ASK"), TitleOf(Store.GetPlayerGuildMember()!.EGuildTitleID + 1)),
        Server.SendGuild.CsGuildMemberTitleUpgrade);
}

/// <summary>A member's name below the rank.</summary>
public sealed class GuildMembersRankHeirarchyButton : ListButton<string>
{
    public Label _lbName = null!;
    public int btnHeight;

    /// <summary>
    /// The same for a long name as for a short one, unlike the opinions, which grow with their
    /// lines.
    /// </summary>
    public override int GetButtonHeight() => btnHeight;

    protected override void Show(string name) => _lbName.Text = Label.Literal(name);
}
