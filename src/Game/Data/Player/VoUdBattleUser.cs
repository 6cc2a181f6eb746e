namespace Tamberlow.Data;

/// <summary>A member of a raid room.</summary>
public sealed class VoUdBattleUser
{
    public double OwnerPlayerID;
    public string NickName = "", GuildName = "";
    public int Level, ECountryTypeID, EGuildMarkID, MarkLevel;
}
