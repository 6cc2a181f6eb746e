namespace Tamberlow.Data;

/// <summary>The level of every building, and the tavern.</summary>
public sealed class DaoUdBuilding : DaoUdBase
{
    public VoUdBuilding _building = new();
    public VoUdBar _bar = new();

    public VoUdBuilding Building => _building;

    /// <summary>Stores a building's level and what follows from it: the player's level, new buildings and room in the stores.</summary>
    public void SetBuildingLevel(int index, int level)
    {
        var oldLevel = _building.ListBuildingLevel[index - 1];
        _building.ListBuildingLevel[index - 1] = level;
        if (level == 0)
            return;

        ApplyLevel((Enums.BuildingIdx)index, level);
        if (oldLevel < level)
            CityEventDispatcher.GetInstance().BLevelUpAction(index);
    }

    void ApplyLevel(Enums.BuildingIdx building, int level)
    {
        var limits = Tables.GetSaveLimitData(level) ?? new VoGdSaveLimit();
        switch (building)
        {
            case Enums.BuildingIdx.Cityhall:
                BuildNewBuildings(level);
                User.Player.UpdateLevel(level, 1);
                break;
            case Enums.BuildingIdx.Bank:
                User.Player.UpdateMaxCoin(limits.MaxCoin);
                break;
            case Enums.BuildingIdx.Storehouse:
                User.Player.UpdateMaxFood(limits.MaxFood);
                break;
            case Enums.BuildingIdx.Barracks:
                User.Player.UpdateMaxSoldierCount(limits.MaxSoldierCount);
                break;
            case Enums.BuildingIdx.Trading:
                User.Trade.UpgradeBuildingLevel(level);
                break;
        }
    }

    void BuildNewBuildings(int cityHallLevel)
    {
        foreach (var row in Tables.GetCreateBuildingData(cityHallLevel))
        {
            if (row.Idx != (int)Enums.BuildingIdx.Cityhall && GetBuildingLevel(row.Idx) == 0)
                SetBuildingLevel(row.Idx, 1);
        }
    }

    public int GetBuildingLevel(Enums.BuildingIdx index) => GetBuildingLevel((int)index);

    public int GetBuildingLevel(int index) =>
        Tables.GetBuilding(index) is null ? -1 : _building.ListBuildingLevel[index - 1];

    public static string GetBuildingName(int index) => L10N.GetLang($"UI_BUILDING_ID_{index:D4}_NAME");

    public int GetTrainingBuildingLevel() =>
        GetBuildingLevel(Enums.BuildingIdx.TrainingSchool1)
        + GetBuildingLevel(Enums.BuildingIdx.TrainingSchool2)
        + GetBuildingLevel(Enums.BuildingIdx.TrainingSchool3);

    /// <summary>How far equipment can be enhanced.</summary>
    public int GetRefineryBuildingLevel() => GetBuildingLevel(Enums.BuildingIdx.Armory);

    public void SetDayBuildingUpgradeCount(int count) => _building.DayUpgradeCount = count;
    public int GetDayBuildingUpgradeCount() => _building.DayUpgradeCount;

    public void SetBarInfo(int[] values)
    {
        SetVisitCount(values[0]);
        SetEBarVisitID(values[1]);
        SetRefreshCount(values[2]);
    }

    public void SetVisitCount(int count) => _bar.VisitCount = count;
    public void SetEBarVisitID(int id) => _bar.EBarVistID = id;
    public void SetRefreshCount(int count) => _bar.RefreshCount = count;
    public VoUdBar GetBarInfo() => _bar;
}
