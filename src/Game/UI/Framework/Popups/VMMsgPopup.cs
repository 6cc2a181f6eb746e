using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// The standard message: a title, a text that scrolls when it is long, one or two answers and, above OK, the price of
/// agreeing. Messages that come while it is busy wait their turn.
/// </summary>
public class VMMsgPopup : BasePopup
{
    /// <summary>Which answers there are; every message passes it as a number.</summary>
    public enum MsgPopupType
    {
        OK = 0,
        OK_CANCEL = 1,
    }

    /// <summary>A message with all that belongs to it.</summary>
    public sealed record MsgPopupInfo(
        string? title, string contents, int type, OnClickOK? callbackClick, OnClickCancel? callbackCancel, (int Type, int Amount)[]? resources)
    {
        /// <summary>Answers with texts and colours of their own.</summary>
        public MsgPopupButtons? buttons { get; init; }

        /// <summary>Heads a question without a title; empty when no click has brought it about.</summary>
        public string Cause { get; } = PointerListener.Source is { } source ? WordsOf(source) : "";

        /// <summary>Where it was asked; what follows from the answer to another question belongs to the same window.</summary>
        public SceneObject? Window { get; } =
            PointerListener.Source?.GetAbove<VMMsgPopup>() is { } question ? question._window
            : Input.BackPressed ? ShownPopups.Popups.LastOrDefault(popup => popup is not VMMsgPopup)?.Object
            : (PointerListener.Source?.GetAbove<IClosablePopup>() as Component)?.Object;

        /// <summary>
        /// The button's own words, or else the title of its window. What follows from the answer to another question is about the
        /// same thing, and what follows from rewards is not about "OK".
        /// </summary>
        static string WordsOf(SceneObject button) =>
            button.GetAbove<VMMsgPopup>()?._lbTitle.Text ?? button.GetAbove<ResourceListPopup>()?._title.Text
            ?? (button.Get<UILabelButton>()?.Text is { } words && words.Any(char.IsLetter) ? words : null)
            ?? (button.GetAbove<IClosablePopup>() as Component)?.Object.GetBelow<TextFrame>()?.Text.Text ?? "";
    }

    /// <summary>The primary answer is the Cancel button; a missing sprite keeps the usual one.</summary>
    public sealed record MsgPopupButtons(string lbPrimary, string lbSecondary, string? spPrimary, string? spSecondary);

    const string OkSprite = "Button_general_sky", GoldSprite = "Button_general_yellow", CancelSprite = "Button_general_red";

    public Label _lbTitle = null!, _lbMsg = null!;
    public UILabelButton _btnOK = null!, _btnCancel = null!;
    public Sprite _sprBtnOkBg = null!;
    public SceneObject _btnX = null!;
    public LayoutGroup _popupContents = null!;
    public Sprite _sprPopupBG = null!;

    /// <summary>The row of prices above OK.</summary>
    public LayoutGroup _okBtnResourceContents = null!;
    public Sprite? _sprOkBtnResourceBG;
    public SceneObject _resourceList = null!;

    /// <summary>One price; it lies outside the row and is copied into it.</summary>
    public GeneralResourceCounter _resourceTemplate = null!;
    public ScrollView _dragPanel = null!;
    public ClipPanel _clippingPanel = null!;

    readonly List<MsgPopupInfo> _waiting = [];
    MsgPopupInfo? _message;
    SceneObject? _window;
    bool _opened, _laidOut;
    int _buttonType, _openings;

    public OnClickOK? CallBackFunc { get; set; }
    public OnClickCancel? CallBackFuncOnCancel { get; set; }

    public override bool SurvivesScreens => true;
    public override bool KeepsNewsWaiting => true;

    protected override float Kind => ShownPopups.Questions;

    /// <summary>Shows a message at once. One that nobody has answered yet comes back after it.</summary>
    public void Show(MsgPopupInfo message)
    {
        if (_message is { } interrupted && Object.ActiveInHierarchy && interrupted.contents != message.contents)
            _waiting.Insert(0, interrupted);
        InputField.Focused?.Unfocus(); // the keys are for the answer now
        OpenPopup();
        _window = message.Window;
        CallBackFunc = message.callbackClick;
        CallBackFuncOnCancel = message.callbackCancel;
        SetButtonType(message.type);
        SetTitle(message is { title: "", type: (int)MsgPopupType.OK_CANCEL, Cause.Length: > 0 } ? message.Cause : message.title);
        Write(message);
        FollowPrice();
    }

    /// <summary>Shows a message after those that are there. News that nobody has asked for or read yet is not told twice.</summary>
    public void SetNextMsg(MsgPopupInfo message)
    {
        if (message.Cause.Length > 0 || (message != _message && !_waiting.Contains(message)))
            _waiting.Add(message);
    }

    /// <summary>Shows the message that has waited longest.</summary>
    public void OpenDelayedMsgPopup()
    {
        if (_waiting is not [var message, ..])
            return;
        _waiting.RemoveAt(0);
        Show(message);
    }

    public override void OpenPopup()
    {
        CallBackFunc = null;
        CallBackFuncOnCancel = null;
        base.OpenPopup();
        ShowResourceRow(false);
        _opened = true;
        _openings++;
    }

    public override void ClosePopup(bool ondestroy)
    {
        _opened = false;
        _message = null;
        if (!ondestroy)
        {
            ShowResourceRow(false);
            _sprBtnOkBg.SpriteName = OkSprite;
        }
        base.ClosePopup(ondestroy);
    }

    public void SetMessage(string text)
    {
        _lbMsg.Text = text;
        _dragPanel.Enabled = _clippingPanel.ClipRange.W < _lbMsg.Height();
        _dragPanel.VerticalBar?.Object.SetActive(_dragPanel.Enabled);
        _dragPanel.SetRelativePosition(0, _dragPanel.Enabled ? 0 : 0.5f);
    }

    public void SetErrorMessage(string text) => SetMessage(text);

    /// <summary>An empty title becomes the usual one of the button type, which must be set before.</summary>
    public void SetTitle(string? text)
    {
        if (text?.Length != 0)
            _lbTitle.Text = text ?? "";
        else if (_buttonType is 0 or 1)
            _lbTitle.Text = L10N.GetLang(_buttonType == 0 ? "UI_GENERAL_NOTIFICATION" : "UI_GENERAL_QUESTION", true).ToUpperInvariant();
    }

    public void SetButtonType(int type)
    {
        _buttonType = type;
        if (type is not (0 or 1))
            return;
        _btnOK.Object.SetActive(true);
        _btnCancel.Object.SetActive(type == 1);
        _btnX.SetActive(type == 1);
        AudioManager.Instance.PlayUISound(Object, type == 0 ? "Alarm_Popup_Error" : "Alarm_Popup_OK_CANCEL");
    }

    public void SetDefaultButtons() =>
        SetButtons(L10N.GetLang("UI_GENERAL_CANCEL", true), L10N.GetLang("UI_GENERAL_BTN_CONFIRM", true), CancelSprite, OkSprite);

    public void SetButtons(string lbPrimary, string lbSecondary, string? spPrimary, string? spSecondary)
    {
        Set(_btnCancel, lbPrimary, spPrimary);
        Set(_btnOK, lbSecondary, spSecondary);

        static void Set(UILabelButton button, string text, string? sprite)
        {
            button.Text = text;
            if (sprite is not null)
                button.SetBg(sprite);
        }
    }

    /// <summary>Shows what agreeing costs; gold turns OK yellow.</summary>
    public void SetResources((int Type, int Amount)[]? resources)
    {
        ShowResourceRow(resources is { Length: > 0 });
        if (resources is null or [])
            return;
        var prices = Array.FindAll(resources, price => price.Amount > 0);
        while (_resourceList.Children.Count < prices.Length)
            _resourceTemplate.Object.Copy(_resourceList).SetActive(true);
        var counters = _resourceList.GetAllBelow<GeneralResourceCounter>(includeInactive: true);
        for (var i = 0; i < counters.Count; i++)
        {
            counters[i].Object.SetActive(i < prices.Length);
            if (i < prices.Length && counters[i].Set(prices[i].Type, prices[i].Amount, checkSufficient: true))
                _sprBtnOkBg.SpriteName = GoldSprite;
        }
    }

    public override void AddEvent()
    {
        _btnOK.Object.OnClick(OnClickEvent);
        _btnCancel.Object.OnClick(OnClickEvent);
        _btnX.OnClick(OnClickEvent);
    }

    /// <summary>Means Cancel where there is one, else OK.</summary>
    public override bool OnBack()
    {
        Answer(agreed: _buttonType != (int)MsgPopupType.OK_CANCEL);
        return true;
    }

    public void OnCancle() => Answer(agreed: false);

    protected override void ShowNext()
    {
        if (_waiting.Count > 0)
            OpenDelayedMsgPopup();
        else
            base.ShowNext();
    }

    protected override void OnCreated()
    {
        _resourceTemplate.Object.SetActive(false);
        this.Hear(TimerController.OnUpdate, FollowPrice);
        this.Hear(TimerController.Skipped, _ => FollowPrice());
    }

    protected override void OnFirstFrame()
    {
        AddEvent();
        base.OnFirstFrame();
    }

    /// <summary>
    /// What happens meanwhile can close the window that has asked: then there is nothing left to answer. A window that
    /// was closed with the question itself has nothing to do with it.
    /// </summary>
    protected override void OnFrame()
    {
        if (!_opened && _buttonType == (int)MsgPopupType.OK_CANCEL && _window is { ActiveInHierarchy: false })
            Vanish();
    }

    /// <summary>Lays the contents out in the frame of the opening and fits the backgrounds to them in the next.</summary>
    protected override void OnLateFrame()
    {
        if (_laidOut)
        {
            _laidOut = false;
            _sprPopupBG.Object.Scale = new Vector3(_popupContents.Size, 1);
            _sprOkBtnResourceBG?.Object.Scale = new Vector3(_okBtnResourceContents.Size, 0);
        }
        if (!_opened)
            return;
        _opened = false;
        _laidOut = true;
        _window = _window is { ActiveInHierarchy: true } ? _window : null;
        _popupContents.Rebuild();
        _okBtnResourceContents.Rebuild();
    }

    void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go == _btnOK.Object)
            Answer(agreed: true);
        else if (go == _btnCancel.Object || go == _btnX)
            Answer(agreed: false);
    }

    /// <summary>
    /// The callback runs first, so that a message it raises waits until this one is closed. When the callback has brought
    /// out another message itself, that one stays.
    /// </summary>
    void Answer(bool agreed)
    {
        var answered = _openings;
        _message = null;
        try
        {
            if (agreed)
                CallBackFunc?.Invoke();
            else
                CallBackFuncOnCancel?.Invoke();
        }
        finally
        {
            if (answered == _openings)
                ClosePopup(false);
        }
    }

    void Write(MsgPopupInfo message)
    {
        _message = message;
        _opened = true;
        SetDefaultButtons();
        if (message.buttons is { } own)
            SetButtons(own.lbPrimary, own.lbSecondary, own.spPrimary, own.spSecondary);
        SetMessage(message.contents);
        SetResources(message.resources);
    }

    /// <summary>Whoever is asked for gold reads what that costs now, also when the question itself had to wait.</summary>
    void FollowPrice()
    {
        if (_message is not { callbackClick.Target: WaitOffer offer } message) // known by who waits for the answer
            return;
        if (offer.Now is not { } terms)
            Vanish();
        else if (terms.Text != message.contents || !terms.Prices.SequenceEqual(message.resources!))
            Write(message with { contents = terms.Text, resources = terms.Prices });
    }

    void ShowResourceRow(bool shown)
    {
        _sprOkBtnResourceBG?.Object.SetActive(shown);
        _resourceList.SetActive(shown);
    }
}
