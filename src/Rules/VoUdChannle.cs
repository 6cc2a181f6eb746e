namespace Tamberlow.Data;

/// <summary>The player's character on one channel.</summary>
public sealed class VoUdChannle
{
    public long Idx;
    public int userid, ChannelId;
    public string NickName = "";

    /// <summary>The hero chosen first.</summary>
    public int herotype;
    public string sKey = "", fCode = "";
}
