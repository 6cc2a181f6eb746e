/*
 * Fills the strip of cities once, on the first frame, by matching each button's object name to a
 * city. Cities that are open get a click handler, which closes the window and leaves the change of
 * map to VUIStageNavBar.
 */
namespace Tamberlow.UI;

/// <summary>All cities of the campaign on one strip, as a page of a large window.</summary>
public sealed class VMapMovePopup : Component
{
    public ScrollView _mapPanel = null!;
    public Label _lb_CurrentMapName = null!, _lb_UI_BATTLE_MAP_INFO_Label2 = null!;

    public static void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(go, "Click_General");
        if (go.Get<VBtnMapMove>()?.BattleCityData is not { } city)
            return;
        // Closes before GoTo, so the window is gone even when GoTo refuses a season's closed road.
        PopupEventDispatcher.GetInstance().CloseLargePopActiont();
        VUIStageNavBar.GoTo(city);
    }

    protected override void OnCreated() => Tables.IsOpenNpcClearAlarm = true;

    protected override void OnFirstFrame()
    {
        var current = User.Player.GetEBattleCityID();
        _lb_CurrentMapName.Text = L10N.GetLang(Tables.GetBattleCity(current)?.Name);
        _lb_UI_BATTLE_MAP_INFO_Label2.Text = L10N.GetLang($"UI_BATTLE_MAP_INFO_{current}");
        // A button named MapMoveBtn7 gets city 7; one without a matching city stays as it is.
        foreach (var button in Object.GetAllBelow<VBtnMapMove>())
            if (Tables.GetBattleCity().Find(city => button.Object.Name == $"MapMoveBtn{city.idx}") is { } city)
                Show(button, city, city.idx == current);
    }

    void Show(VBtnMapMove button, VoGdBattleCity city, bool isCurrent)
    {
        var isOpen = User.BattleInfo.GetBattleClear(city.EBattleArmyID);
        button.SetCity(city);
        button.SetLock(!isOpen);
        // A locked current city is not enlarged, though the strip is still centred on it.
        button.Selected(isOpen && isCurrent);
        if (isOpen)
            button.Object.OnClick(OnClickEvent);
        if (isCurrent)
            _mapPanel.CenterOn(button.Object, atOnce: true);
    }
}
