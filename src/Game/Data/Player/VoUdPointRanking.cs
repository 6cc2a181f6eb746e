/*
 * Holds one place in a country's fame ranking. ConvertPointRanking builds it from a FamousPlayer,
 * whose fame becomes the points and whose paid flag becomes IsReceiveRequital; the caller supplies
 * the country id.
 */
namespace Tamberlow.Data;

/// <summary>A player in the fame ranking of a country.</summary>
public sealed class VoUdPointRanking
{
    public int ECountryId, Ranking;
    public string NickName = "", GuildName = "";
    public int Level, Point;
    public double OwnerPlayerID;
    public bool IsReceiveRequital;

    public static VoUdPointRanking ConvertPointRanking(int ecountryid, FamousPlayer entry) => new()
    {
        ECountryId = ecountryid, Ranking = entry.Place, OwnerPlayerID = entry.Id, NickName = entry.Name, GuildName = entry.Guild, Level = entry.Level,
        Point = entry.Fame, IsReceiveRequital = entry.IsPaid,
    };
}
