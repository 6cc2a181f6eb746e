namespace Tamberlow.Data;

public sealed class VoUdGuildMember
{
    public double OwnerGuildMemberID, OwnerGuildID;
    public string MemberName = "";
    public int ECityID, Level, EPlayerTitleID;

    /// <summary>The rank inside the guild.</summary>
    public int EGuildTitleID;

    /// <summary>Coin given in total, and today.</summary>
    public int DonationCoin;
    [Daily] public int DayDonationCoin;
    public double LastDonationTime;
    public string MemberMessage = "";

    /// <summary>The research that the member has chosen to support.</summary>
    public int SelectedResearchID;
    public int Ranking;

    /// <summary>Harbour rewards that may be claimed, and those claimed.</summary>
    public int HarborTotalCount, HarborReceiveCount;
    public long LastConnectTime, LastLogoutTime, JoinDate;

    /// <summary>The harbour counters, the last logout and the join date stay as they are.</summary>
    public void SetGuildMember(VoUdGuildMember other)
    {
        OwnerGuildMemberID = other.OwnerGuildMemberID;
        OwnerGuildID = other.OwnerGuildID;
        MemberName = other.MemberName;
        ECityID = other.ECityID;
        Level = other.Level;
        EPlayerTitleID = other.EPlayerTitleID;
        EGuildTitleID = other.EGuildTitleID;
        DonationCoin = other.DonationCoin;
        MemberMessage = other.MemberMessage;
        SelectedResearchID = other.SelectedResearchID;
        DayDonationCoin = other.DayDonationCoin;
        LastDonationTime = other.LastDonationTime;
        Ranking = other.Ranking;
        LastConnectTime = other.LastConnectTime;
    }

    public void SetHarborTotalCount(int count) => HarborTotalCount = count;
    public void SetHarborReciveCount(int count) => HarborReceiveCount = count;
}
