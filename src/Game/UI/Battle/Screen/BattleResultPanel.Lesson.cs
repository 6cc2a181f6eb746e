/*
 * Turns the lesson of a lost battle into a sentence and, where something can be done, a button.
 * ShowLesson runs while the panel is being filled, chooses the button's text and its action
 * together, and keeps the action in _remedy for the click handler. Tell builds the sentence,
 * reading the lesson's numbers according to its kind.
 */
namespace Tamberlow.UI;

// A defeat says what decided it, and shows the way to the remedy. What opens there stands before the sheet, so that the player comes back to it.
public partial class BattleResultPanel
{
    public SceneObject _lesson = null!, _swords = null!;
    public Label _lbLesson = null!;
    public UILabelButton _btnRemedy = null!;

    Action? _remedy;

    void ShowLesson()
    {
        var lesson = IsDefeat ? User.BattleInfo.Lesson : null;
        _lesson.SetActive(lesson is not null);
        // Losses are negative amounts, so a battle that brought only fallen soldiers still shows
        // the swords. Both reward lists must be filled before this runs.
        _swords.SetActive(lesson is null && !_rewardListPlayer.Concat(_rewardListEnemy).Any(spoil => spoil.count > 0));
        if (lesson is null)
            return;
        // The order of the cases below matters. Party with any wins ends without a remedy before
        // the shared Levels or Party cases are tried. There, given a school, a First of 12 sends a
        // level 12 player to train, while 13 sends him to the city hall. The arena comes before
        // the restart, which would otherwise take its fights.
        _lbLesson.Text = Tell(lesson);
        (var text, _remedy) = lesson.Lesson switch
        {
            Lesson.Luck or Lesson.Strength => (null, null),
            Lesson.Party when lesson.Wins > 0 => (null, null),
            Lesson.Ranks => ("UI_LESSON_RECRUIT", Check.GetInstance().BuySolder),
            // Heroes learn no more than their city.
            Lesson.Levels or Lesson.Party when HeroStep.School is { } school && lesson.First <= User.Player.GetLevel() => ("UI_LESSON_TRAIN", school.GoThere),
            Lesson.Levels or Lesson.Party => ("UI_LESSON_GROW", static () => VMLargePopup.Instance?.OpenLargePopup((int)BuildingIdx.Cityhall, "", false, "")),
            Lesson.Care => ("UI_GENERAL_TEXT_EQIUPMENT", HeroStep.OpenEquipment),
            _ when _isArena => ("UI_MENU_LINEUP", GoToArenaTeam),
            _ when OnClickRestartEvent is { } fightAgain => ("UI_MENU_LINEUP", () => fightAgain(HeroStep.LineUp.GoThere)), // the scouts judge each change
            _ => ("UI_MENU_LINEUP", (Action?)HeroStep.LineUp.GoThere),
        };
        // Text and action are null together, so a lesson without a remedy has no button.
        _btnRemedy.Object.SetActive(text is not null);
        if (text is not null)
            _btnRemedy.Text = L10N.GetLang(text);
    }

    /// <summary>The arena's page lies behind it, so the player leaves the fight.</summary>
    void GoToArenaTeam()
    {
        Leave();
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.ArenaTeam);
        Scene.Get<ArenaSetting>()?.ShowLineUp();
    }

    static string Tell(BattleLesson lesson)
    {
        // What first and second hold depends on the kind: plain numbers, a formation's id in
        // first, or two hero ids.
        var (kind, wins, first, second) = lesson;
        // Ranks with no wins gives UI_LESSON_RANKS_ALONE, and with two wins UI_LESSON_RANKS. The
        // invariant upper case keeps the key the same under every system language.
        var text = L10N.GetLang($"UI_LESSON_{kind.ToString().ToUpperInvariant()}{(wins == 0 ? "_ALONE" : "")}");
        return kind switch
        {
            Lesson.Ranks or Lesson.Levels or Lesson.Party or Lesson.Strength =>
                CommonUtil.ConvTagMsg(text, wins, CommonUtil.ConvNumToStr(first), CommonUtil.ConvNumToStr(second)),
            Lesson.Formation =>
                CommonUtil.ConvTagMsg(text, wins, L10N.GetLang(Tables.GetResearchData(Tables.GetBattleFormationData(first)?.EResearchID ?? 0)?.Name)),
            _ => CommonUtil.ConvTagMsg(text, wins, NameOf(first), NameOf(second)),
        };
    }

    /// <summary>
    /// For a hero without a table row GetLang is given null, so the lookup itself does not throw.
    /// </summary>
    static string NameOf(int hero) => L10N.GetLang(Tables.GetHeroData(hero)?.Name);
}
