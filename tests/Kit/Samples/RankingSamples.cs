/*
 * Shows the ranking pages by building the server's replies from one list of players and passing
 * them to the receive handler. Open makes the player number 6, opens the popup and sends the reply
 * for all players on page 10, or the one for fame on any other page. Choose clicks a row and
 * answers with a squad at once, and ShowSquad opens the same squad in its own popup.
 */
namespace Tamberlow.Kit;

/// <summary>Rankings with famous players, as the server would send them.</summary>
public sealed class RankingSamples : Component
{
    /// <summary>
    /// A place is the index plus one and nothing sorts the rows, so they have to stay in falling
    /// order of fame.
    /// </summary>
    static readonly (string Name, int Country, int Level, string Guild, int Fame)[] Players =
    [
        ("Quintus Falco", 2, 41, "Nine Oars", 6_120), ("Brannoc of the Hill", 3, 40, "Old Roots", 5_800), ("Claudia Ferro", 1, 39, "The Ninth Bench", 5_210),
        ("Marcella Dray", 2, 38, "Nine Oars", 4_700), ("Thaleia Brine", 2, 38, "The Late Ferry", 4_420),
        ("Octavia Rufa", 1, 24, "", 3_912), ("Aedra", 3, 36, "Old Roots", 3_600),
        ("Orsin the Lame", 2, 33, "Nine Oars", 3_400), ("Philon", 2, 30, "Lamps of Lythene", 3_100), ("Zerah", 2, 29, "The Late Ferry", 950),
    ];

    /// <summary>
    /// Built anew at each read. From the first hero to the fifth the values fall or rise in even
    /// steps, such as 48 down to 40 and 212 down to 92. Each hero number has to exist in the
    /// tables, which supply the soldier type.
    /// </summary>
    static List<VoUdMainRankingHeroInfo> Squad =>
    [
        .. new[] { 21, 398, 22, 396, 24 }.Select((hero, i) => new VoUdMainRankingHeroInfo(
            1000 + hero, hero, 48 - 2 * i, 40, 212 - 30 * i, 174 - 20 * i, 41 + 30 * i, 1880 - 90 * i, 2000, Tables.GetHeroData(hero)!.ESoldierID)),
    ];

    static NetRecivePlayer Replies => SMReceiveManager.GetInstance().netRecivePlayer;

    /// <summary>Opens a ranking: 10 for all players, 11 for the fame of a nation in winter.</summary>
    public void Open(int page)
    {
        var player = User.Player;
        player.UpdateESeasonID((int)SeasonIdx.Winter);
        // Matches the place of Octavia Rufa, the sixth row, so these two belong together when rows
        // are moved.
        player._player.OwnerPlayerID = 6;
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(page);
        // Both replies carry the place twice, as a double and as an integer, but under different
        // keys, and the types have to be kept. The fame page divides fame by 5 without remainder:
        // 3,912 gives 782 for Octavia Rufa, the same number that closes that reply.
        var places = Players.Select((famous, i) => (famous, Place: i + 1));
        if (page == 10)
            Replies.ScPlayerRanking(new()
            {
                { "P1", new NetArray(places.Select(place => new NetObject
                    {
                        { "P1", (double)place.Place }, { "P2", place.famous.Country }, { "P3", place.famous.Name },
                        { "P4", place.famous.Guild }, { "P5", place.famous.Level },
                        { "P6", place.famous.Fame }, { "P7", 0 }, { "P8", place.Place }, { "P9", 1 }, { "P10", 1 },
                    })) },
                { "P2", 0 }, { "P3", 0 }, { "P4", 127.0 },
            });
        else
            Replies.ScFameRankingList(new()
            {
                { "P1", new NetArray(places.Select(place => new NetObject
                    {
                        { "P1", place.Place }, { "P2", (double)place.Place }, { "P3", place.famous.Name },
                        { "P4", place.famous.Guild }, { "P5", place.famous.Level },
                        { "P6", place.famous.Fame / 5 }, { "P7", false },
                    })) },
                { "P2", 1 }, { "P3", 782 },
            });
    }

    /// <summary>Chooses a player by his place.</summary>
    public void Choose(int place)
    {
        var page = Object.GetBelow<RankingPage>()!;
        page.OnClickEvent(page.GetButtons()[place - 1].Object);
        // Stands in for the server's answer to the click, so it has to follow it. The numbers 8,
        // 12 and 3 are the ones that ShowSquad uses.
        NetworkEventDispatcher.GetInstance().ScRankingHeroInfoAction(place, 8, 12, Squad, 3);
    }

    public void ShowSquad() => Object.Get<SquadPopup>()!.OpenPopup(new(1, 1, 2, "Quintus Falco", "", 41, ""), new(1, 8, 12, 3, Squad));
}
