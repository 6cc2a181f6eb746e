namespace Tamberlow.UI;

/// <summary>The mailbox: what the clerk brings, battle reports, and letters of other players. The list is at the left, a letter at the right.</summary>
public sealed partial class MailTab : DragListTab, IAdsRewardHandler
{
    const int NotificationBit = 1, Clerk = 0, Players = 1, Reports = 2;

    public FirstReply _reply = null!;
    public SceneObject _btnNextPage = null!;
    public UILabelButton _btnCompose = null!, _btnReceiveAll = null!;

    /// <summary>Whose letters are shown: the clerk's, those of players, or battle reports. The server knows them by the same numbers.</summary>
    int tabType;

    TabInfo _open = null!;

    /// <summary>The player asked for more letters, so the list then shows its end.</summary>
    bool isNewPage;

    /// <summary>All gifts were taken, so what is known of them is old.</summary>
    bool _isOutdated;

    /// <summary>Some gifts had no room in the bag: the list then shows the first of the letters that keep them.</summary>
    bool _showsRest;

    static DaoUdMail Store => User.Mail;

    bool IsPersonal => tabType == Players;
    bool HasNextPage => tabType switch
    {
        Clerk => LoadedGifts.Count < Store.GetMaxReceiveSysCount(),
        Players => Store.GetReceiveUserMailList().Count < Store.GetMaxReceiveCount() + Store.GetMaxSendCount(),
        _ => false,
    };

    static List<VoUdMail> LoadedGifts => Store.GetReceiveSysMailList().FindAll(mail => !IsAdvertisement(mail));

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        tabType = (TabIdx)tabInfo.Idx switch { TabIdx.Mail_SYSTEM => Clerk, TabIdx.Mail_INBOX => Players, _ => Reports };
        _reply.EmptyText = tabType switch { Clerk => "UI_MAIL_NONE", Players => "UI_MAIL_NONE_PLAYERS", _ => "UI_MAIL_NONE_BATTLES" };
        CleanList();
        SetInitialPosition();
        Select(null);
        StopWriting();
        _reply.Ask(StartAnew);
        Server.SendPlayer.CsSendReadNotification(NotificationBit);
        _open = tabInfo;
        ShowNews();
    }

    public override void OnClickEvent(SceneObject go)
    {
        if (go.Get<MailListButton>() is not { } row || (row == SelectedButton && !_isWriting))
            return;
        Select(row);
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        StopWriting();
        if (row.MailInformation is { IsRead: 0 } mail && !IsAdvertisement(mail) && !MailListButton.IsOwn(mail))
            Server.SendMail.CsMailRead(mail.OwnerMailID);
    }

    public void OnReward(AdReward reward)
    {
        if (_advertised is not { } letter)
            return;
        var id = (int)-letter.OwnerMailID;
        Server.SendPlayer.CsReward_MAIL(id);
        if (!User.AdCount.IsAvailable(id))
            Store.DeleteSystemMail(letter.OwnerMailID);
        ShowList();
    }

    public void OnWatchFailed(string error, bool noMoreAds) { }

    protected override void OnCreated()
    {
        base.OnCreated();
        var events = MailEventDispatcher.GetInstance();
        this.Hear(events.OnReciveMailList, ShowList);
        this.Hear(events.OnReadMail, OnReadMail);
        this.Hear(events.OnReceiveReward, OnReceiveReward);
        this.Hear(events.OnSendMail, OnSucessSendMail);
        this.Hear(events.OnDeleteMail, Refresh);
        this.Hear(events.OnRequestMailListEvent, Refresh);
        this.Hear(NetworkEventDispatcher.GetInstance().ScHomeNotificationsEvent, OnNotification);
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, Refresh); // the herald calls anew
        this.Hear(NetworkEventDispatcher.GetInstance().ScBuildingUiNotificationsEvent, ShowNews);
        _btnNextPage.OnClick(_ => ShowMore());
        _btnCompose.Object.OnClick(_ => Write("", ""));
        _btnReceiveAll.Object.OnClick(_ => CollectAll());
        PreparePage();
    }

    /// <summary>What was known may have ended or been thrown away meanwhile.</summary>
    void StartAnew()
    {
        (tabType == Clerk ? Store.ListReceiveSysMail : Store.ListReceiveMail).Clear();
        RequestList(0, 0);
    }

    /// <summary>Asks for a page of letters. Those of players come from two lists, the received and the sent ones.</summary>
    void RequestList(int receivedPage, int sentPage)
    {
        if (IsPersonal)
            Server.SendMail.CsSendMailList(sentPage);
        Server.SendMail.CsReceiveMailList(receivedPage, tabType);
    }

    /// <summary>Goes on where the letters that are known end; some may have been thrown away since.</summary>
    void ShowMore()
    {
        isNewPage = true;
        var personal = Store.GetReceiveUserMailList();
        var sent = personal.Count(MailListButton.IsOwn);
        RequestList((IsPersonal ? personal.Count - sent : LoadedGifts.Count) / MailRules.PageSize, sent / MailRules.PageSize);
    }

    void Refresh()
    {
        var isOutdated = _isOutdated;
        _isOutdated = false;
        if (isOutdated)
            StartAnew();
        else
            RequestList(0, 0);
    }

    void OnNotification(int flag)
    {
        if ((flag & NotificationBit) == 0)
            return;
        RequestList(0, 0);
        Server.SendPlayer.CsSendReadNotification(NotificationBit);
    }

    /// <summary>Marks the other pages where letters came since they were last open.</summary>
    void ShowNews()
    {
        foreach (var page in Tables.GetLargeBtnGroupData(_open.Idx, User.Player.GetLevel()))
            VMFullsizePopup.Instance?.SetNotification(page.Idx, page.Idx != _open.Idx && User.HasNews(page.Name));
        NetSendPlayer.CsBuildingUiNotification(_open.Name);
    }

    void ShowList()
    {
        List<VoUdMail> mails = [.. (tabType switch
        {
            Clerk => Store.GetReceiveSysMailList(),
            Players => Store.GetReceiveUserMailList(),
            _ => Store.GetReceiveBattleReportMailList(),
        }).OrderBy(mail => !IsAdvertisement(mail)).ThenByDescending(mail => mail.ReceiveTime).ThenByDescending(mail => mail.OwnerMailID)];
        ShowAll(mails, "BtnMail", "BtnMail", this);
        if (isNewPage)
            FocusToLastItem();
        if (_showsRest && GetButtons().Cast<MailListButton>()
            .FirstOrDefault(row => row is { Object.ActiveSelf: true, Info: { } mail } && HasOpenReward(mail)) is { } rest)
            Select(rest);
        isNewPage = _showsRest = false;
        _btnNextPage.SetActive(HasNextPage);
        _reply.Show(mails.Count > 0);
        UpdateUI();
    }

    void CollectAll()
    {
        _isOutdated = true;
        Server.SendMail.CsMailRewardReceived(0, receiveAll: true);
    }

    void OnReadMail(double ownermailid)
    {
        foreach (var row in GetButtons().Cast<MailListButton>().Where(row => row.MailInformation.OwnerMailID == ownermailid))
            row.UpdateRead(false);
    }

    void OnSucessSendMail()
    {
        _goSendForm.ResetText();
        StopWriting();
        ShowList();
    }

    static bool IsAdvertisement(VoUdMail mail) => mail.EMailEventTypeID == (int)MAIL_EVENT_TYPE.ADREWARD;
}
