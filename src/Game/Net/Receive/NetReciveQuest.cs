/*
 * Applies server replies about ordinary quests and senate quests to User.Quest and Player, then
 * mostly calls TellUpdate so that listeners refresh. Ordinary rewards go through NetReciveItem,
 * with a callback that checks whether the season pass gained a reward. A senate quest that is paid
 * out or bought ends in EndSenateQuest, which replaces the offers, clears the selection and shows
 * the gains. Gains are worked out as new total minus the total still held, so they have to be read
 * before Player is updated.
 */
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
        // The reset comes before the listed states are applied, so that it cannot undo the
        // progress that has just arrived.
        Quest.ResetDailyQuest();
        Quest.UpdateNormalQuestProgress(data.GetArray("1").Read<QuestState>());
        TellUpdate();
    }

    public void ScQuestRequital(NetObject data)
    {
        var rewarded = data.Read<QuestRewarded>();
        Quest.UpdateNormalQuestProgress([rewarded.Next]);
        // Read before the rewards are handed out and captured by the callback, which compares it
        // with the points held by then. Read any later, the rewards could already be in it and the
        // difference lost.
        var passPoints = Player.CurrentPassPoint;
        NetReciveItem.ScUpdateRewardArray(rewarded.Rewards.List, true, "", () => TellPassLevel(passPoints));
        TellUpdate();
    }

    static void ScQuestRequitalAll(NetObject data)
    {
        var passPoints = Player.CurrentPassPoint;
        NetReciveItem.ScUpdateRewardArray(data, true, "", () => TellPassLevel(passPoints));
        TellUpdate();
    }

    /// <summary>
    /// Once the rewards have been seen: they may have raised the season pass. Behind its last level, not every one brings
    /// something that the message can promise.
    /// </summary>
    static void TellPassLevel(int before)
    {
        // The lower bound is exclusive and the upper inclusive: going from 90 to 130 points,
        // rewards at 100 and 130 count, while one at 90 was reached earlier. When nothing lies
        // between, no popup opens.
        if (!Tables.GetBattlePassRewards(Player.CurrentSeasonIdx).Any(reward => reward.PassPoint > before && reward.PassPoint <= Player.CurrentPassPoint))
            return;
        VMController.GetInstance()?.OpenMsgPopupCustomized(
            1, CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_BATTLEPASS_POPUP_MSG"), Player.GetCurrentBattlePassLevel()), "",
            L10N.GetLang("lb_Dispatch_Confirm"), L10N.GetLang("UI_SHOP_MENU_BATTLEPASS"), null,
            OpenSeasonPass, "Button_general_white", "Button_general_purple");
    }

    static void OpenSeasonPass()
    {
        // Popups and side panels are closed first, so that the season pass does not open among
        // them.
        VMController.GetInstance()?.ClosePopups();
        VMMainUI.Instance?.CloseAllSubPanels();
        BattlePassPopup.OpenPopup(isProgress: true);
    }

    public void ScQuestComplete(NetObject data)
    {
        var moved = data.Read<QuestMoved>();
        // Progress for a quest that is not held is dropped, and no update is raised.
        if (Quest.GetQuest(moved.Quest) is not { } quest)
            return;
        // Only the progress is news here; status and claimed flag are handed back as they were.
        quest.Update(moved.Progress, quest.progressStatus, quest.isClaimed);
        TellUpdate();
    }

    public void ScSenateQuestInfo(NetObject data)
    {
        var errands = data.Read<ErrandsListed>();
        Quest.SetSenateQuestDailyCount(errands.Today);
        // The offers are put in before the accepted index, which refers to a place among them.
        SetSenateQuests(errands.Offers);
        Quest.SetSelectIndex(errands.Accepted);
        Quest.SetMaxLevel(errands.Level);
    }

    public void ScSenateQuestAccept(NetObject data)
    {
        Quest.SetSelectIndex(data.GetInt("Q1"));
        TellUpdate();
    }

    public void ScSenateQuestRequital(NetObject data)
    {
        var paid = data.Read<ErrandPaid>();
        var gains = new List<string>();
        // Both gains compare the reply with what Player still holds. Gold is updated just below,
        // exploit only in EndSenateQuest, so neither update may move above these lines.
        AddGain(gains, "UI_TASK_GONGGE", ": +", paid.Exploit - Player.GetExploit(), CommonUtil.ConvNumToStr);
        AddGain(gains, "UI_LEVY_GOLDCHANGE", " +", paid.Gold - Player.GetPoint(), CommonUtil.ConvNumToStr);
        Player.UpdatePoint(paid.Gold);
        EndSenateQuest(paid, gains);
    }

    /// <summary>The player has paid to have the quest done; what came back of the price is a gain.</summary>
    public void ScSenateQuestClear(NetObject data)
    {
        var bought = data.Read<ErrandBought>();
        // The price is added back to find what was returned. With a price of 50, 200 gold held and
        // 170 in the reply, 50 + 170 - 200 gives 20. This needs the balance from before the
        // purchase in Player.
        var points = Tables.GetWorldConfig().SanateQuestClearPoint + bought.Gold - Player.GetPoint();
        var gains = new List<string>();
        AddGain(gains, "UI_TASK_GONGGE", ": +", bought.Exploit - Player.GetExploit(), Digits);
        AddGain(gains, "UI_LEVY_GOLDCHANGE", " +", points, Digits);
        if (points > 0)
            VMController.GetInstance()?.TopMessage(false, CommonUtil.ConvTagMsg(L10N.GetLang("UI_TAX_GOLD_GET"), CommonUtil.ConvNumToStr(points)));
        Player.UpdatePoint(bought.Gold);
        // Recast in the form of an ordinary payout, so that both ways of ending a quest share the
        // same closing steps.
        EndSenateQuest(new()
        {
            Offers = bought.Offers, Today = bought.Today, Exploit = bought.Exploit, Item = bought.Item, Level = bought.Level, Gold = bought.Gold,
        }, gains);
    }

    static void EndSenateQuest(ErrandPaid paid, List<string> gains)
    {
        SetSenateQuests(paid.Offers);
        Quest.SetSenateQuestDailyCount(paid.Today);
        Player.UpdateExploit(paid.Exploit);
        // The item is optional. It is added whatever its type, but only a PartsItem gets a line in
        // the message.
        if (paid.Item is { } item)
        {
            NetReciveItem.AddItem(item);
            if (item.Type == (int)ItemType.PartsItem)
                gains.Add($"{L10N.GetLang(Tables.GetPartItemData(item.Kind)?.Name)} x{item.Count}");
        }
        Quest.SetMaxLevel(paid.Level);
        // The old selection pointed into the list that has just been replaced, so it is cleared
        // before listeners are told.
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
        var renewed = data.Read<ErrandsRenewed>();
        Player.UpdatePoint(renewed.Gold);
        SetSenateQuests(renewed.Offers);
        Quest.SetSelectIndex(NoneSelected);
        TellUpdate();
    }

    public void ScSenateQuestComplete(NetObject data)
    {
        var moved = data.Read<ErrandMoved>();
        // Both the accepted place and the quest number must match, because a place can hold
        // another quest after the offers are renewed. News that does not match is ignored.
        if (Quest.GetSelectedSenateQuest(moved.Accepted) is not { } quest || quest.eobj?.idx != moved.Quest)
            return;
        quest.ClearCount = moved.Victories;
        TellUpdate();
    }

    static void SetSenateQuests(ErrandState[] errands)
    {
        // The list is replaced as a whole: without the clearing, old offers would stay beside the
        // new ones. Places count from 1, so the first errand in the array gets 1 and the third
        // gets 3.
        Quest.AllClearSenateQuest();
        foreach (var (index, errand) in errands.Index())
            Quest.AddSenateQuest(new VoUdSenateQuestObject(index + 1, errand.Quest, errand.Level, errand.Victories, errand.Item));
    }

    static void AddGain(List<string> gains, string key, string sign, int gain, Func<int, string> write)
    {
        // Zero and negative differences add no line, so the message names real gains only.
        if (gain > 0)
            gains.Add(L10N.GetLang(key) + sign + write(gain));
    }

    /// <summary>
    /// Plain digits whatever the device's culture, where the other payout writes its numbers with
    /// ConvNumToStr.
    /// </summary>
    static string Digits(int number) => number.ToString(CultureInfo.InvariantCulture);
}
