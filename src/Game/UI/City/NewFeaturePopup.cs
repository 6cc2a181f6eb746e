namespace Tamberlow.UI;

/// <summary>Announces what a new level of the city hall has brought: a building or a feature, two at most.</summary>
public sealed class NewFeaturePopup : BasePopup
{
    public FeatureInfo featureUIOne = new(), featureUITwo = new();
    public BoxCollider btnBack = null!;

    VoGdLevelLimit? _featureInfoOne, _featureInfoTwo;

    /// <summary>How one piece of news is shown.</summary>
    public sealed class FeatureInfo
    {
        public SceneObject objectRoot = null!;
        public Label lbFeatureName = null!, lbTitle = null!, lbDescription = null!;
        public Sprite spFeature = null!;
        public UILabelButton btnCheck = null!, btnHelp = null!;

        public void Show(VoGdLevelLimit entry)
        {
            lbTitle.Text = L10N.GetLang(entry.FeatureName.Length == 0 ? "MAIL_NEW_BUILDING_TEMPLATE_TITLE" : "MAIL_NEW_FEATURE_TEMPLATE_TITLE");
            lbFeatureName.Text = L10N.GetLang(entry.FeatureNameUI);
            lbDescription.Text = L10N.GetLang(entry.FeatureDesc);
            spFeature.Atlas = Assets.Load<Atlas>("atlas/City") is { } city && city.Has(entry.SpriteName) ? city : Assets.Load<Atlas>("atlas/UI/Atlas_Merged");
            spFeature.SpriteName = entry.SpriteName;
            btnCheck.Object.SetActive(entry.BuildingID >= 1 || Built.Page(entry.LargePopupID));
            btnHelp.Object.SetActive(Built.Has("VBtnHelp"));
        }
    }

    public void Initialize(List<VoGdBuilding> buildingsInfo, List<VoGdLevelLimit> featuresInfo)
    {
        _featureInfoOne = _featureInfoTwo = null;
        foreach (var building in buildingsInfo)
            SetFeatureData(new VoGdLevelLimit
            {
                SpriteName = building.SpriteName, FeatureNameUI = building.Name, FeatureDesc = building.FeatureDesc, BuildingID = building.Idx, HelpKey = building.HelpKey,
            });
        featuresInfo.ForEach(SetFeatureData);
        featureUITwo.objectRoot.SetActive(_featureInfoTwo is not null);
    }

    public void SetFeatureData(VoGdLevelLimit entry)
    {
        if (_featureInfoOne is null)
            featureUIOne.Show(_featureInfoOne = entry);
        else if (_featureInfoTwo is null)
            featureUITwo.Show(_featureInfoTwo = entry);
        else
            Log.Error("VoGdBuilding info already full");
    }

    public void OnClickEvent(SceneObject go)
    {
        if (go == btnBack.Object)
            ClosePopup(false);
        else
            OnBlock(go, featureUIOne, _featureInfoOne);
        OnBlock(go, featureUITwo, _featureInfoTwo);
    }

    protected override void OnCreated() => Object.OnAnyClick(OnClickEvent);

    void OnBlock(SceneObject go, FeatureInfo block, VoGdLevelLimit? entry)
    {
        if (go == block.btnCheck.Object)
        {
            ClosePopup(false);
            Open(entry);
        }
        else if (go == block.btnHelp.Object && entry is not null)
            PopupEventDispatcher.GetInstance().OpenHelpPopClickAction(entry.HelpKey, "");
    }

    static void Open(VoGdLevelLimit? entry)
    {
        if (entry is { BuildingID: >= 1 })
            VMLargePopup.Instance?.OpenLargePopup(entry.BuildingID, entry.FeatureID, false, "");
        else if (entry is not null)
            VMController.GetInstance()?.GoVMFullScreenPopup?.OpenLargePopup(entry.LargePopupID);
    }
}
