/*
 * Keeps the set of finished tutorial ids, merged from two sources: the comma-separated ids in this
 * device's preferences and the bits of the tutorial index held by Player. LoadTutorialProgress
 * rebuilds the set, so Player must be filled first, as the preference key is built from its id
 * too. UpdateTutorialProgress adds a finished row, saves the set here and reports rows with a
 * saveId to the server.
 */
using System.Globalization;

namespace Tamberlow.Data;

/// <summary>Which parts of the tutorial are done. The server keeps the main steps, this device the rest.</summary>
public sealed partial class UserDataManager
{
    public HashSet<int>? UserTutorial = [];

    string TutorialKey => string.Create(CultureInfo.InvariantCulture, $"{UserChannelIdx}_{(long)Player.GetOwnerPlayerID()}");

    public bool IsTutorialCleared(int id) => UserTutorial?.Contains(id) ?? false;

    public void LoadTutorialProgress()
    {
        UserTutorial = [];
        SetTutorialProgress(Preferences.GetText(TutorialKey));
        foreach (var row in Tables.GetAllTutorial())
        {
            // The shift comes before the mask: index 5 (binary 101) clears the rows with saveId 0
            // and 2, but not 1.
            if (row.saveId >= 0 && (Player.GetTutorialIndex() >> row.saveId & 1) == 1)
                Clear(row);
        }
    }

    public void SetTutorialProgress(string status)
    {
        foreach (var part in status.Split(','))
        {
            // Empty or unreadable parts are skipped, so an empty text adds nothing.
            if (int.TryParse(part, CultureInfo.InvariantCulture, out var id))
                (UserTutorial ??= []).Add(id);
        }
    }

    /// <summary>A tutorial is finished, or was skipped.</summary>
    public void UpdateTutorialProgress(VoGdTutorial row, int skip)
    {
        if (row.selfClearDisabled)
            return;
        Clear(row);
        SaveTutorialProgress(0);
        if (row.saveId < 0)
            return;
        Server.SendPlayer.CsTutorialIndex(row.saveId, skip != 0);
        if (row is { id: 15, saveId: 7 })
            AnalyticsEvent.InitialTutorialComplete();
    }

    public void SaveTutorialProgress(int resetOnSave)
    {
        // A null set leaves the stored text as it was.
        if (UserTutorial is null)
            return;
        Preferences.Set(TutorialKey, string.Join(',', UserTutorial));
        if (resetOnSave != 0)
            UserTutorial = null;
    }

    void Clear(VoGdTutorial row)
    {
        (UserTutorial ??= []).Add(row.id);
        // Related ids are added as they are; the relations of those rows are not followed.
        SetTutorialProgress(row.relatedIds);
    }
}
