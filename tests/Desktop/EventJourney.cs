/*
 * Plays three days in one city: each pass reads the season event's coin, opens the shop's event
 * page, compares its prices and lets a day go by, until three different coins have been seen.
 */
using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.UI;

namespace Tamberlow.Desktop.Tests;

/// <summary>A year of four days, and what each of them celebrates.</summary>
[Trait("Category", "Journey")]
public sealed class EventJourney(CityGame city) : IClassFixture<CityGame>
{
    [Fact]
    public void Each_morning_brings_the_next_event()
    {
        var game = city.Enter(player => player.Build(20));
        var coins = new List<int>();
        for (var day = 0; day < 3; day++)
        {
            coins.Add(DaoUdEventBanner.GetSeasonEvent()!.Coin);
            city.Tap("VBtnShop");
            city.Tap($"Entries/btn{(int)VShoppingPopup.Category.EventPopup}");
            var goods = game.Find<VShoppingPopup>("VShoppingPopup").Object.GetAllBelow<ProductButton>();
            // The day's coin alone is compared with the distinct prices, so an empty page fails
            // just as a mixed one does.
            Assert.Equal([coins[^1]], goods.Select(card => card.Info!.priceID).Distinct());
            city.Pass(TimeSpan.FromDays(1));
        }
        Assert.Equal(3, coins.Distinct().Count());
    }
}
