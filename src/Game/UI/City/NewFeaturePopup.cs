namespace Tamberlow.UI;

/// <summary>Announces what new levels of the city hall have brought, buildings and features: two at a time, one after the other.</summary>
public sealed class NewFeaturePopup : BasePopup
{
    public FeatureInfo featureUIOne = new(), featureUITwo = new();
    public BoxCollider btnBack = null!;

    const float PictureSize = 400;

    /// <summary>What levels bring beyond the city's walls, with the button that leads there.</summary>
    static readonly Dictionary<string, string> Ways = new()
    {
        ["FARM"] = "ButtonFarm",
        ["MINE"] = "ButtonMine",
        ["ARMISTICE"] = "VBtnLocal",
        ["ATTACK"] = "VBtnLocal",
        ["CONQUER"] = "VBtnLocal",
        ["COLONY"] = "VBtnColony",
        ["HARBOURWAR"] = "VBtnWorld",
        ["WINTEREVENT"] = "VBtAreaBattle",
        ["HARDMAP"] = "VBtBattle",
        ["SEASONEVENTS"] = "VBtnShop",
        ["LAURELS"] = "VBtnLocal",
        ["SUMMEREVENT"] = "VBtEventBattle",
    };

    /// <summary>What the player has not read yet; the first two are shown.</summary>
    readonly List<VoGdLevelLimit> _news = [];

    /// <summary>The player is on the way to something new, and reads the rest when he has seen it.</summary>
    bool _leads;

    /// <summary>How one piece of news is shown.</summary>
    public sealed class FeatureInfo
    {
        public SceneObject objectRoot = null!;
        public Label lbFeatureName = null!, lbTitle = null!, lbDescription = null!;
        public Sprite spFeature = null!;
        public UILabelButton btnCheck = null!, btnHelp = null!;

        public void Show(VoGdLevelLimit entry)
        {
            lbTitle.Text = L10N.GetLang(entry.IsSight ? "UI_CITY_GAIN_NEW"
                : entry.FeatureName.Length == 0 ? "MAIL_NEW_BUILDING_TEMPLATE_TITLE" : "MAIL_NEW_FEATURE_TEMPLATE_TITLE");
            lbFeatureName.Text = L10N.GetLang(entry.FeatureNameUI);
            lbDescription.Text = L10N.GetLang(entry.FeatureDesc);
            spFeature.Atlas = Assets.Load<Atlas>("atlas/City") is { } city && city.Has(entry.SpriteName) ? city : Assets.Load<Atlas>("atlas/UI/Atlas_Merged");
            spFeature.ShowWithin(entry.SpriteName, PictureSize);
            btnCheck.Object.SetActive(entry.IsSight || entry.BuildingID >= 1 || entry.LargePopupID > 0 || WayBeyond(entry) is not null);
        }
    }

    public void Initialize(List<VoGdBuilding> buildingsInfo, List<VoGdLevelLimit> featuresInfo)
    {
        foreach (var building in buildingsInfo)
            SetFeatureData(new VoGdLevelLimit
            {
                SpriteName = building.SpriteName,
                FeatureNameUI = building.Name,
                FeatureDesc = building.FeatureDesc,
                BuildingID = building.Idx,
                HelpKey = building.HelpKey,
            });
        featuresInfo.ForEach(SetFeatureData);
        ShowFirst();
    }

    public void SetFeatureData(VoGdLevelLimit entry)
    {
        if (!_news.Exists(known => known.FeatureNameUI == entry.FeatureNameUI))
            _news.Add(entry);
    }

    public void OnClickEvent(SceneObject go)
    {
        if (go == btnBack.Object)
            ClosePopup(false);
        else if (!OnBlock(go, featureUIOne, _news.FirstOrDefault()))
            OnBlock(go, featureUITwo, _news.ElementAtOrDefault(1));
    }

    public override void ClosePopup(bool ondestroy)
    {
        if (Object.ActiveInHierarchy)
            _news.RemoveRange(0, Math.Min(_news.Count, 2));
        base.ClosePopup(ondestroy);
        if (!IsClearing || ondestroy || _news.Count == 0)
            return;
        ShowFirst();
        SetDelayedPopup(this); // whoever is called away reads the rest later
    }

    /// <summary>What had no room comes next.</summary>
    protected override void ShowNext()
    {
        if (_news.Count == 0)
        {
            base.ShowNext();
            return;
        }
        ShowFirst();
        if (_leads)
            SetDelayedPopup(this);
        else
            OpenPopupQueued(this);
    }

    protected override void OnCreated() => Object.OnAnyClick(OnClickEvent);

    void ShowFirst()
    {
        if (_news is [var first, ..])
            featureUIOne.Show(first);
        featureUITwo.objectRoot.SetActive(_news.Count > 1);
        if (_news is [_, var second, ..])
            featureUITwo.Show(second);
    }

    bool OnBlock(SceneObject go, FeatureInfo block, VoGdLevelLimit? entry)
    {
        if (go == block.btnCheck.Object)
        {
            _leads = true;
            ClosePopup(false);
            _leads = false;
            Open(entry);
        }
        else if (go == block.btnHelp.Object && entry is not null)
            PopupEventDispatcher.GetInstance().OpenHelpPopClickAction(entry.HelpKey, "");
        else
            return false;
        return true;
    }

    static void Open(VoGdLevelLimit? entry)
    {
        VMController.GetInstance()?.ClosePopups(); // what the news has interrupted
        if (entry is { FeatureName: nameof(FeatureLevelLimit.KORVANT) } && SelectFactionPopup.IsDue)
            VMController.GetInstance()?.AskForNation(); // guilds are for those who have chosen one
        else if (entry is { BuildingID: >= 1 })
            VMLargePopup.Instance?.OpenLargePopup(entry.BuildingID, entry.FeatureID, false, "");
        else if (entry is not null && WayBeyond(entry) is { } way)
            way();
        else if (entry is not null)
            PopupEventDispatcher.GetInstance().OpenLargePopAction(entry.LargePopupID);
    }

    /// <summary>The way out of the city is the display's. Farms and mines lie behind the region.</summary>
    static Action? WayBeyond(VoGdLevelLimit entry) => Ways.GetValueOrDefault(entry.FeatureID) switch
    {
        _ when entry.IsSight => () => VMCity.GetInstance()?.PointOut(entry.FeatureID, L10N.GetLang(entry.FeatureNameUI)),
        "ButtonFarm" => () => VUIBottomLeft.GoTo(Enums.ScType.FarmProductMap),
        "ButtonMine" => () => VUIBottomLeft.GoTo(Enums.ScType.MineProductMap),
        { } name when VMMainUI.Instance?.Object.FindBelow(name) is { ActiveSelf: true } button => () => PointerListener.Of(button).Click(),
        _ => null,
    };
}
