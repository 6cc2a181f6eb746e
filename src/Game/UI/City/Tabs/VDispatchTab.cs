/*
 * Sends a chosen merchant abroad for coins, shows what the last one brought, and sells that find,
 * invites a merchant or shortens the rest for gold. Clicks send requests, some after a question or
 * a payment, and the server's events then redraw the page. SetTab1 draws the quay and SetTab2 the
 * find, from three shared things: _UdDispatch with the statuses and times, _selectDealer as the
 * choice and _UdItem as the find. After an answer UpdateCooltime goes first, since the buttons and
 * prices drawn next depend on the rest it sets.
 */
namespace Tamberlow.UI;

/// <summary>The trading post's page of merchants: one of those on the quay is sent abroad for coins and brings back a piece of equipment.</summary>
public sealed class VDispatchTab : BaseTab, IAdsRewardHandler
{
    const string Badge = "UI_MENU_Merchant";
    const int Gold = (int)AllResourceType.Point, FirstRate = 3;

    public SceneObject _tab1 = null!, _itemButtons = null!, _btnResetWithGold = null!;
    public Label _lbNewDealerTime = null!, _lbDealerType = null!, _lbDealerItemRange = null!, _lbSellPrice = null!;

    /// <summary>From the pedlar to the master.</summary>
    public VBtnDispatchDealer[] _Merchants = [];
    public HelperLabelWithIcon _lbDispatchCoin = null!;
    public UILabelButton _btnDispatch = null!, _btnDispatchWithGold = null!, _btnSell = null!, _btnCooltimeReset = null!;

    /// <summary>No advertisement brings merchants here, so it stays hidden.</summary>
    public UILabelButton? _btnResetWithWatchAds;
    public ItemInfoSection _itemInfo = null!;

    /// <summary>What the chosen one may find, in the place of what the last one has brought.</summary>
    public SceneObject _goFinds = null!;
    public DragItemButton[] _finds = [];
    public CooltimeWidget _cooltime = null!;

    /// <summary>Covers what has just come home, until he lifts the cloth and sees what lies below.</summary>
    public SceneObject _veil = null!;
    public Sprite _cloth = null!;

    VBtnDispatchDealer? _selectDealer;
    VoUdDispatch _UdDispatch = null!;
    VoUdItem? _UdItem;
    /// <summary>
    /// Time left until new merchants land; below 0 nothing is counted down.
    /// </summary>
    int NewDealerArrival = -1;
    /// <summary>
    /// Kept so that ForgetFind can stop an unveiling that still runs.
    /// </summary>
    Routine? _unveiling;

    static VoGdWorldConfig Rules => Tables.GetWorldConfig();
    static DaoUdPlayer Player => User.Player;

    /// <summary>
    /// Status n belongs to _Merchants[n - 1], so both must keep the same order. A status above 0 is
    /// the idx of the merchant who stands there. The array is built anew at each call, so a kept
    /// copy does not change later.
    /// </summary>
    int[] Statuses => [_UdDispatch.DealerStatus1, _UdDispatch.DealerStatus2, _UdDispatch.DealerStatus3, _UdDispatch.DealerStatus4];

    /// <summary>Gold for the rest that the sailors still need.</summary>
    int RestPrice => Tables.GetPriceOfEnd(WaittingTimeType.Trade, _cooltime.currentCooltime).Gold;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos) =>
        _itemInfo.Initialize(null, "UI_NO_DISPATCHED_MERCHANT", showGem: true, showRequirement: true, showMainStat: true);

    /// <summary>The trade of those who are here, or -1.</summary>
    public static int GetDealerType(int[] statuses) =>
        Tables.GetDispatchDealer(Array.Find(statuses, status => status > 0))?.EDealerTypeID ?? -1;

    /// <summary>Who is on the quay, and what the chosen one costs. The best one is chosen by himself.</summary>
    public void SetTab1()
    {
        var statuses = Statuses;
        var higher = false;
        // The first status above 0 speaks for all: with 0, 12, 0, 0 the trade of row 12 is taken.
        // At -1 the quay stays as it was last drawn.
        var type = GetDealerType(statuses);
        if (type < 0)
            return;
        // It runs from the best down, because each plate must know whether a better one is here.
        // With levels 1 and 3 present, 3 gets the sprite of the highest, then higher turns true
        // and 1 gets the plain active one. The first one found active also becomes the choice,
        // unless there is one already.
        for (var level = _Merchants.Length; level > 0; level--)
        {
            var merchant = _Merchants[level - 1];
            // An empty place still gets the merchant of this trade and level, though he is not
            // active. SetData receives higher as it was before this merchant was counted.
            higher |= merchant.SetData(Tables.GetDispatchDealer(statuses[level - 1]) ?? Tables.GetDispatchDealer(type, level), statuses[level - 1], higher);
            if (merchant.IsActive)
                _selectDealer ??= merchant;
        }
        // A pass of its own, as the choice is settled only when the loop above has ended.
        foreach (var merchant in _Merchants)
            merchant.UpdateSelect(merchant == _selectDealer);
        // Gold invites the merchant of the third level, so it is offered only while his place is
        // empty.
        _btnDispatchWithGold.isEnabled = statuses[FirstRate - 1] == 0;
        if (_selectDealer?.GetDispatchDealer() is { } chosen)
            ShowChosen(chosen);
        ShowRest();
    }

    /// <summary>What the last one brought, and what it is worth.</summary>
    public void SetTab2()
    {
        // The section must take the item first, since the row read next is that of its current
        // item. No row means no find, and the possible finds take its place. While the veil is up
        // the price stays blank, because Unveil counts it out.
        _itemInfo.SelectItem(_UdItem);
        var row = _itemInfo.GetCurrentGdItem();
        _itemButtons.SetActive(row is not null);
        _goFinds.SetActive(row is null);
        if (row is not null)
            _lbSellPrice.Text = _veil.ActiveSelf ? "" : CommonUtil.ConvNumToStr(row.Price);
        else
            _itemInfo.sp_sectionBG.SpriteName = "";
        ShowRest();
    }

    public override void OnClickEvent(SceneObject go)
    {
        // The conditions are tested here again and not left to the look of the buttons. The offer
        // for the rest is a function, as time runs on while the question is open: each call gives
        // the price of that moment, or null once the rest is over.
        if (go == _btnDispatch.Object && _selectDealer?.GetDispatchDealer() is { } dealer)
            SendAway(dealer);
        else if (go == _btnDispatchWithGold.Object && _UdDispatch.DealerStatus3 == 0)
            Ask(CommonUtil.ConvTagMsg(L10N.GetLang("GoldDispatchMsg"), Rules.DispatchMoveDealerPoint), "", Rules.DispatchMoveDealerPoint, BuyGoldDispatch);
        else if (go == _btnResetWithGold)
            Ask(L10N.GetLang("UI_GENERAL_WAIT_RESET"), L10N.GetLang("UI_GENERAL_WAIT1"), Rules.DispatchNewDealerPoint,
                () => Check.PayGold(Rules.DispatchNewDealerPoint, () => Server.SendDispatch.CsRefreshDealer(false)));
        else if (go == _btnCooltimeReset.Object && _cooltime.bOverheated)
            new WaitOffer(() => _cooltime.bOverheated ? new(L10N.GetLang("UI_GENERAL_WAIT_RESET"), (Gold, RestPrice)) : null,
                Check.GetInstance().DispatchAcc).Open(L10N.GetLang("UI_GENERAL_WAIT1"));
        else if (go == _btnSell.Object && _UdItem is not null)
            Server.SendDispatch.CsDispatchItemSell(_UdItem.OwnerItemID);
        else if (go.Get<VBtnDispatchDealer>() is { } merchant)
        {
            // SetTab1 fills only an empty choice, so the one set here survives the redraw.
            _selectDealer = merchant;
            SetTab1();
        }
    }

    /// <summary>The merchants of a larger city bring finer pieces, and ask for more.</summary>
    public override void OnBuildingLevelUp(int buildingIndex)
    {
        if (buildingIndex == (int)BuildingIdx.Cityhall)
            Server.SendDispatch.CsDispatchInfo();
    }

    public void BuyGoldDispatch()
    {
        // The chosen merchant gives the trade that is asked for; without a choice nothing is paid
        // or sent.
        if (_selectDealer?.GetDispatchDealer() is { } dealer)
            Check.PayGold(Rules.DispatchMoveDealerPoint, () => Server.SendDispatch.CsDispatchMoveDealer(dealer.EDealerTypeID));
    }

    /// <summary>
    /// True marks a refresh earned by an advertisement; the one paid with gold sends false.
    /// </summary>
    public void OnReward(AdReward reward) => Server.SendDispatch.CsRefreshDealer(true);

    public void OnWatchFailed(string error, bool noMoreAds) { }

    protected override void OnCreated()
    {
        // This must come before anything is drawn, since Statuses reads it. The page holds on to
        // this object and reads it again after each answer.
        _UdDispatch = Player.GetDispatch();
        _cooltime.Initialize("lb_DispatchCooltime", Rules.maxDispatchTime);
        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(events.ScDispatchInfoEvent, OnScDispatchInfoEvent);
        this.Hear(events.ScDispatchStartEvent, OnScDispatchStartEvent);
        this.Hear(events.ScDispatchInitEvent, OnScDispatchInitEvent);
        this.Hear(events.ScDispatchSellEvent, ForgetFind);
        this.Hear(events.UpdateCoinUpdateEvent, _ => ShowPrice());
        this.Hear(TimerController.OnUpdate, OnUpdate);
        // Skipped time is taken off without passing 0, and a countdown that has ended stays ended:
        // 100 less 30 gives 70, 20 less 30 gives 0, and -1 stays -1.
        this.Hear(TimerController.Skipped, seconds => NewDealerArrival = Math.Max(NewDealerArrival - seconds, Math.Min(NewDealerArrival, 0)));
        SceneObject[] buttons =
        [
            _btnDispatch.Object, _btnDispatchWithGold.Object, _btnResetWithGold, _btnSell.Object,
            _btnCooltimeReset.Object, .. _Merchants.Select(merchant => merchant.Object),
        ];
        foreach (var button in buttons)
            button.OnClick(OnClickEvent);
        _btnDispatchWithGold.Text = $"{Rules.DispatchMoveDealerPoint}";
        _btnResetWithGold.Get<UILabelButton>()?.Text = $"{Rules.DispatchNewDealerPoint}";
        _btnResetWithWatchAds?.Object.SetActive(false);
        Server.SendDispatch.CsDispatchInfo();
    }

    protected override void OnFirstFrame()
    {
        // Draws what is known so far; the answer to the request in OnCreated draws it again.
        SetTab1();
        SetTab2();
    }

    void UpdateCooltime()
    {
        _cooltime.UpdateTime((int)_UdDispatch.RemainTime, _UdDispatch.IsWait);
        // The server's time replaces the one counted here, which mends any drift between answers.
        NewDealerArrival = _UdDispatch.NextDealerTime;
        OnUpdate();
    }

    void OnUpdate()
    {
        ShowRest();
        // The 0 is still shown, then the count falls to -1 and rests there. A time of 2 shows 2 at
        // once, because UpdateCooltime calls this itself, then 1 and 0 on the next ticks.
        if (NewDealerArrival < 0)
            return;
        _lbNewDealerTime.Text = GameTime.GetStrTime(NewDealerArrival);
        NewDealerArrival--;
    }

    void OnScDispatchInfoEvent()
    {
        UpdateCooltime();
        // This must be asked before SetTab1, which gives the place its new merchant and would hide
        // the change. If the place held row 7 and its status is now 0 or 11, the choice is dropped
        // and SetTab1 takes the best one present.
        if (_selectDealer is { } chosen && Statuses[Array.IndexOf(_Merchants, chosen)] != chosen.GetDispatchDealer()?.idx)
            _selectDealer = null; // others have landed
        SetTab1();
        SetTab2();
        Server.SendPlayer.CsBuildingUiNotification(Badge);
    }

    /// <summary>Also after a merchant was invited, who brings nothing yet.</summary>
    void OnScDispatchStartEvent(VoUdItem? item)
    {
        if (item is not null)
        {
            // Leave comes before the choice is cleared and the quay redrawn: while he is leaving,
            // SetActive does not touch his figure, so he can walk out though his place is already
            // empty.
            _UdItem = item;
            _selectDealer?.Leave();
        }
        UpdateCooltime();
        _selectDealer = null;
        SetTab1();
        SetTab2();
        // It starts after SetTab2, because Unveil reads the price from the item shown there.
        if (item is not null)
            _unveiling = StartTask(Unveil());
    }

    void OnScDispatchInitEvent()
    {
        // The find is not touched by the end of the rest, so SetTab2 is not called.
        UpdateCooltime();
        SetTab1();
    }

    void ShowChosen(VoGdDispatchDealer chosen)
    {
        _lbDealerType.Text = L10N.GetLang(chosen.Name);
        // Pieces without a chance count neither for the grades nor for the shares. At least one
        // must remain, as Min and Max throw on an empty sequence of numbers.
        var finds = Array.FindAll(chosen.Items, item => item.Rate > 0);
        // Whole-number division puts two trades under one kind of equipment: 1 and 2 give 1, 3 and
        // 4 give 2.
        _lbDealerItemRange.Text =
            $"{L10N.GetLang($"UI_EQUIPON_TYPE_{(chosen.EDealerTypeID + 1) / 2}")}\n{Tell(finds.Min(GradeOf))} ~ {Tell(finds.Max(GradeOf))}";
        ShowPrice();
        ShowFinds(finds);

        // A piece missing from the tables counts as grade 0. Grades start at 0 and their text keys
        // at 1, hence the added one.
        static int GradeOf(DealerFind item) => Tables.GetPartItemData(item.Id)?.EGradeID ?? 0;
        static string Tell(int grade) => L10N.GetLang($"ITEMGRADE_{grade + 1}_NAME");
    }

    /// <summary>
    /// Also called when the player's coins change, so the colour follows the purse. Having exactly
    /// the price is enough.
    /// </summary>
    void ShowPrice()
    {
        if (_selectDealer?.GetDispatchDealer() is not { } chosen)
            return;
        _lbDispatchCoin.Setup(CommonUtil.ConvNumToStr(chosen.NeedCoin));
        _lbDispatchCoin.LabelColor = Player.GetCoin() >= chosen.NeedCoin ? ColorTemplateConfig.None : ColorTemplateConfig.Instance.Get("Bad");
    }

    /// <summary>Each piece with its chance, the likely ones first.</summary>
    void ShowFinds(DealerFind[] finds)
    {
        // The rates need not add up to 100, and a piece may be listed more than once. With 30 and
        // 10 for one piece and 60 for another, the total is 100, and the buttons show 60% and then
        // 40%. Pieces beyond the last button still count in the total.
        var all = RateOf(finds);
        var pieces = finds.GroupBy(item => item.Id).OrderByDescending(RateOf).ToList();
        foreach (var (place, button) in _finds.Index())
        {
            button.Object.SetActive(place < pieces.Count);
            if (place >= pieces.Count || Tables.GetPartItemData(pieces[place].Key) is not { } piece)
                continue;
            button.UpdateInfo(piece, 1);
            button._lbStack!.Text = $"{RateOf(pieces[place]) / all * 100:0}%";
        }

        static float RateOf(IEnumerable<DealerFind> finds) => finds.Sum(item => item.Rate);
    }

    void ForgetFind()
    {
        _UdItem = null;
        // A running unveiling would otherwise go on writing the price of a find that is gone.
        _unveiling?.Stop();
        _veil.SetActive(false);
        SetTab2();
    }

    /// <summary>He lifts the cloth, and the coins for the find are counted out.</summary>
    IEnumerator<IWait?> Unveil()
    {
        const float Wonder = 0.8f, Lift = 0.45f, Count = 0.9f;
        const int Coins = 18;
        var price = _itemInfo.GetCurrentGdItem()?.Price ?? 0;
        _veil.SetActive(true);
        // The last unveiling left the cloth moved aside and transparent, so both are set back.
        _cloth.Object.Position = default;
        _cloth.Color = Color.White;
        _lbSellPrice.Text = "";
        yield return Wait.Seconds(Wonder);
        AudioManager.Instance.PlayUISound(Object, "Equip_Equipment");
        // The veil goes when the cloth has moved away, after 0.45 seconds, while the coins are
        // still being counted.
        TweenPosition.Begin(_cloth.Object, Lift, new(90, 300, 0)).Finished += () => _veil.SetActive(false);
        TweenAlpha.Begin(_cloth.Object, Lift, 0);
        _itemInfo._itemButton.Object.Spring(1.5f, 2 * Lift);
        // Eighteen steps of 0.05 seconds each. A find worth 200 shows 100 at step 9, and step 18
        // gives the full price.
        for (var coin = 1; coin <= Coins; coin++)
        {
            yield return Wait.Seconds(Count / Coins);
            _lbSellPrice.Text = CommonUtil.ConvNumToStr(price * coin / Coins);
        }
        _lbSellPrice.Object.Spring(1.25f);
    }

    /// <summary>Nobody sails while the crews must rest.</summary>
    void ShowRest()
    {
        _btnDispatch.isEnabled = _selectDealer is not null && !_cooltime.bOverheated;
        _btnCooltimeReset.isEnabled = _cooltime.bOverheated;
        _btnCooltimeReset.Text = $"{RestPrice}";
    }

    /// <summary>
    /// The merchant is fixed at the click, so a choice changed before the payment is settled does
    /// not alter who sails.
    /// </summary>
    void SendAway(VoGdDispatchDealer dealer) => Check.Pay(AllResourceType.Coin, dealer.NeedCoin, () =>
    {
        ForgetFind(); // the new find may come by letter, and is not shown here then
        Server.SendDispatch.CsDispatchStart(dealer.idx);
    });

    /// <summary>Ships may bring others while the player thinks; they take the question with them.</summary>
    void Ask(string text, string title, int gold, Action agreed)
    {
        // The statuses at the time of the question are compared with those of the moment. If a
        // single place differs, the offer becomes null.
        var here = Statuses;
        new WaitOffer(() => Statuses.SequenceEqual(here) ? new(text, (Gold, gold)) : null, _ => agreed()).Open(title);
    }
}
