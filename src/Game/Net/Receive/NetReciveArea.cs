namespace Tamberlow.Net;

/// <summary>The players of the area map, and attacks among them.</summary>
public sealed class NetReciveArea : NetReciveBase
{
    const int NoGuild = -1;

    protected internal override Replies Commands => new()
    {
        ["AREA_LIST"] = AddAreaList,
        ["AREA_INFO"] = ScAreaPlayerInfo,
        ["AREA_ATTACK"] = ScAreaAttack,
        ["AREA_ATTACKED"] = ScAreaAttacked,
        ["AREA_ATTACKEDLIEGE"] = ScAreaAttackedLiege,
        ["AREA_OCCUPATION"] = ScAreaOccupation,
        ["AREA_OCCUPATIONED"] = ScAreaOccupationed,
    };

    public static VoUdOccupation ConvertSimplePlayerInfo(NetObject data)
    {
        var player = new VoUdOccupation
        {
            OwnerPlayerID = data.GetDouble("A1"),
            NickName = data.GetText("A2"),
            Level = data.GetInt("A3"),
            ECountryTypeID = data.GetInt("A4"),
            EGuildMarkID = data.GetInt("A5"),
            EHostilityID = data.GetInt("A6"),
            Message = L10N.Said(data.GetText("A7")),
            SuspensionTime = data.GetInt("A8"),
            PageIndex = data.GetInt("A9"),
            EObjectPositionID = data.GetInt("A10"),
        };
        if (player.EGuildMarkID != NoGuild)
            (player.GuildMarkLevel, player.GuildName) = (data.GetInt("A11"), data.GetText("A12"));
        return player;
    }

    public void AddAreaList(NetObject data)
    {
        User.Occupation.ClearOccupationList();
        foreach (var player in data.GetArray("A1").Objects)
            User.Occupation.AddOccupation(ConvertSimplePlayerInfo(player));
        User.Occupation.SetLastPage(data.GetInt("A2"));
        Events.ScAreaListAction();
    }

    /// <summary>Lord and lieges of a player that the area list holds.</summary>
    public void ScAreaPlayerInfo(NetObject data)
    {
        var detail = data.GetObject("A1");
        if (User.Occupation.GetUserOccupation(detail.GetDouble("A1")) is not { } player)
            return;
        player._listLiegePlayer = [.. detail.GetTexts("A4").Select(name => new VoUdOccupationPlayer { NickName = name })];
        player.AddLordPlayer(detail.GetDouble("A2") is var lord and >= 0 ? new VoUdOccupationPlayer { OwnerPlayerID = lord, NickName = detail.GetText("A3") } : null);
        if (player.OwnerPlayerID == Player.GetOwnerPlayerID())
            player.HaveUsedProtectToday = !data.GetBool("A2");
        player.timeFameAvailable = data.GetLong("A3");
        player.SuspensionTime = data.GetInt("A6"); // somebody may have been there since the list came
        (player.Defenders, player.Odds) = data.Has("A5") ? (data.GetInt("A4"), data.GetInt("A5")) : ((int?)null, (int?)null);
        Events.ScAreaCityInforAction(player);
    }

    public void ScAreaAttack(NetObject data)
    {
        PutOffDuringRaid();
        User.ResetBattleReward();
        ReadBattleOutcome(data.GetObject("A1"));
        if (data.Has("A2"))
            NewReceiveWaittingTime.AddWaittingTime(data.GetObject("A2"));
        TakeSpoils(data.GetObject("A3"));
        if (!data.IsNull("A4"))
            TakeItems(data.GetObject("A4"));
        ShowBattle(new(BattleSource.Map), AudioManager.BGM_SOUND.BATTLE_PVE_NORMAL);
    }

    static void TakeSpoils(NetObject totals)
    {
        Player.UpdateMilitaryCommand(totals.GetInt("AS1"));
        User.receiveFame = totals.GetInt("AS2") - Player.GetFame();
        Player.UpdateFame(totals.GetInt("AS2"));
        Player.UpdateGameBuff(totals.GetInt("AS3"));
        Player.InitProtectTime();
        User.receiveCoin = totals.GetInt("AS5") - Player.GetCoin();
        Player.UpdateCoin(totals.GetInt("AS5"));
        User.receiveFood = totals.GetInt("AS6") - Player.GetFood();
        Player.UpdateFood(totals.GetInt("AS6"));
        User.receiveP2EPoint = totals.GetInt("AS7") - Player.GetP2EPoint();
        Player.UpdateP2EPoint(totals.GetInt("AS7"));
        Player.SetLootingP2EPoint(Player.GetLootingP2EPoint() + User.receiveP2EPoint);
        Player.SetTodayP2EPoint(totals.GetInt("AS8"));
    }

    static void TakeItems(NetObject data)
    {
        if (!data.IsNull("A"))
        {
            var (a, b, c) = (data.GetInt("A"), data.GetInt("B"), data.GetInt("C"));
            User.AAwakeItemPerBattle = Math.Max(a - Player.GetAwakeningCount_A(), 0);
            User.BAwakeItemPerBattle = Math.Max(b - Player.GetAwakeningCount_B(), 0);
            User.CAwakeItemPerBattle = Math.Max(c - Player.GetAwakeningCount_C(), 0);
            Player.UpdateAwakeningCount(a, b, c);
        }
        if (data.IsNull("Item"))
            return;
        NetReciveItem.ScItemList(data.GetArray("Item"));
        User.Item.DeleteItem(data.GetDouble("D"));
        User.BattleResultItemListId = [data.GetInt("I")];
        User.BattleResultItemListType = [data.GetInt("T")];
        User.BattleResultItemListCount = [data.GetInt("C")];
    }

    /// <summary>Another player has attacked this one.</summary>
    public void ScAreaAttacked(NetObject data)
    {
        ScAreaAttackedLiege(data);
        Player.SetProtectTime(data.GetInt("A2"), sendNotification: false);
        Player.UpdateCoin(data.GetInt("A5"));
        Player.UpdateFood(data.GetInt("A6"));
        Player.UpdateP2EPoint(data.GetInt("A7"));
        AreaEventDispatcher.GetInstance().OnCityRefreshEventAction();
    }

    public void ScAreaAttackedLiege(NetObject data)
    {
        if (!data.IsNull("A1"))
            NetReciveHero.UpdateHpInfo(data.GetObject("A1"));
    }

    /// <summary>The attack that makes another player a liege.</summary>
    public void ScAreaOccupation(NetObject data)
    {
        PutOffDuringRaid();
        ReadBattleOutcome(data.GetObject("A1"));
        if (data.Has("A2"))
            NewReceiveWaittingTime.AddWaittingTime(data.GetObject("A2"));
        var state = data.GetObject("A3");
        Player.UpdateMilitaryCommand(state.GetInt("AS1"));
        User.Occupation.AddPlayerOccupation(NetReciveOccupation.ConvertOccupation(state.GetObject("AS2")));
        Player.UpdateGameBuff(state.GetInt("AS3"));
        ShowBattle(new(BattleSource.Map), AudioManager.BGM_SOUND.BATTLE_PVE_NORMAL);
        Events.ScOccupationAction();
    }

    /// <summary>The player has a lord now, and reads over the screen who it is.</summary>
    public void ScAreaOccupationed(NetObject data)
    {
        NetReciveHero.UpdateHpInfo(data.GetObject("A1"));
        var own = NetReciveOccupation.ConvertOccupation(data.GetObject("A2"));
        User.Occupation.AddPlayerOccupation(own);
        if (own._lordPlayer is { } lord)
            VMController.GetInstance()?.TopMessage(true, CommonUtil.ConvTagMsg(L10N.GetLang("MAIL_DEF_CONQUEST"), Label.Literal(lord.NickName)));
        Events.ScOccupationAction();
    }
}
