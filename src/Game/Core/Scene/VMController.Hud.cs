namespace Tamberlow.Core;

// The heads-up display and what it opens.
public sealed partial class VMController
{
    /// <summary>The player has read what this level has opened. It is kept, for he may leave before he has read the next.</summary>
    static int ToldLevel
    {
        get => GameConfig.GetToldLevel(User.Player.GetOwnerPlayerID());
        set => GameConfig.SetToldLevel(User.Player.GetOwnerPlayerID(), value);
    }

    /// <summary>Announces a text over the screen; one that had to wait only if it is still true.</summary>
    public void TopMessage(bool isMain, string text, Func<bool>? isTrue = null) =>
        Object.GetBelow<VUIScreenMessage>(includeInactive: true)?.ShowMessage(isMain, new VoUdChatMsg { ShowingMsg = text }, isTrue);

    /// <summary>Takes away what was announced, for a screen that needs its room.</summary>
    public void EndTopMessage() => Object.GetBelow<VUIScreenMessage>()?.CloseMainMessage();

    /// <summary>Tells what the levels have opened that the player has reached meanwhile; away from the city it is kept for the next arrival there.</summary>
    public bool CheckNewFeaturePopup()
    {
        var level = User.Player.GetLevel();
        var first = Math.Min(ToldLevel + 1, level);
        var levels = Enumerable.Range(first, level - first + 1).ToArray();
        var buildings = levels.SelectMany(Tables.GetImportantBuildingUnlocked)
            // The first level comes with the building.
            .Where(building => VMLargePopup.Instance?.HasShown(building.Idx) != true && User.Building.GetBuildingLevel(building.Idx) < 2).ToList();
        var features = levels.SelectMany(Tables.GetFeaturesUnlocked).Where(feature => !HoldsOne(feature)).ToList();
        if (buildings.Count + features.Count == 0 || Object.GetBelow<NewFeaturePopup>(includeInactive: true) is not { } news)
        {
            ToldLevel = level;
            return false;
        }
        if (Tables.CurrentScreen != (int)ScType.City)
        {
            GameConfig.GetInstance().IsBuildingUpgraded = true;
            return false;
        }
        ToldLevel = level;
        GameConfig.GetInstance().IsBuildingUpgraded = false; // told now, whatever was kept for later
        news.Initialize(buildings, features);
        BasePopup.OpenPopupQueued(news);
        return true;
    }

    /// <summary>Who came upon the farms by himself and took one needs no news of them.</summary>
    static bool HoldsOne(VoGdLevelLimit feature) => feature.FeatureName switch
    {
        nameof(FeatureLevelLimit.FARM) => User.ResourceProduct.GetOwnFarmList().Count > 0,
        nameof(FeatureLevelLimit.MINE) => User.ResourceProduct.GetOwnMineList().Count > 0,
        _ => false,
    };

    /// <summary>Tells what happened while the player was away, if anything did.</summary>
    public void OpenSummaryPopup(SummaryPopupInfo summaryInfo)
    {
        if (summaryInfo.IsEmpty || Object.GetBelow<VSummaryPopup>(includeInactive: true) is not { } summary)
            return;
        summary.SetSummary(summaryInfo);
        BasePopup.OpenPopupQueued(summary);
    }

    public void ShowShopPopup(int idx, bool savePreviousPopup) => InPlaceOfOthers<VShoppingPopup>()?.OpenPopup(idx, savePreviousPopup);

    public void ShowAttendancePopup() => InPlaceOfOthers<AttendancePopup>()?.OpenPopup();

    public void ShowRoulettePopup() => InPlaceOfOthers<RoulettePopup>()?.OpenPopup();

    T? InPlaceOfOthers<T>() where T : BasePopup
    {
        ClosePopups();
        return Object.GetBelow<T>(includeInactive: true);
    }
}
