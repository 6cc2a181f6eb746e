/*
 * Extends the general panel with the time, the laboratory level and the cost of the next level,
 * and decides whether the button can be pressed. Both UpdateInfo methods end in the same refresh,
 * which works on the remembered button. The caller passes in whether the scholars rest, and in
 * that case also writes the button's caption itself.
 */
namespace Tamberlow.UI;

/// <summary>Everything about one research: what it gives now and next, and what the next level asks for.</summary>
public sealed class TechUpgradeSection : TechSection
{
    /// <summary>Shown while something is missing, and while there are further levels.</summary>
    public SwitchToggleGroupSimple _upgradeReqMetToggle = null!, _upgradeToggle = null!;
    public Label lb_tech_require = null!;
    public HelperLabelWithIcon lb_tech_cost = null!, lb_tech_timeTakes = null!;
    public WorkButton _btnUpgrade = null!;
    public CooltimeWidget _cooltime = null!;

    VBtnTechTab? _selectVbtnTechTab;

    public WorkButton UpgradeBtn => _btnUpgrade;
    public CooltimeWidget CooltimeWidget => _cooltime;

    /// <summary>Shows another research, or the same one anew; <paramref name="isReset"/> while the scholars rest.</summary>
    public void UpdateInfo(BaseDragButton? button, bool isReset)
    {
        // Null or another kind of button keeps the earlier selection, so a call with null merely
        // refreshes.
        _selectVbtnTechTab = button as VBtnTechTab ?? _selectVbtnTechTab;
        UpdateInfo(isReset);
    }

    public void UpdateInfo(bool isReset)
    {
        // With nothing selected the whole section is hidden; UpdateGeneralInfo shows it again at
        // the next selection.
        if (_selectVbtnTechTab.OrNull() is not { } selected)
        {
            _upgradeRatesToggle.ForceOff();
            Object.SetActive(false);
            return;
        }
        UpdateGeneralInfo(selected);
        SetTechTime(selected);
        var hasNext = selected.GetTechLevel() < selected.GetMaxLevel();
        var isReady = SetTechRequiredLevel(selected);
        var isAffordable = SetTechCost(selected);
        // At the highest level nothing can be missing, so the requirement counts as met.
        _upgradeReqMetToggle.Toggle(isReady || !hasNext);
        if (!isReset)
            _btnUpgrade.ShowIdle(L10N.GetLang(hasNext ? "UI_GENERAL_BTN_UPGRADE" : "UI_GENERAL_TEXT_MAX"));
        // During the rest the button stays enabled whatever the research lacks, because a click
        // then concerns the waiting time and not the upgrade.
        _btnUpgrade.isEnabled = isReset || (isReady && isAffordable && selected.IsUnlocked() && hasNext);
        _upgradeRatesToggle.Toggle(hasNext);
        _upgradeToggle.Toggle(hasNext);
    }

    void SetTechTime(VBtnTechTab button) =>
        lb_tech_timeTakes.Setup(CommonUtil.WorkTime(Tables.GetResearchSeconds(button.GetTechIndex(), button.GetTechLevel(), User.Research.GetUpgradeCount())));

    /// <summary>Whether the laboratory is high enough for the next level.</summary>
    bool SetTechRequiredLevel(VBtnTechTab button)
    {
        var laboratory = User.Building.GetBuildingLevel(BuildingIdx.Lab);
        // Without research data the requirement is 0, which any laboratory level meets.
        var required = button.ResearchData?.GetLaboratory(button.GetTechLevel(), laboratory) ?? 0;
        lb_tech_require.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_TECHNOLOGY_REQUIRE"), required);
        return laboratory >= required;
    }

    bool SetTechCost(VBtnTechTab button)
    {
        var cost = Tables.GetResearchDevExp(button.GetTechLevel(), button.GetTechIndex());
        // Research is paid with exploit, and equality suffices: 300 held against a cost of 300 is
        // affordable, 299 turns the label to the "Bad" colour.
        var isAffordable = User.Player.GetExploit() >= cost;
        lb_tech_cost.Setup(CommonUtil.ConvNumToStr(cost));
        lb_tech_cost.LabelColor = ColorTemplateConfig.Instance.Get(isAffordable ? "None" : "Bad");
        return isAffordable;
    }
}
