/*
 * Keeps the player's ties to a lord and to vassals in step with the server. Replies that carry the
 * whole allegiance go through ConvertOccupation and are stored in User.Occupation; others change a
 * single lord, vassal or protected player there. Lose serves the two replies that bring soldier
 * counts along with the allegiance, and hands those counts to NetReciveHero. Screens hear of
 * changes through Events, and the player through a message on top.
 */
namespace Tamberlow.Net;

/// <summary>Lords, lieges, and the protection that a lord gives.</summary>
public sealed class NetReciveOccupation : NetReciveBase
{
    /// <summary>The screens ask only once in a session.</summary>
    public bool isInfoReceived;

    /// <summary>
    /// Replies that need one call are handled in place. The soldier counts of a defence lie one
    /// level deeper, under O1, while OCCUPATION_LORDDEFENCE is accepted and changes nothing.
    /// </summary>
    protected internal override Replies Commands => new()
    {
        ["OCCUPATION_INFO"] = ScOccupationInfo,
        ["OCCUPATION_LIBERATION"] = ScOccupationLiberation,
        ["OCCUPATION_RELEASE"] = ScOccupationRelease,
        ["OCCUPATION_OCCUPIEDUP"] = ScOccupationOccupiedUp,
        ["OCCUPATION_CHANGELORD"] = data => User.Occupation.SetPlayerOccupation(ConvertOccupation(data.Read<Allegiance>())),
        ["OCCUPATION_LIEGELOST"] = ScOccupationLiegeLost,
        ["OCCUPATION_DEFENCE"] = data => NetReciveHero.UpdateHpInfo(data.GetObject("O1").Read<SoldierCounts>()),
        ["OCCUPATION_LORDDEFENCE"] = _ => { },
        ["OCCUPATION_LIEGEDEFENCE"] = data => NetReciveHero.UpdateHpInfo(data.GetObject("O1").Read<SoldierCounts>()),
        ["OCCUPATION_BRIBES"] = data => Player.UpdateCoin(data.GetInt("O1")),
        ["OCCUPATION_SELECTPROTECT"] = ScOccupationSelectProtect,
        ["OCCUPATION_RELEASEPROTECT"] = ScOccupationReleaseProtect,
    };

    /// <summary>
    /// A lord whose id is LiegeState.Nobody becomes null, so a missing lord marks a free player.
    /// Vassals keep the order of the reply, and a missing protected player is stored as 0.
    /// </summary>
    public static VoUdOccupation ConvertOccupation(Allegiance own) => new()
    {
        _lordPlayer = own.Lord.Id == LiegeState.Nobody ? null : ConvertLiege(own.Lord),
        _listLiegePlayer = [.. own.Vassals.Select(ConvertLiege)],
        ProtectPlayerID = own.Protected ?? 0, isProtected = own.IsProtected, sentCoin = own.Tribute, lastSentTime = own.TributePaid,
    };

    /// <summary>
    /// Serves the lord and the vassals alike. Missing texts become empty and missing numbers 0, but
    /// the emblem and its level become -1, which keeps them apart from a 0 that was sent.
    /// </summary>
    static VoUdOccupationPlayer ConvertLiege(LiegeState liege) => new()
    {
        OwnerPlayerID = liege.Id, NickName = liege.Name ?? "", Level = liege.Level ?? 0, EPlayerTitleID = liege.Title ?? 0, ECityID = liege.City ?? 0,
        ECountryTypeID = liege.Nation ?? 0, GuildName = liege.Guild ?? "", GuildEmblem = liege.Mark ?? -1, GuildEmblemLevel = liege.MarkLevel ?? -1,
        Coin = liege.Tribute ?? 0, LastReceiveTime = liege.TributePaid ?? 0,
    };

    public void ScOccupationInfo(NetObject data)
    {
        isInfoReceived = true;
        User.Occupation.AddPlayerOccupation(ConvertOccupation(data.Read<Allegiance>()));
        Events.ScOccupationAction();
    }

    public void ScOccupationLiberation(NetObject data)
    {
        var freed = data.GetDouble("O1");
        User.Occupation.DeleteLiegePlayer(freed);
        // A vassal who has gone cannot stay the protected one, so a matching id is cleared to 0,
        // the same value that ConvertOccupation stores for nobody.
        if (User.Occupation.GetPlayerOccupation() is { } own && own.GetProtectPlayerID() == freed)
            own.SetProtectPlayerID(0);
        Events.ScOccupationLiberationAction();
    }

    /// <summary>The lord has let the player go, who reads it over the screen.</summary>
    public void ScOccupationRelease(NetObject data)
    {
        var released = data.Read<VassalReleased>();
        User.Occupation.DeleteLordPlayer(released.Lord);
        User.BattleInfo.Lord = null; // whoever is beaten meanwhile, it was not he
        if (released.LordName is { } lord)
            Announce("MAIL_SET_FREE", lord);
    }

    static void Announce(string key, string who) => VMController.GetInstance()?.TopMessage(true, CommonUtil.ConvTagMsg(L10N.GetLang(key), Label.Literal(who)));

    public void ScOccupationOccupiedUp(NetObject data) => Lose(data.Read<VassalLost>());

    /// <summary>
    /// The reply brings the complete allegiance, so the entry is set anew and no single vassal has
    /// to be removed from it.
    /// </summary>
    static void Lose(VassalLost lost)
    {
        User.Occupation.SetPlayerOccupation(ConvertOccupation(lost.Allegiance));
        NetReciveHero.UpdateHpInfo(lost.Soldiers);
    }

    public void ScOccupationLiegeLost(NetObject data)
    {
        var lost = data.Read<VassalLost>();
        Announce("MAIL_VASSAL_FREE", lost.Vassal ?? "");
        Lose(lost);
        Events.ScOccupationLiberationAction();
    }

    public void ScOccupationSelectProtect(NetObject data)
    {
        // Without an entry for the player there is nothing to mark: the reply is dropped and no
        // event is raised.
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
