/*
 * Checks progress on ordinary quests and the life of a senate commission: offered, accepted,
 * counted and rewarded. The replies go through Receive, and the results are read from User.Quest
 * and the player. The commission tests need SQUEST_INFO first, because the later commands refer to
 * its offers by place.
 */
namespace Tamberlow.Game.Tests.Net;

public sealed class QuestReplyTests : ReplyTests
{
    /// <summary>
    /// Counts quest updates for one test case, as xUnit makes a new instance for each.
    /// </summary>
    int _told;

    public QuestReplyTests() : base(
        SmallGame.Table("equest.csv", new VoGdQuest { idx = 1, TargetCount = 10 }),
        SmallGame.Table("esenatequest.csv", new VoGdSenateQuest { idx = 4 }, new VoGdSenateQuest { idx = 5 })) =>
        QuestEventDispatcher.GetInstance().OnQuestUpdateEvent.Add(() => _told++);

    /// <summary>
    /// Quest 2 has no row in the table, so its reply changes nothing and raises no update.
    /// </summary>
    [Theory]
    [InlineData(1, 7, 1)]
    [InlineData(2, 0, 0)]
    public void Only_known_quests_make_progress(int quest, int count, int told)
    {
        Receive("QUEST_CHECK", new() { { "Q1", quest }, { "Q2", 7 } });

        Assert.Equal((count, told), (User.Quest.GetQuest(1)!.count, _told));
    }

    static NetArray Offers => new([.. new[] { 4, 5 }.Select(id => new NetObject { { "Q1", id }, { "Q2", 1 }, { "Q3", 0 }, { "Q4", 0 } })]);

    /// <summary>
    /// Place 2 holds quest 5, the second offer. Progress counts only if place and quest both match;
    /// a wrong place or a wrong quest leaves 0.
    /// </summary>
    [Theory]
    [InlineData(2, 5, 3)]
    [InlineData(1, 4, 0)]
    [InlineData(2, 4, 0)]
    public void The_senate_counts_what_was_accepted(int index, int quest, int count)
    {
        // Q3 is -1 here, so no commission is chosen until SQUEST_ACCEPT; the test below sends 2
        // and starts with one chosen.
        Receive("SQUEST_INFO", new() { { "Q1", 1 }, { "Q2", Offers }, { "Q3", -1 }, { "Q4", 2 } });
        Receive("SQUEST_ACCEPT", new() { { "Q1", 2 } });

        Receive("SQUEST_CHECK", new() { { "Q1", index }, { "Q2", quest }, { "Q3", 3 } });

        Assert.Equal(count, User.Quest.GetSelectedSenateQuest(2)?.ClearCount);
    }

    [Fact]
    public void A_finished_commission_makes_place_for_new_ones()
    {
        Receive("SQUEST_INFO", new() { { "Q1", 1 }, { "Q2", Offers }, { "Q3", 2 }, { "Q4", 2 } });

        Receive("SQUEST_REQUITAL", new() { { "Q1", Offers }, { "Q2", 2 }, { "Q3", 40 }, { "Q5", 3 }, { "Q6", 5 } });

        Assert.Null(User.Quest.GetSelectedSenateQuest(2));
        Assert.Equal((40, 5, 1), (Player.GetExploit(), Player.GetPoint(), Messages));
    }
}
