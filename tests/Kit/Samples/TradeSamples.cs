using System.Globalization;

namespace Tamberlow.Kit;

/// <summary>The steps of <see cref="Play"/> for the market and the trading post, as the server would answer.</summary>
public sealed class TradeSamples : Component
{
    static readonly (string Name, int Level, int Guild)[] Guests =
        [
            ("Quintus Falco", 41, 12), ("Marcella Dray", 38, 7), ("Orsin the Lame", 33, 0), ("Aelia Secunda", 29, 3),
            ("Marcus Tullio", 19, 0), ("Thaleia Brine", 38, 39), ("Philon", 30, 0), ("Zerah", 29, 4),
        ];

    static DaoUdPlayer Player => User.Player;

    /// <summary>What food costs now and cost before, in hundredths of a coin, and how much was traded today.</summary>
    public static void Prices(string news)
    {
        var numbers = Read(news);
        SMReceiveManager.GetInstance().netReciveMarket.ScMarketInfo(new() { { "M1", numbers[1] / 100.0 }, { "M2", numbers[0] / 100.0 }, { "M3", numbers[2] } });
    }

    /// <summary>So many wait at the gate, and the player's caravan is on the road or not.</summary>
    public static void Caravans(string state)
    {
        var numbers = Read(state);
        var info = new NetObject
        {
            { "T1", new NetObject { { "T1", 22 }, { "T2", 6 }, { "T3", numbers[2] } } }, { "T2", new NetArray(Guests.Take(numbers[0]).Select(Caravan)) },
        };
        if (numbers[1] > 0)
            info.Add("T3", Caravan(Guests[5], 9));
        SMReceiveManager.GetInstance().netReciveTrade.ScTradeInfo(info);
    }

    public static void Room(int count)
    {
        Player._player.MaxFood = count;
        Player._player.MaxCoin = 10 * count;
    }

    /// <summary>The player's insignia, wine and bread.</summary>
    public static void Goods(string counts)
    {
        var goods = Read(counts);
        Player.UpdateAwakeningCount(goods[0], goods[1], goods[2]);
    }

    public void BlackMarket() => Object.GetBelow<MarketTab>()!._chbBlackmarket.IsChecked = true;

    /// <summary>Drags both knobs of the market to so many percent.</summary>
    public void Share(int percent) => Object.GetAllBelow<MarketDeal>().ForEach(deal => deal._slider.Value = percent / 100f);

    /// <summary>Chooses somebody at the gate.</summary>
    public void Guest(int place)
    {
        var page = Object.GetBelow<TradeTab>()!;
        page.OnClickEvent(page._list.GetButtons()[place].Object);
    }

    static int[] Read(string numbers) => [.. numbers.Split(' ').Select(number => int.Parse(number, CultureInfo.InvariantCulture))];

    static NetObject Caravan((string Name, int Level, int Guild) guest, int number)
    {
        var caravan = new NetObject
        {
            { "T1", 1.0 + number }, { "T2", guest.Name }, { "T3", guest.Level }, { "T4", 3 }, { "T5", 12 },
            { "T6", guest.Level * 120 }, { "T7", 1 }, { "T8", 100.0 + number }, { "T9", 2 },
        };
        if (guest.Guild > 0)
        {
            caravan.Add("T10", "The Late Ferry");
            caravan.Add("T11", guest.Guild);
            caravan.Add("T12", 3);
        }
        return caravan;
    }
}
