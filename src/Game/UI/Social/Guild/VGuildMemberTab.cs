namespace Tamberlow.UI;

/// <summary>The members of the player's guild, and the letters of those who ask to join.</summary>
public sealed class VGuildMemberTab : DragListTab
{
    /// <summary>The place of guilds among the notices.</summary>
    public const int Notification = 2;

    /// <summary>The height of a member's row, and of three letters.</summary>
    const int MemberHeight = 128, LetterHeight = 784;

    /// <summary>What stands above the letters, and above the members.</summary>
    public SwitchToggleGroupSimple _heads = new();
    public SceneObject _btnOpenRequest = null!, _btnCloseRequest = null!;

    /// <summary>How many letters there are, on the way to them and back.</summary>
    public Label[] _lbRequestCounts = [];
    public Label _lbPlaces = null!;
    public InputField _search = null!;
    public CheckBox _longestAway = null!;
    public FirstReply _reply = null!;

    /// <summary>The members as they stand there. They keep their places while somebody looks at them, whoever comes and goes.</summary>
    List<double> _places = [];
    bool isRequestWindowOpen, _areKnown;

    static DaoUdGuild Guild => User.Guild;

    public override void OnClickEvent(SceneObject go)
    {
        if (go.Name == "btnOpenInfoPopup")
            GuildMemberInfoPopup.Show(go.GetAbove<DragGuildMemberButton>()!.Info!);
        else if (go.GetAbove<DragMemberRequestButton>()?.Info is not { } request)
            return;
        else if (go.Name == "btnAccept")
            Server.SendGuild.CsGuildReqeustAccept(request.OwnerGuildRequestID);
        else
            Server.SendGuild.CsGuildReqeustRefuse(request.OwnerGuildRequestID);
    }

    /// <summary>Goes from the letters back to the members. False if these are shown.</summary>
    public override bool OnBack()
    {
        if (!isRequestWindowOpen)
            return false;
        Turn();
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ReadNotices(Notification);
        var events = GuildEventDispatcher.GetInstance();
        this.Hear(events.OnReciveGuildMemberList, ShowMembers);
        this.Hear(events.OnReciveGuildMemberListRefresh, UpdateUI);
        this.Hear(events.OnReciveGuildRequestList, UpdateUI);
        this.Hear(events.OnReciveGuildRegMemberListRefresh, UpdateUI);
        this.Hear(events.OnReciveGuildMarkLevelUp, UpdateUI);
        _btnOpenRequest.OnClick(_ => Turn());
        _btnCloseRequest.OnClick(_ => Turn());
        _longestAway.Changed += _ => StartAnew();
        _search.Placeholder = L10N.GetLang("UI_GUILD_MEMBER_SEARCH");
        _search.Changed += _ => StartAnew();
        Guild.DeleteGuildMember();
        _reply.Ask(() => Server.SendGuild.CsGuildMemeberList(0));
        Server.SendGuild.CsGuildRequestList(0);
        UpdateUI();
        StartTask(LookAgain());
    }

    /// <summary>Others come and go while somebody reads.</summary>
    IEnumerator<IWait?> LookAgain()
    {
        while (true)
        {
            yield return Wait.Seconds(60);
            if (Object.ActiveInHierarchy)
                Server.SendGuild.CsLookForMembers();
        }
    }

    void ShowMembers()
    {
        _areKnown = true;
        UpdateUI();
    }

    void Turn()
    {
        isRequestWindowOpen = !isRequestWindowOpen;
        CleanList();
        StartAnew();
    }

    void StartAnew()
    {
        _places.Clear();
        SetInitialPosition();
        UpdateUI();
    }

    void UpdateUI()
    {
        var requests = Guild.GetGuildRequestList();
        if (isRequestWindowOpen && requests.Count == 0)
        {
            Turn();
            return;
        }
        _btnOpenRequest.SetActive(requests.Count > 0);
        foreach (var label in _lbRequestCounts)
            label.Text = CommonUtil.ConvNumToStr(requests.Count);
        _lbPlaces.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_GUILD_AT_TABLE"), Guild.GetGuildMember().Count, Guild.GetPlayerGuild()?.MaxMemberCount);
        _heads.Toggle(isRequestWindowOpen);
        _grid.cellHeight = isRequestWindowOpen ? LetterHeight : MemberHeight;
        var members = FindMembers();
        if (isRequestWindowOpen)
            ShowAll(requests, "DraggableBox_BtnMemberRequest", "REQ", this);
        else
            ShowAll(members, "DraggableBox_BtnGuildMember", "MemberPanel", this);
        if (_areKnown)
            _reply.Show(isRequestWindowOpen || members.Count > 0);
    }

    /// <summary>Whoever was here last comes first.</summary>
    List<VoUdGuildMember> FindMembers()
    {
        var members = Guild.GetGuildMember();
        var name = Names.Trim(_search.Text);
        members.Find(DragGuildMemberButton.IsOneself)?.LastConnectTime = GameTime.GetTimeMillis(Clock.UtcNow); // the list may have come hours ago
        if (name.Length > 0)
            return members.FindAll(member => member.MemberName.Contains(name, StringComparison.OrdinalIgnoreCase));
        var sorted = _longestAway.IsChecked ? members.OrderBy(member => member.LastConnectTime) : members.OrderByDescending(member => member.LastConnectTime);
        List<VoUdGuildMember> found = [.. sorted.OrderBy(member => _places.IndexOf(member.OwnerGuildMemberID) is >= 0 and var place ? place : int.MaxValue)];
        _places = found.ConvertAll(member => member.OwnerGuildMemberID);
        return found;
    }
}
