namespace Tamberlow.UI;

/// <summary>The guilds of the world: by nation, with free places, or by name. Who founds one chooses its mark here.</summary>
public sealed class VGuildJoinTab : BaseTab
{
    const int Marks = 42;

    /// <summary>So near to its end a list that is let go asks for more.</summary>
    const float _pagingBoundary = 400;

    public DragListTab _guildListTab = null!, _emblemListTab = null!;
    public FirstReply _reply = null!;

    /// <summary>The guilds with all that chooses among them, and the marks in their place.</summary>
    public SceneObject _goGuilds = null!, _goEmblems = null!;
    public CheckBox[] _countries = [];
    public CheckBox _available = null!;
    public InputField _search = null!;
    public SceneObject _btnSearch = null!, _btnNextPage = null!;
    public VGuildInfoTab _infoTab = null!;

    /// <summary>The player's nation hangs where members find their other pages.</summary>
    public Sprite _spBanner = null!;

    VoUdGuild? _found;
    int _currentPageIndex;

    /// <summary>The player asked for more guilds, so the list then shows its end.</summary>
    bool _isNewPage;

    static DaoUdGuild Store => User.Guild;
    static DaoUdPlayer Player => User.Player;

    static bool HasNextPage => Store.GetGuildList().Count < Store.GetTotalCount();

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        var hasGuild = Player.GetOwnerGuildID() != -1;
        var country = Player.GetECountryTypeID();
        _available.IsChecked = !hasGuild;
        _spBanner.Object.SetActive(!hasGuild);
        _spBanner.SpriteName = $"Banner_Factions_{country:D2}";
        foreach (var (i, box) in _countries.Index())
            box.IsChecked = hasGuild || country is < 1 or > 3 || country == i + 1;
        _reply.Ask(StartAnew);
        Server.SendPlayer.CsSendReadNotification(VGuildMemberTab.Notification);
    }

    public override void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go.Get<VBtnEmblemList>() is { } emblem)
            Select(emblem);
        else if (go.Get<VBtnGuildList>() is { } row)
            Select(row);
        else if (go.GetAbove<VBtnGuildList>() is { } asked)
            Ask(asked);
    }

    public override bool OnBack() => _infoTab.StopCreating();

    public void TryGuildSearch(string text)
    {
        if (string.IsNullOrWhiteSpace(text))
            SetSearchList(null);
        else
            Server.SendGuild.CsGuildSearch(text.Trim());
    }

    protected override void OnCreated()
    {
        var events = GuildEventDispatcher.GetInstance();
        this.Hear(events.OnReciveGuildList, OnReciveListData);
        this.Hear(events.OnReciveGuildSearchList, SetSearchList);
        this.Hear(events.OnReciveGuildRequest, OnAsked);
        this.Hear(events.OnReciveGuildRequestCancle, StartAnew);
        this.Hear(events.OnReciveGuildJoinRefuse, StartAnew);
        this.Hear(events.OnReciveGuildMemberListRefresh, ShowGuilds);
        this.Hear(events.OnReciveGuildMarkLevelUp, ShowGuilds);
        this.Hear(events.OnReciveSucessGuildTechDonation, ShowGuilds);
        foreach (var box in _countries)
            box.Object.OnClick(_ => OnCountry(box));
        _available.Object.OnClick(_ => Filter());
        _search.Placeholder = L10N.GetLang("UI_GUILD_SEARCH");
        _search.Submitted += TryGuildSearch;
        _btnSearch.OnClick(_ => _search.Submit());
        _btnNextPage.OnClick(_ => ShowMore());
        _guildListTab.SetDragFinishedEvent(OnDragFinished);
        _infoTab.OnOpenCreateGuildTab += () => ShowEmblems(true);
        _infoTab.OnCloseCreateGuildTab += () => ShowEmblems(false);
    }

    protected override void OnDestroyed() => Store.DeleteAllGuild();

    void StartAnew()
    {
        Store.DeleteAllGuild();
        _currentPageIndex = 0;
        Server.SendGuild.CsGuildList(_currentPageIndex, true, true, true);
    }

    /// <summary>The guild that was asked comes first from now on.</summary>
    void OnAsked()
    {
        _guildListTab.SetInitialPosition();
        Server.SendGuild.CsGuildList(_currentPageIndex, true, true, true);
    }

    void ShowMore()
    {
        if (!HasNextPage)
            return;
        _isNewPage = true;
        _currentPageIndex++;
        Server.SendGuild.CsGuildList(_currentPageIndex, true, true, true);
    }

    void OnDragFinished()
    {
        var list = _guildListTab._drag;
        if (_found is null && list.Window.Y - list.Bounds.Y < _pagingBoundary)
            ShowMore();
    }

    void OnReciveListData()
    {
        ShowGuilds();
        if (_isNewPage && !_guildListTab.IsDragging)
            _guildListTab.FocusToLastItem();
        _isNewPage = false;
    }

    void SetSearchList(VoUdGuild? guild)
    {
        _found = guild;
        _guildListTab.SetInitialPosition();
        ShowGuilds();
    }

    /// <summary>Who has asked for one guild by its name sees it in any case.</summary>
    void ShowGuilds()
    {
        List<VoUdGuild> guilds = _found is null ? [.. Store.GetGuildList().Where(IsListed).Select(Latest)] : [_found];
        _guildListTab.ShowAll(guilds, "DraggableBox_BtnGuildList", "PanelGuild", this);
        _btnNextPage.SetActive(_found is null && HasNextPage);
        _reply.Show(guilds.Count > 0);
        Select((_guildListTab.SelectedButton ?? (guilds.Count > 0 ? _guildListTab.GetFirstItem() : null)) as VBtnGuildList);
    }

    /// <summary>What is known of the player's own guild is newer than the list.</summary>
    static VoUdGuild Latest(VoUdGuild guild) => Store.GetPlayerGuild() is { } own && own.OwnerGuildID == guild.OwnerGuildID ? own : guild;

    bool IsListed(VoUdGuild guild) => guild.ECountryTypeID is >= 1 and <= 3 && _countries[guild.ECountryTypeID - 1].IsChecked
        && (!_available.IsChecked || guild.MemberCount < guild.MaxMemberCount || guild.OwnerGuildID == Player.GetOwnerGuildID()
            || guild.OwnerGuildID == Store.GetPlayerGuildRequest()?.OwnerGuildID);

    /// <summary>The last nation stays: a list of nobody helps nobody.</summary>
    void OnCountry(CheckBox box)
    {
        if (!Array.Exists(_countries, other => other.IsChecked))
            box.IsChecked = true;
        Filter();
    }

    /// <summary>Whoever chooses among all guilds has done with the one that he looked for.</summary>
    void Filter()
    {
        _found = null;
        _search.Text = "";
        _guildListTab.SetInitialPosition();
        ShowGuilds();
    }

    void Select(VBtnGuildList? row)
    {
        _guildListTab.Select(row);
        _infoTab.OnSelectGuild(row?.GuildData);
    }

    void Select(VBtnEmblemList emblem)
    {
        _emblemListTab.Select(emblem);
        _infoTab.OnSelectEmblem(emblem.Info);
    }

    /// <summary>Asks a guild for a place, or takes the question back.</summary>
    static void Ask(VBtnGuildList row)
    {
        var guild = row.GuildData.OwnerGuildID;
        if (Store.GetPlayerGuildRequest()?.OwnerGuildID == guild)
            Server.SendGuild.CsGuildReqeustCancel();
        else if (VGuildInfoTab.WhyNotJoin(row.GuildData) is { } reason)
            SimpleDescPopup.Tell(row._btnPrimary.Object, L10N.GetLang(reason));
        else
            Server.SendGuild.CsGuildRequest(guild);
    }

    void ShowEmblems(bool isCreating)
    {
        _goGuilds.SetActive(!isCreating);
        _goEmblems.SetActive(isCreating);
        if (!isCreating)
            return;
        _emblemListTab.CreateTab(Enumerable.Range(1, Marks).ToArray(), "DraggableBox_Emblem", "PanelGuild", this);
        Select((VBtnEmblemList)(_emblemListTab.SelectedButton ?? _emblemListTab.GetFirstItem())!); // who comes back finds his own
    }
}
