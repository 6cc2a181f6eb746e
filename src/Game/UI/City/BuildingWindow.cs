namespace Tamberlow.UI;

/// <summary>One look of the building popup: the building, its next level, its tabs, and the room for their pages.</summary>
public sealed class BuildingWindow : Component
{
    const float BesideTime = 12;

    public SceneObject _btnClose = null!;
    public HelpBtn _btnHelp = null!;
    public WorkButton _btnUpgrade = null!;
    public Sprite _sprBuildingImg = null!, _scaffold = null!;
    public Label _lbBuildingName = null!, _lbBuildingLevel = null!;
    public GeneralResourceCounter _lbBuildingUpgradeCost = null!;
    public HelperLabelWithIcon _lbBuildingUpgradeTime = null!;

    /// <summary>By how much tired builders take longer, beside the time.</summary>
    public Label _delay = null!;

    /// <summary>Holds the pages beside each other, but for those that need the whole window: these stand in its middle.</summary>
    public LayoutGroup _tabContentPanel = null!;

    /// <summary>The parchment below the pages. A page that needs the whole window brings its own ground; the usual window has no such sheet.</summary>
    public SceneObject? Sheet;

    /// <summary>The largest picture of a building that fits into its frame.</summary>
    public float PictureSize;

    /// <summary>Light, dust and what the new level has brought, over the picture.</summary>
    public SceneObject _raised = null!;
    public HelperLabelWithIcon _gain = null!;
    public Wreath _wreath = null!;

    int _building;

    public List<VBtnLargePopup> _vbtns => field ??= Object.GetAllBelow<VBtnLargePopup>(includeInactive: true);

    public void Show(VoUiBuilding row)
    {
        _sprBuildingImg.ShowWithin(_sprBuildingImg.InSeason(VoUiBuilding.GetPicture(row.ImgName, User.Building.GetBuildingLevel(row.idx))), PictureSize);
        _lbBuildingName.Text = L10N.GetLang(row.Name, true);
        _lbBuildingLevel.Text = $"{User.Building.GetBuildingLevel(row.idx)}";
        _lbBuildingUpgradeCost.Set((int)AllResourceType.Coin, BuildingWork.Price(row.idx), checkSufficient: true, showOnlyComma: true);
        _building = row.idx;
        _lbBuildingUpgradeTime.Setup(CommonUtil.WorkTime(BuildingWork.Seconds(row.idx)));
        _delay.Text = BuildingWork.Delay(row.idx) is > 0 and var delay ? $"+{delay}%" : "";
        _delay.Object.MoveTo(_lbBuildingUpgradeTime.lbText.Object.Position.X + _lbBuildingUpgradeTime.lbText.TextWidth() + BesideTime);
        ShowWork(row.idx);
    }

    public void ShowWork(int building)
    {
        var hasPrice = BuildingWork.HasPrice(building);
        _lbBuildingUpgradeCost.Object.SetActive(hasPrice);
        _lbBuildingUpgradeTime.Object.SetActive(hasPrice);
        BuildingWork.ShowOn(_btnUpgrade, building);
        ShowScaffold(building);
    }

    void ShowScaffold(int building)
    {
        var remaining = BuildingWork.Running(building)?.RemainTime ?? 0;
        _scaffold.Object.SetActive(remaining > 0);
        if (remaining <= 0 || Tables.GetIdxToBuildingData(building) is not { } row)
            return;
        _scaffold.ShowWithin(_scaffold.InSeason(BuildingWork.Scaffold(row.ObjName, remaining, BuildingWork.Seconds(building))), PictureSize);
        var house = _sprBuildingImg.Object;
        _scaffold.Object.MoveTo(y: house.Position.Y + (_scaffold.Object.Scale.Y - house.Scale.Y) / 2); // both stand on the same ground
    }

    /// <summary>The building has risen before the player's eyes.</summary>
    public void Celebrate(int building)
    {
        var (icon, text) = BuildingGain.Of(building);
        _gain.Setup(text, icon);
        _raised.SetActive(false);
        _raised.SetActive(true);
        _gain.Object.SetActive(building != (int)BuildingIdx.Cityhall);
        if (building == (int)BuildingIdx.Cityhall)
            _wreath.Show();
    }

    protected override void OnCreated() => _lbBuildingUpgradeTime.Object.OnPress((time, press) => BuildingWork.ExplainDelay(time, press, _building));

    /// <summary>Or it would be celebrated again.</summary>
    protected override void OnHidden()
    {
        _raised.SetActive(false);
        _wreath.Object.SetActive(false);
    }

    public void HideTabs()
    {
        foreach (var button in _vbtns)
        {
            button.Data = null;
            button.Object.SetActive(false);
        }
    }
}
