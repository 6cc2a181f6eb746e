/*
 * Joins the selected research with the rest that follows an upgrade. Server events lead to
 * OnResearchEvent, which renews the cooldown and then the section; a selection leads to
 * UpdateInfo. The one button serves two ends: it starts an upgrade, or during the rest asks about
 * the waiting time.
 */
namespace Tamberlow.UI;

/// <summary>The page beside a list of researches: the selected one, and the button that takes it further.</summary>
public sealed class TechUpgradeTab : BaseTab
{
    public TechUpgradeSection _tectInfoSection = null!;

    /// <summary>
    /// Kept by the same rule as the section's own selection, so the click sends the research that
    /// is on display.
    /// </summary>
    VBtnTechTab? _selectVbtnTechTab;

    bool IsResting => _tectInfoSection.CooltimeWidget.bOverheated;

    public void OnResearchEvent()
    {
        var rest = User.WaittingTime.GetWaittingTime((int)WaittingTimeType.Technical);
        // No waiting entry counts as no time left. The widget is updated first, because IsResting
        // reads its state from there.
        _tectInfoSection.CooltimeWidget.UpdateTime(rest?.RemainTime ?? 0, rest is { IsWait: 1, RemainTime: > 0 });
        if (IsResting)
            _tectInfoSection.UpgradeBtn.ShowBusy(L10N.GetLang("UI_GENERAL_RESET"));
        _tectInfoSection.UpdateInfo(IsResting);
    }

    public void UpdateInfo(BaseDragButton? button)
    {
        _selectVbtnTechTab = button as VBtnTechTab ?? _selectVbtnTechTab;
        _tectInfoSection.UpdateInfo(button, IsResting);
    }

    /// <summary>A formation that was not learnt yet is grey.</summary>
    public void UpdateFormationInfo(BaseDragButton? button)
    {
        UpdateInfo(button);
        // Has to follow UpdateInfo, which greys by the lock alone. If the button is no
        // VBtnTechTab, the comparison with null is false and the colour is normal.
        _tectInfoSection.SetGrayscale((button as VBtnTechTab)?.GetTechLevel() < 1);
    }

    public override void OnClickEvent(SceneObject go)
    {
        if (go != _tectInfoSection.UpgradeBtn.Object)
            return;
        if (IsResting)
            Check.GetInstance().CheckTechTimeAcc();
        else if (_selectVbtnTechTab.IsAlive())
            Server.SendResearch.CsResearchUpgrade(_selectVbtnTechTab.GetTechIndex());
    }

    protected override void OnCreated()
    {
        this.Hear(NetworkEventDispatcher.GetInstance().ScResearchInfoEvent, OnResearchEvent);
        this.Hear(NetworkEventDispatcher.GetInstance().ScResearchUpgradeEvent, OnResearchEvent);
        this.Hear(NetworkEventDispatcher.GetInstance().ScWaittingTimeInitEvent, OnResearchEvent);
        this.Hear(NetworkEventDispatcher.GetInstance().ScWaittingTimeCompleteEvent, _ => OnResearchEvent());
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, OnResearchEvent);
        this.Hear(VTechTap.UpdateTechSelectEvent, UpdateInfo);
        _tectInfoSection.UpgradeBtn.Object.OnClick(OnClickEvent);
        _tectInfoSection.CooltimeWidget.Initialize("lb_DispatchCooltime", Tables.GetWorldConfig().ResearchTime);
        // With null and no earlier selection the section hides itself until a research is picked.
        UpdateInfo(null);
        OnResearchEvent();
    }
}
