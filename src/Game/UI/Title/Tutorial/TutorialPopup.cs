namespace Tamberlow.UI;

/// <summary>
/// Plays a tutorial over the game: its guide speaks, and all but one control is kept from the player until it is pressed.
/// The actions stand in the table; they run one after another.
/// </summary>
public sealed partial class TutorialPopup : BasePopup
{
    const int SpeakerAction = 1;
    const string Portraits = "atlas/UI/Atlas_HeroPortrait/";

    /// <summary>The tutorial that was closed last, and whether the running one has no action left.</summary>
    public static int _lastTutorialID = -1;
    public static bool _ended;

    /// <summary>Ends the lesson for whoever knows it already.</summary>
    public SceneObject _skip = null!, _skipArea = null!;

    VoGdTutorial? _currentTutorial;

    /// <summary>The control to which the player is only led.</summary>
    string? _way;
    BasePopup? _question;

    static VChatTab? Chat => Root?.GetBelow<VChatTab>(includeInactive: true);

    public override bool SurvivesScreens => true;
    public override bool KeepsNewsWaiting => true;

    protected override float Kind => ShownPopups.Guide;

    public bool IsTeaching => _currentTutorial is not null;

    public int currentTutorial => _currentTutorial?.id ?? -1;

    public void OpenTutorial(int idx)
    {
        if (_currentTutorial is not null || User.IsTutorialCleared(idx) || Tables.Tutorial(idx) is not { } tutorial)
            return;
        Begin(tutorial);
    }

    /// <summary>Only points at a control, and remembers nothing but that the player knows his way. A building gets more room than a button.</summary>
    public bool ShowWay(string control)
    {
        var options = control.Contains('/') ? "bim50" : "bim12";
        if (_currentTutorial is not null)
            return true;
        Begin(new VoGdTutorial { canSkip = true, checkNextOnComplete = true, actions = [new() { id = 2, target = control, additionalInfo = options }] });
        _way = control;
        return true;
    }

    public static bool PointsPastWindows(VoGdTutorial tutorial) =>
        tutorial.actions?.Exists(action => action.id == 2 && action.target.Length > 0 && !action.target.Contains("Popup", StringComparison.Ordinal)) == true;

    void Begin(VoGdTutorial tutorial)
    {
        _currentTutorial = tutorial;
        _ended = false;
        _target = null;
        _way = null;
        foreach (var action in tutorial.actions ?? [])
            if (action is { id: SpeakerAction, target.Length: > 0 })
                Assets.Prepare(Portraits + action.target); // or he would begin to speak without a face
        OpenPopup();
        Chat?.MakeRoom(forGuide: true);
        _skip.SetActive(false);
        _message.SetActive(false);
        _highlight.SetActive(false);
        StartTask(Play(tutorial));
    }

    /// <summary>From his first word, or what he first points at, until the lesson is over.</summary>
    void OfferToSkip() => _skip.SetActive(_currentTutorial is { canSkip: true });

    public override void ClosePopup(bool ondestroy)
    {
        if (_currentTutorial is not null)
            _lastTutorialID = _currentTutorial.id;
        ForceClosePopup(ondestroy);
    }

    /// <summary>Closes without remembering the tutorial, so that it may come again.</summary>
    public void ForceClosePopup(bool ondestroy = false)
    {
        _currentTutorial = null;
        _ended = false;
        if (!ondestroy)
            ClearHighlight();
        _question.OrNull()?.ClosePopup(false);
        Chat?.MakeRoom(forGuide: false);
        base.ClosePopup(ondestroy);
    }

    /// <summary>The back key does nothing while the guide speaks.</summary>
    public override bool OnBack() => true;

    /// <summary>What a click on his words, or on the control that he shows, does.</summary>
    public void GoOn()
    {
        if (_message.ActiveSelf)
            _message.SetActive(false);
        else if (_target is not null)
            MainButton.Click(_highlightTargetArea);
    }

    protected override void OnCreated()
    {
        _messageArea.OnClick(OnClickEvent);
        _highlightTargetArea.OnClick(OnClickEvent);
        _skipArea.OnClick(OnClickEvent);
    }

    /// <summary>Whoever plays next begins anew.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _lastTutorialID = TutorialChecker._ledTo = -1;
    }

    IEnumerator<IWait?> Play(VoGdTutorial tutorial)
    {
        yield return null;
        if (_currentTutorial != tutorial)
            yield break;
        if (PointsPastWindows(tutorial))
            CloseWindows();
        foreach (var action in tutorial.actions ?? [])
        {
            for (var steps = Run(action); _currentTutorial == tutorial && steps.MoveNext();)
                yield return steps.Current;
            if (_currentTutorial != tutorial)
                yield break;
        }
        yield return Wait.Until(() => _target is null);
        End(tutorial);
    }

    void End(VoGdTutorial tutorial)
    {
        _ended = true;
        var isComplete = TutorialChecker.CheckEnd(tutorial);
        ClosePopup(false);
        if (isComplete && tutorial.checkNextOnComplete)
            TutorialChecker.CheckAll(0);
        else
            VMController.GetInstance()?.TellKeptNews();
    }

    void Skip(VoGdTutorial? tutorial)
    {
        if (tutorial is null)
            return;
        if (_way is null)
            UIEventDispatcher.GetInstance().OnTutorialCompleteAction(tutorial.id, true);
        else
            TutorialChecker.SkipPlace(_way);
        ClosePopup(false);
        VMController.GetInstance()?.TellKeptNews();
    }

    /// <summary>The control that the guide wants to show is not there: better no guide than one who talks of something else.</summary>
    void Abort(VoGdTutorial tutorial)
    {
        var id = $"{tutorial.id}";
        foreach (var related in Tables.GetAllTutorial().FindAll(other => other.relatedIds.Split(',').Contains(id)))
            UIEventDispatcher.GetInstance().OnTutorialCompleteAction(related.id, true);
        UIEventDispatcher.GetInstance().OnTutorialCompleteAction(tutorial.id, true);
        ClosePopup(false);
        Notice.Show("ERROR_TUTOTIAL_CRASH", "ERROR_110506");
    }

    void OnClickEvent(SceneObject go)
    {
        if (go == _skipArea)
            Skip(_currentTutorial);
        else if (go == _messageArea)
            _message.SetActive(false);
        else if (!_message.ActiveSelf)
            PressTarget();
    }
}
