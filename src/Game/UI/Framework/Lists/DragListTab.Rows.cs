using System.Collections;

namespace Tamberlow.UI;

// A long list opens with the rows that its window shows. The others follow below it, a few in each frame, or at once when
// somebody scrolls to them or asks for their buttons.
public partial class DragListTab
{
    const int RowsInAFrame = 2;

    /// <summary>Stand for slots without data: one that is shown empty, and one that is not shown.</summary>
    static readonly object Empty = new(), Hidden = new();

    /// <summary>What the buttons that are still to come will show.</summary>
    readonly Queue<object?> _waiting = [];
    Func<MultiButtonsDragPanel> _nextRow = null!;
    ButtonView? _buttons;

    /// <summary>Completes a button whenever it shows something, for a page that tells more than the button knows.</summary>
    public Action<BaseDragButton>? Completed { get; set; }

    /// <summary>Those that there are so far; <see cref="Completed"/> hears of the others.</summary>
    public IEnumerable<BaseDragButton> ButtonsSoFar => _baseDragButtonsList;

    int RowsFor(int slots) => (slots + ButtonsPerRow - 1) / ButtonsPerRow;

    /// <summary>The rows to come that will be seen.</summary>
    int WaitingRows => RowsFor(_waiting.Count(static info => info != Hidden));

    /// <summary>Whether the rows stand below each other and are all of one height.</summary>
    bool IsColumn => IsVertical && _drag.Panel is not null && _grid.Object.Parent == _drag.Object && _grid.GetType() == typeof(Grid)
        && _grid is { arrangement: Arrangement.Vertical, maxPerLine: < 1, sorted: false, bottomToTopMode: false, cellHeight: > 0 };

    /// <summary>How many rows reach from the first one beyond the lower edge of the window.</summary>
    int RowsInSight => (int)MathF.Ceiling((_grid.Object.Position.Y + _grid.cellHeight / 2 - _drag.Window.Y) / _grid.cellHeight) + 1;

    void Fill<T>(IReadOnlyCollection<T> data, int size, Func<MultiButtonsDragPanel> nextRow, bool canWait)
    {
        MakeRows(int.MaxValue);
        _nextRow = nextRow;
        var row = nextRow();
        foreach (var info in data)
            _waiting.Enqueue(info);
        for (var slot = data.Count; size > 0 ? slot < size : slot % row.CurrentBtnCount > 0; slot++)
            _waiting.Enqueue(Empty);
        Fill(row);
        MakeRows(canWait && IsColumn && row.CurrentBtnCount == ButtonsPerRow ? RowsInSight : int.MaxValue);
    }

    /// <summary>Makes rows until there are so many, or no more to make.</summary>
    void MakeRows(int count)
    {
        while (_waiting.Count > 0 && dragPanels.Count < count)
        {
            var above = dragPanels[^1].Object.Position;
            Fill(_nextRow());
            dragPanels[^1].Object.MoveTo(above.X, above.Y - _grid.cellHeight); // whoever asked for it may point at it before the grid has its frame
            _grid.repositionNow = true;
        }
        TellLength();
    }

    void TellLength() => _drag.LengthToCome = WaitingRows * _grid.cellHeight;

    void Fill(MultiButtonsDragPanel row)
    {
        if (_waiting.Peek() == Hidden)
            row.Object.SetActive(false);
        for (var place = 0; _waiting.Count > 0 && (place < row.CurrentBtnCount || place == 0); place++)
        {
            var (button, info) = (row.GetButton(place)!, _waiting.Dequeue());
            if (info == Empty || info == Hidden)
                button.SetEmptySlot();
            else
                Show(button, info);
            if (info == Hidden)
                button.Object.SetActive(false);
            _baseDragButtonsList.Add(button);
        }
    }

    /// <summary>Has the slots to come show other data, and what is given for those left over.</summary>
    void Await<T>(IEnumerable<T> data, object rest)
    {
        var slots = _waiting.Count;
        _waiting.Clear();
        foreach (var info in data)
            _waiting.Enqueue(info);
        while (_waiting.Count < slots)
            _waiting.Enqueue(rest);
        TellLength();
    }

    void MakeRowsInTime()
    {
        if (_waiting.Count == 0 || _waiting.Peek() == Hidden)
            return;
        MakeRows(Math.Max(RowsInSight, dragPanels.Count + RowsInAFrame));
        _grid.Reposition();
    }

    /// <summary>All buttons; whoever comes to one that is not there yet has it made.</summary>
    sealed class ButtonView(DragListTab list) : IReadOnlyList<BaseDragButton>
    {
        public int Count => list.GetButtonsCount();

        public BaseDragButton this[int index]
        {
            get
            {
                while (index >= list._baseDragButtonsList.Count && list._waiting.Count > 0)
                    list.MakeRows(list.dragPanels.Count + 1);
                return list._baseDragButtonsList[index];
            }
        }

        public IEnumerator<BaseDragButton> GetEnumerator()
        {
            for (var i = 0; i < Count; i++)
                yield return this[i];
        }

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }
}
