namespace Tamberlow.UI;

/// <summary>Where the campaign goes on.</summary>
public static class CampaignRoad
{
    static GameDataManager Tables => GameDataManager.GetInstance();
    static UserDataManager User => UserDataManager.GetInstance();

    /// <summary>A city where somebody is left to be beaten: the one itself, one behind it, or else the first on the road; the one itself when nobody is left anywhere.</summary>
    public static VoGdBattleCity? FindNext(int city) =>
        Cities(city).Concat(Tables.GetNextBattleCities(city)).Concat(Tables.GetBattleCity()).FirstOrDefault(IsLeft) ?? Cities(city).FirstOrDefault();

    static IEnumerable<VoGdBattleCity> Cities(int city) => Tables.GetBattleCity(city) is { } row ? [row] : [];

    /// <summary>The roads of the seasons have doors of their own.</summary>
    static bool IsLeft(VoGdBattleCity city) => User.BattleInfo.GetBattleClear(city.EBattleArmyID)
        && StageGroupConfig.Instance.GetFromEBattleCityIdx(city.idx, getDefault: false) is { reqEvent: < 1 } group && group.GetStatus() == StageGroupData.StatusFlag.OPEN
        && Tables.GetArmyDatas(city.idx).Exists(army => !User.BattleInfo.GetBattleClear(army.idx));
}
