using System.Globalization;
using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Net;
using Tamberlow.UI;

namespace Tamberlow.Kit;

/// <summary>The steps of <see cref="Play"/> for the market and the trading post, as the server would answer.</summary>
public sealed class TradeSamples : Component
{
    static DaoUdPlayer Player => UserDataManager.GetInstance().Player;

    /// <summary>What food costs now and cost before, in hundredths of a coin, and how much was traded today.</summary>
    public static void Prices(string news)
    {
        var numbers = news.Split(' ').Select(number => int.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        SMReceiveManager.GetInstance().netReciveMarket.ScMarketInfo(new() { { "M1", numbers[1] / 100.0 }, { "M2", numbers[0] / 100.0 }, { "M3", numbers[2] } });
    }

    public static void Room(int count) => (Player._player.MaxFood, Player._player.MaxCoin) = (count, 10 * count);

    /// <summary>The player's insignia, wine and bread.</summary>
    public static void Goods(string counts)
    {
        var goods = counts.Split(' ').Select(count => int.Parse(count, CultureInfo.InvariantCulture)).ToArray();
        Player.UpdateAwakeningCount(goods[0], goods[1], goods[2]);
    }

    public void BlackMarket() => Object.GetBelow<MarketTab>()!._chbBlackmarket.IsChecked = true;

    /// <summary>Drags both knobs of the market to so many percent.</summary>
    public void Share(int percent) => Object.GetAllBelow<MarketDeal>().ForEach(deal => deal._slider.Value = percent / 100f);
}
