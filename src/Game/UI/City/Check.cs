namespace Tamberlow.UI;

/// <summary>Stands between a tap and a request that costs something: names the price, asks, and looks into the purse.</summary>
public sealed partial class Check : Singleton<Check>
{
    const int Gold = (int)AllResourceType.Point, BattleSpeedUpItem = 1001;

    static GameDataManager Tables => GameDataManager.GetInstance();
    static UserDataManager User => UserDataManager.GetInstance();

    public static void ShowNeedGoldPopup(string title, bool _closeFirstBasePopup) => Tell("ERROR_150102", title);
    public static void ShowNeedP2EPopup(string title, bool _closeFirstBasePopup) => Tell("UI_MSG_NOTENOUGH_P2EPOINT", title);

    /// <summary>Offers to end the pause between two battles.</summary>
    public void CheckBattleWattingTime(VoUdWaittingTime wbTimeList)
    {
        var price = Tables.GetWorldConfig().BattleWaittingTimePoint * (wbTimeList.RemainTime / 60) + 1;
        var held = User.Item.GetCount(BattleSpeedUpItem);
        var name = L10N.GetLang(Tables.GetNormalItemData(BattleSpeedUpItem)?.Name);
        (string Key, object[] Values, (int, int)[] Costs) offer = held switch
        {
            0 => ("UI_SPEED_BATTLEGOLD3", [price], [(Gold, price)]),
            _ when held >= price => ("UI_SPEED_BATTLEGOLD", [name, held, price], [(BattleSpeedUpItem, price)]),
            _ => ("UI_SPEED_BATTLEGOLD2", [name, held, price - held], [(BattleSpeedUpItem, held), (Gold, price - held)]),
        };
        Ask(CommonUtil.ConvTagMsg(L10N.GetLang(offer.Key), offer.Values), L10N.GetLang("UI_LEFTMSG_TIPS_CD"), price - held, offer.Costs,
            () => SMSendManager.GetInstance().RequestWaittingTimeInit(wbTimeList.OwnerWaittingTimeID));
    }

    /// <summary>Offers the military command that a battle costs.</summary>
    public void BuyMC()
    {
        var price = Tables.GetSpendData(User.Player.GetMCBuyCount())?.MilitaryCommandGold ?? 0;
        var title = $"{L10N.GetLang("lb_Purchase")} {L10N.GetLang("ITEMTYPE_NAME9")}";
        Ask(L10N.GetLang("UI_GEM_COMFIG_MESSAGE_001"), title, price, [(Gold, price)],
            () => SMSendManager.GetInstance().RequestBuyMilitaryCommand(1, false));
    }

    /// <summary>Goes where soldiers are hired, once there are barracks.</summary>
    public void BuySolder()
    {
        if (User.Building.GetBuildingLevel(BuildingIdx.Barracks) < 1)
        {
            Tell("ERROR_290004", "");
            return;
        }
        PopupEventDispatcher.GetInstance().CloseSmallPopEventAction();
        PopupEventDispatcher.GetInstance().OpenSolderPopupAction();
    }

    static void Ask(string text, string title, int gold, (int, int)[] costs, Action request) =>
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(1, text, title, () =>
        {
            if (User.Player.GetPoint() < gold)
                ShowNeedGoldPopup("", false);
            else
                request();
        }, costs);

    static void Tell(string key, string title) =>
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, L10N.GetLang(key), title, null, []);
}
