/*
 * Fills one list row from either a quest or a senate errand. UpdateGeneralInfo receives the row's
 * data as a plain object, finds out which kind it is and hands it to the matching UpdateInfo,
 * which sets texts, icon, progress and buttons and leaves in ButtonStatus what a press should
 * mean. Both overloads store the background's base name in _plate, so Select and UnSelect can
 * repaint the row through ShowPlate without its data.
 */
namespace Tamberlow.UI;

/// <summary>A mission in the list, or an errand of the senate: what to do, how far it is, and the way to its reward.</summary>
public sealed class DragQuestButton : BaseDragButton
{
    /// <summary>What the row's button does.</summary>
    public enum QuestButtonStatus
    {
        START = 0,
        FORFEIT = 1,
        REWARD = 2,
    }

    const int Main = 0, Basic = 1, Daily = 2, Full = 10_000;

    public Label _lbName = null!, _lbDesc = null!, _lbCount = null!;
    public Sprite _spBackground = null!;

    /// <summary>By the kind of quest.</summary>
    public string[] QuestIconSpriteName = [];

    /// <summary>By the theme of an errand.</summary>
    public string[] ErrandIcons = [];
    public Slider _barProgress = null!;
    public UILabelButton _btnAcceptReward = null!, _btnForfeitQuest = null!;
    public SwitchToggleGroupSimple _switchCompletedOrNot = new();

    /// <summary>How hard an errand is, until it runs and shows how far it is.</summary>
    public SceneObject _goSenate = null!;
    public Sprite[] stars = [];

    string _plate = "Button_TextButton";

    public int SenateQuestIndexThisSession { get; private set; }
    public VoUdQuestObject? QuestInfo { get; private set; }
    public VoUdSenateQuestObject? SenateQuestInfo { get; private set; }
    public QuestButtonStatus ButtonStatus { get; private set; }

    public override object? Key => QuestInfo?.eobj.idx ?? SenateQuestInfo?.Index;

    static DaoUdQuest Store => User.Quest;

    /// <summary>Fills stars by halves.</summary>
    public static void ShowStars(Sprite[] stars, int halves)
    {
        // Two halves go to a star before the next gets what is left: 3 halves give 1, 0.5 and 0.
        foreach (var (i, star) in stars.Index())
            star.FillAmount = Math.Clamp(halves - 2 * i, 0, 2) / 2f;
    }

    public override void UpdateGeneralInfo(object info)
    {
        isEmpty = false;
        // The cast that does not fit yields null, so a reused row forgets its former kind and Key
        // cannot answer with the old quest's number.
        QuestInfo = info as VoUdQuestObject;
        SenateQuestInfo = info as VoUdSenateQuestObject;
        if (QuestInfo is { } quest)
            UpdateInfo(quest);
        else if (SenateQuestInfo is { } errand)
            UpdateInfo(errand, errand.Index);
    }

    public override void Select()
    {
        base.Select();
        ShowPlate();
    }

    public override void UnSelect()
    {
        base.UnSelect();
        ShowPlate();
    }

    public void UpdateInfo(VoUdQuestObject quest)
    {
        // Kinds beyond the known ones fall to the nearest, so 5 counts as Daily;
        // QuestIconSpriteName needs an entry for each of the three.
        var kind = Math.Clamp(quest.eobj.GetEQuestTypeID(), Main, Daily);
        // Must come before the kind's word is added, since that step reads the name back from the
        // label.
        quest.eobj.SetQuestLabels(_lbName, _lbDesc);
        _goSenate.SetActive(false);
        _lbName.Text = $"{ListedQuests.KindOf(quest.eobj)} {_lbName.Text}";
        SetIcon(QuestIconSpriteName[kind], null);
        _plate = kind is Main or Basic ? "Button_TextButton" : "Button_TextButton_02";
        ShowPlate();
        _btnForfeitQuest.Object.SetActive(false);
        _switchCompletedOrNot.Toggle(quest.isClaimed);
        if (quest.isClaimed)
            return;
        var (value, target) = ListedQuests.ProgressOf(quest);
        ShowProgress(value, target);
        // Without the check on the target, a quest with target 0 would be done at once, as 0 >= 0.
        var isDone = target > 0 && value >= target;
        ButtonStatus = isDone ? QuestButtonStatus.REWARD : QuestButtonStatus.START;
        _btnAcceptReward.Object.SetActive(isDone);
        _btnAcceptReward.Text = L10N.GetLang("UI_CITYHALL_TAXCOLLECT");
    }

    /// <summary>One errand runs at a time; the others wait until it is over.</summary>
    public void UpdateInfo(VoUdSenateQuestObject errand, int id)
    {
        SenateQuestIndexThisSession = id;
        var senate = Store._senateQuest;
        var isRunning = senate.SelectedQuestIndex == id;
        var isFree = senate is { HasAccepted: false, IsOverForToday: false };
        _lbName.Text = L10N.GetLang(errand.eobj?.Name ?? "");
        _lbDesc.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_SENATE_TASK"), errand.Target);
        // Indices count from 1, and as many neighbours as there are difficulties share a theme: 1
        // up to Difficulties take the first icon, the next run the second, starting over after the
        // last. ErrandIcons must not be empty, or the remainder divides by zero.
        SetIcon(ErrandIcons[(((errand.eobj?.idx ?? 1) - 1) / VoGdSenateQuest.Difficulties) % ErrandIcons.Length], null);
        _plate = "Button_TextButton";
        ShowPlate();
        ShowStars(stars, errand.Level);
        _goSenate.SetActive(!isRunning);
        _switchCompletedOrNot.Toggle(false);
        ShowProgress(errand.ClearCount, errand.Target);
        _barProgress.Object.SetActive(isRunning);
        _lbCount.Object.SetActive(isRunning);
        // With a target of 5, a running errand at 3 can be forfeited and at 5 rewarded; the two
        // buttons below follow from this and are never shown together.
        ButtonStatus = !isRunning ? QuestButtonStatus.START : errand.ClearCount >= errand.Target ? QuestButtonStatus.REWARD : QuestButtonStatus.FORFEIT;
        _btnForfeitQuest.Object.SetActive(ButtonStatus == QuestButtonStatus.FORFEIT);
        _btnAcceptReward.Object.SetActive(ButtonStatus != QuestButtonStatus.FORFEIT);
        _btnAcceptReward.Text = L10N.GetLang(isRunning ? "UI_CITYHALL_TAXCOLLECT" : "UI_SENATE_ACCEPT");
        // An errand that is not running can be accepted only while none has been accepted and the
        // day's are not over.
        _btnAcceptReward.isEnabled = isRunning || isFree;
    }

    void ShowProgress(int value, int target)
    {
        _lbCount.Text = $"{CommonUtil.ConvNumToStr1(value, Full, false)}/{CommonUtil.ConvNumToStr1(target, Full, false)}";
        // The cast keeps the fraction, which whole-number division would cut to 0; a target of 0
        // leaves the bar empty.
        _barProgress.Value = target > 0 ? (float)value / target : 0;
    }

    void ShowPlate() => _spBackground.SpriteName = isSelected ? _plate : _plate + "_inactive";
}
