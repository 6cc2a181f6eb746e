/*
 * Gathers what the city could do and what it is doing, and shows both as lists and as two folded
 * lines. UpdateWaitingList fills the two lists first and draws from them afterwards, so the order
 * of its calls matters. It runs on the timer, on opening and when timers arrive or finish. The
 * places of the lists are worked out again only when the number of rows has changed.
 */
namespace Tamberlow.UI;

// The two lists are made anew every second; their rows stay.
public sealed partial class VUIWaitingTime
{
    /// <summary>
    /// These rank the kinds for the folded lines only; the open lists keep the order in which they
    /// were collected. A kind missing here, such as Trade, shows up folded only when no ranked kind
    /// is in the list.
    /// </summary>
    static readonly WaittingTimeType[]
        RunningOrder = [WaittingTimeType.Build, WaittingTimeType.Training, WaittingTimeType.Technical, WaittingTimeType.Strength, WaittingTimeType.Tax],
        IdleOrder = [WaittingTimeType.Training, WaittingTimeType.Tax, WaittingTimeType.Technical, WaittingTimeType.Strength];

    public void UpdateWaitingList()
    {
        CollectIdle();
        CollectRunning();
        ShowLists();
        ShowFolded();
    }

    /// <summary>Only what a building of the city can do.</summary>
    void CollectIdle()
    {
        _IdleTimeMsgList.Clear();
        // Build has no entry in Places, so no building is asked for. The order of these calls is
        // the order of the rows.
        Offer(WaittingTimeType.Build, !BuildingWork.IsAllDone);
        Offer(WaittingTimeType.Strength, User.WaittingTime.GetWaittingTimeCount((int)WaittingTimeType.Strength) == 0);
        Offer(WaittingTimeType.Tax, User.Tax.GetDayReceiveTaxCount() > 0);
        Offer(WaittingTimeType.Trade, User.Trade.GetTradeState() == DaoUdTrade.UserTradeState.NORMAL);
        Offer(WaittingTimeType.Technical, User.WaittingTime.GetWaittingTimeCount((int)WaittingTimeType.Technical) == 0);
        Offer(WaittingTimeType.Training, User.Hero.GetCountTrainHero() < User.Player.GetMaxHeroTrainingCount());

        void Offer(WaittingTimeType type, bool isFree)
        {
            // With a laboratory at level 0, free research is not offered, since there would be no
            // place to open. The remaining time of 0 marks the line as idle for OpenPlace.
            if (isFree && (!Places.TryGetValue(type, out var place) || User.Building.GetBuildingLevel(place.Building) > 0))
                _IdleTimeMsgList.Add(new VoUdWaittingTime((int)type, 0, 0, 0));
        }
    }

    void CollectRunning()
    {
        var timers = User.WaittingTime.GetAllWaittingTimeList();
        _WaitingTimeMsgList.Clear();
        // Building timers go to the top; the timers of other kinds follow after the lines made
        // here.
        _WaitingTimeMsgList.AddRange(timers.Where(IsBuilding));
        foreach (var hero in User.Hero.GetTrainHero())
            _WaitingTimeMsgList.Add(new VoUdWaittingTime((int)WaittingTimeType.Training, hero.EHeroID, MadeHere, hero.RemainTime));
        // The counterpart of the idle tax line: while collections are left today tax stands among
        // the idle, and once they are used up it stands here.
        if (User.Tax.GetDayReceiveTaxCount() <= 0)
            _WaitingTimeMsgList.Add(new VoUdWaittingTime((int)WaittingTimeType.Tax, 0, MadeHere, 0));
        // Any state but NORMAL means the caravan is busy, and the state travels in the line in
        // place of an id.
        var caravan = User.Trade.GetTradeState();
        if (User.Trade.GetTrade().BuildingLevel > 0 && caravan != DaoUdTrade.UserTradeState.NORMAL)
            _WaitingTimeMsgList.Add(new VoUdWaittingTime((int)WaittingTimeType.Trade, (int)caravan, MadeHere, 0));
        _WaitingTimeMsgList.AddRange(timers.Where(timer => !IsBuilding(timer)));
        // Drops lines that have neither an id nor a wait. Tax is spared because its line is made
        // with id 0 and would vanish too.
        _WaitingTimeMsgList.RemoveAll(timer => timer is { info_id: 0, IsWait: 0 } && timer.EWaittingTimeTypeID != (int)WaittingTimeType.Tax);

        static bool IsBuilding(VoUdWaittingTime timer) => timer.EWaittingTimeTypeID == (int)WaittingTimeType.Build;
    }

    void ShowLists()
    {
        BeginWithFirstGround();
        _waitingDragPanel.ShowAll(_WaitingTimeMsgList, Row, RunningRows, this);
        _idleDragPanel.ShowAll(_IdleTimeMsgList, Row, IdleRows, this);
        var lengths = (_IdleTimeMsgList.Count, _WaitingTimeMsgList.Count);
        // _shownLengths is null at first, so the first pass always lays out. Going from 2 idle and
        // 3 running to 2 and 4 does so again, but a second that only changes remaining times
        // leaves the positions alone.
        if (lengths == _shownLengths)
            return;
        _shownLengths = lengths;
        _waitingDragPanel.ResetPositionInternal();
        UpdatePos();
    }

    void ShowFolded()
    {
        BeginWithFirstGround(); // else the folded lines change their colours with the lists
        _WaitingTimeMsgSmall.UpdateInfo(First(_WaitingTimeMsgList, RunningOrder));
        _IdleTimeMsgSmall.UpdateInfo(MostUrgentIdle());
    }

    /// <summary>
    /// The two indexes are static and shared by the status labels, so they are set back before each
    /// round of drawing.
    /// </summary>
    static void BeginWithFirstGround() => VStatusLabel.idxCurrentSpriteIdle = VStatusLabel.idxCurrentSpriteWaiting = 0;

    /// <summary>
    /// With 2 building slots and 1 in use, building is named before all else. With both in use it
    /// loses its rank and appears only if the list holds nothing from IdleOrder.
    /// </summary>
    VoUdWaittingTime MostUrgentIdle()
    {
        var buildersAreFree = User.Player.GetMaxDevelopBuildingCount() > User.Player.GetCurDevelopBuildingCount();
        return First(_IdleTimeMsgList, buildersAreFree ? [WaittingTimeType.Build, .. IdleOrder] : IdleOrder);
    }

    /// <summary>The first entry of the first kind that there is, else the first of all, else a blank one.</summary>
    static VoUdWaittingTime First(List<VoUdWaittingTime> list, WaittingTimeType[] order)
    {
        // The rank decides before the place in the list: if training stands above a building
        // timer, the building is still returned. An empty list gives a blank entry, so UpdateInfo
        // does not receive null.
        foreach (var type in order)
            if (list.Find(entry => entry.EWaittingTimeTypeID == (int)type) is { } found)
                return found;
        return list.FirstOrDefault() ?? new VoUdWaittingTime();
    }
}
