/*
 * Keeps the trading post's counters, the received caravans by id, the single caravan sent out, and
 * a state derived from them. The state is stored, not computed on reading: adding or deleting
 * caravans leaves it as it was until UpdateTradeState runs. UpgradeBuildingLevel runs it itself;
 * after other changes the caller has to.
 */
namespace Tamberlow.Data;

/// <summary>The trading post: its counters, the caravans received and the one sent out.</summary>
public sealed class DaoUdTrade : DaoUdBase
{
    public enum UserTradeState { IMPOSSIBLE = -1, NORMAL = 0, SEND = 1, RECEIVED = 2 }

    public VoUdTrade _trade = new();
    public List<VoUdTradeDealer> _listReceiveDealer = [];
    public VoUdTradeDealer? _sendDealer;
    public UserTradeState _tradeState;

    public void SetTrade(VoUdTrade from) => _trade.SetTrade(from);
    public VoUdTrade GetTrade() => _trade;
    public void UpdateReceiveCount(int count) => _trade.ReceiveCount = count;
    public void UpdateSendCount(int count) => _trade.SendCount = count;
    public int GetSendCount() => _trade.SendCount;

    public void InitTradeState(UserTradeState state) => _tradeState = state;
    public UserTradeState GetTradeState() => _tradeState;

    public void UpdateTradeState()
    {
        // Without a building the state stays as InitTradeState or an earlier update left it.
        if (_trade.BuildingLevel <= 0)
            return;
        if (Tables.GetTrade(_trade.BuildingLevel)?.TraderCount > _trade.SendCount)
            _tradeState = UserTradeState.IMPOSSIBLE;
        else if (_sendDealer is not null)
            _tradeState = UserTradeState.SEND;
        else
            _tradeState = _listReceiveDealer.Count == 0 ? UserTradeState.NORMAL : UserTradeState.RECEIVED;
    }

    /// <summary>A higher post has more merchants. Those who have worked today do not begin anew.</summary>
    public void UpgradeBuildingLevel(int level)
    {
        // Both rows are read before the level changes, since the counters move by their
        // difference: from 3 send merchants to 4, a SendCount of 1 becomes 2. A missing row counts
        // as 0, so a first level adds its full number.
        var before = Tables.GetTrade(_trade.BuildingLevel);
        var now = Tables.GetTrade(level);
        _trade.SendCount += (now?.SendTraderCount ?? 0) - (before?.SendTraderCount ?? 0);
        _trade.ReceiveCount += (now?.ReceiveTraderCount ?? 0) - (before?.ReceiveTraderCount ?? 0);
        _trade.BuildingLevel = level;
        // Comes last because it reads the new level and the new SendCount.
        UpdateTradeState();
    }

    public void AddReceiveDealer(VoUdTradeDealer d) =>
        _listReceiveDealer.Merge(d, dealer => dealer.OwnerTradeStateID == d.OwnerTradeStateID, dealer => dealer.SetTradeDealer(d));

    public int GetReceiveDealerCount() => _listReceiveDealer.Count;
    public List<VoUdTradeDealer> GetReceiveTradeList() => _listReceiveDealer;
    public VoUdTradeDealer? GetReceiveTradeList(double id) => _listReceiveDealer.Find(dealer => dealer.OwnerTradeStateID == id);
    public void DeleteReceiveDealer(double id) => _listReceiveDealer.RemoveLast(dealer => dealer.OwnerTradeStateID == id);

    /// <summary>All caravans will be told anew; some may have left while nobody listened.</summary>
    public void ForgetDealers()
    {
        _listReceiveDealer.Clear();
        _sendDealer = null;
    }

    /// <summary>
    /// The given object is not held itself; repeated calls refill one record, so those who already
    /// hold it see the new data.
    /// </summary>
    public void AddSendDealer(VoUdTradeDealer d) => (_sendDealer ??= new VoUdTradeDealer()).SetTradeDealer(d);
    public VoUdTradeDealer? GetSendDeler() => _sendDealer;

    public void DeleteSendDealer(double id)
    {
        // A message about another caravan, or one that comes when none is out, changes nothing.
        if (_sendDealer?.OwnerTradeStateID == id)
            _sendDealer = null;
    }
}
