/*
 * Checks when quests appear, when they may be collected and what they pay. Most tests join a
 * player whose deeds and levels are set directly in the world, then ask for the payment over the
 * network and expect either an answer or a refusal. All share one server through the class
 * fixture, so each uses a player name of its own. The rules that need no connection are asked
 * directly of Quests.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>What the people, the story and the day ask for, and what that pays.</summary>
public sealed class QuestTests(TestServer test) : IClassFixture<TestServer>
{
    [Fact]
    public async Task A_new_level_brings_its_quests_at_once()
    {
        await using var game = await test.JoinAsync("Tibra", player =>
        {
            player.Raise(BuildingIdx.Cityhall, 5);
            player[Coin] = 50_000;
        });
        await game.AskAsync("QUEST_INFO", "Quest.INFO");
        var begun = await game.AskAsync("BUILDING_UPGRADE", new RaiseBuilding { Building = (int)BuildingIdx.Cityhall, Wait = -1 });
        // The answer itself says how many seconds the building takes, so exactly that much time
        // passes.
        await test.PassAsync(TimeSpan.FromSeconds(begun.GetObject("B7").GetInt("W3")));
        await game.HearAsync("WAITTINGTIME_CHECK");
        // Nobody asked for this second list: it has to come by itself once the new level is
        // reached.
        Assert.NotEmpty((await game.HearAsync("QUEST_INFO")).Body.GetArray("1").Objects);
    }

    [Fact]
    public void A_quest_about_a_city_asks_for_this_city()
    {
        var player = new Player();
        foreach (var city in (int[])[1, 2, 3, 5])
            player.Took(city);
        int Progress(int city) => Quests.Progress(player, new() { EQuestGroupID = (int)Deed.StageCityTaken, TargetCount = city });
        // Progress is the number of the city if that city was taken and 0 if not. City 4 gives 0
        // although 5 was taken, so neither the count of cities nor the highest one decides.
        Assert.Equal((3, 0, 5), (Progress(3), Progress(4), Progress(5)));
    }

    [Fact]
    public async Task A_finished_quest_pays_once_and_when_its_turn_has_come()
    {
        await using var game = await test.JoinAsync("Geda", player => player.Did(Deed.TaxesCollected));
        // The deed for quest 3 is done, but it is refused until 1 and 2 are among the player's
        // collected quests.
        await game.BeRefusedAsync("Quest.REQUITAL", new() { { "Q1", 3 } });
        await test.ChangeAsync("Geda", player => player.Quests.UnionWith([1, 2]));
        var paid = await game.AskAsync("QUEST_REQUITAL", "Quest.REQUITAL", new() { { "Q1", 3 } });
        Assert.Equal((3, 1, 2), (paid.GetObject("Q2").GetInt("1"), paid.GetObject("Q2").GetInt("2"), paid.GetObject("Q2").GetInt("3")));
        var coin = paid.GetObject("Q1").GetArray("R").GetObject(0);
        // Field 3 is what was paid and field 4 what the player has afterwards, starting from 2000.
        Assert.Equal(2000 + coin.GetInt("3"), coin.GetInt("4"));
        await game.BeRefusedAsync("Quest.REQUITAL", new() { { "Q1", 3 } });
    }

    [Fact]
    public async Task A_task_of_the_story_counts_only_what_is_done_after_it_was_given()
    {
        // The earliest task of the story, so that few main quests have to be marked as done before
        // it.
        var task = Tables.GetAllEQuest().Where(quest => quest.IsTask).MinBy(quest => quest.connectedMainQuest!.idx)!;
        var deed = (Deed)task.EQuestGroupID;
        // Marking the targets of all earlier main quests brings the story to the point where this
        // task is given.
        var before = Tables._quest.GetMainQuests().Where(main => main.idx < task.connectedMainQuest!.idx).Select(main => main.targetQuestIdx);
        await using var game = await test.JoinAsync("Hylas", player =>
        {
            player.Build(task.Level);
            player.Did(deed, 100);
            player.Quests.UnionWith(before);
        });
        // From here on deeds count for the task. With a TargetCount of 3, two more are refused and
        // the third pays; if the 100 from before counted, the first request would already succeed.
        await game.AskAsync("QUEST_INFO", "Quest.INFO");
        await test.ChangeAsync("Hylas", player => player.Did(deed, task.TargetCount - 1));
        await game.BeRefusedAsync("Quest.REQUITAL", new() { { "Q1", task.idx } });
        await test.ChangeAsync("Hylas", player => player.Did(deed));
        await game.AskAsync("QUEST_REQUITAL", "Quest.REQUITAL", new() { { "Q1", task.idx } });
    }

    [Fact]
    public async Task Everything_that_waits_is_collected_at_once_and_once()
    {
        await using var game = await test.JoinAsync("Omnes");
        var coins = 0;
        await test.ChangeAsync("Omnes", player =>
        {
            player.Did(Deed.TaxesCollected, 100);
            player.Did(Deed.StageBattlesWon, 100);
            // Read after the deeds and before the collecting, so that the difference is the
            // payment alone.
            coins = player[Coin];
        });
        // Rewards come in several kinds; only the entries in coins are added up.
        var paid = (await game.AskAsync("QUEST_REQUITALALL", "Quest.REQUITALALL")).GetArray("R").Objects.Where(reward => reward.GetByte("1") == (byte)Coin)
            .Sum(reward => reward.GetInt("3"));
        Assert.True(paid > 0);
        await test.ChangeAsync("Omnes", player =>
        {
            Assert.Equal(coins + paid, player[Coin]);
            // Whatever has been paid must no longer count as done, or it could be collected again.
            Assert.DoesNotContain(Tables.GetAllEQuest(), quest => quest.Level <= player.Level && Quests.IsDone(player, quest));
        });
        await game.BeRefusedAsync("Quest.REQUITALALL");
    }

    [Fact]
    public async Task A_daily_quest_grows_with_the_player_and_pays_once_a_day()
    {
        const int Daily = 2, Taxes = (int)Deed.TaxesCollected;
        // The same daily quest has one row per step of levels; sorted, so that Last finds the
        // highest row up to level 30.
        var rows = Tables.GetAllEQuest().Where(quest => quest.EQuestTypeID == Daily && quest.EQuestGroupID == Taxes).OrderBy(quest => quest.Level).ToArray();
        Assert.True(rows[0].Coin * 10 < rows.Last(quest => quest.Level <= 30).Coin);

        await using var game = await test.JoinAsync("Tesso", player =>
        {
            player.Raise(BuildingIdx.Cityhall, 30);
            player.Today.Deeds[Deed.TaxesCollected] = 5;
        });
        // Only the row of the player's own level is open, though the deeds of the day would do for
        // the others too.
        foreach (var other in rows.Where(quest => quest.Level != 30))
            await game.BeRefusedAsync("Quest.REQUITAL", new() { { "Q1", other.idx } });
        var quest = rows.Single(quest => quest.Level == 30);
        await game.AskAsync("QUEST_REQUITAL", "Quest.REQUITAL", new() { { "Q1", quest.idx } });

        // Growing into another row must not open a second payment on the same day, so now every
        // row is refused.
        await test.ChangeAsync("Tesso", player => player.Raise(BuildingIdx.Cityhall, 35));
        foreach (var again in rows)
            await game.BeRefusedAsync("Quest.REQUITAL", new() { { "Q1", again.idx } });
    }

    [Fact]
    public async Task No_mission_of_the_day_asks_for_lessons_that_the_city_is_too_small_for()
    {
        await using var game = await test.JoinAsync("Docta", player =>
        {
            player.Build(30);
            player.Heroes.ForEach(hero => hero.SetLevel(30));
            // Takes each research as far as a city of level 30 allows. With the heroes at 30 as
            // well, nothing is left to learn or train until the city reaches 31.
            foreach (var research in Tables.GetResearchData())
                while (Research.IsOpen(player, research))
                    player.Research[research.idx]++;
            Assert.Empty(Asked());
            player.Raise(BuildingIdx.Cityhall, 31);
            Assert.Equal([Deed.ResearchLevels, Deed.MinutesTrained], Asked());

            // Reads the player anew at each call, so it shows the state before and after the
            // raise. Sorted, so the order of rows in the table does not matter.
            IEnumerable<Deed> Asked() =>
                Tables.GetAllEQuest().Where(quest => quest.IsDaily && Quests.IsShown(player, quest)).Select(quest => (Deed)quest.EQuestGroupID)
                .Intersect([Deed.ResearchLevels, Deed.MinutesTrained]).Order();
        });
    }
}
