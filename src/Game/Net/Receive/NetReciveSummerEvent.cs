namespace Tamberlow.Net;

/// <summary>The seasonal battle event on a map of its own.</summary>
public sealed class NetReciveSummerEvent : NetReciveBase
{
    const int FullStrength = 2, NotFullStrength = 3;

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

    static DaoUdSummerEvent Event => User.SummerEvent;
    static EventBattleEventDispatcher Battle => EventBattleEventDispatcher.GetInstance();

    public void ScSEventClose(NetObject data)
    {
        Player._eventFlg = 0;
        Event.DeleteEventUser();
        if (Tables.ScreenChange == (int)ScType.SummerBattleEvent)
            Tables.ScreenChange = (int)ScType.City;
    }

    public void ScSEventUpdate(NetObject data)
    {
        SetCities(data, "S1", "S2");
        Battle.OnReceiveEventBattleUpdateAction();
    }

    public void ScSEventJoin(NetObject data)
    {
        ConvertEventUser(data.GetObject("S1"));
        SetCities(data, "S2", "S3");
        Event.SetBounsCityID(data.GetInts("S4"));
        Battle.OnReceiveEventBattleJoinAction();
    }

    public void ScSEventMove(NetObject data)
    {
        ConvertEventUser(data.GetObject("S1"));
        SetCities(data, "S2", "S3");
        Battle.OnReceiveEventBattleMoveAction();
    }

    public void ScSEventAttack(NetObject data)
    {
        if (data.Has("S1"))
            TellStrength(data.GetObject("S1"));
        Player.UpdateSoldierCount(data.GetInt("S2"));
        ConvertEventUser(data.GetObject("S4"));
        SetCities(data, "S5", "S6");
        Event.SetAttackCount(data.GetInt("S7"));
        Event.DisableSkill(data.GetInt("S9"));
        Battle.OnReceiveEventBattleAttackSkilllAction(data.GetInt("S9"), IsVictory(data.GetInt("S3")), data.GetText("S8"));
    }

    static void TellStrength(NetObject soldiers)
    {
        NetReciveHero.UpdateHpInfo(soldiers);
        NetReciveChatting.OnChatReceive(new VoUdChatMsg { ChatType = 1, IsSystem = Tables.IsFullHP == 1 ? FullStrength : NotFullStrength });
    }

    public void ScSEventAttacked(NetObject data)
    {
        if (data.Has("S1"))
            NetReciveHero.UpdateHpInfo(data.GetObject("S1"));
        Player.UpdateSoldierCount(data.GetInt("S2"));
        ConvertEventUser(data.GetObject("S4"));
        SetCities(data, "S5", "S6");
        Battle.OnReceiveEventBattleAttackedAction(data.GetText("S7"), !IsVictory(data.GetInt("S3")));
    }

    public void ScSEventPlunder(NetObject data)
    {
        ConvertEventUser(data.GetObject("S1"));
        Player.UpdateCoin(data.GetInt("S2"));
        Player.UpdateFood(data.GetInt("S4"));
        Player.UpdateExploit(data.GetInt("S6"));
        Battle.OnReceiveEventBattlePlunderAction(data.GetInt("S3"), data.GetInt("S5"), data.GetInt("S7"));
    }

    public void ScSoldierCountSkill(NetObject data)
    {
        Event.DisableSkill(data.GetInt("S1"));
        Player.UpdateSoldierCount(data.GetInt("S2"));
        Battle.OnReceiveEventBattleSoldierCountSkillAction();
    }

    public void ScMoveSkill(NetObject data)
    {
        Event.DisableSkill(data.GetInt("S1"));
        ConvertEventUser(data.GetObject("S2"));
        SetCities(data, "S3", "S4");
        Battle.OnReceiveEventBattleMoveSkillAction();
    }

    public void ScPlunderTimeSkill(NetObject data)
    {
        Event.DisableSkill(data.GetInt("S1"));
        Battle.OnReceiveEventBattlePlunderTimeSkillAction(data.GetText("S2"));
    }

    public void ScSEventAttackedSkil(NetObject data)
    {
        Event.SetPlunderTime(data.GetInt("S1"));
        Battle.OnReceiveEventBattleAttackedSkilllAction(data.GetText("S2"));
    }

    public void ScSEventBuff(NetObject data)
    {
        Player.UpdateExploit(data.GetInt("S1"));
        Player.UpdatePoint(data.GetInt("S2"));
        Event.SetAttackBuff(data.GetInt("S3"));
        Event.SetDefenceBuff(data.GetInt("S4"));
        Battle.OnReceiveEventBattleBuffAction(data.GetBool("S5"));
    }

    public void ScSEventScan(NetObject data)
    {
        Player.UpdatePoint(data.GetInt("S1"));
        Event.SetScanTime(data.GetInt("S2"));
        Event.SetUserSize(data.GetInts("S3"));
        Battle.OnReceiveEventScanAction();
    }

    public void ScSEventBounsCity(NetObject data)
    {
        Event.SetBounsCityID(data.GetInts("S1"));
        Battle.OnReceiveEventBattleUpdateAction();
    }

    public void ScSEventBuySkill(NetObject data)
    {
        Array.ForEach(data.GetInts("S1"), Event.GetSetEnableSkill);
        Player.UpdatePoint(data.GetInt("S2"));
        Battle.OnReceiveEventBattleUpdateAction();
    }

    public void ScSEventFailSkil(NetObject data)
    {
        Event.DisableSkill(data.GetInt("S1"));
        Battle.OnReceiveScEventFailSkillAction();
    }

    static void ConvertEventUser(NetObject data) => Event.SetEventUser(
        data.GetInt("S1"), data.GetInt("S2"), data.GetInt("S3"), data.GetInt("S4"), data.GetInt("S5"), data.GetInt("S6"), data.GetInts("S7"), data.GetInt("S8"));

    /// <summary>Who holds each city and, when it is told, how many players are there.</summary>
    static void SetCities(NetObject data, string countries, string players)
    {
        Event.SetEventCity(data.GetInts(countries));
        if (data.Has(players))
            Event.SetUserSize(data.GetInts(players));
    }
}
