/*
 * Keeps the running timers in one list, found by their own id or by type, where several timers may
 * share a type. AddWaittingTime refreshes a timer already held under the same id.
 */
namespace Tamberlow.Data;

/// <summary>The running timers of the city.</summary>
public sealed class DaoUdWaittingTime : DaoUdBase
{
    public List<VoUdWaittingTime> _listwaittingtime = [];

    public List<VoUdWaittingTime> GetAllWaittingTimeList() => _listwaittingtime;

    public void AddWaittingTime(VoUdWaittingTime t) =>
        _listwaittingtime.Merge(t, held => held.IsSameID(t.OwnerWaittingTimeID), held => held.SetOwnerWaittingTime(t));

    public List<VoUdWaittingTime> GetWaittingTimeList(int type) => _listwaittingtime.FindAll(t => t.EWaittingTimeTypeID == type);

    /// <summary>
    /// Without info the first timer of the type is returned, whatever its info_id; null if none
    /// matches.
    /// </summary>
    public VoUdWaittingTime? GetWaittingTime(int type, int? info = null) =>
        _listwaittingtime.Find(t => t.EWaittingTimeTypeID == type && (info is null || t.info_id == info));

    public int GetWaittingTimeCount(int type) => _listwaittingtime.Count(t => t.EWaittingTimeTypeID == type);
    public VoUdWaittingTime? GetWaittingTimeData(double id) => _listwaittingtime.Find(t => t.IsSameID(id));
    public void DeleteWaittingTimeData(double id) => _listwaittingtime.RemoveAll(t => t.IsSameID(id));
    /// <summary>
    /// The timer stays in the list with no time left; only DeleteWaittingTimeData takes it out.
    /// </summary>
    public void InitRemainTime(double id) => GetWaittingTimeData(id)?.UpdateRemainTime(0);
}
