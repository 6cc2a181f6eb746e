namespace Tamberlow.Server;

/// <summary>Gifts to the cities of the world. They prosper, and look to the nation that gives.</summary>
public sealed class Investments : Feature
{
    const int MostADay = 3, Gifts = 3, TradeTown = 4;
    const long Minute = 60_000;

    static VoGdInvestmentConfig Prices => Tables.GetCities().GetInvestmentConfig();

    public override Commands Commands => new() { { "Investment.INVESTMENT", "INVESTMENT_INVESTMENT", Invest } };

    public static GiftsToday Describe(World world, Player player) => new() { Count = player.Today.Investments, Wait = player.SecondsToInvestment(world) };

    static NetObject Invest(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var gift = turn.Read<GiveToCity>();
        var count = Turn.Count(gift.Count);
        var city = Tables.GetCity(gift.City) ?? throw new Refusal();
        if (count > Gifts || !CanInvest(player, city) || !world.IsOver(player.NextInvestment))
            throw new Refusal();
        if (player.Today.Investments >= MostADay)
            throw new Refusal("ERROR_70805");
        Give(world, player, world.Towns.Find(city.idx)!, count);
        player.NextInvestment = world.Milliseconds + (long)(Prices.WaittingTime * Minute);
        var town = world.Towns.Find(city.idx)!;
        return new CityGifted
        {
            GiftsToday = player.Today.Investments, Wait = player.SecondsToInvestment(world), Coin = player[Coin], Fame = player[Fame],
            Nation = town.Country, Prosperity = town.Prosperity, Share = town.Share, City = city.idx,
        };
    }

    /// <summary>In the player's own city, and in trade towns whose gate he has forced open.</summary>
    static bool CanInvest(Player player, VoGdCity city) =>
        city.IsInvestment == 1 && city.idx == player.City || city.ECityTypeID == TradeTown && player.Beaten.Contains(city.EBattleArmyID);

    public static int PriceOf(Town town, int count) => Tables.GetCities().CalculateInvestmentGold(town.Prosperity, count);

    /// <summary>The city grows, the giver gets famous, and the nation's part of the city with him.</summary>
    public static void Give(World world, Player player, Town town, int count)
    {
        var price = PriceOf(town, count);
        player.Pay(Coin, price);
        player.Earn(Fame, price / Prices.DefaultCoin * Prices.FamePN);
        player.Today.Investments++;
        world.Touch(town).Prosperity += count;
        Towns.Sway(world, town, player.Country, count, kind => kind.InvestmentOccupancyRate);
    }
}

public sealed partial class Player
{
    /// <summary>When the player can invest again, in server time.</summary>
    public long NextInvestment { get; set; }

    public int SecondsToInvestment(World world) => world.SecondsUntil(NextInvestment);
}

public sealed partial class Today
{
    public int Investments { get; set; }
}
