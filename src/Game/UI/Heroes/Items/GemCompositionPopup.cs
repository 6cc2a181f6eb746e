/*
 * Turns gems of one kind into others, either by melting several into one of the next level or by
 * cutting them into another kind of the same level. SetInfo chooses the mode, the target and the
 * greatest count, and RefreshCount redraws after each change of count or target. Confirm asks,
 * pays and then calls Make, which sends the request. The popup closes only when the server's event
 * reaches Finish.
 */
namespace Tamberlow.UI;

/// <summary>Several gems melt into one of the next level, or are cut into another kind of their own.</summary>
public sealed class GemCompositionPopup : BasePopup
{
    const string Template = "Prefabs/Popup/GemCompositionPopup.prefab";

    /// <summary>Where the text stands above the other kinds, and where there are none.</summary>
    const float AboveKinds = -42, Alone = -180;

    public VGemSlotJewel _gemTobeUsed = null!, _gemTargetComposition = null!;

    /// <summary>The other kinds of the level, to choose from.</summary>
    public VGemSlotJewel[] _gemArray = [];
    public SceneObject _transPopup = null!;
    public Label _lbComposition = null!;
    public UICounterWithButtons _inputCount = null!;
    public HelperLabelWithIcon _price = null!;
    public UILabelButton btnConfirm = null!;

    VoGdJewelry _gem = null!;
    /// <summary>
    /// _made is 0 until this popup has sent a request, which is how Finish tells its own result
    /// from an event that came before.
    /// </summary>
    int _target, _made;
    bool isTransform;

    /// <summary>How many gems become one.</summary>
    int NeedCount => isTransform ? 1 : Tables._item.GetJewelGrade(_gem.Level + 1)!.NeedCount;

    /// <summary>Only cutting has a price.</summary>
    (AllResourceType Kind, int Price) Price => isTransform && Tables._item.GetJewelGrade(_gem.Level) is { } row
        ? row.GetPriceOfCutting(_inputCount.count) : (AllResourceType.Coin, 0);

    public static GemCompositionPopup Open(VoGdJewelry gem, bool isTransform)
    {
        var popup = (GemCompositionPopup)CreatePopup(Template);
        popup.OpenPopup();
        popup.SetInfo(gem, isTransform);
        return popup;
    }

    public void SetInfo(VoGdJewelry gem, bool convert)
    {
        // The gem and the mode must be set first, as NeedCount and Price read both.
        _gem = gem;
        isTransform = convert;
        var others = Tables._item.GetJewelryByLevel(gem.Level)!.Where(other => other != gem.idx).ToList();
        // Melting relies on the table's order: the same kind one level higher has the next number.
        // Cutting starts with the first other kind and so needs at least one in the level.
        _target = convert ? others[0] : gem.idx + 1;
        _transPopup.SetActive(convert);
        _lbComposition.Object.MoveTo(y: convert ? AboveKinds : Alone);
        // Zip stops at the shorter side, so kinds beyond the slots are not offered and slots
        // beyond the kinds are left as they are.
        foreach (var (slot, other) in _gemArray.Zip(others))
            slot.SlotOn(other, equipped: true);
        // Whole results only: 7 gems at 3 for one allow 2. With too few the limit is 0, and
        // RefreshCount enables the button only for a count above 0.
        _inputCount.SetCountLimit(User.Item.Jewelry.GetJewelryCount(gem.idx) / NeedCount, 1);
        RefreshCount();
    }

    protected override void OnCreated()
    {
        btnConfirm.Object.OnClick(_ => Confirm());
        foreach (var slot in _gemArray)
            slot.Object.OnClick(_ =>
            {
                _target = slot.SlotStatus;
                RefreshCount();
            });
        this.Hear(JewelEventDispatcher.OnJewelComposeEvent, Finish);
        this.Hear(JewelEventDispatcher.OnJewelChangeEvent, Finish);
        _inputCount.OnCountUpAction += _ => RefreshCount();
        _inputCount.OnCountDownAction += _ => RefreshCount();
        _inputCount.OnDirectInputAction += _ => RefreshCount();
    }

    /// <summary>Shows the new gems as whatever is received.</summary>
    void Finish()
    {
        if (_made < 1)
            return;
        ClosePopup(false);
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([new(_made, AllResourceType.Jewerly, _target)], "");
    }

    void RefreshCount()
    {
        _gemTobeUsed.SlotOn(_gem.idx, equipped: false);
        _gemTobeUsed.SetCount(_inputCount.count * NeedCount);
        _gemTargetComposition.SlotOn(_target, equipped: false);
        _gemTargetComposition.SetCount(_inputCount.count);
        foreach (var slot in _gemArray)
            if (slot.SlotStatus == _target)
                slot.Select();
            else
                slot.UnSelect();
        _lbComposition.Text = CommonUtil.ConvTagMsgSafe(
            L10N.GetLang(isTransform ? "UI_TITLE_CONVERT" : "UI_TITLE_COMBINE"), _gem.GetNameWithLevel(), Tables.GetJewelry(_target)!.GetNameWithLevel());
        if (!isTransform)
        {
            // With 7 gems, 3 for one and a count of 2, 1 is left.
            var left = User.Item.Jewelry.GetJewelryCount(_gem.idx) - _inputCount.count * NeedCount;
            _lbComposition.Text += $"\n{CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_HERO_GIFT_LEFT"), left)}";
        }
        btnConfirm.Text = L10N.GetLang(isTransform ? "UI_GEM_CUT" : "UI_GEM_COMBINE");
        btnConfirm.isEnabled = _inputCount.count > 0;
        _price.Object.SetActive(isTransform);
        _price.Setup(CommonUtil.ConvNumToStr(Price.Price), Price.Kind == AllResourceType.Coin ? "icon_resouceCoin" : "icon_resoucePoint");
    }

    void Confirm()
    {
        // Price and count are taken once, before the question, so what is paid and what is made
        // belong together even if the counter moves meanwhile.
        var (kind, price) = Price;
        var count = _inputCount.count;
        var question = !isTransform ? "UI_GEM_COMFIG_MESSAGE_001"
            : kind == AllResourceType.Coin ? "UI_GEM_COMFIG_MESSAGE_004" : "UI_GEM_COMFIG_MESSAGE_002";
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(
            1, CommonUtil.ConvTagMsgSafe(L10N.GetLang(question), CommonUtil.ConvNumToStr(price)), "",
            () => Check.Pay(kind, price, () => Make(count)), price > 0 ? [((int)kind, price)] : []);
    }

    void Make(int count)
    {
        // Noted before sending, because Finish ignores events while this is below 1. The two
        // requests count differently: cutting sends the gems to be made, melting the gems to be
        // used, so 2 new ones at 3 each send 6.
        _made = count;
        if (isTransform)
            Server.SendJewelry.CsJewelryChange(_gem.idx, _target, count);
        else
            Server.SendJewelry.CsJewelryComposition(_gem.idx, count * NeedCount);
    }
}
