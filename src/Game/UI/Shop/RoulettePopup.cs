using System.Globalization;

namespace Tamberlow.UI;

/// <summary>The wheel of fortune. The server draws the prize; the wheel turns to it and shows how likely each one is.</summary>
public sealed class RoulettePopup : BasePopup, IAdsRewardHandler
{
    const int FreeSpin = 1, AdSpin = 2, GoldSpin = 3;
    const int Sectors = 8;
    const float Round = 360, FlashSeconds = 0.9f;

    static RoulettePopup? _instance;

    public SceneObject rouletteMain = null!, rouletteCursor = null!;

    /// <summary>Where in its sector the wheel may stop, in degrees.</summary>
    public int[] spinRandomPos = [0];

    public float spinsTotal = 5, secondsTotal = 4;
    public Curve easeType = Curve.EaseOut;

    /// <summary>How far a peg pushes the pointer, and the seconds that it takes, there and back.</summary>
    public float cursorRange = 20, cursorMoveTime = 0.04f, cursorReturnTime = 0.16f;

    /// <summary>The wheel's angles at which pegs pass the pointer, in their order.</summary>
    public int[] cursorTrigger = [];

    public GeneralResourceCounter[] rewards = [];

    /// <summary>How likely each prize is.</summary>
    public Label[] _chances = [];
    public UILabelButton btnFreeSpin = null!, btnGoldSpin = null!, btnAdSpin = null!;
    public HelperLabelWithIcon lbGoldSpinPrice = null!;
    public Label lbTimeUntilReset = null!;

    /// <summary>Lights up the sector on which the wheel stands.</summary>
    public Sprite _flash = null!;

    bool isSpinning;
    int idCursorPos, spinStop = -1;
    List<ResourcePair>? rewardsFromLastSpin;

    public static bool IsOpen => GetInstance() is { Object.ActiveInHierarchy: true };

    static DaoUdPlayer Player => User.Player;
    static List<VoGdRoulette> Prizes => Tables.GetRoulette(Player.GetLevel());
    static int Price => Tables.GetPlayerConfig()!.OfferingPrice;

    public static RoulettePopup? GetInstance() =>
        _instance.OrNull() ?? (_instance = VMController.GetInstance()?.Object.GetBelow<RoulettePopup>(includeInactive: true));

    /// <summary>Turns the wheel to the prize that the server has drawn.</summary>
    /// <param name="target">the prize's row; the wheel counts from the first one of the player's level</param>
    public void OnServerSpin(int target, List<ResourcePair>? rewards)
    {
        StartSpin(target - Prizes.Min(prize => prize.idx));
        rewardsFromLastSpin = rewards;
    }

    public void OnReward(AdReward reward) => Spin(AdSpin);

    public void OnWatchFailed(string error, bool noMoreAds) { }

    /// <summary>Asks nothing: the same key would answer "no", and never lead out.</summary>
    public override bool OnBack()
    {
        if (!isSpinning)
            ClosePopup(false);
        return true;
    }

    protected override void OnCreated()
    {
        _instance = this;
        Object.OnAnyClick(OnClickEvent);
        this.Hear(TimerController.OnUpdate, OnUpdateSecond);
        this.Hear(NetworkEventDispatcher.GetInstance().ScHomeNotificationsEvent, _ => Refresh());
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateUserLevelEvent, _ => Refresh());
    }

    protected override void OnShown()
    {
        base.OnShown();
        Refresh();
        OnUpdateSecond();
    }

    /// <summary>New free turns come in the morning and greater prizes with a level, also to who is here.</summary>
    void Refresh()
    {
        if (isSpinning || !Object.ActiveInHierarchy)
            return;
        SetButtons(true);
        var prizes = Prizes;
        var weights = prizes.Sum(prize => prize.Weight);
        foreach (var (i, prize) in prizes.Take(rewards.Length).Index())
        {
            rewards[i].SetContentsOnly(prize.RewardType, CommonUtil.ConvNumToStr(prize.RewardNum), prize.RewardID);
            _chances[i].Text = string.Create(CultureInfo.InvariantCulture, $"{100f * prize.Weight / weights:0.#}%");
        }
    }

    void OnUpdateSecond() =>
        lbTimeUntilReset.Text = CommonUtil.SecondsToStringHMS(GameTime.GetInstance().GetTargetServerDailyResetRemainingTime(GameDay.Hour, 0), false);

    void SetButtons(bool enable)
    {
        btnFreeSpin.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_ROULETTE_FREESPIN"), Player.GetOffering());
        btnFreeSpin.isEnabled = enable && Player.GetOffering() > 0;
        lbGoldSpinPrice.Setup($"{Price} {L10N.GetLang("UI_ROULETTE_GOLDSPIN")}");
        btnGoldSpin.isEnabled = btnAdSpin.isEnabled = enable;
        if (enable)
            btnAdSpin.Object.Get<WatchAdsButton>()!.ChangeAd(AD_REWARD_ID.ROULETTE_FREESPIN);
    }

    void OnClickEvent(SceneObject go)
    {
        if (go.Name == "BtnClose")
            Leave();
        else if (go == btnFreeSpin.Object)
            Spin(FreeSpin);
        else if (go == btnGoldSpin.Object)
            AskForGold();
    }

    /// <summary>New free turns take the question with them.</summary>
    void AskForGold()
    {
        var free = Player.GetOffering();
        new WaitOffer(
            () => Player.GetOffering() == free ? new(L10N.GetLang("UI_MSGBOX_NPC_STORM_NEED_MONEY"), ((int)AllResourceType.Point, Price)) : null,
            _ => BuyAndTriggerSpin()).Open("");
    }

    void BuyAndTriggerSpin()
    {
        if (Player.GetPoint() < Price)
            Check.ShowNeedGoldPopup("", true);
        else
            Spin(GoldSpin);
    }

    void Spin(byte kind)
    {
        if (isSpinning)
            return;
        AudioManager.Instance.PlayUISound(Object, "Roulette_SpinButton");
        Server.SendPlayer.CsRouletteStart(kind);
    }

    /// <summary>The wheel's button goes with the free turns; who leaves without any hears when it comes back.</summary>
    void Leave()
    {
        if (isSpinning)
            return;
        if (Player.GetOffering() > 0)
            ClosePopup(false);
        else
            Notice.Ask("UI_ROULETTE_LEAVE", onOk: ClosePopupAndHideButton);
    }

    /// <summary>New free turns may have come while the player was asked.</summary>
    void ClosePopupAndHideButton()
    {
        if (Player.GetOffering() < 1)
            VMMainUI.Instance?.HideRouletteButton();
        ClosePopup(false);
    }

    void StartSpin(int target)
    {
        spinStop = target;
        idCursorPos = 0;
        isSpinning = true;
        SetButtons(false);
        rouletteMain.Angles = default;
        var offset = spinRandomPos[Random.Shared.Next(spinRandomPos.Length)];
        _flash.Object.Angles = new(0, 0, Round / Sectors / 2 + offset);
        var turn = TweenRotation.Begin(rouletteMain, secondsTotal, new(0, 0, -Round * (spinsTotal + (float)target / Sectors) + offset));
        turn.Curve = easeType;
        turn.Updated = _ => UpdateManually();
        turn.Finished = Flash;
        AudioManager.Instance.PlayUISound(Object, "Roulette_Spin");
    }

    /// <summary>Flicks the pointer at every peg that passes it.</summary>
    void UpdateManually()
    {
        var before = cursorTrigger[(idCursorPos + cursorTrigger.Length - 1) % cursorTrigger.Length];
        var next = cursorTrigger[idCursorPos];
        var angle = (rouletteMain.Angles.Z % Round + Round) % Round;
        if (angle >= next || (next > before ? angle <= before : angle >= before))
            return;
        idCursorPos = (idCursorPos + 1) % cursorTrigger.Length;
        TweenRotation.Begin(rouletteCursor, cursorMoveTime, new(0, 0, cursorRange)).Finished =
            () => TweenRotation.Begin(rouletteCursor, cursorReturnTime, default);
        AudioManager.Instance.PlayUISound(Object, "Roulette_ArrowCollision");
    }

    void Flash()
    {
        var flash = TweenAlpha.Begin(_flash.Object, FlashSeconds / 4, 0.6f);
        flash.From = 0;
        flash.Loop = TweenLoop.BackAndForth;
        flash.Loops = 4;
        flash.Finished = StopSpin;
        rewards[spinStop % rewards.Length]._icon.Object.Spring(1.6f);
    }

    void StopSpin()
    {
        isSpinning = false;
        var landed = (int)MathF.Round((Round - (rouletteMain.Angles.Z % Round + Round) % Round) * Sectors / Round) % Sectors;
        if (landed != spinStop)
            Log.Error($"Landed at wrong position {landed}, not {spinStop}");
        Refresh();
        if (rewardsFromLastSpin is not { Count: > 0 } prize)
            return;
        rewardsFromLastSpin = null;
        AudioManager.Instance.PlayUISound(Object, "Roulette_Reward");
        GainFlight.Source = rewards[landed]._icon.Object;
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([.. prize], "");
    }
}
