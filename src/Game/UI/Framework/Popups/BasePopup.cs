using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A popup of the game. Popups that come unasked wait in one queue, by rank, until they may be shown.</summary>
public abstract class BasePopup : Component, IClosablePopup, IBackableUI
{
    /// <summary>In front of the heads-up display, behind messages.</summary>
    const float UsualDepth = -50;

    /// <summary>Popups that are made stand in front of the windows and behind messages.</summary>
    const float DepthOfMade = -50;

    static readonly PriorityQueue<BasePopup, int> Waiting = new();
    static BasePopup? _current;

    public bool DestroyOnClose;

    /// <summary>For popups that wire themselves once, however often they are prepared.</summary>
    protected bool isInitialzed;

    /// <summary>The rank in the waiting queue; the highest is shown first.</summary>
    public int priority;

    /// <summary>The player agreed. Closing the popup removes all listeners.</summary>
    public event Action? PopupConfirmEvent;

    static BasePopup? Current => _current is { IsDestroyed: false, Object.ActiveInHierarchy: true } ? _current : null;

    /// <summary>Makes a popup from a template, to be filled and opened; closing destroys it.</summary>
    public static BasePopup CreatePopup(string path)
    {
        var popup = Prefabs.Create<BasePopup>(path, VMControllerBase.GetInstance()?.Object);
        popup.DestroyOnClose = true;
        if (popup.Object.Position.Z == 0)
            popup.Object.Position = popup.Object.Position with { Z = UsualDepth };
        return popup;
    }

    /// <summary>Shows a popup now, or lets it wait if one of a higher rank stands before it.</summary>
    public static void OpenPopupQueued(BasePopup delayed, int topPriorty = 0)
    {
        if (delayed == Current)
            return;
        if ((Head() ?? Current) is { } first && delayed.priority < first.priority)
        {
            Delay(delayed, delayed.priority);
            return;
        }
        if (Current is { } displaced)
            Delay(displaced, displaced.priority);
        delayed.OpenPopup();
        _current = delayed;
    }

    /// <summary>Lets a popup wait behind all that have a rank.</summary>
    public static void SetDelayedPopup(BasePopup delayed) => Delay(delayed, 0);

    /// <summary>Offers the next waiting popup again.</summary>
    public static void OpenDelayedPopup()
    {
        if (Head() is not null)
            OpenPopupQueued(Waiting.Dequeue());
    }

    public virtual void OpenPopup()
    {
        _current = this;
        Object.SetActive(true);
    }

    public virtual void ClosePopup(bool ondestroy)
    {
        PopupConfirmEvent = null;
        var wasShown = Object.ActiveInHierarchy;
        if (_current == this)
            _current = null;
        if (ondestroy || IsDestroyed)
            return;
        Object.SetActive(false);
        if (DestroyOnClose)
            Object.Destroy();
        if (wasShown && !GameDataManager.GetInstance().IsInBattle())
            ShowNext();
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
    protected virtual void ShowNext()
    {
        if (Current is null)
            OpenDelayedPopup();
    }

    protected override void OnShown() => L10N.SetLang(Object, false);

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
        Waiting.Enqueue(popup, int.MaxValue - rank);
    }

    /// <summary>The popup that would be shown next; those that were destroyed while they waited are dropped.</summary>
    static BasePopup? Head()
    {
        while (Waiting.TryPeek(out var popup, out _))
        {
            if (!popup.IsDestroyed)
                return popup;
            Waiting.Dequeue();
        }
        return null;
    }
}

/// <summary>A popup that is only shown and hidden.</summary>
public class SimpleSetActivePopup : BasePopup;
