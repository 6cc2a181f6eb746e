namespace Tamberlow.UI;

/// <summary>A page of the settings. Whenever it is shown, it shows what is set now.</summary>
public abstract class OptionContentBase : Component
{
    /// <summary>The window of the page; it cannot be without one.</summary>
    protected VOptionPopup? holder;

    /// <summary>Whether the page has an entry, and whether that can be pressed.</summary>
    public virtual bool IsVisible => true;
    public virtual bool IsAvailable => true;

    public abstract void Initialize();

    public virtual void OnClickEvent(SceneObject go) => AudioManager.Instance.PlayUISound(Object, "Click_General");

    protected override void OnCreated()
    {
        Object.OnAnyClick(OnClickEvent);
        FindHolder();
    }

    protected override void OnParentChanged() => FindHolder();

    protected override void OnShown()
    {
        if (holder is not null)
            Initialize();
    }

    void FindHolder()
    {
        if (Object.Parent is null)
            return;
        holder = Object.GetAbove<VOptionPopup>();
        if (holder is null)
            Object.Destroy();
    }
}
