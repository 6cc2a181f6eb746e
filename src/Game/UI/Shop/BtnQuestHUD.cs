using System.Globalization;

namespace Tamberlow.UI;

/// <summary>A quest on the heads-up display, with how far it is.</summary>
public sealed class BtnQuestHUD : Component
{
    public Label QuestTitle = null!, QuestProgress = null!;
    public BoxCollider Collider = null!;

    /// <summary>Whether the quest's name stands there instead of what is to be done.</summary>
    public bool useTitle;
    public SceneObject CompleteFx = null!;

    VoUdQuestObject? questObj;

    public VoUdQuestObject? Quest => questObj;

    /// <summary>In percent; more than was asked for counts too.</summary>
    public static float ProgressOf(VoUdQuestObject quest) => quest.eobj.TargetCount == 0 ? 0 : quest.count * 100f / quest.eobj.TargetCount;

    public void SetQuest(VoUdQuestObject quest)
    {
        questObj = quest;
        var progress = ProgressOf(quest);
        QuestTitle.Text = $"{ListedQuests.KindOf(quest.eobj)} {Describe(quest.eobj)}";
        CompleteFx.SetActive(progress >= 100);
        QuestProgress.Text = progress >= 100 ? "[FFEF75]100%[-]" : progress.ToString("N0", CultureInfo.InvariantCulture) + "%";
    }

    public void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        User.Quest._questToFocus = questObj;
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.MissionTap);
    }

    protected override void OnCreated()
    {
        CompleteFx.SetActive(false);
        Collider.Object.OnClick(OnClickEvent);
    }

    string Describe(VoGdQuest quest)
    {
        var (name, task) = quest.GetTexts();
        return useTitle ? name : task;
    }
}
