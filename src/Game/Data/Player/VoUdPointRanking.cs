namespace Tamberlow.Data;

/// <summary>A player in the fame ranking of a country.</summary>
public sealed class VoUdPointRanking
{
    public int ECountryId, Ranking;
    public string NickName = "", GuildName = "";
    public int Level, Point;
    public double OwnerPlayerID;
    public bool IsReceiveRequital;

    public static VoUdPointRanking ConvertPointRanking(int ecountryid, NetObject entry) => new()
    {
        ECountryId = ecountryid,
        Ranking = entry.GetInt("P1"),
        OwnerPlayerID = entry.GetDouble("P2"),
        NickName = entry.GetText("P3"),
        GuildName = entry.GetText("P4"),
        Level = entry.GetInt("P5"),
        Point = entry.GetInt("P6"),
        IsReceiveRequital = entry.GetBool("P7"),
    };
}
