namespace Tamberlow.Data;

/// <summary>The colonies: the player's own state, the cities and who is in them, the medal shop and the rankings.</summary>
public sealed class DaoUdColony : DaoUdBase
{
    const int FirstPlunderCity = 4;

    public VoUdPlayerColony? _playercolony;
    public List<VoUdPlayerColony> _colonyList = [];
    public List<VoUdColonyCity> _cityList = [];
    public List<VoUdColonyItem> _itemList = [];
    public List<VoUdColonyRanking> _greenRankingList = [], _redRankingList = [], _blueRankingList = [];

    /// <summary>Points of each country, by its number.</summary>
    public int[] TotalPoint = new int[4], DayPoint = new int[4];

    public void SetPlayerColonyPoint(int point) => _playercolony?.ColonyPoint = point;
    public int GetPlayerColonyPoint() => _playercolony?.ColonyPoint ?? 0;
    public void SetPlayerMedal(int medal) => _playercolony?.Medal = medal;
    public int GetPlayerMedal() => _playercolony?.Medal ?? 0;
    public void SetPlayerBugle(int bugle) => _playercolony?.Bugle = bugle;
    public int GetPlayerBugle() => _playercolony?.Bugle ?? 0;
    public void AddPlayerBugle(int val) => _playercolony?.Bugle += val;
    public void SetPlayerCart(int cart) => _playercolony?.Cart = cart;
    public int GetPlayerCart() => _playercolony?.Cart ?? 0;
    public void AddPlayerCart(int val) => _playercolony?.Cart += val;
    public void SetPlayerDefence(int defence) => _playercolony?.Defence = defence;
    public int GetPlayerDefence() => _playercolony?.Defence ?? 0;
    public void SetPlayerEColonyCityID(int ecolonycityid) => _playercolony?.EColonyCityID = ecolonycityid;
    public void SetPlayerExplosive(int index, int count) => Set(_playercolony?.Explosive, index, count);
    public int GetExplosiveCount(int type) => Get(_playercolony?.Explosive, type);
    public void InitPlayerMoveWaitTime() => SetPlayerMoveWaitTime(0);
    public void SetPlayerMoveWaitTime(int movetime) => _playercolony?.MoveRemainTime = movetime;
    public int GetPlayerMoveWaitTime() => _playercolony?.MoveRemainTime ?? 0;
    public void SetPlayerScanTime(int ecolonycityid, int remaintime) => Set(_playercolony?.ScanEndTime, ecolonycityid - 1, remaintime);
    public int[]? GetPlayerScanTime() => _playercolony?.ScanEndTime;
    public void SetPlayerPlunderWaitTime(int index, int waittime) => Set(_playercolony?.PlunderTime, index, waittime);

    public void SetPlayerPlunderInfo(int ecolonycityid, int plundercount, int remaintime)
    {
        Set(_playercolony?.PlunderCount, ecolonycityid - FirstPlunderCity, plundercount);
        Set(_playercolony?.PlunderTime, ecolonycityid - FirstPlunderCity, remaintime);
    }

    public void SetPlayerMoveCity(int ecolonycityid, int ecountrytypeid, int moveremaintime)
    {
        if (_playercolony is null)
            return;
        _playercolony.EColonyCityID = ecolonycityid;
        SetCityECountryTypeID(ecolonycityid, ecountrytypeid);
        _playercolony.MoveRemainTime = moveremaintime;
    }

    public void SetPlayerColony(VoUdPlayerColony obj) => (_playercolony ??= new VoUdPlayerColony()).SetPlayerColony(obj);
    public VoUdPlayerColony? GetPlayerColony() => _playercolony;

    public void AddColonyPlayers(VoUdPlayerColony obj)
    {
        if (_playercolony?.OwnerPlayerColonyID == obj.OwnerPlayerColonyID)
        {
            _playercolony.EColonyCityID = obj.EColonyCityID;
            if (obj.Defence >= 0)
                _playercolony.Defence = obj.Defence;
        }
        _colonyList.Merge(obj, player => player.OwnerPlayerColonyID == obj.OwnerPlayerColonyID, player => player.SetSimpleColonyPlayer(obj));
    }

    public void ClearColonyPlayers() => _colonyList.Clear();
    public List<VoUdPlayerColony> GetColonyPlayers() => _colonyList;

    /// <summary>Whether a camp still stands where camps were last seen.</summary>
    public bool Stands(VoUdPlayerColony camp) => _colonyList.Exists(seen => seen.OwnerPlayerColonyID == camp.OwnerPlayerColonyID);

    public void AddColonyCity(VoUdColonyCity obj) =>
        _cityList.Merge(obj, city => city.EColonyCityID == obj.EColonyCityID, city => city.ECountryTypeID = obj.ECountryTypeID);

    public VoUdColonyCity? GetColonyCity(int ecolonycityid) => _cityList.Find(city => city.EColonyCityID == ecolonycityid);
    public List<VoUdColonyCity> GetColonyCity() => _cityList;
    public void SetCityECountryTypeID(int ecolonycityid, int ecountrytypeid) => GetColonyCity(ecolonycityid)?.ECountryTypeID = ecountrytypeid;
    public void UpdateColonyPlayerCount(int ecolonycityid, int totalcount) => GetColonyCity(ecolonycityid)?.TotalCount = totalcount;
    public int GetColonyPlayerCount(int ecolonycityid) => GetColonyCity(ecolonycityid)?.TotalCount ?? 0;

    public void AddColonyShopItem(VoUdColonyItem obj) =>
        _itemList.Merge(obj, item => item.EMedalShopItemID == obj.EMedalShopItemID, item => item.Count = obj.Count);

    public void SetItemCount(int emedalshopitemid, int count)
    {
        foreach (var item in _itemList.Where(item => item.EMedalShopItemID == emedalshopitemid))
            item.Count = count;
    }

    public List<VoUdColonyItem> GetMedalItemBuyCount() => _itemList;

    public void AddRanking(int ecountrytypeid, VoUdColonyRanking obj) => getRanking(ecountrytypeid)?.Add(obj);
    public void InitRanking(int ecountrytypeid) => getRanking(ecountrytypeid)?.Clear();

    public List<VoUdColonyRanking>? getRanking(int ecountrytypeid) => ecountrytypeid switch
    {
        1 => _greenRankingList,
        2 => _redRankingList,
        3 => _blueRankingList,
        _ => null,
    };

    public void SetTotalPoint(int ecountrytypeid, int point) => SetCountry(TotalPoint, ecountrytypeid, point);
    public int GetTotalPoint(int ecountrytypeid) => Get(TotalPoint, ecountrytypeid);
    public void SetDayPoint(int ecountrytypeid, int point) => SetCountry(DayPoint, ecountrytypeid, point);
    public int GetDayPoint(int ecountrytypeid) => Get(DayPoint, ecountrytypeid);

    static void SetCountry(int[] points, int ecountrytypeid, int point)
    {
        if (ecountrytypeid > 0)
            Set(points, ecountrytypeid, point);
    }

    static void Set<T>(T[]? values, int index, T value)
    {
        if (values is not null && values.Holds(index))
            values[index] = value;
    }

    static int Get(int[]? values, int index) => values is not null && values.Holds(index) ? values[index] : 0;
}
