using System.Globalization;

namespace Tamberlow.UI;

/// <summary>A quest on the heads-up display, with how far it is.</summary>
public sealed class BtnQuestHUD : Component
{
    const int Main = 0, Daily = 2, CityTaken = 20;

    public Label QuestTitle = null!, QuestProgress = null!;
    public BoxCollider Collider = null!;

    /// <summary>Whether the quest's name stands there instead of what is to be done.</summary>
    public bool useTitle;
    public SceneObject CompleteFx = null!;

    VoUdQuestObject? questObj;

    public VoUdQuestObject? Quest => questObj;

    static bool HasPage => Built.Has("VBtnQuest");

    /// <summary>In percent; more than was asked for counts too.</summary>
    public static float ProgressOf(VoUdQuestObject quest) => quest.eobj.TargetCount == 0 ? 0 : quest.count * 100f / quest.eobj.TargetCount;

    public void SetQuest(VoUdQuestObject quest)
    {
        questObj = quest;
        var kind = quest.eobj.GetEQuestTypeID() switch
        {
            Main => $"[FFEC90][{L10N.GetLang("UI_QUEST_TYPE_MAIN")}][-]",
            Daily => $"[EFB8F4][{L10N.GetLang("UI_QUEST_TYPE_DAILY")}][-]",
            _ => "",
        };
        var progress = ProgressOf(quest);
        QuestTitle.Text = $"{kind} {(progress >= 100 && !HasPage ? L10N.GetLang("UI_QUEST_DONE") : Describe(quest.eobj))}";
        CompleteFx.SetActive(progress >= 100);
        QuestProgress.Text = progress >= 100 ? "[FFEF75]100%[-]" : progress.ToString("N0", CultureInfo.InvariantCulture) + "%";
    }

    public void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        if (!HasPage && questObj is { } quest)
        {
            ServeHere(quest);
            return;
        }
        UserDataManager.GetInstance().Quest._questToFocus = questObj;
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.MissionTap);
    }

    protected override void OnCreated()
    {
        CompleteFx.SetActive(false);
        Collider.Object.OnClick(OnClickEvent);
    }

    /// <summary>Without a page of quests the reward is taken here, and an open quest leads to where it is done.</summary>
    static void ServeHere(VoUdQuestObject quest)
    {
        var requests = SMSendManager.GetInstance().SendQuest;
        if (ProgressOf(quest) < 100)
            ShowPlace(quest.eobj);
        else if (quest.eobj.GetEQuestTypeID() == Daily)
            requests.CsDailyQuestRequital(quest.eobj.idx);
        else
            requests.CsQuestReceiveRequital(quest.eobj.idx);
    }

    static void ShowPlace(VoGdQuest quest)
    {
        if (Built.MapOf(quest) is { } map)
        {
            if (map == ScType.Battle)
                GoToStage(quest);
            else
                VUIBottomLeft.GoTo(map);
            return;
        }
        var (building, tab) = Built.PlaceOf(quest);
        if (building is null)
        {
            if (Built.PageOf(quest) is { } page)
                PopupEventDispatcher.GetInstance().OpenLargePopAction((int)page);
            return;
        }
        if (UserDataManager.GetInstance().Building.GetBuildingLevel(building.idx) > 0)
            CityEventDispatcher.GetInstance().BuildingClickAction(building.idx, tab);
        else
            Notice.ShowText(CommonUtil.ConvTagMsg(
                L10N.GetLang("UI_QUEST_PLACE_LATER"), L10N.GetLang(building.Name), GameDataManager.GetInstance().GetBuilding(building.idx)!.ProductLevel));
    }

    /// <summary>A quest about a city leads to it, if the way there is open.</summary>
    static void GoToStage(VoGdQuest quest)
    {
        var (tables, user) = (GameDataManager.GetInstance(), UserDataManager.GetInstance());
        if (quest.EQuestGroupID == CityTaken && tables.GetBattleCity(quest.TargetCount) is { } city && user.BattleInfo.GetBattleClear(city.EBattleArmyID))
            user.Player.UpdateEBattleCityID(city.idx);
        tables.ScreenChange = (int)ScType.Battle;
    }

    string Describe(VoGdQuest quest)
    {
        var (name, task) = quest.GetTexts();
        return useTitle ? name : task;
    }
}
