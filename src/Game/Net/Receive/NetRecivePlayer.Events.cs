namespace Tamberlow.Net;

/// <summary>Rankings, roulettes, jars, attendance and the season pass.</summary>
public sealed partial class NetRecivePlayer
{
    const int Total = 0, Green = 1, Red = 2, Blue = 3;
    const int FreePass = 1, KorvantPass = 2, P2EPass = 3;

    public void ScPlayerRanking(NetObject data)
    {
        var (type, group) = (data.GetInt("P2"), data.GetInt("P3"));
        ConverRankingList(data.GetArray("P1"), type, group);
        Events.ScRankingListAction(data.GetDouble("P4"), type, group);
    }

    /// <summary>Pages add up; one that shows a player again begins the group anew.</summary>
    static void ConverRankingList(NetArray players, int type, int group)
    {
        var ranking = group switch
        {
            Total => Player.TotalRanking,
            Green => Player.GreenRanking,
            Red => Player.RedRanking,
            Blue => Player.BlueRanking,
            _ => null,
        };
        if (ranking is null)
            return;
        List<VoUdMainRanking> page = [.. players.Objects.Select(player => new VoUdMainRanking(
            player.GetDouble("P1"), player.GetInt("P2"), player.GetText("P3"), player.GetText("P4"),
            player.GetInt("P5"), player.GetInt("P6"), player.GetInt("P7"), player.GetInt("P8"))
        {
            GuildEmblem = player.GetInt("P9"),
            GuildEmblemLevel = player.GetInt("P10"),
        })];
        if (ranking[type].Exists(listed => page.Exists(player => player.OwnerPlayerID == listed.OwnerPlayerID)))
            Array.ForEach(ranking, list => list.Clear());
        ranking[type].AddRange(page);
    }

    public void ScRankingPlayerInfo(NetObject data)
    {
        List<VoUdMainRankingHeroInfo> heroes = [.. data.GetArray("P7").Objects.Select(hero => new VoUdMainRankingHeroInfo(
            hero.GetDouble("PR0"), hero.GetInt("PR1"), hero.GetInt("PR2"), hero.GetInt("PR3"), hero.GetInt("PR4"),
            hero.GetInt("PR5"), hero.GetInt("PR6"), hero.GetInt("PR7"), hero.GetInt("PR8"), hero.GetInt("PR9")))];
        Events.ScRankingHeroInfoAction(
            data.GetDouble("P1"), data.GetInt("P5"), data.GetInt("P6"), heroes, data.Has("P8") ? data.GetInt("P8") : 0);
    }

    public void ScRankingPlayerResearch(NetObject data)
    {
        var player = new VoUdMainRanking(
            data.GetDouble("P1"), data.GetInt("P2"), data.GetText("P3"), data.GetText("P8"),
            data.GetInt("P4"), data.GetInt("P9"), data.GetInt("P10"), data.GetInt("P11"));
        if (data.Has("P13"))
            (player.GuildEmblem, player.GuildEmblemLevel) = (data.GetInt("P13"), data.GetInt("P14"));
        Events.ScRankingSearchAction([player]);
    }

    public void ScFameRankingList(NetObject data)
    {
        var country = data.GetInt("P2");
        foreach (var entry in data.GetArray("P1").Objects)
            Player.AddFameRanking(VoUdPointRanking.ConvertPointRanking(country, entry));
        BattleEventDispatcher.GetInstance().OnShowFameRankingAction(country, data.GetInt("P3"));
    }

    public void ScRankingRequital(NetObject data)
    {
        NetReciveItem.ScUpdateRewardArray(data, true, "", null);
        Player.UpdateRankingRequitalState(true);
        BattleEventDispatcher.GetInstance().OnShowFameRequitalAction();
    }

    /// <summary>The wheel turns to the prize that is already the player's.</summary>
    public void ScRouletteStart(NetObject data)
    {
        Player.UpdateOffering(data.GetInt("1"));
        Player.UpdatePoint(data.GetInt("2"));
        var rewards = NetReciveItem.ScUpdateRewardArray(data, false, "", null);
        RoulettePopup.GetInstance()?.OnServerSpin(data.GetInt("3"), rewards);
    }

    public void ScHighRouletteStart(NetObject data)
    {
        if (Config.Update_Highroulette)
            Player.UpdateHighOffering(data.GetInt("P1"));
    }

    public void ScHighBuyOffering(NetObject data)
    {
        Player.UpdateHighOffering(data.GetInt("P1"));
        Player.UpdatePoint(data.GetInt("P2"));
    }

    public void ScCheckAttendance(NetObject data)
    {
        var rewards = NetReciveItem.ScUpdateRewardArray(data, false, "", null);
        AttendancePopup.GetInstance()?.SaveRewards(rewards, data.GetInt("1"), data.GetLong("2"));
        if (rewards is { Count: > 0 }) // in front of the calendar
            PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([.. rewards], "");
    }

    /// <summary>The received jars come first: they make the jars that the table fills.</summary>
    public void ScJarInfo(NetObject data)
    {
        Tables.IsLoadComplateJarTable = true;
        Player.UpdateFreeJarCount(data.GetInt("J1"));
        Player.UpdateJarReceiveState(data.GetInt("J2"));
        Player.UpdateJarOpenState(data.GetInt("J3"));
        Player.UpdateJarCountOfBuy(data.GetInt("J4"));
        Player.UpdateJarCountOfInit(data.GetInt("J5"));
        Player.SetJarTable(data.GetInts("J6"));
        Player.SetJarPN(data.GetInts("J7"));
        Events.ScJarInfoAction();
    }

    public void ScJarOpen(NetObject data)
    {
        Player.UpdatePoint(data.GetInt("J3"));
        Player.UpdateFreeJarCount(data.GetInt("J4"));
        Player.UpdateJarReceiveState(data.GetInt("J5"));
        Player.UpdateJarOpenState(data.GetInt("J6"));
        Player.UpdateJarCountOfBuy(data.GetInt("J7"));
        Player.UpdateCoin(data.GetInt("J8"));
        Player.UpdateFood(data.GetInt("J9"));
        Player.UpdateExploit(data.GetInt("J10"));
        Player.UpdateAwakeningCount(data.GetInt("J11"), data.GetInt("J12"), data.GetInt("J13"));
        Events.ScJarOpenAction();
    }

    public void ScInitJarTable(NetObject data)
    {
        Player.UpdateCoin(data.GetInt("J1"));
        Player.UpdateJarCountOfInit(data.GetInt("J2"));
        Player.UpdateJarReceiveState(data.GetInt("J3"));
        Player.UpdateJarOpenState(data.GetInt("J4"));
        Player.SetJarTable(data.GetInts("J5"));
        Player.SetJarPN(data.GetInts("J6"));
        Events.ScInitJarTableAction();
    }

    /// <summary>The tracks that are told are those that the player has.</summary>
    public void ScSeasonPassInfo(NetObject data)
    {
        Player.CurrentSeasonIdx = data.GetInt("1");
        if (data.Has("2"))
            (Player.CurrentPassPoint, Player.freePassRewarded) = (data.GetObject("2").GetInt("4"), data.GetObject("2").GetInt("5"));
        (Player.korvantPass, Player.korvantPassRewarded) = data.Has("3") ? (true, data.GetObject("3").GetInt("5")) : (false, 0);
        (Player.p2ePass, Player.p2ePassRewarded) = data.Has("4") ? (true, data.GetObject("4").GetInt("5")) : (false, 0);
        Events.ScSeasonPassUpdateAction();
        Events.UpdateCommendAction(Player.GetMilitaryCommand());
    }

    public void ScSeasonPassReward(NetObject data)
    {
        var step = data.GetInt("3");
        switch (data.GetByte("1"))
        {
            case FreePass:
                Player.freePassRewarded = step;
                break;
            case KorvantPass:
                Player.korvantPassRewarded = step;
                break;
            case P2EPass:
                Player.p2ePassRewarded = step;
                break;
        }
        NetReciveItem.ScUpdateRewardArray(data.GetArray("4"), true, "");
        Events.ScSeasonPassUpdateAction();
    }
}
