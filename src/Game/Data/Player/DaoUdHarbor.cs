/*
 * Caches what is known of the harbours and holds the two sides of one war. Harbours sit in a list
 * that grows on demand: GetHarbor adds a record when none matches the id, so SetHarborInfo and
 * SetHarborInfoEmpty can fill it at once. The war is the pair _homeTeam and _awayTeam, null until
 * SetHomeTeam and SetAwayTeam run; calls for a missing side do nothing, or give null or false.
 * PrepareBatttle therefore belongs after both teams are set. Reset drops the teams, while the
 * harbours, the current port, remaintime and rewards stay.
 */
namespace Tamberlow.Data;

/// <summary>The harbours of the world and, while there is one, the war that the player has joined.</summary>
public sealed class DaoUdHarbor : DaoUdBase
{
    public List<VoUdHarbor> _harborList = [];

    /// <summary>The harbour that the port screen shows.</summary>
    public VoUdHarbor _currentPortData = new();
    public VoUdHarborBattleTeam? _homeTeam, _awayTeam;

    /// <summary>Seconds left in this phase of the war.</summary>
    public int remaintime;
    public List<ResourcePair> rewards = [];

    public void Reset() => DeleteHarborBattleData();

    /// <summary>
    /// The teams are cleared before the references go, so whoever still holds one from GetHomeTeam
    /// or GetAwayTeam sees the effect too. After the fields are null, the calls would reach
    /// nothing.
    /// </summary>
    public void DeleteHarborBattleData()
    {
        _homeTeam?.ClearBattleTeamData();
        _awayTeam?.ClearBattleTeamData();
        _homeTeam = _awayTeam = null;
    }

    /// <summary>
    /// Stores the reference itself, so if the harbour came from GetHarbor, a later SetHarborInfo
    /// for it shows in the port getters as well.
    /// </summary>
    public void SetCurrentPort(VoUdHarbor harbor) => _currentPortData = harbor;
    public VoUdHarbor GetPortData() => _currentPortData;
    public string GetPortOwnerName() => _currentPortData.GuildName;
    public double GetPortOwnerGuildID() => _currentPortData.OwnerGuildID;

    public VoUdHarbor GetHarbor(int eharborid) =>
        _harborList.Find(harbor => harbor.EHarbor?.idx == eharborid) ?? CreateNewHarbor(eharborid);

    /// <summary>
    /// Does not look for a harbour with the same id; GetHarbor does that first. Find returns the
    /// first match, so a second record for an id would stay hidden behind the first.
    /// </summary>
    public VoUdHarbor CreateNewHarbor(int eharborid)
    {
        var harbor = new VoUdHarbor { EHarbor = Tables.GetHarbor(eharborid) };
        _harborList.Add(harbor);
        return harbor;
    }

    public VoUdHarbor SetHarborInfo(
        int eharborid, double ownerguildid, string guildname, int guildEmblem, int guildEmblemLevel,
        List<VoUdHarborWarApplied> applied, long timeLastOccupied, bool joinHarborBattle)
    {
        var harbor = GetHarbor(eharborid);
        // Must come before the assignments, while harbor still has its previous owner. The city
        // list is requested when the owner changes, and an update with the same owner sends
        // nothing.
        if (harbor.OwnerGuildID != ownerguildid)
            Server.SendCity.CsCityList(0);
        harbor.OwnerGuildID = ownerguildid;
        harbor.GuildName = guildname;
        harbor.appliedList = applied;
        harbor.GuildEmblem = guildEmblem;
        harbor.GuildEmblemLevel = guildEmblemLevel;
        harbor.TimeLastOccupied = timeLastOccupied;
        harbor.DidPlayerJoinedLastBattle = joinHarborBattle;
        return harbor;
    }

    /// <summary>
    /// Marks the harbour as unowned with -1 and an empty name. The applications, the time of the
    /// last occupation and the joined flag keep their values, and no city list is requested.
    /// </summary>
    public VoUdHarbor SetHarborInfoEmpty(int eharborid)
    {
        var harbor = GetHarbor(eharborid);
        harbor.OwnerGuildID = -1;
        harbor.GuildName = "";
        harbor.GuildEmblem = harbor.GuildEmblemLevel = -1;
        return harbor;
    }

    public VoUdHarbor? GetMyHarbor(double ownerGuildID) => _harborList.Find(harbor => harbor.OwnerGuildID == ownerGuildID);

    /// <summary>The harbour for which a guild will fight. Of those that nobody has asked about lately, the lists of earlier wars are still here.</summary>
    public VoUdHarbor? GetAppliedarbor(double ownerGuildID) => _harborList.Find(harbor => harbor.appliedList.Exists(
        applied => applied.OwnerGuildID == ownerGuildID && GameTime.ConvertJavaMiliSecondToDateTimeUTC(applied.StartTime) > Clock.UtcNow));

    public void SetHomeTeam(VoUdHarborBattleTeam team) => SetTeam(ref _homeTeam, team);
    public void SetAwayTeam(VoUdHarborBattleTeam team) => SetTeam(ref _awayTeam, team);

    public bool IsHomeTeam(double ownerguildid) => _homeTeam?.IsSameGuild(ownerguildid) ?? false;
    public bool IsAwayTeam(double ownerguildid) => _awayTeam?.IsSameGuild(ownerguildid) ?? false;
    public void AddHomeTeamUser(BattleUserData obj) => _homeTeam?.AddBattleUserData(obj);
    public void AddAwayTeamUser(BattleUserData obj) => _awayTeam?.AddBattleUserData(obj);
    public void DeleteHomeBattleUserData(double opid) => _homeTeam?.DeleteBattleUserData(opid);
    public void DeleteAwayBattleUserData(double opid) => _awayTeam?.DeleteBattleUserData(opid);
    public List<BattleUserData>? GetHomeTeamBattleDataList() => _homeTeam?.GetBattleUserDataList();
    public List<BattleUserData>? GetAwayTeamBattleDataList() => _awayTeam?.GetBattleUserDataList();
    public VoUdHarborBattleTeam? GetHomeTeam() => _homeTeam;
    public VoUdHarborBattleTeam? GetAwayTeam() => _awayTeam;

    /// <summary>
    /// Both sides must be set: with one team missing the answer is false, even for a player who is
    /// in the other.
    /// </summary>
    public bool IsEnterHarborBattle(double ownerplayerid) =>
        _homeTeam is not null && _awayTeam is not null
        && (_homeTeam.IsEnterHarborBattle(ownerplayerid) || _awayTeam.IsEnterHarborBattle(ownerplayerid));

    public void UpdateHomeBuff(double opid, int attbuffcnt, int defbuffcnt, int teamattbuffcnt, int teamdefbuffcnt) =>
        _homeTeam?.UpdateBuff(opid, attbuffcnt, defbuffcnt, teamattbuffcnt, teamdefbuffcnt);

    public void UpdateAwayBuff(double opid, int attbuffcnt, int defbuffcnt, int teamattbuffcnt, int teamdefbuffcnt) =>
        _awayTeam?.UpdateBuff(opid, attbuffcnt, defbuffcnt, teamattbuffcnt, teamdefbuffcnt);

    public void PrepareBatttle(List<ResourcePair> _rewards)
    {
        // Keeps the caller's list rather than a copy, so later changes to that list show here.
        rewards = _rewards;
        _homeTeam?.ShareBuffs();
        _awayTeam?.ShareBuffs();
    }

    /// <summary>
    /// The ref lets the first team be stored in the caller's field. Later teams are handed to the
    /// object already there, so references from GetHomeTeam or GetAwayTeam stay valid during a war.
    /// </summary>
    static void SetTeam(ref VoUdHarborBattleTeam? side, VoUdHarborBattleTeam team)
    {
        if (side is null)
            side = team;
        else
            side.SetHarborBattleTeam(team);
    }
}
