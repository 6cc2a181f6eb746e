namespace Tamberlow.UI;

/// <summary>The card of a player's city: who lives there, who stands above and below, and what the player can do about it.</summary>
public sealed partial class VAreaPopup : BasePopup, IScouted
{
    const string strTemplateNone = "-";

    /// <summary>So many vassals stand below each other and have the line for themselves; more share it with a second column.</summary>
    const int Column = 3;
    const float WholeLine = 376, HalfLine = 178;

    public SceneObject _flgMyCity = null!;
    public Sprite _mainImage = null!, _land = null!;
    public Sprite _emblemFrame = null!, _emblemMark = null!, _emblemBG = null!;
    public Label _txtTitle = null!, _txtLevel = null!, _txtMsg = null!;

    /// <summary>The words at the gate of one's own city.</summary>
    public InputField _txtMsgEdit = null!;
    public Label _lbKorvant = null!, _lbHostility = null!, _lbMaster = null!;
    public Sprite _hostilityMark = null!;
    public Label[] _lbAffiliateList = [];

    /// <summary>The row with room for all vassals, and the one of a city that has none.</summary>
    public SceneObject _vassals = null!, _noVassals = null!;
    public Label _lbNoVassals = null!;
    public Label _lbDuration = null!, _lbDuration2 = null!;

    /// <summary>The colours of the owner's nation, and the line that only enemies have.</summary>
    public Sprite _tablet = null!;
    public SceneObject _hostilityRow = null!, _mail = null!;

    /// <summary>Who would defend the city, and what scouts think of it: for those who can march there.</summary>
    public DefendersRow _odds = null!;

    /// <summary>The lord, where he would fight whoever comes to conquer the city, but not who attacks it. He then stands here alone.</summary>
    public DefendersRow _lordOdds = null!;
    public SceneObject _lordRow = null!;

    /// <summary>How many more conquests the day has.</summary>
    public HelperLabelWithIcon _conquests = null!;

    /// <summary>Why nobody marches there now.</summary>
    public SceneObject _winter = null!;

    AreaPopupType _type;
    VoUdOccupation? _data;
    int _spTime;

    /// <summary>How the player stands to the city that is shown.</summary>
    public enum AreaPopupType
    {
        OWNER_CITY, ENEMY_CITY_TYPE_1, ENEMY_CITY_TYPE_2, ENEMY_CITY_TYPE_3, ALLY_CITY_TYPE_SAMECITY, ALLY_CITY_TYPE_OTHERCITY,
    }

    public string EnemyName => _txtTitle.Text;

    public int? Odds => _odds.Object.ActiveSelf ? _data?.Odds : null;

    bool IsEnemy => _type is AreaPopupType.ENEMY_CITY_TYPE_1 or AreaPopupType.ENEMY_CITY_TYPE_2 or AreaPopupType.ENEMY_CITY_TYPE_3;

    /// <summary>How great a city of a level looks.</summary>
    public static int GetCityIconIndex(int level) => level <= 30 ? 1 : level <= 75 ? 2 : 3;

    public override void AddEvent()
    {
        if (isInitialzed)
            return;
        isInitialzed = true;
        L10N.SetLang(Object, true);
        Object.OnAnyClick(OnClickEvent);
        Object.OnAnyPress(OnPressEvent);
        _txtMsgEdit.FocusChanged += OnEdited;
        _txtMsgEdit.Placeholder = L10N.GetLang("UI_AREA_GATE_HINT");
        this.Hear(AreaEventDispatcher.GetInstance().CityClickEvent, OnCityClick);
        this.Hear(AreaEventDispatcher.GetInstance().CityRefreshEvent, OnSetSuspension);
        this.Hear(NetworkEventDispatcher.GetInstance().ScTradeSendResult, setButton);
        this.Hear(NetworkEventDispatcher.GetInstance().ScTradeSendAccept, (_, _) => setButton());
        this.Hear(NetworkEventDispatcher.GetInstance().ScTradeSendRefuse, setButton);
        this.Hear(NetworkEventDispatcher.GetInstance().ScOccupation, OnOccupation);
        this.Hear(NetworkEventDispatcher.GetInstance().ScOccupationLiberation, OnOccupation);
        this.Hear(GuildEventDispatcher.GetInstance().HelpChangedEvent, OnGuild);
        this.Hear(NetworkEventDispatcher.GetInstance().ScAreaList, AskScouts);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateSoldierEvent, _ => AskScouts());
        this.Hear(PopupEventDispatcher.GetInstance().LeftBuildingEvent, AskScouts);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateEPlayerTitleIDEvent, setButton);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateEPlayerTitleIDEvent, AskScouts); // the soldiers of the great fight better
        this.Hear(CityEventDispatcher.GetInstance().BLevelUpEvent, OnBuilding);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateGameBuffEvent, setButton);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateUserLevelEvent, OnLevel);
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, OnNewDay);
        this.Hear(TimerController.OnUpdate, OnTick);
        this.Hear(TimerController.Skipped, seconds => _spTime = Math.Max(_spTime - seconds, Math.Min(_spTime, 1))); // the next second shows it
    }

    public void OnCityClick(AreaPopupType type, VoUdOccupation data)
    {
        _type = type;
        _data = data;
        setData(data);
    }

    protected override void OnShown()
    {
        AddEvent();
        base.OnShown();
    }

    void setData(VoUdOccupation data)
    {
        var isMine = _type == AreaPopupType.OWNER_CITY;
        _spTime = data.SuspensionTime;
        _txtTitle.Text = Label.Literal(data.NickName);
        _tablet.SpriteName = data.ECountryTypeID == 0 ? "Label_popupTitle" : $"Label_popupTitle_{data.ECountryTypeID:D2}";
        ShowSize(data.ECountryTypeID, data.Level);
        _land.ShowLand("view_city");
        _flgMyCity.SetActive(isMine);
        _mail.SetActive(!isMine);
        ShowMessage(data, isMine);
        ShowRulers(data);
        ShowHostility(data.EHostilityID);
        ShowGuild(data);
        OnTick();
        setButton();
    }

    void ShowGuild(VoUdOccupation data)
    {
        _lbKorvant.Text = data.EGuildMarkID < 1 ? strTemplateNone
            : Label.Literal(_type == AreaPopupType.OWNER_CITY ? User.Player.GetGuildName() : data.GuildName);
        GuildEmblem.Show(_emblemFrame, _emblemMark, _emblemBG, data.EGuildMarkID, data.GuildMarkLevel, data.ECountryTypeID);
    }

    /// <summary>The player's own guild is another; it may also make his caravans and raids worth more.</summary>
    void OnGuild()
    {
        if (_type == AreaPopupType.OWNER_CITY && _data is { } own)
        {
            var guild = User.Guild.GetPlayerGuild();
            own.EGuildMarkID = guild?.EGuildMarkID ?? 0;
            own.GuildMarkLevel = guild?.MarkLevel ?? 0;
            ShowGuild(own);
        }
        AskScouts();
    }

    void ShowSize(int nation, int level)
    {
        _txtLevel.Text = $"{level}";
        _mainImage.ShowLand(VBtnArea.SetBackground(nation, GetCityIconIndex(level)));
    }

    void ShowMessage(VoUdOccupation data, bool isMine)
    {
        if (isMine && User.Player.GetMessge().Length == 0)
            User.Player.UpdateMessge(data.Message);
        var message = isMine ? User.Player.GetMessge() : data.Message;
        _txtMsg.Text = Label.Literal(message);
        _txtMsg.Object.SetActive(!isMine);
        _txtMsgEdit.Object.SetActive(isMine);
        _txtMsgEdit.Text = message;
    }

    void ShowHostility(int level)
    {
        _hostilityRow.SetActive(IsEnemy);
        _hostilityMark.SpriteName = $"icon_hostality_{Math.Max(level, 1):D2}";
        _lbHostility.Text = IsEnemy ? L10N.GetLang($"UI_TOWN_ENEMYLEVEL_{level}") : strTemplateNone;
    }

    /// <summary>Lord and vassals. The player's own are known best by his own record, which hears of every change.</summary>
    void ShowRulers(VoUdOccupation data)
    {
        if (_type == AreaPopupType.OWNER_CITY && User.Occupation.GetPlayerOccupation() is { } own)
        {
            data._lordPlayer = own._lordPlayer;
            data._listLiegePlayer = own._listLiegePlayer;
        }
        _lbMaster.Text = data._lordPlayer is { } lord ? Label.Literal(lord.NickName) : strTemplateNone;
        SetAffiliate(true);
    }

    void OnOccupation()
    {
        if (_data is not { } data)
            return;
        ShowRulers(data);
        setButton();
    }

    void SetAffiliate(bool show)
    {
        var names = show && _data is { } data ? data._listLiegePlayer.ConvertAll(liege => Label.Literal(liege.NickName)) : [];
        _vassals.SetActive(names.Count > 0);
        _noVassals.SetActive(names.Count == 0);
        _lbNoVassals.Text = strTemplateNone;
        if (names.Count > _lbAffiliateList.Length)
            names[_lbAffiliateList.Length - 1] = $"+{names.Count - _lbAffiliateList.Length + 1}";
        for (var i = 0; i < _lbAffiliateList.Length; i++)
        {
            _lbAffiliateList[i].Text = names.ElementAtOrDefault(i) ?? "";
            _lbAffiliateList[i].Fit = names.Count > Column ? HalfLine : WholeLine;
        }
    }

    void OnTick()
    {
        if (_data is null || _spTime < 1)
            return;
        _lbDuration.Text = _lbDuration2.Text = GameTime.GetStrTime(_spTime);
        _spTime--;
        if (_spTime < 1)
            setButton();
    }

    /// <summary>Other cities are asked about anew when the map is.</summary>
    void OnLevel(int level)
    {
        if (_type != AreaPopupType.OWNER_CITY)
            return;
        ShowSize(User.Player.GetECountryTypeID(), level);
        setButton();
    }

    /// <summary>A higher post and more jars make a caravan worth more.</summary>
    void OnBuilding(int building)
    {
        if ((BuildingIdx)building is BuildingIdx.Trading or BuildingIdx.Pottery)
            AskScouts();
    }

    void OnNewDay()
    {
        _data?.HaveUsedProtectToday = false;
        setButton();
        AskScouts(); // another season, other taxes
    }

    /// <summary>The player's own armistice has begun or ended.</summary>
    void OnSetSuspension()
    {
        if (_data is null || _type != AreaPopupType.OWNER_CITY)
            return;
        _spTime = User.Player.GetProtectTime();
        OnTick();
        setButton();
    }

    /// <summary>
    /// Somebody else may have marched here meanwhile: there is peace with the city now, or it has another lord. New soldiers
    /// change the odds.
    /// </summary>
    public void AskScouts()
    {
        if (Object.ActiveInHierarchy && _type != AreaPopupType.OWNER_CITY && _data is { } data
            && User.Occupation.GetUserOccupation(data.OwnerPlayerID) is not null)
            Server.SendArea.CsAreaPlayerInfo(data.OwnerPlayerID);
    }

    /// <summary>The player has written something else at the gate.</summary>
    void OnEdited(bool isWriting)
    {
        if (!isWriting && Object.ActiveInHierarchy)
            OnSubmit(_txtMsgEdit.Text.Trim());
    }

    void OnSubmit(string text)
    {
        if (Label.Literal(text) != _txtMsg.Text)
            Notice.Ask("UI_AREA_CHANGE_MSG", "UI_GENERAL_MESSAGE", onOk: OnChangeNotice, onCancel: OnChangeNoticeCancel);
    }

    void OnChangeNotice()
    {
        var text = _txtMsgEdit.Text.Trim();
        _txtMsg.Text = Label.Literal(text);
        Server.SendPlayer.CsChangeMessage(text);
    }

    void OnChangeNoticeCancel() => _txtMsgEdit.Text = User.Player.GetMessge();
}
