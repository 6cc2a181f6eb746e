using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// All that is open. Whatever opens stands before what was open, so that it is seen and pressed first, and the back key
/// closes it first.
/// </summary>
public static class ShownPopups
{
    /// <summary>The depths at which each kind begins. The guide speaks over windows, and questions are asked over the guide.</summary>
    public const float Windows = -30, Guide = -1000, Questions = -1100, Quitting = -2200;

    /// <summary>How deep one of them may be, its buttons and effects included.</summary>
    const float Room = 50;

    static List<SceneObject> Shown => UIEventDispatcher.GetInstance().PopupList;

    public static bool IsEmpty => !Shown.Exists(popup => popup.ActiveInHierarchy);

    /// <summary>
    /// Whether something lies over the game's picture. The guide alone does not, as long as he only talks about what is seen; his
    /// shade does.
    /// </summary>
    public static bool AreWindowsOpen => Shown.Exists(popup => popup.ActiveInHierarchy && popup.Get<TutorialPopup>() is not { HasShade: false });

    /// <summary>Whether the player is asked if he wants to leave.</summary>
    public static bool IsFarewell => Shown.Exists(popup => popup.ActiveInHierarchy && popup.Get<EndMsgPopup>() is not null);

    /// <summary>The open popups, the latest last.</summary>
    public static IEnumerable<BasePopup> Popups => Shown.Where(popup => popup.ActiveInHierarchy).Select(popup => popup.Get<BasePopup>()).OfType<BasePopup>();

    /// <summary>What popups do whenever they appear: speak the player's language, stand in the list and in front.</summary>
    public static void Enter(SceneObject popup, float kind = Windows)
    {
        L10N.SetLang(popup, false);
        BringToFront(popup, kind);
        if (kind == Guide) // he points at things where they are
            return;
        TurnPage(popup);
        Rise(popup);
    }

    /// <summary>A window comes up from what lies behind it, in less time than it is kept from being pressed.</summary>
    static void Rise(SceneObject popup)
    {
        const float Time = 0.2f, Far = 0.9f;
        if (IsPage(popup) || popup.Get<Tween>() is null && popup.Scale != Vector3.One || popup.Get<Tween>() is { PlaysWhenShown: true })
            return;
        var rise = Tween.Begin<TweenScale>(popup, Time);
        rise.From = new(Far, Far, 1);
        rise.To = Vector3.One;
        rise.Curve = Curve.EaseOutBack;
        popup.Scale = rise.From;
    }

    public static void BringToFront(SceneObject popup, float kind = Windows)
    {
        SimpleDescPopup.Instance?.Close(0); // it explains what lies behind now
        if (IsPage(popup))
            return;
        Shown.RemoveAll(other => other == popup || !other.ActiveInHierarchy);
        // A window never passes the guide, however many there are.
        var front = kind;
        foreach (var other in Shown)
            if (kind < Guide || Depth(other) > Guide)
                front = Math.Min(front, Depth(other));
        popup.WorldPosition = popup.WorldPosition with { Z = (front - Room) * Tamberlow.Engine.Screen.RootScale };
        Shown.Add(popup);
        Haste.Protect(popup);
    }

    public static void Leave(SceneObject popup)
    {
        Shown.Remove(popup);
        if (popup.Get<TutorialPopup>() is null)
            TurnPage(popup);
    }

    /// <summary>What stands in no shade comes and goes gently all the same.</summary>
    static void TurnPage(SceneObject popup)
    {
        const float Time = 0.25f;
        if (!IsPage(popup) && popup.GetBelow<PopupBlackoutBackground>(includeInactive: true) is null)
            VMController.GetInstance()?.GrowOutOfLast(Time);
    }

    /// <summary>Hides all popups but one, to be shown again later as they are.</summary>
    public static List<BasePopup> HideOthers(SceneObject except)
    {
        List<BasePopup> others = [.. Popups.Where(popup => popup.Object != except && !popup.KeepsNewsWaiting)];
        others.ForEach(popup => popup.Object.SetActive(false));
        return others;
    }

    /// <summary>Some popups are pages of a window too: there they cover nothing, and stay where they are.</summary>
    static bool IsPage(SceneObject popup) => popup.Parent?.GetAbove<IClosablePopup>() is not null && popup.GetBelow<PopupBlackoutBackground>() is null;

    static float Depth(SceneObject popup) => popup.WorldPosition.Z / Tamberlow.Engine.Screen.RootScale;
}
