namespace Tamberlow.Net;

/// <summary>Lords, lieges, and the protection that a lord gives.</summary>
public sealed class NetReciveOccupation : NetReciveBase
{
    const double NoLord = -1;

    /// <summary>The screens ask only once in a session.</summary>
    public bool isInfoReceived;

    protected internal override Replies Commands => new()
    {
        ["OCCUPATION_INFO"] = ScOccupationInfo,
        ["OCCUPATION_LIBERATION"] = ScOccupationLiberation,
        ["OCCUPATION_RELEASE"] = ScOccupationRelease,
        ["OCCUPATION_OCCUPIEDUP"] = ScOccupationOccupiedUp,
        ["OCCUPATION_CHANGELORD"] = data => User.Occupation.SetPlayerOccupation(ConvertOccupation(data)),
        ["OCCUPATION_LIEGELOST"] = ScOccupationLiegeLost,
        ["OCCUPATION_DEFENCE"] = data => NetReciveHero.UpdateHpInfo(data.GetObject("O1")),
        ["OCCUPATION_LORDDEFENCE"] = _ => { },
        ["OCCUPATION_LIEGEDEFENCE"] = data => NetReciveHero.UpdateHpInfo(data.GetObject("O1")),
        ["OCCUPATION_BRIBES"] = data => Player.UpdateCoin(data.GetInt("O1")),
        ["OCCUPATION_SELECTPROTECT"] = ScOccupationSelectProtect,
        ["OCCUPATION_RELEASEPROTECT"] = ScOccupationReleaseProtect,
    };

    public static VoUdOccupation ConvertOccupation(NetObject data)
    {
        var lord = data.GetObject("O1");
        return new VoUdOccupation
        {
            _lordPlayer = lord.GetDouble("O1") == NoLord ? null : ConvertLord(lord),
            _listLiegePlayer = [.. data.GetArray("O2").Objects.Select(ConvertLiege)],
            ProtectPlayerID = data.Has("O3") ? data.GetDouble("O3") : 0,
            isProtected = data.GetBool("O4"),
            sentCoin = data.GetInt("O5"),
            lastSentTime = data.GetDouble("O6"),
        };
    }

    static VoUdOccupationPlayer ConvertLord(NetObject data)
    {
        var player = new VoUdOccupationPlayer
        {
            OwnerPlayerID = data.GetDouble("O1"),
            NickName = data.GetText("O2"),
            Level = data.GetInt("O3"),
            EPlayerTitleID = data.GetInt("O4"),
            GuildName = data.GetText("O5"),
            ECityID = data.GetInt("O6"),
            ECountryTypeID = data.GetInt("O9"),
        };
        if (data.Has("O10"))
            (player.GuildEmblem, player.GuildEmblemLevel) = (data.GetInt("O10"), data.GetInt("O11"));
        return player;
    }

    static VoUdOccupationPlayer ConvertLiege(NetObject data)
    {
        var liege = ConvertLord(data);
        liege.Coin = data.GetInt("O7");
        liege.LastReceiveTime = data.GetDouble("O8");
        return liege;
    }

    public void ScOccupationInfo(NetObject data)
    {
        isInfoReceived = true;
        User.Occupation.AddPlayerOccupation(ConvertOccupation(data));
        Events.ScOccupationAction();
    }

    public void ScOccupationLiberation(NetObject data)
    {
        var freed = data.GetDouble("O1");
        User.Occupation.DeleteLiegePlayer(freed);
        if (User.Occupation.GetPlayerOccupation() is { } own && own.GetProtectPlayerID() == freed)
            own.SetProtectPlayerID(0);
        Events.ScOccupationLiberationAction();
    }

    /// <summary>The lord has let the player go, who reads it over the screen.</summary>
    public void ScOccupationRelease(NetObject data)
    {
        User.Occupation.DeleteLordPlayer(data.GetDouble("O1"));
        Announce("MAIL_SET_FREE", data.GetText("O2"));
    }

    static void Announce(string key, string who) => VMController.GetInstance()?.TopMessage(true, CommonUtil.ConvTagMsg(L10N.GetLang(key), Label.Literal(who)));

    public void ScOccupationOccupiedUp(NetObject data)
    {
        User.Occupation.SetPlayerOccupation(ConvertOccupation(data.GetObject("O1")));
        NetReciveHero.UpdateHpInfo(data.GetObject("O2"));
    }

    public void ScOccupationLiegeLost(NetObject data)
    {
        Announce("MAIL_VASSAL_FREE", data.GetText("O3"));
        ScOccupationOccupiedUp(data);
        Events.ScOccupationLiberationAction();
    }

    public void ScOccupationSelectProtect(NetObject data)
    {
        if (User.Occupation.GetPlayerOccupation() is not { } own)
            return;
        own.SetProtectPlayerID(data.GetDouble("O1"));
        Events.ScOccupationSelectProtectAction();
    }

    public void ScOccupationReleaseProtect(NetObject data)
    {
        if (User.Occupation.GetPlayerOccupation() is not { } own)
            return;
        own.SetProtectPlayerID(0);
        Events.ScOccupationReleaseProtectAction();
    }
}
