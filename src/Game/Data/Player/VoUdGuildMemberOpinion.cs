namespace Tamberlow.Data;

/// <summary>A post on the guild's notice board.</summary>
public sealed class VoUdGuildMemberOpinion
{
    public double OwnerGuildMemberOpinionID, OwnerGuildMemberID;
    public string Title = "", Contents = "", NickName = "";
    public double InsertTime;
}
