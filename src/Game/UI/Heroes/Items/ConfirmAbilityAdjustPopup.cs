/*
 * Shows a piece's additional strengths and asks the server to change them for gold. Open creates
 * and opens the popup, then hands it the piece through SetData, since the rest reads _item. The
 * reroll button only sends the request; ScItemChangeEvent brings the result and calls
 * SetFlag(true), which writes the after labels alone. The back button calls SetFlag(false), which
 * writes the present strengths into the before labels, ready for another try.
 */
namespace Tamberlow.UI;

/// <summary>The strengths that a piece has besides its own, and others for gold.</summary>
public sealed class ConfirmAbilityAdjustPopup : BasePopup
{
    const string Template = "Prefabs/Popup/ConfirmAbilityAdjustPopup.prefab";

    public Label _lbItemName = null!, _lbItemLevel = null!;
    public Sprite sp_itemImage = null!, sp_itemBackground = null!;
    public HelperLabelWithIcon costAdjustAbility = null!;
    public StatLabel[] lbAdditionalStatBefore = [], lbAdditionalStatAfter = [];

    /// <summary>What the piece has now beside what it had, or only what it has.</summary>
    public SwitchToggleGroupSimple _goIsRolled = new();
    public UILabelButton btnRerollAbility = null!, btnBack = null!;

    VoUdItem _item = null!;

    public static ConfirmAbilityAdjustPopup Open(VoUdItem item, VoGdPartsItem row)
    {
        var popup = (ConfirmAbilityAdjustPopup)CreatePopup(Template);
        popup.OpenPopup();
        popup.SetData(item, row);
        return popup;
    }

    public void SetData(VoUdItem item, VoGdPartsItem row)
    {
        _item = item;
        _lbItemName.Text = L10N.GetLang(row.Name);
        _lbItemLevel.Text = item.Level > 0 ? $"+{item.Level}" : "";
        sp_itemImage.SpriteName = sp_itemImage.FullNameOf(row.ImageName);
        sp_itemBackground.SpriteName = row.GetItemRarityFrameBackgroundName();
        SetFlag(false);
    }

    /// <summary>Shows the new strengths beside the old ones, which stay as they were.</summary>
    public void SetFlag(bool flag)
    {
        _goIsRolled.Toggle(flag);
        foreach (var (index, line) in (flag ? lbAdditionalStatAfter : lbAdditionalStatBefore).Index())
        {
            // Slots are asked for from 1 but labels are counted from 0, so label 0 shows slot 1. A
            // slot without a strength hides its label.
            var strength = _item.GetAddAbility(index + 1);
            line.SetActive(strength is not null);
            if (strength is not null)
                line.SetAbility(strength.idx, _item.GetAddAbilityValue(index + 1));
        }
        ShowPrice();
    }

    void ShowPrice() => costAdjustAbility.Setup($"{EquipmentEnhanceTab.GetAdjustAbilityCost()}");

    protected override void OnCreated()
    {
        // The offer gets its price as a function, so a price that changes with the day's resets is
        // worked out when it is called, not when the popup is created.
        btnRerollAbility.Object.OnClick(_ => new WaitOffer(
            // It costs less from the next morning on.
            () => new(L10N.GetLang("UI_MSGBOX_NPC_STORM_NEED_MONEY"), ((int)AllResourceType.Point, EquipmentEnhanceTab.GetAdjustAbilityCost())),
            gold => Check.PayGold(gold, () => Server.SendItem.CsItemResetAddAbility(_item.OwnerItemID))).Open(""));
        btnBack.Object.OnClick(_ => SetFlag(false));
        this.Hear(NetworkEventDispatcher.GetInstance().ScItemChangeEvent, () => SetFlag(true));
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, ShowPrice);
    }
}
