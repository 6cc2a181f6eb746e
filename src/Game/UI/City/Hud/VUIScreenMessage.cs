using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Announces over the screen what everybody should know, and below it what only matters a little.</summary>
public sealed class VUIScreenMessage : Component
{
    const double Spacing = 1.5, MainSeconds = 10, SubSeconds = 4;
    const float FadeSeconds = 1, LeastHeight = 128, Margin = 56;
    const int ForAll = 1, Plain = 0, Attacked = 10, RareItem = 16;

    /// <summary>Found rarities, won gold, harbour wars and conquered cities.</summary>
    static readonly int[] MainNews = [17, 20, 30, 101];

    public Label MainMessage = null!, SubMessage = null!;
    public Sprite MainBG = null!, SubBG = null!;

    /// <summary>What the ground of a small line is larger than its text.</summary>
    public Vector2 SubMargin;

    Routine? _main, _sub;
    double _nextTime;

    public void OnScReceiveChatMsgEvent(VoUdChatMsg msg)
    {
        var isMain = (msg.ChatType == ForAll && msg.IsSystem == Plain) || MainNews.Contains(msg.IsSystem);
        if (isMain || msg.IsSystem == RareItem)
            ShowMessage(isMain, msg);
        else if (msg.IsSystem == Attacked)
            Tables.MakeMessage(msg); // it comes here by itself, also when no chat is open that would show it
    }

    /// <summary>The main line would stand over a window's heading, or over what both sides have on the quay before a harbour war.</summary>
    static bool HasMainRoom => !ShownPopups.AreWindowsOpen && Tables.CurrentScreen != (int)ScType.HarborBattleWaitting;

    /// <summary>A battle would be told before it ends, and a find hidden while it rises from its box.</summary>
    static bool MustWait(bool isMain) => Tables.IsBattleShown() || BasePopup.MustNewsWait || (isMain && !HasMainRoom);

    /// <summary>Shows a message as soon as the one on its line has been read, and what it tells of has been seen.</summary>
    /// <param name="isTrue">asked when its turn has come; what is over by then is not told</param>
    public void ShowMessage(bool isMain, VoUdChatMsg msg, Func<bool>? isTrue = null)
    {
        if ((isMain ? MainMessage : SubMessage).Alpha == 1 || MustWait(isMain))
            StartTask(ShowLater(isMain, msg, isTrue));
        else
            Show(isMain, msg);
    }

    public void ShowMainMessage(VoUdChatMsg msg)
    {
        if (_sub is not null)
            CloseSubMessage();
        CloseMainMessage();
        MainMessage.Text = Tables.MakeMessage(msg, false);
        MainBG.Object.Scale = MainBG.Object.Scale with { Y = Math.Max(LeastHeight, MainMessage.Height() + Margin) };
        _main = StartTask(FadeAfter(MainSeconds, MainMessage, MainBG));
        _nextTime = Clock.RealNow + Spacing;
    }

    /// <summary>Small news is dropped while important news is on the screen.</summary>
    public void ShowSubMessage(VoUdChatMsg msg)
    {
        if (_main is not null)
            return;
        CloseSubMessage();
        SubMessage.Text = Tables.MakeMessage(msg, false);
        SubBG.Object.Scale = new Vector3(SubMessage.Width() + SubMargin.X, SubMessage.Height() + SubMargin.Y, 1);
        _sub = StartTask(FadeAfter(SubSeconds, SubMessage, SubBG));
        _nextTime = Clock.RealNow + Spacing;
    }

    public void CloseMainMessage() => Close(ref _main, MainMessage, MainBG);

    public void CloseSubMessage() => Close(ref _sub, SubMessage, SubBG);

    protected override void OnCreated()
    {
        CloseMainMessage();
        CloseSubMessage();
        this.Hear(NetworkEventDispatcher.GetInstance().ScReceiveChatMsgEvent, OnScReceiveChatMsgEvent);
        this.Hear(UIEventDispatcher.GetInstance().ChangeScreenEvent, _ => MakeRoomForBattle());
    }

    /// <summary>Whoever opens a window meanwhile finds the main line again behind it.</summary>
    protected override void OnFrame()
    {
        if (_main is null)
            return;
        var hasRoom = HasMainRoom;
        MainMessage.Object.SetActive(hasRoom);
        MainBG.Object.SetActive(hasRoom);
    }

    /// <summary>What was announced before a battle would cover it.</summary>
    void MakeRoomForBattle()
    {
        if (!Tables.IsBattleShown())
            return;
        CloseMainMessage();
        CloseSubMessage();
    }

    void Show(bool isMain, VoUdChatMsg msg)
    {
        if (isMain)
            ShowMainMessage(msg);
        else
            ShowSubMessage(msg);
    }

    IEnumerator<IWait?> ShowLater(bool isMain, VoUdChatMsg msg, Func<bool>? isTrue)
    {
        do
        {
            do
                yield return null;
            while (MustWait(isMain));
            if (_nextTime - Clock.RealNow is var wait and > 0)
            {
                _nextTime += Spacing;
                yield return Wait.Seconds(wait);
            }
        }
        while (MustWait(isMain)); // a battle may have begun meanwhile
        if (isTrue?.Invoke() != false)
            Show(isMain, msg);
    }

    IEnumerator<IWait?> FadeAfter(double seconds, params Widget[] line)
    {
        foreach (var widget in line)
            widget.Alpha = 1;
        for (; seconds > 0; seconds -= line[0].Object.ActiveSelf ? Clock.Delta : 0)
            yield return null;
        foreach (var widget in line)
            TweenAlpha.Begin(widget.Object, FadeSeconds, 0);
        _main = _sub = null;
    }

    static void Close(ref Routine? task, params Widget[] line)
    {
        task?.Stop();
        task = null;
        foreach (var widget in line)
        {
            widget.Object.Get<TweenAlpha>()?.Pause();
            widget.Alpha = 0;
        }
    }
}
