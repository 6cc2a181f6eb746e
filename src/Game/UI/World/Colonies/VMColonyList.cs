/*
 * Shows one page of the camps in a colony and, after an attack, its result. Init takes the colony
 * and page chosen before and draws from the data already received; further pages are requested by
 * Ask and drawn by OnReciveData when the answer arrives. setCity discards the camps on screen,
 * creates new ones and restores the ring around the chosen camp. OnReciveColonyAttacked,
 * OnReciveColonyBombAttacked and the daily reset ask for the current page again, while
 * OnReciveColonyBombAttack and a failed battle redraw from local data.
 */
namespace Tamberlow.UI;

/// <summary>The camps in a colony, ten to a page. Whoever comes back from an attack reads here what it brought.</summary>
public sealed class VMColonyList : PlaceMap, IScreen
{
    const string CampPath = "Prefabs/Colony/ColonyListObject.prefab";
    const int OnPage = 10, Talk = 43, FromPlayer = -1;

    public MapLocationList _places = null!;
    public SceneObject _btnBack = null!, _btnClose = null!, _btnNext = null!, _chat = null!, _nobody = null!;
    public Label _txtBack = null!, _txtNext = null!, _txtColony = null!, _txtColonyType = null!, _txtPage = null!, _colonyChat = null!;
    public Sprite _plate = null!, _nation = null!;

    readonly List<VBtnColony> _arrCityList = [];
    int _colonyId, _currentPage, _totalPage = 1;

    static ColonyEventDispatcher Events => ColonyEventDispatcher.GetInstance();

    protected override ScType Home => ScType.Colony;

    public void Open(ScType screen) => Init(User.currentColonyId);

    public void Init(int colonyID)
    {
        _colonyId = colonyID;
        _currentPage = UIEventDispatcher.GetInstance().colonyPage;
        var colony = Tables.GetColonyCity(colonyID);
        _txtColony.Text = L10N.GetLang(colony?.Name);
        _txtColonyType.Text = L10N.GetLang(Tables.GetColonyCityType(colony?.EColonyTypeID ?? 0)?.Name);
        OnReciveData();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        L10N.SetLang(Object, keepTextIfNotFound: true);
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, Server.SendColony.CsColonyInfo);
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, () => Ask(_currentPage)); // walls grow overnight
        this.Hear(Events.OnReciveColonyList, OnReciveData);
        this.Hear(Events.OnReciveColonyBombAttack, _ => setCity());
        this.Hear(Events.OnReciveColonyBattleFailed, OnBattleFailed);
        this.Hear(Events.OnReciveColonyUpdate, ShowHolder);
        this.Hear(Events.OnReciveColonyAttacked, (_, _, _) => Ask(_currentPage)); // the own camp may stand here
        this.Hear(Events.OnReciveColonyBombAttacked, (_, _, _) => Ask(_currentPage));
        this.Hear(NetworkEventDispatcher.GetInstance().ScReceiveChatMsgEvent, OnScReceiveChatMsgEvent);
        _btnBack.OnClick(_ => Turn(-1));
        _btnNext.OnClick(_ => Turn(1));
        _btnClose.OnClick(_ => Leave());
        _chat.OnClick(_ => VMFullsizePopup.Instance?.OpenLargePopup(Talk));
        _colonyChat.Text = "";
    }

    protected override void OnPlacePressed(SceneObject place)
    {
        if (place.Get<VBtnColony>() is not { } camp)
            return;
        Choose(place, camp._ownerMark);
        PopupEventDispatcher.GetInstance().OpenSmallPopEventAction(null);
        Events.OnClickColonyAction(camp.GetData());
    }

    void OnReciveData()
    {
        // Rounded up to full pages: 20 camps give 29 / 10 = 2, 21 give 3. An empty colony still
        // has one page, so that the display can read 1 / 1.
        _totalPage = Math.Max(1, (User.Colony.GetColonyPlayerCount(_colonyId) + OnPage - 1) / OnPage);
        setCity();
        setButton();
        // WinType is nonzero while a result waits to be told; showBattleResultPopup sets it back
        // to 0, so that the next list to arrive does not tell it again.
        if (Tables.OldScreenIndex == (int)ScType.ColonyList && Events.WinType != 0)
            showBattleResultPopup();
    }

    /// <summary>Pitches the camps of the page anew. The ring stays around the one whose card is open.</summary>
    void setCity()
    {
        // The camp objects are about to be destroyed, so the choice is remembered by the owner's
        // ID, and the search further down finds the new object by it. If that camp is gone, the
        // ring stays hidden.
        var chosen = _chosen.ActiveSelf ? _chosen.Parent?.Get<VBtnColony>()?.GetData().OwnerPlayerColonyID : null;
        RemoveCamps();
        var camps = User.Colony.GetColonyPlayers();
        var isPageOver = camps.Count == 0 && _currentPage > 1; // whoever camped alone there has just fallen
        // An empty page past the first is left for the one before it. Ask lowers _currentPage at
        // once, so the page stored below is the new one, and the note that nobody is here stays
        // hidden until the answer comes.
        if (isPageOver)
            Ask(_currentPage - 1);
        _nobody.SetActive(camps.Count == 0 && !isPageOver);
        if (camps.Count > _places.Marks.Count)
            Log.Warning($"{camps.Count} camps have to share {_places.Marks.Count} places.");
        foreach (var (place, camp) in camps.Take(_places.Marks.Count).Index())
            Add(camp, place);
        if (_arrCityList.Find(camp => camp.GetData().OwnerPlayerColonyID == chosen) is { } again)
            Choose(again.Object, again._ownerMark);
        UIEventDispatcher.GetInstance().colonyPage = _currentPage;
        ShowHolder();
    }

    void RemoveCamps()
    {
        _chosen.SetParent(Object); // it would go with the camp around which it lies
        _chosen.SetActive(false);
        foreach (var camp in _arrCityList)
            camp.Object.Destroy();
        _arrCityList.Clear();
        _places.Init();
    }

    void Add(VoUdPlayerColony data, int place)
    {
        var camp = Prefabs.Create<VBtnColony>(CampPath, Object);
        camp.Object.Name = $"BtnCamp_{place}";
        _places.PlaceActualObject(place, camp.Object);
        camp.SetData(data);
        ListenTo(camp.Object);
        _arrCityList.Add(camp);
    }

    void ShowHolder()
    {
        var nation = User.Colony.GetColonyCity(_colonyId)?.ECountryTypeID ?? 0;
        // Without a holder the nation is 0: the plate then takes number 01 and the icon is hidden.
        // The numbers have two digits, so nation 2 gives label_pageFaction_02.
        _plate.SpriteName = $"label_pageFaction_{Math.Max(nation, 1):D2}";
        _nation.Object.SetActive(nation > 0);
        _nation.SpriteName = $"icon_faction{nation:D2}";
    }

    void setButton()
    {
        foreach (var part in (SceneObject[])[_btnBack, _txtBack.Object])
            part.SetActive(_currentPage > 1);
        foreach (var part in (SceneObject[])[_btnNext, _txtNext.Object])
            part.SetActive(_currentPage != _totalPage);
        _txtPage.Text = $"{_currentPage} / {_totalPage}";
    }

    void Turn(int by)
    {
        // Going back needs a page before this one, going on needs one after it; a press at either
        // end is dropped without sound or request.
        if (_currentPage + by < 1 || (by > 0 && _currentPage >= _totalPage))
            return;
        AudioManager.Instance.PlayUISound(this, "Click_General");
        Ask(_currentPage + by);
    }

    void Ask(int page)
    {
        // Set before the answer arrives, so a second quick press counts on from the page just
        // asked for. The request counts pages from 0, this class from 1.
        _currentPage = page;
        Server.SendColony.CsColonyList(_colonyId, page - 1);
    }

    void Leave()
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        Tables.ScreenChange = (int)ScType.Colony;
    }

    /// <summary>The last thing that a player has called out.</summary>
    void OnScReceiveChatMsgEvent(VoUdChatMsg message)
    {
        // The key ends in 3 and the chat type, so type 2 gives UI_CHAT_PLACARD_TEMPLATE_32.
        // Messages of other types leave the last text standing.
        if (message.IsSystem == FromPlayer && message.ChatType is 2 or 3 or 4)
            _colonyChat.Text = CommonUtil.ConvTagMsg(L10N.GetLang($"UI_CHAT_PLACARD_TEMPLATE_3{message.ChatType}"),
                Label.Literal(message.SendNick), Label.Literal(message.ChatMsg[0]));
    }

    /// <summary>What an attack has brought: the colony or the end of a camp, perhaps the loss of the own one, and the damage in any case.</summary>
    void showBattleResultPopup()
    {
        var damage = Tables.GetColonyBattle(Events.WinType);
        Events.WinType = 0;
        List<string> report = [];
        // A won colony takes precedence: the end of the target's camp is told only if no colony
        // was won and the target no longer stands.
        if (Events.Won > 0)
            report.Add(CommonUtil.ConvTagMsg(L10N.GetLang("UI_COLONY_WON"), L10N.GetLang(Tables.GetColonyCity(Events.Won)?.Name)));
        else if (Events.Target is { } target && !User.Colony.Stands(target))
            report.Add(CommonUtil.ConvTagMsg(L10N.GetLang("UI_COLONY_CHARGE_FELLED"), Label.Literal(target.Name)));
        if (Events.HasLostCamp)
            report.Add(L10N.GetLang("UI_COLONY_OWN_CAMP_LOST"));
        report.Add(CommonUtil.ConvTagMsg(L10N.GetLang("UI_SETTLEMENT_ATTACK_DEMAGE"),
            damage?.EnemyDemage ?? 0, damage?.PlayerDamege ?? 0, Events.Medal, Events.Point));
        Notice.ShowText(string.Join('\n', report));
        Events.Medal = 0;
    }

    void OnBattleFailed()
    {
        Notice.Show("ERROR_641302");
        setCity();
    }
}
