namespace Tamberlow.Core;

// What the player is told on arriving in the city.
public sealed partial class VMController
{
    public void ShowUpdateNoticePopup()
    {
        ClosePopups();
        if (UpdateNoticePopup is { } news)
            BasePopup.OpenPopupQueued(news);
    }

    void OfferNotices()
    {
        if (TutorialChecker.CheckStartAny())
            return;
        var settings = GameConfig.GetInstance();
        var known = settings.LastUpdatedVersion;
        settings.LastUpdatedVersion = App.Version;
        if (known != App.Version && known.Length > 0) // to a newcomer everything is new
            ShowUpdateNoticePopup();
        TellKeptNews();
    }

    /// <summary>Tells what a new level has opened as soon as neither the guide nor a building's window is in the way.</summary>
    public void TellKeptNews()
    {
        var settings = GameConfig.GetInstance();
        if (!settings.IsBuildingUpgraded || Object.GetBelow<TutorialPopup>() is not null || Object.GetBelow<VMLargePopup>() is not null)
            return;
        settings.IsBuildingUpgraded = false;
        CheckNewFeaturePopup();
    }
}
