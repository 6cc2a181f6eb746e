/*
 * Turns hero replies into VoUdHero objects and keeps them in the shared User.Hero, along with
 * scouted heroes and those for awakening. Full states are converted anew and stored; progress
 * replies change the existing object through ConvertHeroInfo, which also notices the end of a
 * training. Other receivers use the static methods to add a gift hero or to bring soldier counts
 * up to date. Data is stored before Events announces it, and a local notification follows each
 * training.
 */
namespace Tamberlow.Net;

public sealed class NetReciveHero : NetReciveBase
{
    /// <summary>
    /// The item used up by a change of soldier type, and the tutorial opened after the first hero
    /// is chosen.
    /// </summary>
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

    /// <summary>
    /// Makes a new object and does not store it. The id comes from one part of the state and
    /// everything else from its numbers.
    /// </summary>
    public static VoUdHero GetConvertHero(HeroState state)
    {
        var hero = new VoUdHero { OwnerHeroID = state.Ids.Hero };
        GetConverHeroIntSection(hero, state.Numbers);
        return hero;
    }

    /// <summary>
    /// Fills a hero that already exists, overwriting every field listed, and leaves the id alone.
    /// </summary>
    public static void GetConverHeroIntSection(VoUdHero hero, HeroNumbers n)
    {
        hero.EHeroID = n.Kind;
        hero.LeaderShip = n.Leadership;
        hero.Brave = n.Courage;
        hero.Intellect = n.Intelligence;
        hero.RebirthCount = n.Rebirths;
        hero.IsRecruit = n.IsRecruited;
        hero.RebirthValue = n.RanksOfRebirths;
        hero.IsWait = n.Waits;
        hero.NewLeaderShip = n.RolledLeadership;
        hero.NewBrave = n.RolledCourage;
        hero.NewIntellect = n.RolledIntelligence;
        // Worked out and not sent: one rolled value above zero is enough. Rolls of 0, 0 and 5 mean
        // that a choice is pending, three zeros mean that none is. ScChangeStat keeps to this by
        // clearing the rolls together with the flag.
        hero.WaittingResetStat = Math.Max(n.RolledLeadership, Math.Max(n.RolledCourage, n.RolledIntelligence)) > 0;
        hero.AAwakeningItem = n.Insignia;
        hero.BAwakeningItem = n.Wine;
        hero.CAwakeningItem = n.Bread;
        hero.Level = n.Level;
        hero.Exp = n.Exp;
        hero.SoldierCount = n.Soldiers;
        hero.ESoldierTitleID = n.Rank;
        hero.ETrainingTypeID = n.Intensity;
        hero.ETrainingTimeID = n.Length;
        hero.RemainTime = n.TrainingLeft;
        hero.ColoLeaderShip = n.ArenaLeadership;
        hero.ColoBrave = n.ArenaCourage;
        hero.ColoIntellect = n.ArenaIntelligence;
        hero.ColoSoldierCount = n.ArenaSoldiers;
        hero.ColoNormalAttack = n.ArenaAttack;
        hero.ColoNormalDefence = n.ArenaDefence;
        hero.ColoSkillAttack = n.ArenaSkillAttack;
        hero.ColoSkillDefence = n.ArenaSkillDefence;
        hero.ColoMagicAttack = n.ArenaMagicAttack;
        hero.ColoMagicDefence = n.ArenaMagicDefence;
        // The place in the array is the gear slot, so the order must stay.
        hero.EColosseumItemID = [n.ArenaGear1, n.ArenaGear2, n.ArenaGear3, n.ArenaGear4, n.ArenaGear5];
        hero.ESoldierID = n.SoldierKind;
        hero.StatPotential = n.Potential;
        hero.MaxPotential = n.MaxPotential;
        hero.ExpBoostCount = n.Lessons;
    }

    /// <summary>
    /// An offer carries little more than the kind of hero, so soldiers and title come from the hero
    /// table, or are 0 when it has no such row. No owner id is set, since the player does not own
    /// the hero yet.
    /// </summary>
    public static VoUdHero GetConvertScoutedHero(HeroOffer offer)
    {
        var row = Tables.GetHeroData(offer.Kind);
        return new VoUdHero
        {
            ScoutListID = offer.Id,
            EHeroID = offer.Kind,
            ESoldierID = offer.SoldierKind,
            IsNewUnit = offer.IsNew,
            Level = 1,
            SoldierCount = row?.SoldierCount ?? 0,
            ESoldierTitleID = row?.ESoldierTitleID ?? 0,
        };
    }

    public static void AddHeroList(HeroState[] heroes)
    {
        foreach (var state in heroes)
        {
            var hero = GetConvertHero(state);
            User.Hero.SetHero(hero);
            ScheduleNotification(hero); // at a login, too: the player may speak another language now
        }
        // Raised once after the loop, so a long list does not refresh the screens for each hero.
        Events.ScHeroListAction();
    }

    /// <summary>A hero that the player has just been given.</summary>
    public static VoUdHero AddNewHero(HeroState state)
    {
        var hero = GetConvertHero(state);
        var row = Tables.GetHeroData(hero.EHeroID);
        UIEventDispatcher.GetInstance().clearHeroName = L10N.GetLang(row?.Name);
        // Placed first in the list, unlike heroes stored through StoreHero.
        User.Hero.SetHero(hero, IsAddFirst: true);
        Events.ScHeroListAction();
        // A missing row gives null, which is not above zero, so only a hero with a further form in
        // the table joins the awakening list.
        if (row?.AwakeningEHeroID > 0)
            User.Hero.SetAwakeHero(hero);
        return hero;
    }

    /// <summary>The player's soldiers, and those that heroes lead.</summary>
    public static void UpdateHpInfo(SoldierCounts soldiers)
    {
        foreach (var hero in soldiers.Heroes)
            User.Hero.UpdateSoldierCount(hero.Hero, hero.Soldiers);
        // The reply may leave this out, and then the earlier value stands.
        Tables.IsFullHP = soldiers.AreFull ?? Tables.IsFullHP;
        Player.UpdateSoldierCount(soldiers.Barracks);
    }

    /// <summary>Brings a hero's progress up to date; none when the player does not have the hero.</summary>
    public static VoUdHero? ConvertHeroInfo(HeroProgress progress, bool fire)
    {
        if (User.Hero.GetHero(progress.Hero) is not { } hero)
            return null;
        hero.Level = progress.Level;
        hero.Exp = progress.Exp;
        hero.SoldierCount = progress.Soldiers;
        hero.ESoldierTitleID = progress.Rank;
        hero.ETrainingTypeID = progress.Intensity;
        hero.ETrainingTimeID = progress.Length;
        hero.RemainTime = progress.TrainingLeft;
        hero.ExpBoostCount = progress.Lessons;
        // Looks at the time just received, so any progress reply with 0 left ends the training,
        // whether it came from waiting, books or payment. A dismissal passes fire as true, so a
        // hero who leaves is not announced as trained.
        if (hero.RemainTime == 0 && !fire)
        {
            Events.HeroTrainingComplateAction(hero.OwnerHeroID);
            Player.UpdateCurHeroTrainingCount();
        }
        return hero;
    }

    public void ScHeroList(NetObject data) => AddHeroList(data.GetArray("H1").Read<HeroState>());

    public void ScHeroScoutList(NetObject data)
    {
        var offers = data.Read<HeroOffers>();
        // An empty reply keeps the heroes on show and updates only the numbers; a filled one
        // replaces them.
        if (offers.Heroes.Length > 0)
            User.Hero.ResetScoutedHero();
        foreach (var offer in offers.Heroes)
            User.Hero.AddScoutedHero(GetConvertScoutedHero(offer));
        // Sorted after the last offer is in, as adding does not promise an order.
        User.Hero.SortScoutedHero();
        User.Hero.WaittingHeroCnt = offers.InAll;
        Player.UpdatePoint(offers.Gold);
        Events.ScHeroScoutListAction(offers.Left);
    }

    public void ScHeroTrainingStart(NetObject data)
    {
        var started = data.Read<TrainingStarted>();
        if (User.Hero.GetHero(started.Hero) is not { } hero)
            return;
        hero.ETrainingTypeID = started.Intensity;
        hero.ETrainingTimeID = started.Length;
        hero.RemainTime = started.TrainingLeft;
        Player.UpdatePoint(started.Gold);
        Player.UpdateCoin(started.Coin);
        Player.UpdateExploit(started.Exploit);
        Events.ScHeroTrainingStartAction();
        // Uses the remaining time and hero set above, so it must follow them.
        ScheduleNotification(hero);
    }

    /// <summary>
    /// The hero's FirstForm is the key of the notification. The two places that cancel it use the
    /// same key and must keep doing so, or the notice would still appear.
    /// </summary>
    static void ScheduleNotification(VoUdHero hero) =>
        LocalNotifications.Schedule(NotificationType.Hero_Training, hero.FirstForm, hero.RemainTime, L10N.GetLang(hero.GetHeroName()));

    public void ScHeroTrainingEnd(NetObject data)
    {
        // For an unknown hero there is no key by which to cancel a notification, so the handler
        // stops.
        if (ConvertHeroInfo(data.GetObject("H1").Read<HeroProgress>(), false) is not { } hero)
            return;
        LocalNotifications.Cancel(NotificationType.Hero_Training, hero.FirstForm);
        Events.ScHeroTrainingEndAction();
    }

    public void ScTrainingTypeChange(NetObject data)
    {
        var changed = data.Read<TrainingChanged>();
        // The result is not needed: the gold is stored whether or not the hero is known.
        ConvertHeroInfo(changed.Hero, false);
        Player.UpdatePoint(changed.Gold);
        Events.ScHeroTrainingTypeAction();
    }

    public void ScExploitAddExp(NetObject data)
    {
        var read = data.Read<BooksRead>();
        ConvertHeroInfo(read.Hero, false);
        Player.UpdateExploit(read.Exploit);
        Player.UpdateExpBook(read.BooksLeft);
        // A waiting time comes only with some replies and is added just then.
        if (read.Rest is { } rest)
            NewReceiveWaittingTime.AddWaittingTime(rest);
        Player.UpdateTrainingBoostCount(read.Lessons);
        Events.ScHeroAddExpAction();
    }

    public void ScPointAddExp(NetObject data)
    {
        var paid = data.Read<MasterPaid>();
        ConvertHeroInfo(paid.Hero, false);
        Player.UpdatePoint(paid.Gold);
        Player.UpdateTrainingBoostCount(paid.Lessons);
        Events.ScHeroAddExpAction();
    }

    /// <summary>A hero is paid for with an item, or else with coin.</summary>
    public void ScHeroRecruit(NetObject data)
    {
        var hired = data.Read<HeroHired>();
        var hero = GetConvertHero(hired.Hero);
        // The recruit state stands beside the hero in this reply and takes precedence over the one
        // inside its numbers.
        hero.IsRecruit = hired.IsRecruited;
        StoreHero(hero);
        // Left means what remains of whatever was paid with. With an item named, a Left of 3 is
        // that item's count; without one, it is the player's coin.
        if (hired.PaidItem is { } item)
            User.Item.SetCount(item, hired.Left);
        else
            Player.UpdateCoin(hired.Left);
        // Removed by kind, as a scouted hero has no owner id to match.
        User.Hero.RemoveHeroFromScoutList(hero.EHeroID);
        Events.ScHeroRecruitAction(hero.OwnerHeroID);
    }

    public void ScHeroFire(NetObject data)
    {
        // Passing true keeps a remaining time of 0 from being reported as a finished training.
        if (ConvertHeroInfo(data.Read<HeroDismissed>().Hero, true) is not { } hero)
            return;
        LocalNotifications.Cancel(NotificationType.Hero_Training, hero.FirstForm);
        hero.IsRecruit = 0;
        User.Hero.WaittingHeroCnt++;
        User.BattleFormation.ReleaseOwnerHero(hero.OwnerHeroID);
        // The hero's gear returns to the inventory, so it is counted while it still belongs to the
        // hero: 40 items and 3 worn make 43. After DisMountItem it could no longer be found this
        // way.
        User.Item.SetInventoryItemCount(User.Item.GetInventoryItemCount() + User.Item.GetOwnerHeroItem(hero.OwnerHeroID).Count);
        User.Item.DisMountItem(hero.OwnerHeroID);
        Events.ScHeroFireAction();
    }

    public void ScHeroCheck(NetObject data)
    {
        ConvertHeroInfo(data.GetObject("Hr9_a").Read<HeroProgress>(), false);
        Events.ScHeroCheckAction();
    }

    public void ScHeroRebirth(NetObject data)
    {
        // The reply is a full state, so the hero is built anew and not adjusted field by field.
        StoreHero(GetConvertHero(data.GetObject("H1").Read<HeroState>()));
        Events.ScHeroRebirthAction();
    }

    public void ScResetStat(NetObject data)
    {
        var rolled = data.Read<TalentsRolled>();
        // The cost is stored before the hero is looked up, so the balances are right even if the
        // hero is not found.
        Player.UpdateExploit(rolled.Exploit);
        Player.UpdatePoint(rolled.Gold);
        Player.UpdateFreeResetHeroStat(rolled.FreeTalents);
        if (User.Hero.GetHero(rolled.Hero) is not { } hero)
            return;
        // The rolled values wait beside the present ones, which stay in force until ScChangeStat
        // brings the accepted ones.
        hero.NewLeaderShip = rolled.Leadership;
        hero.NewBrave = rolled.Courage;
        hero.NewIntellect = rolled.Intelligence;
        hero.WaittingResetStat = true;
        Events.ScResetStatAction();
    }

    public void ScChangeStat(NetObject data)
    {
        var accepted = data.Read<TalentsAccepted>();
        if (User.Hero.GetHero(accepted.Hero) is not { } hero)
            return;
        hero.LeaderShip = accepted.Leadership;
        hero.Brave = accepted.Courage;
        hero.Intellect = accepted.Intelligence;
        // The rolls and the flag are cleared together, or the hero would still seem to have a
        // choice open.
        hero.NewLeaderShip = 0;
        hero.NewBrave = 0;
        hero.NewIntellect = 0;
        hero.WaittingResetStat = false;
        Events.ScChangeStatAction();
    }

    public void ScChangeSoldierType(NetObject data)
    {
        var exchanged = data.Read<SoldiersExchanged>();
        if (User.Hero.GetHero(exchanged.Hero) is not { } hero)
            return;
        hero.ESoldierID = exchanged.SoldierKind;
        // The count of the item and the awakening resources are what is left after the exchange,
        // not what it cost.
        User.Item.SetCount(SoldierChangeItem, exchanged.PlansLeft);
        Player.UpdateAwakeningCount(exchanged.Insignia, exchanged.Wine, exchanged.Bread);
        Events.ScChangeSoldierAction();
    }

    public void ScChangePotential(NetObject data)
    {
        var raised = data.Read<PotentialRaised>();
        if (User.Hero.GetHero(raised.Hero) is not { } hero)
            return;
        // The event wants the gain, so it is worked out from the stored value first: 12 before and
        // 15 now gives 3. Adding it brings the hero to exactly the value in the reply.
        var change = raised.Potential - hero.StatPotential;
        hero.StatPotential += change;
        Player.UpdatePoint(raised.Gold);
        Events.ScChangePotentialAction(change);
    }

    public void ScAwakeningHeroList(NetObject data)
    {
        // These heroes go only into the awakening list, not among the heroes the player owns.
        foreach (var hero in data.GetArray("List").Read<HeroState>())
            User.Hero.SetAwakeHero(GetConvertHero(hero));
        Tables.isArousal = true;
        Events.ScAwakeHeroInfoAction();
    }

    public void ScCAwakeningCount(NetObject data)
    {
        var given = data.Read<HeroGiven>();
        var hero = GetConvertHero(given.Hero);
        // The same object goes into both the awakening list and the player's heroes, so the two
        // start out alike.
        User.Hero.SetAwakeHero(hero);
        StoreHero(hero);
        Player.UpdateAwakeningCount(given.Insignia, given.Wine, given.Bread);
        Events.ScUseAwakenResourceAction();
    }

    public void ScHeroAwakening(NetObject data)
    {
        var hero = GetConvertHero(data.GetObject("H1").Read<HeroState>());
        StoreHero(hero);
        Events.ScAwakenHeroAction(hero);
    }

    public void ScFirstHero(NetObject data)
    {
        var chosen = data.Read<FirstHeroChosen>();
        StoreHero(GetConvertHero(chosen.Hero));
        Player.UpdateTutorialIndex(chosen.Tutorials);
        // The tutorial opens only at a value of exactly 1, after Player has been given that value.
        if (chosen.Tutorials == 1)
            UIEventDispatcher.GetInstance().OpenTutoPopClickAction(TutorialOfFirstHero);
    }

    public void ScAddSlot(NetObject data)
    {
        var added = data.Read<HeroPlaceAdded>();
        Player.UpdateMaxRecruitHeroCount(added.Places);
        Player.UpdatePoint(added.Gold);
        Player.UpdateCoin(added.Coin);
        Events.ScHeroAddSlotAction();
    }

    /// <summary>
    /// Stores first and announces second, so that listeners reading the hero list find the new hero
    /// in it.
    /// </summary>
    static void StoreHero(VoUdHero hero)
    {
        User.Hero.SetHero(hero);
        Events.ScHeroListAction();
    }
}
