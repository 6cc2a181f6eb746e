namespace Tamberlow.UI;

/// <summary>Beside the list of guilds: the selected one, or the form in which the player founds a new one.</summary>
public sealed class VGuildInfoTab : Component
{
    /// <summary>Every guild begins with the plainest frame.</summary>
    public const int FirstMarkLevel = 1;

    const int ShortestName = 2, LongestName = 16, MostNameBytes = 64;

    public VGuildInfoSection _section = null!;

    /// <summary>Changes what the own guild says in the list, and opens the form.</summary>
    public UILabelButton _btnPrimary = null!, _btnSecondary = null!;
    public SceneObject _goJoin = null!, _goCreate = null!;

    /// <summary>The new guild as it will look.</summary>
    public VGuildInfoSection _preview = null!;
    public InputField _inputName = null!, _inputMessage = null!;
    public CheckBox _btnCoin = null!;
    public HelperLabelWithIcon _lbCostGold = null!, _lbCostCoin = null!;
    public UILabelButton _btnCreate = null!, _btnCancel = null!;
    public CreateGuildConfirmPopup _confirmPopup = null!;

    VoUdGuild? _selectedGuild;
    int _selectedEmblem;

    /// <summary>The list makes room for the marks, and comes back.</summary>
    public event Action? OnOpenCreateGuildTab, OnCloseCreateGuildTab;

    bool createUsingGold => !_btnCoin.IsChecked;

    static bool MayChangeMessage => User.Guild.GetPlayerGuildMember() is { } member && Tables.GetGuildTitle(member.EGuildTitleID)?.IsChangeMessage == 1;

    /// <summary>Whether the player can ask a guild for a place.</summary>
    public static bool CheckGuildJoin(VoUdGuild guild) => WhyNotJoin(guild) is null;

    /// <summary>The key of what keeps the player from asking.</summary>
    public static string? WhyNotJoin(VoUdGuild guild) =>
        guild.ECountryTypeID != User.Player.GetECountryTypeID() ? "ERROR_GUILD_NATION"
        : guild.MemberCount >= guild.MaxMemberCount ? "ERROR_GUILD_FULL"
        : User.Guild.GetPlayerGuildRequest() is not null ? "ERROR_GUILD_APPLIED"
        : null;

    public void OnSelectGuild(VoUdGuild? guild)
    {
        _selectedGuild = guild;
        UpdateInfo();
    }

    public void OnSelectEmblem(int mark)
    {
        _selectedEmblem = mark;
        _preview.SetEmblem(mark, User.Player.GetECountryTypeID(), FirstMarkLevel);
    }

    public void UpdateInfo()
    {
        var guild = User.Player.GetOwnerGuildID();
        _btnSecondary.Object.SetActive(guild == -1);
        _btnPrimary.Object.SetActive(guild != -1 && guild == _selectedGuild?.OwnerGuildID && MayChangeMessage);
        _section.Object.SetActive(_selectedGuild is not null);
        if (_selectedGuild is not null)
            _section.UpdateInfo(_selectedGuild);
    }

    /// <summary>Goes from the form back to the guilds; what was written stays. False if there was none.</summary>
    public bool StopCreating()
    {
        if (!_goCreate.ActiveSelf)
            return false;
        switchTabType(isCreating: false);
        return true;
    }

    protected override void OnCreated()
    {
        var events = GuildEventDispatcher.GetInstance();
        this.Hear(events.OnReciveGuildCreate, OnResultGuildCreate);
        this.Hear(events.OnReciveGuildMemberList, UpdateInfo);
        this.Hear(events.OnReciveGuildMarkLevelUp, UpdateInfo);
        this.Hear(events.OnReciveGuildJoinAccept, OnJoinAccept);
        this.Hear(events.OnReciveGuildJoinRefuse, () => Notice.Show("UI_JOIN_GUILD_FAILED"));
        _btnPrimary.Object.OnClick(_ => EditMessage());
        _btnSecondary.Object.OnClick(_ => switchTabType(isCreating: true));
        _btnCancel.Object.OnClick(_ => StopCreating());
        _btnCreate.Object.OnClick(_ => Confirm());
        _inputName.Changed += name => _preview._lbGuildName.Text = Label.Literal(name.Trim());
        _inputName.Submitted += _ =>
        {
            checkTitle(withMessage: false);
            _inputMessage.Focus();
        };
        _inputName.Placeholder = L10N.GetLang("UI_GUILD_NAME_HINT");
        _inputMessage.Placeholder = L10N.GetLang("UI_GUILD_MESSAGE_HINT");
        _lbCostGold.Setup(CommonUtil.ConvNumToStr(Tables.GetWorldConfig().GuildCreateCostGold), AllResourceType.Point);
        _lbCostCoin.Setup(CommonUtil.ConvNumToStr(Tables.GetWorldConfig().GuildCreateCostCoin), AllResourceType.Coin);
    }

    void switchTabType(bool isCreating)
    {
        _goJoin.SetActive(!isCreating);
        _goCreate.SetActive(isCreating);
        (isCreating ? OnOpenCreateGuildTab : OnCloseCreateGuildTab)?.Invoke();
        if (isCreating && _inputName.Text.Length == 0)
            _inputName.Focus();
    }

    void EditMessage() =>
        VMController.GetInstance()?.OnOpenInputMsgPopup(L10N.GetLang("UI_GENERAL_MESSAGE"),
            _selectedGuild!.GuildMessage, Server.SendGuild.CsGuildStatusMsgChange);

    /// <summary>Shows the new guild once more, if nothing is wrong with it.</summary>
    void Confirm()
    {
        if (!(checkTitle(withMessage: true) & checkContents()))
            return;
        if (User.Player.GetECountryTypeID() == 0)
        {
            Notice.Show("ERROR_50004");
            return;
        }
        var name = _inputName.Text.Trim();
        var message = _inputMessage.Text.Trim();
        var guild = new VoUdGuild
        {
            GuildName = name,
            MasterNickName = User.Player.GetNickName(),
            CreateTime = GameTime.GetTimeMillis(Clock.UtcNow),
            ECountryTypeID = User.Player.GetECountryTypeID(),
            EGuildMarkID = _selectedEmblem,
            MarkLevel = FirstMarkLevel,
        };
        _confirmPopup.SetupInfo(guild, createUsingGold ? AllResourceType.Point : AllResourceType.Coin, (createUsingGold ? _lbCostGold : _lbCostCoin).Text);
        _confirmPopup.PopupConfirmEvent += () => Server.SendGuild.CsGuildCreate(name, message, _selectedEmblem, createUsingGold);
        _confirmPopup.OpenPopup();
    }

    /// <summary>A name that is too long is cut, so that the player sees what fits.</summary>
    bool checkTitle(bool withMessage)
    {
        var name = _inputName.Text.Trim();
        var isEmpty = name.Length == 0;
        var size = CommonUtil.CheckNameAndSubString(ref name, ShortestName, LongestName, MostNameBytes);
        if (size > 0)
            _inputName.Text = name;
        return size == 0 || (withMessage && Refuse(isEmpty ? "UI_Region_ERROR2_GL" : size < 0 ? "ERROR_50008" : "ERROR_50007"));
    }

    bool checkContents() => _inputMessage.Text.Trim().Length switch
    {
        0 => Refuse("ERROR_50005"),
        var length => length <= Tables.GetWorldConfig().MaxLengthMailContent || Refuse("UI_GUILD_MESSAGE_LEN_ERR"),
    };

    static bool Refuse(string key)
    {
        Notice.Show(key);
        return false;
    }

    /// <summary>The new master stands in the hall. An empty notice welcomes everybody in his own language.</summary>
    static void OnResultGuildCreate()
    {
        Server.SendGuild.CsNewGuildNotice("");
        Server.SendGuild.CsGuildList(0, true, true, true); // it tells the founder's own rank
        EnterHall();
    }

    static void OnJoinAccept()
    {
        Notice.Show("UI_JOIN_GUILD_SUCESS");
        EnterHall();
    }

    static void EnterHall() => UIEventDispatcher.GetInstance().OnRefreshLargePopupBtnAction((int)TabIdx.GuildInfoTap);
}
