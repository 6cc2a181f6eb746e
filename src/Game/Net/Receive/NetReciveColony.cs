/*
 * Keeps the colony war: who holds the colony cities, the player's camp and its stocks, the other
 * camps, points, rankings and the medal shop. Handlers usually read a reply, store its new totals
 * in User.Colony and then raise an event, so that screens find finished state. Gains and conquests
 * are worked out against the stored values before those are replaced. SetCamps, SetPoints,
 * SetExplosives and IsLost are shared by several handlers.
 */
namespace Tamberlow.Net;

public sealed class NetReciveColony : NetReciveBase
{
    /// <summary>
    /// The city number that the first entry of COLONY_UPDATE belongs to.
    /// </summary>
    const int FirstCityOfUpdate = 4;

    protected internal override Replies Commands => new()
    {
        ["COLONY_INFO"] = ScColonyInfo,
        ["COLONY_LIST"] = ScColonyList,
        ["COLONY_MOVE"] = ScColonyMove,
        ["COLONY_PLUNDER"] = ScColonyPlunder,
        ["COLONY_SCAN"] = ScColonyScan,
        ["COLONY_ATTACK"] = ScColonyAttack,
        ["COLONY_ATTACKED"] = ScColonyAttacked,
        ["COLONY_NONPLAYER"] = ScNonPlayer,
        ["COLONY_EXPLOSIVE"] = ScColonyExplosive,
        ["COLONY_EXPLOSIVED"] = ScColonyExplosived,
        ["COLONY_BUYITEM"] = ScBuyColonyItem,
        ["COLONY_INITMOVETIME"] = ScInitMoveTime,
        ["COLONY_RANKING"] = ScColonyRanking,
        ["COLONY_RANKINGREQITAL"] = ScReceiveRankingRequital,
        ["COLONYSHOP_LIST"] = ScMedalShopList,
        ["COLONYSHOP_BUY"] = ScBuyMedalShopItem,
        ["COLONY_EXIT"] = _ => { },
        ["COLONY_UPDATE"] = ScColonyUpdate,
        ["COLONY_POINT"] = ScColonyPoint,
    };

    static DaoUdColony Colony => User.Colony;
    static ColonyEventDispatcher ColonyEvents => ColonyEventDispatcher.GetInstance();

    /// <summary>
    /// The arrays turn numbered fields into positions: index 0 of the plunder arrays holds the
    /// fields numbered 4 and index 3 those numbered 7, while charge 1 is at index 0 of the
    /// explosives.
    /// </summary>
    public static VoUdPlayerColony ConvertPlayerColony(CampState camp)
    {
        var own = camp.Numbers;
        return new()
        {
            OwnerPlayerColonyID = camp.Id, ColonyPoint = own.Points, Medal = own.Medals, Bugle = own.Trumpets, Cart = own.Carts, Defence = own.Defence,
            Explosive = [own.Charges1, own.Charges2, own.Charges3],
            PlunderCount = [own.Plundered4, own.Plundered5, own.Plundered6, own.Plundered7],
            PlunderTime = [own.PlunderRest4, own.PlunderRest5, own.PlunderRest6, own.PlunderRest7],
            EColonyCityID = own.Colony, MoveRemainTime = own.Rest,
            BuyBugle = own.TrumpetsBought, BuyDefence = own.DefenceBought, BuyCart = own.CartsBought, BuyExplosive = own.ChargesBought,
            ScanEndTime = camp.Scouted,
        };
    }

    public void ScColonyInfo(NetObject data)
    {
        var map = data.Read<ColonyMap>();
        foreach (var colony in map.Colonies)
            Colony.AddColonyCity(new VoUdColonyCity(colony.Colony, colony.Nation));
        Colony.SetPlayerColony(ConvertPlayerColony(map.Camp));
        SetPoints(map.Points);
        ColonyEvents.OnReciveColonyInforAction();
    }

    public void ScColonyList(NetObject data)
    {
        var page = data.Read<CampPage>();
        // Replaces the camps shown so far, so those of a colony looked at before do not linger.
        SetCamps(page.Camps);
        Colony.UpdateColonyPlayerCount(page.Colony, page.Count);
        Colony.SetPlayerScanTime(page.Colony, page.Scouted);
        ColonyEvents.OnReciveColonyListAction();
    }

    public void ScColonyMove(NetObject data)
    {
        var moved = data.Read<CampMoved>();
        Colony.SetPlayerMoveCity(moved.Colony, moved.Nation, moved.Rest);
        Colony.SetCityECountryTypeID(moved.From, moved.FromNation);
        ColonyEvents.OnReciveColonyMoveAction();
    }

    public void ScColonyPlunder(NetObject data)
    {
        var plundered = data.Read<ColonyPlundered>();
        // Gains must be taken while the old balances still stand: 1000 coin before and 1400 in the
        // reply make 400, but 0 once UpdateCoin has run.
        var gainedCoin = plundered.Coin - Player.GetCoin();
        var gainedExploit = plundered.Exploit - Player.GetExploit();
        var gainedBooks = plundered.Books - Player.GetExpBook();
        Colony.SetPlayerPlunderInfo(plundered.Colony, plundered.Count, plundered.Rest);
        Player.UpdatePoint(plundered.Gold);
        Player.UpdateCoin(plundered.Coin);
        Player.UpdateExploit(plundered.Exploit);
        Player.UpdateExpBook(plundered.Books);
        foreach (var item in plundered.Things)
            NetReciveItem.AddItem(item);
        // The table tells which item this colony yields. Its kind is reported even if none was
        // found, but then with a count of 0; the count shown is the table's, not the one in the
        // reply.
        var row = Tables.GetColonyCity(plundered.Colony);
        var found = plundered.Things.Any(item => item.Kind == row?.PlunderEItemID);
        ColonyEvents.OnReciveColonyPlunderAction(
            plundered.Gold, gainedExploit, gainedCoin, row?.PlunderEItemID ?? 0, found ? row!.PlunderItemCount : 0, gainedBooks, plundered.Way);
    }

    public void ScColonyScan(NetObject data)
    {
        var scouted = data.Read<ColonyScouted>();
        Player.UpdatePoint(scouted.Gold);
        Colony.SetPlayerScanTime(scouted.Colony, scouted.Seconds);
        ColonyEvents.OnReciveColonyScanAction();
    }

    public void ScColonyAttack(NetObject data)
    {
        PutOffDuringRaid();
        var attacked = data.Read<CampAttacked>();
        TakeOutcome(attacked.Battle);
        var totals = attacked.Totals;
        ColonyEvents.WinType = User.ResourceBattleIsWin;
        ColonyEvents.Medal = totals.MedalsWon;
        ColonyEvents.Point = totals.PointsWon;
        ColonyEvents.HasLostCamp = IsLost(totals.IsLost, totals.From, totals.Colony);
        var nation = Player.GetECountryTypeID();
        // A city is won when it is now the player's and was not before: for nation 2, a target
        // stored as 1 that comes back as 2 gives its number, one already stored as 2 gives 0. A
        // city not in store counts as not the player's. It has to be asked before
        // SetCityECountryTypeID overwrites the stored nation.
        ColonyEvents.Won = totals.TargetNation == nation && Colony.GetColonyCity(totals.Target)?.ECountryTypeID != nation ? totals.Target : 0;
        Colony.SetPlayerColonyPoint(totals.Points);
        Colony.SetPlayerMedal(totals.Medals);
        Colony.SetPlayerBugle(totals.Trumpets);
        Colony.SetPlayerDefence(totals.Defence);
        Colony.SetPlayerEColonyCityID(totals.Colony);
        Colony.SetCityECountryTypeID(totals.Target, totals.TargetNation);
        Colony.SetCityECountryTypeID(totals.From, totals.FromNation);
        SetCamps(totals.Camps);
        ShowBattle(new(BattleSource.Map) { Prize = "camp" });
    }

    public void ScColonyAttacked(NetObject data)
    {
        var defended = data.Read<CampDefended>();
        Colony.SetPlayerDefence(defended.Defence);
        Colony.SetPlayerEColonyCityID(defended.Colony);
        Colony.SetCityECountryTypeID(defended.Attacked, defended.AttackedNation);
        NetReciveHero.UpdateHpInfo(defended.Soldiers);
        ColonyEvents.OnReciveColonyAttackedAction(defended.Attacker, defended.Damage, defended.Colony);
        // Without a word from the server, an attack on city 5 that leaves the camp at 5 is an
        // attack survived; any other number in Colony counts as lost.
        Alarm(IsLost(defended.IsLost, defended.Attacked, defended.Colony), defended.Attacker, defended.Damage, defended.Defence);
    }

    /// <summary>Where a server does not tell, a camp that has sailed home is lost.</summary>
    static bool IsLost(bool? told, int before, int now) => told ?? before != now;

    /// <summary>Whoever is there reads over the screen what the letter tells, too.</summary>
    static void Alarm(bool isLost, string attacker, int damage, int defence) => VMController.GetInstance()?.TopMessage(true, CommonUtil.ConvTagMsg(
        L10N.GetLang(isLost ? "MAIL_CAMP_LOST" : "MAIL_CAMP_ATTACKED"), Label.Literal(attacker), damage, defence));

    public void ScNonPlayer(NetObject data)
    {
        SetCamps(data.GetArray("C1").Read<OtherCamp>());
        ColonyEvents.OnReciveColonyBattleFailedAction();
    }

    public void ScColonyExplosive(NetObject data)
    {
        var blasted = data.Read<CampBlasted>();
        SetExplosives(blasted.Charges1, blasted.Charges2, blasted.Charges3);
        SetCamps(blasted.Camps);
        Colony.SetPlayerColonyPoint(blasted.Points);
        ColonyEvents.OnReciveColonyBombAttackAction(blasted.Charge);
        ColonyEvents.OnReciveColonyUpdateAction();
    }

    public void ScColonyExplosived(NetObject data)
    {
        var damaged = data.Read<CampDamaged>();
        Colony.SetPlayerDefence(damaged.Defence);
        Colony.SetPlayerEColonyCityID(damaged.Colony);
        Colony.SetPlayerMoveWaitTime(damaged.Rest);
        foreach (var (city, seconds) in damaged.PlunderRests.Index())
            Colony.SetPlayerPlunderWaitTime(city, seconds);
        Colony.SetCityECountryTypeID(damaged.Attacked, damaged.AttackedNation);
        ColonyEvents.OnReciveColonyBombAttackedAction(damaged.Attacker, damaged.Damage, damaged.Colony);
        Alarm(IsLost(damaged.IsLost, damaged.Attacked, damaged.Colony), damaged.Attacker, damaged.Damage, damaged.Defence);
    }

    public void ScBuyColonyItem(NetObject data)
    {
        var paid = data.Read<ColonyGoodBought>();
        // A good that the table does not know leaves the stocks alone, but the gold is still
        // updated. Without a number of carts in the reply, the present one is passed on.
        if (Tables.GetColonyItem(paid.Good) is { } bought)
            TakeGoods(bought, paid.Total, paid.Carts ?? Colony.GetPlayerCart());
        Player.UpdatePoint(paid.Gold);
        Events.ScBuyColonyItemAction();
    }

    /// <summary>
    /// The total is the new stock and replaces the old one, whereas ItemCount of the table is added
    /// to what has been bought. With 3 trumpets bought, a pack of 5 makes BuyBugle 8. Without a
    /// camp in store that count is skipped, and a type outside 1 to 7 changes nothing.
    /// </summary>
    static void TakeGoods(VoGdColonyItem bought, int total, int carts)
    {
        var camp = Colony.GetPlayerColony();
        switch (bought.EColonyItemTypeID)
        {
            case 1 or 2 or 3:
                Colony.SetPlayerExplosive(bought.EColonyItemTypeID - 1, total);
                camp?.BuyExplosive += bought.ItemCount;
                break;
            case 4:
                Colony.SetPlayerBugle(total);
                camp?.BuyBugle += bought.ItemCount;
                break;
            case 5:
                Colony.SetPlayerCart(total);
                camp?.BuyCart += bought.ItemCount;
                break;
            case 6:
                Colony.SetPlayerDefence(total);
                camp?.BuyDefence += bought.ItemCount;
                break;
            case 7:
                // This good is exploit: the total goes to the player, not to the camp. It is the
                // one type that uses carts, and no bought count is kept for it.
                Player.UpdateExploit(total);
                Colony.SetPlayerCart(carts);
                break;
        }
    }

    public void ScInitMoveTime(NetObject data)
    {
        Colony.SetPlayerCart(data.GetInt("C1"));
        Colony.InitPlayerMoveWaitTime();
        ColonyEvents.OnReciveInitColonyMoveTimeAction();
    }

    public void ScColonyRanking(NetObject data)
    {
        var ranking = data.Read<ColonyRanking>();
        // The nation's ranking is started afresh before the loop, which only adds to it.
        Colony.InitRanking(ranking.Nation);
        foreach (var rank in ranking.Best)
            Colony.AddRanking(ranking.Nation, new()
            {
                Ranking = rank.Place, OwnerPlayerID = rank.Id, NickName = rank.Name, Level = rank.Level, ColonyPoint = rank.Points,
                IsReceiveRequital = rank.IsPaid,
            });
        ColonyEvents.OnReciveColonyUpdateAction();
    }

    public void ScReceiveRankingRequital(NetObject data)
    {
        var prize = data.Read<ColonyPrizeTaken>();
        SetExplosives(prize.Charges1, prize.Charges2, prize.Charges3);
        Colony.SetPlayerMedal(prize.Medals);
        // A prize may consist of charges and medals alone.
        if (prize.Thing is { } thing)
            NetReciveItem.AddItem(thing);
        ColonyEvents.OnReciveColonyUpdateAction();
    }

    public void ScMedalShopList(NetObject data)
    {
        foreach (var offer in data.GetArray("List").Read<MedalOffer>())
            SetBoughtCount(offer.Offer, offer.Left);
        Events.ScMedalShopListAction();
    }

    public void ScBuyMedalShopItem(NetObject data)
    {
        var bought = data.Read<BoughtForMedals>();
        NetReciveItem.AddItem(bought.Thing);
        Colony.SetPlayerMedal(bought.Medals);
        SetBoughtCount(bought.Offer, bought.Left);
        User.Item.DeleteItem(bought.Gone);
        Events.ScBuyMedalShopItemAction();
    }

    public void ScColonyUpdate(NetObject data)
    {
        // With 2, 1, 3 in C1, city 4 goes to country 2, city 5 to country 1 and city 6 to country
        // 3; the length of C1 decides how many cities are updated.
        foreach (var (city, country) in data.GetInts("C1").Index())
            Colony.SetCityECountryTypeID(city + FirstCityOfUpdate, country);
        ColonyEvents.OnReciveColonyUpdateAction();
    }

    public void ScColonyPoint(NetObject data)
    {
        SetPoints(data.GetInts("C1"));
        Events.ScColonyPointUpdateAction();
    }

    /// <summary>
    /// Camps missing from the new array are gone afterwards, and an empty array leaves none, so
    /// callers must pass the whole list, not just the camps that changed.
    /// </summary>
    static void SetCamps(OtherCamp[] camps)
    {
        Colony.ClearColonyPlayers();
        foreach (var camp in camps)
            Colony.AddColonyPlayers(new()
            {
                OwnerPlayerColonyID = camp.Id, Name = camp.Name, Level = camp.Level, ECountryTypeID = camp.Nation, EColonyCityID = camp.Colony,
                Defence = camp.Defence, Odds = camp.Odds, Defenders = camp.Defenders,
            });
    }

    /// <summary>
    /// The order of the arguments is the position: the first count goes to 0, the third to 2.
    /// </summary>
    static void SetExplosives(params ReadOnlySpan<int> counts)
    {
        for (var kind = 0; kind < counts.Length; kind++)
            Colony.SetPlayerExplosive(kind, counts[kind]);
    }

    /// <summary>The points of the three countries in total, then those of today.</summary>
    static void SetPoints(int[] points)
    {
        // Totals lie at 0 to 2 and today's points at 3 to 5: country 2 reads points[1] and
        // points[4]. An array with fewer than six numbers throws on the way, after earlier
        // countries may have been set.
        for (var country = 1; country <= 3; country++)
        {
            Colony.SetTotalPoint(country, points[country - 1]);
            Colony.SetDayPoint(country, points[country + 2]);
        }
    }

    /// <summary>
    /// The count is kept in the rows of the shop table themselves, not in the player's state; an id
    /// without a row changes nothing.
    /// </summary>
    static void SetBoughtCount(int shopItemId, int count)
    {
        foreach (var row in Tables.GetMedalShopItem().Where(row => row.idx == shopItemId))
            row.CurCount = count;
    }
}
