namespace Tamberlow.UI;

/// <summary>A page of the shop. One that belongs to an event comes and goes with it.</summary>
public abstract class ShopContentBase : BasePopup
{
    /// <summary>Tells how long the event lasts.</summary>
    public Label? lbTimeRemainEvent;
    public int eventId;
    public bool forceOff;

    /// <summary>Whether the shop has this page now.</summary>
    public virtual bool IsVisible => !forceOff && (eventId <= 0 || DaoUdEventBanner.IsEventVisible(eventId));

    protected VShoppingPopup? shoppingPopup => Object.GetAbove<VShoppingPopup>();

    /// <summary>Once a second while the page is shown.</summary>
    public virtual void UpdateTimer()
    {
        if (User.EventBanner.GetEvent(eventId) is { } running)
            lbTimeRemainEvent?.Text = CommonUtil.SecondsToStringFlexible(running.endTime - Clock.UtcNow, "Day");
    }

    /// <summary>The back key closes the shop, not its page.</summary>
    public override bool OnBack() => false;

    protected override void OnCreated() => this.Hear(TimerController.OnUpdate, () =>
    {
        if (Object.ActiveInHierarchy)
            UpdateTimer();
    });

    protected override void OnShown()
    {
        base.OnShown();
        UpdateTimer();
    }

    /// <summary>The shop stays open when its page changes.</summary>
    protected override void ShowNext() { }
}
