namespace Tamberlow.UI;

/// <summary>Lies over the screen while the game waits for the server, and gives up after a while.</summary>
public sealed class VMLoading : Component
{
    const float Step = 0.5f;
    const int Dots = 3;

    public Label _lbLoading = null!;

    /// <summary>All that is seen of the overlay; the component itself stays awake beside it.</summary>
    public SceneObject _loadingObj = null!;

    /// <summary>What appears only when the wait takes longer.</summary>
    public SceneObject[] _doNotShowUntilObjects = [];
    public float _doNotShowUntilSeconds, _loadingDelay = SmartFoxConnection.LongestWait;

    string _text = "";
    int _requests, _dot;
    bool _closed = true;
    double _openedWhileInactive = -1;
    Routine? _dotsTask;

    /// <summary>Whether an answer is awaited.</summary>
    public bool IsWaiting => !_closed;

    /// <summary>One more request began. The text is that of the first; empty means the usual one.</summary>
    public void OpenLoading(string? overrideString)
    {
        _requests++;
        if (_requests == 1)
        {
            _closed = false;
            _loadingObj.SetActive(true);
            _text = string.IsNullOrEmpty(overrideString) ? L10N.GetLang("UI_GENERAL_LOADING", true) : overrideString;
        }
        _dot = 0;
        if (_dotsTask is { IsOver: false })
            return;
        if (Object.ActiveInHierarchy)
            _dotsTask = StartTask(ShowDots(0));
        else
            _openedWhileInactive = Clock.Now;
    }

    /// <summary>One request ended, or all of them.</summary>
    public void CloseLoading(bool forceClose)
    {
        _requests = forceClose ? 0 : Math.Max(_requests - 1, 0);
        if (_requests > 0)
            return;
        _closed = true;
        _openedWhileInactive = -1;
        _dotsTask?.Stop();
        foreach (var delayed in _doNotShowUntilObjects)
            delayed.SetActive(true);
        _loadingObj.SetActive(false);
    }

    protected override void OnCreated() => _loadingObj.SetActive(!_closed);

    protected override void OnShown()
    {
        if (_openedWhileInactive >= 0 && !_closed && _dotsTask is not { IsOver: false })
            _dotsTask = StartTask(ShowDots((float)(Clock.Now - _openedWhileInactive)));
    }

    IEnumerator<IWait?> ShowDots(float elapsed)
    {
        for (; elapsed < _loadingDelay; elapsed += Step)
        {
            foreach (var delayed in _doNotShowUntilObjects)
                delayed.SetActive(elapsed > _doNotShowUntilSeconds);
            _lbLoading.Text = _text + new string('.', _dot);
            _dot = (_dot + 1) % Dots;
            yield return Wait.Seconds(Step);
        }
        GiveUp();
    }

    void GiveUp()
    {
        _requests = 0;
        _closed = true;
        _loadingObj.SetActive(false);
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(
            (int)VMMsgPopup.MsgPopupType.OK, L10N.GetLang("Alarm_message_5", true), L10N.GetLang("ERROR_TITLE2", true), null, []);
    }
}
