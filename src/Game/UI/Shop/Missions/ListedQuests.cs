namespace Tamberlow.UI;

/// <summary>Which quests the player is shown, on the display and on the page of missions alike.</summary>
static class ListedQuests
{
    const int CityTaken = 20;

    static readonly (string Color, string Text)[] Kinds =
        [("EB99FF", "UI_QUEST_TYPE_MAIN"), ("FFEC90", "UI_QUEST_TYPE_BASIC"), ("61FFFA", "UI_QUEST_TYPE_DAILY")];

    static DaoUdQuest Store => User.Quest;

    static int Level => User.Player.GetLevel();

    /// <summary>Open ones of the player's level whose turn it is.</summary>
    public static bool IsListed(VoUdQuestObject quest) => quest.eobj.Level <= Level && IsNext(quest);

    /// <summary>The level at which the story goes on, where it has come as far as the city.</summary>
    public static int? StoryWaitsFor
    {
        get
        {
            var next = Store.GetMainQuestList().FindAll(quest => !quest.isClaimed && IsNext(quest)).Min(quest => (int?)quest.eobj.Level);
            return next > Level ? next : null;
        }
    }

    static bool IsNext(VoUdQuestObject quest) => quest.progressStatus >= VoUdQuestObject.Open
        && Tables.IsItsTurn(quest.eobj, before => Store.GetQuest(before.idx)?.isClaimed == true);

    /// <summary>A quest about a city has the city's number for its target.</summary>
    public static bool IsComplete(VoUdQuestObject quest) =>
        quest.count >= quest.eobj.TargetCount || (quest.eobj.EQuestGroupID == CityTaken && quest.count > 0);

    public static (int Value, int Target) ProgressOf(VoUdQuestObject quest) =>
        quest.eobj.EQuestGroupID == CityTaken ? (quest.count >= quest.eobj.TargetCount ? 1 : 0, 1) : (quest.count, quest.eobj.TargetCount);

    /// <summary>The word that stands before a quest's name, in its own colour.</summary>
    public static string KindOf(VoGdQuest quest)
    {
        var (color, text) = Kinds[Math.Clamp(quest.GetEQuestTypeID(), 0, Kinds.Length - 1)];
        return $"[{color}][{L10N.GetLang(text)}][-]";
    }
}
