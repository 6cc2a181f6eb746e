/*
 * Fills one panel with a hero's looks, skill, soldiers, talents, strength and equipment. Either
 * Initialize sets the source and passes its values through the same Show methods; a hero outside
 * of battle may also have experience, equipment and awakening, while a troop in battle has those
 * parts hidden. OnCreated connects clicks, presses, the timer and the player's level. The timer
 * redraws a hero whose state has changed, but a battle troop stays as it was when the panel was
 * filled.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>All about a hero: one of the player's, somebody else's, or one in the middle of a battle.</summary>
public partial class HeroInfoSection : Component
{
    const int NoSkill = -1;

    public Sprite _spHeroBack = null!, _spHeroImage = null!;
    public SceneObject _spAwakened1 = null!, _spAwakened2 = null!;
    public Label _lbHeroName = null!, _lbHeroDesc = null!, _lbHeroLevel = null!, _lbHeroArmyLevel = null!, _lbHeroArmyType = null!, _lbHeroSkillType = null!;
    public Sprite _spSkill = null!;
    public Label _lbHeroLEAD = null!, _lbHeroBRV = null!, _lbHeroINT = null!, _lbHeroSoldier = null!, _lbHeroExp = null!;
    public Slider _sliderHeroSoldier = null!, _sliderHeroExp = null!;

    /// <summary>What only one's own heroes have: experience and equipment.</summary>
    public SceneObject _goOwn = null!, _goEquipment = null!;

    /// <summary>Open the pages about the skill and the soldiers.</summary>
    public SceneObject _btnSkill = null!, _btnSoldiers = null!;
    /// <summary>
    /// May be missing from a layout, as may UnitSprite, so each use has to allow for null.
    /// </summary>
    public UILabelButton? _btnAwaken;
    public TroopPlace? UnitSprite;

    /// <summary>Normal, skilled and elemental.</summary>
    public BattleValueLine[] Values = [];

    /// <summary>In the order of the kinds of equipment.</summary>
    public DragItemButton[] _t2ItemBtn = [];

    /// <summary>
    /// After either Initialize just one of currentHero and _fighter is set. The click, press and
    /// timer handlers tell by that which kind is on show, so both must be written together.
    /// </summary>
    VoUdHero? currentHero;
    (int Exp, int Level, int Soldiers) _shown;
    BattleUnit? _fighter;

    /// <summary>Shows a hero outside of battle.</summary>
    public void Initialize(VoUdHero hero)
    {
        currentHero = hero;
        _fighter = null;
        // Remembered at each drawing, so that FollowTraining draws again only after a further
        // change.
        _shown = StateOf(hero);
        var row = Tables.GetHeroData(hero.EHeroID)!;
        ShowWho(row, L10N.GetLang(row.Name), row.GetImageName(), hero.Level, Tables.GetSolderTitleData(hero.ESoldierTitleID));
        ShowSkill(Tables.GetSkillData(row.ESkillID));
        ShowSoldiers(Tables.GetSolderData(hero.ESoldierID)!, hero.SoldierCount, hero.GetMaxSoldierCount(false));
        ShowTalents(hero.GetTotalLeadership(false), hero.GetTotalBrave(false), hero.GetTotalIntellect(false));
        // Zip stops at the shorter side, so the order of Values decides which strength a line
        // gets, and surplus lines keep their old text.
        foreach (var (line, strength) in Values.Zip(HeroStrength.Of(hero, row)))
            line.Show(strength);

        // The id alone is not enough: the player's list must give back this very hero under it.
        // Anybody else is shown without experience, equipment and the awakening button.
        var isOwn = User.Hero.GetHero(hero.OwnerHeroID) == hero;
        var progress = HeroProgress.Of(hero);
        _lbHeroExp.Text = progress.Text;
        _sliderHeroExp.Value = progress.Share;
        _goOwn.SetActive(isOwn);
        _goEquipment.SetActive(isOwn);
        _btnAwaken?.Object.SetActive(isOwn);
        AllowAwakening();
        if (isOwn)
            SetEquipmentTap(hero);
    }

    /// <summary>Shows a troop of a running battle. What research and the city add is within its values already.</summary>
    public void Initialize(BattleUnit unit)
    {
        currentHero = null;
        _fighter = unit;
        var hero = unit.hero;
        var soldier = unit.heroSoldier;
        var data = unit.BattleHeroData;
        var name = L10N.GetLang(hero.Name);
        // A troop whose hero has no name or picture borrows those of its soldiers.
        ShowWho(
            hero, name.Length > 0 ? name : L10N.GetLang(soldier.Name), hero.HasHeroImage() ? hero.GetImageName() : soldier.SoldierUnit,
            data.HeroLevel, Tables.GetSolderTitleData(data.SoldierTitleID));
        // Has to follow ShowWho, which sets the background by the hero's own type and would
        // overwrite this one.
        if (hero.ESoldierID == 0) // plain troops are of the kind that they strike with
            _spHeroBack.SpriteName = CommonUtil.GetHeroTypeBackground(Tables.GetSkillData(soldier.ESkillID)?.ESkillTypeID ?? 0);
        ShowSkill(unit.heroSkill);
        ShowSoldiers(soldier, unit.CurSolderCount, unit.MaxSolderCount);
        ShowTalents(unit.SumLeaderShip, unit.SumBrave, unit.SumInt);
        // The casts cut off fractions, so 149.9 would be shown as 149.
        foreach (var (line, power) in Values.Zip([unit.Normal, unit.Skill, unit.Magic]))
            line.Show(new((int)power.AttackDamage, (int)power.DefenceDamage));
        _goOwn.SetActive(false);
        _goEquipment.SetActive(false);
        _btnAwaken?.Object.SetActive(false);
    }

    public void OpenSkillPopup() => OpenSoldierPopup(startsWithSkill: true);

    public void OpenSoldierPopup() => OpenSoldierPopup(startsWithSkill: false);

    /// <summary>
    /// Hears clicks on anything in the panel and sorts them out by object. A locked awakening
    /// button does nothing here; OnPressEvent gives the reason. A slot reacts only while it is
    /// empty and equipping is possible.
    /// </summary>
    public virtual void OnClickEvent(SceneObject go)
    {
        if (go == _btnSkill)
            OpenSkillPopup();
        else if (go == _btnSoldiers)
            OpenSoldierPopup();
        else if (go == _btnAwaken?.Object && _btnAwaken.Selected)
        {
            Leave();
            VMLargePopup.Instance?.OpenLargePopup((int)BuildingIdx.TrainingSchool1, "UI_GENERAL_PROMOTE", false, "");
        }
        else if (go.Get<DragItemButton>() is { IsEmpty: true } slot && HeroStep.CanEquip)
        {
            Leave();
            // The equipment page must be open before the current panel is read; if that is another
            // kind of panel, no slot is chosen. Slots count from 0 and kinds from 1, so the third
            // slot opens kind 3.
            HeroStep.OpenEquipment();
            (BaseInfoPanel.Instance as ItemEquipPanel)?.OpenAt(Array.IndexOf(_t2ItemBtn, slot) + 1);
        }
    }

    /// <summary>
    /// Called at the press and again at the release, and both are passed on so that the description
    /// can go away again.
    /// </summary>
    public virtual void OnPressEvent(SceneObject go, bool press)
    {
        if (go.Get<DragItemButton>() is { } slot)
            ShowItem(slot, press);
        if (go == _btnAwaken?.Object)
            SimpleDescPopup.Press(go, press, AwakenTap.Locked(FeatureLevelLimit.ASCENSION));
        // In battle currentHero is null, so the rank of a troop explains nothing there. The title
        // number is given twice to fill two places in the text.
        if (go == _lbHeroArmyLevel.Object && currentHero is { } hero)
            SimpleDescPopup.Press(go, press, CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_UNITTIER_BONUS"), hero.ESoldierTitleID, hero.ESoldierTitleID));
    }

    protected override void OnCreated()
    {
        Object.OnAnyClick(OnClickEvent);
        _lbHeroArmyLevel.Object.OnPress(OnPressEvent);
        _btnAwaken?.Object.OnPress(OnPressEvent);
        foreach (var slot in _t2ItemBtn)
            slot.Object.OnPress(OnPressEvent);
        this.Hear(TimerController.OnUpdate, FollowTraining);
        // The feature can be unlocked while the panel is open, so a new player level tests it
        // again.
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateUserLevelEvent, _ => AllowAwakening());
    }

    /// <summary>The button is grey at first, and still says why.</summary>
    void AllowAwakening() => _btnAwaken?.Selected = Tables.IsFeatureUnlocked(FeatureLevelLimit.ASCENSION);

    /// <summary>Who trains goes on learning while he is looked at.</summary>
    void FollowTraining()
    {
        // Compares experience, level and soldiers by value. Other changes, such as new equipment,
        // are not noticed here and need a call of Initialize from outside.
        if (currentHero is { } hero && StateOf(hero) != _shown)
            Initialize(hero);
    }

    static (int Exp, int Level, int Soldiers) StateOf(VoUdHero hero) => (hero.Exp, hero.Level, hero.SoldierCount);

    /// <summary>Another page takes the place of the window.</summary>
    void Leave() => Object.GetAbove<BasePopup>()?.ClosePopup(false);

    void ShowWho(VoGdHero row, string name, string picture, int level, VoGdSoldierTitle? title)
    {
        _spHeroBack.SpriteName = CommonUtil.GetHeroTypeBackground(row.HeroType);
        _spHeroImage.SpriteName = _spHeroImage.FullNameOf(picture);
        // At most one sign is lit: the first at awakening level 1, the second from 2 upwards, none
        // at 0.
        _spAwakened1.SetActive(row.AwakeningLevel == 1);
        _spAwakened2.SetActive(row.AwakeningLevel > 1);
        _lbHeroName.Text = name;
        _lbHeroDesc.Text = L10N.GetLang(row.Desc);
        _lbHeroLevel.Text = level.ToString(CultureInfo.InvariantCulture);
        _lbHeroArmyLevel.Text = title?.GetTitle() ?? "";
    }

    void ShowSkill(VoGdSkill? skill)
    {
        // Without a skill the button is hidden and the method ends early, leaving the former
        // colour and picture in place.
        _btnSkill.SetActive(skill is not null);
        _lbHeroSkillType.Text = L10N.GetLang(skill?.Name);
        if (skill is null)
            return;
        _lbHeroSkillType.Color = Enums.GetSkillTypeColor((Enums.SkillType)skill.ESkillTypeID);
        _spSkill.SpriteName = skill.GetBoardName();
    }

    void ShowSoldiers(VoGdSoldier soldier, int count, int most)
    {
        _lbHeroArmyType.Text = L10N.GetLang(soldier.Name);
        _lbHeroSoldier.Text = $"{Short(count)} / {Short(most)}";
        // The cast comes before the division, since whole numbers would give 0 for any troop that
        // is not full: 1500 of 6000 gives 0.25. A maximum of 0 leaves the bar empty instead of
        // dividing by it.
        _sliderHeroSoldier.Value = most > 0 ? (float)count / most : 0;
        UnitSprite?.Show(soldier);
    }

    void ShowTalents(int leadership, int courage, int intelligence)
    {
        _lbHeroLEAD.Text = $"{leadership}";
        _lbHeroBRV.Text = $"{courage}";
        _lbHeroINT.Text = $"{intelligence}";
    }

    void SetEquipmentTap(VoUdHero hero)
    {
        // The slots are emptied first because the same panel may have shown another hero, whose
        // items would otherwise remain where this one wears nothing.
        foreach (var slot in _t2ItemBtn)
            slot.SetEmptySlot();
        // Kinds count from 1, so part type 3 goes into index 2. Items without a part, or of a kind
        // beyond the last slot, are passed over.
        foreach (var item in User.Item.GetOwnerHeroItem(hero.OwnerHeroID))
            if (item.Part is { } part && part.EPartsTypeID <= _t2ItemBtn.Length)
                _t2ItemBtn[part.EPartsTypeID - 1].UpdateInfo(item, 0);
    }

    static void ShowItem(DragItemButton slot, bool press)
    {
        // A release closes the description whatever the slot holds, so it also goes if the slot
        // was emptied meanwhile.
        if (!press)
            DragItemButton.CloseInfoPopup();
        else if (slot is { IsEmpty: false, ItemUserInfo: { } item })
            ItemInfoDescPopup.Instance?.Open(item, slot.Object);
    }

    void OpenSoldierPopup(bool startsWithSkill)
    {
        // One's own and foreign heroes are handed over whole; a battle troop goes by its rows,
        // with NoSkill where it has none. Before the first Initialize neither is set and nothing
        // opens.
        if (currentHero is { } hero)
            HeroSoldierPopup.Open(hero, startsWithSkill);
        else if (_fighter is { } unit)
            HeroSoldierPopup.Open(unit.hero, unit.heroSoldier.idx, unit.heroSkill?.idx ?? NoSkill, startsWithSkill);
    }

    static string Short(int value) => CommonUtil.ConvNumToStr1(value, 10_000, false);
}
