/*
 * Fills the panels of the harbour window: what the harbour pays, the player's own share, the
 * declaration of war and the queue of fights. UpdateUI runs ShowWorth, UpdateDeclaredUI, ShowShare
 * and RefreshAppliedList on every redraw, so they must bear being repeated, and they need portData
 * to be set. WhyNoShare and WhyNoWar return the first obstacle as text, or null, and the buttons
 * are shown only on null. Claiming and declaring are requests to the server; what the panels show
 * is read from the user's data again at each redraw.
 */
namespace Tamberlow.UI;

// What the steps between two wars show: the harbour's worth and today's share, the declarations, and the fights.
public sealed partial class VPortPopup
{
    public UILabelButton _btnInfo = null!, _btnReward = null!, _btnClaim = null!;
    /// <summary>
    /// Runs parallel to the buttons in SelectSubState: info, reward, claim. A change of order or
    /// number must be made in both.
    /// </summary>
    public SceneObject[] panelStandBySubStates = [];

    /// <summary>Coin, food and gold of every day, twice; and coin, food, exploit, fame and gold for the winners.</summary>
    public Label[] lbPortRewardFigures = [], lbPortRewardFigures_Tab3 = [], lbVictoryRewardFigurees = [];
    public Label lbGuildTitle = null!, lbRewardCount = null!, lbPanelNotAvailableBecause = null!;
    public UILabelButton btnClaimReward = null!;

    /// <summary>What a declaration will take, for those who plan ahead: members, the guild's money, and how often each may win.</summary>
    public Label[] _needs = [];

    public Label lbRequiredKorvantMembers = null!, lbBattleCount = null!, lbCurrentKorvantFund = null!, lbChanllengersCount = null!, lbReasonNoButton = null!;
    public UILabelButton btnCoin = null!, btnGold = null!, btnApplyPortWar = null!;
    /// <summary>
    /// The first keeps the order of appliedList, the second is sorted by the start of the fights.
    /// Guilds beyond the number of rows are not shown.
    /// </summary>
    public VBtnPortWarAppliedGuild[] guildListApplied = [], _queue = [];

    /// <summary>The holder, beside the guild that attacks next or alone when all fights are over.</summary>
    public VBtnPortWarAppliedGuild guildListDefending = null!, guildListDefending_04 = null!, guildListChallenger = null!;
    public Label timeRemainForNextFight = null!;
    public SceneObject toggleWarInProgress = null!, _allOver = null!, guildListToggle = null!, guildListToggleEmpty = null!;

    /// <summary>
    /// True for the player's own gold, false for the guild's fund. UpdateDeclaredUI hands it back
    /// to ChoosePayment, so a redraw keeps the choice.
    /// </summary>
    bool isPointChecked;

    void SelectSubState(UILabelButton chosen)
    {
        UILabelButton[] buttons = [_btnInfo, _btnReward, _btnClaim];
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i]._spIcon!.SpriteName = buttons[i] == chosen ? Chosen : Other;
            panelStandBySubStates[i].SetActive(buttons[i] == chosen);
        }
    }

    /// <summary>
    /// All but the points grow with the player's level: at level 10 a CoinPN of 30 reads 300, while
    /// Point is shown as it is. The second set of figures has 0 points for a player who missed the
    /// last battle.
    /// </summary>
    void ShowWorth()
    {
        var port = portData!;
        var level = User.Player.GetLevel();
        Fill(lbPortRewardFigures, level * port.CoinPN, level * port.FoodPN, port.Point);
        Fill(lbPortRewardFigures_Tab3, level * port.CoinPN, level * port.FoodPN, CurrentPort.DidPlayerJoinedLastBattle ? port.Point : 0);
        Fill(lbVictoryRewardFigurees, level * port.VictoryCoinPN, level * port.VictoryFoodPN,
            level * port.VictoryExploitPN, level * port.VictoryFamePN, (int)port.VictoryPoint);
    }

    /// <summary>
    /// Pairs by position, so the amounts must come in the order of the labels. There must be at
    /// least as many amounts as labels; surplus amounts are dropped.
    /// </summary>
    static void Fill(Label[] labels, params int[] amounts)
    {
        for (var i = 0; i < labels.Length; i++)
            labels[i].Text = CommonUtil.ConvNumToStrOnlyComma(amounts[i]);
    }

    /// <summary>
    /// Runs with each redraw, so the button goes as soon as a reason arises, for example when the
    /// war begins. Title and count are emptied then, lest old ones stay.
    /// </summary>
    void ShowShare()
    {
        var reason = WhyNoShare();
        lbPanelNotAvailableBecause.Text = reason ?? "";
        btnClaimReward.Object.SetActive(reason is null);
        lbGuildTitle.Text = reason is null && Member is { } member ? L10N.GetLang(Tables.GetGuildTitle(member.EGuildTitleID)?.Name) : "";
        lbRewardCount.Text = reason is null ? $"{User.Guild.GetCurrentTransportCount()}/{User.Guild.GetMaxTransportCount()}" : "";
    }

    /// <summary>Why the player is not paid now; null if he is.</summary>
    string? WhyNoShare()
    {
        // The first obstacle found is the one the player reads, so the order of these checks
        // decides the message. Member is also null when the guild id is not above 0.
        if (Member is not { } member)
            return L10N.GetLang("ERROR_250222");
        if (!IsHolder)
            return L10N.GetLang("UI_PORTWAR_MSG_OCCUPIEDNOT");
        if (PortWarPhase.IsWar)
            return L10N.GetLang("UI_PORT_UNDERBATTLE");
        // A past moment gives a negative TimeUntil, so the minus makes it the time since joining:
        // two hours after joining it is 2 h, and the share waits until that reaches Probation.
        if (-TimeUntil(member.JoinDate) < VoGdHarbor.Probation)
            return L10N.GetLang("ERROR_350506");
        // A title missing from the table gives null, which does not equal 0, and goes on to the
        // next check. The message names the first title in the list that does receive something.
        if (Tables.GetGuildTitle(member.EGuildTitleID)?.FoodReceiveCount == 0)
            return CommonUtil.ConvTagMsg(L10N.GetLang("UI_PORTWAR_MSG_NOTIER"),
                L10N.GetLang(Array.Find(Tables.GetGuildTitleList(), title => title.FoodReceiveCount > 0)?.Name));
        return User.Guild.GetMaxTransportCount() > 0 ? null : L10N.GetLang("ERROR_350502");
    }

    /// <summary>Today's share is in the store; the server says whether there is another one.</summary>
    void OnReceivePortTransPort(int food, int coin, int exploit, int fame, int gold, int p2e)
    {
        // Kinds with an amount of 0 are filtered out before the popup opens. Gold is counted as
        // Point here.
        List<ResourcePair> gains =
        [
            new(food, AllResourceType.Food), new(coin, AllResourceType.Coin), new(exploit, AllResourceType.Exploit),
            new(fame, AllResourceType.Fame), new(gold, AllResourceType.Point),
        ];
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([.. gains.FindAll(gain => gain.count > 0)], "");
        Ask();
    }

    void UpdateDeclaredUI()
    {
        var port = portData!;
        // Without a guild the count is null, and a comparison with null is false, so the figure
        // reads 0 and gets the "Bad" colour.
        var isLarge = User.Guild.GetPlayerGuild()?.MemberCount >= port.RequiredKorvantMember;
        lbRequiredKorvantMembers.Text = $"{User.Guild.GetPlayerGuild()?.MemberCount ?? 0} / {port.RequiredKorvantMember}";
        lbRequiredKorvantMembers.colorConfig = ColorTemplateConfig.Instance.Get(isLarge ? "None" : "Bad");
        lbBattleCount.Text = $"{port.BattleWinCount}";
        _needs[0].Text = $"{port.RequiredKorvantMember}";
        _needs[1].Text = CommonUtil.ConvNumToStrOnlyComma(port.BattleCostCoin);
        _needs[2].Text = $"{port.BattleWinCount}";
        lbCurrentKorvantFund.Text = CommonUtil.ConvNumToStrOnlyComma(User.Guild.GetFund());
        lbChanllengersCount.Text = $"{CurrentPort.appliedList.Count} / {VoGdHarbor.MostChallengers}";
        // Rows past the end of the list get null and are drawn as free. The zero time matters only
        // to a row with an lbTime, which would read as over and turn grey.
        for (var i = 0; i < guildListApplied.Length; i++)
            guildListApplied[i].SetData(CurrentPort.appliedList.ElementAtOrDefault(i), TimeSpan.Zero);
        var reason = WhyNoWar();
        foreach (var button in (UILabelButton[])[btnCoin, btnGold, btnApplyPortWar])
            button.Object.SetActive(reason is null);
        lbReasonNoButton.Text = reason ?? "";
        btnCoin.Text = CommonUtil.ConvNumToStrOnlyComma(port.BattleCostCoin);
        btnGold.Text = CommonUtil.ConvNumToStrOnlyComma(port.BattleCostPoint);
        ChoosePayment(isPointChecked);
    }

    /// <summary>Why the player cannot declare war now; null if he can.</summary>
    string? WhyNoWar()
    {
        // The step of the season is asked last: a master whose guild is too small hears about the
        // missing members even on a day when nobody can declare.
        var port = portData!;
        if (Member is not { } member)
            return L10N.GetLang("ERROR_250222");
        if (IsHolder)
            return L10N.GetLang("UI_PORTWAR_MSG_OCCUPIEDALREADY");
        if (member.EGuildTitleID != Master)
            return L10N.GetLang("ERROR_350203");
        if (User.Harbor.GetMyHarbor(OwnGuild) is not null)
            return L10N.GetLang("ERROR_350206");
        if (User.Harbor.GetAppliedarbor(OwnGuild) is { } applied)
            return CommonUtil.ConvTagMsg(L10N.GetLang("UI_PORTWAR_MSG_ALREADY_APPLIED"), L10N.GetLang(applied.EHarbor?.Name));
        // A requirement below 1 closes the harbour to declarations, whatever the size of the
        // guild. An unknown member count compares as false and does not block here.
        if (port.RequiredKorvantMember < 1 || User.Guild.GetPlayerGuild()?.MemberCount < port.RequiredKorvantMember)
            return CommonUtil.ConvTagMsg(L10N.GetLang("ERROR_370110"), port.RequiredKorvantMember);
        if (CurrentPort.appliedList.Count >= VoGdHarbor.MostChallengers)
            return L10N.GetLang("ERROR_350208");
        // Once the war is over Current is still War but IsWar is false, so the player reads that
        // declaring is not available, not that a battle is on.
        return PortWarPhase.Current == PortWarPhase.Declaration
            ? null : L10N.GetLang(PortWarPhase.IsWar ? "UI_PORT_UNDERBATTLE" : "UI_PORT_DECLARE_NOTAVAILABLE");
    }

    void ChoosePayment(bool byGold)
    {
        // Must be set before HasGold and HasFund are read below, since both depend on it.
        isPointChecked = byGold;
        (btnCoin._spIcon!.SpriteName, btnGold._spIcon!.SpriteName) = byGold ? (Other, Chosen) : (Chosen, Other);
        btnApplyPortWar.Selected = HasGold && HasFund; // grey; a press tells what is missing
    }

    /// <summary>
    /// Each holds by itself when the other means is chosen, so at most one can fail. With a price
    /// of 500 and 300 gold in hand, HasGold is false when paying by gold and true when paying from
    /// the fund.
    /// </summary>
    bool HasGold => !isPointChecked || User.Player.GetPoint() >= portData!.BattleCostPoint;
    bool HasFund => isPointChecked || User.Guild.GetFund() >= portData!.BattleCostCoin;

    void Apply()
    {
        // The press itself sends nothing: it names what is missing or asks the player, and the
        // request leaves from the callback of that question.
        if (!HasGold)
            Check.ShowNeedGoldPopup("", false);
        else if (!HasFund)
            Notice.Show("ERROR_KORVANTFUND_INSUFFICIENT");
        else
            Notice.AskText(CommonUtil.ConvTagMsg(L10N.GetLang("UI_PORT_DECLARE_ASK"), L10N.GetLang(portData!.Name)),
                () => Server.SendHarbor.CsHarborConquest(portData!.idx, isPointChecked, false));
    }

    /// <summary>Who waits for a fight, and who fights next against the holder.</summary>
    void RefreshAppliedList()
    {
        var port = CurrentPort;
        var applied = port.appliedList.OrderBy(guild => guild.StartTime).ToList();
        // The sorting makes this the earliest fight still to come. With starts at 20:00, 20:15 and
        // 20:30 it is the second guild at 20:10, or the third if the second holds the harbour, for
        // a holder cannot attack itself.
        var next = applied.Find(guild => guild.OwnerGuildID != port.OwnerGuildID && TimeUntil(guild.StartTime) > TimeSpan.Zero);
        for (var i = 0; i < _queue.Length; i++)
        {
            _queue[i].Object.SetActive(i < applied.Count);
            if (i < applied.Count)
                _queue[i].SetData(applied[i], TimeLeft(applied[i]));
        }
        guildListToggle.SetActive(applied.Count > 0);
        guildListToggleEmpty.SetActive(applied.Count == 0);
        foreach (var holder in (VBtnPortWarAppliedGuild[])[guildListDefending, guildListDefending_04])
        {
            holder.SetData(port.GuildName.Length > 0 ? port.GuildName : L10N.GetLang("UI_PORT_GARRISON"),
                port.GuildEmblem, port.GuildEmblemLevel, port.ECountryType);
            // Has to follow SetData, which turns the emblem on for any name that is not empty, and
            // the garrison's is not. Without a guild the anchor takes its place.
            holder._emblem.SetActive(port.GuildName.Length > 0);
            holder._guards!.SetActive(port.GuildName.Length == 0);
        }
        // A fight to come shows the first, a list whose fights have all begun the second, and an
        // empty list neither.
        toggleWarInProgress.SetActive(next is not null);
        _allOver.SetActive(next is null && applied.Count > 0);
        if (next is null)
            return;
        guildListChallenger.SetData(next.GuildName, next.GuildEmblem, next.GuildEmblemLevel, next.CountryType);
        // If the player's guild is in this fight, as holder or challenger, the server's remaintime
        // counts while it is above 0. Onlookers get the time reckoned from StartTime.
        var left = TimeLeft(next);
        // Hours are left out below one hour: 12 minutes and 5 seconds read 12:05, 90 minutes read
        // 01:30:00.
        timeRemainForNextFight.Text = left < TimeSpan.FromHours(1) ? $"{left.Minutes:D2}:{left.Seconds:D2}" : VBtnPortWarAppliedGuild.Format(left);

        // those who fight next are counted down by the server itself
        TimeSpan TimeLeft(VoUdHarborWarApplied guild) =>
            guild == next && User.Harbor.remaintime > 0 && (IsHolder || guild.OwnerGuildID == OwnGuild)
            ? TimeSpan.FromSeconds(User.Harbor.remaintime) : TimeUntil(guild.StartTime);
    }

    /// <summary>To a moment of the server's time; negative when it is over.</summary>
    static TimeSpan TimeUntil(long moment) =>
        DateTime.UnixEpoch.AddMilliseconds(moment) - GameTime.GetInstance().UtcNow;
}
