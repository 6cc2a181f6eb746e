/*
 * Fills one row of the house list with picture, name, level, price, building time and the state of
 * its button. UpdateBtnDate does the drawing from the tables, User.Building and BuildingWork; it
 * runs when the row gets its house, when that house rises a level, and when VHouseTab redraws its
 * rows.
 */
namespace Tamberlow.UI;

/// <summary>A house in the list, with the button that builds it higher.</summary>
public sealed class VBtnHouseTab : ListButton<int>
{
    public Sprite _buildingImg = null!;
    public Label _buildingName = null!, _buildingLevel = null!, _buildingTime = null!;
    public GeneralResourceCounter _buildingCost = null!;
    public WorkButton _buildButton = null!;

    /// <summary>The largest picture of a house that fits into its row.</summary>
    public float PictureSize = 112;

    public int House => Info;

    public void UpdateUpgradeButton(int buildingIndex)
    {
        // The event tells of any building, so the row answers for its own house alone.
        if (buildingIndex == House)
            UpdateBtnDate();
    }

    public void UpdateBtnDate()
    {
        // A house without a table row leaves the row as it was.
        if (Tables.GetIdxToBuildingData(House) is not { } row)
            return;
        _buildingImg.ShowWithin(_buildingImg.InSeason(VoUiBuilding.GetPicture(row.ImgName, User.Building.GetBuildingLevel(House))), PictureSize);
        _buildingName.Text = L10N.GetLang(row.Name, true);
        _buildingLevel.Text = $"{User.Building.GetBuildingLevel(House)}";
        // Without a price the cost and the time are hidden, though their texts are still set
        // below.
        var hasPrice = BuildingWork.HasPrice(House);
        _buildingCost.Object.SetActive(hasPrice);
        _buildingTime.Object.Parent!.SetActive(hasPrice);
        _buildingCost.Set((int)AllResourceType.Coin, BuildingWork.Price(House), checkSufficient: true);
        _buildingTime.Text = CommonUtil.WorkTime(BuildingWork.Seconds(House));
        BuildingWork.ShowOn(_buildButton, House);
    }

    protected override void OnCreated()
    {
        L10N.SetLang(Object, false);
        _buildingTime.Object.Parent!.OnPress((time, press) => BuildingWork.ExplainDelay(time, press, House));
        this.Hear(CityEventDispatcher.GetInstance().BLevelUpEvent, UpdateUpgradeButton);
    }

    protected override void Show(int info) => UpdateBtnDate();
}
