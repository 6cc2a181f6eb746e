namespace Tamberlow.Kit;

/// <summary>Missions and errands as the server would tell of them.</summary>
public sealed class MissionSamples : Component
{
    const int Story = 0, Goal = 1, Daily = 2;

    static NetReciveQuest Replies => SMReceiveManager.GetInstance().netReciveQuest;

    VMissionTap Page => Object.GetBelow<VMissionTap>()!;

    /// <summary>Some missions can be collected, some were, most run.</summary>
    public void Open()
    {
        Object.Get<VMFullsizePopup>()!.OpenLargePopup((int)TabIdx.MissionTap);
        var quests = Tables.GetAllEQuest().GroupBy(quest => quest.GetEQuestTypeID()).ToDictionary(kind => kind.Key, kind => kind.ToArray());
        var daily = quests[Daily].GroupBy(quest => quest.EQuestGroupID).Select(rows => rows.Last(row => row.Level <= 24)).ToArray();
        Replies.ScQuestInfo(new()
        {
            { "1", new NetArray([
                .. quests[Story].Take(24).Select(quest => Report(quest, 1, isClaimed: true)),
                Report(quests[Story][24], 0.5), Report(quests[Goal][1], 1), Report(quests[Goal][5], 0.4),
                .. daily.Select((quest, i) => Report(quest, i % 4 == 0 ? 1 : 0.3, isClaimed: i == 4))]) },
        });
    }

    /// <summary>Everything was collected.</summary>
    public void OpenEmpty()
    {
        User.Quest._quest._questList.Clear();
        Object.Get<VMFullsizePopup>()!.OpenLargePopup((int)TabIdx.MissionTap);
    }

    /// <summary>Three errands: "accepted victories today", the place of the accepted one or -1, how far it is, and how many were done today.</summary>
    public void OpenSenate(string state)
    {
        if (Array.ConvertAll(state.Split(' '), int.Parse) is not [var accepted, var victories, var today])
            return;
        User.Player._player.Level = Tables.GetLargePopConfigData((int)TabIdx.MissionHardTap)!.Level;
        Object.Get<VMFullsizePopup>()!.OpenLargePopup((int)TabIdx.MissionHardTap);
        Replies.ScSenateQuestInfo(new()
        {
            { "Q1", today }, { "Q3", accepted }, { "Q4", 5 },
            { "Q2", new NetArray([Errand(5, 6, accepted > 0 ? victories : 0, 4045), Errand(2, 4, 0, 4034), Errand(16, 3, 0, 2054)]) },
        });
        Replies.ScQuestInfo(new() { { "1", new NetArray() } });
    }

    /// <summary>Chooses a row by its place.</summary>
    public void Choose(int place) => Page.OnClickEvent(Page._dragListTab.GetButtons()[place - 1].Object);

    /// <summary>Presses a button of the page.</summary>
    public void Press(string name) => Object.GetAllBelow<PointerListener>().Find(listener => listener.Object.Name == name)!.Click();

    static NetObject Report(VoGdQuest quest, double share, bool isClaimed = false) =>
        new() { { "1", quest.idx }, { "2", (int)(quest.TargetCount * share) }, { "3", isClaimed ? VoUdQuestObject.Done : VoUdQuestObject.Open } };

    static NetObject Errand(int quest, int level, int victories, int item) => new() { { "Q1", quest }, { "Q2", level }, { "Q3", victories }, { "Q4", item } };
}
