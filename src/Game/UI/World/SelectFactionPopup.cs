using System.Globalization;

namespace Tamberlow.UI;

/// <summary>
/// The player swears loyalty to one of the three nations, or lets fate choose and takes a gift. It may also wait until the next
/// arrival in the city.
/// </summary>
public sealed class SelectFactionPopup : BasePopup
{
    const string FactionButton = "FactionSelectButton";
    const int Random = 99;

    public UILabelButton _btnConfirm = null!, _btnLater = null!;
    public Label _lbSelected = null!, _lbSelectedRandom = null!;
    public SwitchToggleGroupSimple _selectedRandomOrNot = new();
    public HelperLabelWithIcon _lbSelectedRandomBonus = null!;

    CheckBox[] _factions = [];
    int selectedFaction = -1;

    /// <summary>Whether the player may choose and has not yet.</summary>
    public static bool IsDue =>
        User.Player.GetECountryTypeID() == 0 && Tables.IsFeatureUnlocked(FeatureLevelLimit.KORVANT);

    public override bool KeepsNewsWaiting => true;

    /// <summary>Escape is no answer to this question.</summary>
    public override bool OnBack() => true;

    protected override void OnCreated()
    {
        L10N.SetLang(Object, false);
        _factions = [.. Object.GetAllBelow<CheckBox>(includeInactive: true)];
        Object.OnAnyClick(OnClickEvent);
        this.Hear(WorldEventDispatcher.GetInstance().WorldMapCityMigrationSuccess, OnSuccess);
        _lbSelectedRandom.Text =
            $"{CommonUtil.ConvTagMsg(L10N.GetLang("COUNTRYSELECT_MSG6"), L10N.GetLang("UI_GENERAL_RANDOM"))}\n{L10N.GetLang("COUNTRYSELECT_MSG3")}";
        _lbSelectedRandomBonus.Setup($"{Tables.GetWorldConfig().MigrationPoint}");
        var first = _factions[System.Random.Shared.Next(_factions.Length)];
        first.IsChecked = true;
        OnClickEvent(first.Object);
    }

    void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go.Name.StartsWith(FactionButton, StringComparison.Ordinal))
            Select(int.Parse(go.Name[FactionButton.Length..], CultureInfo.InvariantCulture));
        else if (go == _btnConfirm.Object)
            Ask();
        else if (go == _btnLater.Object)
            ClosePopup(false);
    }

    void Select(int faction)
    {
        if (faction == selectedFaction)
            return;
        selectedFaction = faction;
        _selectedRandomOrNot.Toggle(faction == Random);
        if (faction != Random)
            _lbSelected.Text = CommonUtil.ConvTagMsg(L10N.GetLang("COUNTRYSELECT_MSG6"), L10N.GetCountryName(faction));
        foreach (var card in _factions.OfType<NationCard>())
            card.IsLit = faction == Random || card.IsChecked;
    }

    void Ask() => Notice.AskText(
        selectedFaction == Random
        ? L10N.GetLang("COUNTRYSELECT_MSG4") : CommonUtil.ConvTagMsg(L10N.GetLang("COUNTRYSELECT_MSG5"), L10N.GetCountryName(selectedFaction)),
        onSelectedFaction);

    void onSelectedFaction() => Server.SendCity.CsSelectCountryTypeID(selectedFaction);

    void OnSuccess(int cityId)
    {
        var hasSworn = Object.ActiveInHierarchy;
        PopupConfirmEventAction();
        ClosePopup(false);
        if (hasSworn)
            OathPopup.Open(User.Player.GetECountryTypeID(), selectedFaction == Random ? "COUNTRYSELECT_DRAWN" : "COUNTRYSELECT_SWORN");
    }
}
