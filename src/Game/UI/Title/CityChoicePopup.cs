namespace Tamberlow.UI;

/// <summary>The cities of this computer: one to go on with, or the place for a new one.</summary>
public sealed class CityChoicePopup : BasePopup, IOnClickEventHandler
{
    const string Path = "Prefabs/login/CityChoicePopup.prefab";

    public Label _reason = null!;
    public DragListTab _cities = null!;
    public UILabelButton _btnEnter = null!, _btnNew = null!;
    public SceneObject _btnClose = null!, NoCities = null!;

    Action<LocalCity?> _choose = static _ => { };
    LocalCity? _chosen;

    /// <param name="reason">The key of the text that tells why there is a choice.</param>
    /// <param name="cities">What there is to choose from.</param>
    /// <param name="choose">Gets the city, or null for a new one. A player who only closes the popup has chosen nothing.</param>
    public static void Open(string reason, List<LocalCity> cities, Action<LocalCity?> choose)
    {
        var popup = (CityChoicePopup)CreatePopup(Path);
        popup.OpenPopup();
        popup._choose = choose;
        popup.Show(reason, cities);
    }

    public void Show(string reason, List<LocalCity> cities)
    {
        _reason.Text = L10N.GetLang(reason);
        _cities.CreateTab(cities, "CityBtn", "btnCity", this);
        _cities.Object.SetActive(cities.Count > 0);
        _btnEnter.Object.SetActive(cities.Count > 0);
        NoCities.SetActive(cities.Count == 0);
        Mark(cities.Find(city => !city.IsPlayed)); // whoever takes the seat of somebody else has chosen to
    }

    void IOnClickEventHandler.OnClickEvent(SceneObject go) => Mark(go.Get<VBtnCity>()!.Info);

    void IOnClickEventHandler.OnPressEvent(SceneObject? go, bool press) { }

    protected override void OnCreated()
    {
        _btnEnter.Object.OnClick(_ => Choose(_chosen));
        _btnNew.Object.OnClick(_ => Choose(null));
        _btnClose.OnClick(_ => ClosePopup(false));
    }

    void Mark(LocalCity? city)
    {
        _chosen = city;
        _btnEnter.isEnabled = city is not null;
        foreach (var button in _cities.GetButtons().Cast<VBtnCity>())
            if (button.Info == city)
                button.Select();
            else
                button.UnSelect();
    }

    void Choose(LocalCity? city)
    {
        ClosePopup(false);
        _choose(city);
    }
}

/// <summary>A city of this computer, with its steward.</summary>
public sealed class VBtnCity : ListButton<LocalCity>
{
    public Label _name = null!, _level = null!, _state = null!;

    protected override void Show(LocalCity city)
    {
        _name.Text = Label.Literal(city.Name);
        _level.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_CITIES_LEVEL"), city.Level);
        _state.Text = city.IsPlayed ? L10N.GetLang("UI_CITIES_PLAYED") : "";
    }
}
