using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// Lists what the player has received, one thing after the other, and grows with the list. What comes before the player has
/// read it is added. Gains that the display counts need no window: they fly there.
/// </summary>
public sealed class ResourceListPopup : BasePopup, IOnClickEventHandler
{
    const int Mailbox = (int)TabIdx.Mail_SYSTEM, Warehouse = (int)BuildingIdx.Armory;
    const string WarehouseTab = "UI_MSGBOX_COMMON_BTN_WAREHOUSE";
    const float RisingSeconds = 0.35f, MostPause = 0.2f, MostSeconds = 1.2f;

    /// <summary>Where a gift stands that comes alone, and how much lower its window then is.</summary>
    const float Pedestal = 422, Depth = 150;

    /// <summary>An optional text above the list.</summary>
    public Label _text = null!;
    public Label _title = null!;
    public DragListTab _resourcesList = null!;
    public Grid _resourcesGrid = null!;

    /// <summary>The rays behind the window; a price has none.</summary>
    public SceneObject _light = null!;

    /// <summary>What flies off a gift that comes alone.</summary>
    public SceneObject _sparks = null!;
    public SceneObject _goBackground = null!, _btnClose = null!, _btnOkay = null!;

    /// <summary>Says that the bag was full and the mailbox has the items.</summary>
    public SceneObject _goMsgInventoryFull = null!;
    public UILabelButton _btnMail = null!, _btnStorage = null!;

    /// <summary>The background's height with one line and no text, and what the note and each further line add.</summary>
    public float _baseSize, _sizePerMsg, _sizePerResources;

    /// <summary>The lines shown without scrolling.</summary>
    public int _maxItemCount;
    public ScrollBar _scroll = null!;

    float _defaultTextPos, _defaultBtnClosePos, _defaultBtnPos, _height;
    bool _isPrepared;

    /// <summary>How many lines have risen already.</summary>
    int _risen;
    Routine? _rising;

    /// <summary>The first thing that has come into the bag.</summary>
    VoUdItem? _thing;

    /// <summary>What the player has not confirmed yet.</summary>
    ResourcePair[] _unread = [];

    public override bool SurvivesScreens => true;
    public override bool KeepsNewsWaiting => true;

    /// <summary>All that is listed was paid, not gained.</summary>
    bool IsPrice => _unread.Length > 0 && Array.TrueForAll(_unread, item => item.count < 0);

    public void ResourceListPopupOpen(ResourcePair[] allItems, string rewardString)
    {
        Prepare();
        if (Array.Exists(allItems, IsNotice))
            Notice.Show("UI_P2E_DESP_P2EAVAILABLE");
        var items = Array.FindAll(allItems, item => item.count != 0);
        if (rewardString.Length == 0 && items.Length == 0)
        {
            if (Object.ActiveInHierarchy)
                ResourceListPopupClose();
            else
                OnHidden();
            return;
        }
        if (rewardString.Length == 0 && _unread.Length == 0 && VMController.GetInstance()?.Object.GetBelow<GainFlight>()?.Take(items) == true)
        {
            OnHidden();
            return;
        }
        _unread = [.. _unread, .. items];
        _thing ??= NetReciveItem.lastReceivedItem.FirstOrDefault();
        NetReciveItem.lastReceivedItem.Clear();
        DragItemButton.CloseInfoPopup();
        ShowLines(rewardString);
        Object.SetActive(true);
        ShowOccasion(isAlone: _unread.Length == 1 && !IsPrice && rewardString.Length == 0 && !_goMsgInventoryFull.ActiveSelf);
    }

    void ShowLines(string text)
    {
        _text.Object.SetActive(text.Length > 0);
        _text.Text = text;
        _resourcesList.SetInitialPosition();
        LayOut(_unread.Length, text.Length > 0 ? _text.Height() : 0);
        if (_resourcesList.GetAvailableSlotsCount() < _unread.Length)
            _resourcesList.CreateTab(_unread, "BtnResourceReceivedShowMail", "res", this);
        else
            _resourcesList.Override(_unread, emptyOrDisable: false);
    }

    /// <summary>A gift that comes alone stands on a pedestal, in the light.</summary>
    void ShowOccasion(bool isAlone)
    {
        var hasLoss = Array.Exists(_unread, item => item.count < 0);
        _title.Text = L10N.GetLang(IsPrice ? "UI_REWARD_COST_TITLE" : hasLoss ? "UI_REWARD_OUTCOME_TITLE" : "UI_REWARD_TITLE");
        _light.SetActive(!IsPrice);
        _light.MoveTo(y: isAlone ? Pedestal : 0);
        foreach (var line in _resourcesList.GetButtons().Take(_unread.Length).Cast<RewardLine>())
            line.StandAlone(isAlone);
        _height = isAlone ? -Depth : 0;
        Object.MoveTo(y: _height);
        _sparks.SetActive(false);
        _rising?.Stop();
        _rising = StartTask(Rise(IsPrice ? _unread.Length : _risen, _unread.Length, isAlone));
    }

    public void ResourceListPopupClose()
    {
        _resourcesList.SetInitialPosition();
        ClosePopup(false);
    }

    public void OnClickEvent(SceneObject go)
    {
        if (go.Name == _btnClose.Name || go == _btnOkay)
            ResourceListPopupClose();
        else if (go == _btnMail.Object)
            GoTo(() => PopupEventDispatcher.GetInstance().OpenLargePopAction(Mailbox));
        else if (go == _btnStorage.Object)
            ShowBag(_thing);
        else if (go.GetAbove<MailItemButton>() is { } line)
            ExplainItem(line);
    }

    public void OnPressEvent(SceneObject? go, bool press)
    {
        if (!press)
            DragItemButton.CloseInfoPopup();
        if (go?.GetAbove<MailItemButton>()?.ResourceInfo is not { } info)
            return;
        var isReceived = info.resourceType == AllResourceType.PartsItemReceived;
        SimpleDescPopup.Press(go, press, CommonUtil.GetResourceDesc((int)info.resourceType, isReceived ? -1 : info.ItemId));
    }

    /// <summary>Hides the other popups that are open beside this one.</summary>
    public void CloseBasePopup(SceneObject transformParent) => ShownPopups.HideOthers(transformParent);

    protected override void OnCreated() => Prepare();

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame(); // puts it into the middle
        Object.MoveTo(y: _height);
    }

    /// <summary>Whoever waits for the end of this reward hears of it however the popup disappears.</summary>
    protected override void OnHidden()
    {
        base.OnHidden();
        _unread = [];
        _thing = null;
        _risen = 0;
        _rising?.Stop();
        foreach (var line in _resourcesList.GetButtons())
            Stand(line, 1);
        PopupEventDispatcher.GetInstance().CloseAlarmPopEventAction();
    }

    /// <summary>Not a reward: the server tells that the earning mode can be used.</summary>
    static bool IsNotice(ResourcePair item) => item is { resourceType: AllResourceType.NFTPoint, count: 0 };

    /// <summary>Lets the lines from the given one on rise one after the other; those before it stand already.</summary>
    IEnumerator<IWait?> Rise(int first, int count, bool isAlone)
    {
        var lines = _resourcesList.GetButtons().Take(count).Cast<MailItemButton>().ToArray();
        for (var i = 0; i < lines.Length; i++)
            Stand(lines[i], i < first ? 1 : 0.01f);
        _risen = first;
        while (_risen < lines.Length)
        {
            var line = lines[_risen];
            _risen++;
            TweenScale.Begin(line.Object, RisingSeconds, Vector3.One).Curve = Curve.EaseOutBack;
            AudioManager.Instance.PlayUISound(Object, line.ItemInfo is null ? "Gain_Coin" : "Select_Equipment");
            yield return Wait.Seconds(Math.Min(MostPause, MostSeconds / lines.Length));
            _sparks.SetActive(isAlone);
        }
        yield return Wait.Seconds(RisingSeconds);
        _resourcesList.ResetScroll(); // a line that has not risen has no height
    }

    static void Stand(BaseDragButton line, float size)
    {
        line.Object.Get<TweenScale>()?.Stop();
        line.Object.Scale = new(size, size, 1);
    }

    void Prepare()
    {
        if (_isPrepared)
            return;
        _isPrepared = true;
        Object.OnAnyClick(OnClickEvent);
        Object.OnAnyPress(OnPressEvent);
        _defaultTextPos = _text.Object.Position.Y;
        _defaultBtnClosePos = _btnClose.Position.Y;
        _defaultBtnPos = _btnOkay.Position.Y;
    }

    void LayOut(int count, float textHeight)
    {
        var bag = User.Item;
        var isFull = bag._invenItemCount >= bag.GetMaxInventoryCount() && NetReciveItem.ItemsInMailbox.Count > 0;
        var note = isFull ? _sizePerMsg : 0;
        var growth = _sizePerResources * Math.Clamp(count - 1, 0, _maxItemCount - 1);
        var lowest = _defaultBtnPos - (growth + textHeight) / 2;

        _scroll.Object.SetActive(count > _maxItemCount);
        _resourcesList.Object.MoveTo(y: 400 + (note - growth - textHeight) / 2);
        _resourcesGrid.Object.MoveTo(y: growth - 350);
        _goBackground.Scale = _goBackground.Scale with { Y = _baseSize + textHeight + note + growth };
        _btnClose.MoveTo(y: _defaultBtnClosePos + (textHeight + note + growth) / 2);
        _text.Object.MoveTo(y: _defaultTextPos + (note + growth) / 2);

        var hasWarehouse = User.Building.GetBuildingLevel(Warehouse) > 0;
        var staysHere = _thing is null || !hasWarehouse || RoulettePopup.IsOpen || VMLargePopup.Instance?.IsOpen(Warehouse) == true;
        var readsMail = VMFullsizePopup.Instance?.IsOpen(Mailbox) == true;
        _btnOkay.SetActive(isFull ? readsMail : staysHere);
        _btnStorage.Object.SetActive(!isFull && !staysHere);
        _btnMail.Object.SetActive(isFull && !readsMail);
        _goMsgInventoryFull.SetActive(isFull);

        foreach (var button in (SceneObject[])[_btnOkay, _btnStorage.Object, _btnMail.Object])
            button.MoveTo(y: lowest - note / 2);
        _goMsgInventoryFull.Position = _btnMail.Object.Position with { Y = lowest + note / 2 };
    }

    void ShowBag(VoUdItem? thing) => GoTo(() =>
    {
        VMLargePopup.Instance?.OpenLargePopup(Warehouse, WarehouseTab, RoulettePopup.IsOpen, "");
        ItemListPanel.Instance?.OpenAt(thing);
    });

    void GoTo(Action open)
    {
        ResourceListPopupClose();
        VMController.GetInstance()?.ClosePopups();
        open();
        CloseBasePopup(Object);
    }

    void ExplainItem(MailItemButton line)
    {
        if (line.ItemInfo is VoGdPartsItem item)
            DragItemButton.OpenInfoPopup(item, Object);
    }
}
