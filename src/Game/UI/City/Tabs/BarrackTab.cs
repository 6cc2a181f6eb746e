namespace Tamberlow.UI;

/// <summary>The barracks' page of recruits.</summary>
public sealed class BarrackTab : BaseTab
{
    public RecruitPopup content = null!;

    /// <summary>Where the soldiers of the line-up stand on parade, from the middle to the sides. Without a line-up any heroes' soldiers do.</summary>
    public TroopPlace[] parade = [];

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        content.Initialize();
        var team = RecruitPopup.Team is { Count: > 0 } chosen ? chosen : User.Hero.GetAllActiveHeros();
        foreach (var (i, place) in parade.Index())
            if (i < team.Count)
                place.Show(team[i].ESoldierID);
            else
                place.Clear();
    }

    public override void OnBuildingLevelUp(int buildingIndex)
    {
        if (buildingIndex == (int)BuildingIdx.Barracks)
            content._sliderSoldier.KeepShare(content.Initialize);
    }
}
