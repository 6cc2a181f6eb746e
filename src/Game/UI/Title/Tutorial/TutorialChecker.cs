using System.Globalization;

namespace Tamberlow.UI;

/// <summary>Decides when a tutorial of the table begins and whether it is done.</summary>
public static class TutorialChecker
{
    const int Always = -1, OnScreen = 1, AfterBuilding = 2, InBuilding = 3;

    /// <summary>The way from the city to a screen.</summary>
    static readonly Dictionary<int, string> Doors = new() { [(int)ScType.Battle] = "VBtBattle", [(int)ScType.World] = "VBtnWorld" };

    /// <summary>What a condition can ask for. Numbers are those of the table.</summary>
    static readonly Dictionary<int, Func<VoGdTutorial.InfoNode, bool>> Conditions = new()
    {
        [0] = node => Number(node.target) is var id && (id == Always || User.IsTutorialCleared(id)),
        [1] = node => Tables.ScreenChange == Number(node.target),
        [2] = node => User.Building.GetBuildingLevel(Number(node.target)) >= Number(node.additionalInfo),
        [3] = node => VMLargePopup.Instance is { } popup && IsPlace(node, popup._curBuildingIndex, popup._curTabName),
        [4] = node => VMLargePopup.Instance is { } popup && IsPlace(node, popup._lastBuildingIndex, popup._lastTabName),
        [5] = _ => TutorialPopup._ended,
        [6] = node => User.Player.GetECountryTypeID() == Number(node.target),
        [7] = node => Number(node.target) is var battle && (battle == 0 || User.BattleInfo.GetBattleClear(battle)),
        [8] = node => User.Hero.GetAllHero().Count >= Number(node.target),
        [9] = node => User.BattleFormation.GetSelectedBattlePreset()?.ListHero.Count(hero => hero > 0) >= Number(node.target),
        [10] = _ => User.Player.GetOwnerGuildID() > 0 || User.Guild.GetPlayerGuildRequest() is not null,
        [11] = _ => User.Item.GetPartsItem().Exists(item => item.OwnerHeroID > 0),
        [12] = _ => User.Research.Research.ListResearchLevel.Exists(level => level > 0),
        // A mission counts it.
        [13] = node => User.Quest.GetCombinedQuestList().Exists(quest => quest.eobj.EQuestGroupID == Number(node.target) && quest.count > 0),
        [14] = _ => User.Quest.GetCombinedQuestList().Exists(quest => quest.isClaimed),
        [15] = _ => HeroStep.CanDress,
    };

    static Routine? _pending;

    /// <summary>The tutorial to whose place the player was led last: once is help, twice is nagging.</summary>
    public static int _ledTo = -1;

    public static bool IsTeaching => ShownPopups.Popups.Any(static popup => popup is TutorialPopup { IsTeaching: true });

    /// <summary>What the server has yet to answer may bring a question.</summary>
    static bool IsAnswerAwaited => VMController.GetInstance()?.GoVmLoading is { IsWaiting: true };

    /// <summary>Looks for a tutorial that is due after some seconds, or at the frame's end; several calls are one.</summary>
    public static void CheckAll(float delay)
    {
        if (VMController.GetInstance() is not { } game)
            return;
        _pending?.Stop();
        _pending = game.StartTask(CheckLater(delay));
    }

    /// <summary>
    /// Begins the first tutorial that is due. Also true while another is under way, and while the player is asked or given
    /// something: then the guide looks again afterwards.
    /// </summary>
    public static bool CheckStartAny()
    {
        if (IsTeaching)
            return true;
        if (!BasePopup.MustNewsWait)
            return Tables.GetAllTutorial().Exists(tutorial => tutorial.id != TutorialPopup._lastTutorialID && CheckStart(tutorial)) || LeadOn();
        CheckAll(0);
        return true;
    }

    public static bool CheckStart(VoGdTutorial tutorial)
    {
        if (User.IsTutorialCleared(tutorial.id))
            return false;
        if (Holds(tutorial.knownConditions)) // wherever the player is: nobody is led to a place to be taught nothing there
        {
            UIEventDispatcher.GetInstance().OnTutorialCompleteAction(tutorial.id, true);
            return false;
        }
        if (!Holds(tutorial.startConditions) || WaitsForPage(tutorial))
            return false;
        UIEventDispatcher.GetInstance().OpenTutoPopClickAction(tutorial.id);
        return true;
    }

    /// <summary>Whether a tutorial whose actions have run out is complete. Without conditions it ends, but is not recorded.</summary>
    public static bool CheckEnd(VoGdTutorial tutorial)
    {
        if (User.IsTutorialCleared(tutorial.id))
            return false;
        if (tutorial.endConditions is null or { Count: 0 })
            return TutorialPopup._ended;
        if (!Holds(tutorial.endConditions))
            return false;
        UIEventDispatcher.GetInstance().OnTutorialCompleteAction(tutorial.id, false);
        return true;
    }

    public static bool CheckCondition(VoGdTutorial.InfoNode node) => Conditions.TryGetValue(node.id, out var holds) && holds(node);

    static bool Holds(List<List<VoGdTutorial.InfoNode>>? sets) => sets?.Exists(set => set.TrueForAll(CheckCondition)) == true;

    /// <summary>
    /// Whoever was just led to a building looks at it before he is shown something else that does not continue the lesson.
    /// Letters, missions and the guild are always read to the end.
    /// </summary>
    static bool WaitsForPage(VoGdTutorial tutorial) => TutorialPopup.PointsPastWindows(tutorial)
        && (VMFullsizePopup.Instance is { Object.ActiveInHierarchy: true }
            || (VMLargePopup.Instance is { _curBuildingIndex: >= 0 } && TutorialPopup._lastTutorialID > 0 && !ContinuesLast(tutorial)));

    /// <summary>A lesson about a new building does not: it comes whenever the city has grown.</summary>
    static bool ContinuesLast(VoGdTutorial tutorial) => tutorial.startConditions?.Exists(set =>
        set.Exists(node => node.id == 0 && Number(node.target) == TutorialPopup._lastTutorialID) && !set.Exists(node => node.id == AfterBuilding)) == true;

    /// <summary>
    /// A tutorial that goes on elsewhere, and would have gone on there if the player had not left the game, shows the way from
    /// the city.
    /// </summary>
    static bool LeadOn()
    {
        if (Tables.ScreenChange != (int)ScType.City || ShownPopups.AreWindowsOpen || VMCity.GetInstance() is null)
            return false;
        var next = Tables.GetAllTutorial().Find(tutorial => !User.IsTutorialCleared(tutorial.id) && FindPlace(tutorial) is not null);
        if (next is null || next.id == _ledTo || Door(FindPlace(next)!) is not { } door)
            return false;
        _ledTo = next.id;
        return VMController.GetInstance()?.Object.GetBelow<TutorialPopup>(includeInactive: true)?.ShowWay(door) == true;
    }

    /// <summary>Whoever needs no way to a place knows all that is taught there next.</summary>
    public static void SkipPlace(string door)
    {
        foreach (var tutorial in Tables.GetAllTutorial())
            if (!User.IsTutorialCleared(tutorial.id) && FindPlace(tutorial) is { } place && Door(place) == door)
                UIEventDispatcher.GetInstance().OnTutorialCompleteAction(tutorial.id, true);
    }

    /// <summary>The one condition that is missing, if it is only that the player is elsewhere, and the step before was done.</summary>
    static VoGdTutorial.InfoNode? FindPlace(VoGdTutorial tutorial) => tutorial.startConditions?
        .FindAll(set => set.Exists(node => node.id == 0) && set.FindAll(node => !CheckCondition(node)) is [{ id: OnScreen or InBuilding }])
        .Select(set => set.Find(node => !CheckCondition(node))).FirstOrDefault();

    static string? Door(VoGdTutorial.InfoNode place) => place.id == OnScreen
        ? Doors.GetValueOrDefault((int)Number(place.target))
        : Tables.GetIdxToBuildingData(Number(place.target)) is { } row ? $"VMCity/{row.ObjName}" : null;

    static bool IsPlace(VoGdTutorial.InfoNode node, int building, string tab) =>
        building == Number(node.target) && (node.additionalInfo.Length == 0 || node.additionalInfo == tab);

    static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : int.MinValue;

    static IEnumerator<IWait?> CheckLater(float delay)
    {
        yield return delay == 0 ? Wait.EndOfFrame : Wait.Seconds(delay);
        yield return Wait.Until(() => IsTeaching || !(BasePopup.MustNewsWait || IsAnswerAwaited));
        _pending = null;
        if (!CheckStartAny())
            VMController.GetInstance()?.TellKeptNews();
    }
}
