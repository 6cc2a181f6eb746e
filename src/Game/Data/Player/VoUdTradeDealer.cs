/*
 * Describes one caravan and the player at its other end. SetTradeDealer copies another record
 * field by field, and the copying constructor relies on it.
 */
namespace Tamberlow.Data;

/// <summary>A trade caravan between this player and another.</summary>
public sealed class VoUdTradeDealer
{
    public double OwnerTradeStateID, OwnerPlayerID;
    public string playerNickname = "";
    public int PlayerLevel, ECityID, PositionIndex;
    public int TradeProfit, TradeCount;
    public int ECountryID;
    public string GuildName = "";
    public int GuildEmblem, GuildMarkLevel;

    /// <summary>
    /// Reads and writes the playerNickname field, so both names show the same value.
    /// </summary>
    public string PlayerNickName
    {
        get => playerNickname;
        set => playerNickname = value;
    }

    public VoUdTradeDealer() { }

    public VoUdTradeDealer(VoUdTradeDealer from) => SetTradeDealer(from);

    /// <summary>
    /// Overwrites every field. They are numbers and strings, so the two records stay independent
    /// afterwards. A new field must be added here, or copies will lack it.
    /// </summary>
    public void SetTradeDealer(VoUdTradeDealer from)
    {
        OwnerTradeStateID = from.OwnerTradeStateID;
        OwnerPlayerID = from.OwnerPlayerID;
        playerNickname = from.playerNickname;
        PlayerLevel = from.PlayerLevel;
        ECityID = from.ECityID;
        PositionIndex = from.PositionIndex;
        TradeProfit = from.TradeProfit;
        TradeCount = from.TradeCount;
        ECountryID = from.ECountryID;
        GuildName = from.GuildName;
        GuildEmblem = from.GuildEmblem;
        GuildMarkLevel = from.GuildMarkLevel;
    }
}
