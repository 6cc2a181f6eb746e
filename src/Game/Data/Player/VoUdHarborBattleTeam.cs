/*
 * Holds one side of a harbour war: its identity, its buffs and its participants, who are found by
 * OwnerPlayerID. A side is built either from a garrison row, with no guild and an empty list, or
 * from a guild with its participants. Afterwards it can be overwritten from another team, cleared,
 * or changed one participant at a time. Buffs exist both per participant and for the side, and
 * ShareBuffs copies the side's values to the participants.
 */
namespace Tamberlow.Data;

/// <summary>One side of a harbour war: a guild, or the harbour's own garrison.</summary>
public sealed class VoUdHarborBattleTeam
{
    /// <summary>
    /// Marks a garrison or a cleared side, which IsSameGuild must not match.
    /// </summary>
    const double NoGuild = -1;

    public double _ownerGuildID;
    public string _guildName = "";
    public int _guildLevel, _guildMark, _guildMarkLevel, _guildcountrytypeid;
    public int _attackBuff, _defenceBuff;
    public VoGdHarborNPC? _eNPC;
    public List<BattleUserData> _battleDataList = [];

    public VoUdHarborBattleTeam(int eharbornpcid)
    {
        _eNPC = Tables.GetHarborNPC(eharbornpcid);
        _ownerGuildID = NoGuild;
        // An unknown garrison id gives an empty name instead of failing.
        _guildName = _eNPC is null ? "" : L10N.GetLang(_eNPC.Name);
        _guildLevel = _guildMark = -1;
    }

    public VoUdHarborBattleTeam(
        double ownerguildid, string guildname, int eguildmarkid, int guildmarklevel, int guildlevel,
        List<BattleUserData> usetDataList, int gCountryTypeId, int attackBuff, int defenceBuff)
    {
        _ownerGuildID = ownerguildid;
        _guildName = guildname;
        _guildMark = eguildmarkid;
        _guildMarkLevel = guildmarklevel;
        _guildLevel = guildlevel;
        // The caller's list is kept, not copied, so adding or removing participants here changes
        // it too.
        _battleDataList = usetDataList;
        _guildcountrytypeid = gCountryTypeId;
        _attackBuff = attackBuff;
        _defenceBuff = defenceBuff;
    }

    public double GetOwnerGuildID() => _ownerGuildID;
    public string GetGuildName() => _guildName;
    public List<BattleUserData> GetBattleUserDataList() => _battleDataList;

    public void SetHarborBattleTeam(VoUdHarborBattleTeam from)
    {
        _ownerGuildID = from._ownerGuildID;
        _guildName = from._guildName;
        _guildMark = from._guildMark;
        _guildMarkLevel = from._guildMarkLevel;
        _guildLevel = from._guildLevel;
        _guildcountrytypeid = from._guildcountrytypeid;
        _attackBuff = from._attackBuff;
        _defenceBuff = from._defenceBuff;
        _eNPC = from._eNPC;
        // Both teams now hold the same list: a participant added, removed or cleared through one
        // is so in the other.
        _battleDataList = from._battleDataList;
    }

    public void ClearBattleTeamData()
    {
        _ownerGuildID = NoGuild;
        _guildName = "";
        _eNPC = null;
        _guildLevel = _guildMark = -1;
        _guildcountrytypeid = 0;
        _battleDataList.Clear();
    }

    /// <summary>
    /// The player id decides whether somebody is already listed; SetBattleUserData is what brings
    /// an existing entry up to date.
    /// </summary>
    public void AddBattleUserData(BattleUserData obj) =>
        _battleDataList.Merge(obj, user => user.OwnerPlayerID == obj.OwnerPlayerID, user => user.SetBattleUserData(obj));

    public void DeleteBattleUserData(double ownerplayerid) => _battleDataList.RemoveLast(user => user.OwnerPlayerID == ownerplayerid);
    /// <summary>
    /// Without the first test, asking for -1 would match a garrison; with it the answer is false.
    /// </summary>
    public bool IsSameGuild(double ownerguildid) => _ownerGuildID != NoGuild && _ownerGuildID == ownerguildid;
    public bool IsEnterHarborBattle(double ownerplayerid) => _battleDataList.Exists(user => user.OwnerPlayerID == ownerplayerid);

    /// <summary>A participant has bought buffs, for itself and for the side.</summary>
    public void UpdateBuff(double opid, int attbuffcnt, int defbuffcnt, int teamattbuffcnt, int teamdefbuffcnt)
    {
        // A buyer who is not on this side changes nothing, not even the side's buffs.
        if (_battleDataList.Find(user => user.OwnerPlayerID == opid) is not { } buyer)
            return;
        // The numbers are new totals, not additions: a buyer with 2 who is sent 3 has 3, not 5.
        buyer.AtkBuff = attbuffcnt;
        buyer.DefBuff = defbuffcnt;
        _attackBuff = teamattbuffcnt;
        _defenceBuff = teamdefbuffcnt;
    }

    /// <summary>Everybody fights with the side's buffs.</summary>
    public void ShareBuffs()
    {
        foreach (var user in _battleDataList)
        {
            // Replaces what UpdateBuff stored for the participant: with a side buff of 4, somebody
            // who had 1 fights with 4, not 5.
            user.AtkBuff = _attackBuff;
            user.DefBuff = _defenceBuff;
        }
    }
}
