/*
 * Holds the quests that the server gives and pays against the client's own tables. The joined game
 * sends commands by name, while ChangeAsync alters the player on the server, so a test can set up
 * a state and then ask about it. One test works through the whole table level by level; the others
 * look at a finished quest whose condition is lost again, and at when the daily wish for gifts to
 * the city is no longer given.
 */
using Tamberlow.Server;
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Desktop.Tests;

/// <summary>The quests of the tables, as the server gives them to a game that has all its pages.</summary>
public sealed class QuestTests(CityGame city) : IClassFixture<CityGame>
{
    const int Daily = 2, Highest = 100, GreatTitle = 20, Helmet = 2012;

    static List<VoGdQuest> Quests => Tables.GetAllEQuest();

    /// <summary>A day at each level, for somebody who has done all that anybody can ask for.</summary>
    [Fact]
    public async Task Every_quest_can_be_finished_and_pays_what_the_page_tells()
    {
        // Holds the quests not yet paid. It decides whose turn it is, and must be empty at the
        // end.
        var left = Quests.ToList();
        await using var game = await city.Server.JoinAsync("Omnia", player =>
        {
            Array.ForEach(Enum.GetValues<Deed>(), deed => player.Did(deed, 10_000_000));
            // For this deed TargetCount names the city to be taken, not a number of them, so each
            // one asked for is entered.
            player.CitiesTaken = [.. Quests.Where(quest => quest.EQuestGroupID == (int)Deed.StageCityTaken).Select(quest => quest.TargetCount)];
            player.Title = GreatTitle;
            player[Fame] = 1_000_000_000;
            player.Give(PartsItem, Helmet, 1);
            // Relies on Give having just put the helmet at the end of the list.
            player.Items[^1].Wearer = player.Heroes[0].Id;
            player.Heroes[0].SetLevel(Highest);
            player.Research[^1] = 1_000;
        });
        for (var level = 1; level <= Highest; level++)
        {
            // A daily quest is tried at its own level alone, others from their level on. Deeds up
            // to CityLevel also wait for the city to reach the target: level 5 with target 8 comes
            // at level 8.
            var today = left.FindAll(quest => (quest.EQuestTypeID == Daily ? quest.Level == level : quest.Level <= level)
                && (quest.EQuestGroupID > (int)Deed.CityLevel || quest.TargetCount <= level));
            if (today.Count == 0)
                continue;
            await city.Server.ChangeAsync("Omnia", player =>
            {
                player.Build(level);
                player.Today.Quests = [];
            });
            // A quest has its turn when those before it are no longer in the list of unpaid ones.
            // The search begins anew after each payment, because that may have opened the next.
            while (today.Find(quest => Tables.IsItsTurn(quest, before => !left.Contains(before))) is { } quest)
            {
                if (quest.IsTask)
                {
                    // After any command, what is new is given.
                    await game.AskAsync("PLAYER_RANKING", "Player.RANKING", new() { { "P1", 0 }, { "P2", 0 }, { "P3", 0 } });
                    // The deeds done at the start don't finish a task, so its target is met here,
                    // after it has been given.
                    await city.Server.ChangeAsync("Omnia", player => player.Did((Deed)quest.EQuestGroupID, quest.TargetCount));
                }
                var paid = (await game.AskAsync("QUEST_REQUITAL", "Quest.REQUITAL", new() { { "Q1", quest.idx } })).GetObject("Q1").GetArray("R").Objects;
                // Order makes the sequence of rewards irrelevant, and a negative id in the table
                // counts as 0, as the server sends it. Pass points are left out on both sides.
                Assert.Equal(
                    VMissionTap.RewardsOf(quest).Where(reward => reward.Amount > 0 && reward.Kind != PassPoint)
                        .Select(reward => (reward.Kind, Math.Max(reward.Id, 0), reward.Amount)).Order(),
                    paid.Select(reward => ((Enums.AllResourceType)reward.GetByte("1"), reward.GetInt("2"), reward.GetInt("3")))
                        .Where(reward => reward.Item1 != PassPoint).Order());
                left.Remove(quest);
                today.Remove(quest);
            }
        }
        Assert.Empty(left.Select(quest => quest.idx));
    }

    [Fact]
    public async Task A_finished_quest_waits_for_its_player_though_the_hero_begins_again()
    {
        var quest = Quests.Find(quest => quest.EQuestGroupID == (int)Deed.HeroLevel)!;
        await using var game = await city.Server.JoinAsync("Iterum", player =>
        {
            player.Build(quest.Level);
            player.Heroes[0].SetLevel(quest.TargetCount);
            // Marks the quests that stand before this one in the table as done, so that nothing
            // earlier holds it back.
            player.Quests.UnionWith(Quests.TakeWhile(before => before != quest).Select(before => before.idx));
        });
        await game.AskAsync("QUEST_INFO", "Quest.INFO");
        await city.Server.ChangeAsync("Iterum", player => player.Heroes[0].SetLevel(1));
        // There is no assertion: the test passes when this request returns without an exception,
        // although the hero is back at level 1.
        await game.AskAsync("QUEST_REQUITAL", "Quest.REQUITAL", new() { { "Q1", quest.idx } });
    }

    [Theory]
    [InlineData("Minor", 1, true)]
    [InlineData("Maior", GreatTitle, false)]
    public async Task Nobody_is_asked_to_give_to_a_city_that_takes_no_gifts(string name, int title, bool isAsked)
    {
        await using var game = await city.Server.JoinAsync(name, player =>
        {
            player.Build(10);
            player.Title = title;
            player[Fame] = title == 1 ? 0 : 1_000_000_000;
        });
        Assert.Equal(isAsked, AsksForGifts(await game.AskAsync("QUEST_INFO", "Quest.INFO")));
    }

    [Fact]
    public async Task Whose_title_is_as_high_as_the_city_allows_hears_that_it_takes_no_gifts()
    {
        await using var game = await city.Server.JoinAsync("Crescens", player => player.Build(10));
        Assert.True(AsksForGifts(await game.AskAsync("QUEST_INFO", "Quest.INFO")));
        await city.Server.ChangeAsync("Crescens", player => player[Fame] = 1_000_000_000);
        // Old news is dropped so that HearAsync can't find an earlier list. The new one is not
        // asked for; the server has to send it by itself.
        game.News.Clear();
        await game.AskAsync("PLAYER_PING", "Player.PING");
        await game.AskAsync("PLAYER_PING", "Player.PING");
        Assert.False(AsksForGifts((await game.HearAsync("QUEST_INFO")).Body));
    }

    /// <summary>
    /// A quest that is missing from the tables is found as null, which the pattern doesn't match.
    /// </summary>
    static bool AsksForGifts(NetObject told) => told.GetArray("1").Objects.Select(quest => Quests.Find(row => row.idx == quest.GetInt("1"))!)
        .Any(quest => quest is { EQuestTypeID: Daily, EQuestGroupID: (int)Deed.GiftsToTheCity });
}
