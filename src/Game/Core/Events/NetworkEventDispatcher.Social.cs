/*
 * Delivers chat messages and ranking results to listeners. The data travels in the arguments and
 * is not kept here, so a listener that needs it later must store it. Arrays, lists and objects are
 * passed on uncopied and shared by the listeners.
 */
namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Chat

    public delegate void ScReceiveChatMsgDelegate(VoUdChatMsg obj);
    public News<ScReceiveChatMsgDelegate> ScReceiveChatMsgEvent { get; } = new();
    public void ScReceiveChatMsgAction(VoUdChatMsg obj) => ScReceiveChatMsgEvent.Listeners?.Invoke(obj);

    // Rankings

    public delegate void ScRankingListDelegate(double _myRanking, int requestType, int _factionType);
    public News<ScRankingListDelegate> ScRankingListEvent { get; } = new();
    public void ScRankingListAction(double _myRanking, int requestType, int _factionType)
        => ScRankingListEvent.Listeners?.Invoke(_myRanking, requestType, _factionType);

    public delegate void ScRankingSearchDelegate(VoUdMainRanking[] _searchList);
    public News<ScRankingSearchDelegate> ScRankingSearchEvent { get; } = new();
    /// <summary>
    /// An empty array still calls the listeners, which lets them show that nothing was found.
    /// </summary>
    public void ScRankingSearchAction(VoUdMainRanking[] _searchList) => ScRankingSearchEvent.Listeners?.Invoke(_searchList);

    public delegate void ScRankingHeroInfoDelegate(double playerId, int title, int city, List<VoUdMainRankingHeroInfo> hl, int pidx);
    public News<ScRankingHeroInfoDelegate> ScRankingHeroInfoEvent { get; } = new();
    /// <summary>
    /// title, city and pidx are all int, so keep their order; the compiler would not notice a swap.
    /// </summary>
    public void ScRankingHeroInfoAction(double playerId, int title, int city, List<VoUdMainRankingHeroInfo> hl, int pidx)
        => ScRankingHeroInfoEvent.Listeners?.Invoke(playerId, title, city, hl, pidx);
}
