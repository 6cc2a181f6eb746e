/*
 * Builds a row from a prefab, fills its decoration and lets it grow line by line. Expand creates
 * hidden buttons and hands them to AddButton, which finds each one's place from the number of
 * buttons already added. The layout list holds the places of a single line and so also fixes how
 * many buttons a line has. GetCurrentHeight adds up the lines and resizes the touch area on the
 * way, so it has to be asked again after the row has grown.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A row that grows by lines of buttons and knows its own height.</summary>
public sealed class MultiButtonsDragPanel_FlexibleSize : MultiButtonsDragPanel
{
    /// <summary>The height of what stands above the lines.</summary>
    public int defaultDecoSize;

    /// <summary>Labels and sprites that get the texts and sprite names of the row.</summary>
    public Widget[] decoration = [];
    public HelperLabelWithIcon? labelIcon;

    /// <summary>
    /// At least 1, so that the divisions below also work with an empty layout.
    /// </summary>
    int ButtonsPerLine => Math.Max(layout.Count, 1);

    public static MultiButtonsDragPanel_FlexibleSize GetNewDragPanel(
        string prefabName, string name, string[] textForDecoration, IOnClickEventHandler? baseContainer, List<Vector2>? layout = null)
    {
        var row = Prefabs.Create<MultiButtonsDragPanel_FlexibleSize>($"{RowFolder}{prefabName}.prefab", null);
        row.Initialize(0, layout);
        row.BaseContainer = baseContainer;
        // Zip stops at the shorter of the two, so surplus texts or widgets are left alone.
        foreach (var (widget, text) in row.decoration.Zip(textForDecoration))
        {
            (widget as Label)?.Text = text;
            (widget as Sprite)?.SpriteName = text;
        }
        row.Object.Name = name;
        return row;
    }

    /// <summary>Adds a line of hidden buttons.</summary>
    public void Expand(string btnPrefabName)
    {
        if (layout.Count == 0)
            layout = [Vector2.Zero];
        // Raised before the buttons are added, because AddButton refuses a slot that is not below
        // this number.
        numberOfButtons += layout.Count;
        for (var i = 0; i < layout.Count; i++)
        {
            var button = Prefabs.Create<BaseDragButton>($"{RowFolder}{btnPrefabName}.prefab", Object);
            button.Object.SetActive(false);
            AddButton(button, dontChangePosition: false);
        }
    }

    public override bool AddButton(BaseDragButton button, bool dontChangePosition)
    {
        var (line, slot) = Math.DivRem(addedButtons.Count, ButtonsPerLine);
        if (!dontChangePosition && slot >= numberOfButtons)
            return false;
        button.DragPanel = this;
        var place = layout.Count == 0 ? Vector2.Zero : layout[slot];
        PutInSlot(button, place - new Vector2(0, line * button.GetButtonHeight()));
        addedButtons.Add(button);
        return true;
    }

    /// <summary>The height of the lines and what stands above them; the touch area follows it.</summary>
    public int GetCurrentHeight()
    {
        if (addedButtons.Count == 0)
            return defaultDecoSize;
        // Lines that have been begun count in full: 4 buttons at 3 a line give (4 - 1) / 3 + 1 =
        // 2.
        var lines = Math.Min(numberOfButtons / ButtonsPerLine, (addedButtons.Count - 1) / ButtonsPerLine + 1);
        // The first button of a line stands for the height of the whole line.
        var height = Enumerable.Range(0, lines).Sum(line => addedButtons[line * ButtonsPerLine].GetButtonHeight());
        if (boxCol is not null)
        {
            boxCol.Size = boxCol.Size with { Y = height + 2 * defaultDecoSize };
            // A height of 200 and a decoration of 40 give a size of 280 around -60, which reaches
            // from 80 down to -200.
            boxCol.Center = boxCol.Center with { Y = defaultDecoSize + -height / 2 };
        }
        return height + defaultDecoSize;
    }

    public override Vector2 GetCurrentSize() => new(0, GetCurrentHeight());

    public void SetHelperLabel(string icon, string text) => labelIcon?.Setup(text, icon);
}
