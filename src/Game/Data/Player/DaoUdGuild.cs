namespace Tamberlow.Data;

/// <summary>The player's guild with its members, requests and notice board, and the guilds of the list.</summary>
public sealed class DaoUdGuild : DaoUdBase
{
    const int Fund = VoUdGuild.Researches - 1;

    public VoUdGuild? _playerGuild;
    public List<VoUdGuild> _guildList = [];
    public VoUdGuildMember? _playerGuildMember;
    public List<VoUdGuildMember> _guildMemberList = [];
    public VoUdGuildRequest? _playerGuildRequest;
    public List<VoUdGuildRequest> _guildRequestList = [];
    public List<VoUdGuildMemberOpinion> _guildOpinionList = [];
    public int _totalGuildCount;

    /// <summary>The notice that the master has begun to write.</summary>
    public string? NoticeDraft;

    static DaoUdPlayer Player => User.Player;

    public List<VoUdGuild> GetGuildList() => _guildList;
    public VoUdGuild? GetPlayerGuild() => _playerGuild;
    public void SetPlayerGuildRequest(VoUdGuildRequest? request) => _playerGuildRequest = request;
    public VoUdGuildRequest? GetPlayerGuildRequest() => _playerGuildRequest;
    public void SetPlayerGuildMember(VoUdGuildMember? member) => _playerGuildMember = member;
    public VoUdGuildMember? GetPlayerGuildMember() => _playerGuildMember;
    public void SetTotalCount(int count) => _totalGuildCount = count;
    public int GetTotalCount() => _totalGuildCount;
    public List<VoUdGuildMember> GetGuildMember() => _guildMemberList;
    public List<VoUdGuildRequest> GetGuildRequestList() => _guildRequestList;
    public List<VoUdGuildMemberOpinion> GetOpinionList() => _guildOpinionList;

    public int GetFund() => _playerGuild?._DonationList[Fund] ?? 0;
    public void UpdateFund(int val) => _playerGuild?._DonationList[Fund] = val;
    public int GetMaxDonation() => _playerGuild?._playerMaxDonation ?? 0;
    public void UpdateMaxDonation(int amount) => _playerGuild?._playerMaxDonation = amount;
    public void UpdateGuildMessage(string msg) => _playerGuild?.GuildMessage = msg;

    public void UpgradeMarkLevel(int marklevel, int maxmembercount)
    {
        _playerGuild?.MarkLevel = marklevel;
        _playerGuild?.MaxMemberCount = maxmembercount;
    }

    public void SetPlayerGuildInfo(string createrNickName, double createtime)
    {
        _playerGuild?.CreaterNickName = createrNickName;
        _playerGuild?.CreateTime = (long)createtime;
    }

    public void UpdateGuildResearchLevel(int researchid, int level, int donatincoin)
    {
        if (_playerGuild is null || !_playerGuild._levelList.Holds(researchid - 1))
            return;
        var before = _playerGuild._levelList[researchid - 1];
        if (researchid == (int)Enums.GuildTech.Places && Tables.GetGuildTech(researchid) is { } places)
            _playerGuild.MaxMemberCount += (int)(places.GetEffect(level) - places.GetEffect(before));
        _playerGuild._levelList[researchid - 1] = level;
        _playerGuild._DonationList[researchid - 1] = donatincoin;
        if (researchid == (int)Enums.GuildTech.Level)
            _playerGuild.Level = level;
        if (level != before)
            GuildEventDispatcher.GetInstance().HelpChangedAction();
    }

    /// <summary>What a research of the guild gives the player; nothing while the guild's level keeps it locked.</summary>
    public float GetHelp(Enums.GuildTech research) =>
        _playerGuild is { } guild ? Tables.GetGuildHelp(research, guild.Level, guild._levelList[(int)research - 1]) : 0;

    public void UpdateTotalDonationCoin(int coin) => _playerGuildMember?.DonationCoin = coin;
    public void UpdateDayDonationCoin(int coin) => _playerGuildMember?.DayDonationCoin = coin;
    public void UpdateSelectResearchID(int researchid) => _playerGuildMember?.SelectedResearchID = researchid;

    public void UpdatePlayerMessage(string msg)
    {
        _playerGuildMember?.MemberMessage = msg;
        GetGuildMember(Player.GetOwnerPlayerID())?.MemberMessage = msg;
    }

    public void UpdateHarborTotalCount(int count) => _playerGuildMember?.SetHarborTotalCount(count);
    public int GetMaxTransportCount() => _playerGuildMember?.HarborTotalCount ?? 0;
    public void UpdateHarborReciveCount(int count) => _playerGuildMember?.SetHarborReciveCount(count);
    public int GetCurrentTransportCount() => _playerGuildMember?.HarborReceiveCount ?? 0;

    /// <summary>How much the player may give in a day is not told with every record.</summary>
    public void SetPlayerGuild(VoUdGuild obj)
    {
        if (obj.OwnerGuildID == _playerGuild?.OwnerGuildID && obj._playerMaxDonation == 0)
            obj._playerMaxDonation = _playerGuild._playerMaxDonation;
        _playerGuild = obj;
        Player.UpdateOwnerGuild(obj);
    }

    /// <summary>
    /// Adds or refreshes a guild of the list; with a position it is put there instead. The player's own guild is not
    /// added by a page of the list: it gets its position afterwards.
    /// </summary>
    public void AddGuild(VoUdGuild obj, int idx)
    {
        var append = idx == -1;
        if (obj.OwnerGuildID == Player.GetOwnerGuildID())
        {
            SetPlayerGuild(obj);
            if (append)
                return;
        }

        if (append)
        {
            _guildList.Merge(obj, guild => guild.OwnerGuildID == obj.OwnerGuildID, guild => guild.SetGuild(obj));
            return;
        }

        var listed = _guildList.Find(guild => guild.OwnerGuildID == obj.OwnerGuildID);
        if (listed is not null)
            _guildList.Remove(listed);
        _guildList.Insert(Math.Min(idx, _guildList.Count), listed ?? obj);
    }

    public void DeleteAllGuild() => _guildList.Clear();

    /// <summary>The player has left.</summary>
    public void GuildSecession(double ownerguildid)
    {
        if (_playerGuild?.OwnerGuildID == ownerguildid)
            LeaveGuild(ownerguildid);
    }

    /// <summary>The player was expelled.</summary>
    public void LeaveGuild(double ownerguildid)
    {
        if (_playerGuild is not null)
        {
            _playerGuild = null;
            _playerGuildMember = null;
            NoticeDraft = null;
        }
        _guildMemberList.Clear();
        _guildRequestList.Clear();
        _guildOpinionList.Clear();
        Player.UpdateOwnerGuild(null);
    }

    /// <summary>The guild was disbanded.</summary>
    public void GuildRelease(double ownerguildid)
    {
        if (_playerGuild?.OwnerGuildID == ownerguildid)
        {
            _playerGuild = null;
            NoticeDraft = null;
        }
        _guildList.RemoveAll(guild => guild.OwnerGuildID == ownerguildid);
        if (_playerGuildMember?.OwnerGuildID == ownerguildid)
            _playerGuildMember = null;
        _guildMemberList.Clear();
        if (_playerGuildRequest?.OwnerGuildID == ownerguildid)
            _playerGuildRequest = null;
        _guildRequestList.RemoveAll(request => request.OwnerGuildID == ownerguildid);
        Player.UpdateOwnerGuild(null);
    }

    public void AddGuildMember(VoUdGuildMember obj)
    {
        _guildMemberList.Merge(obj, member => member.OwnerGuildMemberID == obj.OwnerGuildMemberID, member => member.SetGuildMember(obj));
        _playerGuild?.MemberCount = _guildMemberList.Count;
        if (obj.OwnerGuildMemberID != Player.GetOwnerPlayerID())
            return;
        if (_playerGuildMember is null)
            _playerGuildMember = obj;
        else
            _playerGuildMember.SetGuildMember(obj);
    }

    public void AddGuildMember(double ownerguildmemberid, string nickname, int eguildtitleid)
    {
        var member = GetGuildMember(ownerguildmemberid);
        if (member is null)
        {
            member = new VoUdGuildMember { OwnerGuildMemberID = ownerguildmemberid };
            _guildMemberList.Add(member);
        }
        member.MemberName = nickname;
        member.EGuildTitleID = eguildtitleid;
    }

    public VoUdGuildMember? GetGuildMember(double ownerguildmemberid) =>
        _guildMemberList.Find(member => member.OwnerGuildMemberID == ownerguildmemberid);

    /// <summary>The holders of a rank, with their names and ids only.</summary>
    public List<VoUdGuildMember> GetGuildMember(int guildTitleId) =>
    [
        .. from member in _guildMemberList
           where member.EGuildTitleID == guildTitleId
           select new VoUdGuildMember
           {
               EGuildTitleID = guildTitleId,
               MemberName = member.MemberName,
               OwnerGuildMemberID = member.OwnerGuildMemberID,
           },
    ];

    public void DeleteGuildMember() => _guildMemberList.Clear();

    public void DeleteGuildMember(double ownerguildmemberid)
    {
        _guildMemberList.RemoveLast(member => member.OwnerGuildMemberID == ownerguildmemberid);
        _playerGuild?.MemberCount = _guildMemberList.Count;
    }

    public void UpdatePlayerGuildTitleID(int eguildtitleid) => UpdateMemberGuildTitleID(eguildtitleid);

    public void UpdateMemberGuildTitleID(int eguildtitleid)
    {
        if (_playerGuildMember is not null)
            UpdateMemberGuildTitleID(_playerGuildMember.OwnerGuildMemberID, eguildtitleid);
    }

    public void UpdateMemberGuildTitleID(double ownerguildmemberid, int eguildtitleid)
    {
        if (_playerGuildMember?.OwnerGuildMemberID == ownerguildmemberid)
            _playerGuildMember.EGuildTitleID = eguildtitleid;
        if (GetGuildMember(ownerguildmemberid) is not { } member)
            return;
        member.EGuildTitleID = eguildtitleid;
        if (eguildtitleid == VoGdGuildTitle.Master)
            _playerGuild?.MasterNickName = member.MemberName;
    }

    public void AddGuildRequest(VoUdGuildRequest obj) =>
        _guildRequestList.Merge(obj, request => request.OwnerGuildRequestID == obj.OwnerGuildRequestID, request => request.SetGuildRequest(obj));

    public void DeleteGuildRequest(double ownerguildrequestid) =>
        _guildRequestList.RemoveLast(request => request.OwnerGuildRequestID == ownerguildrequestid);

    public void DeleteAllGuildRequest() => _guildRequestList.Clear();

    public void DeletePlayerGuildRequest(double ownerguildrequestid)
    {
        if (_playerGuildRequest?.OwnerGuildRequestID == ownerguildrequestid)
            _playerGuildRequest = null;
    }

    public void DeletePlayerGuildRequest() => _playerGuildRequest = null;

    public void AddGuildOpinion(VoUdGuildMemberOpinion obj) =>
        _guildOpinionList.AddOnce(obj, post => post.OwnerGuildMemberOpinionID == obj.OwnerGuildMemberOpinionID);

    public void AddGuildOpinionAtFirst(VoUdGuildMemberOpinion obj) => _guildOpinionList.Insert(0, obj);
    public void ClearGuildOpinion() => _guildOpinionList.Clear();
}
