/*
 * Pairs a colony city with a country type and its player count.
 */
namespace Tamberlow.Data;

public sealed class VoUdColonyCity(int cityid, int typeid)
{
    public int EColonyCityID = cityid, ECountryTypeID = typeid;

    /// <summary>Players in the city.</summary>
    public int TotalCount;
}
