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
        if (settings.LastUpdatedVersion != App.Version)
        {
            settings.LastUpdatedVersion = App.Version;
            ShowUpdateNoticePopup();
        }
        if (settings.IsBuildingUpgraded)
        {
            settings.IsBuildingUpgraded = false;
            CheckNewFeaturePopup();
        }
    }
}
