namespace Tamberlow.UI;

/// <summary>A hero in a list: face, name, level, grade and mark of awakening.</summary>
public class BaseHeroButton : BaseDragButton
{
    const string Nobody = "Hero_135";

    public Label _lbHeroName = null!, _lbHeroLevel = null!;
    public Sprite? _spHeroAscension;

    /// <summary>Whatever the list tells beside the level: experience, or a price.</summary>
    public HelperLabelWithIcon? _lbHeroAdditionalInfo;
    public Label? _lbHeroArmyType;
    public Sprite? _spriteFrame, _spriteFrameBG;

    /// <summary>Shows the bust in place of the face.</summary>
    public bool isLarge;

    /// <summary>One for each grade.</summary>
    public SceneObject[] Stars = [];

    /// <summary>None for a free place.</summary>
    public VoUdHero? UserHeroData { get; set; }
    public VoGdHero? GameHeroData { get; set; }

    public override void UpdateGeneralInfo(object info)
    {
        isEmpty = false;
        UserHeroData = info as VoUdHero;
        GameHeroData = Tables.GetHeroData(UserHeroData?.EHeroID ?? 0);
        if (UserHeroData is null || GameHeroData is not { } row)
            return;
        SetHeroName(L10N.GetLang(row.Name));
        SetHeroIcon(row.GetImageName());
        _spriteFrameBG?.SpriteName = CommonUtil.GetHeroTypeBackground(row.HeroType);
        _spriteFrame?.SpriteName = CommonUtil.GetStageFrame(row.Grade);
        SetAwaken(row.AwakeningLevel);
        SetHeroLevel(UserHeroData.Level);
        foreach (var (index, star) in Stars.Index())
            star.SetActive(index < row.Grade);
    }

    public override bool IsSame(object info) => Equals(UserHeroData, info);

    public void SetHeroIcon(string name)
    {
        var isThere = _spIcon!.Atlas?.Find(name) is not null;
        if (!isThere)
            Log.Warning($"{name} is not registered at Atlas");
        _spIcon.SpriteName = !isThere ? Nobody : isLarge ? _spIcon.FullNameOf(name) : name;
    }

    public void SetAwaken(int level)
    {
        _spHeroAscension?.Object.SetActive(level is 1 or 2);
        _spHeroAscension?.SpriteName = $"icon_ascensionLv0{level}";
    }

    public void SetHeroName(string name) => _lbHeroName.Text = name;

    public virtual void SetHeroLevel(int level) => _lbHeroLevel.Text = HeroProgress.LevelText(level);
}

/// <summary>One of the player's own heroes, with his experience or his equipment, and what would help him next.</summary>
public sealed class HeroButton_Equipment : BaseHeroButton
{
    /// <summary>What the hero wears, with his level, in place of his experience.</summary>
    public SceneObject? _goEquippedItems;
    public Label _lbLevelOfWearer = null!;

    /// <summary>In the order of the kinds of equipment.</summary>
    public DragItemButton[] _btnEquippedItems = [];
    public SceneObject? _btnDetails;
    public Slider _exp = null!;
    public SceneObject _training = null!;

    /// <summary>Leads to what would help this hero next.</summary>
    public Sprite _step = null!;

    public HeroStep? Step { get; private set; }

    public void ShowDetailsBtn(bool shown) => _btnDetails?.SetActive(shown);

    /// <summary>Shows what the hero has learned, or what he wears.</summary>
    public void SetAdditionalnfo(bool hideEquipments)
    {
        if (UserHeroData is not { } hero)
            return;
        _goEquippedItems?.SetActive(!hideEquipments);
        _lbHeroLevel.Object.SetActive(hideEquipments);
        _lbHeroArmyType?.Object.SetActive(hideEquipments);
        _lbHeroAdditionalInfo?.Object.SetActive(hideEquipments);
        _exp.Object.SetActive(hideEquipments);
        _training.SetActive(hero.ETrainingTypeID > 0);
        Step = HeroStep.Of(hero);
        _step.Object.SetActive(Step is not null);
        _step.SpriteName = Step?.Icon ?? "";
        if (!hideEquipments)
        {
            SetEquipmentTap();
            return;
        }
        var progress = HeroProgress.Of(hero);
        _exp.Value = progress.Share;
        _lbHeroAdditionalInfo?.Setup(progress.Percent, "icon_heroEXP");
        _lbHeroArmyType?.Text = L10N.GetLang(Tables.GetSolderData(hero.ESoldierID)?.Name);
    }

    public void SetEquipmentTap()
    {
        _lbLevelOfWearer.Text = CommonUtil.ConvNumToStr(UserHeroData!.Level);
        foreach (var slot in _btnEquippedItems)
            slot.SetEmptySlot();
        foreach (var item in User.Item.GetOwnerHeroItem(UserHeroData.OwnerHeroID))
            if (item.Part is { } part && part.EPartsTypeID <= _btnEquippedItems.Length)
                _btnEquippedItems[part.EPartsTypeID - 1].UpdateInfo(item, 0);
    }
}

/// <summary>A hero on the quay who can be hired.</summary>
public sealed class HeroButton_Recruit : BaseHeroButton
{
    public SceneObject goNewHero = null!;
    public GeneralResourceCounter price = null!;

    public int HiringPrice { get; private set; }

    public void SetArmyType(string name) => _lbHeroArmyType?.Text = name;

    /// <summary>A larger city draws heroes of a higher level, who ask for more.</summary>
    public override void UpdateGeneralInfo(object info)
    {
        if (info is VoUdHero { IsRecruit: not 1 } offered)
            offered.Level = HeroRules.GetLevelOnJoining(User.Player.GetLevel());
        base.UpdateGeneralInfo(info);
        if (UserHeroData is not { IsRecruit: not 1 } hero || GameHeroData is not { } row)
            return;
        HiringPrice = row.GetRecruitPrice(User.Player.GetLevel(), User.Hero.GetAllActiveHeroCount());
        price.Set(row.RecruitItemType, HiringPrice, checkSufficient: true, id: row.RecruitItemId);
        SetArmyType(L10N.GetLang(Tables.GetSolderData(hero.ESoldierID)?.Name));
        goNewHero.SetActive(hero.IsNewUnit);
    }
}
