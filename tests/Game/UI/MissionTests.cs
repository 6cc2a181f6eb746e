/*
 * Checks the mission page against quests made by hand. The constructor sets the player's level and
 * empties the user's quest list, Add fills it, Open shows the page and Listed reads back the
 * visible rows in order. Changes made after Open reach the page through OnQuestUpdateEventAction.
 * The last test needs no page: it walks through the game's own quest table and asks OpensAt from
 * which level the place of each quest can be reached.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>Which missions are listed, in which order, and where they lead.</summary>
[Collection(RunningGame.Name)]
public sealed class MissionTests : IDisposable
{
    /// <summary>
    /// Story, Goal and Today are passed as quest types, Taxes and City as quest groups; Level is
    /// the player's level, so Level + 1 is just out of his reach.
    /// </summary>
    const int Story = 0, Goal = 1, Today = 2, Taxes = 4, City = 20, Level = 24;

    /// <summary>
    /// Field initializers run from top to bottom, so the game has started before the next line
    /// reads the user's quests.
    /// </summary>
    readonly Headless _game = GameContent.Start();
    readonly List<VoUdQuestObject> _quests = User.Quest._quest._questList;

    public MissionTests()
    {
        User.Player._player.Level = Level;
        _quests.Clear();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// By default a quest needs 10, so a count of 3 is under way and 10 is complete. Only a Story
    /// quest gets a connected main quest, with before as its single prerequisite. UIOrder is the
    /// same as idx.
    /// </summary>
    VoUdQuestObject Add(int idx, int kind, int count, bool claimed = false, int group = Taxes,
        int target = 10, int level = 1, int status = VoUdQuestObject.Open, int before = -1)
    {
        var link = kind == Story ? new VoGdMainQuest { preReqIndices = [before] } : null;
        var row = new VoGdQuest
        {
            idx = idx, EQuestTypeID = kind, EQuestGroupID = group, TargetCount = target, Level = level, UIOrder = idx, connectedMainQuest = link,
        };
        _quests.Add(new(row, count, status, claimed));
        return _quests[^1];
    }

    VMissionTap Open()
    {
        _game.Show("Popup/VMFullsizePopup").Get<VMFullsizePopup>()!.OpenLargePopup((int)Enums.TabIdx.MissionTap);
        _game.RunFrame();
        return _game.Find<VMissionTap>("VMissionTap(Clone)");
    }

    /// <summary>
    /// Rows switched off are skipped first, so QuestInfo is read only from those in sight.
    /// </summary>
    static IEnumerable<int> Listed(VMissionTap page) =>
        page._dragListTab.GetButtons().Cast<DragQuestButton>().Where(row => row.Object.ActiveSelf).Select(row => row.QuestInfo!.eobj.idx);

    [Fact]
    public void What_can_be_collected_comes_first_and_what_was_collected_last()
    {
        Add(1, Today, 10, claimed: true);
        Add(2, Today, 3);
        Add(3, Goal, 3);
        Add(4, Story, 3);
        Add(5, Today, 10);
        // One of 5 is not enough by the count, yet this quest is expected among those that can be
        // collected: a City quest is not judged by its count alone.
        Add(6, Today, 1, group: City, target: 5);
        Add(7, Goal, 0, level: Level + 1);
        Add(8, Goal, 0, status: VoUdQuestObject.Locked);
        Add(9, Story, 10, before: 1); // the quest before it is still open
        var page = Open();
        // The collectable 5 and 6 lead, then come the unfinished ones as story 4, goal 3 and today
        // 2, and the claimed 1 ends the list. Quests 7 to 9 must not appear at all.
        Assert.Equal([5, 6, 4, 3, 2, 1], Listed(page));
        _game.Tap("OnlyDone");
        Assert.Equal([5, 6], Listed(page));
        // Quests 5 and 6 are both of type Today. No row is left after this tap, so the notice for
        // an empty list must take the place of the rows.
        _game.Tap("btnTypeBasic");
        Assert.Empty(Listed(page));
        Assert.True(_game.IsShown("UI_MISSION_NONE"));
    }

    /// <summary>As long as the city has not grown as far as the story.</summary>
    [Theory]
    [InlineData(Level + 1, true)]
    [InlineData(Level, false)]
    public void A_story_that_waits_for_a_greater_city_says_so(int next, bool waits)
    {
        using var texts = new KeyTexts("UI_QUEST_STORY_LATER");
        Add(1, Story, 10, claimed: true);
        Add(2, Story, 0, level: next);
        Add(3, Today, 3);
        var page = Open();
        // The clicked row is the Today quest, but the remark is about story quest 2: at level 25
        // it is beyond the player's 24 and the remark appears, at level 24 the label stays empty.
        page.OnClickEvent(page._dragListTab.GetButtons().Cast<DragQuestButton>().First(row => row.QuestInfo!.eobj.idx == 3).Object);
        Assert.Equal(waits ? "UI_QUEST_STORY_LATER" : "", page._lbRemark.Text);
    }

    [Fact]
    public void The_mission_that_led_here_is_in_view_and_stays_chosen()
    {
        for (var i = 1; i < 12; i++)
            Add(i, Goal, 0);
        // The quest to focus is set before the page opens, because the page has to select it and
        // scroll to it while opening. Eleven other rows make the list long enough for that to
        // matter.
        User.Quest._questToFocus = Add(12, Goal, 5);
        var page = Open();
        Assert.Equal(12, ((DragQuestButton)page._dragListTab.SelectedButton!).QuestInfo!.eobj.idx);
        _game.Tap(page._dragListTab.SelectedButton!.Object); // nothing cuts it off

        _quests[^1].count = 10; // it moves to the top
        // Writing the count tells nobody; this event makes the page sort again. With 10 of 10,
        // quest 12 becomes collectable and goes first, and the selection must follow the quest,
        // not the position of its row.
        QuestEventDispatcher.GetInstance().OnQuestUpdateEventAction();
        Assert.Equal((12, 12), (Listed(page).First(), ((DragQuestButton)page._dragListTab.SelectedButton!).QuestInfo!.eobj.idx));
    }

    [Fact]
    public void Progress_does_not_scroll_the_list()
    {
        for (var i = 1; i < 20; i++)
            Add(i, Goal, 0);
        var list = Open()._dragListTab;
        list.FocusToLastItem();
        var place = list._drag.Object.Position;
        // Quest 6 goes from 0 to 1 of 10, so it stays unfinished and keeps its place. The list was
        // scrolled to its end, and any jump back would show in the position compared below.
        _quests[5].count++;
        QuestEventDispatcher.GetInstance().OnQuestUpdateEventAction();
        _game.RunFrame();
        Assert.Equal(place, list._drag.Object.Position);
    }

    /// <summary>A building's tab, a map or a page, and one that is open when the quest comes.</summary>
    [Fact]
    public void Every_quest_leads_somewhere()
    {
        // A quest is lost if it leads nowhere (null) or if its place opens later than the quest
        // does. A place that opens at level 12 fails a quest of level 10, but suits one of level
        // 12.
        var lost = Tables.GetAllEQuest().Where(quest => OpensAt(quest) is not { } level || level > quest.Level);
        Assert.Empty(lost.Select(quest => $"{quest.EQuestGroupID} at level {quest.Level}"));
    }

    /// <summary>
    /// Looks for a map first, then for a building with a tab, then for a page, and returns the
    /// level from which that place is open, or null if there is none of them.
    /// </summary>
    static int? OpensAt(VoGdQuest quest)
    {
        if (QuestPlace.MapOf(quest) is { } map)
            return map switch
            {
                Enums.ScType.Local => Tables.GetFeatureUnlockLevel(Enums.FeatureLevelLimit.ATTACK),
                Enums.ScType.FarmProductMap => Tables.GetFeatureUnlockLevel(Enums.FeatureLevelLimit.FARM),
                _ => 1,
            };
        // A tab in a building needs both the building and the feature, so the higher level counts:
        // 5 for one and 8 for the other gives 8.
        return QuestPlace.PlaceOf(quest) is ({ } building, var tab)
            ? Math.Max(Tables.GetBuilding(building.idx)!.ProductLevel, Tables.GetFeatureUnlockLevel(tab))
            : QuestPlace.PageOf(quest) is { } page ? Tables.GetLargePopConfigData((int)page)!.Level
            : null;
    }
}
