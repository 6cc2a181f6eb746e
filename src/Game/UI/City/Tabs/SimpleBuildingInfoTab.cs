using System.Globalization;
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Says what a building is for, and what it gives now and at its next level.</summary>
public sealed class SimpleBuildingInfoTab : BaseTab
{
    /// <summary>Stands in the names of a row's texts for the building's own word.</summary>
    const string AnyBuilding = "Building";
    const int ShortFrom = 10_000;

    public Label _lbDescription = null!;

    /// <summary>Shows the building on its land, where the page has room for it.</summary>
    public BuildingView? View;

    public BenefitDesc[] _benefits = [];
    public BuildingDef[] _buildingDefs = [];

    int _currentBuildingIndex;

    /// <summary>A row: what is given, how much now and how much at the next level.</summary>
    public sealed class BenefitDesc
    {
        public GeneralResourceCounter _beneficLabel = null!;
        public Label _beneficCurrent = null!, _beneficNext = null!;

        string _caption = "";

        public void Init(string buildingName, int icon)
        {
            if (_caption.Length == 0)
                _caption = _beneficLabel.IconHelper.LabelName;
            var caption = L10N.GetLang(_caption.Replace(AnyBuilding, buildingName, StringComparison.Ordinal), true);
            _beneficLabel.Set(icon, caption);
        }

        public void SetActive(bool active) => _beneficCurrent.Object.Parent!.SetActive(active);

        /// <summary>What grows is green, or red where it is no gain; what stays as it is has neither colour.</summary>
        public void Show((string Now, string Next) values, bool isLoss)
        {
            (_beneficCurrent.Text, _beneficNext.Text) = values;
            _beneficNext.colorConfig = ColorTemplateConfig.Instance.Get(values.Now == values.Next ? "Stat_NotSpecific" : isLoss ? "Bad" : "None");
            SetActive(true);
        }
    }

    /// <summary>The word that a building's texts are named with, the icons of its rows, and the plot on which it is shown.</summary>
    public sealed class BuildingDef
    {
        public string _buildingName = "";
        public BuildingIdx _buildingIndex;
        public AllResourceType[] labelIconSprites = [];
        public Vector2 Plot;
    }

    BuildingDef? Known
    {
        get
        {
            // One is as the other.
            var kind = CommonUtil.Houses.Contains((BuildingIdx)_currentBuildingIndex) ? BuildingIdx.House1 : (BuildingIdx)_currentBuildingIndex;
            return Array.Find(_buildingDefs, building => building._buildingIndex == kind);
        }
    }

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        _currentBuildingIndex = tabInfo.BuildingIdx;
        var known = Known;
        var icon = -1;
        for (var i = 0; i < _benefits.Length; i++)
        {
            if (i < known?.labelIconSprites.Length)
                icon = (int)known.labelIconSprites[i];
            if (known is not null)
                _benefits[i].Init(known._buildingName, icon);
            _benefits[i].SetActive(false);
        }
        Refresh();
    }

    /// <summary>What a house yields depends on the temple, too.</summary>
    public override void OnBuildingLevelUp(int buildingIndex) => Refresh();

    /// <summary>And on how loyal the city is, which changes every morning.</summary>
    protected override void OnCreated() => this.Hear(NetworkEventDispatcher.GetInstance().ReciveTaxDataComplateEvent, Refresh);

    void Refresh()
    {
        var level = User.Building.GetBuildingLevel(_currentBuildingIndex);
        if (Tables.GetIdxToBuildingData(_currentBuildingIndex) is { } row)
        {
            View?.Show(VoUiBuilding.GetPicture(row.ImgName, level), Known?.Plot ?? default);
            _lbDescription.Text = L10N.GetLang(row.Description) + (row.idx == (int)BuildingIdx.Cityhall ? Outlook(level) : "");
        }
        var isStore = _currentBuildingIndex is (int)BuildingIdx.Bank or (int)BuildingIdx.Storehouse;
        var (now, next) = Compare(isExact: false);
        if (isStore && now.Zip(next).Any(values => values.First == values.Second))
            (now, next) = Compare(isExact: true); // rounded, what grows looks as if it did not
        foreach (var (benefit, values) in _benefits.Zip(now.Zip(next)))
            benefit.Show(values, isLoss: isStore && benefit == _benefits[^1]); // a fuller store loses more

        (string[] Now, string[] Next) Compare(bool isExact)
        {
            var now = Describe((BuildingIdx)_currentBuildingIndex, level, isExact);
            return (now, BuildingWork.IsHighest(level) ? [.. now.Select(_ => "-")] : Describe((BuildingIdx)_currentBuildingIndex, level + 1, isExact));
        }
    }

    /// <summary>What the city will have to show next.</summary>
    static string Outlook(int level) => Tables.GetSights().Find(sight => sight.Level > level) is { } next
        ? "\n" + CommonUtil.ConvTagMsg(L10N.GetLang("UI_CITY_NEXT_SIGHT"), L10N.GetLang(next.FeatureNameUI), next.Level)
        : "";

    /// <summary>What a building gives at a level, one text for each row.</summary>
    /// <param name="isExact">what raids bring and take is written in full</param>
    static string[] Describe(BuildingIdx building, int level, bool isExact) => building switch
    {
        BuildingIdx.Cityhall => [CommonUtil.ConvNumToStr(level, 0)],
        BuildingIdx.Barracks => Tables.GetSaveLimitData(level) is { } row
            ? [CommonUtil.ConvNumToStr(row.MaxSoldierCount, 0), CommonUtil.ConvNumToStr(row.FreeSoliderCount, 0)]
            : ["-", "-"],
        BuildingIdx.Bank => Store(level, isExact, row => (row.MaxCoin, row.MaxCoinLooting, row.MaxCoinLootingLose, row.CoinLootingRate)),
        BuildingIdx.Storehouse => Store(level, isExact, row => (row.MaxFood, row.MaxFoodLooting, row.MaxFoodLootingLose, row.FoodLootingRate)),
        BuildingIdx.Temple => [string.Create(CultureInfo.InvariantCulture, $"+{Tables.GetTaxTableData().TempleLevelEffect * 100 * level:N2}%")],
        BuildingIdx.Harbor => [Percent(VoGdDispatchDealer.GetChance(VoGdDispatchDealer.Ranks, level))],
        BuildingIdx.Pottery => [$"+{Percent(TradeRules.GetJarBonus(level))}"],
        BuildingIdx.Lab => Laboratory(level),
        BuildingIdx.Armory => [CommonUtil.ConvNumToStr(level, 0)],
        BuildingIdx.Market => [CommonUtil.ConvNumToStr(Math.Max(Tables.GetMaxTradeValue(level), 0), 0)],
        BuildingIdx.Trading => Tables.GetTrade(level) is { } post
            ? [CommonUtil.ConvNumToStr(Tables.GetWorldConfig().TraderDefaultProfit * level, 0), $"{post.SendTraderCount}", $"{post.ReceiveTraderCount}"]
            : ["-", "-", "-"],
        BuildingIdx.Opera => Baths(level),
        BuildingIdx.TrainingSchool1 => School(level, row => (row.DefaultExp, row.AddExp)),
        BuildingIdx.TrainingSchool2 => School(level, row => (row.DefaultExp2, row.AddExp2)),
        BuildingIdx.TrainingSchool3 => School(level, row => (row.DefaultExp3, row.AddExp3)),
        _ when CommonUtil.Houses.Contains(building) => [$"+{CommonUtil.ConvNumToStr(TaxForecast.OfHouse(level), 0)}"],
        _ => [],
    };

    /// <summary>How many researches there are to choose from, and how many levels they have together.</summary>
    static string[] Laboratory(int level)
    {
        var open = Tables.GetResearchData().FindAll(research => research.MaxLevel > 0 && research.BuildingLevel <= level);
        var levels = open.Sum(research => Math.Min(level / Math.Max(research.BuildingLevelPN, 1), research.MaxLevel));
        return [CommonUtil.ConvNumToStr(open.Count, 0), CommonUtil.ConvNumToStr(levels, 0)];
    }

    /// <summary>Banquets a day, the loyalty that each brings, and how often gems lie among the taxes.</summary>
    static string[] Baths(int level)
    {
        var rates = Tables.GetTaxTableData();
        var most = Tables.GetTaxTableData().GetMostLoyalty(level);
        var (first, second) = rates.GetGemChances(level, isForced: false);
        return [$"{rates.GetBanquets(level)}", most < 2 ? "1" : $"1 ~ {most}", $"{CommonUtil.ConvNumToStr(first + second, 2)}%"];
    }

    static string Percent(double part) => string.Create(CultureInfo.InvariantCulture, $"{part * 100:0.0}%");

    static string[] School(int level, Func<VoGdTrainingExp, (int Hour, int Lesson)> values)
    {
        if (Tables.GetTrainingExp(level) is not { } row)
            return ["-", "-"];
        var (hour, lesson) = values(row);
        return [$"+{CommonUtil.ConvNumToStr(hour, 0)}", $"+{CommonUtil.ConvNumToStr(lesson, 0)}"];
    }

    static string[] Store(int level, bool isExact, Func<VoGdSaveLimit, (int Room, int Loot, int Loss, float Rate)> values)
    {
        if (Tables.GetSaveLimitData(level) is not { } row)
            return ["-", "-", "-"];
        var (room, loot, loss, rate) = values(row);
        return
        [
            CommonUtil.ConvNumToStr(room, 0), Write(loot),
            string.Create(CultureInfo.InvariantCulture, $"{Write(loss)} ({rate * 100:0.#}%)"),
        ];

        string Write(int amount) => isExact ? CommonUtil.ConvNumToStr(amount, 0) : CommonUtil.ConvNumToStr1(amount, ShortFrom, false);
    }
}
