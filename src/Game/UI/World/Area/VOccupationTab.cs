/*
 * Shows the player's lord, his vassals and the one vassal he has chosen, all read from the
 * player's occupation record. News from the server leads to OnOccupationInfor, which takes up the
 * record anew, finds the chosen vassal in it again and redraws the cards and the list. Touching a
 * row only changes the choice, while the buttons send requests and leave the record alone, so
 * their effect shows when the server's news arrives.
 */
namespace Tamberlow.UI;

/// <summary>Who stands above the player, who stands below, and what they paid. A vassal can be let go, and one of them protected.</summary>
public sealed class VOccupationTab : BaseTab
{
    /// <summary>The rows of the list, and what lies below them: places that are free, or that a higher title opens.</summary>
    public CheckBox[] _checkboxs = [];
    public Label[] _places = [];
    public Label _lbCount = null!;
    public RulerCard _owner = null!, _affiliate = null!;
    public UILabelButton _btnRelease = null!, _btnProtect = null!, _btnRegion = null!;
    public SwitchToggleGroupSimple IsMasterExist = new(), IsAffilationEmpty = new(), IsSelected = new();

    VoUdOccupationPlayer? _currentData;
    VoUdOccupation? _occupationData;

    /// <summary>
    /// Empty while no record has come, so the list and the counts work without a null check.
    /// </summary>
    List<VoUdOccupationPlayer> Lieges => _occupationData?._listLiegePlayer ?? [];

    /// <summary>
    /// False without a chosen vassal. It picks both the caption of the protect button and the
    /// request that the button sends.
    /// </summary>
    bool IsProtected => _currentData is { } liege && liege.OwnerPlayerID == _occupationData?.ProtectPlayerID;

    /// <summary>The plate below a name, in the colour of a nation.</summary>
    public static string GetNameBackgroundSprite(int countryId) => $"label_pageFaction_{countryId:D2}";

    /// <summary>
    /// Draws what is already known first, then asks the server only if no occupation news has come
    /// yet. The listeners are in place before that request.
    /// </summary>
    protected override void OnCreated()
    {
        L10N.SetLang(Object, true);
        foreach (var row in _checkboxs)
            row.Object.OnClick(OnTouchWaitList);
        _btnRelease.Object.OnClick(OnTouchBtn);
        _btnProtect.Object.OnClick(OnTouchBtn);
        _btnRegion.Object.OnClick(_ => VUIBottomLeft.GoTo(ScType.Local));
        var news = NetworkEventDispatcher.GetInstance();
        this.Hear(news.ScOccupation, OnOccupationInfor);
        this.Hear(news.ScOccupationLiberation, OnReleaseCity);
        this.Hear(news.ScOccupationSelectProtectEvent, OnOccupationInfor);
        this.Hear(news.ScOccupationReleaseProtectEvent, OnOccupationInfor);
        this.Hear(news.UpdateEPlayerTitleIDEvent, ShowPlaces);
        OnOccupationInfor();
        if (!SMReceiveManager.GetInstance().netReciveOccupation.isInfoReceived)
            Server.SendOccupation.CsOccupationInfo();
    }

    /// <summary>
    /// The choice must be renewed before the setters run, since they compare and show _currentData.
    /// With nobody chosen, or when the chosen vassal is no longer in the list, Find gives null and
    /// the vassal's card loses its buttons.
    /// </summary>
    public void OnOccupationInfor()
    {
        _occupationData = User.Occupation.GetPlayerOccupation();
        _currentData = Lieges.Find(liege => liege.OwnerPlayerID == _currentData?.OwnerPlayerID); // each reply brings new records
        IsMasterExist.Toggle(_occupationData?._lordPlayer is not null);
        // Toggled on when there is at least one vassal, the reverse of what the name suggests.
        IsAffilationEmpty.Toggle(Lieges.Count > 0);
        setOwnerTab();
        setListTab();
        setOccupationTab();
    }

    void setOwnerTab()
    {
        if (_occupationData is { _lordPlayer: { } lord } own)
            _owner.Show(lord, own.isProtected, own.sentCoin, own.lastSentTime);
    }

    void setListTab()
    {
        for (var i = 0; i < _checkboxs.Length; i++)
        {
            var row = _checkboxs[i];
            row.Object.SetActive(i < Lieges.Count);
            row.IsChecked = i < Lieges.Count && Lieges[i] == _currentData;
            if (i < Lieges.Count)
                row.Object.Get<VBtnOccupationList>()!.SetData(Lieges[i], _occupationData!.ProtectPlayerID);
        }
        ShowPlaces();
    }

    /// <summary>Each place without a vassal says whether it waits for one, or for a higher title of the player.</summary>
    void ShowPlaces()
    {
        var titles = Tables.GetPlayerTitleData();
        var own = User.Player.GetPlayerTitle()?.PartsCityCount ?? 0;
        _lbCount.Text = $"{Lieges.Count} / {own}";
        for (var i = 0; i < _places.Length; i++)
        {
            // Find takes the first match, so the title named is the lowest one only if the table
            // runs from low to high.
            var opener = titles.Find(title => title.PartsCityCount > i);
            // With 1 vassal and a title for 2, place 0 is hidden behind the vassal's row, place 1
            // is free, and place 2 names a title that allows 3 or more, or is hidden if there is
            // none.
            _places[i].Object.Parent!.SetActive(i >= Lieges.Count && (i < own || opener is not null));
            _places[i].Text = i < own ? L10N.GetLang("UI_VASSALS_FREE") : CommonUtil.ConvTagMsg(L10N.GetLang("UI_VASSALS_TITLE"), L10N.GetLang(opener?.Name));
        }
    }

    void setOccupationTab()
    {
        IsSelected.Toggle(_currentData is not null);
        _btnProtect.Object.SetActive(_currentData is not null);
        _btnRelease.Object.SetActive(_currentData is not null);
        if (_currentData is not { } liege)
            return;
        _affiliate.Show(liege, IsProtected, liege.Coin, liege.LastReceiveTime);
        _btnProtect.Text = L10N.GetLang(IsProtected ? "UI_GENERAL_UNPROTECT" : "UI_GENERAL_PROTECT");
    }

    void OnTouchWaitList(SceneObject go)
    {
        if (go.Get<VBtnOccupationList>()?.GetData() is not { } liege)
            return;
        AudioManager.Instance.PlayUISound(this, "Click_General");
        _currentData = liege;
        // Redrawn whole, so that the check leaves the row chosen before.
        setListTab();
        setOccupationTab();
    }

    /// <summary>
    /// Serves both buttons and tells them apart by the object touched. Release asks the player
    /// first; protecting and unprotecting are sent at once.
    /// </summary>
    void OnTouchBtn(SceneObject go)
    {
        if (_currentData is not { } liege)
            return;
        AudioManager.Instance.PlayUISound(this, "Click_General");
        if (go == _btnRelease.Object)
            AskToRelease(liege);
        else if (IsProtected)
            Server.SendOccupation.CsReleaseProtectPlayer();
        else
            Server.SendOccupation.CsSelectProtectPlayer(liege.OwnerPlayerID);
    }

    /// <summary>Whoever was let go must be conquered again.</summary>
    static void AskToRelease(VoUdOccupationPlayer liege) => Notice.AskText(
        CommonUtil.ConvTagMsg(L10N.GetLang("UI_VASSALS_RELEASE_ASK"), Label.Literal(liege.NickName)),
        () => Server.SendOccupation.CsOccupationLiberation(liege.OwnerPlayerID));

    /// <summary>
    /// Dropping the choice first keeps the buttons from acting on the vassal just let go while the
    /// new record is on its way.
    /// </summary>
    void OnReleaseCity()
    {
        _currentData = null;
        Server.SendOccupation.CsOccupationInfo();
    }
}
