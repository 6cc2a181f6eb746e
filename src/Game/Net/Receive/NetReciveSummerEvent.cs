/*
 * Handles server replies for the event battle: opening and closing, joining, moving, attacks,
 * plunder, skills and purchases. Handlers write the new state into User.SummerEvent and Player
 * first, then notify the screens through EventBattleEventDispatcher. ConvertEventUser and
 * SetCities are the shared steps for the player's own position and for the map. Totals in a reply
 * overwrite the stored values, while amounts found or lost are passed on to the event only.
 */
namespace Tamberlow.Net;

/// <summary>The seasonal battle event on a map of its own.</summary>
public sealed class NetReciveSummerEvent : NetReciveBase
{
    const int FullStrength = 2, NotFullStrength = 3;

    /// <summary>
    /// Opening, leaving and the end of the event need nothing from the reply, so they ignore it.
    /// </summary>
    protected internal override Replies Commands => new()
    {
        ["SEVENT_OPEN"] = _ => Player._eventFlg = 1,
        ["SEVENT_CLOSE"] = ScSEventClose,
        ["SEVENT_UPDATE"] = ScSEventUpdate,
        ["SEVENT_JOIN"] = ScSEventJoin,
        ["SEVENT_EXIT"] = _ => Battle.OnReceiveEventBattleExitAction(),
        ["SEVENT_MOVE"] = ScSEventMove,
        ["SEVENT_ATTACK"] = ScSEventAttack,
        ["SEVENT_ATTACKED"] = ScSEventAttacked,
        ["SEVENT_PLUNDER"] = ScSEventPlunder,
        ["SEVENT_SCSKILL"] = ScSoldierCountSkill,
        ["SEVENT_MOVESKILL"] = ScMoveSkill,
        ["SEVENT_FTATTACKSKILL"] = ScPlunderTimeSkill,
        ["SEVENT_FTATTACKEDSKILL"] = ScSEventAttackedSkil,
        ["SEVENT_BUFF"] = ScSEventBuff,
        ["SEVENT_END"] = _ => Battle.OnReceiveEventBattleEndAction(),
        ["SEVENT_SCAN"] = ScSEventScan,
        ["SEVENT_BONUS"] = ScSEventBounsCity,
        ["SEVENT_BUYSKILL"] = ScSEventBuySkill,
        ["SEVENT_FAILSKILL"] = ScSEventFailSkil,
    };

    /// <summary>
    /// Looked up again at each use instead of being kept in a field, so a replaced User.SummerEvent
    /// is picked up.
    /// </summary>
    static DaoUdSummerEvent Event => User.SummerEvent;
    static EventBattleEventDispatcher Battle => EventBattleEventDispatcher.GetInstance();

    public void ScSEventClose(NetObject data)
    {
        Player._eventFlg = 0;
        Event.DeleteEventUser();
        // Only a pending change to the event screen is turned towards the city, as the event is
        // closed; a change to any other screen stays.
        if (Tables.ScreenChange == (int)ScType.SummerBattleEvent)
            Tables.ScreenChange = (int)ScType.City;
    }

    public void ScSEventUpdate(NetObject data)
    {
        var changed = data.Read<IslesChanged>();
        SetCities(changed.Holders, changed.Armies);
        Battle.OnReceiveEventBattleUpdateAction();
    }

    public void ScSEventJoin(NetObject data)
    {
        var isles = data.Read<IslesState>();
        ConvertEventUser(isles.Landing);
        SetCities(isles.Holders, isles.Armies);
        // Joining sets the bonus cities anew. A reply without them gives an empty list, so none
        // are left from an earlier visit.
        Event.SetBounsCityID(isles.Bonus ?? []);
        Battle.OnReceiveEventBattleJoinAction();
    }

    public void ScSEventMove(NetObject data)
    {
        var isles = data.Read<IslesState>();
        ConvertEventUser(isles.Landing);
        SetCities(isles.Holders, isles.Armies);
        Battle.OnReceiveEventBattleMoveAction();
    }

    public void ScSEventAttack(NetObject data)
    {
        var attacked = data.Read<IsleAttacked>();
        // Soldiers come only with some replies. When they do, their state is taken in and a system
        // line goes to the chat; otherwise the known state stays.
        if (attacked.Soldiers is { } soldiers)
            TellStrength(soldiers);
        Player.UpdateSoldierCount(attacked.Barracks);
        ConvertEventUser(attacked.Landing);
        SetCities(attacked.Holders, attacked.Armies);
        Event.SetAttackCount(attacked.AttacksLeft);
        // The skill is disabled before the event is raised, so that a screen redrawn by it no
        // longer offers the skill.
        Event.DisableSkill(attacked.Skill);
        Battle.OnReceiveEventBattleAttackSkilllAction(attacked.Skill, IsVictory(attacked.Result), attacked.Enemy);
    }

    static void TellStrength(SoldierCounts soldiers)
    {
        NetReciveHero.UpdateHpInfo(soldiers);
        // The soldiers are taken in first, because the line depends on IsFullHP: 1 gives the
        // message for full strength, anything else the other. The chat gets it locally as if it
        // had been received.
        NetReciveChatting.OnChatReceive(new VoUdChatMsg { ChatType = 1, IsSystem = Tables.IsFullHP == 1 ? FullStrength : NotFullStrength });
    }

    public void ScSEventAttacked(NetObject data)
    {
        var defended = data.Read<IsleDefended>();
        if (defended.Soldiers is { } soldiers)
            NetReciveHero.UpdateHpInfo(soldiers);
        Player.UpdateSoldierCount(defended.Barracks);
        ConvertEventUser(defended.Landing);
        SetCities(defended.Holders, defended.Armies);
        // The result is the attacker's, so it is turned round: a victory for the attacker tells
        // the screen that the player did not hold.
        Battle.OnReceiveEventBattleAttackedAction(defended.Attacker, !IsVictory(defended.Result));
    }

    public void ScSEventPlunder(NetObject data)
    {
        var plundered = data.Read<IslePlundered>();
        ConvertEventUser(plundered.Landing);
        // The reply brings both totals and finds. The totals are stored here, and the finds go to
        // the event below, so the screen can show them without comparing balances.
        Player.UpdateCoin(plundered.Coin);
        Player.UpdateFood(plundered.Food);
        Player.UpdateExploit(plundered.Exploit);
        Battle.OnReceiveEventBattlePlunderAction(plundered.CoinFound, plundered.FoodFound, plundered.ExploitFound);
    }

    public void ScSoldierCountSkill(NetObject data)
    {
        var came = data.Read<ReservesCame>();
        Event.DisableSkill(came.Skill);
        Player.UpdateSoldierCount(came.Barracks);
        Battle.OnReceiveEventBattleSoldierCountSkillAction();
    }

    public void ScMoveSkill(NetObject data)
    {
        var blew = data.Read<FairWindBlew>();
        Event.DisableSkill(blew.Skill);
        // The skill has moved the player, so position and map are both renewed before the screen
        // is told.
        ConvertEventUser(blew.Landing);
        SetCities(blew.Holders, blew.Armies);
        Battle.OnReceiveEventBattleMoveSkillAction();
    }

    public void ScPlunderTimeSkill(NetObject data)
    {
        var sent = data.Read<StormSent>();
        Event.DisableSkill(sent.Skill);
        // The storm falls on the enemy, so beyond the spent skill nothing of the player's own
        // state changes.
        Battle.OnReceiveEventBattlePlunderTimeSkillAction(sent.Enemy);
    }

    public void ScSEventAttackedSkil(NetObject data)
    {
        var suffered = data.Read<StormSuffered>();
        // The other side of the storm: here the player is the one hit, and the seconds sent
        // replace the plunder time.
        Event.SetPlunderTime(suffered.Seconds);
        Battle.OnReceiveEventBattleAttackedSkilllAction(suffered.Enemy);
    }

    public void ScSEventBuff(NetObject data)
    {
        var stronger = data.Read<LandingStrengthened>();
        Player.UpdateExploit(stronger.Exploit);
        Player.UpdatePoint(stronger.Gold);
        // The steps replace the old ones and are not added to them, so a reply that arrives twice
        // does no harm to the values.
        Event.SetAttackBuff(stronger.AttackSteps);
        Event.SetDefenceBuff(stronger.DefenceSteps);
        Battle.OnReceiveEventBattleBuffAction(stronger.IsBought);
    }

    public void ScSEventScan(NetObject data)
    {
        var scouted = data.Read<IslesScouted>();
        Player.UpdatePoint(scouted.Gold);
        Event.SetScanTime(scouted.Seconds);
        // Sizes learned by scouting go to the same place as those of SetCities, so later news that
        // brings sizes overwrites them.
        Event.SetUserSize(scouted.Armies);
        Battle.OnReceiveEventScanAction();
    }

    public void ScSEventBounsCity(NetObject data)
    {
        Event.SetBounsCityID(data.GetInts("S1"));
        Battle.OnReceiveEventBattleUpdateAction();
    }

    public void ScSEventBuySkill(NetObject data)
    {
        var bought = data.Read<SkillBought>();
        // Skills are enabled one at a time, and those not named in the reply are left alone.
        Array.ForEach(bought.Skills, Event.GetSetEnableSkill);
        Player.UpdatePoint(bought.Gold);
        Battle.OnReceiveEventBattleUpdateAction();
    }

    public void ScSEventFailSkil(NetObject data)
    {
        // A skill that failed is disabled just like one that worked; only the event differs.
        Event.DisableSkill(data.GetInt("S1"));
        Battle.OnReceiveScEventFailSkillAction();
    }

    /// <summary>
    /// The arguments are passed by position, so they must keep the order of SetEventUser. Two
    /// neighbours of the same type could be swapped without a complaint from the compiler.
    /// </summary>
    static void ConvertEventUser(LandingState landing) => Event.SetEventUser(
        landing.Isle, landing.PlunderRest, landing.MoveRest, landing.AttackSteps, landing.DefenceSteps, landing.Attacks, landing.Skills, landing.Scouts);

    /// <summary>Who holds each city and, when it is told, how many players are there.</summary>
    static void SetCities(int[] holders, int[]? armies)
    {
        Event.SetEventCity(holders);
        // Without sizes in the reply the last known ones are kept. An empty array is not null and
        // would still be passed on.
        if (armies is not null)
            Event.SetUserSize(armies);
    }
}
