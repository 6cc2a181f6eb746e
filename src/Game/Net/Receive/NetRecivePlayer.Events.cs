/*
 * Handles the replies for rankings, wheels, jars, attendance and the season pass. A handler reads
 * a typed record or a single field, writes totals and states to Player, and passes any rewards
 * through NetReciveItem.ScUpdateRewardArray. Screens then learn of it through Events,
 * BattleEventDispatcher or an open popup, and this comes after the writes so that they find the
 * new values. Rankings are the one part that gathers several replies, page by page, in lists that
 * Player holds.
 */
namespace Tamberlow.Net;

/// <summary>Rankings, roulettes, jars, attendance and the season pass.</summary>
public sealed partial class NetRecivePlayer
{
    /// <summary>
    /// Values of the group in a ranking reply. They choose which of Player's four ranking arrays a
    /// page goes to.
    /// </summary>
    const int Total = 0, Green = 1, Red = 2, Blue = 3;
    /// <summary>
    /// Values of the pass in a reward reply. They choose which reward step ScSeasonPassReward
    /// moves.
    /// </summary>
    const int FreePass = 1, KorvantPass = 2, P2EPass = 3;

    public void ScPlayerRanking(NetObject data)
    {
        var list = data.Read<RankingListed>();
        ConverRankingList(list.Players, list.By, list.Nation);
        Events.ScRankingListAction(list.Place, list.By, list.Nation);
    }

    /// <summary>Pages add up; one that shows a player again begins the group anew.</summary>
    static void ConverRankingList(RankedPlayer[] players, int type, int group)
    {
        // Each group has an array with one list for each ranking type. An unknown group gives null
        // and its page is dropped, though ScPlayerRanking raises its event all the same.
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
        List<VoUdMainRanking> page = [.. players.Select(player => new VoUdMainRanking(
            player.Id, player.Nation, player.Name, player.Guild, player.Level, player.Fame, player.Army, player.Place)
        {
            GuildEmblem = player.Emblem, GuildEmblemLevel = player.EmblemLevel,
        })];
        // One shared player is enough to empty the lists of all types in this group, not just the
        // one being filled. If players 1 to 20 are listed, a page with 21 to 40 is appended, while
        // a page with 1 to 20 clears the group and then stands alone. An empty page matches nobody
        // and changes nothing.
        if (ranking[type].Exists(listed => page.Exists(player => player.OwnerPlayerID == listed.OwnerPlayerID)))
            Array.ForEach(ranking, list => list.Clear());
        ranking[type].AddRange(page);
    }

    public void ScRankingPlayerInfo(NetObject data)
    {
        var player = data.Read<PlayerIntroduction>();
        List<VoUdMainRankingHeroInfo> heroes = [.. player.Heroes.Select(hero => new VoUdMainRankingHeroInfo(
            hero.Id, hero.Kind, hero.Level, hero.SoldiersRank, hero.Leadership, hero.Courage,
            hero.Intelligence, hero.Soldiers, hero.MaxSoldiers, hero.SoldierKind))];
        // Nothing is stored for this player; the heroes travel only in the event. A reply without
        // a page counts as page 0.
        Events.ScRankingHeroInfoAction(player.Id, player.Title, player.City, heroes, player.Page ?? 0);
    }

    public void ScRankingPlayerResearch(NetObject data)
    {
        // The search finds one player, who is sent as a list of one and does not enter the ranking
        // lists, so the pages already gathered stay as they are.
        var found = data.Read<FoundInRanking>();
        Events.ScRankingSearchAction([new(found.Id, found.Nation, found.Name, found.Guild, found.Level, found.Fame, found.Army, found.Place)
        {
            GuildEmblem = found.Emblem ?? 0, GuildEmblemLevel = found.EmblemLevel ?? 0,
        }]);
    }

    public void ScFameRankingList(NetObject data)
    {
        var list = data.Read<FameListed>();
        // Entries are added one by one under the nation of the reply, and the event comes after
        // the last so that the screen can draw them all.
        foreach (var entry in list.Players)
            Player.AddFameRanking(VoUdPointRanking.ConvertPointRanking(list.Nation, entry));
        BattleEventDispatcher.GetInstance().OnShowFameRankingAction(list.Nation, list.Fame);
    }

    public void ScRankingRequital(NetObject data)
    {
        // The rewards are read from the reply itself, with no typed record between.
        NetReciveItem.ScUpdateRewardArray(data, true, "", null);
        Player.UpdateRankingRequitalState(true);
        BattleEventDispatcher.GetInstance().OnShowFameRequitalAction();
    }

    /// <summary>The wheel turns to the prize that is already the player's.</summary>
    public void ScRouletteStart(NetObject data)
    {
        var turned = data.Read<WheelTurned>();
        Player.UpdateOffering(turned.Offerings);
        Player.UpdatePoint(turned.Gold);
        // Balances and rewards are dealt with before the popup is looked for. If it has been
        // closed, only the turning of the wheel is left out.
        var rewards = NetReciveItem.ScUpdateRewardArray(turned.Rewards, false, "");
        RoulettePopup.GetInstance()?.OnServerSpin(turned.Prize, rewards);
    }

    public void ScHighRouletteStart(NetObject data)
    {
        // With the high wheel switched off in Config the reply is not even read, and the count of
        // offerings stays.
        if (Config.Update_Highroulette)
            Player.UpdateHighOffering(data.GetInt("P1"));
    }

    public void ScHighBuyOffering(NetObject data)
    {
        var bought = data.Read<HighOfferingsBought>();
        Player.UpdateHighOffering(bought.Offerings);
        Player.UpdatePoint(bought.Gold);
    }

    public void ScCheckAttendance(NetObject data)
    {
        var counted = data.Read<MorningCounted>();
        var rewards = NetReciveItem.ScUpdateRewardArray(counted.Rewards, false, "");
        // The popup receives the rewards together with the count of mornings and the end. Without
        // a popup they are not kept for it, but ScUpdateRewardArray has already run.
        AttendancePopup.GetInstance()?.SaveRewards(rewards, counted.Mornings, counted.Ends);
    }

    /// <summary>The received jars come first: they make the jars that the table fills.</summary>
    public void ScJarInfo(NetObject data)
    {
        Tables.IsLoadComplateJarTable = true;
        var jars = data.Read<JarsListed>();
        Player.UpdateFreeJarCount(jars.Free);
        // The received and open states, the counts and then the contents are written in this
        // order, which has to stay when a value is added. The event comes last, when the jars are
        // complete.
        Player.UpdateJarReceiveState(jars.Received);
        Player.UpdateJarOpenState(jars.Open);
        Player.UpdateJarCountOfBuy(jars.Bought);
        Player.UpdateJarCountOfInit(jars.Refilled);
        Player.SetJarTable(jars.Contents);
        Player.SetJarPN(jars.Amounts);
        Events.ScJarInfoAction();
    }

    public void ScJarOpen(NetObject data)
    {
        // The jar's contents are not part of this reply, so the table from ScJarInfo or
        // ScInitJarTable stays in use. The currencies are totals and replace the old amounts.
        var opened = data.Read<JarOpened>();
        Player.UpdatePoint(opened.Gold);
        Player.UpdateFreeJarCount(opened.Free);
        Player.UpdateJarReceiveState(opened.Received);
        Player.UpdateJarOpenState(opened.Open);
        Player.UpdateJarCountOfBuy(opened.Bought);
        Player.UpdateCoin(opened.Coin);
        Player.UpdateFood(opened.Food);
        Player.UpdateExploit(opened.Exploit);
        Player.UpdateAwakeningCount(opened.Insignia, opened.Wine, opened.Bread);
        Events.ScJarOpenAction();
    }

    public void ScInitJarTable(NetObject data)
    {
        var refilled = data.Read<JarsRefilled>();
        Player.UpdateCoin(refilled.Coin);
        Player.UpdateJarCountOfInit(refilled.Refilled);
        Player.UpdateJarReceiveState(refilled.Received);
        Player.UpdateJarOpenState(refilled.Open);
        // New contents replace the old ones only after the received states are written, as in
        // ScJarInfo.
        Player.SetJarTable(refilled.Contents);
        Player.SetJarPN(refilled.Amounts);
        Events.ScInitJarTableAction();
    }

    /// <summary>The tracks that are told are those that the player has.</summary>
    public void ScSeasonPassInfo(NetObject data)
    {
        var pass = data.Read<PassState>();
        Player.CurrentSeasonIdx = pass.Season;
        // A reply without the free track keeps its old points and step; one that has the track but
        // no points sets them to 0.
        if (pass.Free is { } free)
        {
            Player.CurrentPassPoint = free.Points ?? 0;
            Player.freePassRewarded = free.Taken;
        }
        // For the two paid tracks absence has a meaning: the player does not own the pass, and its
        // reward step goes back to 0.
        Player.korvantPass = pass.First is not null;
        Player.korvantPassRewarded = pass.First?.Taken ?? 0;
        Player.p2ePass = pass.Second is not null;
        Player.p2ePassRewarded = pass.Second?.Taken ?? 0;
        Events.ScSeasonPassUpdateAction();
        Events.UpdateCommendAction(Player.GetMilitaryCommand());
    }

    public void ScSeasonPassReward(NetObject data)
    {
        var rewarded = data.Read<PassRewarded>();
        var step = rewarded.Taken;
        // The reply tells the new step, not how many were taken, so it replaces the old one. An
        // unknown pass moves no step, but its rewards are still handed over and the screens told.
        switch (rewarded.Pass)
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
        NetReciveItem.ScUpdateRewardArray(rewarded.Rewards, true, "");
        Events.ScSeasonPassUpdateAction();
    }
}
