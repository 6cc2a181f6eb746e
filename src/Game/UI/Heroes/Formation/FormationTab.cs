namespace Tamberlow.UI;

/// <summary>
/// The line-up stands on the field as it will fight. The numbers beside it choose another one; while one is edited, a hero who is
/// chosen in the column goes to the place that is clicked next.
/// </summary>
public sealed class FormationTab : BaseTab
{
    const string Badge = "UI_MENU_FORM";
    const int MostHeroes = 5;

    /// <summary>How long a refusal stands beside the place.</summary>
    const float BubbleTime = 1.5f;

    /// <summary>Places 1 to 9.</summary>
    public VBtnHeroFormationPosition[] _heroPositionBtn = [];

    /// <summary>The troop of a hero from the column, on its way to the field.</summary>
    public VBtnHeroFormationPosition _newcomer = null!;

    /// <summary>Line-ups 1, 2 and so on.</summary>
    public VBtnFormation[] _formationBtn = [];
    public SceneObject _btnEditFormation = null!, _btnSave = null!, _btnCancel = null!, icon_skill = null!;

    /// <summary>Tells how many heroes there are and may be.</summary>
    public SceneObject _slotsPlate = null!;
    public UILabelButton _btnSelectFormation = null!;
    public Label _lbCurrentPresetSlots = null!, _skillName = null!, _skillDesp = null!;
    public Sprite _skillIcon = null!;

    /// <summary>Whom the player was about to attack, and what scouts think of that with the line-up that fights.</summary>
    public SceneObject _enemy = null!;
    public Label _lbEnemy = null!, _lbOdds = null!;

    VBtnFormation? _selectedFormation;
    VoUdHero? _selectHeroData;
    TechSelectPopup? _listSkillSelect;
    TroopCarrier _carrier = null!;
    bool _editMode, _isSelectHero;

    /// <summary>The line-up before it was edited, and the formation before it was changed.</summary>
    double[] backedUp = [];
    int _formationBefore;

    static int Laboratory => User.Building.GetBuildingLevel(BuildingIdx.Lab);

    VoUdBattlePreset? _selectBFData => _selectedFormation?.UserFormationData;

    VoGdBattlePreset? Row => Tables.GetBattlePresetData(_selectBFData?.presetID ?? 0);

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos) => UpdateAll();

    /// <summary>The laboratory decides how many heroes a line-up may have.</summary>
    public override void OnBuildingLevelUp(int buildingIndex)
    {
        if (buildingIndex == (int)BuildingIdx.Lab)
            Server.SendResearch.CsResearchInfo();
    }

    public override bool OnBack()
    {
        if (!_editMode)
            return false;
        Cancel();
        return true;
    }

    /// <summary>Heroes that the line-up may have now.</summary>
    public int GetMaxSlotsAvailable() => Row?.GetSlots(Laboratory) ?? 0;

    /// <summary>The laboratory's level that makes room for one more.</summary>
    public int GetNextSlotUnlockLevel() => Row?.GetUnlockLevel(GetMaxSlotsAvailable() + 1) ?? -1;

    public override void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go.Get<VBtnHeroFormationPosition>() is { } place)
            OnPlace(place);
        else if (go.Get<VBtnFormation>() is { } preset)
            OnNumber(preset);
        else if (go.Get<VBtnTechTab>() is { } formation)
            ChangeFormation(formation);
        else if (go == _btnEditFormation)
            Edit();
        else if (go == _btnSave)
            Save();
        else if (go == _btnCancel)
            Cancel();
        else if (go == icon_skill)
            _listSkillSelect = TechSelectPopup.Open(this, _selectBFData?.GetResearchData());
        else if (go == _btnSelectFormation.Object && _btnSelectFormation.Selected)
        {
            Server.SendBattleFormation.CsBattlePresetSelect(_selectBFData!.OwnerBattlePresetID);
            IScouted.Shown?.AskScouts();
        }
    }

    /// <summary>Says why a line-up cannot be sent to battle.</summary>
    public override void OnPressEvent(SceneObject? go, bool press)
    {
        if (go == _btnSelectFormation.Object && !_btnSelectFormation.Selected)
            SimpleDescPopup.Press(go, press, L10N.GetLang(WhyNotSelect));
    }

    string WhyNotSelect => _selectBFData switch
    {
        null => "UI_FORMATION_ERROR_04",
        { IsSelected: 1 } => "UI_FORMATION_ERROR_03",
        _ => "UI_FORMATION_ERROR_01",
    };

    protected override void OnCreated()
    {
        foreach (var target in _heroPositionBtn.Select(place => place.Object).Concat(_formationBtn.Select(preset => preset.Object))
            .Concat([_btnEditFormation, _btnSave, _btnCancel, icon_skill, _btnSelectFormation.Object]))
            target.OnClick(OnClickEvent);
        _btnSelectFormation.Object.OnPress(OnPressEvent);
        _slotsPlate.OnPress((go, press) => SimpleDescPopup.Press(go, press, ReasonForNoMore));
        foreach (var (index, place) in _heroPositionBtn.Index())
            place.SlotIndex = index + 1;
        _carrier = new(_heroPositionBtn, _newcomer, PutAndShow, begin: Edit);

        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(events.ScFormationInfoEvent, UpdateAll);
        this.Hear(events.ScFormationArrangeEvent, OnArranged);
        this.Hear(events.ScPresetSelectEvent, _ => UpdateBoard());
        this.Hear(events.ScFormationSelectEvent, _ => OnFormationRefused());
        this.Hear(events.ScPresetUnlockEvent, OnUnlocked);
        this.Hear(events.ScResearchUpgradeEvent, UpdateBoard);
        this.Hear(events.ScResearchInfoEvent, UpdateBoard);
        this.Hear(events.ScHeroFireEvent, UpdateBoard);
        this.Hear(events.ScHeroCheckEvent, UpdateBoard); // who trains may gain a level meanwhile
        this.Hear(events.ScBattleCountEvent, (_, _, _) => ShowOdds());
        this.Hear(DefendersRow.Told, ShowOdds);
        this.Hear(HeroSelectPanel.UpdateHeroSelectEvent, OnHeroSelected);
        Server.SendPlayer.CsBuildingUiNotification(Badge);
    }

    /// <summary>Whatever was not saved is forgotten.</summary>
    protected override void OnDestroyed()
    {
        if (!_editMode)
            return;
        Restore();
        SetEditMode(false);
    }

    void OnHeroSelected(BaseHeroButton? button)
    {
        _selectHeroData = button?.UserHeroData;
        _isSelectHero = button?.UserHeroData is not null;
        ShowMarks();
    }

    /// <summary>Shows the line-up that fights, unless another one is being edited.</summary>
    void UpdateAll()
    {
        if (_editMode)
        {
            UpdateBoard();
            return;
        }
        UpdateNumbers();
        OnFormationSelected(Array.Find(_formationBtn, button => button.UserFormationData?.IsSelected == 1) ?? _formationBtn[0]);
    }

    void UpdateNumbers()
    {
        foreach (var (index, button) in _formationBtn.Index())
            button.UserFormationData = User.BattleFormation.GetBattlePresetList().Find(preset => preset.presetID == index + 1);
    }

    void OnFormationSelected(VBtnFormation button)
    {
        _selectedFormation?.SetFocused(false);
        _selectedFormation = button;
        button.SetFocused(true);
        foreach (var place in _heroPositionBtn)
            place.EmptySlot();
        UpdateBoard();
    }

    void UpdateBoard()
    {
        UpdateNumbers();
        foreach (var place in _heroPositionBtn)
            if (User.Hero.GetHero(_selectBFData?.GetOwnerHeroID(place.SlotIndex - 1) ?? 0) is { } hero)
                place.SetHeroInfo(hero);
            else
                place.EmptySlot();
        ShowMarks();
        UpdateUI();
    }

    /// <summary>Free places that the chosen hero cannot take stay dark.</summary>
    void ShowMarks()
    {
        var hero = _editMode && _isSelectHero ? _selectHeroData : null;
        var lineUp = _selectBFData;
        var isNew = hero is not null && lineUp?.GetHeroPosition(hero.OwnerHeroID) < 0;
        var isFull = hero is not null && lineUp?.GetOwnerHeros().Length + (isNew ? 1 : 0) > GetMaxSlotsAvailable();
        foreach (var place in _heroPositionBtn)
        {
            var isOpen = _editMode && !(isFull && place.IsEmpty);
            place.SetEditMode(isOpen);
            place.PlayCheckAni(isOpen && hero is not null, place.GetOwnerHeroId() == hero?.OwnerHeroID, isNew);
        }
    }

    void UpdateUI()
    {
        foreach (var shownWhileEditing in new[] { _btnSave, _btnCancel })
            shownWhileEditing.SetActive(_editMode);
        foreach (var hiddenWhileEditing in new[] { _btnEditFormation, _btnSelectFormation.Object, icon_skill })
            hiddenWhileEditing.SetActive(!_editMode);
        if (_selectBFData is not { } lineUp)
            return;
        var formation = lineUp.GetResearchData();
        _skillIcon.SpriteName = formation?.ImageName ?? "";
        _skillName.Text = L10N.GetLang(formation?.Name);
        _skillDesp.Text = L10N.GetLang(formation?.ResearchDesc);
        var count = lineUp.GetOwnerHeros().Length;
        _lbCurrentPresetSlots.Text = $"{count}/{GetMaxSlotsAvailable()}";
        _btnSelectFormation.Selected = lineUp.IsSelected != 1 && count > 0;
        ShowOdds();
    }

    void ShowOdds()
    {
        var enemy = IScouted.Shown;
        var odds = _editMode || _selectBFData?.IsSelected != 1 ? null : enemy?.Odds;
        _enemy.SetActive(odds is not null);
        _lbEnemy.Text = enemy?.EnemyName ?? "";
        VBattlePopup.ShowOdds(_lbOdds, odds);
    }

    /// <summary>A line-up is edited to its end before another one is looked at.</summary>
    void OnNumber(VBtnFormation button)
    {
        if (_editMode)
            return;
        if (button.IsUnlocked())
        {
            OnFormationSelected(button);
            return;
        }
        var next = User.BattleFormation.GetBattlePresetList().Count + 1;
        if (Tables.GetBattlePresetData(next) is { } row)
            Check.AskForCoinOrGold(
                L10N.GetLang("MSG_FORMATION_UNLOCKPRESET"), "", row.CoinUnlock, row.PointUnlock, () => Server.SendBattleFormation.CsBattlePresetUnlock(next));
    }

    void OnUnlocked(int index)
    {
        UpdateNumbers();
        OnFormationSelected(_formationBtn[index]);
    }

    void OnPlace(VBtnHeroFormationPosition place)
    {
        if (_carrier.HasLetGo(place))
            return;
        if (!_editMode || !_isSelectHero || _selectHeroData is not { } hero)
        {
            if (!place.IsEmpty)
                HeroSelectPanel.RequestHeroInfoEvent.Listeners?.Invoke(place);
            return;
        }
        PutAndShow(hero.OwnerHeroID, place);
    }

    void PutAndShow(double hero, VBtnHeroFormationPosition place)
    {
        Put(hero, place);
        _isSelectHero = false;
        UpdateBoard();
    }

    /// <summary>On an empty place or that of another hero, with whom he changes; on his own place he leaves the line-up.</summary>
    void Put(double hero, VBtnHeroFormationPosition place)
    {
        var lineUp = _selectBFData!;
        var before = lineUp.GetHeroPosition(hero) + 1;
        var other = place.GetOwnerHeroId();
        var count = lineUp.GetOwnerHeros().Length;
        if (other == hero)
        {
            if (!ShowMoveErrorBubble(count - 1, place.Object))
                lineUp.RemoveOwnerHero(hero);
        }
        else if (other > 0)
        {
            MoveHero(lineUp.OwnerBattlePresetID, hero, place.SlotIndex);
            if (before > 0)
                MoveHero(lineUp.OwnerBattlePresetID, other, before);
        }
        else if (!ShowMoveErrorBubble(before > 0 ? count : count + 1, place.Object))
            MoveHero(lineUp.OwnerBattlePresetID, hero, place.SlotIndex);
    }

    public void MoveHero(double ownerPresetId, double ownerheroid, int positionIndex) =>
        User.BattleFormation.SetOwnerHeroID(ownerPresetId, ownerheroid, positionIndex);

    /// <summary>What makes room for one hero more, or that nothing does.</summary>
    string ReasonForNoMore => CommonUtil.ConvTagMsgSafe(
        L10N.GetLang(GetMaxSlotsAvailable() >= MostHeroes ? "MSG_FORMATION_MAXHEROREACHED" : "MSG_FORMATION_NEXTHEROUNLOCK"), GetNextSlotUnlockLevel());

    /// <summary>Whether a line-up cannot have so many heroes; a bubble at the place says why.</summary>
    public bool ShowMoveErrorBubble(int heroCount, SceneObject go)
    {
        if (heroCount > 0 && heroCount <= GetMaxSlotsAvailable())
            return false;
        SimpleDescPopup.Instance?.Open(heroCount < 1 ? L10N.GetLang("UI_FORMATION_ERROR_02") : ReasonForNoMore, go);
        SimpleDescPopup.Instance?.Close(BubbleTime);
        return true;
    }

    void Edit()
    {
        if (_selectBFData is not { } lineUp)
            return;
        backedUp = [.. lineUp.ListHero];
        _isSelectHero = false;
        SetEditMode(true);
        UpdateBoard();
    }

    void Save()
    {
        var lineUp = _selectBFData!;
        if (lineUp.GetOwnerHeros().Length == 0)
        {
            Notice.Show("UI_FORMATION_ERROR_01");
            return;
        }
        SetEditMode(false);
        Server.SendBattleFormation.CsBattleFormationArrange(lineUp.OwnerBattlePresetID, lineUp.GetOwnerHeros(), lineUp.GetOwnerPositions());
        IScouted.Shown?.AskScouts();
        UpdateBoard();
    }

    void Cancel()
    {
        Restore();
        SetEditMode(false);
        UpdateBoard();
    }

    /// <summary>While the line-up is edited, a click in the column always takes up a hero, and tells nothing about him.</summary>
    void SetEditMode(bool isOn)
    {
        _editMode = isOn;
        HeroSelectPanel.Instance?.KeepListOpen(isOn);
        _carrier.Turn(isOn);
    }

    void Restore() => _selectBFData?.ListHero = [.. backedUp];

    /// <summary>A line-up that the server has refused is not shown as if it stood.</summary>
    void OnArranged()
    {
        if (!User.BattleFormation.IsArranged && backedUp.Length > 0)
        {
            Restore();
            Notice.Show("UI_FORMATION_REFUSED");
        }
        UpdateBoard();
    }

    void ChangeFormation(VBtnTechTab button)
    {
        _listSkillSelect.OrNull()?.ClosePopup(false);
        if (_selectBFData is not { } lineUp || !button.IsUnlocked())
            return;
        var formation = VoUdBattlePreset.GetFormationByResearchIdx(button.GetTechIndex());
        _formationBefore = lineUp.BattleFormationID;
        Server.SendBattleFormation.CsBattleFormationSelect(formation, lineUp.OwnerBattlePresetID);
        IScouted.Shown?.AskScouts();
        lineUp.SetFormationId(formation);
        UpdateUI();
    }

    void OnFormationRefused()
    {
        _selectBFData?.SetFormationId(_formationBefore);
        UpdateBoard();
    }
}
