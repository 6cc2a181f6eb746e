namespace Tamberlow.UI;

/// <summary>The chapters of the campaign.</summary>
public sealed class StageGroupConfig : SingletonScriptableObject<StageGroupConfig>
{
    /// <summary>The first one takes the place of what is not found.</summary>
    public StageGroupData[] StageGroupDatas = [];

    public StageGroupData? Get(int index) => Array.Find(StageGroupDatas, group => group.idx == index) ?? StageGroupDatas.FirstOrDefault();

    public StageGroupData? GetFromEBattleCityIdx(int idx, bool getDefault) =>
        Array.Find(StageGroupDatas, group => group.startEBattleCityIdx <= idx && idx <= group.endEBattleCityIdx)
        ?? (getDefault ? StageGroupDatas.FirstOrDefault() : null);
}

/// <summary>Neighbouring stage cities, and what must have happened before one may go there.</summary>
public sealed class StageGroupData
{
    public int idx;
    public string stageGroupNameL10N = "", stageGroupDescL10N = "";

    /// <summary>The region as a whole.</summary>
    public Picture? stageGroupBGSprite;

    /// <summary>The same as it looks today.</summary>
    public Picture? Land => stageGroupBGSprite is { } land ? Assets.Load<Picture>(Landscape.PathOf(land.Name)) : null;

    public int startEBattleCityIdx, endEBattleCityIdx, reqLevel;

    /// <summary>The event that must be running; none below 1.</summary>
    public int reqEvent = -1;
    public int[] reqEBattleArmyIdx = [];
    public string NavBarUIBGSprite = "", RaidInactiveBG = "", RaidActiveBG = "";

    [Flags]
    public enum StatusFlag
    {
        OPEN = 0, LEVEL_REQ = 1, STAGE_REQ = 2, EVENT_REQ_NO_EVENT = 4, EVENT_REQ_FUTURE_EVENT = 8,
    }

    public StatusFlag GetStatus() =>
        (User.Player.GetLevel() < reqLevel ? StatusFlag.LEVEL_REQ : 0)
        | (Array.TrueForAll(reqEBattleArmyIdx, User.BattleInfo.GetBattleClear) ? 0 : StatusFlag.STAGE_REQ)
        | (reqEvent > 0 ? GetEventStatus(User.EventBanner.GetEvent(reqEvent)) : 0);

    static StatusFlag GetEventStatus(VoUdEventBanner? running) =>
        running is null || Clock.UtcNow > running.endTime ? StatusFlag.EVENT_REQ_NO_EVENT
        : Clock.UtcNow < running.startTime ? StatusFlag.EVENT_REQ_FUTURE_EVENT
        : StatusFlag.OPEN;
}
