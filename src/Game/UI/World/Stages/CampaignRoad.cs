namespace Tamberlow.UI;

/// <summary>Where the campaign goes on.</summary>
public static class CampaignRoad
{
    /// <summary>
    /// A city where somebody is left to be beaten: the one itself, one behind it in the same land, or else the first on the road whose
    /// lord stands, so that no land is left before its story is over; the one itself when nobody is left anywhere.
    /// </summary>
    public static VoGdBattleCity? FindNext(int city) =>
        Cities(city).Concat(Behind(city)).Concat(Tables.GetBattleCity().OrderByDescending(HasLord)).Where(IsOnCampaign).FirstOrDefault(IsLeft)
        ?? Cities(city).FirstOrDefault();

    /// <summary>
    /// Where an army marches that has taken this city; nowhere if a beast has come out there. On the road of a season it goes on while that is open.
    /// </summary>
    public static VoGdBattleCity? Follow(int city) =>
        Tables.GetBattleBossesToCityID(city).Exists(IsOut) ? null : Behind(city).FirstOrDefault(IsLeft) ?? FindNext(city);

    /// <summary>Whether those who stood before a beast are beaten, so that it can be hunted.</summary>
    public static bool IsOut(VoGdBattleBoss beast) => User.BattleInfo.GetBattleNpcClear(beast.FrontEBattleArmyID, beast.FrontEBattleArmyIDUpto) == 1;

    static IEnumerable<VoGdBattleCity> Behind(int city) => Tables.GetNextBattleCities(city).Where(next => LandOf(next.idx) == LandOf(city));

    /// <summary>The last open city on the way to one, which may be that city.</summary>
    public static VoGdBattleCity FindWayTo(VoGdBattleCity city)
    {
        while (!IsOpen(city) && Tables.GetBattleCity(city.BackBattleCityID) is { } before)
            city = before;
        return city;
    }

    static StageGroupData? LandOf(int city) => StageGroupConfig.Instance.GetFromEBattleCityIdx(city, getDefault: false);

    static IEnumerable<VoGdBattleCity> Cities(int city) => Tables.GetBattleCity(city) is { } row ? [row] : [];

    /// <summary>The roads of the seasons have doors of their own.</summary>
    static bool IsOnCampaign(VoGdBattleCity city) => LandOf(city.idx) is { reqEvent: < 1 };

    static bool IsLeft(VoGdBattleCity city) => IsOpen(city) && Tables.GetArmyDatas(city.idx).Exists(army => !User.BattleInfo.GetBattleClear(army.idx));

    static bool HasLord(VoGdBattleCity city) =>
        Tables.GetArmyDatas(city.idx).Exists(army => army.EBattleArmyTypeID == VoGdBattleArmy.Lord && !User.BattleInfo.GetBattleClear(army.idx));

    static bool IsOpen(VoGdBattleCity city) =>
        User.BattleInfo.GetBattleClear(city.EBattleArmyID) && LandOf(city.idx)?.GetStatus() == StageGroupData.StatusFlag.OPEN;
}
