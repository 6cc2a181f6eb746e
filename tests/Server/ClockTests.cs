/*
 * Sets the server's clock wrong by days or years and back again, and checks what players still own
 * afterwards. BuyAsync gives a player one set of purchases, PassAsync moves the clock with the
 * server running or stopped, and LookAsync reads what is left as one tuple to compare. The order
 * of purchases and jumps decides the numbers expected: whoever bought before, during or after a
 * jump has a different share of real time behind him.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>A computer's clock is wrong for a while, as after an empty battery: what was bought for a month still lasts a month.</summary>
public sealed class ClockTests : IAsyncLifetime
{
    const int Monthly = 8, Month = 30;

    /// <summary>
    /// Each case has a server of its own instead of a shared fixture, since xUnit builds the class
    /// anew for each case and a clock moved by years must not reach the next one. xUnit calls the
    /// lifetime methods of the test class only, so these two hand them on.
    /// </summary>
    readonly TestServer _test = new();

    World World => _test.Server.World;

    public Task InitializeAsync() => _test.InitializeAsync();

    public Task DisposeAsync() => _test.DisposeAsync();

    async Task BuyAsync(string name)
    {
        // The player signs up and leaves at once: only his record is needed, and he is to be away
        // while the clock jumps.
        await using (await BareGame.SignUpAsync(_test.Server.Addresses, name))
        {
        }
        await _test.ChangeAsync(name, player =>
        {
            SeasonPass.Open(player, Enums.SHOP_ITEMTYPE.KORVANT_PASS1);
            player[PassPoint] = 120;
            // Renew adds the month to what is left of Quiet, while the delivery below replaces an
            // older one. Buying again after ten days therefore gives 20 + 30 days of the pack, but
            // 30 deliveries.
            player.Quiet = player.RaidPack = player.Quiet.Renew(World, TimeSpan.FromDays(Month));
            player.Protect(World, hours: 24);
            player.Deliveries[Monthly] = new(World.Day, Month);
        });
    }

    async Task PassAsync(TimeSpan time, bool isOff)
    {
        // With the server off, the clock moves between its stop and its start. The call below then
        // passes zero time, or the jump would count twice.
        if (isOff)
            await _test.RestartAsync(() => _test.Clock.Pass(time));
        await _test.PassAsync(isOff ? TimeSpan.Zero : time);
    }

    /// <summary>What is left to a player: of the season, its points and the pass, and hours of a pack, of an armistice and of deliveries.</summary>
    async Task<(int, int, bool, int, int, int)> LookAsync(string name)
    {
        (int, int, bool, int, int, int) left = default;
        // Half an hour is added before dividing, so that seconds round to the nearest hour: 86,390
        // seconds give 24 hours, not 23. Without an entry for the delivery, 0 are left.
        await _test.ChangeAsync(name, player => left = (player.PassSeason, player[PassPoint], player.HasKorvantPass,
            (World.SecondsUntil(player.Quiet.Until) + 1800) / 3600, (player.ProtectedFor(World) + 1800) / 3600,
            player.Deliveries.TryGetValue(Monthly, out var delivery) ? delivery.Left : 0));
        return left;
    }

    [Theory]
    [InlineData(-11_000, false, false)]
    [InlineData(-11_000, true, true)]
    [InlineData(-11_000, true, false)]
    [InlineData(-7, true, true)]
    [InlineData(-7, false, false)]
    [InlineData(7, true, true)]
    [InlineData(7, true, false)]
    [InlineData(3000, false, false)]
    [InlineData(3000, true, true)]
    public async Task A_clock_that_was_wrong_costs_and_gives_nothing_that_was_bought(int days, bool isOffBefore, bool isOffAfter)
    {
        await _test.PassAsync(TimeSpan.FromDays(15)); // a holiday, which looks like a clock that was set forward
        await BuyAsync("Livia");
        for (var day = 0; day < 4; day++)
            await _test.PassAsync(TimeSpan.FromDays(1));
        // Four days, these 20 hours and 4 more make five days, so Livia has 25 left when Marcia
        // buys.
        await PassAsync(TimeSpan.FromHours(20), isOff: true);
        await _test.PassAsync(TimeSpan.FromHours(4));
        await BuyAsync("Marcia");
        await PassAsync(TimeSpan.FromDays(days), isOffBefore);
        // Nonia buys while the clock is wrong, and her month must still be whole once it is right
        // again.
        await BuyAsync("Nonia");
        await _test.PassAsync(TimeSpan.FromHours(1));
        await PassAsync(TimeSpan.FromDays(-days), isOffAfter);

        // A jump of 7 days brings 7 deliveries early: Livia keeps 30 - 5 - 7 = 18 and has received
        // 12. With 3000 days all 30 have come, and a jump back brings none early, which leaves 25.
        var early = Math.Clamp(days, 0, Month); // came at once, when these mornings seemed to be over
        Assert.Equal((0, 120, true, 25 * 24 - 1, 0, Math.Max(Month - 5 - early, 0)), await LookAsync("Livia"));
        Assert.Equal((0, 120, true, 30 * 24 - 1, 23, Month - early), await LookAsync("Marcia"));
        Assert.Equal((0, 120, true, 30 * 24 - 1, 23, Month), await LookAsync("Nonia"));
        Assert.Equal(Math.Min(5 + early, Month),
            World.Letters.Where(letter => letter.Kind == LetterKind.PackageDelivery && World.Players.Find(letter.Owner)!.Name == "Livia")
                .Sum(Deliveries.CountDelivered));
        // Once the clock is right, the world's time equals it to the millisecond, with no
        // correction left over.
        Assert.Equal(_test.Clock.GetUtcNow().ToUnixTimeMilliseconds(), World.Milliseconds);
    }

    [Fact]
    public async Task Who_has_bought_again_in_a_year_that_never_was_has_both()
    {
        await BuyAsync("Livia");
        await _test.PassAsync(TimeSpan.FromDays(10));
        await _test.PassAsync(TimeSpan.FromDays(365));
        await BuyAsync("Livia");
        await _test.PassAsync(TimeSpan.FromDays(-365));
        Assert.Equal((0, 120, true, (20 + Month) * 24, 24, Month), await LookAsync("Livia"));
        await _test.ChangeAsync("Livia", player => Assert.Equal(1, player.KorvantSeasons));
    }

    [Fact]
    public async Task Fame_from_a_year_that_never_was_counts_in_the_one_that_is()
    {
        const int Earned = 1000;
        await using var game = await _test.JoinAsync("Fausta", player => player.Country = 1);
        // The season at the start does not matter, as days pass one by one until it is spring.
        while (World.Season != (int)Enums.SeasonIdx.Spring)
            await _test.PassAsync(TimeSpan.FromDays(1));
        await _test.PassAsync(TimeSpan.FromDays(365));
        await _test.ChangeAsync("Fausta", player => player.Earn(Fame, Earned));
        await _test.PassAsync(TimeSpan.FromDays(-365));
        await _test.PassAsync(TimeSpan.FromDays(1));
        Assert.Equal(Earned, World.FindPlayer("Fausta")!.FameIn(World.Year));
        Assert.DoesNotContain(World.Letters, letter => letter.Kind == LetterKind.RankingPrize); // it is summer
    }

    [Fact]
    public async Task A_world_that_begins_before_the_game_was_made_loses_nothing_when_the_clock_is_set()
    {
        // The folder is deleted while the server is stopped, so that it starts with a new world
        // 11,000 days early instead of an old one that sees a jump back. Unlike the jump of 3000
        // days above, setting this clock forward brings no delivery early.
        await _test.RestartAsync(() =>
        {
            Directory.Delete(_test.Folder, recursive: true);
            _test.Clock.Pass(TimeSpan.FromDays(-11_000));
        });
        await BuyAsync("Livia");
        await _test.PassAsync(TimeSpan.FromDays(11_000));
        Assert.Equal((0, 120, true, 30 * 24, 24, Month), await LookAsync("Livia"));
    }
}
