namespace Tamberlow.UI;

/// <summary>A popup of the game. Popups that come unasked wait in one queue, by rank, until they may be shown.</summary>
public abstract class BasePopup : Component, IClosablePopup, IBackableUI
{
    /// <summary>Whoever was about to click elsewhere needs so long to see what has come between.</summary>
    const double Surprise = 0.6;

    static readonly List<BasePopup> Waiting = [];

    public bool DestroyOnClose;

    /// <summary>For popups that wire themselves once, however often they are prepared.</summary>
    protected bool isInitialzed;

    /// <summary>The rank in the waiting queue; the highest is shown first.</summary>
    public int priority;

    int _rank;

    /// <summary>The frame in which it came unasked; until the next one nobody has seen it.</summary>
    long _cameAt = -1;
    bool _isOpen;

    /// <summary>The news for which it has made room.</summary>
    BasePopup? _news;

    /// <summary>The player agreed. Closing the popup removes all listeners.</summary>
    public event Action? PopupConfirmEvent;

    /// <summary>Whether the popup stays when the view is cleared for another screen or window.</summary>
    public virtual bool SurvivesScreens => false;

    /// <summary>Whether popups that come unasked wait for this one's end: it is a question, or it must not be interrupted.</summary>
    public virtual bool KeepsNewsWaiting => false;

    /// <summary>Whether the view is cleared for something else. Nobody is asked then whether he wants to close what he has begun.</summary>
    protected static bool IsClearing { get; private set; }

    /// <summary>The depth at which popups of its kind begin; see <see cref="ShownPopups"/>.</summary>
    protected virtual float Kind => ShownPopups.Windows;

    /// <summary>What would make room for news.</summary>
    static BasePopup? Current => ShownPopups.Popups.LastOrDefault(popup => popup._isOpen);

    public static bool MustNewsWait => ShownPopups.IsFarewell || ShownPopups.Popups.Any(popup => popup.KeepsNewsWaiting);

    /// <summary>Whoever writes would answer with the next stroke what he has not read.</summary>
    public static bool IsPlayerWriting => InputField.Focused is { Text.Length: > 0 };

    /// <summary>Whether nothing may come unasked now.</summary>
    public static bool IsPlayerBusy => MustNewsWait || IsPlayerWriting || Tables.IsBattleShown() || VMCity.GetInstance() is { IsPointingOut: true };

    /// <summary>Makes a popup from a template, to be filled and opened; closing destroys it.</summary>
    public static BasePopup CreatePopup(string path)
    {
        var popup = Prefabs.Create<BasePopup>(path, VMControllerBase.GetInstance()?.Object);
        popup.DestroyOnClose = true;
        return popup;
    }

    /// <summary>Shows a popup now, or lets it wait if a battle, a question or one of a higher rank stands before it.</summary>
    public static void OpenPopupQueued(BasePopup delayed, int topPriorty = 0)
    {
        var current = Current;
        if (delayed == current)
            return;
        if (IsPlayerBusy || ((Head() ?? current) is { } first && delayed.priority < first.priority))
        {
            Delay(delayed, delayed.priority);
            return;
        }
        if (current is not null)
        {
            Delay(current, current.priority);
            current._news = delayed;
        }
        delayed._cameAt = Clock.Frame;
        delayed.OpenPopup();
        Haste.Protect(delayed.Object, Surprise);
    }

    /// <summary>Lets a popup wait behind all that have a rank.</summary>
    public static void SetDelayedPopup(BasePopup delayed) => Delay(delayed, 0);

    /// <summary>Offers the next waiting popup again. One that had made room for news comes back as it was.</summary>
    public static void OpenDelayedPopup()
    {
        if (Head() is not { } next || IsPlayerBusy)
            return;
        Waiting.Remove(next);
        if (next._news is not null)
            next.ComeBack();
        else
            OpenPopupQueued(next);
    }

    /// <summary>Clears the view. News that nobody has seen yet goes on waiting.</summary>
    public static void CloseAll()
    {
        IsClearing = true;
        try
        {
            foreach (var popup in ShownPopups.Popups.Concat(Waiting.FindAll(popup => popup._news is not null)).Where(popup => !popup.SurvivesScreens).ToArray())
                if (popup._cameAt == Clock.Frame)
                    Delay(popup, popup.priority);
                else
                    popup.ClosePopup(false);
        }
        finally
        {
            IsClearing = false;
        }
    }

    public virtual void OpenPopup()
    {
        _isOpen = true;
        if (Object.ActiveInHierarchy)
            ShownPopups.BringToFront(Object, Kind);
        else
            Object.SetActive(true);
    }

    public virtual void ClosePopup(bool ondestroy)
    {
        PopupConfirmEvent = null;
        var wasShown = Object.ActiveInHierarchy;
        _isOpen = false;
        _news = null;
        Waiting.Remove(this);
        if (ondestroy || IsDestroyed)
            return;
        Object.SetActive(false);
        if (DestroyOnClose)
            Object.Destroy();
        if (!wasShown || IsClearing || Tables.IsInBattle())
            return;
        ShowNext();
        if (!KeepsNewsWaiting && ShownPopups.IsEmpty)
            TutorialChecker.CheckAll(0); // the guide leads nobody on who is still reading
    }

    /// <summary>Closes it because its reason has gone. Whoever was about to answer does not press what lies behind.</summary>
    public void Vanish()
    {
        if (Object.Parent is { } view)
            Haste.Protect(view);
        ClosePopup(false); // news that has waited for its end protects itself for longer
    }

    /// <summary>The place where a popup wires its buttons.</summary>
    public virtual void AddEvent() { }

    public virtual bool OnBack()
    {
        ClosePopup(false);
        return true;
    }

    public void PopupConfirmEventAction() => PopupConfirmEvent?.Invoke();

    /// <summary>Brings out what has waited for this popup's end.</summary>
    protected virtual void ShowNext() => OpenDelayedPopup();

    protected override void OnShown() => ShownPopups.Enter(Object, Kind);

    protected override void OnHidden() => ShownPopups.Leave(Object);

    protected override void OnFirstFrame()
    {
        if (Camera.Main is { } camera)
            Object.WorldPosition = camera.Object.WorldPosition with { Z = Object.WorldPosition.Z };
        Object.GetBelow<PopupBlackoutBackground>(includeInactive: true)?.Object.SetActive(true);
    }

    protected override void OnDestroyed() => ClosePopup(true);

    static void Delay(BasePopup popup, int rank)
    {
        popup.Object.SetActive(false);
        popup._rank = rank;
        Waiting.Remove(popup);
        Waiting.Add(popup);
    }

    void ComeBack()
    {
        _news = null;
        Object.SetActive(true);
    }

    /// <summary>The popup that would be shown next; those that were destroyed while they waited are dropped.</summary>
    static BasePopup? Head()
    {
        if (Waiting.Count == 0)
            return null;
        Waiting.RemoveAll(popup => popup.IsDestroyed);
        return Waiting.Where(popup => !HasNews(popup)).MaxBy(popup => popup._rank);

        // More news may have interrupted the first.
        static bool HasNews(BasePopup popup) => popup._news is { } news && (news.Object.ActiveSelf || Waiting.Contains(news));
    }
}

/// <summary>A popup that is only shown and hidden.</summary>
public class SimpleSetActivePopup : BasePopup;
