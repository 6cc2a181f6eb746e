namespace Tamberlow.Net;

public sealed class NetReciveColony : NetReciveBase
{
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

    public static VoUdPlayerColony ConvertPlayerColony(NetObject data)
    {
        var n = data.GetInts("C2");
        return new VoUdPlayerColony
        {
            OwnerPlayerColonyID = data.GetDouble("C1"),
            ColonyPoint = n[0], Medal = n[1], Bugle = n[2], Cart = n[3], Defence = n[4],
            Explosive = n[5..8],
            PlunderCount = [n[8], n[10], n[12], n[14]],
            PlunderTime = [n[9], n[11], n[13], n[15]],
            EColonyCityID = n[16], MoveRemainTime = n[17],
            BuyBugle = n[18], BuyDefence = n[19], BuyCart = n[20], BuyExplosive = n[21],
            ScanEndTime = data.GetInts("C3"),
        };
    }

    public static VoUdPlayerColony ConvertSimplePlayerColony(NetObject data) => new()
    {
        OwnerPlayerColonyID = data.GetDouble("C1"),
        Name = data.GetText("C2"),
        Level = data.GetInt("C3"),
        ECountryTypeID = data.GetInt("C4"),
        EColonyCityID = data.GetInt("C5"),
        Defence = data.GetInt("C6"),
    };

    public static VoUdColonyRanking ConvertColonyRanking(NetObject data) => new()
    {
        Ranking = data.GetInt("P1"),
        OwnerPlayerID = data.GetDouble("P2"),
        NickName = data.GetText("P3"),
        Level = data.GetInt("P4"),
        ColonyPoint = data.GetInt("P5"),
        IsReceiveRequital = data.GetBool("P6"),
    };

    public void ScColonyInfo(NetObject data)
    {
        foreach (var city in data.GetArray("C1").Objects)
            Colony.AddColonyCity(new VoUdColonyCity(city.GetInt("C1"), city.GetInt("C2")));
        Colony.SetPlayerColony(ConvertPlayerColony(data.GetObject("C2")));
        SetPoints(data.GetInts("C3"));
        ColonyEvents.OnReciveColonyInforAction();
    }

    public void ScColonyList(NetObject data)
    {
        SetCamps(data.GetArray("C1"));
        Colony.UpdateColonyPlayerCount(data.GetInt("C2"), data.GetInt("C3"));
        Colony.SetPlayerScanTime(data.GetInt("C2"), data.GetInt("C4"));
        ColonyEvents.OnReciveColonyListAction();
    }

    public void ScColonyMove(NetObject data)
    {
        Colony.SetPlayerMoveCity(data.GetInt("C1"), data.GetInt("C2"), data.GetInt("C3"));
        SetHolder(data, "C4", "C5");
        ColonyEvents.OnReciveColonyMoveAction();
    }

    public void ScColonyPlunder(NetObject data)
    {
        var (city, points, coin, exploit, books) = (data.GetInt("C1"), data.GetInt("C4"), data.GetInt("C5"), data.GetInt("C6"), data.GetInt("C7"));
        var (gainedCoin, gainedExploit, gainedBooks) = (coin - Player.GetCoin(), exploit - Player.GetExploit(), books - Player.GetExpBook());
        Colony.SetPlayerPlunderInfo(city, data.GetInt("C2"), data.GetInt("C3"));
        Player.UpdatePoint(points);
        Player.UpdateCoin(coin);
        Player.UpdateExploit(exploit);
        Player.UpdateExpBook(books);
        foreach (var item in data.GetArray("C8").Objects)
            NetReciveItem.AddItem(item);
        var row = Tables.GetColonyCity(city);
        var found = data.GetArray("C8").Objects.Any(item => item.GetInt("I3") == row?.PlunderEItemID);
        ColonyEvents.OnReciveColonyPlunderAction(
            points, gainedExploit, gainedCoin, row?.PlunderEItemID ?? 0, found ? row!.PlunderItemCount : 0, gainedBooks, data.GetInt("C9"));
    }

    public void ScColonyScan(NetObject data)
    {
        Player.UpdatePoint(data.GetInt("C1"));
        Colony.SetPlayerScanTime(data.GetInt("C3"), data.GetInt("C2"));
        ColonyEvents.OnReciveColonyScanAction();
    }

    public void ScColonyAttack(NetObject data)
    {
        PutOffDuringRaid();
        TakeOutcome(data.GetObject("C1").Read<BattleOutcome>());
        var state = data.GetObject("C2");
        (ColonyEvents.WinType, ColonyEvents.Medal, ColonyEvents.Point) = (User.ResourceBattleIsWin, state.GetInt("CS10"), state.GetInt("CS11"));
        ColonyEvents.HasLostCamp = state.GetInt("CS5") != state.GetInt("CS8");
        Colony.SetPlayerColonyPoint(state.GetInt("CS1"));
        Colony.SetPlayerMedal(state.GetInt("CS2"));
        Colony.SetPlayerBugle(state.GetInt("CS3"));
        Colony.SetPlayerDefence(state.GetInt("CS4"));
        Colony.SetPlayerEColonyCityID(state.GetInt("CS5"));
        SetHolder(state, "CS6", "CS7");
        SetHolder(state, "CS8", "CS9");
        SetCamps(state.GetArray("C11"));
        ShowBattle(new(BattleSource.Map));
    }

    public void ScColonyAttacked(NetObject data)
    {
        Colony.SetPlayerDefence(data.GetInt("C1"));
        Colony.SetPlayerEColonyCityID(data.GetInt("C2"));
        SetHolder(data, "C3", "C4");
        NetReciveHero.UpdateHpInfo(data.GetObject("C5"));
        ColonyEvents.OnReciveColonyAttackedAction(data.GetText("C6"), data.GetInt("C7"), data.GetInt("C2"));
        Alarm(data, hit: data.GetInt("C3"), data.GetText("C6"), data.GetInt("C7"));
    }

    /// <summary>Whoever is there reads over the screen what the letter tells, too: after a loss the camp stands elsewhere.</summary>
    static void Alarm(NetObject data, int hit, string attacker, int damage) => VMController.GetInstance()?.TopMessage(true, CommonUtil.ConvTagMsg(
        L10N.GetLang(data.GetInt("C2") == hit ? "MAIL_CAMP_ATTACKED" : "MAIL_CAMP_LOST"), Label.Literal(attacker), damage, data.GetInt("C1")));

    public void ScNonPlayer(NetObject data)
    {
        SetCamps(data.GetArray("C1"));
        ColonyEvents.OnReciveColonyBattleFailedAction();
    }

    public void ScColonyExplosive(NetObject data)
    {
        SetExplosives(data);
        SetCamps(data.GetArray("C6"));
        Colony.SetPlayerColonyPoint(data.GetInt("C7"));
        ColonyEvents.OnReciveColonyBombAttackAction(data.GetInt("C4"));
        ColonyEvents.OnReciveColonyUpdateAction();
    }

    public void ScColonyExplosived(NetObject data)
    {
        Colony.SetPlayerDefence(data.GetInt("C1"));
        Colony.SetPlayerEColonyCityID(data.GetInt("C2"));
        Colony.SetPlayerMoveWaitTime(data.GetInt("C3"));
        foreach (var (city, seconds) in data.GetInts("C4").Index())
            Colony.SetPlayerPlunderWaitTime(city, seconds);
        SetHolder(data, "C5", "C6");
        ColonyEvents.OnReciveColonyBombAttackedAction(data.GetText("C7"), data.GetInt("C8"), data.GetInt("C2"));
        Alarm(data, hit: data.GetInt("C5"), data.GetText("C7"), data.GetInt("C8"));
    }

    public void ScBuyColonyItem(NetObject data)
    {
        if (Tables.GetColonyItem(data.GetInt("C1")) is { } bought)
            TakeGoods(bought, data);
        Player.UpdatePoint(data.GetInt("C3"));
        Events.ScBuyColonyItemAction();
    }

    static void TakeGoods(VoGdColonyItem bought, NetObject data)
    {
        var total = data.GetInt("C2");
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
                Player.UpdateExploit(total);
                Colony.SetPlayerCart(data.GetInt("C4"));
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
        Colony.InitRanking(data.GetInt("C1"));
        foreach (var entry in data.GetArray("C2").Objects)
            Colony.AddRanking(data.GetInt("C1"), ConvertColonyRanking(entry));
        ColonyEvents.OnReciveColonyUpdateAction();
    }

    public void ScReceiveRankingRequital(NetObject data)
    {
        SetExplosives(data);
        Colony.SetPlayerMedal(data.GetInt("C7"));
        if (!data.IsNull("C10"))
            NetReciveItem.AddItem(data.GetObject("C10"));
        ColonyEvents.OnReciveColonyUpdateAction();
    }

    public void ScMedalShopList(NetObject data)
    {
        foreach (var item in data.GetArray("List").Objects)
            SetBoughtCount(item.GetInt("C1"), item.GetInt("C2"));
        Events.ScMedalShopListAction();
    }

    public void ScBuyMedalShopItem(NetObject data)
    {
        NetReciveItem.AddItem(data.GetObject("C1"));
        Colony.SetPlayerMedal(data.GetInt("C2"));
        SetBoughtCount(data.GetInt("C3"), data.GetInt("C4"));
        User.Item.DeleteItem(data.GetDouble("C5"));
        Events.ScBuyMedalShopItemAction();
    }

    public void ScColonyUpdate(NetObject data)
    {
        foreach (var (city, country) in data.GetInts("C1").Index())
            Colony.SetCityECountryTypeID(city + FirstCityOfUpdate, country);
        ColonyEvents.OnReciveColonyUpdateAction();
    }

    public void ScColonyPoint(NetObject data)
    {
        SetPoints(data.GetInts("C1"));
        Events.ScColonyPointUpdateAction();
    }

    static void SetCamps(NetArray camps)
    {
        Colony.ClearColonyPlayers();
        foreach (var camp in camps.Objects)
            Colony.AddColonyPlayers(ConvertSimplePlayerColony(camp));
    }

    static void SetHolder(NetObject data, string city, string country) => Colony.SetCityECountryTypeID(data.GetInt(city), data.GetInt(country));

    static void SetExplosives(NetObject data)
    {
        Colony.SetPlayerExplosive(0, data.GetInt("C1"));
        Colony.SetPlayerExplosive(1, data.GetInt("C2"));
        Colony.SetPlayerExplosive(2, data.GetInt("C3"));
    }

    /// <summary>The points of the three countries in total, then those of today.</summary>
    static void SetPoints(int[] points)
    {
        for (var country = 1; country <= 3; country++)
        {
            Colony.SetTotalPoint(country, points[country - 1]);
            Colony.SetDayPoint(country, points[country + 2]);
        }
    }

    static void SetBoughtCount(int shopItemId, int count)
    {
        foreach (var row in Tables.GetMedalShopItem().Where(row => row.idx == shopItemId))
            row.CurCount = count;
    }
}
