/*
 * Listens for both clicks and presses on its own object, and OnAction decides which of them opens
 * the shared SimpleDescPopup. Each opening looks the text keys up afresh and adds a heading only
 * where the subclass supplies one. A click starts the closing delay at once, while a press keeps
 * the tooltip until release.
 */
namespace Tamberlow.UI;

/// <summary>Gives any object a tooltip, on press or on click, without code. Its texts are keys.</summary>
public abstract class ShowDescPopupOnBase : Component, IOnClickEventHandler
{
    public enum Trigger
    {
        OnClick,
        OnPress,
    }

    public Trigger OnAction = Trigger.OnPress;
    /// <summary>
    /// Counts for clicks only; after a release SimpleDescPopup.Press works out the delay, at least
    /// 0.5 seconds.
    /// </summary>
    public float CloseAfterSec = 0.5f;
    public SimpleDescPopup.Content Body = new();

    protected virtual SimpleDescPopup.Content? Heading => null;

    public void OnClickEvent(SceneObject go)
    {
        if (OnAction != Trigger.OnClick)
            return;
        Open();
        SimpleDescPopup.Instance?.Close(CloseAfterSec);
    }

    public void OnPressEvent(SceneObject? go, bool press)
    {
        if (OnAction != Trigger.OnPress)
            return;
        if (press)
            Open();
        else
            SimpleDescPopup.Press(Object, pressed: false, null);
    }

    protected override void OnFirstFrame()
    {
        Object.OnClick(OnClickEvent);
        Object.OnPress(OnPressEvent);
    }

    void Open() => SimpleDescPopup.Instance?.Open(Object, Localised(Body), Heading is { } title ? Localised(title) : null);

    /// <summary>
    /// Builds a new Content, so the fields keep their keys for the next opening.
    /// </summary>
    static SimpleDescPopup.Content Localised(SimpleDescPopup.Content content) => new(L10N.GetLang(content._text, true), content._pivot);
}

public sealed class ShowBodyOnlyDescPopupOn : ShowDescPopupOnBase;

public sealed class ShowTitleBodyDescPopupOn : ShowDescPopupOnBase
{
    public SimpleDescPopup.Content Title = new("", Pivot.Left);

    public ShowTitleBodyDescPopupOn() => Body._pivot = Pivot.Left;

    protected override SimpleDescPopup.Content Heading => Title;
}
