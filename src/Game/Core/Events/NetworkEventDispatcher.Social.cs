namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Chat

    public delegate void ScReceiveChatMsgDelegate(VoUdChatMsg obj);
    public event ScReceiveChatMsgDelegate? ScReceiveChatMsgEvent;
    public void ScReceiveChatMsgAction(VoUdChatMsg obj) => ScReceiveChatMsgEvent?.Invoke(obj);

    // Rankings

    public delegate void ScRankingListDelegate(double _myRanking, int requestType, int _factionType);
    public event ScRankingListDelegate? ScRankingListEvent;
    public void ScRankingListAction(double _myRanking, int requestType, int _factionType)
        => ScRankingListEvent?.Invoke(_myRanking, requestType, _factionType);

    public delegate void ScRankingSearchDelegate(VoUdMainRanking[] _searchList);
    public event ScRankingSearchDelegate? ScRankingSearchEvent;
    public void ScRankingSearchAction(VoUdMainRanking[] _searchList) => ScRankingSearchEvent?.Invoke(_searchList);

    public delegate void ScRankingHeroInfoDelegate(double playerId, int title, int city, List<VoUdMainRankingHeroInfo> hl, int pidx);
    public event ScRankingHeroInfoDelegate? ScRankingHeroInfoEvent;
    public void ScRankingHeroInfoAction(double playerId, int title, int city, List<VoUdMainRankingHeroInfo> hl, int pidx)
        => ScRankingHeroInfoEvent?.Invoke(playerId, title, city, hl, pidx);
}
