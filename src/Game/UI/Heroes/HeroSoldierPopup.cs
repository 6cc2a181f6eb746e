/*
 * Shows a popup with two pages, 0 for the skill and 1 for the soldiers, both filled from Tables by
 * the two IDs it keeps. Open creates it from the prefab and stores hero and IDs before it calls
 * OpenSkillPopup or OpenSoldierPopup, which read them. Each of these looks up its rows first, lets
 * Turn set the header and buttons, fills its own labels and hands a skill to UpdateSkillUI for the
 * chances and targets. The two buttons lead back into the same methods.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>What a hero's skill does, and on the next page what his soldiers do.</summary>
public sealed class HeroSoldierPopup : BasePopup
{
    const string Template = "Prefabs/Popup/HeroSoldierPopup.prefab";

    /// <summary>
    /// Indexed by ESkillTypeID - 1, so the order counts: type 1 gives "normal", type 3 "elemental".
    /// The words become part of a sprite name.
    /// </summary>
    static readonly string[] Kinds = ["normal", "skill", "elemental"];

    /// <summary>The skill of the hero and the kind of his soldiers; 0 or less for no skill.</summary>
    public int _eSkillID, _eSoldierID;

    public SceneObject BtnNext = null!, BtnPrevious = null!;

    /// <summary>The page about the skill, and that about the soldiers.</summary>
    public SwitchGroupSimple _soldierOrSkillInfo = new();
    public Label _lbTitle = null!;
    public Sprite _spHeroBack = null!, _spHero = null!;
    public Label _lbHeroName = null!, _lbHeroLeads = null!;

    public Label _lbSkillTitle = null!, _lbSkillDesc = null!, _lbSkillOverallPower = null!, _lbSkillType = null!;
    public Sprite _spSkillType = null!;

    public Label _lbSoldierTitle = null!, _lbSoldierAttackType = null!, _lbAttack = null!, _lbDefence = null!;
    public Label _lbCriticalRate = null!, _lbResistRate = null!, _lbEvasionRate = null!, _lbCounterRate = null!;
    public Sprite _spSoldierType = null!, _spUnitTier = null!;
    public TroopPlace _troop = null!;

    /// <summary>Chances of the skill that is described below.</summary>
    public Label _lbHitRate = null!, _lbSuccessRate = null!, _lbComboRate = null!;

    /// <summary>What it does to the enemy and to one's own side: in little room beside each other, and with the whole room for one.</summary>
    public PairTargetRadius[] enemyTargetRadius = [], AllyTargetRadius = [];

    /// <summary>Both sides, only the enemy, only one's own.</summary>
    public SwitchGroupSimple targetRadiusLayout = new();

    /// <summary>
    /// Null when no hero was given or he has no hero image; the header then falls back on the
    /// soldiers.
    /// </summary>
    VoGdHero? _hero;

    /// <summary>Opens over whatever asks for it.</summary>
    public static HeroSoldierPopup Open(VoUdHero hero, bool startsWithSkill) => Open(hero, Tables.GetHeroData(hero.EHeroID)!, startsWithSkill);

    /// <summary>Tells about a hero in another form than his present one.</summary>
    public static HeroSoldierPopup Open(VoUdHero hero, VoGdHero form, bool startsWithSkill = true) =>
        Open(form, hero.ESoldierID, form.ESkillID, startsWithSkill);

    public static HeroSoldierPopup Open(VoGdHero? hero, int soldier, int skill, bool startsWithSkill)
    {
        var popup = (HeroSoldierPopup)CreatePopup(Template);
        popup._hero = hero?.HasHeroImage() == true ? hero : null; // nobody leads plain troops
        popup.UpdateSoldierSkillID(soldier, skill);
        if (startsWithSkill)
            popup.OpenSkillPopup();
        else
            popup.OpenSoldierPopup();
        return popup;
    }

    /// <summary>
    /// Only stores the IDs; what is on screen stays until OpenSkillPopup or OpenSoldierPopup runs
    /// again.
    /// </summary>
    public void UpdateSoldierSkillID(int eSoldierID, int idSkill)
    {
        _eSoldierID = eSoldierID;
        _eSkillID = idSkill;
    }

    public void OpenSkillPopup()
    {
        // An ID below 1, or one without a row, ends here before any label changes and before
        // OpenPopup.
        if (_eSkillID < 1 || Tables.GetSkillData(_eSkillID) is not { } skill)
            return;
        Turn(0, "UI_HERO_SKILL");
        var damage = skill.GetDamage();
        _lbSkillTitle.Text = L10N.GetLang(skill.Name);
        _lbSkillDesc.Text = L10N.GetLang($"{skill.Name}_DESC");
        // A damage of 1.5 reads "1.50"; zero or less reads "-".
        _lbSkillOverallPower.Text = damage > 0 ? damage.ToString("F2", CultureInfo.InvariantCulture) : "-";
        _lbSkillType.Text = skill.GetDamageType();
        _spSkillType.SpriteName = VoGdSkill.GetDamageTypeBackground(skill.ESkillTypeID);
        _spHeroBack.SpriteName = $"Icon_background_herotype_{(skill.ESkillTypeID is >= 1 and <= 3 ? Kinds[skill.ESkillTypeID - 1] : "none")}";
        UpdateSkillUI(skill);
        OpenPopup();
    }

    public void OpenSoldierPopup()
    {
        // The soldiers' skill comes from their own row, not from _eSkillID, which belongs to the
        // other page. Both rows must exist, or nothing changes.
        if (Tables.GetSolderData(_eSoldierID) is not { } soldier || Tables.GetSkillData(soldier.ESkillID) is not { } skill)
            return;
        Turn(1, "UI_HERO_SOLDIERS");
        _troop.Show(soldier);
        _lbSoldierTitle.Text = L10N.GetLang(soldier.Name);
        _spUnitTier.SpriteName = soldier.GetTierString();
        _lbSoldierAttackType.Text = skill.GetDamageType();
        _spSoldierType.SpriteName = VoGdSkill.GetDamageTypeBackground(skill.ESkillTypeID);
        // The cast cuts off the fraction: 12.9 is shown as 12.
        _lbAttack.Text = $"{(int)soldier.GetAttack()}";
        _lbDefence.Text = soldier.NormalDefence.ToString(CultureInfo.InvariantCulture);
        _lbCriticalRate.Text = Percent(soldier.Critical);
        _lbResistRate.Text = Percent(soldier.Resist);
        _lbEvasionRate.Text = Percent(soldier.Evasion);
        _lbCounterRate.Text = Percent(soldier.CounterAttack);
        UpdateSkillUI(skill);
        OpenPopup();
    }

    public void OnClickEvent(SceneObject go)
    {
        if (go == BtnNext)
            OpenSkillPopup();
        else if (go == BtnPrevious)
            OpenSoldierPopup();
    }

    /// <summary>Whoever opened it may want to show something again.</summary>
    public override void ClosePopup(bool ondestroy)
    {
        // Runs at each close, whatever ondestroy is, and before the base class does its part.
        PopupConfirmEventAction();
        base.ClosePopup(ondestroy);
    }

    protected override void OnCreated()
    {
        BtnNext.OnClick(OnClickEvent);
        BtnPrevious.OnClick(OnClickEvent);
    }

    void Turn(int page, string title)
    {
        _soldierOrSkillInfo.Select(page);
        _lbTitle.Text = L10N.GetLang(title);
        // The soldier page offers the way to the skill only for an ID above 0, because
        // OpenSkillPopup returns at once for others.
        BtnNext.SetActive(page == 1 && _eSkillID > 0);
        BtnPrevious.SetActive(page == 0);
        var soldier = Tables.GetSolderData(_eSoldierID);
        // Without a hero, the skill page names the soldiers here; on the soldier page
        // _lbSoldierTitle already does so.
        _lbHeroName.Text = L10N.GetLang(_hero is null && page == 0 ? soldier?.Name : _hero?.Name);
        _lbHeroLeads.Text = _hero is null ? "" : CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_HERO_LEADS"), L10N.GetLang(soldier?.Name));
        _hero?.SetImageNameFull(_spHero, null);
        if (_hero is null)
            soldier?.GetImageNameFull(_spHero);
    }

    void UpdateSkillUI(VoGdSkill skill)
    {
        _lbHitRate.Text = Percent(skill.HitRate);
        _lbSuccessRate.Text = Percent(skill.SuccessRate);
        _lbComboRate.Text = Percent(skill.NextSkillChance);
        foreach (var side in enemyTargetRadius)
            side.Show(skill, isEnemy: true);
        foreach (var side in AllyTargetRadius)
            side.Show(skill, isEnemy: false);
        targetRadiusLayout.ForceOff();
        // Layout 1 is for the enemy alone, 2 for one's own side alone, 0 for both or neither:
        // EnemyTargetID 3 with ArmyTargetID 0 gives 1.
        targetRadiusLayout.Select((skill.EnemyTargetID, skill.ArmyTargetID) switch { (not 0, 0) => 1, (0, not 0) => 2, _ => 0 });
    }

    /// <summary>
    /// Takes a share, not a percentage: 0.1234 becomes 12.34, is rounded to one decimal and reads
    /// "12.3%", with a point in every culture.
    /// </summary>
    static string Percent(float share) => string.Create(CultureInfo.InvariantCulture, $"{MathF.Round(share * 100, 1)}%");
}
