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

    public IReadOnlyList<BaseDragButton> GetButtons() => _buttons ??= new(this);
    public int GetAvailableSlotsCount() => (dragPanels.Count + RowsFor(_waiting.Count)) * ButtonsPerRow;
    public int GetButtonsCount() => _baseDragButtonsList.Count + _waiting.Count;
    public int GetCurrentlyActiveButtonsCount() =>
        _baseDragButtonsList.Count(button => button.Enabled && button.Object.ActiveInHierarchy && !button.IsEmpty)
        + (_grid.Object.ActiveInHierarchy ? _waiting.Count(info => info != Empty && info != Hidden) : 0);
    public int GetWholeListSize() => dragPanels.Cast<MultiButtonsDragPanel_FlexibleSize>().Sum(row => row.GetCurrentHeight());
    public BaseDragButton? GetFirstItem() => GetFirstItemFromColumn(0);

    public MultiButtonsDragPanel GetLastPanel()
    {
        MakeRows(int.MaxValue);
        return dragPanels[^1];
    }

    public BaseDragButton? GetFirstItemFromColumn(int idPanel)
    {
        MakeRows(idPanel + 1);
        return idPanel < dragPanels.Count ? dragPanels[idPanel].GetButton(0) : null;
    }

    /// <summary>Adds rows for the data. <paramref name="size"/> is the number of slots, empty ones included; 0 fills the last row.</summary>
    public void CreateTab<T>(
        IReadOnlyCollection<T>? baseDataList, string DragBoxName, string PanelName, IOnClickEventHandler? baseContainer, int size = 0, bool clean = true)
    {
        Prepare();
        if (clean)
            CleanList();
        if (size == 0 && baseDataList is null or { Count: 0 })
            return;
        Fill(baseDataList ?? [], size, () => AddRow(DragBoxName, PanelName, baseContainer, _grid.Object), canWait: true);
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
        var first = GetButtonsCount();
        var canWait = parentTransform is null && newPanelsPositions is null;
        Fill(baseDataList, 0, () => AddRow(DragBoxName, PanelName, baseContainer, parentTransform ?? _grid.Object), canWait);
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
        MakeRows(int.MaxValue);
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
                _baseDragButtonsList.Add(button);
                button.Object.SetActive(true);
            }
        _grid.repositionNow = true;
        UpdateDraggablity();
        _barsAreOld = true;
    }

    /// <summary>Fills the last row's first empty slot.</summary>
    public void AddButtonToTail<T>(T info)
    {
        if (GetLastPanel().GetFirstButtonAvailable() is not { } button)
            return;
        Show(button, info);
        _baseDragButtonsList.Add(button);
    }

    /// <summary>Shows other data on the buttons that exist. Those left over become empty slots or disappear.</summary>
    public void Override<T>(IReadOnlyCollection<T> baseDataList, bool emptyOrDisable)
    {
        var made = dragPanels.Count * ButtonsPerRow;
        if (!HasRoomFor(baseDataList.Count, 0))
            return;
        Await(baseDataList.Skip(made), emptyOrDisable ? Empty : Hidden);
        Refill([.. baseDataList.Take(made)], 0, emptyOrDisable);
    }

    /// <summary>Does so from a row on and returns the row where the next data may begin.</summary>
    public int Override<T>(IReadOnlyCollection<T> baseDataList, int panelIdx, bool emptyOrDisable)
    {
        MakeRows(int.MaxValue);
        return HasRoomFor(baseDataList.Count, panelIdx) ? Refill(baseDataList, panelIdx, emptyOrDisable) : 0;
    }

    bool HasRoomFor(int count, int firstRow)
    {
        if (GetAvailableSlotsCount() - firstRow * ButtonsPerRow >= count)
            return true;
        Log.Error($"Not enough slots {count} / {GetAvailableSlotsCount()}");
        return false;
    }

    /// <summary>Fills the rows that are there.</summary>
    int Refill<T>(IReadOnlyCollection<T> baseDataList, int panelIdx, bool emptyOrDisable)
    {
        var slot = panelIdx * ButtonsPerRow;
        foreach (var info in baseDataList)
        {
            var (row, button) = SlotAt(slot++);
            row.Object.SetActive(true);
            button!.Object.SetActive(true);
            Show(button, info);
        }
        var next = slot / ButtonsPerRow;
        for (; slot < dragPanels.Count * ButtonsPerRow; slot++)
            EmptySlot(slot, emptyOrDisable);
        Reposition();
        return next < dragPanels.Count && dragPanels[next].ActiveBtnCount > 0 ? next + 1 : next;
    }

    /// <summary>Drops the button that shows something from the list; its object stays.</summary>
    public void RemovePanel(object id)
    {
        if (GetButtons().FirstOrDefault(button => button.IsSame(id)) is { } button)
            _baseDragButtonsList.Remove(button);
    }

    /// <summary>Hides the rows that do not lie wholly within the first slots.</summary>
    public void ClipToSize(int size)
    {
        Await([.. _waiting.Take(Math.Max(0, size / ButtonsPerRow - dragPanels.Count) * ButtonsPerRow)], Hidden);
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
        _waiting.Clear();
        TellLength();
    }

    void Show<T>(BaseDragButton button, T info)
    {
        button.UpdateGeneralInfo(info!);
        Completed?.Invoke(button);
        MarkSelected(button);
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
