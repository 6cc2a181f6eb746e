namespace Tamberlow.UI;

/// <summary>The mines of the wallet: two of them work at a time, and pay at noon and at midnight.</summary>
public sealed class NFTMinePopup : BasePopup, IOnClickEventHandler
{
    const int MostActive = 2, Edition = 500, HalfDay = 12, Hour = 3600, Minute = 60;

    public DragListTab dragList = null!;
    public Label lbActivatedMines = null!, lbTier = null!, lbName = null!, lbEdition = null!, lbP2EPass = null!, lbTimeRemainForNextReward = null!;
    public Sprite spMine = null!;
    public HelperLabelWithIcon lbReward = null!, lbRewardThisRound = null!;

    /// <summary>What a collection brings, or when the next one comes.</summary>
    public SwitchToggleGroupSimple onCollectableOrDisabled = new();

    /// <summary>The button that ends the mine's work, or the one that begins it.</summary>
    public SwitchToggleGroupSimple onActivatOrNot = new();
    public UILabelButton btnCollect = null!, btnActivate = null!, btnDeactivate = null!, btnDeactivated = null!, btnTrade = null!, btnMarket = null!;
    public SceneObject btnClose = null!;

    readonly VoUdNFTMine[] mines = [new(1, 1), new(2, 2), new(1, 3), new(1, 4), new(1, 5), new(3, 6), new(1, 7), new(1, 8)];
    int timeRemainUntilNextCollection;

    DragBtnNFTMine? selected => dragList.SelectedButton as DragBtnNFTMine;

    int ActiveMines => mines.Count(mine => mine.Activated);

    public void SetData(object? selectedInfo)
    {
        dragList.CreateTab(mines, "DraggableBox_BtnNFTMine", "dragMines", this);
        SetTimeNextCollectable();
        Select((DragBtnNFTMine)dragList.GetFirstItem()!);
    }

    public void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go.Get<DragBtnNFTMine>() is { } mine)
            Select(mine);
    }

    public void OnPressEvent(SceneObject? go, bool press) { }

    /// <summary>The screen's holder of popups prepares this one again and again.</summary>
    public override void AddEvent()
    {
        if (isInitialzed)
            return;
        isInitialzed = true;
        btnActivate.Object.OnClick(_ => Activate(true));
        btnDeactivate.Object.OnClick(_ => Activate(false));
        btnCollect.Object.OnClick(_ => Collect());
        btnClose.OnClick(_ => ClosePopup(false));
        this.Hear(TimerController.OnUpdate, OnUpdateSecond);
    }

    protected override void OnCreated()
    {
        L10N.SetLang(Object, false);
        foreach (var closed in new[] { btnMarket, btnTrade, btnDeactivated })
            closed.isEnabled = false;
    }

    void Select(DragBtnNFTMine button)
    {
        dragList.Select(button);
        UpdateInfo();
    }

    /// <summary>A third mine finds no workers.</summary>
    void Activate(bool flag)
    {
        if (selected is not { } button)
            return;
        if (flag && ActiveMines >= MostActive)
        {
            Notice.Show("ERROR_240203");
            return;
        }
        button.SetActive(flag);
        UpdateInfo();
    }

    void Collect()
    {
        if (selected is not { Info: { Activated: true, Collectable: true } mine })
            return;
        mine.Collectable = false;
        SetTimeNextCollectable();
        UpdateInfo();
    }

    void SetTimeNextCollectable()
    {
        var now = Clock.LocalNow;
        timeRemainUntilNextCollection = ((now.Hour < HalfDay ? HalfDay : 2 * HalfDay) - now.Hour) * Hour - now.Minute * Minute;
    }

    void OnUpdateSecond()
    {
        timeRemainUntilNextCollection--;
        if (timeRemainUntilNextCollection == 0)
        {
            foreach (var mine in mines)
                mine.Collectable |= mine.Activated;
            SetTimeNextCollectable();
        }
        UpdateCollectable();
    }

    void UpdateInfo()
    {
        if (selected is not { Info: { } mine })
            return;
        spMine.SpriteName = $"building_NFTmine_{mine.Tier:D2}";
        lbTier.Text = $"{mine.Tier}";
        lbName.Text = mine.Name;
        lbP2EPass.Text = "No";
        lbActivatedMines.Text = $"{ActiveMines}/{MostActive} Active";
        lbEdition.Text = $"[Season {mine.SeasonID}] {mine.MineID}/{Edition}";
        lbReward.Setup($"{mine.RewardPerDay} / 1D");
        onActivatOrNot.Toggle(mine.Activated);
        UpdateCollectable();
    }

    void UpdateCollectable()
    {
        if (selected is not { Info: { } mine })
        {
            onCollectableOrDisabled.ForceOff();
            return;
        }
        var canCollect = mine is { Collectable: true, Activated: true };
        onCollectableOrDisabled.Toggle(canCollect);
        btnCollect.isEnabled = canCollect;
        btnCollect.Text = L10N.GetLang(canCollect ? "UI_GENERAL_COLLECT" : "UI_GENERAL_COLLECTED");
        lbTimeRemainForNextReward.Text = GameTime.GetStrTime(timeRemainUntilNextCollection);
        lbRewardThisRound.Setup(CommonUtil.ConvNumToStr(mine.RewardPerDay / 2));
    }
}

/// <summary>A mine in the list.</summary>
public sealed class DragBtnNFTMine : ListButton<VoUdNFTMine>
{
    public Label lbTier = null!, lbName = null!;
    public SceneObject spActivated = null!;
    public Sprite spMine = null!;

    public void SetActive(bool flag)
    {
        Info!.Activated = flag;
        Show(Info);
    }

    protected override void Show(VoUdNFTMine mine)
    {
        lbTier.Text = $"{mine.Tier} Tier";
        lbName.Text = mine.Name;
        spMine.SpriteName = $"building_NFTmine_{mine.Tier:D2}";
        spActivated.SetActive(mine.Activated);
    }
}
