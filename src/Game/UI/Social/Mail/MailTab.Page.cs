/*
 * Runs the page beside the mail list, which is drawn anew by UpdateUI from two things: the
 * selected row and whether a letter is being written. Two buttons change their meaning with that
 * state, so the labels chosen in UpdateUI and ShowSecondary must agree with the branches in
 * OnPrimary and OnSecondary. Collecting a gift marks the letter as emptied at once and remembers
 * its id; OnReceiveReward then confirms it, or OnAnswered takes it back. PreparePage wires the
 * events and must run before a letter is shown, since ShowText needs the resting height it
 * records.
 */
using System.Numerics;

namespace Tamberlow.UI;

// The right side: the selected letter with what it brings and what can be done with it, or the letter that is being written.
public sealed partial class MailTab
{
    const string Answered = "Re: ";

    /// <summary>What the paper has above and below its text, and how long that may be to leave room on the desk.</summary>
    const float AroundText = 256, LongestNote = 380;

    public SceneObject _goReceiveForm = null!, _goMailSelected = null!, _goMailNotSelected = null!;
    public SendMailPopup _goSendForm = null!;

    /// <summary>Beside the list while no letter is chosen: what there is to read and to take.</summary>
    public Label _lbWaiting = null!;
    public Label _lbTitle = null!, _lbReceiver = null!, _lbItemAlreadyReceived = null!, lbContents = null!;
    public HelperLabelMultiIcon _helperDateExp = null!;
    public ScrollView _dragContents = null!;

    /// <summary>Lies behind the text, so that it can be dragged anywhere.</summary>
    public BoxCollider dragHandle = null!;

    /// <summary>The paper, which is only as long as the text needs; below a short letter lies what the clerk writes with.</summary>
    public Sprite _sheet = null!;
    public SceneObject _things = null!;

    /// <summary>The window of the text with gifts below it, and without.</summary>
    public Vector4 defaultPanelClipping, expandedPanelClipping;

    /// <summary>Where an empty mailbox says so: in the middle of its sheet, or beside a letter that is being written.</summary>
    public float MiddleOfSheet, BesideForm;
    public UILabelButton _btnPrimary = null!, _btnSecondary = null!;
    public WatchAdsButton _btnWatchAd = null!;

    /// <summary>What waits in the letter, and what it only tells of.</summary>
    public MailItemButton[] rewardIcons = [], fakeRewards = [];

    /// <summary>The height at which the text lies until it is scrolled.</summary>
    float _textPlace;

    /// <summary>
    /// While true the form replaces the letter, although a row may still be selected; code that
    /// acts on Selected has to test this first.
    /// </summary>
    bool _isWriting;
    /// <summary>
    /// Id of the letter whose gift was asked for and not yet answered, or null. It keeps that
    /// letter from being deleted and tells OnAnswered which one to restore.
    /// </summary>
    double? _collecting;
    VoUdMail? _advertised;

    VoUdMail? Selected => (SelectedButton as MailListButton)?.MailInformation;

    /// <summary>
    /// Looks at the first slot alone, so gifts must be filled in from the front; a null or empty
    /// list counts as no reward.
    /// </summary>
    static bool HasReward(VoUdMail mail) => mail.reward_type is [not 0, ..];

    /// <summary>Harvests that were brought home are told of, not handed out.</summary>
    static bool IsTold(VoUdMail mail) => mail.EMailEventTypeID is (int)MAIL_EVENT_TYPE.REWARDED_FARM or (int)MAIL_EVENT_TYPE.REWARDED_MINE;

    /// <summary>
    /// Decides alike for the gift mark, the collect button and the lock on deleting, so a change
    /// here moves them together.
    /// </summary>
    public static bool HasOpenReward(VoUdMail mail) => HasReward(mail) && mail is { is_receive: 0 } && !IsAdvertisement(mail) && !IsTold(mail);

    /// <summary>
    /// True tells the caller that the step back was used up by closing the form. Unlike giving up
    /// through the primary button, this does not call ResetText.
    /// </summary>
    public override bool OnBack()
    {
        if (!_isWriting)
            return false;
        StopWriting();
        return true;
    }

    public override void OnPressEvent(SceneObject? go, bool press)
    {
        if (!press)
            DragItemButton.CloseInfoPopup();
        if (go?.Get<MailItemButton>() is not { } icon)
            return;
        // A release comes to the other branch even for an icon with an item, since press is false
        // then.
        if (press && icon.ItemInfo is { } item)
            DragItemButton.OpenInfoPopup(item, icon.Object);
        else
            SimpleDescPopup.Press(go, press, CommonUtil.GetResourceDesc((int)icon.ResourceInfo.resourceType, icon.ResourceInfo.ItemId));
    }

    void PreparePage()
    {
        // Must be read before anything scrolls the text; ShowText measures the scrolled distance
        // from it.
        _textPlace = _dragContents.Object.Position.Y;
        _btnPrimary.Object.OnClick(_ => OnPrimary());
        _btnSecondary.Object.OnClick(_ => OnSecondary());
        foreach (var icon in rewardIcons.Concat(fakeRewards))
            icon.Object.OnPress(OnPressEvent);
        this.Hear(NetworkEventDispatcher.GetInstance().LoadingCloseEvent, OnAnswered);
        // Held in a local so that the draft returns at destruction to the same store it was taken
        // from. Meanwhile the form owns it and the store has NoDraft.
        var desk = Store;
        _goSendForm.Draft = desk.Draft;
        desk.Draft = DaoUdMail.NoDraft;
        AtDestruction(() => desk.KeepDraft(_goSendForm.Draft));
    }

    /// <summary>
    /// An empty receiver leaves the name open to be typed; a reply passes a name and fixes it.
    /// </summary>
    void Write(string receiver, string title)
    {
        _isWriting = true;
        _goSendForm.Propose(title);
        _goSendForm.OpenPopup(receiver, fixedReceiver: receiver.Length > 0, reset: false, guildMail: false);
        UpdateUI();
    }

    void StopWriting()
    {
        _isWriting = false;
        _goSendForm.ClosePopup(false);
        UpdateUI();
    }

    void UpdateUI()
    {
        var mail = Selected;
        _reply.Object.MoveTo(x: _isWriting ? BesideForm : MiddleOfSheet);
        _goReceiveForm.SetActive(!_isWriting);
        _goMailSelected.SetActive(mail is not null);
        // The hint waits for the reply to be shown, so it does not speak of an empty choice before
        // the list is known.
        _goMailNotSelected.SetActive(mail is null && _reply.IsShown);
        _lbWaiting.Text = DescribeWaiting();
        _btnCompose.Object.SetActive(IsPersonal && !_isWriting);
        _btnReceiveAll.Object.SetActive(tabType == Clerk && LoadedGifts.Exists(HasOpenReward));
        _btnWatchAd.Object.SetActive(!_isWriting && mail is not null && IsAdvertisement(mail));
        ShowButton(_btnPrimary, _isWriting ? "UI_GENERAL_CANCEL" : mail is null || IsAdvertisement(mail) ? "" : "UI_MAIL_BTN_DEL");
        ShowSecondary(mail);
        if (mail is null || _isWriting)
            return;
        // Has to come after ShowButton, which enables the button again. The second test is needed
        // because Collect already sets is_receive to 1: HasOpenReward is false by then, though the
        // gift is still on its way.
        _btnPrimary.isEnabled = !HasOpenReward(mail) && _collecting != mail.OwnerMailID;
        if (IsAdvertisement(mail))
        {
            // An advertisement's letter carries its reward id negated: OwnerMailID -3 stands for
            // AD_REWARD_ID 3.
            _btnWatchAd.Object.Get<UILabelButton>()!.Text = WatchAdsButton.TellLeft((AD_REWARD_ID)(-mail.OwnerMailID));
            _btnWatchAd.ChangeAd((AD_REWARD_ID)(-mail.OwnerMailID), null, () =>
            {
                _advertised = mail;
                return true;
            });
        }
        ShowText(mail);
        ShowRewards(mail);
    }

    string DescribeWaiting()
    {
        // Counts the rows that are visible, not the whole store. With 2 unread and no gifts only
        // the first text remains; with neither, the text for all read takes its place.
        List<VoUdMail> letters = [.. GetButtons().Cast<MailListButton>().Where(row => row.Object.ActiveSelf).Select(row => row.MailInformation)];
        string[] waiting =
        [
            Tell("UI_MAIL_UNREAD", letters.Count(letter => letter.IsRead == 0 && !IsAdvertisement(letter) && !MailListButton.IsOwn(letter))),
            Tell("UI_MAIL_GIFTS", letters.Count(HasOpenReward)),
        ];
        return string.Join("  ·  ", waiting.Where(text => text.Length > 0).DefaultIfEmpty(L10N.GetLang("UI_MAIL_ALL_READ")));

        static string Tell(string text, int count) => count > 0 ? CommonUtil.ConvTagMsg(L10N.GetLang(text), count) : "";
    }

    void ShowSecondary(VoUdMail? mail)
    {
        // The first match wins, so the order matters: writing beats the selected letter, and a
        // replay beats an open gift. OnSecondary tests in the same order.
        var (text, icon) = mail switch
        {
            _ when _isWriting => ("UI_GENERAL_SEND", ""),
            null => ("", ""),
            { EMailEventTypeID: (int)MAIL_EVENT_TYPE.SENT_USER } => ("UI_MAIL_BTN_REPLY", ""),
            { OwnerMailReplayID: > 0 } => ("UI_MAIL_BTN_REPLAY", "icon_replay"),
            _ when HasOpenReward(mail) => ("UI_GENERAL_COLLECT", "icon_MailCollect_01"),
            _ => ("", ""),
        };
        ShowButton(_btnSecondary, text, icon);
    }

    /// <summary>
    /// An empty text hides the button. Otherwise it is enabled again, so a caller that wants it
    /// locked must do so afterwards.
    /// </summary>
    static void ShowButton(UILabelButton button, string text, string icon = "")
    {
        button.Object.SetActive(text.Length > 0);
        if (text.Length == 0)
            return;
        button.isEnabled = true;
        if (button._iconHelper is null)
            button.Text = L10N.GetLang(text);
        else
            button.SetupIconWithText(L10N.GetLang(text), icon, 0, 0);
    }

    /// <summary>
    /// The letter must be the selected one, because sender, date and expiry are copied from the
    /// selected row.
    /// </summary>
    void ShowText(VoUdMail mail)
    {
        var row = (MailListButton)SelectedButton!;
        var (title, contents) = IsAdFreePack(mail) ? AdFreePack()
            : mail.IsUserMail == 1 ? (Label.Literal(mail.Title), Label.Literal(mail.Contents)) : (mail.Title, mail.Contents);
        _lbTitle.Text = title;
        _lbReceiver.Text = row._lbSenderName.Text;
        _helperDateExp.Set([row.GetDateText(), row.GetExpirationText() is { Length: > 0 } left ? $"({left})" : ""], []);
        var window = HasReward(mail) ? defaultPanelClipping : expandedPanelClipping;
        // Moves the window against the scrolling: if the text rests at 100 and now lies at 130,
        // the window's Y drops by 30 and stays where it was on the desk.
        _dragContents.Panel!.ClipRange = window with { Y = window.Y + _textPlace - _dragContents.Object.Position.Y }; // the last letter may have been scrolled
        lbContents.Text = contents;
        // Height depends on the contents set just above. A text 400 high gets a handle 400 high
        // centred at -200, so it reaches from the top of the text to its end.
        dragHandle.Size = dragHandle.Size with { Y = lbContents.Height() };
        dragHandle.Center = dragHandle.Center with { Y = -lbContents.Height() / 2 };
        _dragContents.ResetPosition();
        // W serves as the window's height. With gifts both bounds are equal and the sheet has one
        // fixed length; without them it grows with the text. Clamp throws if the expanded window
        // is lower than the default one.
        var length = Math.Clamp(lbContents.Height(), defaultPanelClipping.W, window.W);
        _sheet.Object.Scale = _sheet.Object.Scale with { Y = length + AroundText };
        _things.SetActive(!HasReward(mail) && length <= LongestNote);
    }

    /// <summary>The month without advertisements also tells how much of it is left.</summary>
    static bool IsAdFreePack(VoUdMail mail) => mail is { IsUserMail: 0, EMailEventTypeID: (int)MAIL_EVENT_TYPE.SHOP_PURCHASE }
        && Tables.Shop.GetItem(mail.shopItemName) is { type: 10 };

    static (string, string) AdFreePack()
    {
        var left = GameTime.ConvertJavaMiliSecondToDateTimeUTC(User.Player.TimeAdFreePackExpire) - Clock.UtcNow;
        return (L10N.GetLang("MAIL_SHOP_ADFREE_MONTHLYGOLD_TITLE"),
            $"{L10N.GetLang("MAIL_SHOP_ADFREE_MONTHLYGOLD_DESP")}\n{L10N.GetLang("UI_GENERAL_TIMEREMAIN")} : {CommonUtil.SecondsToStringDHM(left, false)}");
    }

    void ShowRewards(VoUdMail mail)
    {
        var isTold = IsTold(mail);
        // The count is used as an index bound below: types 3, 5, 0 give 2 and fill icons 0 and 1.
        // A zero between gifts would hide the last one.
        var gifts = mail.reward_type.Count(type => type > 0);
        Fill(rewardIcons, isTold ? 0 : gifts);
        Fill(fakeRewards, isTold ? gifts : 0);
        _lbItemAlreadyReceived.Object.SetActive(!isTold && HasReward(mail) && mail.is_receive == 1);

        void Fill(MailItemButton[] icons, int count)
        {
            // Walks the icons, not the gifts, so surplus icons are switched off and gifts beyond
            // the last icon are not drawn.
            foreach (var (i, icon) in icons.Index())
            {
                icon.Object.SetActive(i < count);
                if (i >= count)
                    continue;
                icon.UpdateGeneralInfo(new ResourcePair(mail.reward_num[i], (AllResourceType)mail.reward_type[i], mail.reward_id[i]));
                icon.SetGrayscale(!isTold && mail.is_receive == 1);
            }
        }
    }

    void OnPrimary()
    {
        if (_isWriting)
            _goSendForm.GiveUp(() =>
            {
                // The text is cleared only inside the callback given to GiveUp, not on the press
                // itself.
                _goSendForm.ResetText();
                StopWriting();
            });
        else if (Selected is { } mail)
            Notice.Ask("UI_MAIL_DELETE_CONFIRM", onOk: () => Server.SendMail.CsDeleteReceiveMail(mail.OwnerMailID, tabType));
    }

    /// <summary>
    /// Follows the order of cases in ShowSecondary. A reply to "Hello" is titled "Re: Hello", and a
    /// title that already begins so, in whatever case, is kept, so prefixes do not pile up.
    /// </summary>
    void OnSecondary()
    {
        if (_isWriting)
            _goSendForm.Send();
        else if (Selected is not { } mail)
            return;
        else if (mail.EMailEventTypeID == (int)MAIL_EVENT_TYPE.SENT_USER)
            Write(MailListButton.OtherName(mail), mail.Title.StartsWith(Answered, StringComparison.OrdinalIgnoreCase) ? mail.Title : $"{Answered}{mail.Title}");
        else if (mail.OwnerMailReplayID > 0)
            Server.SendMail.CsMailBattleReplay(mail.OwnerMailReplayID);
        else
            Collect(mail);
    }

    /// <summary>The letter counts as emptied until the answer says otherwise, so that nobody asks twice.</summary>
    void Collect(VoUdMail mail)
    {
        if (!HasOpenReward(mail))
            return;
        var bag = User.Item;
        // Counts the parts that take up a place in the bag; those with IsComposition 1, or without
        // a table entry, are left out.
        var pieces = mail.reward_type.Zip(mail.reward_id).Count(reward => reward.First == (byte)AllResourceType.PartsItem
            && Tables.GetPartItemData(reward.Second) is { IsComposition: not 1 });
        // With 98 of 100 places taken, 2 pieces pass and 3 are refused. A letter without pieces
        // can be emptied even when the bag is overfull.
        if (pieces > 0 && bag.GetInventoryItemCount() + pieces > bag.GetMaxInventoryCount())
        {
            Notice.Show("ERROR_80208");
            return;
        }
        // Set before UpdateUI, which reads it to keep the delete button locked until the answer.
        _collecting = mail.OwnerMailID;
        mail.is_receive = 1;
        Server.SendMail.CsMailRewardReceived(mail.OwnerMailID, receiveAll: false);
        UpdateUI();
    }

    /// <summary>
    /// The gift has arrived: is_receive keeps the 1 from Collect, and clearing the id leaves
    /// OnAnswered nothing to undo.
    /// </summary>
    void OnReceiveReward()
    {
        _collecting = null;
        UpdateUI();
    }

    /// <summary>The server has handed out gifts or refused to. Had it emptied the letter, this would be known by now.</summary>
    void OnAnswered(bool forceClose)
    {
        if (SMReceiveManager.GetInstance().cmd is not ("MAIL_REWARD" or "ERROR")) // news comes at any moment
            return;
        if (_isOutdated && !forceClose)
        {
            _showsRest = true;
            Refresh();
        }
        // Null when nothing was asked for or OnReceiveReward has already confirmed it.
        if (_collecting is not { } letter)
            return;
        // Found again by id; a letter no longer in the list is passed over. Setting 0 opens the
        // gift again, so UpdateUI offers to collect it once more.
        Store.ListReceiveSysMail.Find(mail => mail.OwnerMailID == letter)?.is_receive = 0;
        _collecting = null;
        UpdateUI();
    }
}
