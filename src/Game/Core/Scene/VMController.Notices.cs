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

    /// <summary>The player has not been asked for a nation since the last arrival.</summary>
    bool _asksForNation;

    void OfferNotices()
    {
        _asksForNation = true;
        if (TutorialChecker.CheckStartAny())
            return;
        var settings = GameConfig.GetInstance();
        var known = settings.LastUpdatedVersion;
        settings.LastUpdatedVersion = Installation.Version;
        if (known != Installation.Version && known.Length > 0) // to a newcomer everything is new
            ShowUpdateNoticePopup();
        TellKeptNews();
    }

    /// <summary>Whoever is in the city sees the hall rise before he reads what that has brought.</summary>
    public void TellNewLevel()
    {
        if (VMCity.GetInstance() is null)
            CheckNewFeaturePopup();
        else
            GameConfig.GetInstance().IsBuildingUpgraded = true;
    }

    /// <summary>Tells what a new level has opened, and asks for a nation, as soon as neither the guide nor a window is in the way.</summary>
    public void TellKeptNews()
    {
        var settings = GameConfig.GetInstance();
        if (!settings.IsBuildingUpgraded && !_asksForNation)
            return;
        if (VMLargePopup.Instance is { Object.ActiveInHierarchy: true } || VMFullsizePopup.Instance is { Object.ActiveInHierarchy: true }
            || ShownPopups.Popups.Any(popup => popup is TutorialPopup) || VMCity.GetInstance() is { IsNewsEarly: true })
            return;
        if (settings.IsBuildingUpgraded)
        {
            settings.IsBuildingUpgraded = false;
            CheckNewFeaturePopup();
        }
        if (_asksForNation && Tables.CurrentScreen == (int)ScType.City)
            AskForNation();
    }

    /// <summary>Asks those who may choose a nation and have not yet, behind all that is open.</summary>
    public void AskForNation()
    {
        if (!SelectFactionPopup.IsDue || Object.GetBelow<SelectFactionPopup>(includeInactive: true) is not { } question)
            return;
        _asksForNation = false;
        BasePopup.OpenPopupQueued(question);
    }
}
