namespace Tamberlow.UI;

/// <summary>The banner of an event in the shop's window.</summary>
public class EventBannerBase : EventBase;

/// <summary>The banner of a season's event.</summary>
public sealed class SeasonEventBanner : EventBannerBase
{
    public SeasonEventSign _sign = null!;

    public override void SetEvent(VoUdEventBanner eventBanner)
    {
        base.SetEvent(eventBanner);
        _sign.Show(eventBanner);
    }
}
