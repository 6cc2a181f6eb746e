namespace Tamberlow.UI;

/// <summary>The bar on the stage map: where one is, how much of it is beaten, and the way to other cities.</summary>
public sealed class VUIStageNavBar : Component
{
    const int All = 100;
    const string StagePopupPath = "Prefabs/Popup/FullScreenPopup/BattleStageSelectPopup.prefab";

    public SceneObject _stageSelect = null!, _progressGroup = null!;
    public Sprite _sprStageMark = null!, _lbNamBG = null!;
    public Label _lbName = null!, _lbProgress = null!;
    public Slider _progress = null!;

    /// <summary>The ways into battle make room for the bar.</summary>
    public SwitchToggleGroupArray _switch = new();

    static VUIStageNavBar? _instance;

    BattleStageSelectPopup? stageSelectPopup;

    public static VUIStageNavBar? Instance => _instance.OrNull();

    public static void SetActive(bool active) => Instance?.Object.SetActive(active);

    public static void SetProgress(int battleCity, int percentage)
    {
        if (Instance is not { } bar)
            return;
        bar._lbProgress.Text = percentage < All ? $"{percentage}%" : L10N.GetLang("UI_GENERAL_COMPLETE");
        bar._progress.Value = percentage / (float)All;
        if (Tables.GetBattleCity(battleCity) is { } city)
        {
            bar._lbName.Text = L10N.GetLang(city.Name);
            bar._sprStageMark.SpriteName = city.ImageName;
        }
        bar._lbNamBG.SpriteName = StageGroupConfig.Instance.GetFromEBattleCityIdx(battleCity, getDefault: false)?.NavBarUIBGSprite ?? "";
    }

    /// <summary>Lets the player choose a city, beginning in the chapter of the given one.</summary>
    public static void OpenStageSelectPopup(int battleCity)
    {
        PopupEventDispatcher.GetInstance().CloseSmallPopEventAction();
        if (StageGroupConfig.Instance.GetFromEBattleCityIdx(battleCity, getDefault: true) is not { } group)
            return;
        var popup = (BattleStageSelectPopup)BasePopup.CreatePopup(StagePopupPath);
        Instance?.stageSelectPopup = popup;
        popup.OnStageSelectedEvent += (_, city, _) => GoTo(city);
        popup.Initialize(0, 0);
        popup.OpenPopup(group);
        VMMainUI.Instance?.CloseAllSubPanels();
    }

    /// <summary>Shows the map of a city. The road of a season is left when its day is over, whichever way the player came onto it.</summary>
    public static void GoTo(VoGdBattleCity city)
    {
        var season = (SeasonIdx)(StageGroupConfig.Instance.GetFromEBattleCityIdx(city.idx, getDefault: false)?.reqEvent ?? 0);
        var isOpen = User.Player.IsRoadOpen(season);
        if (!isOpen && season is SeasonIdx.Winter or SeasonIdx.Fall)
        {
            Notice.Show("UI_SEASONROAD_CLOSED"); // while the player chose
            return;
        }
        GameDataManager.Road = isOpen ? season : null;
        User.Player.StageCity = city.idx;
        Tables.ScreenChange = (int)ScType.Battle;
    }

    public static void CloseStagePopup() => Instance?.stageSelectPopup.OrNull()?.ClosePopup(false);

    protected override void OnCreated()
    {
        _instance = Instance ?? this;
        _stageSelect.OnClick(OnClickEvent);
        this.Hear(BattleEventDispatcher.GetInstance().RoadFollowedEvent, Follow);
        Object.SetActive(false);
    }

    protected override void OnShown() => _switch.Toggle(true);

    protected override void OnHidden() => _switch.Toggle(false);

    static void Follow(int city)
    {
        if (Tables.ScreenChange == (int)ScType.Battle && CampaignRoad.Follow(city) is { } next)
            GoTo(next);
    }

    void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        OpenStageSelectPopup(User.Player.StageCity);
    }
}
