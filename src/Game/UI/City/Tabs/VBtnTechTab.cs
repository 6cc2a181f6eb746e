/*
 * Draws one research from its table row and the player's level in it, and words its present and
 * next effect. UpdateGeneralInfo is the way in: it stores ResearchData and techLevel, which the
 * texts are made from, and then sets the lock and the picture. Before that the plain getters give
 * empty text, 0 or -1, but the effect texts need a research.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>A research in a list: its picture, its level, and a lock until the laboratory is ready for it.</summary>
public class VBtnTechTab : BaseDragButton
{
    public SceneObject _goLocked = null!, _goTechLevel = null!;
    public Sprite? _spFrame;
    public Label? _lbTechName, _lbTechDesc, _lbTechGain;
    public Label _lbTechLevel = null!;

    public VoGdResearch? ResearchData { get; private set; }
    public override object? Key => ResearchData;
    protected int techLevel { get; set; }
    protected bool isLocked { get; private set; }

    public virtual bool IsUnlocked() => !isLocked;

    public virtual int GetTechLevel() => techLevel;

    public virtual string GetTechName() => ResearchData?.Name ?? "";

    public virtual string GetImageName() => ResearchData?.ImageName ?? "";

    public virtual string GetTechDesc() => ResearchData?.ResearchDesc ?? "";

    public virtual int GetTechIndex() => ResearchData?.idx ?? -1;

    public virtual int GetResearchType() => ResearchData?.EResearchTypeID ?? -1;

    public virtual int GetMaxLevel() => ResearchData?.MaxLevel ?? 0;

    public virtual int GetBuildingLevel() => ResearchData?.BuildingLevel ?? 0;

    public virtual int GetBuildingLevelPN() => ResearchData?.BuildingLevelPN ?? 0;

    /// <summary>
    /// A level below 0 shows a dash; level 0 still gives a number, namely 0.
    /// </summary>
    public virtual string GetCurrentValueText() => techLevel < 0 ? "-" : Effect("UI_GENERAL_TEXT_CURRENT", techLevel, "N1");

    public virtual string GetNextValueText() => Effect("UI_GENERAL_NEXT", techLevel + 1, "0.##");

    public override void UpdateGeneralInfo(object info)
    {
        // These two come first, because GetCurrentValueText and SetTechText read them.
        ResearchData = (VoGdResearch)info;
        techLevel = User.Research.GetResearchLevel(ResearchData.idx);
        SetTechText(L10N.GetLang(ResearchData.Name));
        _lbTechDesc?.Text = L10N.GetLang(ResearchData.ResearchDesc);
        _lbTechGain?.Text = GetCurrentValueText();
        // A laboratory of just the required level is enough to open the research.
        SetSkillLock(User.Building.GetBuildingLevel(BuildingIdx.Lab) < ResearchData.BuildingLevel);
        SetIcon(ResearchData.ImageName, null);
    }

    public virtual void SetTechText(string name)
    {
        // The plate with the level stays hidden until the first level is reached.
        _goTechLevel.SetActive(techLevel >= 1);
        _lbTechLevel.Text = $"{techLevel}";
        _lbTechName?.Text = name;
    }

    public virtual void SetSkillLock(bool locked)
    {
        isLocked = locked;
        _goLocked.SetActive(locked);
        var look = ColorTemplateConfig.Instance.Get(locked ? "Lock" : "None");
        _spIcon?.colorConfig = look;
        _spFrame?.colorConfig = look;
    }

    /// <summary>Effects below 1 are shares.</summary>
    string Effect(string key, int level, string percent)
    {
        // A battle rate above 0 goes before the value in the research's own row.
        var value = BattleBonus.RateOf(Tables, ResearchData!.idx) is > 0 and var rate ? rate : ResearchData.GetValue();
        // The value of one level decides the form, not the product: 20 at level 3 gives 60, 0.05
        // at level 3 gives 15%, and 0.5 at level 3 gives 150%, not 1.5.
        var amount = value >= 1 ? Print(value * level, "0.##") : Print(value * level * 100, percent) + "%";
        return $"{L10N.GetLang(key)}: {amount}";
    }

    static string Print(float value, string format) => value.ToString(format, CultureInfo.InvariantCulture);
}
