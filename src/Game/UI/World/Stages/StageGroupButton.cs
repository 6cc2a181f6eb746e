/*
 * Ties one chapter of the campaign to its tab in the stage selection. OnCreated loads the chapter
 * and lets ShowStatus work out whether it is open, which happens again at each daily reset.
 * ShowStatus leaves its result in IsOpen, targetEvent and lockedString, from which the click and
 * press handlers then answer. A click on an open tab hands the chapter to the popup above.
 */
namespace Tamberlow.UI;

/// <summary>The tab of a chapter. While it is locked, pressing it tells what must be done first.</summary>
public sealed class StageGroupButton : Component
{
    public int stageGroupIdx;
    public BoxCollider clickCollider = null!;
    public SwitchToggleGroupArray UnlockLock = new();
    public CheckBox checkbox = null!;
    public WorldSprite _picture = null!;
    public Label _lbName = null!;

    BattleStageSelectPopup? parent;
    VoUdEventBanner? targetEvent;
    string lockedString = "";

    public StageGroupData? data { get; private set; }
    public bool IsOpen { get; private set; }

    /// <summary>A chapter without a city, or without a beast where these are chosen, has no tab.</summary>
    public bool CheckHasStages(bool checkRaidStages)
    {
        // Both ends count: cities 5 to 8 give 8 - 5 + 1 = 4 numbers. An unknown index yields the
        // first chapter, so null means that there are no chapters.
        var hasStages = StageGroupConfig.Instance.Get(stageGroupIdx) is { } group
            && Enumerable.Range(group.startEBattleCityIdx, group.endEBattleCityIdx - group.startEBattleCityIdx + 1)
            .Any(city => checkRaidStages ? Tables.GetBattleBossesToCityID(city).Count > 0 : Tables.GetBattleCity(city) is not null);
        if (!hasStages)
            Object.SetActive(false);
        return hasStages;
    }

    public bool Select(int idx)
    {
        if (idx != stageGroupIdx)
            return false;
        // Unchecking first makes the later checking a change even when the tab was already marked.
        checkbox.IsChecked = false;
        // Places must be settled before the view is centred on one of them.
        Layout.Rebuild(Object.Parent!);
        Object.GetAbove<ScrollView>()?.CenterOn(Object, atOnce: true);
        checkbox.IsChecked = true;
        return true;
    }

    public void OnClickAction(SceneObject go)
    {
        if (IsOpen && go == clickCollider.Object && data is { } group)
            parent?.Choose(group);
    }

    public void OnPressAction(SceneObject go, bool press)
    {
        var period = !IsOpen ? lockedString : targetEvent?.GetEventPeriod() ?? "";
        // Without a period the text would end in two line breaks, and without a description begin
        // with them; Trim removes both.
        SimpleDescPopup.Press(go, press, $"{L10N.GetLang(data?.stageGroupDescL10N)}\n\n{period}".Trim('\n'));
    }

    protected override void OnCreated()
    {
        clickCollider.Object.OnClick(OnClickAction);
        clickCollider.Object.OnPress(OnPressAction);
        parent = Object.GetAbove<BattleStageSelectPopup>();
        checkbox.RadioRoot = Object.Parent;
        data = StageGroupConfig.Instance.Get(stageGroupIdx);
        if (data is null)
            return;
        _lbName.Text = L10N.GetLang(data.stageGroupNameL10N);
        _picture.Picture = data.Land;
        ShowStatus(data);
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, () => ShowStatus(data)); // seasons come and go
    }

    void ShowStatus(StageGroupData group)
    {
        targetEvent = User.EventBanner.GetEvent(group.reqEvent);
        var status = group.GetStatus();
        // Joining runs the lazy Requirements, which reads targetEvent, so that must be set before.
        lockedString = string.Join('\n', Requirements(group, status)).TrimEnd('\n');
        // OPEN is 0, so only equality tests it; HasFlag would hold for any status. A missing level
        // and an unbeaten army give 1 | 2 = 3, which is locked.
        checkbox.Enabled = IsOpen = status == StageGroupData.StatusFlag.OPEN; // the mark stays with the chapter that is shown
        UnlockLock.Toggle(IsOpen);
        // An event that is absent or over hides the tab, while one still to come leaves it visible
        // but locked.
        if (status.HasFlag(StageGroupData.StatusFlag.EVENT_REQ_NO_EVENT))
            Object.SetActive(false);
    }

    IEnumerable<string> Requirements(StageGroupData group, StageGroupData.StatusFlag status)
    {
        // This flag is set only when the event was found, hence targetEvent is not null here.
        if (status.HasFlag(StageGroupData.StatusFlag.EVENT_REQ_FUTURE_EVENT))
            yield return $"{targetEvent!.GetEventTimeLeftString()}\n{targetEvent.GetEventPeriod()}\n";
        if (status.HasFlag(StageGroupData.StatusFlag.LEVEL_REQ))
            yield return CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_STAGEGROUP_HARDMODE_REQUIREMENT_LEVEL"), group.reqLevel);
        // STAGE_REQ tells only that some army still stands, so each is asked again to name those
        // left.
        foreach (var id in group.reqEBattleArmyIdx)
            if (!User.BattleInfo.GetBattleClear(id) && Tables.GetBattleArmyData(id) is { } army)
                yield return Demand(army);
    }

    /// <summary>Says who must be beaten, and where he is.</summary>
    public static string Demand(VoGdBattleArmy army) => CommonUtil.ConvTagMsgSafe(
        L10N.GetLang("UI_STAGEGROUP_HARDMODE_REQUIREMENT_STAGE"), L10N.GetLang(army.Name), L10N.GetLang(Tables.GetBattleCity(army.EBattleCityID)?.Name),
        L10N.GetLang(StageGroupConfig.Instance.GetFromEBattleCityIdx(army.EBattleCityID, getDefault: false)?.stageGroupNameL10N));
}
