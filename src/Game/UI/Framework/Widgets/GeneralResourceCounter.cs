/*
 * Shows a resource or an item as text and icon, and compares a wanted amount with what the player
 * holds. All setters go through SetInternal, which puts template, id and kind into fields of the
 * base class, where GetHaveCount and the explanation on a press read them later. Only the Set that
 * takes a number stores an amount to compare. Nothing here listens for changed holdings, so
 * RecheckSufficient must be called after them.
 */
namespace Tamberlow.UI;

/// <summary>An amount of a resource or an item with its icon; it warns when the player holds less.</summary>
public sealed class GeneralResourceCounter : GeneralResourceCounterBase
{
    static Atlas? _resourceIconAtlas, _itemIconAtlas;

    public Sprite _icon = null!;

    /// <summary>The ground that tells an item's rarity.</summary>
    public Sprite? _bg;
    public HelperLabelWithIcon _helperLabelWithIcon = null!;

    int _count = -1;

    public HelperLabelWithIcon IconHelper => _helperLabelWithIcon;
    public bool isSufficient { get; private set; } = true;
    public bool CheckSufficient { get; set; }

    static Atlas? ResourceIconAtlas => _resourceIconAtlas ??= Assets.Load<Atlas>("atlas/UI/Atlas_MainUIReference.prefab");
    static Atlas? ItemIconAtlas => _itemIconAtlas ??= Assets.Load<Atlas>("atlas/UI/Atlas_item.prefab");

    /// <summary>Shows an amount and returns whether it is of the premium currency.</summary>
    public bool Set(int type, int count, bool checkSufficient, bool showOnlyComma = false, int id = -1)
    {
        var text = showOnlyComma ? CommonUtil.ConvNumToStrOnlyComma(count) : CommonUtil.ConvNumToStr(count);
        var isPremium = SetInternal(type, text, keepLayout: false, id);
        CheckSufficient = checkSufficient;
        _count = count;
        // Comes last, because it reads the template and id from SetInternal as well as the two
        // values stored above.
        RecheckSufficient();
        return isPremium;
    }

    /// <summary>
    /// Leaves the stored amount and the check alone, so a later RecheckSufficient still compares
    /// with the number set before.
    /// </summary>
    public bool Set(int type, string text, int id = -1) => SetInternal(type, text, keepLayout: false, id);

    /// <summary>Changes text and pictures and moves nothing.</summary>
    public bool SetContentsOnly(int type, string text, int id = -1) => SetInternal(type, text, keepLayout: true, id);

    /// <summary>Compares again, after the player's holdings changed.</summary>
    public void RecheckSufficient()
    {
        // Holding exactly the amount is enough: with 100 wanted, 100 passes and 99 gets the colour
        // Bad. Without the check everything passes.
        isSufficient = !CheckSufficient || GetHaveCount() >= _count;
        SetLabelColor(isSufficient ? ColorTemplateConfig.None : ColorTemplateConfig.Instance.Get("Bad"));
    }

    public void SetLabelColor(ColorTemplate? color) => _helperLabelWithIcon.LabelColor = color;

    /// <summary>What the player holds of it; things that cannot run short count as endless.</summary>
    public int GetHaveCount()
    {
        var player = User.Player;
        // A positive id wins over the template's type; -1 is left when there is neither.
        var itemId = resourceID > 0 ? resourceID : config?.ResourceTypeID ?? -1;
        if (config is { bItemResource: true })
            return User.Item.GetCount(itemId);
        // Without a template the kind given to SetInternal decides, so Food is still counted from
        // the player.
        return (AllResourceType)(config?.ResourceTypeID ?? (int)defaultType) switch
        {
            AllResourceType.NormalItem or AllResourceType.PartsItem or AllResourceType.BoxItem => User.Item.GetCount(itemId),
            AllResourceType.Food => player.GetFood(),
            AllResourceType.Coin => player.GetCoin(),
            AllResourceType.Exploit => player.GetExploit(),
            AllResourceType.Fame => player.GetFame(),
            AllResourceType.Point => player.GetPoint(),
            AllResourceType.MilitaryCommand => player.GetMilitaryCommand(),
            AllResourceType.AwakenA => player.GetAwakeningCount_A(),
            AllResourceType.AwakenB => player.GetAwakeningCount_B(),
            AllResourceType.AwakenC => player.GetAwakeningCount_C(),
            AllResourceType.KorvantPoint => User.Guild.GetFund(),
            AllResourceType.Soldier => player.GetSoldierCount(),
            _ => int.MaxValue,
        };
    }

    bool SetInternal(int type, string text, bool keepLayout, int id)
    {
        config = ResourceTemplateConfig.Instance.Get(type, id);
        resourceID = id;
        defaultType = (AllResourceType)type;
        // A kind without a template is shown as an item, and so is Jewerly once it has an id,
        // whatever its template says.
        var isItem = config is null or { bItemResource: true } || (type == (int)AllResourceType.Jewerly && id > 0);
        _bg?.Object.SetActive(isItem);
        if (isItem)
            _bg?.SpriteName = VoGdItemBase.GetItemRarityBackgroundName(type, id);
        _icon.Atlas = isItem ? ItemIconAtlas : ResourceIconAtlas;
        // An item without a positive id takes the template's picture, and an empty name if there
        // is no template.
        var icon = isItem && id > 0 ? MailItemButton.GetIconName((AllResourceType)type, id, out _) : config?.IconSprite_Name;
        Show(text, icon ?? "", ResourceTemplateConfig.GetFrame(isItem, false), keepLayout);
        // Has to follow Show, since a new layout may move the icon that the ground belongs to.
        _bg?.Object.MoveTo(_icon.Object.Position.X, _icon.Object.Position.Y);
        return config?.ResourceTypeID == (int)AllResourceType.Point;
    }

    void Show(string text, string icon, string frame, bool keepLayout)
    {
        if (keepLayout)
        {
            _helperLabelWithIcon.Text = text;
            _helperLabelWithIcon.Icon = icon;
            _helperLabelWithIcon.IconFrame = frame;
        }
        else
            _helperLabelWithIcon.Setup(text, icon, frame);
    }
}
