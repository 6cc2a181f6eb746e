namespace Tamberlow.Server;

/// <summary>The market: food for coin at a price that moves every half hour, and what awakens heroes, one kind for another.</summary>
public sealed class Market : Feature
{
    /// <summary>How much of the way to the season's usual price a half hour goes, and the most half hours that are made up for.</summary>
    const double Pull = 0.1;
    const int Memory = 48;

    const int Buys = 0, Sells = 1;

    static VoGdWorldConfig Limits => Tables.GetWorldConfig();

    public override Commands Commands => new()
    {
        { "Market.INFO", "MARKET_INFO", Info },
        { "Market.BUY", "MARKET_BUY", turn => Buy(turn, isBlack: false) },
        { "Market.SELL", "MARKET_SELL", turn => Sell(turn, isBlack: false) },
        { "Market.BLACK", "MARKET_BLACK", turn => turn.Int("M2") switch
            {
                Buys => Buy(turn, isBlack: true),
                Sells => Sell(turn, isBlack: true),
                _ => throw new Refusal(),
            } },
        { "Market.EXCHANGE", "MARKET_EXCHANGE", Exchange },
    };

    /// <summary>A city with the prices that it has by now.</summary>
    public static Town Visit(World world, int city)
    {
        var town = world.Towns.Find(city)!;
        if (town.PricedAt == world.HalfHour)
            return town;
        var missed = Math.Clamp(world.HalfHour - town.PricedAt, 0, Memory);
        world.Touch(town).PricedAt = world.HalfHour;
        for (; missed > 0; missed--)
            MovePrices(world, town);
        return town;
    }

    /// <summary>Food has a price that is usual in the season. Everything else in a city gets dearer or cheaper as it likes.</summary>
    static void MovePrices(World world, Town town)
    {
        var usual = MarketPrices.GetUsual(Tables, world.Season);
        var whim = Limits.MinChangeFoodPrice + world.Dice.NextDouble() * (Limits.MaxChangeFoodPrice - Limits.MinChangeFoodPrice);
        var change = Math.Clamp(whim + (usual - town.FoodPrice) * Pull, Limits.MinChangeFoodPrice, Limits.MaxChangeFoodPrice);
        town.LastFoodPrice = town.FoodPrice;
        town.FoodPrice = Math.Round(Math.Clamp(town.FoodPrice + change, Limits.MinFoodPrice, Limits.MaxFoodPrice), 2);
        var level = town.PriceLevel + world.Dice.Next((int)Limits.MinChangePrices, (int)Limits.MaxChangePrices + 1);
        town.PriceLevel = Math.Clamp(level, (int)Limits.MinPrices, (int)Limits.MaxPrices);
    }

    static NetObject Info(Turn turn)
    {
        var town = Visit(turn.World, turn.Player.City);
        return new FoodPrices { Before = town.LastFoodPrice, Now = town.FoodPrice, Traded = turn.Player.Today.FoodTraded };
    }

    static NetObject Buy(Turn turn, bool isBlack)
    {
        var (player, food, price) = Bargain(turn, isBlack);
        if (food > player.MaxFood - player[Food])
            throw new Refusal("ERROR_STOREHOUSE_FULL");
        player.Pay(Coin, MarketPrices.GetCost(price * (isBlack ? MarketPrices.BlackCost : 1), food));
        player.Earn(Food, food);
        return Close(player);
    }

    static NetObject Sell(Turn turn, bool isBlack)
    {
        var (player, food, price) = Bargain(turn, isBlack);
        var coin = MarketPrices.GetYield(price * (isBlack ? MarketPrices.BlackYield : 1), food);
        if (coin < 1)
            throw new Refusal("ERROR_SALE_TOO_SMALL");
        if (coin > player.MaxCoin - player[Coin])
            throw new Refusal("ERROR_140006");
        if (food > player[Food])
            throw new Refusal("ERROR_SALE_TOO_LARGE");
        player.Pay(Food, food);
        player.Earn(Coin, coin);
        return Close(player);
    }

    /// <summary>How much food it is about, and today's price. The market trades so much a day, the black market whatever one likes.</summary>
    static (Player, int Food, double Price) Bargain(Turn turn, bool isBlack)
    {
        var player = turn.Player;
        var food = turn.Count("M1");
        var level = turn.Player.LevelOf(BuildingIdx.Market);
        if (level < 1)
            throw new Refusal();
        if (!isBlack && food > Tables.GetMaxTradeValue(level) - player.Today.FoodTraded)
            throw new Refusal("ERROR_MARKET_CLOSED");
        player.Today.FoodTraded += isBlack ? 0 : food;
        return (player, food, Visit(turn.World, player.City).FoodPrice);
    }

    static NetObject Close(Player player)
    {
        player.Did(Deed.FoodTraded);
        return new FoodTraded { Food = player[Food], Coin = player[Coin], Traded = player.Today.FoodTraded };
    }

    /// <summary>The game says what it would give for so much; only the table's price is a bargain.</summary>
    static NetObject Exchange(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<ExchangeGoods>();
        var give = (AllResourceType)wish.Give;
        var get = (AllResourceType)wish.Get;
        var count = Turn.Count(wish.Count);
        if (player.LevelOf(BuildingIdx.Market) < 1 || !IsExchanged(give) || !IsExchanged(get) || give == get
            || Tables.GetRates((int)get)?.GetPrice(give, count) is not { } price || price != wish.Price)
            throw new Refusal();
        player.Pay(give, price);
        player.Earn(get, count);
        return new GoodsExchanged { Bread = player[AwakenC], Wine = player[AwakenB], Insignia = player[AwakenA] };
    }

    static bool IsExchanged(AllResourceType kind) => kind is AwakenA or AwakenB or AwakenC;
}

public sealed partial class Town
{
    /// <summary>Coin for one food, now and half an hour before.</summary>
    public double FoodPrice { get; set; } = 1;
    public double LastFoodPrice { get; set; } = 1;

    /// <summary>What everything else costs here, in percent. Caravans live on the differences.</summary>
    public int PriceLevel { get; set; } = 100;

    /// <summary>The half hour to which the prices belong.</summary>
    public int PricedAt { get; set; }
}

public sealed partial class Today
{
    /// <summary>Food bought and sold, without what went through the black market.</summary>
    public int FoodTraded { get; set; }
}
