/*
 * Sends long rows of commands from a running game to its server and checks that the game's own
 * picture of the player stays right. Enter fits out the player and takes the first Books, Do sends
 * one command and waits for its answers, and Compare restarts the game and sets the books from
 * before against those from after. Refusals and differences in the purse are gathered on the way
 * and reported together by Compare. A test therefore calls Enter first and Compare last.
 */
using System.Runtime.CompilerServices;
using Tamberlow.Server;

namespace Tamberlow.Desktop.Tests;

/// <summary>After whatever a player has done, the game knows what a new login would tell: nothing comes back, nothing comes late.</summary>
public sealed class SameBooksTests(CityGame city) : IClassFixture<CityGame>
{
    const int Sword = 1017;

    static SMSendManager Send => SMSendManager.GetInstance();
    /// <summary>
    /// Do adds to this list instead of failing at once, so one run shows the faults of the whole
    /// day.
    /// </summary>
    readonly List<string> _faults = [];
    Books _first = null!;

    /// <summary>
    /// The commands call this and Item inside their lambdas, so hero and item are looked up when
    /// the command runs, after the answers to the one before.
    /// </summary>
    static VoUdHero Hero(int place) => User.Hero.GetAllActiveHeros()[place];
    /// <summary>
    /// First throws if the player has no item of this kind, so an item must not be sold or used up
    /// before the last command that needs it.
    /// </summary>
    static double Item(int kind) => User.Item.dictItemByOwner.Values.First(item => item.EItemID == kind).OwnerItemID;

    /// <summary>
    /// What a test gives comes after the common outfit and so wins over it: food set to 1,000 there
    /// is what the player enters with.
    /// </summary>
    void Enter(Action<Player> given)
    {
        city.Enter(player =>
        {
            player.OpenAllDoors(city.Server.Server.World, 40, 1_000_000);
            player.Raise(BuildingIdx.Cityhall, 45);
            player.Title = 12;
            player[AllResourceType.Fame] = Tables.GetPlayerTitleData(12)!.Fame + 30;
            given(player);
        });
        _first = new Books();
    }

    /// <summary>
    /// The name defaults to the source text of the command, such as "() =&gt;
    /// Send.RequestMarketSell(100)", which tells in a fault what was sent. The loop over the goods
    /// passes its own name, because that text would be the same in each round.
    /// </summary>
    void Do(Action command, [CallerArgumentExpression(nameof(command))] string name = "")
    {
        void OnRefusal(string key, int type, string text, string title, OnClickOK? ok) => _faults.Add($"{name} {key}");
        // The handler stays until the answers are in, so that a refusal which comes with one of
        // them is still booked under this command.
        PopupEventDispatcher.GetInstance().OpenErrorPopupEvent.Add(OnRefusal);
        command();
        city.AwaitAllAnswers();
        PopupEventDispatcher.GetInstance().OpenErrorPopupEvent.Remove(OnRefusal);
        // Null and an empty text both mean that the purse agrees; the pattern lets through just a
        // text with something in it.
        if (city.ComparePurse() is { Length: > 0 } difference)
            _faults.Add($"{name} leaves {difference}");
    }

    void Compare()
    {
        // Faults of single commands come first, since they name their command, while a difference
        // in the books shows merely the sum of the day.
        Assert.True(_faults.Count == 0, string.Join('\n', _faults));
        // These books must be read before the restart, which fills the game anew and would wipe
        // out the very differences looked for.
        var books = new Books();
        city.Restart();
        var differences = string.Join('\n', books.Compare(_first, new Books()));
        Assert.True(differences.Length == 0, differences);
    }

    [Fact]
    public void A_day_in_the_city()
    {
        Enter(player =>
        {
            player[AllResourceType.Food] = 1_000;
            player[AllResourceType.Offering] = 10;
            player[AllResourceType.NFTPoint] = 5_000;
            player.Wallet = "purse";
            player.Today.Laurels = 10;
            player.Loyalty = 50;
            player.Membership.Donated = 300;
        });
        Do(() => Send.RequestTaxReceive(false));
        Do(() => Send.RequestForcedTaxReceive());
        Do(() => Send.RequestMarketInfo());
        Do(() => Send.RequestMarketSell(100));
        Do(() => Send.RequestMarketBuy(100));
        foreach (var way in new[] { 0, 1 })
            Do(() => Send.SendMarket.CsMarketBlack(100, way));
        Do(() => Send.SendMarket.CsMarketExchangeResource((int)AllResourceType.AwakenB, (int)AllResourceType.AwakenA, 4, 2));
        Do(() => NetSendPlayer.CsBuyPublicOpinion(2));
        Do(() => Send.SendConsription.CsConsriptionFree());
        Do(() => Send.SendConsription.CsConsriptionBuy(10));
        Do(() => Send.SendCity.CsCityInvenstment(1, User.Player.GetECityId()));
        Do(() => Send.SendGuild.CsGuildResearchDonation(1, 3_000));
        Do(() => Send.SendGuild.CsGuildMarkUpgrade());
        Do(Send.RequestTaxInfo); // as the page of taxes does whenever it opens
        Do(Send.SendBank.CsBankInfo);
        Do(() => Send.SendBank.CsSendExchange(100));
        Do(() => Send.RequestReceivePay());
        Do(() => Send.RequestDonation());
        Do(() => Send.RequestResearchUpgrade(1));
        Do(() => Send.RequestBuildingUpgrade((int)BuildingIdx.Bank, -1));
        // The wait is looked up after the upgrade of the bank has been answered. If no wait for
        // building is in the list, Find gives null and the command throws.
        Do(() => Send.RequestWaittingTimeInit(
            User.WaittingTime._listwaittingtime.Find(wait => wait.EWaittingTimeTypeID == (int)WaittingTimeType.Build)!.OwnerWaittingTimeID));
        Do(() => Send.RequestAddWaittingTimeSlot((int)WaittingTimeType.Build));
        Do(() => Send.RequestBuyMilitaryCommand(1, false));
        Do(() => Send.RequestIncreaseInventorySlot());
        User.AdCount.AddCount((int)AD_REWARD_ID.SUSPENSION); // as the button does that shows the advertisement
        Do(() => Send.RequestPlayerSuspension(0));
        Do(() => NetSendPlayer.CsCheckAttendance());
        Do(() => Send.ReqeustRouletteStart(1));
        Do(NetSendShop.CsShopItemList);
        foreach (var goods in new[] { "hourglass_builder", "chest_noon", "founders_pack", "monthly_bread", "guild_pass_3" })
            Do(() => NetSendShop.CsBuyWithGold(Tables.Shop.GetItem(goods)!.idx), goods);
        Do(Send.RequestSystemMailReceiveAllRewards);
        Compare();
    }

    [Fact]
    public void A_day_with_the_heroes()
    {
        Enter(player =>
        {
            player.Give(AllResourceType.NormalItem, 1006, 3); // books, which are used up
            // The lambda gives each item a list of sockets of its own, ready for the jewel
            // commands on the sword further down.
            player.Items.FindAll(item => item.Type == (int)AllResourceType.PartsItem).ForEach(item => item.Sockets = [0, 0, -1, -1]);
            player.Items.Find(item => item.Kind == Sword)!.SetLevel(1); // all blows of the smith may slip, and then it is taken down
        });
        // Training has to start before it can end, and the two commands for experience fall in
        // between, while the same hero is still in training.
        Do(() => Send.RequestTrainingStart(Hero(0).OwnerHeroID, 1, 1));
        Do(() => Send.RequestExploitAddExp(Hero(0).OwnerHeroID, 3));
        Do(() => Send.RequestPointAddExp(Hero(0).OwnerHeroID, 1));
        Do(() => Send.RequestTrainingEnd(Hero(0).OwnerHeroID));
        Do(() => Send.RequestHeroResetStat(Hero(0).OwnerHeroID, 1));
        Do(() => Send.RequestHeroChangeStat(Hero(0).OwnerHeroID));
        Do(() => Send.SendHero.CsResetStatPotential(Hero(1).OwnerHeroID));
        Do(() => Send.SendHero.CsAwakeningCount(Hero(1).OwnerHeroID, 1, 1, 1));
        Do(() => Send.RequestItemEquip(Hero(0).OwnerHeroID, Item(Sword)));
        Do(() => Send.RequestJewelryEquip(Item(Sword), 4001, 1));
        Do(() => Send.RequestJewelryDismount(Item(Sword), 4001));
        Do(() => Send.SendJewelry.CsJewelryOpen(Item(Sword), 3));
        Do(() => Send.SendJewelry.CsJewelryComposition(4001, Tables._item.GetJewelGrade(2)!.NeedCount));
        Do(() => Send.RequestItemUpgrade(Item(Sword), 0, 3));
        Do(() => Send.SendItem.CsItemDowngrade(Item(Sword), false));
        Do(() => Send.SendItem.CsItemResetAddAbility(Item(Sword)));
        Do(() => Send.RequestChangeAllItem(Hero(0).OwnerHeroID, Hero(1).OwnerHeroID));
        Do(() => Send.RequestItemAllDismount(Hero(1).OwnerHeroID));
        Do(() => Send.RequestItemSell(Item(1011), 1));
        Do(() => Send.RequestItemOpen(Item(2001), 6)); // the last one, too
        Do(() => Send.RequestAddSlot());
        Compare();
    }

    [Fact]
    public void A_day_at_war()
    {
        // Moves the clock on by whole days until winter is over, before the player enters; outside
        // winter it does not move at all.
        while (city.Server.Server.World.Season == (int)SeasonIdx.Winter)
            city.Server.Clock.Pass(TimeSpan.FromDays(1));
        Enter(player =>
        {
            player[AllResourceType.MilitaryCommand] = 40;
            player.Heroes.ForEach(hero => hero.SetLevel(90));
            player.Camp = new() { Colony = 5, Defence = 200 };
        });
        // The three lowest idx of city 1 are fought in ascending order. With fewer armies in the
        // tables there are simply fewer battles.
        foreach (var army in Tables.GetBattleArmyList().FindAll(army => army.EBattleCityID == 1).OrderBy(army => army.idx).Take(3))
            Do(() => Send.RequestSingleBattleStart(army.idx, false, false));
        Do(() => Send.RequestFarmList(User.Player.GetECityId(), 1));
        // The first farm comes from the list that the command before has asked for; without that
        // answer there might be nothing at index 0.
        Do(() => Send.RequestFarmOccupation(User.ResourceProduct.GetFarmList()[0].OwnerFarmID));
        Do(() => Send.RequestColonyInfo());
        Do(() => Send.RequestPlunderColonyCity(5, 1));
        Do(() => Send.RequestDispatchInfo());
        // The dealer's status is likewise read after the answer to RequestDispatchInfo, so these
        // two must keep their order.
        Do(() => Send.RequestDispatchStart(User.Player.GetDispatch().DealerStatus1));
        Compare();
    }
}
