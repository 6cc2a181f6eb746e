namespace Tamberlow.UI;

/// <summary>A kind of gem in a list, or a socket with its gem, free or closed.</summary>
public sealed class VGemSlotJewel : BaseDragButton
{
    public Label? _lbCount;
    public Label _jewelStatName = null!, _jewelStatValue = null!;

    /// <summary>Shown while the socket is closed.</summary>
    public SceneObject? _lock;

    public VoGdJewelry? GemInfo { get; private set; }

    /// <summary>The gem's row; 0 for a free socket, less for a closed one.</summary>
    public int SlotStatus { get; private set; }

    public override object? Key => GemInfo?.idx;

    public override void UpdateGeneralInfo(object info)
    {
        if (info is VoGdJewelry gem)
            SlotOn(gem.idx, equipped: false);
    }

    public void SlotOn(int gem, bool equipped)
    {
        SlotStatus = gem;
        Show(gem > 0 ? Tables.GetJewelry(gem) : null, alpha: 1);
        _lock?.SetActive(gem < 0);
        SetCount(equipped || gem < 1 ? 0 : User.Item.Jewelry.GetJewelryCount(gem));
    }

    /// <summary>Shows in a free socket how a gem would look there.</summary>
    public void ShowSelectedGemTemp(int gem) => Show(Tables.GetJewelry(gem), alpha: 0.55f);

    public void SetCount(int count) => _lbCount?.Text = count < 1 ? "" : $"x{count}";

    void Show(VoGdJewelry? gem, float alpha)
    {
        isEmpty = false;
        GemInfo = gem ?? GemInfo;
        _spIcon!.Object.SetActive(gem is not null);
        _spIcon.Alpha = alpha;
        _spIcon.SpriteName = gem is null ? "" : _spIcon.FullNameOf(gem.IconName);
        _jewelStatName.Text = gem is not null ? gem.GetNameWithLevel() : L10N.GetLang(SlotStatus < 0 ? "UI_ITEM_SOCKET_CLOSED" : "UI_ITEM_SOCKET_FREE");
        _jewelStatValue.Text = gem?.GetGemExplainString() ?? "";
    }
}
