namespace Tamberlow.UI;

/// <summary>The banner of an event in the shop's window.</summary>
public partial class EventBannerBase : Component
{
    public VoUdEventBanner? targetEvent;

    public virtual void SetEvent(VoUdEventBanner banner) => targetEvent = banner;
}
