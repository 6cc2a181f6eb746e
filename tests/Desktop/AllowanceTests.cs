/*
 * Keeps one game open across the server's renewal at five and compares its numbers with those that
 * a restarted game is told. The day's counters start as used, so that a renewal shows. Describe
 * flattens the player's stores into texts in the evening, in the morning and after the restart;
 * whatever differs between evening and restart must already have been right in the open game.
 */
using System.Reflection;
using Tamberlow.Server;

namespace Tamberlow.Desktop.Tests;

/// <summary>What the server renews at five, the game must renew too, without being told.</summary>
public sealed class AllowanceTests(CityGame city) : IClassFixture<CityGame>
{
    const int Level = 30, Used = 2;

    /// <summary>Orders come by the half hour, and an evening that is over has two numbers.</summary>
    static readonly string[] Others = ["Player._player.MilitaryCommand", "Player._eventFlg"];

    [Fact]
    public async Task A_game_that_stays_open_knows_in_the_morning_what_a_new_one_is_told()
    {
        var world = city.Server.Server.World;
        // Stops just before five: at 20:00 it passes 28.99 - 20 = 8.99 hours, and at 02:00 it
        // passes 26.99 % 24 = 2.99, both ending at 04:59:24.
        await city.Server.PassAsync(TimeSpan.FromHours((5 + 23.99 - world.Now.TimeOfDay.TotalHours) % 24));
        var game = city.Enter(player =>
        {
            player.Build(Level);
            // Reflection also spends a counter that is added later; Day is an int too, but no
            // allowance.
            foreach (var counter in typeof(Today).GetProperties().Where(property => property.PropertyType == typeof(int) && property.Name != nameof(Today.Day)))
                counter.SetValue(player.Today, Used);
            foreach (var advertisement in Enum.GetValues<AD_REWARD_ID>())
                player.Today.Watched[advertisement] = Used;
            foreach (var army in Tables.GetBattleArmyList())
                player.Today.Attacks[army.idx] = player.Today.ForcedAttacks[army.idx] = Used;
        });
        LookAround();
        var evening = Describe();

        await city.Server.PassAsync(TimeSpan.FromMinutes(2));
        game.Stall(100);
        game.Run(2.5);
        city.AwaitAllAnswers();
        var morning = Describe();
        city.Restart();
        LookAround();
        var told = Describe();

        // The restart shows which numbers the renewal touches. More than ten must remain, or the
        // comparison below would prove little.
        var spent = evening.Where(number => told.TryGetValue(number.Key, out var now) && now != number.Value).ToList();
        Assert.True(spent.Count > 10, $"only {string.Join(", ", spent)} can be spent");
        Assert.Empty(spent.Select(number => number.Key).Except(Others).Where(key => morning.GetValueOrDefault(key) != told[key])
            .Select(key => $"{key} is {morning.GetValueOrDefault(key)}, not {told[key]}"));
    }

    /// <summary>Some allowances are told only to those who open their page; the arena asks anew by itself.</summary>
    void LookAround()
    {
        var server = SMSendManager.GetInstance();
        server.ReqeustCityList(1);
        server.RequestMarketInfo();
        city.AwaitAllAnswers();
    }

    /// <summary>Every number in the player's stores, by its way from the root.</summary>
    static Dictionary<string, string> Describe()
    {
        Dictionary<string, string> numbers = [];
        foreach (var field in typeof(UserDataManager).GetFields(BindingFlags.Public | BindingFlags.Instance))
            if (field.GetValue(User) is DaoUdBase store)
                Walk(store, field.Name, 0);
        return numbers;

        void Walk(object record, string path, int depth)
        {
            // Records are followed two levels below a store; the limit also ends the walk where
            // they point back at each other.
            foreach (var field in record.GetType().GetFields(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance))
                if (field.GetValue(record) is { } value)
                    if (value is int or bool or byte)
                        numbers[$"{path}.{field.Name}"] = $"{value}";
                    else if (depth < 2 && value.GetType().Name.StartsWith("VoUd", StringComparison.Ordinal))
                        Walk(value, $"{path}.{field.Name}", depth + 1);
        }
    }
}
