namespace Tamberlow.Server;

/// <summary>Quests: they watch what the player does, and reward it once it is done.</summary>
public sealed class Quests : Feature
{
    const int ExperienceBook = 1006;

    enum Status { Open = 1, Claimed = 2 }

    public override Commands Commands => new()
    {
        { "Quest.INFO", "SQUEST_INFO", Info },
        { "Quest.REQUITAL", "QUEST_REQUITAL", Claim },
        { "Quest.DREQUITAL", "QUEST_REQUITAL", Claim },
        { "Quest.REQUITALALL", "QUEST_REQUITALALL", ClaimAll },
    };

    /// <summary>The missions come last: with them, the game shows all that is new.</summary>
    static NetObject Info(Turn turn)
    {
        turn.Tell("SEASONPASS_INFO", SeasonPass.Report(turn.Player)); // quests bring it forward
        turn.Tell("QUEST_INFO", List(turn.Player));
        return Senate.Report(turn.World, turn.Player);
    }

    static NetObject List(Player player)
    {
        player.QuestLevel = player.Level;
        var reached = Tables.GetAllEQuest().Where(quest => IsReached(player, quest));
        return new() { { "1", new NetArray(reached.Select(quest => (NetObject)Report(player, quest))) } };
    }

    static NetObject Claim(Turn turn)
    {
        var player = turn.Player;
        if (Tables.GetEQuest(turn.Int("Q1")) is not { } quest || !IsDone(player, quest))
            throw new Refusal();
        var rewards = Reward(player, quest);
        var next = Tables.GetAllEQuest().Find(other => other.BeforeQuestID == quest.idx) ?? quest; // tells the game that those before it are paid
        return new QuestRewarded { Rewards = new() { List = rewards }, Next = Report(player, next) };
    }

    /// <summary>All that the game lists as done, and what that has made room for.</summary>
    static NetObject ClaimAll(Turn turn)
    {
        var player = turn.Player;
        var rewards = new List<Reward>();
        while (Tables.GetAllEQuest().Find(quest => IsDone(player, quest)) is { } quest)
            rewards.AddRange(Reward(player, quest));
        if (rewards.Count == 0)
            throw new Refusal();
        turn.Tell("QUEST_INFO", List(player));
        return new Rewards { List = [.. rewards] };
    }

    /// <summary>A quest is rewarded once.</summary>
    static Reward[] Reward(Player player, VoGdQuest quest)
    {
        (quest.IsDaily ? player.Today.Quests : player.Quests).Add(quest.idx);
        player.TasksSince.Remove(quest.idx);
        (AllResourceType Kind, int Id, int Amount)[] rewards =
        [
            (Coin, 0, quest.Coin), (Exploit, 0, quest.ExploitPN), (Food, 0, quest.Food), (Fame, 0, quest.Fame), (MilitaryCommand, 0, quest.MilitaryCommand),
            ((AllResourceType)quest.EItemTypeID, quest.EItemID, quest.ItemCount), (Point, 0, quest.Point), (NormalItem, ExperienceBook, quest.ExpBook),
            (AwakenA, 0, quest.Insignia), (AwakenB, 0, quest.Wine), (AwakenC, 0, quest.Bread), (PassPoint, 0, quest.FreePassPoint),
        ];
        return [.. rewards.Where(reward => reward.Amount > 0).Select(reward => player.Give(reward.Kind, reward.Id, reward.Amount))];
    }

    /// <summary>A game that enters asks for the list by itself.</summary>
    public override void Describe(World world, Player player, NetObject snapshot)
    {
        player.QuestLevel = player.Level;
        Advance(player);
    }

    /// <summary>What was finished yesterday waits for nobody.</summary>
    public override void NewDay(World world, Player player)
    {
        player.Notices &= ~Notices.DailyQuest;
        player.Notify(world, Notices.None);
    }

    /// <summary>Tells what is new at this level, and what was brought forward.</summary>
    public override void Notice(World world, Player player)
    {
        if (player.QuestLevel != player.Level)
            world.Tell(player, "QUEST_INFO", List(player));
        var moved = Advance(player);
        foreach (var quest in moved)
            world.Tell(player, "QUEST_CHECK", new QuestMoved { Quest = quest.idx, Progress = player.QuestProgress[quest.idx] });
        if (moved.Exists(quest => quest.IsDaily && player.QuestProgress[quest.idx] == quest.TargetCount))
            player.Notify(world, Notices.DailyQuest);
    }

    /// <summary>Brings the known progress up to date and returns the open quests that have moved.</summary>
    static List<VoGdQuest> Advance(Player player)
    {
        var open = Tables.GetAllEQuest().FindAll(quest => !IsClaimed(player, quest));
        foreach (var task in open.Where(quest => quest.IsTask && !player.TasksSince.ContainsKey(quest.idx) && IsShown(player, quest)))
            player.TasksSince[task.idx] = player.Deeds.GetValueOrDefault((Deed)task.EQuestGroupID);
        var moved = open.FindAll(quest => IsReached(player, quest)
            && IsNews(quest, player.QuestProgress.GetValueOrDefault(quest.idx), Progress(player, quest)));
        moved.ForEach(quest => player.QuestProgress[quest.idx] = Progress(player, quest));
        return moved;
    }

    /// <summary>
    /// Heroes learn by the minute. Only the first one and every tenth of the way are told, or the list would never stand still
    /// under its reader.
    /// </summary>
    static bool IsNews(VoGdQuest quest, int known, int now)
    {
        if (quest.EQuestGroupID != (int)Deed.MinutesTrained || known == 0)
            return known != now;
        return TenthsOf(known) != TenthsOf(now);

        long TenthsOf(int minutes) => minutes * 10L / quest.TargetCount;
    }

    static QuestState Report(Player player, VoGdQuest quest) =>
        new() { Quest = quest.idx, Progress = Progress(player, quest), Status = (int)(IsClaimed(player, quest) ? Status.Claimed : Status.Open) };

    /// <summary>Whether a reward waits for the player.</summary>
    public static bool IsDone(Player player, VoGdQuest quest) =>
        IsShown(player, quest) && !IsClaimed(player, quest) && Progress(player, quest) >= quest.TargetCount;

    /// <summary>Whether the player finds it among the missions: those of the main line come one after another.</summary>
    public static bool IsShown(Player player, VoGdQuest quest) => quest.Level <= player.Level && IsReached(player, quest)
        && Tables.IsItsTurn(quest, before => IsClaimed(player, before));

    static bool IsClaimed(Player player, VoGdQuest quest) => (quest.IsDaily ? player.Today.Quests : player.Quests).Contains(quest.idx);

    /// <summary>Daily quests come with the player's level, the others one after another.</summary>
    static bool IsReached(Player player, VoGdQuest quest)
    {
        if (!Enum.IsDefined((Deed)quest.EQuestGroupID))
            return false;
        return quest.IsDaily
            ? DailyOf(player, quest.EQuestGroupID) == quest && !IsInVain(player, quest)
            : quest.BeforeQuestID < 1 || player.Quests.Contains(quest.BeforeQuestID);
    }

    /// <summary>
    /// A city that has no higher title to give takes no gifts, and scholars and heroes who know all that their city can teach
    /// wait for a greater one.
    /// </summary>
    static bool IsInVain(Player player, VoGdQuest quest) => Progress(player, quest) == 0 && (Deed)quest.EQuestGroupID switch
    {
        Deed.GiftsToTheCity => Titles.IsAsGreatAsTheCity(player),
        Deed.ResearchLevels => player.LevelOf(BuildingIdx.Lab) >= player.Level
            && !Tables.GetResearchData().Exists(research => Research.IsOpen(player, research)),
        Deed.MinutesTrained => player.Heroes.TrueForAll(hero => hero.Training is null && hero.Level >= player.Level),
        _ => false,
    };

    /// <summary>Each daily task has rows for several levels: the last one reached, or the one already rewarded today.</summary>
    static VoGdQuest? DailyOf(Player player, int task)
    {
        VoGdQuest? last = null;
        foreach (var quest in Tables.GetDailyQuests(task))
        {
            if (quest.Level > player.Level)
                continue;
            if (IsClaimed(player, quest))
                return quest;
            if (last is null || quest.Level > last.Level)
                last = quest;
        }
        return last;
    }

    /// <summary>
    /// How far a quest is. One that names a city of the campaign is done when that city is taken, and no other counts. What is
    /// done stays done, though a hero may begin again and a title be lost.
    /// </summary>
    public static int Progress(Player player, VoGdQuest quest)
    {
        if (!quest.IsDaily && player.QuestProgress.GetValueOrDefault(quest.idx) >= quest.TargetCount)
            return quest.TargetCount;
        var deed = (Deed)quest.EQuestGroupID;
        var count = quest.IsDaily ? player.Today.Deeds.GetValueOrDefault(deed) : deed switch
        {
            Deed.BuildingLevel => player.LevelOf((BuildingIdx)quest.TargetID),
            Deed.CityLevel => player.Level,
            Deed.HeroLevel => player.Heroes.Max(hero => hero.Level),
            Deed.ResearchLevels => player.Research.Sum(),
            Deed.EquipmentWorn => player.Items.Count(item => item.Wearer > 0),
            Deed.PlayerTitle => player.Title,
            Deed.StageCityTaken => player.CitiesTaken.Contains(quest.TargetCount) ? quest.TargetCount : 0,
            _ => player.Deeds.GetValueOrDefault(deed),
        };
        if (quest.IsTask)
            count -= player.TasksSince.GetValueOrDefault(quest.idx, count);
        return Math.Min(count, quest.TargetCount);
    }
}

public sealed partial class Player
{
    /// <summary>Quests whose reward was taken.</summary>
    public HashSet<int> Quests { get; set; } = [];

    /// <summary>How often he had done what a task of the story asks for when it was given to him.</summary>
    public Dictionary<int, int> TasksSince { get; set; } = [];

    /// <summary>The level whose quests the game knows of; 0 when it has to be told anew.</summary>
    public int QuestLevel { get; set; }

    /// <summary>The progress of open quests that the game knows of.</summary>
    public Dictionary<int, int> QuestProgress { get; set; } = [];
}

public sealed partial class Today
{
    public HashSet<int> Quests { get; set; } = [];
}
