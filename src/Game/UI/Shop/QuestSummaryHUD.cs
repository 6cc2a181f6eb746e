/*
 * Keeps a short list of running quests on the screen, main ones before daily ones. Quest events
 * and showing only set a flag, and the next late frame rebuilds the list once, however many events
 * came in. A press on the toggle switches between the closed and the open list and rebuilds at
 * once.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The quests that matter most just now.</summary>
public sealed class QuestSummaryHUD : Component
{
    const int OpenSlots = 5, ClosedSlots = 2, LastDailyQuest = 2001;

    public SceneObject Root = null!;

    /// <summary>Its size is the ground's.</summary>
    public LayoutArea Window = null!;
    public Sprite ToggleIcon = null!, Background = null!;
    public BoxCollider Toggle = null!;
    public BtnQuestHUD[] QuestBtns = [];

    /// <summary>Quests change several times in a frame when the player comes home.</summary>
    bool _isOld;

    public bool IsOpen { get; private set; }

    void UpdateUI()
    {
        var store = User.Quest;
        // Progress is compared as a whole number, so quests that differ only in the fraction fall
        // through to UIOrder. False sorts before true, which puts LastDailyQuest behind its
        // equals.
        var main = Sort(store.GetMainQuestList()).ToList();
        var daily = Sort(store.GetDailyQuestList()).ToList();
        // Closed, one main quest leaves the second slot to a daily one; with three main and four
        // daily quests that gives 1 + 1, and open 2 + 3.
        var shownMain = main.Take(IsOpen || daily.Count == 0 ? 2 : 1);
        var shown = shownMain.Concat(daily).Take(IsOpen ? OpenSlots : ClosedSlots).ToList();
        for (var i = 0; i < QuestBtns.Length; i++)
        {
            QuestBtns[i].Object.SetActive(i < shown.Count);
            if (i < shown.Count)
                QuestBtns[i].SetQuest(shown[i]);
        }
        Root.SetActive(shown.Count > 0);
        Toggle.Object.SetActive(main.Count + daily.Count > ClosedSlots);
        ToggleIcon.Object.Angles = new Vector3(0, 0, IsOpen ? 180 : 0);
        Layout.Rebuild(Root);
    }

    public void OnClickEvent(SceneObject go)
    {
        IsOpen = !IsOpen;
        UpdateUI();
    }

    protected override void OnCreated()
    {
        Toggle.Object.OnClick(OnClickEvent);
        this.Hear(QuestEventDispatcher.GetInstance().OnQuestUpdateEvent, () => _isOld = true);
    }

    protected override void OnShown() => _isOld = true;

    protected override void OnLateFrame()
    {
        if (_isOld)
            UpdateUI();
        _isOld = false;
        // Read after the rebuild, so that the ground fits the new list in the same frame.
        var size = new Vector3(Window.Size, 1);
        if (Background.Object.Scale != size)
            Background.Object.Scale = size;
    }

    /// <summary>Running quests, those that are nearly done first.</summary>
    static IEnumerable<VoUdQuestObject> Sort(List<VoUdQuestObject> quests) => quests
        .Where(quest => quest.progressStatus == VoUdQuestObject.Open && !quest.isClaimed && ListedQuests.IsListed(quest))
        .OrderByDescending(quest => (int)BtnQuestHUD.ProgressOf(quest))
        .ThenBy(quest => quest.eobj.UIOrder)
        .ThenBy(quest => quest.eobj.idx == LastDailyQuest)
        .ThenBy(quest => quest.count < quest.eobj.TargetCount);
}
