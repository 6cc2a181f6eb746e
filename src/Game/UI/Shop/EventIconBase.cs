namespace Tamberlow.UI;

/// <summary>The icon of an event on the heads-up display.</summary>
public partial class EventIconBase : Component
{
    public VoUdEventBanner? targetEvent;

    public virtual void SetEvent(VoUdEventBanner banner) => targetEvent = banner;
}
