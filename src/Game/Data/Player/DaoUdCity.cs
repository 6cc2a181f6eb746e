namespace Tamberlow.Data;

/// <summary>The cities of the world map.</summary>
public sealed class DaoUdCity : DaoUdBase
{
    public List<VoUdCity> _listCity = [];

    public void Reset() => _listCity.Clear();
    public void AddCity(VoUdCity c) => _listCity.Merge(c, city => city.ECityID == c.ECityID, city => city.SetCity(c));
    public List<VoUdCity> GetCityList() => _listCity;
    public VoUdCity? GetCity(int cityId) => _listCity.Find(city => city.ECityID == cityId);
}
