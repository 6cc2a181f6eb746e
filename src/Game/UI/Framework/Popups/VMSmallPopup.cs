namespace Tamberlow.UI;

/// <summary>Holds the small popups of the map screens and keeps the present screen's ready.</summary>
public sealed class VMSmallPopup : Component
{
    /// <summary>Where the present screen's popups hang, and where the others do.</summary>
    public SceneObject Active = null!, Inactive = null!;
    public BasePopup? localPopup, resourcePopup, worldPopup, portPopup, battlePrepPopup, colonyPopup;
    public NFTMinePopup? nftMinePopup;

    BasePopup[] _attached = [];
    ScType _screen = ScType.NONE;

    public void SetAddPopup(int scType)
    {
        _screen = (ScType)scType;
        foreach (var popup in _attached)
            Hang(popup, Inactive);
        _attached = PopupsOf(_screen);
        foreach (var popup in _attached)
        {
            popup.AddEvent();
            Hang(popup, Active);
        }
    }

    /// <summary>Shows the screen's popup; on the world map a selection means the harbour.</summary>
    public void OpenSmallPopup(object? selectedInfo)
    {
        if (_attached.Length == 0 || _screen == ScType.Battle)
            return;
        if (_screen == ScType.City)
            nftMinePopup?.SetData(selectedInfo);
        var popup = selectedInfo is not null && _attached.Length > 1 ? _attached[1] : _attached[0];
        popup.Object.SetActive(true);
    }

    public void CloseSmallPopup() => Array.ForEach(_attached, Hide);

    public void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        CloseSmallPopup();
    }

    protected override void OnCreated()
    {
        this.Hear(UIEventDispatcher.GetInstance().ChangeScreenEvent, SetAddPopup);
        Active.SetActive(true);
        Inactive.SetActive(false);
    }

    BasePopup[] PopupsOf(ScType screen) => [.. (screen switch
    {
        ScType.City => [nftMinePopup],
        ScType.Local => [localPopup],
        ScType.World => [worldPopup, portPopup],
        ScType.Battle => [battlePrepPopup],
        ScType.ColonyList => [colonyPopup],
        ScType.FarmProductMap or ScType.MineProductMap => [resourcePopup],
        _ => (BasePopup?[])[],
    }).OfType<BasePopup>()];

    static void Hang(BasePopup popup, SceneObject holder)
    {
        Hide(popup);
        popup.Object.SetParent(holder);
    }

    /// <summary>What the player was offered on a card is not asked again, with the old prices, on the next one.</summary>
    static void Hide(BasePopup card)
    {
        foreach (var offer in card.Object.GetAllBelow<BasePopup>().Where(popup => popup != card))
            offer.ClosePopup(false);
        card.Object.SetActive(false);
    }
}
