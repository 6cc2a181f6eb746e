/*
 * Loads the cities, their types, the hostility rows and the investment settings when DaoGdCity is
 * constructed, and answers lookups from memory. A lookup by idx scans its list and gives null if
 * no row matches. A city's ECityTypeID leads through GetCityType to what can be done there. Lists
 * and rows are handed out as they are held, so callers share them.
 */
namespace Tamberlow.Data;

/// <summary>A city of the world map.</summary>
public sealed class VoGdCity
{
    public int idx;
    [Text] public string Name = "";
    [RowOf("ecitytype.csv")] public int ECityTypeID;
    public int Prosperity, ECountryTypeID, CityPrices, LevelMinimum, LevelLimit;
    public float BattleLossRate;
    public int FarmCount, FoodProductValue, MineCount, OccupationTime, CoinProductValue, MigrationTime;
    [RowOf("ebattlearmy.csv")] public int EBattleArmyID;
    public int IsInvestment, EFeatureTypeID;
    [Text] public string FeatureKey = "";
    public int FeatureValue;
    [RowOf("eplayertitle.csv")] public int MaxTitleID;

    /// <summary>
    /// A city has one feature type, so at most one of these getters is not 0. With EFeatureTypeID 8
    /// and FeatureValue 15, GetFeatureNormalDefence gives 15 and the others 0.
    /// </summary>
    public int GetFeatureNormalAttack => Feature(3);
    public int GetFeatureSkillAttack => Feature(4);
    public int GetFeatureMagicAttack => Feature(5);
    public int GetFeatureNormalDefence => Feature(8);
    public int GetFeatureSkillDefence => Feature(9);
    public int GetFeatureMagicDefence => Feature(10);
    /// <summary>
    /// Not folded into the three defences above: a city of type 11 gives 0 there, so it has to be
    /// added separately.
    /// </summary>
    public int GetFeatureAllDefence => Feature(11);

    int Feature(int type) => EFeatureTypeID == type ? FeatureValue : 0;
}

/// <summary>What can be done with a kind of city.</summary>
public sealed class VoGdCityType
{
    public int idx;
    [Text] public string Name = "";
    public int IsBattle, IsOccupancy, IsInvestment, InvestmentOccupancyRate, BattleOccupancyRate, IsFormer;
    [Sprite] public string IconName = "";
}

public sealed class VoGdHostility
{
    public int idx;
    [Text] public string Name = "";
    public int MaxHostility;
    public float ShareDefaultValue, FamePN;
    public int DefaultValue;
}

public sealed class VoGdInvestmentConfig
{
    public int idx, DefaultCoin;
    public float CoinPN, WaittingTime;
    public int MaxCount, FamePN, HostilityLevelPN;
    public float OccupancyDefaultPN;
}

public sealed class DaoGdCity(TableSource tables)
{
    readonly List<VoGdCity> _cityList = tables.Rows<VoGdCity>("ecity.csv");
    readonly List<VoGdCityType> _cityTypeList = tables.Rows<VoGdCityType>("ecitytype.csv");
    readonly List<VoGdHostility> _hostilityList = tables.Rows<VoGdHostility>("ehostility.csv");
    /// <summary>
    /// CalculateInvestmentGold caps the amount at MaxCount and drops the remainder of prosperity /
    /// 10. With DefaultCoin 100, MaxCount 5, prosperity 257 and amount 8, it gives 5 * (100 + 25) =
    /// 625.
    /// </summary>
    readonly VoGdInvestmentConfig _investmentconfig = tables.Record<VoGdInvestmentConfig>("investmentconfig.csv");

    public List<VoGdCity> GetCities() => _cityList;
    public VoGdCity? GetCity(int idx) => _cityList.Find(c => c.idx == idx);
    public VoGdCityType? GetCityType(int type) => _cityTypeList.Find(t => t.idx == type);
    public List<VoGdHostility> GetHostilities() => _hostilityList;
    public VoGdInvestmentConfig GetInvestmentConfig() => _investmentconfig;

    /// <summary>What investing in a city costs: the more it prospers, the dearer.</summary>
    public int CalculateInvestmentGold(int prosperity, int amount) =>
        Math.Min(amount, _investmentconfig.MaxCount) * (_investmentconfig.DefaultCoin + prosperity / 10);
}
