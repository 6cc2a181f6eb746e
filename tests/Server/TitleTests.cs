/*
 * Checks how fame, titles and daily pay depend on each other, through the Promotion commands and
 * the PLAYER_TITLE news. JoinAsync gives each player exactly the fame that his title needs and no
 * coin, so that a small loss of fame shows in the title and any coin must be pay. Time moves only
 * through PassAsync, which ends the wait after a gift, brings the next pay and lets fame fade.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class TitleTests(TestServer test) : IClassFixture<TestServer>
{
    /// <summary>One that makes its people greater than the first.</summary>
    const int GreatCity = 3;

    Task<BareGame> JoinAsync(string name, int title) => test.JoinAsync(name, player =>
    {
        player.Build(20);
        Towns.Settle(test.Server.World, player, GreatCity);
        (player[Coin], player[Exploit], player[Fame], player.Title) = (0, 1_000_000, Tables.GetPlayerTitleData(title)!.Fame, title);
    });

    [Fact]
    public async Task A_gift_makes_famous_and_fame_earns_a_title()
    {
        await using var game = await JoinAsync("Junia", title: 9);
        var gift = Tables.GetTrainingNeedRes(20)!.DonationExploit;
        // One point short of title 10: the gift adds a tenth of its exploit as fame, which carries
        // the player over the threshold.
        await test.ChangeAsync("Junia", player => player[Fame] = Tables.GetPlayerTitleData(10)!.Fame - 1);
        var given = await game.AskAsync("PROMOTION_DONATION", "Promotion.DONATION");
        Assert.Equal((20 * 60, 1_000_000 - gift, Tables.GetPlayerTitleData(10)!.Fame - 1 + gift / 10),
            (given.GetInt("Pm1"), given.GetInt("Pm2"), given.GetInt("Pm3")));
        Assert.Equal(10, (await game.HearAsync("PLAYER_TITLE")).Body.GetInt("P1"));

        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Promotion.DONATION"));
        await test.PassAsync(TimeSpan.FromMinutes(20));
        await game.AskAsync("PROMOTION_DONATION", "Promotion.DONATION");
    }

    [Fact]
    public async Task A_title_is_paid_once_a_day()
    {
        await using var game = await JoinAsync("Titus", title: 3);
        Assert.Contains(Badge.Pay, await test.SeeAsync("Titus", player => player.Badges.ToArray()));
        Assert.True((await game.AskAsync("PROMOTION_INFO", "Promotion.INFO")).GetBool("Pm1"));
        Assert.Equal(Tables.GetPlayerTitleData(3)!.Pay, (await game.AskAsync("PROMOTION_PAY", "Promotion.PAY")).GetInt("Pm1"));
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Promotion.PAY"));
        Assert.False((await game.AskAsync("PROMOTION_INFO", "Promotion.INFO")).GetBool("Pm1"));
        await test.PassAsync(TimeSpan.FromDays(1));
        // The reply holds the coin he has, not the pay: he began with 0, so two days make twice
        // the pay.
        Assert.Equal(2 * Tables.GetPlayerTitleData(3)!.Pay, (await game.AskAsync("PROMOTION_PAY", "Promotion.PAY")).GetInt("Pm1"));
    }

    [Fact]
    public async Task Idle_greatness_fades_and_a_small_city_makes_nobody_greater()
    {
        await using var game = await JoinAsync("Maxim", title: 12);
        await test.PassAsync(TimeSpan.FromDays(1));
        // The day has taken fame from a player who stood exactly at the threshold of 12.
        Assert.Equal(11, (await game.HearAsync("PLAYER_TITLE")).Body.GetInt("P1"));

        var highest = 0;
        await test.ChangeAsync("Maxim", player =>
        {
            highest = Tables.GetCity(player.City)!.MaxTitleID;
            // Even the greatest possible fame stops at the highest title that the city allows, and
            // then a gift is refused, too.
            player[Fame] = int.MaxValue;
        });
        await game.SendAsync("Player.PING");
        Assert.Equal(highest, (await game.HearAsync("PLAYER_TITLE")).Body.GetInt("P1"));
        Assert.Equal("UI_FAME_LIMITED", await game.BeRefusedAsync("Promotion.DONATION"));
    }
}
