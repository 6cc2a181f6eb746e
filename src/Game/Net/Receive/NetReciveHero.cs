namespace Tamberlow.Net;

public sealed class NetReciveHero : NetReciveBase
{
    const int SoldierChangeItem = 1001, TutorialOfFirstHero = 800;

    protected internal override Replies Commands => new()
    {
        ["HERO_LIST"] = ScHeroList,
        ["HERO_SCOUTLIST"] = ScHeroScoutList,
        ["HERO_START"] = ScHeroTrainingStart,
        ["HERO_END"] = ScHeroTrainingEnd,
        ["HERO_TYPE"] = ScTrainingTypeChange,
        ["HERO_ADDEXPLOIT"] = ScExploitAddExp,
        ["HERO_ADDPOINT"] = ScPointAddExp,
        ["HERO_RECRUIT"] = ScHeroRecruit,
        ["HERO_FIRE"] = ScHeroFire,
        ["HERO_CHECK"] = ScHeroCheck,
        ["HERO_REBIRTH"] = ScHeroRebirth,
        ["HERO_RESETSTAT"] = ScResetStat,
        ["HERO_CHANGESTAT"] = ScChangeStat,
        ["HERO_CHANGE_SOLDIER"] = ScChangeSoldierType,
        ["HERO_CHANGE_POTEN"] = ScChangePotential,
        ["HERO_AWAKENINGLIST"] = ScAwakeningHeroList,
        ["HERO_AWAKENINGCOUNT"] = ScCAwakeningCount,
        ["HERO_AWAKENING"] = ScHeroAwakening,
        ["HERO_FIRSTHERO"] = ScFirstHero,
        ["HERO_ADD_SLOT"] = ScAddSlot,
    };

    public static VoUdHero GetConvertHero(NetObject data)
    {
        var hero = new VoUdHero { OwnerHeroID = data.GetDoubles("H2")[0] };
        GetConverHeroIntSection(hero, data.GetInts("H1"));
        return hero;
    }

    /// <summary>Fills a hero from its forty numbers.</summary>
    public static void GetConverHeroIntSection(VoUdHero hero, int[] n)
    {
        (hero.EHeroID, hero.LeaderShip, hero.Brave, hero.Intellect) = (n[0], n[1], n[2], n[3]);
        (hero.RebirthCount, hero.IsRecruit) = (n[4], n[5]);
        (hero.NewLeaderShip, hero.NewBrave, hero.NewIntellect) = (n[6], n[7], n[8]);
        hero.WaittingResetStat = Math.Max(n[6], Math.Max(n[7], n[8])) > 0;
        (hero.RebirthValue, hero.IsWait) = (n[9], n[10]);
        (hero.AAwakeningItem, hero.BAwakeningItem, hero.CAwakeningItem) = (n[11], n[12], n[13]);
        (hero.Level, hero.Exp, hero.SoldierCount, hero.ESoldierTitleID) = (n[14], n[15], n[16], n[17]);
        (hero.ETrainingTypeID, hero.ETrainingTimeID, hero.RemainTime) = (n[18], n[19], n[20]);
        (hero.ColoLeaderShip, hero.ColoBrave, hero.ColoIntellect, hero.ColoSoldierCount) = (n[21], n[22], n[23], n[24]);
        (hero.ColoNormalAttack, hero.ColoNormalDefence) = (n[25], n[26]);
        (hero.ColoSkillAttack, hero.ColoSkillDefence) = (n[27], n[28]);
        (hero.ColoMagicAttack, hero.ColoMagicDefence) = (n[29], n[30]);
        hero.EColosseumItemID = n[31..36];
        (hero.ESoldierID, hero.StatPotential, hero.MaxPotential, hero.ExpBoostCount) = (n[36], n[37], n[38], n[39]);
    }

    public static VoUdHero GetConvertScoutedHero(NetObject data)
    {
        var row = Tables.GetHeroData(data.GetInt("2"));
        return new VoUdHero
        {
            ScoutListID = data.GetLong("1"),
            EHeroID = data.GetInt("2"),
            ESoldierID = data.GetInt("3"),
            IsNewUnit = data.GetBool("4"),
            Level = 1,
            SoldierCount = row?.SoldierCount ?? 0,
            ESoldierTitleID = row?.ESoldierTitleID ?? 0,
        };
    }

    public static void AddHeroList(NetArray heroes)
    {
        foreach (var hero in heroes.Objects)
            User.Hero.SetHero(GetConvertHero(hero));
        Events.ScHeroListAction();
    }

    /// <summary>A hero that the player has just been given.</summary>
    public static VoUdHero AddNewHero(NetObject data)
    {
        var hero = GetConvertHero(data);
        var row = Tables.GetHeroData(hero.EHeroID);
        UIEventDispatcher.GetInstance().clearHeroName = L10N.GetLang(row?.Name);
        User.Hero.SetHero(hero, IsAddFirst: true);
        Events.ScHeroListAction();
        if (row?.AwakeningEHeroID > 0)
            User.Hero.SetAwakeHero(hero);
        return hero;
    }

    /// <summary>The player's soldiers, and those that heroes lead.</summary>
    public static void UpdateHpInfo(NetObject data) => UpdateHpInfo(data.Read<SoldierCounts>());

    public static void UpdateHpInfo(SoldierCounts soldiers)
    {
        foreach (var hero in soldiers.Heroes)
            User.Hero.UpdateSoldierCount(hero.Hero, hero.Soldiers);
        Player.UpdateSoldierCount(soldiers.Barracks);
        Tables.IsFullHP = soldiers.AreFull;
    }

    /// <summary>Brings a hero's progress up to date; none when the player does not have the hero.</summary>
    public static VoUdHero? ConvertHeroInfo(NetObject data, bool fire)
    {
        if (User.Hero.GetHero(data.GetDouble("H1")) is not { } hero)
            return null;
        hero.Level = data.GetInt("H2");
        hero.Exp = data.GetInt("H3");
        hero.SoldierCount = data.GetInt("H4");
        hero.ESoldierTitleID = data.GetInt("H5");
        hero.ETrainingTypeID = data.GetInt("H6");
        hero.ETrainingTimeID = data.GetInt("H7");
        hero.RemainTime = data.GetInt("H8");
        hero.ExpBoostCount = data.GetInt("H9");
        if (hero.RemainTime == 0 && !fire)
        {
            Events.HeroTrainingComplateAction(hero.OwnerHeroID);
            Player.UpdateCurHeroTrainingCount();
        }
        return hero;
    }

    public void ScHeroList(NetObject data) => AddHeroList(data.GetArray("H1"));

    public void ScHeroScoutList(NetObject data)
    {
        var offers = data.GetArray("S1");
        if (offers.Count > 0)
            User.Hero.ResetScoutedHero();
        foreach (var offer in offers.Objects)
            User.Hero.AddScoutedHero(GetConvertScoutedHero(offer));
        User.Hero.SortScoutedHero();
        User.Hero.WaittingHeroCnt = data.GetInt("S4");
        Player.UpdatePoint(data.GetInt("S3"));
        Events.ScHeroScoutListAction(data.GetLong("S2"));
    }

    public void ScHeroTrainingStart(NetObject data)
    {
        if (User.Hero.GetHero(data.GetDouble("Hr2_a")) is not { } hero)
            return;
        hero.ETrainingTypeID = data.GetInt("Hr2_b");
        hero.ETrainingTimeID = data.GetInt("Hr2_c");
        hero.RemainTime = data.GetInt("Hr2_f");
        Player.UpdatePoint(data.GetInt("Hr2_d"));
        Player.UpdateCoin(data.GetInt("Hr2_e"));
        Player.UpdateExploit(data.GetInt("Hr2_g"));
        Events.ScHeroTrainingStartAction();
        LocalNotifications.Schedule(NotificationType.Hero_Training, hero.FirstForm, hero.RemainTime, L10N.GetLang(hero.GetHeroName()));
    }

    public void ScHeroTrainingEnd(NetObject data)
    {
        if (ConvertHeroInfo(data.GetObject("H1"), false) is not { } hero)
            return;
        LocalNotifications.Cancel(NotificationType.Hero_Training, hero.FirstForm);
        Events.ScHeroTrainingEndAction();
    }

    public void ScTrainingTypeChange(NetObject data)
    {
        ConvertHeroInfo(data.GetObject("Hr4_a"), false);
        Player.UpdatePoint(data.GetInt("Hr4_b"));
        Events.ScHeroTrainingTypeAction();
    }

    public void ScExploitAddExp(NetObject data)
    {
        ConvertHeroInfo(data.GetObject("H1"), false);
        Player.UpdateExploit(data.GetInt("H2"));
        Player.UpdateExpBook(data.GetInt("H3"));
        if (data.Has("H4"))
            NewReceiveWaittingTime.AddWaittingTime(data.GetObject("H4"));
        Player.UpdateTrainingBoostCount(data.GetInt("H5"));
        Events.ScHeroAddExpAction();
    }

    public void ScPointAddExp(NetObject data)
    {
        ConvertHeroInfo(data.GetObject("Hr6_a"), false);
        Player.UpdatePoint(data.GetInt("Hr6_b"));
        Player.UpdateTrainingBoostCount(data.GetInt("H5"));
        Events.ScHeroAddExpAction();
    }

    /// <summary>A hero is paid for with an item, or else with coin.</summary>
    public void ScHeroRecruit(NetObject data)
    {
        var hero = GetConvertHero(data.GetObject("H6"));
        hero.IsRecruit = data.GetInt("H2");
        StoreHero(hero);
        if (data.Has("H7"))
            User.Item.SetCount(data.GetInt("H7"), data.GetInt("H3"));
        else
            Player.UpdateCoin(data.GetInt("H3"));
        User.Hero.RemoveHeroFromScoutList(hero.EHeroID);
        Events.ScHeroRecruitAction(hero.OwnerHeroID);
    }

    public void ScHeroFire(NetObject data)
    {
        if (ConvertHeroInfo(data.GetObject("H1"), true) is not { } hero)
            return;
        LocalNotifications.Cancel(NotificationType.Hero_Training, hero.FirstForm);
        hero.IsRecruit = 0;
        User.Hero.WaittingHeroCnt++;
        User.BattleFormation.ReleaseOwnerHero(hero.OwnerHeroID);
        User.Item.SetInventoryItemCount(User.Item.GetInventoryItemCount() + User.Item.GetOwnerHeroItem(hero.OwnerHeroID).Count);
        User.Item.DisMountItem(hero.OwnerHeroID);
        Events.ScHeroFireAction();
    }

    public void ScHeroCheck(NetObject data)
    {
        ConvertHeroInfo(data.GetObject("Hr9_a"), false);
        Events.ScHeroCheckAction();
    }

    public void ScHeroRebirth(NetObject data)
    {
        StoreHero(GetConvertHero(data.GetObject("H1")));
        Events.ScHeroRebirthAction();
    }

    public void ScResetStat(NetObject data)
    {
        Player.UpdateExploit(data.GetInt("H2"));
        Player.UpdatePoint(data.GetInt("H1"));
        Player.UpdateFreeResetHeroStat(data.GetInt("H7"));
        if (User.Hero.GetHero(data.GetDouble("H3")) is not { } hero)
            return;
        (hero.NewLeaderShip, hero.NewBrave, hero.NewIntellect) = (data.GetInt("H4"), data.GetInt("H5"), data.GetInt("H6"));
        Events.ScResetStatAction();
    }

    public void ScChangeStat(NetObject data)
    {
        if (User.Hero.GetHero(data.GetDouble("H1")) is not { } hero)
            return;
        (hero.LeaderShip, hero.Brave, hero.Intellect) = (data.GetInt("H2"), data.GetInt("H3"), data.GetInt("H4"));
        hero.NewLeaderShip = hero.NewBrave = hero.NewIntellect = 0;
        Events.ScChangeStatAction();
    }

    public void ScChangeSoldierType(NetObject data)
    {
        if (User.Hero.GetHero(data.GetDouble("H1")) is not { } hero)
            return;
        hero.ESoldierID = data.GetInt("H2");
        User.Item.SetCount(SoldierChangeItem, data.GetInt("H3"));
        Player.UpdateAwakeningCount(data.GetInt("H4"), data.GetInt("H5"), data.GetInt("H6"));
        Events.ScChangeSoldierAction();
    }

    public void ScChangePotential(NetObject data)
    {
        if (User.Hero.GetHero(data.GetDouble("H1")) is not { } hero)
            return;
        var change = data.GetInt("H2") - hero.StatPotential;
        hero.StatPotential += change;
        Player.UpdatePoint(data.GetInt("H3"));
        Events.ScChangePotentialAction(change);
    }

    public void ScAwakeningHeroList(NetObject data)
    {
        foreach (var hero in data.GetArray("List").Objects)
            User.Hero.SetAwakeHero(GetConvertHero(hero));
        Tables.isArousal = true;
        Events.ScAwakeHeroInfoAction();
    }

    public void ScCAwakeningCount(NetObject data)
    {
        var hero = GetConvertHero(data.GetObject("H1"));
        User.Hero.SetAwakeHero(hero);
        StoreHero(hero);
        Player.UpdateAwakeningCount(data.GetInt("H2"), data.GetInt("H3"), data.GetInt("H4"));
        Events.ScUseAwakenResourceAction();
    }

    public void ScHeroAwakening(NetObject data)
    {
        var hero = GetConvertHero(data.GetObject("H1"));
        StoreHero(hero);
        Events.ScAwakenHeroAction(hero);
    }

    public void ScFirstHero(NetObject data)
    {
        StoreHero(GetConvertHero(data.GetObject("H1")));
        Player.UpdateTutorialIndex(data.GetInt("H2"));
        if (data.GetInt("H2") == 1)
            UIEventDispatcher.GetInstance().OpenTutoPopClickAction(TutorialOfFirstHero);
    }

    public void ScAddSlot(NetObject data)
    {
        Player.UpdateMaxRecruitHeroCount(data.GetInt("1"));
        Player.UpdatePoint(data.GetInt("2"));
        Player.UpdateCoin(data.GetInt("3"));
        Events.ScHeroAddSlotAction();
    }

    static void StoreHero(VoUdHero hero)
    {
        User.Hero.SetHero(hero);
        Events.ScHeroListAction();
    }
}
