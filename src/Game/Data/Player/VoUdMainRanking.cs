/*
 * Carries one line of a ranking, filled by the constructor, which looks up the battle army in the
 * tables by its id. Guild emblem, title and city are no constructor arguments, so whoever needs
 * them sets them afterwards.
 */
namespace Tamberlow.Data;

/// <summary>A player in the rankings.</summary>
public sealed class VoUdMainRanking(
    double ownerPlayerId, int countryTypeId, string nickName, string guildName, int level, int fame, int battleArmyId, int ranking)
{
    public double OwnerPlayerID = ownerPlayerId;
    public int ECountryTypeID = countryTypeId;
    public string NickName = nickName, GuildName = guildName;
    public int GuildEmblem, GuildEmblemLevel;
    public int Level = level, Fame = fame;
    public VoGdBattleArmy? EBattleArmy = Tables.GetBattleArmyData(battleArmyId);
    public int Ranking = ranking;
    public VoGdPlayerTitle? EPlayerTitle;
    public VoGdCity? ECity;
}
