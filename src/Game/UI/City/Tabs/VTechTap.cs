/*
 * Lists the researches of one kind and tells listeners which one is selected. Initialize picks the
 * kind from the tab's index, builds the list and selects its first entry. Every selection, and
 * every change in the data, is announced through UpdateTechSelectEvent, to which the detail page
 * listens. Research data is requested on the first frame if it is not loaded yet, and the reply
 * redraws the list.
 */
namespace Tamberlow.UI;

/// <summary>The laboratory's list of researches of one kind; the page beside it shows the selected one.</summary>
public sealed class VTechTap : BaseTab
{
    /// <summary>
    /// The values follow the order of the tabs, not the research types in the table, which Kinds
    /// translates.
    /// </summary>
    public enum HandleTechType
    {
        None = 0, FORMATION = 1, TECH = 2, ADVANCED_TECH = 3,
    }

    /// <summary>By kind: the type in the table of researches, and the tab's name.</summary>
    static readonly Dictionary<HandleTechType, (int Research, string Tab)> Kinds = new()
    {
        [HandleTechType.FORMATION] = (3, "UI_MENU_FORM"),
        [HandleTechType.TECH] = (1, "UI_MENU_TECH"),
        [HandleTechType.ADVANCED_TECH] = (2, "UI_MENU_TECHADV"),
    };

    public DragListTab _dragListTab = null!;
    public FirstReply _reply = null!;

    HandleTechType _currentTechType;

    /// <summary>Another research is selected, or the selected one has changed.</summary>
    public static News<Action<BaseDragButton?>> UpdateTechSelectEvent { get; } = new();

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        // Tab 3 gives kind 2, TECH, which Kinds maps to research type 1. With any other index the
        // earlier kind stays.
        if (tabInfo.Idx is >= 2 and <= 4)
            _currentTechType = (HandleTechType)(tabInfo.Idx - 1);
        // The list must exist before its first entry can be brought into view.
        Reset();
        _dragListTab.FocusToFirstItem();
    }

    /// <summary>The page beside the list is there by now.</summary>
    public override void OnTabOpen() => OnItemSelectEventAction(_dragListTab.SelectedButton!);

    public void Reset()
    {
        _dragListTab.CreateTab(GetCurrentTechs(), "DraggableBox_Research", "btnTech", this);
        // An empty list gives null here, and listeners are then told that nothing is selected.
        Select(_dragListTab.GetFirstItem() as VBtnTechTab);
    }

    /// <summary>
    /// Kind None has no entry in Kinds and so yields an empty list; researches with a MaxLevel of 0
    /// are left out.
    /// </summary>
    public List<VoGdResearch> GetCurrentTechs() => Tables.GetResearchData().FindAll(research =>
        Kinds.TryGetValue(_currentTechType, out var kind) && research.EResearchTypeID == kind.Research && research.MaxLevel > 0);

    public override void OnBuildingLevelUp(int buildingIndex)
    {
        if (buildingIndex == (int)BuildingIdx.Lab)
            RefreshInfo();
    }

    public override void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        // Clicks on anything but a research button make the sound and change nothing.
        if (go.Get<VBtnTechTab>() is { } button)
            Select(button);
    }

    public override void OnItemSelectEventAction(BaseDragButton selected) => UpdateTechSelectEvent.Listeners?.Invoke(selected);

    protected override void OnCreated()
    {
        this.Hear(NetworkEventDispatcher.GetInstance().ScResearchInfoEvent, ScResearchEvent);
        this.Hear(NetworkEventDispatcher.GetInstance().ScResearchUpgradeEvent, OnResearched);
    }

    /// <summary>By now it is known which researches are shown.</summary>
    protected override void OnFirstFrame()
    {
        // Data loaded earlier is shown at once, by the same path as a reply from the server.
        if (Tables.isResearchLoadComp)
            ScResearchEvent();
        else
            _reply.Ask(Server.SendResearch.CsResearchInfo);
    }

    void OnResearched()
    {
        AudioManager.Instance.PlayUISound(Object, "Research_Done");
        ScResearchEvent();
    }

    void ScResearchEvent()
    {
        // Ends the wait for the first reply, also when the data was there from the start.
        _reply.Show(isThereAnything: true);
        RefreshInfo();
        // Opening the list counts as having seen it, so the badge of this kind is reported; None
        // has no badge.
        if (Kinds.TryGetValue(_currentTechType, out var kind))
            Server.SendPlayer.CsBuildingUiNotification(kind.Tab);
    }

    void RefreshInfo()
    {
        // An empty list has no buttons to update, but listeners are told in either case, as the
        // selected research itself may have changed.
        if (_dragListTab.GetButtonsCount() > 0)
            _dragListTab.Override(GetCurrentTechs(), emptyOrDisable: false);
        UpdateTechSelectEvent.Listeners?.Invoke(_dragListTab.SelectedButton);
    }

    void Select(VBtnTechTab? button)
    {
        // The list marks the button before the news goes out, so listeners that ask for the
        // selection find the new one.
        _dragListTab.Select(button);
        UpdateTechSelectEvent.Listeners?.Invoke(button);
    }
}
