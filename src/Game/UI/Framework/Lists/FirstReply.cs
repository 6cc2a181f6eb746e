namespace Tamberlow.UI;

/// <summary>
/// Stands in for a page's content until the server's first reply: a quiet hint while it waits, one sentence where there is
/// nothing to show, and the reason and a way to ask again where the server refused or kept silent.
/// </summary>
public sealed class FirstReply : Component
{
    enum State
    {
        Idle, Waiting, Shown, Empty, Refused,
    }

    /// <summary>What the reply fills.</summary>
    public SceneObject[] Content = [];

    /// <summary>The key of the sentence that is shown where there is nothing.</summary>
    public string EmptyText = "";
    public SceneObject _hint = null!;

    /// <summary>A picture for an empty page, and where the sentence then stands.</summary>
    public SceneObject _sight = null!;
    public float BelowSight;
    public Label _sentence = null!;
    public UILabelButton _btnAgain = null!;

    /// <summary>Seconds until the hint appears, for most replies come at once, and until the page gives up.</summary>
    public float HintAfter = 0.4f, GivesUpAfter = SmartFoxConnection.LongestWait;

    public bool IsShown => _state == State.Shown;

    State _state;
    double _askedAt;
    Action? _ask;

    /// <summary>Sends the page's request. Content that is there already stays while it is asked for again.</summary>
    public void Ask(Action ask)
    {
        _ask = ask;
        if (_state is not (State.Shown or State.Empty))
        {
            _askedAt = Clock.Now;
            Enter(State.Waiting, "");
        }
        ask();
    }

    /// <summary>The reply has come.</summary>
    public void Show(bool isThereAnything) =>
        Enter(isThereAnything ? State.Shown : State.Empty, isThereAnything ? "" : L10N.GetLang(EmptyText, true));

    public void Refuse(string reason) => Enter(State.Refused, reason);

    protected override void OnCreated()
    {
        _btnAgain.Object.OnClick(_ => Ask(_ask!));
        this.Hear(PopupEventDispatcher.GetInstance().OpenErrorPopupEvent, OnError);
        if (_state == State.Idle)
            Enter(State.Idle, "");
    }

    protected override void OnFrame()
    {
        if (_state != State.Waiting)
            return;
        var waited = Clock.Now - _askedAt;
        _hint.SetActive(waited > HintAfter);
        if (waited > GivesUpAfter)
            Refuse(L10N.GetLang("UI_GENERAL_NO_ANSWER"));
    }

    void OnError(string key, int type, string text, string title, OnClickOK? onclick)
    {
        if (_state == State.Waiting)
            Refuse(text);
    }

    void Enter(State state, string sentence)
    {
        _state = state;
        foreach (var part in Content)
            part.SetActive(state == State.Shown);
        _hint.SetActive(false);
        _sentence.Object.SetActive(sentence.Length > 0);
        _sentence.Text = sentence;
        _sentence.Object.MoveTo(y: state == State.Empty ? BelowSight : 0);
        _sight.SetActive(state == State.Empty);
        _btnAgain.Object.SetActive(state == State.Refused);
    }
}
