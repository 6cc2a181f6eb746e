namespace Tamberlow.UI;

/// <summary>
/// Shows one thing in full: what it is, who wears it, what it gives, its gems and its set. Below the picture the details
/// scroll when they need more room than there is.
/// </summary>
public partial class ItemInfoSection : Component
{
    /// <summary>Room that the section keeps below the details.</summary>
    const float Edge = 24;

    /// <summary>Boxes with higher numbers are packages, which tell what lies in them.</summary>
    const int LastPlainBox = 3000;

    /// <summary>What nobody has yet comes with all sockets closed.</summary>
    const int ClosedSocket = -1;

    /// <summary>The finest grade has no colour of its own.</summary>
    const int WhiteGrade = 6;

    public Sprite sp_sectionBG = null!;
    public Label lb_ItemNotSelected = null!;

    /// <summary>All that is shown of a thing; hidden while there is none.</summary>
    public SceneObject goItem = null!;
    public DragItemButton _itemButton = null!;
    public Sprite sp_ItemTier = null!;

    /// <summary>The colours of the grades are made for light ground, but the lowest one is white.</summary>
    public Sprite sp_ItemNameBG = null!;
    public Label lb_ItemName = null!, lb_RequiredLevel = null!;

    /// <summary>The details: their paper, their window and what lies in it.</summary>
    public Sprite sp_Paper = null!;
    public ScrollView panel_AdditionalInfo = null!;
    public VerticalGroup Details = null!;

    public Label lb_itemDesc = null!, lb_NotUpgradeable = null!, lb_ItemEquippedHero = null!;
    public StatLabel lb_MainStat1 = new(), lb_MainStat2 = new();
    public SceneObject BonusStatInformationWindow = null!, SetInformationWindow = null!, goGemInfo = null!;
    public StatLabel[] lb_BonusStat = [], lb_SetInfo = [];
    public GemLine[] GemLines = [];
    public PackageRewardInfoSection rewardsInfoSection = null!;
    public Label lb_SetName = null!, lb_SetCount = null!;

    /// <summary>Whether the section is only as high as its content.</summary>
    public bool FitsContent;

    string notSelectedString = "";
    float? height;
    float maxHeight;
    bool showGem = true, showRequirement = true, showMainStat = true;
    VoUdItem? currentUdItem;
    VoGdItemBase? currentGdItem;
    VoUdHero? currentHero;

    public VoGdItemBase? GetCurrentGdItem() => currentGdItem;
    public float GetWidth() => sp_sectionBG.Object.Scale.X;
    public float GetHeight() => sp_sectionBG.Object.Scale.Y;

    /// <summary>Settles what is shown, and how high the section may be; with no height it is as high as its template.</summary>
    public void Initialize(float? height = null, string? notSelected = null, bool showGem = true, bool showRequirement = true, bool showMainStat = true)
    {
        if (maxHeight == 0)
            maxHeight = GetHeight();
        this.height = height is { } wanted ? Math.Min(wanted, maxHeight) : null;
        if (notSelected is not null)
            notSelectedString = L10N.GetLang(notSelected, true);
        this.showGem = showGem;
        this.showRequirement = showRequirement;
        this.showMainStat = showMainStat;
        SetBoastAbility(false);
        UpdateUI(0);
    }

    /// <summary>Shows something that the player owns, or nothing.</summary>
    public void SelectItem(VoUdItem? item, bool force = false)
    {
        currentUdItem = item;
        currentGdItem = item is null ? null : Tables.GetItemData(item.EItemTypeID, item.EItemID);
        UpdateUI(item?.EItemTypeID ?? 0);
    }

    /// <summary>Shows something that nobody has yet.</summary>
    public void SelectItem(VoGdItemBase? item, int kind)
    {
        currentUdItem = null;
        currentGdItem = item;
        UpdateUI(kind);
    }

    /// <summary>Counts the pieces of the set that this hero wears.</summary>
    public void SelectHero(VoUdHero? hero)
    {
        if (hero == currentHero)
            return;
        currentHero = hero;
        UpdateUI(currentUdItem?.EItemTypeID ?? 0);
    }

    public void ClosePopup(bool onDestroy) => Object.SetActive(false);

    public void UpdateUI(int kind)
    {
        goItem.SetActive(currentGdItem is not null);
        lb_ItemNotSelected.Object.SetActive(currentGdItem is null);
        lb_ItemNotSelected.Text = notSelectedString;
        if (currentGdItem is not { } item)
        {
            sp_sectionBG.SpriteName = "Panel_hud";
            return;
        }
        if (currentUdItem is not null)
            _itemButton.UpdateInfo(currentUdItem, 0);
        else
            _itemButton.UpdateInfo(item, 0);
        var part = kind == (int)AllResourceType.PartsItem ? item as VoGdPartsItem : null;
        sp_ItemTier.Object.SetActive(part is not null);
        sp_ItemNameBG.Object.SetActive(part is { EGradeID: > 0 and < WhiteGrade });
        lb_ItemName.Text = part is null ? L10N.GetLang(item.Name) : CommonUtil.GetItemNameFormat(part, part.IsComposition == 1 ? null : currentUdItem);
        sp_sectionBG.SpriteName = VoGdItemBase.GetItemRarityFrameBackgroundName(part?.EGradeID ?? (item as VoGdTreasureBoxItem)?.BoxGrade ?? 1);
        ShowDetails(item, part);
        ShowBoast();
        LayOut();
    }

    void ShowDetails(VoGdItemBase item, VoGdPartsItem? part)
    {
        var isPiece = part is { IsComposition: 1 };
        var isWearable = part is not null && !isPiece;
        lb_itemDesc.Text = isPiece
            ? CommonUtil.ConvTagMsgSafe(L10N.GetLang("ITEM_PIECE_DESP"),
                L10N.GetLang(Tables.GetPartItemData(part!.CompositionEItemID)?.Name), part.CompositionCount)
            : isWearable ? "" : L10N.GetLang(item.ItemDesc);
        if (part is not null)
            lb_itemDesc.Text = $"{lb_itemDesc.Text}\n{TellSource(part)}".Trim();
        var isPackage = item is VoGdTreasureBoxItem { idx: > LastPlainBox };
        if (item is VoGdTreasureBoxItem box)
            lb_itemDesc.Text = $"{lb_itemDesc.Text}\n\n{BoxChances.Tell(box, User.Player.GetLevel())}".Trim();
        lb_itemDesc.Object.SetActive(lb_itemDesc.Text.Length > 0 && !isPackage);
        rewardsInfoSection.Object.SetActive(isPackage);
        if (isPackage)
            rewardsInfoSection.UpdateRewards(item.idx);
        lb_NotUpgradeable.Object.SetActive(isWearable && part!.IsReinforcement != 1);
        lb_ItemEquippedHero.Object.SetActive(isWearable && currentUdItem is not null && _boastedSet is null);
        lb_ItemEquippedHero.Text = TellWearer(currentUdItem);
        lb_RequiredLevel.Object.SetActive(isWearable && showRequirement);
        lb_RequiredLevel.Text = $"{L10N.GetLang("UI_GENERAL_TEXT_REQUIREMENT")} LV.{part?.WearLevel}";
        sp_ItemTier.SpriteName = part?.GetItemRarityIconName() ?? "";
        lb_MainStat1.SetActive(isWearable && showMainStat);
        lb_MainStat2.SetActive(isWearable && showMainStat);
        foreach (var block in new[] { BonusStatInformationWindow, SetInformationWindow, goGemInfo })
            block.SetActive(false);
        if (!isWearable)
            return;
        ShowStats(part!);
        ShowGems(Tables.GetJewelrySlotCnt(part!.EGradeID));
        ShowSet(part);
    }

    /// <summary>Which hero wears a piece.</summary>
    public static string TellWearer(VoUdItem? item) => item is { OwnerHeroID: > 0 } && User.Hero.GetHero(item.OwnerHeroID) is { } wearer
        ? CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_ITEM_WORNBY"), L10N.GetLang(wearer.GetHeroName()))
        : L10N.GetLang("UI_EQUIPMENT_JEWELY_1");

    /// <summary>Where equipment comes from: the pieces of which everybody can make it, or else a chest.</summary>
    static string TellSource(VoGdPartsItem part)
    {
        if (Tables.GetCompositionItem(part.idx) is { } piece)
            return CommonUtil.ConvTagMsg(L10N.GetLang("ITEM_MADE_OF"), L10N.GetLang(piece.Name), piece.CompositionCount);
        var box = Tables._item.FindBoxWith((int)AllResourceType.PartsItem, part.idx);
        return box is null ? "" : CommonUtil.ConvTagMsg(L10N.GetLang("ITEM_FOUND_IN"), L10N.GetLang(box.Name));
    }

    void ShowStats(VoGdPartsItem part)
    {
        var own = part.IsReinforcement != 0 ? currentUdItem : null;
        lb_MainStat1.SetStat(StatTemplateConfig.Instance.GetStat(part.MainEItemStatTypeID), own?.MainStat ?? part.MainInitialStat);
        lb_MainStat2.SetStat(StatTemplateConfig.Instance.GetStat(part.SubEItemStatTypeID), own?.SubStat ?? part.SubInitialStat);
        BonusStatInformationWindow.SetActive(currentUdItem?.ability1 is not null);
        foreach (var (index, line) in lb_BonusStat.Index())
        {
            var ability = currentUdItem?.GetAddAbility(index + 1);
            line.SetActive(ability is not null);
            if (ability is not null)
                line.SetAbility(ability.idx, currentUdItem!.GetAddAbilityValue(index + 1));
        }
    }

    void ShowGems(int sockets)
    {
        goGemInfo.SetActive(showGem && sockets > 0);
        foreach (var (index, line) in GemLines.Index())
        {
            line.Object.SetActive(index < sockets);
            line.Show(currentUdItem?.EJewelryID[index] ?? ClosedSocket);
        }
    }

    void ShowSet(VoGdPartsItem part)
    {
        if (part.ESetItemID == 0 || Tables.GetESetItemData(part.ESetItemID) is not { } set)
            return;
        SetInformationWindow.SetActive(true);
        (int Pieces, int Ability, double Value)[] effects =
            [(2, set.EItemAddAbilityTypeID2, set.AddValue2), (3, set.EItemAddAbilityTypeID3, set.AddValue3), (5, set.EItemAddAbilityTypeID5, set.AddValue5)];
        var worn = CountWorn(part.ESetItemID);
        lb_SetName.Text = L10N.GetLang(set.Name);
        lb_SetCount.Text = TellWorn(worn);
        foreach (var (line, (pieces, ability, value)) in lb_SetInfo.Zip(effects))
        {
            line.SetActive(ability > 0);
            if (ability < 1)
                continue;
            line.SetSetEffect(ability, value, worn >= pieces);
            line.stat.Setup($"{pieces}  {line.stat.Text}");
        }
    }

    /// <summary>How much of a set is worn. Whoever has none of it may wear lesser pieces from the same land, and learns why these do not count.</summary>
    public static string TellWorn(int pieces) =>
        pieces > 0 ? CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_ITEM_SETWORN"), pieces, ItemSets.Pieces) : L10N.GetLang("UI_ITEM_SETGRADES");

    /// <summary>Pieces of the set that its wearer has on; with a hero chosen, those that this hero has or would have.</summary>
    int CountWorn(int set)
    {
        if (_boastedSet is { } boasted)
            return boasted;
        var wearer = currentHero?.OwnerHeroID ?? currentUdItem?.OwnerHeroID ?? 0;
        if (wearer <= 0)
            return 0;
        return User.GetCheckSetItemWearNumber(wearer, set) + (currentUdItem is not null && currentUdItem.OwnerHeroID != wearer ? 1 : 0);
    }

    /// <summary>The paper ends with the details, or with the section; then they scroll.</summary>
    void LayOut()
    {
        if (maxHeight == 0)
            maxHeight = GetHeight();
        Layout.Rebuild(Details.Object);
        var top = -sp_Paper.Object.Position.Y;
        var most = (height ?? maxHeight) - top - Edge;
        var paper = FitsContent ? Math.Min(Details.Size.Y, most) : most;
        var window = panel_AdditionalInfo.Panel!;
        sp_Paper.Object.Scale = sp_Paper.Object.Scale with { Y = paper };
        panel_AdditionalInfo.Object.MoveTo(y: -top);
        window.ClipRange = window.ClipRange with { Y = -paper / 2, W = paper };
        panel_AdditionalInfo.Enabled = Details.Size.Y > paper;
        sp_sectionBG.Object.Scale = sp_sectionBG.Object.Scale with { Y = top + paper + Edge };
        sp_sectionBG.Object.Parent!.MoveTo(y: GetHeight() / 2);
    }
}

/// <summary>One socket of a thing: its gem and what that gives, or that it is free or still closed.</summary>
public sealed class GemLine : Component
{
    public Sprite _gem = null!, _lock = null!;
    public Label _name = null!, _stat = null!;

    public void Show(int gem)
    {
        var row = gem > 0 ? Tables.GetJewelry(gem) : null;
        _gem.Object.SetActive(row is not null);
        _gem.SpriteName = row?.IconName ?? "";
        _lock.Object.SetActive(gem < 0);
        _name.Text = L10N.GetLang(row?.Name ?? (gem < 0 ? "UI_ITEM_SOCKET_CLOSED" : "UI_ITEM_SOCKET_FREE"));
        _stat.Text = row?.GetGemExplainString() ?? "";
    }
}
