/*
 * Turns a wish to end a running wait, or to have one more slot, into a priced question and, once
 * the player agrees, a request to the server. Waits go through OfferToEnd, which takes a function
 * that puts the price into words, so buildings can name speed-up items while the other kinds share
 * a plainer text. Slots go through OfferSlot, which asks for coin first and for gold only when no
 * coin price is left. Both paths look into the purse through Pay before anything is sent, and
 * nothing here changes the player's data itself.
 */
namespace Tamberlow.UI;

// Finishing a wait early, and buying room for one more.
public sealed partial class Check
{
    /// <summary>
    /// Bounds of the types whose names are looked up by number in DescribeEnd; a type outside them
    /// gets no name.
    /// </summary>
    const int FirstSlotType = (int)WaittingTimeType.Build, LastSlotType = 12;

    /// <summary>Offers to finish a building now, and may say why that is offered. Speed-up items are used first, the rest is paid in gold.</summary>
    public void CheckBuildingWaittingAcc(VoUdWaittingTime? wList, int type, string reason = "")
    {
        if (wList is not null)
            OfferToEnd(wList, work => DescribeEnd(work, type, reason));
    }

    /// <summary>
    /// One item counts as much as one gold, so a price of 5 with 2 items held costs 2 items and 3
    /// gold; with 5 or more held it costs 5 items and no gold, with none 5 gold.
    /// </summary>
    static WaitOffer.Terms DescribeEnd(VoUdWaittingTime work, int type, string reason)
    {
        var (price, item) = Tables.GetPriceOfEnd(WaittingTimeType.Build, work.RemainTime);
        var held = User.Item.GetCount(item);
        var name = L10N.GetLang(Tables.GetNormalItemData(item)?.Name);
        (string Key, object[] Values, (int, int)[] Costs) offer = held switch
        {
            0 => ("UI_BUILDING_UPGRADE_CD", [], [(Gold, price)]),
            _ when held >= price => ("UI_BUILDING_UPGRADE_CD_1", [held, name, price, name], [(item, price)]),
            _ => ("UI_BUILDING_UPGRADE_CD_2", [held, name, held, name, price - held], [(item, held), (Gold, price - held)]),
        };
        var text = CommonUtil.ConvTagMsgSafe(L10N.GetLang(offer.Key), offer.Values);
        if (type == (int)WaittingTimeType.Build)
            text = text.Replace("{0}", DaoUdBuilding.GetBuildingName(work.info_id), StringComparison.Ordinal);
        else if (type is >= FirstSlotType and <= LastSlotType)
            text = text.Replace("{0}", L10N.GetLang($"UI_BUILDING_CD_TYPE_{type - FirstSlotType + 1}"), StringComparison.Ordinal);
        return new(reason + text, offer.Costs);
    }

    public void CheckExpAccTraining() => OfferToFinish(WaittingTimeType.Training);

    public void CheckTechTimeAcc() => OfferToFinish(WaittingTimeType.Technical);

    public void CheckStrengthTimeAcc() => OfferToFinish(WaittingTimeType.Strength);

    public void CheckBuildingWaittingAdd() => OfferSlot(
        L10N.GetLang("UI_LEFTMSG_ADDBUILDING"), User.Player.GetMaxDevelopBuildingCount() - User.Player.GetCurDevelopBuildingCount(),
        User.Player.GetAddBuildingCountCoinPrice(), User.Player.GetAddBuildingCountPointPrice(), () => BuySlot(WaittingTimeType.Build));

    public void CheckAddTrainingSlot() => OfferSlot(
        AskForPlace("UI_PLACE_TRAINING"), User.Player.GetMaxHeroTrainingCount() - User.Hero.GetCountTrainHero(),
        User.Player.GetAddTrainingCountCoinPrice(), User.Player.GetAddTrainingCountPointPrice(), () => BuySlot(WaittingTimeType.Training));

    /// <summary>Another place for heroes; each costs more than the last.</summary>
    public void CheckAddHeroSlot()
    {
        // The price row follows from the places owned now; without a row both prices are 0, and
        // OfferSlot then tells an error instead of asking.
        var row = Tables.GetSpendData(User.Player.GetMaxRecruitHeroCount(0));
        OfferSlot(
            AskForPlace("UI_PLACE_HERO"), User.Player.GetMaxRecruitHeroCount(1) - User.Hero.GetAllActiveHeroCount(),
            row?.AddRecruitHeroPriceCoin ?? 0, row?.AddRecruitHeroPrice ?? 0, () => Server.SendHero.CsAddSlot());
    }

    /// <summary>Calls the merchants back to work for gold.</summary>
    public void DispatchAcc(int needPoint) => PayGold(needPoint, Server.SendDispatch.CsDispatchInit);

    static void OfferToFinish(WaittingTimeType type)
    {
        if (User.WaittingTime.GetWaittingTime((int)type) is { } wait)
            OfferToEnd(wait, rest =>
            {
                rest.GetNeedPointAndItem(out var gold, out var item, out var items);
                (int, int)[] prices = [(Gold, gold), (item, items)];
                // A part that costs nothing is left out of the price shown.
                return new(L10N.GetLang("UI_LEFTMSG_CD"), Array.FindAll(prices, price => price.Item2 > 0));
            });
    }

    static void OfferToEnd(VoUdWaittingTime wait, Func<VoUdWaittingTime, WaitOffer.Terms> describe)
    {
        // Only the id is kept: the terms are worked out from the wait as it stands when they are
        // asked for, and are null once it has run out or is gone.
        var id = wait.OwnerWaittingTimeID;
        new WaitOffer(
            () => User.WaittingTime.GetWaittingTimeData(id) is { RemainTime: > 0 } running ? describe(running) : null,
            gold => PayGold(gold, () => Server.SendWaittingTime.CsWaittingTimeInit(id))).Open(L10N.GetLang("UI_LEFTMSG_TIPS_CD"));
    }

    static void BuySlot(WaittingTimeType type) => Server.SendPlayer.CsAddWaittingTimeSlot((int)type);

    static string AskForPlace(string gain) => $"{L10N.GetLang("UI_HERO_TRAN_MSGBOX_ADD")}\n{L10N.GetLang(gain)}";

    /// <summary>Whoever has free ones may not need another.</summary>
    static void OfferSlot(string text, int free, int coins, int gold, Action buy)
    {
        if (free > 0)
            text += "\n" + CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_PLACE_FREE"), free);
        // With coins 0 and gold 50 the question is still asked, in gold; only when neither price
        // is at least 1 is there nothing to buy.
        if (coins < 1 && gold < 1)
            Tell("ERROR_190012", "");
        else
            AskForCoinOrGold(text, "", coins, gold, buy);
    }
}
