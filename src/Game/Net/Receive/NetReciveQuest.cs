using System.Globalization;

namespace Tamberlow.Net;

/// <summary>Quests, and the commissions of the senate.</summary>
public sealed class NetReciveQuest : NetReciveBase
{
    const int NoneSelected = -1;

    protected internal override Replies Commands => new()
    {
        ["QUEST_INFO"] = ScQuestInfo,
        ["QUEST_REQUITAL"] = ScQuestRequital,
        ["QUEST_REQUITALALL"] = ScQuestRequitalAll,
        ["QUEST_CHECK"] = ScQuestComplete,
        ["SQUEST_INFO"] = ScSenateQuestInfo,
        ["SQUEST_ACCEPT"] = ScSenateQuestAccept,
        ["SQUEST_REQUITAL"] = ScSenateQuestRequital,
        ["SQUEST_GIVEUP"] = ScGiveUpSenateQuest,
        ["SQUEST_RESET"] = ScSenateQuestReset,
        ["SQUEST_CLEAR"] = ScSenateQuestClear,
        ["SQUEST_CHECK"] = ScSenateQuestComplete,
    };

    static DaoUdQuest Quest => User.Quest;

    static void TellUpdate() => QuestEventDispatcher.GetInstance().OnQuestUpdateEventAction();

    public void ScQuestInfo(NetObject data)
    {
        Quest.ResetDailyQuest();
        Quest.UpdateNormalQuestProgress(data.GetArray("1"));
        TellUpdate();
    }

    public void ScQuestRequital(NetObject data)
    {
        var quest = data.GetObject("Q2");
        Quest.UpdateNormalQuest(quest.GetInt("1"), quest.GetInt("2"), quest.GetInt("3"));
        var passLevel = Player.GetCurrentBattlePassLevel();
        NetReciveItem.ScUpdateRewardArray(data.GetObject("Q1"), true, "", () => TellPassLevel(passLevel));
        TellUpdate();
    }

    static void ScQuestRequitalAll(NetObject data)
    {
        var passLevel = Player.GetCurrentBattlePassLevel();
        NetReciveItem.ScUpdateRewardArray(data, true, "", () => TellPassLevel(passLevel));
        TellUpdate();
    }

    /// <summary>Once the rewards have been seen: they may have raised the season pass.</summary>
    static void TellPassLevel(int before)
    {
        var level = Player.GetCurrentBattlePassLevel();
        if (level <= before || !Built.Has("VBtnPass"))
            return;
        VMController.GetInstance()?.OpenMsgPopupCustomized(
            1, CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_BATTLEPASS_POPUP_MSG"), level), "",
            L10N.GetLang("lb_Dispatch_Confirm"), L10N.GetLang("UI_SHOP_MENU_BATTLEPASS"), null, OpenSeasonPass, "Button_general_white", "Button_general_purple");
    }

    static void OpenSeasonPass()
    {
        VMController.GetInstance()?.ClosePopups();
        VMMainUI.Instance?.CloseAllSubPanels();
        BattlePassPopup.OpenPopup(isProgress: true);
    }

    public void ScQuestComplete(NetObject data)
    {
        if (Quest.GetQuest(data.GetInt("Q1")) is not { } quest)
            return;
        quest.Update(data.GetInt("Q2"), quest.progressStatus, quest.isClaimed);
        TellUpdate();
    }

    public void ScSenateQuestInfo(NetObject data)
    {
        Quest.SetSenateQuestDailyCount(data.GetInt("Q1"));
        SetSenateQuests(data.GetArray("Q2"));
        Quest.SetSelectIndex(data.GetInt("Q3"));
        Quest.SetMaxLevel(data.GetInt("Q4"));
    }

    public void ScSenateQuestAccept(NetObject data)
    {
        Quest.SetSelectIndex(data.GetInt("Q1"));
        TellUpdate();
    }

    public void ScSenateQuestRequital(NetObject data)
    {
        var gains = new List<string>();
        AddGain(gains, "UI_TASK_GONGGE", ": +", data.GetInt("Q3") - Player.GetExploit(), CommonUtil.ConvNumToStr);
        AddGain(gains, "UI_LEVY_GOLDCHANGE", " +", data.GetInt("Q6") - Player.GetPoint(), CommonUtil.ConvNumToStr);
        Player.UpdatePoint(data.GetInt("Q6"));
        EndSenateQuest(data, gains, data.GetInt("Q5"));
    }

    /// <summary>The player has paid to have the quest done; what came back of the price is a gain.</summary>
    public void ScSenateQuestClear(NetObject data)
    {
        var points = Tables.GetWorldConfig().SanateQuestClearPoint + data.GetInt("Q5") - Player.GetPoint();
        var gains = new List<string>();
        AddGain(gains, "UI_TASK_GONGGE", ": +", data.GetInt("Q3") - Player.GetExploit(), Digits);
        AddGain(gains, "UI_LEVY_GOLDCHANGE", " +", points, Digits);
        if (points > 0)
            VMController.GetInstance()?.TopMessage(false, CommonUtil.ConvTagMsg(L10N.GetLang("UI_TAX_GOLD_GET"), CommonUtil.ConvNumToStr(points)));
        Player.UpdatePoint(data.GetInt("Q5"));
        EndSenateQuest(data, gains, data.GetInt("Q6"));
    }

    static void EndSenateQuest(NetObject data, List<string> gains, int level)
    {
        SetSenateQuests(data.GetArray("Q1"));
        Quest.SetSenateQuestDailyCount(data.GetInt("Q2"));
        Player.UpdateExploit(data.GetInt("Q3"));
        if (data.Has("Q4"))
        {
            var item = data.GetObject("Q4");
            NetReciveItem.AddItem(item);
            if (item.GetInt("I4") == (int)ItemType.PartsItem)
                gains.Add($"{L10N.GetLang(Tables.GetPartItemData(item.GetInt("I3"))?.Name)} x{item.GetInt("I8")}");
        }
        Quest.SetMaxLevel(level);
        Quest.SetSelectIndex(NoneSelected);
        TellUpdate();
        ShowMessage(string.Join(", ", gains));
    }

    public void ScGiveUpSenateQuest(NetObject data)
    {
        Quest.InitSenateQuestClearCount();
        Quest.SetSelectIndex(NoneSelected);
        TellUpdate();
    }

    public void ScSenateQuestReset(NetObject data)
    {
        Player.UpdatePoint(data.GetInt("Q1"));
        SetSenateQuests(data.GetArray("Q2"));
        Quest.SetSelectIndex(NoneSelected);
        TellUpdate();
    }

    public void ScSenateQuestComplete(NetObject data)
    {
        if (Quest.GetSelectedSenateQuest(data.GetInt("Q1")) is not { } quest || quest.eobj?.idx != data.GetInt("Q2"))
            return;
        quest.ClearCount = data.GetInt("Q3");
        TellUpdate();
    }

    static void SetSenateQuests(NetArray quests)
    {
        Quest.AllClearSenateQuest();
        foreach (var (index, quest) in quests.Objects.Index())
            Quest.AddSenateQuest(new VoUdSenateQuestObject(index + 1, quest.GetInt("Q1"), quest.GetInt("Q2"), quest.GetInt("Q3"), quest.GetInt("Q4")));
    }

    static void AddGain(List<string> gains, string key, string sign, int gain, Func<int, string> write)
    {
        if (gain > 0)
            gains.Add(L10N.GetLang(key) + sign + write(gain));
    }

    static string Digits(int number) => number.ToString(CultureInfo.InvariantCulture);
}
