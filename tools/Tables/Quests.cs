namespace Tamberlow.Tables;

/// <summary>A quest as written down: what to do how often, from which level, and what it is worth.</summary>
public sealed class QuestPlan
{
    /// <summary>main, basic or daily. Each main quest waits for the one before it.</summary>
    public string kind = "";
    public int group, target, count, level;
    /// <summary>Twentieths of a day's income in coin and exploit.</summary>
    public float worth;
    /// <summary>One thing more: "kind:id:count".</summary>
    public string extra = "";
    /// <summary>Where a main quest stands in the story when its own number does not say it. Players keep the numbers of what they have done, so new ones are written at the end.</summary>
    public float place;
}

public static class Quests
{
    /// <summary>The share of a day's food that a daily quest brings for its worth: whoever has no farms yet lives on it.</summary>
    const double DailyFood = 0.055;

    /// <summary>Whoever does eight a day has all thirty levels of the season pass within three weeks of its four.</summary>
    const int DailyPassPoints = 20;

    static readonly string[] Kinds = ["main", "basic", "daily"];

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
        var story = plans.Zip(quests).Where(quest => quest.Second.EQuestTypeID == 0).OrderBy(quest => quest.First.place > 0 ? quest.First.place : quest.Second.idx);
        yield return ("mainquest.csv", Sheet.Of(story.Select((quest, i) => new VoGdMainQuest { idx = i, targetQuestIdx = quest.Second.idx }),
            ("preReqIds", quest => quest.idx - 1)));
    }

    static IEnumerable<QuestPlan> Grown(QuestPlan plan) => plan.kind != "daily" ? [plan] : Raises.Where(level => level > plan.level).Prepend(plan.level)
        .Select(level => new QuestPlan { kind = plan.kind, group = plan.group, target = plan.target, count = plan.count, level = level, worth = plan.worth, extra = plan.extra });

    static VoGdQuest Quest(QuestPlan plan, int idx)
    {
        var type = Array.IndexOf(Kinds, plan.kind);
        var extra = Reward.Parse(plan.extra);
        int Extra(AllResourceType kind) => extra.Kind == (int)kind ? extra.Count : 0;
        var isItem = extra.Kind is >= 1 and <= 3 or (int)AllResourceType.Jewerly;
        return new()
        {
            idx = idx, Name = $"UI_QUEST_{(type == 2 ? "DAILY" : "BASIC")}_NAME_{plan.group:D4}", Desc = $"UI_QUEST_{(type == 2 ? "DAILY" : "BASIC")}_DESP_{plan.group:D4}",
            EQuestTypeID = type, EQuestGroupID = plan.group, TargetID = plan.target, TargetCount = plan.count, Level = plan.level, UIOrder = idx,
            Coin = Curve.Round(Pace.CoinADay(plan.level) * plan.worth / 20) + Extra(AllResourceType.Coin),
            ExploitPN = Curve.Round(Pace.ExploitADay(plan.level) * plan.worth / 20) + Extra(AllResourceType.Exploit),
            Food = (type == 2 ? Curve.Round(Pace.FoodADay(plan.level) * plan.worth * DailyFood) : 0) + Extra(AllResourceType.Food), Fame = 1 + (int)(plan.worth * plan.level / 2), MilitaryCommand = Extra(AllResourceType.MilitaryCommand), Point = Extra(AllResourceType.Point),
            EItemTypeID = isItem ? extra.Kind : 0, EItemID = isItem ? extra.Id : 0, ItemCount = isItem ? extra.Count : 0,
            Insignia = Extra(AllResourceType.AwakenA), Wine = Extra(AllResourceType.AwakenB), Bread = Extra(AllResourceType.AwakenC),
            FreePassPoint = type == 2 ? DailyPassPoints : 0, KorvantPassPoint = type == 2 ? DailyPassPoints : 0, P2EPassPoint = type == 2 ? DailyPassPoints : 0,
        };
    }
}
