using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The latest messages of some channels, the newest at the bottom.</summary>
public sealed class ChatLog : Component
{
    /// <summary>Whoever is so near to the newest line follows the talk.</summary>
    const float NearTheEnd = 40;

    public ScrollView View = null!;
    public LayoutGroup Lines = null!;
    public Template Line = null!;
    public int MostLines = UserDataManager.MaxChatMessages;

    /// <summary>Stands there until somebody says something.</summary>
    public SceneObject? Silence;

    /// <summary>Lies behind the lines, and covers nothing while there are none.</summary>
    public SceneObject? Ground;

    /// <summary>What does not fill the window stands in its middle instead of at its top.</summary>
    public bool IsCentred;

    readonly List<VChatLabel> _labels = [];
    Func<VoUdChatMsg, bool>? _isShown;
    float? _top;

    /// <summary>Told the line that the player has pressed.</summary>
    public event Action<VChatLabel>? Clicked;

    /// <summary>A message's channel as a bit; news and boasts count to the system's.</summary>
    public static int ChannelOf(VoUdChatMsg message) =>
        message.IsSystem == ChatKind.PlayerMessage ? 1 << message.ChatType - 1 : (int)ChatType.System;

    /// <param name="isNews">Whoever reads what was said before goes on reading.</param>
    public void Show(Func<VoUdChatMsg, bool> isShown, bool isNews = false)
    {
        _isShown = isShown;
        var isReadingBack = isNews && View.Enabled && View.Window.Y - View.Bounds.Y > NearTheEnd;
        var last = isReadingBack ? _labels.FindLast(label => label.Object.ActiveSelf) : null;
        var read = last?.ChatData;
        var place = last is null ? default : PlaceOf(last);
        var messages = User.ChatMsgList.Where(line => isShown(line) && !IsSettled(line)).TakeLast(MostLines).ToArray();
        while (_labels.Count < messages.Length)
            _labels.Add(CreateLine());
        for (var i = 0; i < _labels.Count; i++)
        {
            _labels[i].Object.SetActive(i < messages.Length);
            if (i < messages.Length)
                _labels[i].SetLabel(messages[i], i % 2 == 1);
        }
        Silence?.SetActive(messages.Length == 0);
        Ground?.SetActive(messages.Length > 0);
        Arrange(isReadingBack);
        if (read is not null && _labels.Find(label => label.ChatData == read) is { } again && Vector2.Distance(PlaceOf(again), place) > 1)
            View.CenterOn(again.Object, place, atOnce: true); // the oldest lines have made room
    }

    /// <summary>From a line to the middle of the window.</summary>
    Vector2 PlaceOf(VChatLabel label)
    {
        var point = View.Object.ToLocal(label.Object.WorldPosition);
        return View.Window.Center - new Vector2(point.X, point.Y);
    }

    protected override void OnCreated() => this.Hear(NetworkEventDispatcher.GetInstance().UpdateSoldierEvent, _ => ShowAgain());

    void ShowAgain()
    {
        if (_isShown is not null)
            Show(_isShown, isNews: true);
    }

    /// <summary>Nobody calls for soldiers who have come.</summary>
    static bool IsSettled(VoUdChatMsg message) => message.IsSystem == ChatKind.SoldiersNeeded && Tables.IsFullHP == 1;

    /// <summary>Lines that came while nobody could see them have no size yet.</summary>
    protected override void OnShown()
    {
        if (_labels.Count > 0)
            Arrange(isReadingBack: false);
    }

    void Arrange(bool isReadingBack)
    {
        _top ??= Lines.Object.Position.Y;
        Lines.Object.MoveTo(y: _top);
        Layout.Rebuild(Lines.Object);
        View.UpdateScrollBars();
        View.Enabled = View.Bounds.Height > View.Window.Height;
        if (!isReadingBack)
            View.SetRelativePosition(0, View.Enabled ? 1 : 0);
        if (IsCentred && !View.Enabled)
            Lines.Object.MoveTo(y: _top - (View.Window.Height - View.Bounds.Height) / 2);
    }

    VChatLabel CreateLine()
    {
        var label = Line.Instantiate<VChatLabel>(Lines.Object);
        label.SetWidth(View.Window.Width);
        label.Object.OnClick(_ => Clicked?.Invoke(label));
        return label;
    }
}
