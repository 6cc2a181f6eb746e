/*
 * Handles server replies about farms and mines: lists, occupation, robbery, giving up and expiry.
 * Mine replies are first rekeyed to the farm form, so both kinds share message types and the
 * helpers Convert, Occupy and Rob. The sites live in User.ResourceProduct. After changing them,
 * most handlers call CheckAndTriggerOwnChangedEvent and only then raise the event of their own, so
 * screens are told once the store is up to date.
 */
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

    /// <summary>
    /// Builds the part that farms and mines have in common. Optional numbers become 0 when absent.
    /// Guild name and mark level are taken only with a mark above 0: a site with mark 0 and a guild
    /// name in the reply still gets an empty name and level 0.
    /// </summary>
    static T Convert<T>(SiteState site) where T : ProductionSite, new() => new()
    {
        OwnerID = site.Id, OwnerPlayerID = site.Holder, EResourceProductID = site.Number, ECityID = site.City, PageIndex = site.Page, Name = site.Name,
        Level = site.Level, RemainTime = site.SecondsLeft, ECountryTypeID = site.Nation, Odds = site.Odds, Defenders = site.Defenders ?? 0,
        Loaded = site.Loaded, Peace = site.Peace ?? 0, EGuildMarkID = site.Mark, GuildMarkLevel = site.Mark > 0 ? site.MarkLevel ?? 0 : 0,
        GuildName = site.Mark > 0 ? site.Guild ?? "" : "",
    };

    static VoUdFarm GetConvertFarm(SiteState site)
    {
        var farm = Convert<VoUdFarm>(site);
        // The bonus exists on farms only, so it is set after the common conversion; an absent one
        // counts as 0.
        farm.BonusValue = site.Bonus ?? 0;
        return farm;
    }

    static VoUdMine GetConvertMine(SiteState site) => Convert<VoUdMine>(site);

    /// <summary>
    /// Mine messages have to be read through this method. Read directly, their own letters would
    /// not match the keys of the shared message types.
    /// </summary>
    static T ReadMine<T>(NetObject data) where T : Message => MineKeys.ToFarm(data).Read<T>();

    /// <summary>The player may have gone on when news of a map comes.</summary>
    static VoUdCity? FindCity(SitePage page) => User.City.GetCity(page.Sites.FirstOrDefault()?.City ?? User.currentArerIndex);

    public void ScFarmList(NetObject data)
    {
        var page = data.Read<SitePage>();
        // Sites are stored before the count and status of the city are refreshed, so that the
        // refresh works on the new list.
        Array.ForEach(page.Sites, farm => Sites.AddFarm(GetConvertFarm(farm)));
        // The city is taken from the first site of the page. An empty page names none, so the
        // current city index is used instead.
        var city = FindCity(page);
        city?.FarmCount = page.Count;
        Sites.CheckAndTriggerOwnChangedEvent();
        // A city that is not found skips count and status, but the list event is raised all the
        // same.
        if (city is not null)
            Sites.UpdateFarmStatus(city.ECityID);
        Events.ScFarmListAction();
    }

    public void ScMineList(NetObject data)
    {
        var page = ReadMine<SitePage>(data);
        Array.ForEach(page.Sites, mine => Sites.AddMine(GetConvertMine(mine)));
        var city = FindCity(page);
        city?.MineCount = page.Count;
        Sites.CheckAndTriggerOwnChangedEvent();
        if (city is not null)
            Sites.UpdateMineStatus(city.ECityID);
        Events.ScMineListAction();
    }

    public void ScFarmOccupation(NetObject data)
    {
        PutOffDuringRaid();
        Occupy("farm", data.Read<SiteAttacked>(), GetConvertFarm, Sites.AddFarm, Events.ScFarmOccupationAction);
    }

    public void ScMineOccupation(NetObject data)
    {
        PutOffDuringRaid();
        Occupy("mine", ReadMine<SiteAttacked>(data), GetConvertMine, Sites.AddMine, Events.ScMineOccupationAction);
    }

    /// <summary>
    /// Shared course of an attack on a site; the caller supplies the converter, the store and the
    /// event. T ties them together, so a farm cannot be put among the mines.
    /// </summary>
    static void Occupy<T>(string prize, SiteAttacked attacked, Func<SiteState, T> convert, Action<T> add, Action tell) where T : ProductionSite
    {
        TakeOutcome(attacked.Battle);
        TakeRest(attacked.Rest);
        // A site comes only with some replies. Without one nothing is stored and BattleInfo.Place
        // keeps its former value.
        if (attacked.Totals.Site is { } taken)
        {
            var site = convert(taken);
            add(site);
            User.BattleInfo.Place = site;
        }
        Player.UpdateMilitaryCommand(attacked.Totals.Orders);
        Player.UpdateGameBuff(attacked.Totals.FreeOrders);
        Sites.CheckAndTriggerOwnChangedEvent();
        tell();
        // Shown last, when outcome, site and command totals are already in place.
        ShowBattle(new(BattleSource.Map) { Prize = prize }, AudioManager.BGM_SOUND.BATTLE_PVE_NORMAL);
    }

    public void ScRobbedFarm(NetObject data) => Rob(data.Read<SiteDefended>(), Sites.RobbedFarm, Player.UpdateFood, "BATTLEREPORT_FACILITY_DEF_FARM_TITLE");

    public void ScRobbedMine(NetObject data) => Rob(ReadMine<SiteDefended>(data), Sites.RobbedMine, Player.UpdateCoin, "BATTLEREPORT_FACILITY_DEF_MINE_TITLE");

    /// <summary>
    /// The result is told from the attacker's side, so a victory here means that the player has
    /// lost the site. Soldiers are updated either way, since a defence that held can cost some too.
    /// Only a loss removes the site, sets the new total and shows the notice.
    /// </summary>
    static void Rob(SiteDefended defended, Action<int> loseSite, Action<int> updateTotal, string title)
    {
        NetReciveHero.UpdateHpInfo(defended.Soldiers);
        if (!IsVictory(defended.Result))
            return;
        loseSite(defended.Number);
        Sites.CheckAndTriggerOwnChangedEvent();
        updateTotal(defended.Total);
        // An attacker without a name is written as empty text. The name goes in through
        // Label.Literal, apart from the translated title.
        VMController.GetInstance()?.TopMessage(true, CommonUtil.ConvTagMsg(L10N.GetLang(title), Label.Literal(defended.Attacker ?? "")));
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
        // EndFarm runs first as the argument, so the store and the food total are settled before
        // listeners hear which farm expired. The city view is refreshed last, if there is one.
        Events.ScFarmExpireAction(EndFarm(data));
        VMCity.GetInstance()?.updateFarmMine();
    }

    public void ScMineCheck(NetObject data)
    {
        Events.ScMineExpireAction(EndMine(data));
        VMCity.GetInstance()?.updateFarmMine();
    }

    /// <summary>
    /// Shared by giving up and expiry. The site is stored in its new state, then taken off the
    /// player's own list by its id, which is returned for the event.
    /// </summary>
    static double EndFarm(NetObject data)
    {
        var left = data.Read<SiteLeft>();
        Sites.AddFarm(GetConvertFarm(left.Site));
        Player.UpdateFood(left.Total);
        Sites.DeleteOwnFarmList(left.Site.Id);
        Sites.CheckAndTriggerOwnChangedEvent();
        return left.Site.Id;
    }

    static double EndMine(NetObject data)
    {
        var left = ReadMine<SiteLeft>(data);
        Sites.AddMine(GetConvertMine(left.Site));
        Player.UpdateCoin(left.Total);
        Sites.DeleteOwnMineList(left.Site.Id);
        Sites.CheckAndTriggerOwnChangedEvent();
        return left.Site.Id;
    }

    public void ScFarmInfo(NetObject data)
    {
        var farm = GetConvertFarm(data.Read<SiteState>());
        Sites.AddFarm(farm);
        Sites.CheckAndTriggerOwnChangedEvent();
        Events.ScFarmInfoAction(farm);
    }

    public void ScMineInfo(NetObject data)
    {
        var mine = GetConvertMine(ReadMine<SiteState>(data));
        Sites.AddMine(mine);
        Sites.CheckAndTriggerOwnChangedEvent();
        Events.ScMineInfoAction(mine);
    }

    public void ScFarmTimeOver(NetObject data)
    {
        var over = data.Read<HarvestOver>();
        // The end of the harvest takes the farm away by the same call as a robbery. It goes by the
        // site's number, not by the id that EndFarm uses.
        Sites.RobbedFarm(over.Number);
        Player.UpdateFood(over.Total);
    }

    public void ScMineTimeOver(NetObject data)
    {
        var over = ReadMine<HarvestOver>(data);
        Sites.RobbedMine(over.Number);
        Player.UpdateCoin(over.Total);
    }
}
