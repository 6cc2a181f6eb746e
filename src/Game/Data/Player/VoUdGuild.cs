namespace Tamberlow.Data;

public sealed class VoUdGuild
{
    public const int Researches = 11;

    public double OwnerGuildID;
    public string GuildName = "";
    public int ECountryTypeID, EGuildMarkID, MarkLevel;
    public double OwnerMasterID;
    public string MasterNickName = "";
    public int Level, MemberCount, MaxMemberCount;
    public string GuildMessage = "", CreaterNickName = "";
    public long CreateTime;

    public string GuildNotice = "", NoticeWriter = "";
    public double NoticeTime;

    /// <summary>Posts of the notice board on the server.</summary>
    public int OpinoinSize;

    /// <summary>Level of each research, and the coin given to it. What the last one was given is also the guild's fund.</summary>
    public int[] _levelList = new int[Researches], _DonationList = new int[Researches];

    /// <summary>The coin that this player may give in a day.</summary>
    public int _playerMaxDonation;

    /// <summary>Takes over what a list of guilds tells; notices, research and donations stay.</summary>
    public void SetGuild(VoUdGuild other)
    {
        OwnerGuildID = other.OwnerGuildID;
        GuildName = other.GuildName;
        ECountryTypeID = other.ECountryTypeID;
        EGuildMarkID = other.EGuildMarkID;
        MarkLevel = other.MarkLevel;
        OwnerMasterID = other.OwnerMasterID;
        MasterNickName = other.MasterNickName;
        Level = other.Level;
        MemberCount = other.MemberCount;
        MaxMemberCount = other.MaxMemberCount;
        GuildMessage = other.GuildMessage;
        CreaterNickName = other.CreaterNickName;
        CreateTime = other.CreateTime;
    }
}
