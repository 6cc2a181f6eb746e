/*
 * Shows the price of food with its trend, the usual prices of the seasons and what is left of the
 * daily trade, and fills two MarketDeal panels, one to buy and one to sell. Server replies heard
 * in OnCreated lead to UpdateMarketInfo, which ends in ShowDeals; purse changes and the black
 * market box work out the deals again without touching the price labels. An agreed deal goes to
 * Trade, which only sends a request, so the numbers change once the server's events come in. The
 * countdown asks for prices again when the number of the half hour changes.
 */
namespace Tamberlow.UI;

/// <summary>The market: food for coin and coin for food, at a price that moves every half hour and with the seasons.</summary>
public sealed class MarketTab : BaseTab
{
    /// <summary>
    /// The black market request carries these numbers to the server, so they cannot be renumbered
    /// here alone.
    /// </summary>
    const int Buys = 0, Sells = 1;

    public FirstReply _reply = null!;
    public Label _lbCurrentPrice = null!, _lbRemainingTime = null!, _lbRamainTrade = null!;

    /// <summary>The price has risen; it has not.</summary>
    public Sprite[] _imgPriceTrend = [];

    /// <summary>What food usually costs, from spring to winter, and the mark on the season that it is.</summary>
    public Label[] _usualPrices = [];
    public SceneObject _season = null!;

    public Slider _tradeLeft = null!;
    public CheckBox _chbBlackmarket = null!;

    /// <summary>Lies over the price as long as it is not the one that counts.</summary>
    public SceneObject _blackBoard = null!;
    public MarketDeal _buy = null!, _sell = null!;

    int _priceNumber;

    public override void OnBuildingLevelUp(int buildingIndex)
    {
        // The daily limit is read from the market's level, and the reply to this request draws it
        // anew.
        if (buildingIndex == (int)BuildingIdx.Market)
            Server.SendMarket.CsMarketInfo();
    }

    protected override void OnCreated()
    {
        _buy.Agreed = food => Trade(food, Buys);
        _sell.Agreed = food => Trade(food, Sells);
        _chbBlackmarket.Changed += OnBlackmarketChange;
        var events = NetworkEventDispatcher.GetInstance();
        // Prices can come in while the player is choosing, so the knobs keep their place; the
        // replies to a trade run without KeepHands, and both deals begin again at 0.
        this.Hear(events.ScMarketInfoEvent, () => KeepHands(UpdateMarketInfo));
        this.Hear(events.ScMarketBuyFoodEvent, UpdateMarketInfo);
        this.Hear(events.ScMarketSellFoodEvent, UpdateMarketInfo);
        this.Hear(events.ScMarketBlackEvent, UpdateMarketInfo);
        this.Hear(events.ScMarketBlackSellEvent, UpdateMarketInfo);
        this.Hear(events.UpdateCoinUpdateEvent, _ => OnPurseChanged());
        this.Hear(events.UpdateFoodUpdateEvent, _ => OnPurseChanged());
        this.Hear(events.UpdateMaxCoinUpdateEvent, OnPurseChanged);
        this.Hear(events.UpdateMaxFoodUpdateEvent, OnPurseChanged);
    }

    protected override void OnFirstFrame()
    {
        _priceNumber = ShowCountdown();
        this.Hear(TimerController.OnUpdate, UpdateCountdown); // any earlier, each price would look new
        _reply.Ask(Server.SendMarket.CsMarketInfo);
    }

    void UpdateMarketInfo()
    {
        _reply.Show(isThereAnything: true);
        var price = (float)User.Player.GetCurrentPrices();
        var before = (float)User.Player.GetPrevPrices();
        _lbCurrentPrice.Text = CommonUtil.ConvNumToStr(price, 2);
        // One arrow shows at a time: the first for a rise, the second for a fall or no change,
        // which its picture tells apart.
        _imgPriceTrend[0].Object.SetActive(price > before);
        _imgPriceTrend[1].Object.SetActive(price <= before);
        _imgPriceTrend[1].SpriteName = price < before ? "icon_Arrow_Down" : "icon_Arrow_Right";
        foreach (var (season, usual) in _usualPrices.Index())
            usual.Text = CommonUtil.ConvNumToStr(MarketPrices.GetUsual(Tables, season + 1), 2);
        // Seasons count from 1 and labels from 0, so season 3 takes label 2; an id outside the
        // list finds null and leaves the mark where it is.
        if (_usualPrices.ElementAtOrDefault(User.Player.GetESeasonID() - 1) is { } today)
            _season.MoveTo(today.Object.Position.X);
        ShowDeals();
    }

    void OnPurseChanged() => KeepHands(ShowDeals);

    /// <summary>What changes meanwhile leaves the player's choice where it is.</summary>
    void KeepHands(Action change) => _buy._slider.KeepShare(() => _sell._slider.KeepShare(change));

    void ShowDeals() => OnBlackmarketChange(_chbBlackmarket.IsChecked);

    void OnBlackmarketChange(bool isBlack)
    {
        var most = Tables.GetMaxTradeValue(User.Building.GetBuildingLevel(BuildingIdx.Market));
        // With a limit of 5,000 and 1,200 traded, 3,800 are left and the bar stands at 0.76. A
        // limit of 0 empties the bar instead of dividing by zero.
        var left = Math.Max(most - User.Player.GetTradeValue(), 0);
        _lbRamainTrade.Text = most < 0 ? "-" : $"{CommonUtil.ConvNumToStrOnlyComma(left)} / {CommonUtil.ConvNumToStrOnlyComma(most)}";
        _tradeLeft.Value = most > 0 ? (float)left / most : 0;
        _blackBoard.SetActive(isBlack);
        SetBuy(isBlack, left);
        SetSell(isBlack, left);
    }

    void SetBuy(bool isBlack, int left)
    {
        var player = User.Player;
        var price = GetPrice(isBlack ? MarketPrices.BlackCost : 1);
        // This falls below 0 when more food is held than the maximum; the refusal covers that
        // case, and Offer raises the amount to 0.
        var room = player.GetMaxFood() - player.GetFood();
        var affordable = MarketPrices.GetMostBought(price, player.GetCoin());
        var refusal = room < 1 ? "UI_MARKET_FOOD_FULL" : affordable < 1 ? "UI_MARKET_NO_COINS" : "";
        Offer(_buy, Math.Min(room, affordable), isBlack, left, food => MarketPrices.GetCost(price, food), refusal, "UI_MARKET_BLACK_BUY");
    }

    void SetSell(bool isBlack, int left)
    {
        var player = User.Player;
        var price = GetPrice(isBlack ? MarketPrices.BlackYield : 1);
        var room = Math.Max(player.GetMaxCoin() - player.GetCoin(), 0);
        var food = player.GetFood();
        // All food can go if its yield fits into the purse; otherwise the free room for coin is
        // turned back into food at the same price.
        var most = MarketPrices.GetYield(price, food) > room ? MarketPrices.GetMostBought(price, room) : food;
        var refusal = food < 1 ? "UI_MARKET_NO_FOOD" : most < 1 ? "UI_MARKET_COINS_FULL" : "";
        Offer(_sell, most, isBlack, left, food => MarketPrices.GetYield(price, food), refusal, "UI_MARKET_BLACK_SELL");
    }

    /// <summary>
    /// A current price that is not above 0 counts as 1 before the factor is applied, so no deal is
    /// reckoned with free food.
    /// </summary>
    static double GetPrice(double factor) => (User.Player.GetCurrentPrices() is > 0 and var price ? price : 1) * factor;

    /// <summary>The market trades so much food a day, the black market whatever one likes.</summary>
    static void Offer(MarketDeal deal, int most, bool isBlack, int left, Func<int, int> coinFor, string refusal, string blackNote)
    {
        // The daily limit binds only the ordinary market, and a reason found earlier goes before
        // this one.
        if (!isBlack && refusal.Length == 0 && left < 1)
            refusal = "UI_MARKET_NOTHING_LEFT";
        // If 500 could change hands and 120 are left for today, the ordinary market offers 120 and
        // the black market 500.
        deal.Offer(Math.Max(isBlack ? most : Math.Min(most, left), 0), coinFor, L10N.GetLang(refusal), isBlack ? L10N.GetLang(blackNote) : "");
    }

    void Trade(int food, int way)
    {
        // Ticking the box makes both offers anew, so the amount agreed to was chosen under the
        // market that is read here.
        if (_chbBlackmarket.IsChecked)
            Server.SendMarket.CsMarketBlack(food, way);
        else if (way == Buys)
            Server.SendMarket.CsMarketBuy(food);
        else
            Server.SendMarket.CsMarketSell(food);
    }

    /// <summary>Asks for the new price as soon as there is one.</summary>
    void UpdateCountdown()
    {
        var number = ShowCountdown();
        if (number == _priceNumber)
            return;
        // Remembered before the request goes out, so that the next timer updates don't ask again
        // while the reply is under way.
        _priceNumber = number;
        Server.SendMarket.CsMarketInfo();
    }

    /// <summary>Shows how long the price lasts, and returns its number.</summary>
    int ShowCountdown()
    {
        var (number, left) = GameTime.GetInstance().HalfHour;
        _lbRemainingTime.Text = GameTime.GetStrTime((int)left.TotalSeconds);
        return number;
    }
}
