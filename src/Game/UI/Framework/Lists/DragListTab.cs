using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// A page with a scrolling list. Data goes in, rows of buttons come out: <c>CreateTab(heroes, "BtnHero", "row", this)</c>.
/// </summary>
public partial class DragListTab : BaseTab
{
    /// <summary>The rows' parent, which puts them in place.</summary>
    public Grid _grid = null!;
    public ScrollView _drag = null!;

    /// <summary>Length added to the rows' when it is decided whether the list scrolls.</summary>
    public int additionalSizeForDrag;
    public bool _alwaysEnableDrag;

    protected readonly List<MultiButtonsDragPanel> dragPanels = [];
    protected readonly List<BaseDragButton> _baseDragButtonsList = [];

    Vector4 _startClip;
    int _startY;
    float _targetY;
    bool _prepared, _barsAreOld;

    public Action? OnDragStartedEvent { get; set; }
    public Action? OnDragFinishedEvent { get; set; }

    public bool IsDragging { get; private set; }
    public bool IsDragEnabled => _drag.Enabled;

    bool IsVertical => _drag.DragFactor.Y > 0;
    int ButtonsPerRow => dragPanels.Count == 0 ? 1 : dragPanels[0].CurrentBtnCount;

    public IReadOnlyList<BaseDragButton> GetButtons() => _baseDragButtonsList;
    public int GetAvailableSlotsCount() => dragPanels.Count * ButtonsPerRow;
    public int GetButtonsCount() => _baseDragButtonsList.Count;
    public int GetCurrentlyActiveButtonsCount() =>
        _baseDragButtonsList.Count(button => button.Enabled && button.Object.ActiveInHierarchy && !button.IsEmpty);
    public int GetWholeListSize() => dragPanels.Cast<MultiButtonsDragPanel_FlexibleSize>().Sum(row => row.GetCurrentHeight());
    public MultiButtonsDragPanel GetLastPanel() => dragPanels[^1];
    public BaseDragButton? GetFirstItem() => GetFirstItemFromColumn(0);
    public BaseDragButton? GetFirstItemFromColumn(int idPanel) => idPanel < dragPanels.Count ? dragPanels[idPanel].GetButton(0) : null;

    /// <summary>Adds rows for the data. <paramref name="size"/> is the number of slots, empty ones included; 0 fills the last row.</summary>
    public void CreateTab<T>(
        IReadOnlyCollection<T>? baseDataList, string DragBoxName, string PanelName, IOnClickEventHandler? baseContainer, int size = 0, bool clean = true)
    {
        Prepare();
        if (clean)
            CleanList();
        if (size == 0 && baseDataList is null or { Count: 0 })
            return;
        Fill(baseDataList ?? [], size, () => AddRow(DragBoxName, PanelName, baseContainer, _grid.Object));
        Reposition();
    }

    /// <summary>Adds rows behind those that exist, or under another parent and at given places.</summary>
    public void Append<T>(
        IReadOnlyCollection<T>? baseDataList, string DragBoxName, string PanelName, IOnClickEventHandler? baseContainer,
        SceneObject? parentTransform = null, Vector3[]? newPanelsPositions = null)
    {
        if (baseDataList is null or { Count: 0 })
            return;
        Prepare();
        var first = _baseDragButtonsList.Count;
        Fill(baseDataList, 0, () => AddRow(DragBoxName, PanelName, baseContainer, parentTransform ?? _grid.Object));
        if (newPanelsPositions is not null)
            foreach (var (button, i) in _baseDragButtonsList.Skip(first).Take(baseDataList.Count).Select((button, i) => (button, i)))
                button.Object.WorldPosition = newPanelsPositions[i % ButtonsPerRow];
        Reposition();
    }

    /// <summary>Shows exactly this data, on the buttons that exist and on new ones where they are too few.</summary>
    public void ShowAll<T>(IReadOnlyCollection<T> data, string DragBoxName, string PanelName, IOnClickEventHandler? baseContainer)
    {
        var slots = GetAvailableSlotsCount();
        Override([.. data.Take(slots)], emptyOrDisable: false);
        Append([.. data.Skip(slots)], DragBoxName, PanelName, baseContainer);
    }

    /// <summary>Adds a row that the caller has made, with as many lines as the data needs.</summary>
    public void AddCustomPanel<T>(IReadOnlyCollection<T> baseDataList, MultiButtonsDragPanel_FlexibleSize addedPanel, string btnPrefabName, bool clean)
    {
        Prepare();
        if (clean)
            CleanList();
        addedPanel.Object.SetParent(_grid.Object);
        addedPanel.Object.Scale = Vector3.One;
        dragPanels.Add(addedPanel);
        while (addedPanel.CurrentBtnCount < baseDataList.Count)
            addedPanel.Expand(btnPrefabName);
        foreach (var (info, i) in baseDataList.Select((info, i) => (info, i)))
            if (addedPanel.GetButton(i) is { } button)
            {
                Show(button, info);
                button.Object.SetActive(true);
            }
        _grid.repositionNow = true;
        UpdateDraggablity();
        _barsAreOld = true;
    }

    /// <summary>Fills the last row's first empty slot.</summary>
    public void AddButtonToTail<T>(T info)
    {
        if (GetLastPanel().GetFirstButtonAvailable() is { } button)
            Show(button, info);
    }

    /// <summary>Shows other data on the buttons that exist. Those left over become empty slots or disappear.</summary>
    public void Override<T>(IReadOnlyCollection<T> baseDataList, bool emptyOrDisable) => Override(baseDataList, 0, emptyOrDisable);

    /// <summary>Does so from a row on and returns the row where the next data may begin.</summary>
    public int Override<T>(IReadOnlyCollection<T> baseDataList, int panelIdx, bool emptyOrDisable)
    {
        if (GetAvailableSlotsCount() - panelIdx * ButtonsPerRow < baseDataList.Count)
        {
            Log.Error($"Not enough slots {baseDataList.Count} / {GetAvailableSlotsCount()}");
            return 0;
        }
        var slot = panelIdx * ButtonsPerRow;
        foreach (var info in baseDataList)
        {
            var (row, button) = SlotAt(slot);
            row.Object.SetActive(true);
            button!.Object.SetActive(true);
            button.UpdateGeneralInfo(info!);
            MarkSelected(button);
            slot++;
        }
        var next = slot / ButtonsPerRow;
        for (; slot < GetAvailableSlotsCount(); slot++)
            EmptySlot(slot, emptyOrDisable);
        Reposition();
        return next < dragPanels.Count && dragPanels[next].ActiveBtnCount > 0 ? next + 1 : next;
    }

    /// <summary>Drops the button that shows something from the list; its object stays.</summary>
    public void RemovePanel(object id)
    {
        if (_baseDragButtonsList.Find(button => button.IsSame(id)) is { } button)
            _baseDragButtonsList.Remove(button);
    }

    /// <summary>Hides the rows that do not lie wholly within the first slots.</summary>
    public void ClipToSize(int size)
    {
        for (var i = 0; i < dragPanels.Count; i++)
            if (size < (i + 1) * ButtonsPerRow)
                dragPanels[i].Object.SetActive(false);
    }

    public void CleanList()
    {
        foreach (var row in dragPanels)
            row.Object.Destroy();
        dragPanels.Clear();
        _baseDragButtonsList.Clear();
    }

    void Fill<T>(IReadOnlyCollection<T> data, int size, Func<MultiButtonsDragPanel> nextRow)
    {
        var row = nextRow();
        var position = 0;
        foreach (var info in data)
            Show(NextButton(), info);
        for (var empty = size > 0 ? size - data.Count : row.CurrentBtnCount - position; empty > 0; empty--)
        {
            var button = NextButton();
            button.SetEmptySlot();
            _baseDragButtonsList.Add(button);
        }

        BaseDragButton NextButton()
        {
            if (row.GetButton(position) is null)
            {
                row = nextRow();
                position = 0;
            }
            var button = row.GetButton(position)!;
            position++;
            return button;
        }
    }

    void Show<T>(BaseDragButton button, T info)
    {
        button.UpdateGeneralInfo(info!);
        MarkSelected(button);
        _baseDragButtonsList.Add(button);
    }

    MultiButtonsDragPanel AddRow(string template, string name, IOnClickEventHandler? handler, SceneObject parent)
    {
        var row = MultiButtonsDragPanel.GetNewDragPanel(dragPanels.Count, template, name, handler, parent, null);
        dragPanels.Add(row);
        return row;
    }

    (MultiButtonsDragPanel Row, BaseDragButton? Button) SlotAt(int slot)
    {
        var row = dragPanels[slot / ButtonsPerRow];
        return (row, row.GetButton(slot % ButtonsPerRow));
    }

    void EmptySlot(int slot, bool keepSlot)
    {
        var (row, button) = SlotAt(slot);
        if (keepSlot)
        {
            row.Object.SetActive(true);
            button?.SetEmptySlot();
            return;
        }
        button?.Object.SetActive(false);
        if (row.ActiveBtnCount == 0)
            row.Object.SetActive(false);
    }

    void Reposition()
    {
        _grid.repositionNow = true;
        _grid.Reposition();
        UpdateDraggablity();
        _barsAreOld = true;
    }
}
