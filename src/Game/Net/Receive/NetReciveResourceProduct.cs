namespace Tamberlow.Net;

/// <summary>Farms, which yield food, and mines, which yield coin. Both come in the same form under letters of their own.</summary>
public sealed class NetReciveResourceProduct : NetReciveBase
{
    protected internal override Replies Commands => new()
    {
        ["FARM_LIST"] = ScFarmList,
        ["FARM_OCCUPATION"] = ScFarmOccupation,
        ["FARM_ROBBED"] = ScRobbedFarm,
        ["FARM_GIVEUP"] = ScFarmGiveUp,
        ["FARM_CHECK"] = ScFarmCheck,
        ["FARM_INFO"] = ScFarmInfo,
        ["FARM_TIMEOVER"] = ScFarmTimeOver,
        ["MINE_LIST"] = ScMineList,
        ["MINE_OCCUPATION"] = ScMineOccupation,
        ["MINE_ROBBED"] = ScRobbedMine,
        ["MINE_GIVEUP"] = ScMineGiveUp,
        ["MINE_CHECK"] = ScMineCheck,
        ["MINE_INFO"] = ScMineInfo,
        ["MINE_TIMEOVER"] = ScMineTimeOver,
    };

    static DaoUdResourceProduct Sites => User.ResourceProduct;

    public static VoUdFarm GetConvertFarm(NetObject data)
    {
        var farm = new VoUdFarm { BonusValue = data.GetInt("Fa12") };
        ReadSite(farm, data, "Fa", guildKey: 13);
        return farm;
    }

    public static VoUdMine GetConvertMine(NetObject data)
    {
        var mine = new VoUdMine();
        ReadSite(mine, data, "Mi", guildKey: 12);
        return mine;
    }

    static void ReadSite(ProductionSite site, NetObject data, string prefix, int guildKey)
    {
        site.OwnerID = data.GetDouble($"{prefix}1");
        site.OwnerPlayerID = data.GetDouble($"{prefix}2");
        site.EResourceProductID = data.GetInt($"{prefix}3");
        site.ECityID = data.GetInt($"{prefix}4");
        site.PageIndex = data.GetInt($"{prefix}5");
        site.Name = data.GetText($"{prefix}6");
        site.Level = data.GetInt($"{prefix}7");
        site.EGuildMarkID = data.GetInt($"{prefix}9");
        site.RemainTime = data.GetInt($"{prefix}10");
        site.ECountryTypeID = data.GetInt($"{prefix}11");
        if (site.EGuildMarkID > 0)
            (site.GuildMarkLevel, site.GuildName) = (data.GetInt($"{prefix}{guildKey}"), data.GetText($"{prefix}{guildKey + 1}"));
    }

    public void ScFarmList(NetObject data)
    {
        foreach (var farm in data.GetArray("List").Objects)
            Sites.AddFarm(GetConvertFarm(farm));
        var city = User.City.GetCity(User.currentArerIndex);
        city?.FarmCount = data.GetInt("1");
        Sites.CheckAndTriggerOwnChangedEvent();
        if (city is not null)
            Sites.UpdateFarmStatus(city.ECityID);
        Events.ScFarmListAction();
    }

    public void ScMineList(NetObject data)
    {
        foreach (var mine in data.GetArray("List").Objects)
            Sites.AddMine(GetConvertMine(mine));
        var city = User.City.GetCity(User.currentArerIndex);
        city?.MineCount = data.GetInt("1");
        Sites.CheckAndTriggerOwnChangedEvent();
        if (city is not null)
            Sites.UpdateMineStatus(city.ECityID);
        Events.ScMineListAction();
    }

    public void ScFarmOccupation(NetObject data) =>
        Occupy(data, "F", GetConvertFarm, Sites.AddFarm, Events.ScFarmOccupationAction);

    public void ScMineOccupation(NetObject data) =>
        Occupy(data, "M", GetConvertMine, Sites.AddMine, Events.ScMineOccupationAction);

    static void Occupy<T>(NetObject data, string letter, Func<NetObject, T> read, Action<T> add, Action tell) where T : ProductionSite
    {
        PutOffDuringRaid();
        ReadBattleOutcome(data.GetObject($"{letter}1"));
        if (data.Has($"{letter}2"))
            NewReceiveWaittingTime.AddWaittingTime(data.GetObject($"{letter}2"));
        var state = data.GetObject($"{letter}3");
        if (state.Has($"{letter}1"))
        {
            var site = read(state.GetObject($"{letter}1"));
            add(site);
            User.BattleInfo.Place = site;
        }
        Player.UpdateMilitaryCommand(state.GetInt($"{letter}2"));
        Player.UpdateGameBuff(state.GetInt($"{letter}3"));
        Sites.CheckAndTriggerOwnChangedEvent();
        tell();
        ShowBattle(new(BattleSource.Map), AudioManager.BGM_SOUND.BATTLE_PVE_NORMAL);
    }

    public void ScRobbedFarm(NetObject data) =>
        Rob(data, "F", Sites.RobbedFarm, Player.UpdateFood, "BATTLEREPORT_FACILITY_DEF_FARM_TITLE");

    public void ScRobbedMine(NetObject data) =>
        Rob(data, "M", Sites.RobbedMine, Player.UpdateCoin, "BATTLEREPORT_FACILITY_DEF_MINE_TITLE");

    static void Rob(NetObject data, string letter, Action<int> loseSite, Action<int> updateTotal, string title)
    {
        NetReciveHero.UpdateHpInfo(data.GetObject($"{letter}1"));
        if (!IsVictory(data.GetInt($"{letter}2")))
            return;
        loseSite(data.GetInt($"{letter}3"));
        Sites.CheckAndTriggerOwnChangedEvent();
        updateTotal(data.GetInt($"{letter}4"));
        VMController.GetInstance()?.TopMessage(true, CommonUtil.ConvTagMsg(L10N.GetLang(title), Label.Literal(data.GetText($"{letter}5"))));
    }

    public void ScFarmGiveUp(NetObject data)
    {
        EndFarm(data);
        Events.ScFarmGiveUpAction();
    }

    public void ScMineGiveUp(NetObject data)
    {
        EndMine(data);
        Events.ScMineGiveUpAction();
    }

    public void ScFarmCheck(NetObject data)
    {
        Events.ScFarmExpireAction(EndFarm(data));
        VMCity.GetInstance()?.updateFarmMine();
    }

    public void ScMineCheck(NetObject data)
    {
        Events.ScMineExpireAction(EndMine(data));
        VMCity.GetInstance()?.updateFarmMine();
    }

    static double EndFarm(NetObject data)
    {
        var farm = GetConvertFarm(data.GetObject("F1"));
        Sites.AddFarm(farm);
        Player.UpdateFood(data.GetInt("F2"));
        Sites.DeleteOwnFarmList(farm.OwnerFarmID);
        Sites.CheckAndTriggerOwnChangedEvent();
        return farm.OwnerFarmID;
    }

    static double EndMine(NetObject data)
    {
        var mine = GetConvertMine(data.GetObject("M1"));
        Sites.AddMine(mine);
        Player.UpdateCoin(data.GetInt("M2"));
        Sites.DeleteOwnMineList(mine.OwnerMineID);
        Sites.CheckAndTriggerOwnChangedEvent();
        return mine.OwnerMineID;
    }

    public void ScFarmInfo(NetObject data)
    {
        var farm = GetConvertFarm(data);
        Sites.AddFarm(farm);
        Sites.CheckAndTriggerOwnChangedEvent();
        Events.ScFarmInfoAction(farm);
    }

    public void ScMineInfo(NetObject data)
    {
        var mine = GetConvertMine(data);
        Sites.AddMine(mine);
        Sites.CheckAndTriggerOwnChangedEvent();
        Events.ScMineInfoAction(mine);
    }

    public void ScFarmTimeOver(NetObject data)
    {
        Sites.RobbedFarm(data.GetInt("F1"));
        Player.UpdateFood(data.GetInt("F2"));
    }

    public void ScMineTimeOver(NetObject data)
    {
        Sites.RobbedMine(data.GetInt("M1"));
        Player.UpdateCoin(data.GetInt("M2"));
    }
}
