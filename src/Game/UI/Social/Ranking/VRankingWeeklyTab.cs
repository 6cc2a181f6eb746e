namespace Tamberlow.UI;

/// <summary>The fame that the players of a nation have earned since spring, and what winter pays for it.</summary>
public sealed class VRankingWeeklyTab : RankingPage
{
    /// <summary>One nation at a time, in their order.</summary>
    public CheckBox[] _weeklyRankingCheckboxes = [];
    public DragListTab _rankingRewardDragList = null!;
    public UILabelButton _btnRewardCollect = null!;
    public Label _rewardCollectableText = null!;

    /// <summary>The own place and fame; without a place it is below 0.</summary>
    int myFameRanking = -1, myFameRankingPoint;

    /// <summary>The own prize was taken. The list may show another nation meanwhile.</summary>
    bool _isPaid;

    int Country => Array.FindIndex(_weeklyRankingCheckboxes, box => box.IsChecked) + 1;

    static VoUdPointRanking? Own => Player.GetFameRanking().Find(player => player.OwnerPlayerID == Player.GetOwnerPlayerID());

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        _rankingRewardDragList.CreateTab(Tables.GetPlayer().getFameRankingAwardList(), "DraggableBox_RankReward", "btnRankReward", null);
        UpdateRewardButton();
        RequestOwn();
    }

    /// <summary>Here a player is shown in a window, with his heroes, as soon as they are known.</summary>
    protected override void ShowChosen(RankedPlayer player, UserInfoStruct? info)
    {
        if (info is not null)
            SquadPopup.Show(player, info);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Hear(BattleEventDispatcher.GetInstance().OnShowFameRankingEvent, OnFameRankingList);
        this.Hear(BattleEventDispatcher.GetInstance().OnShowFameRequitalEvent, OnFameRequital);
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, RequestOwn); // winter pays until the morning, and spring begins with other places
        foreach (var box in _weeklyRankingCheckboxes)
            box.Object.OnClick(_ => Request());
        _btnRewardCollect.Object.OnClick(_ => Server.SendPlayer.CsFameRankingRequital());
    }

    /// <summary>Only the own nation's list tells the own place.</summary>
    void RequestOwn()
    {
        _weeklyRankingCheckboxes[Math.Max(Player.GetECountryTypeID() - 1, 0)].IsChecked = true;
        Request();
    }

    void Request()
    {
        Select(null);
        Player.ClearFameRanking();
        SetInitialPosition();
        _reply.Ask(() => Server.SendPlayer.CsFameRanking(Country));
    }

    void OnFameRankingList(int ecountrytypeid, int point)
    {
        if (ecountrytypeid == Player.GetECountryTypeID())
        {
            myFameRanking = Own?.Ranking ?? -1;
            myFameRankingPoint = point;
            _isPaid = Own is { IsReceiveRequital: true };
        }
        _myRanking.UpdateGeneralInfo(RankedPlayer.Oneself(myFameRanking, myFameRankingPoint));
        ShowPlayers([.. Player.GetFameRanking().FindAll(player => player.ECountryId == ecountrytypeid).Select(RankedPlayer.Of)]);
        UpdateRewardButton();
    }

    void OnFameRequital()
    {
        _isPaid = true;
        UpdateRewardButton();
    }

    void UpdateRewardButton()
    {
        var (text, canCollect) = (Player.GetESeasonID(), myFameRanking, _isPaid) switch
        {
            (not (int)SeasonIdx.Winter, _, _) => ("UI_RANKING_ERROR_REWARD", false),
            (_, < 1, _) => ("UI_RANKING_MSG_NOREWARD", false),
            (_, _, true) => ("UI_RANKING_MSG_REWARD", false),
            _ => ("UI_RANKING_MSG_REWARD_AVAILABLE", true),
        };
        _rewardCollectableText.Text = CommonUtil.ConvTagMsg(L10N.GetLang(text), myFameRanking);
        _btnRewardCollect.Text = L10N.GetLang(_isPaid ? "UI_GENERAL_COLLECTED" : "UI_GENERAL_COLLECT");
        _btnRewardCollect.isEnabled = canCollect;
        _rankingRewardDragList.Select(_rankingRewardDragList.GetButtons().ElementAtOrDefault(myFameRanking - 1));
    }
}

/// <summary>What a place in the fame ranking is worth.</summary>
public sealed class RankRewardDesc : ListButton<VoGdFameRanking>
{
    const int Cups = 3, Million = 1_000_000;

    public Label _lbRank = null!;
    public GeneralResourceCounter[] _rewardType = [];

    protected override void Show(VoGdFameRanking prize)
    {
        _lbRank.Text = $"{L10N.GetLang("UI_GENERAL_RANK")} {prize.idx}";
        SetIcon($"icon_PrestigeRank_{Math.Min(prize.idx, Cups + 1):D2}", null);
        foreach (var (i, counter) in _rewardType.Index())
        {
            counter.Object.SetActive(prize.RewardType[i] > 0);
            if (prize.RewardType[i] > 0)
                counter.SetContentsOnly(prize.RewardType[i],
                    prize.RewardNum[i] > 1 ? CommonUtil.ConvNumToStr1(prize.RewardNum[i], Million, false) : "", prize.RewardId[i]);
        }
    }
}
