namespace Tamberlow.Sheets;

/// <summary>A quest as written down: what to do how often, from which level, and what it is worth.</summary>
public sealed class QuestPlan
{
    /// <summary>
    /// main, basic, daily or task. Each main quest waits for the one before it, and so does a task: one that counts only what is
    /// done after it was given.
    /// </summary>
    public string kind = "";
    public int group, target, count, level;
    /// <summary>Twentieths of a day's income in coin and exploit.</summary>
    public float worth;
    /// <summary>One thing more: "kind:id:count".</summary>
    public string extra = "";
    /// <summary>
    /// Where a main quest stands in the story when its own number does not say it. Players keep the numbers of what they have
    /// done, so new ones are written at the end.
    /// </summary>
    public float place;
}

public static class Quests
{
    /// <summary>The share of a day's food that a daily quest brings for its worth: whoever has no farms yet lives on it.</summary>
    const double DailyFood = 0.08;

    /// <summary>Whoever does eleven of twelve every day has all thirty levels of the season pass on the last day but one.</summary>
    const int DailyPassPoints = 10;

    /// <summary>
    /// How much more than their worth daily quests and tasks bring. All that a day asks for should pay like a quarter of an hour,
    /// and hours bring ever more beside the taxes.
    /// </summary>
    static readonly Curve Evening = new((15, 1), (30, 3), (45, 5));

    static readonly string[] Kinds = ["main", "basic", "daily", "task"];

    /// <summary>Levels from which a daily quest is worth more; the server gives a player the last one reached.</summary>
    static readonly int[] Raises = [5, 10, 15, 20, 25, 30, 35, 40, 50, 60, 80];

    public static IEnumerable<(string, string)> Tables(TableSource written)
    {
        var plans = written.Rows<QuestPlan>("quests.csv").SelectMany(Grown).ToArray();
        var quests = plans.Select((plan, i) => Quest(plan, i + 1)).ToArray();
        foreach (var chain in quests.Where(quest => quest.EQuestTypeID == 1).GroupBy(quest => quest.EQuestGroupID))
            foreach (var (before, quest) in chain.Zip(chain.Skip(1)))
                quest.BeforeQuestID = before.idx;
        yield return ("equest.csv", Sheet.Of(quests));
        var story = plans.Zip(quests, (plan, quest) => new Chapter(quest, plan.place > 0 ? plan.place : quest.idx))
            .Where(chapter => chapter.Quest.EQuestTypeID == 0 || chapter.Quest.IsTask)
            .OrderBy(chapter => chapter.Place).ToList();
        yield return ("mainquest.csv",
            Sheet.Of(story.Select((chapter, i) => new VoGdMainQuest { idx = i, targetQuestIdx = chapter.Quest.idx }),
                ("preReqIds", quest => Before(story, quest.idx))));
    }

    sealed record Chapter(VoGdQuest Quest, double Place)
    {
        const int CityTaken = 20;

        public bool IsOnRoad => Quest.EQuestGroupID == CityTaken;
    }

    /// <summary>
    /// Behind this place the road goes its own way, so that an enemy who is too strong holds up nothing else. Both meet when the
    /// lamp comes home.
    /// </summary>
    const double Fork = 46.36, Homecoming = 51;

    /// <summary>The chapter that one waits for.</summary>
    static int Before(List<Chapter> story, int chapter) => chapter == 0 || story[chapter - 1].Place == Homecoming ? chapter - 1
        : story.FindLastIndex(chapter - 1, other => other.Place < Fork || other.IsOnRoad == story[chapter].IsOnRoad);

    static IEnumerable<QuestPlan> Grown(QuestPlan plan) => plan.kind != "daily" ? [plan] : Raises.Where(level => level > plan.level).Prepend(plan.level)
        .Select(level => new QuestPlan
        {
            kind = plan.kind, group = plan.group, target = plan.target, count = plan.count, level = level, worth = plan.worth, extra = plan.extra,
        });

    static VoGdQuest Quest(QuestPlan plan, int idx)
    {
        var type = Array.IndexOf(Kinds, plan.kind);
        var worth = plan.worth * (type >= 2 ? Evening[plan.level] : 1);
        var extra = Reward.Parse(plan.extra);
        int Extra(AllResourceType kind) => extra.Kind == (int)kind ? extra.Count : 0;
        var isItem = extra.Kind is >= 1 and <= 3 or (int)AllResourceType.Jewerly;
        return new()
        {
            idx = idx, Name = $"UI_QUEST_{(type == 2 ? "DAILY" : "BASIC")}_NAME_{plan.group:D4}",
            Desc = $"UI_QUEST_{(type == 2 ? "DAILY" : "BASIC")}_DESP_{plan.group:D4}",
            EQuestTypeID = type, EQuestGroupID = plan.group, TargetID = plan.target, TargetCount = plan.count, Level = plan.level, UIOrder = idx,
            Coin = Curve.Round(Pace.CoinADay(plan.level) * worth / 20) + Extra(AllResourceType.Coin),
            ExploitPN = Curve.Round(Pace.ExploitADay(plan.level) * worth / 20) + Extra(AllResourceType.Exploit),
            Food = (type == 2 ? Curve.Round(Pace.FoodADay(plan.level) * plan.worth * DailyFood) : 0) + Extra(AllResourceType.Food),
            Fame = 1 + (int)(plan.worth * plan.level / 2), MilitaryCommand = Extra(AllResourceType.MilitaryCommand), Point = Extra(AllResourceType.Point),
            EItemTypeID = isItem ? extra.Kind : 0, EItemID = isItem ? extra.Id : 0, ItemCount = isItem ? extra.Count : 0,
            Insignia = Extra(AllResourceType.AwakenA), Wine = Extra(AllResourceType.AwakenB), Bread = Extra(AllResourceType.AwakenC),
            FreePassPoint = type == 2 ? DailyPassPoints : 0, KorvantPassPoint = type == 2 ? DailyPassPoints : 0, P2EPassPoint = type == 2 ? DailyPassPoints : 0,
        };
    }
}
