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
        if (settings.IsBuildingUpgraded)
        {
            settings.IsBuildingUpgraded = false;
            CheckNewFeaturePopup();
        }
    }
}
