namespace Tamberlow.UI;

/// <summary>The barracks' page of recruits.</summary>
public sealed class BarrackTab : BaseTab
{
    public RecruitPopup content = null!;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos) => content.Initialize();

    public override void OnBuildingLevelUp(int buildingIndex)
    {
        if (buildingIndex == (int)BuildingIdx.Barracks)
            content.Initialize();
    }
}
