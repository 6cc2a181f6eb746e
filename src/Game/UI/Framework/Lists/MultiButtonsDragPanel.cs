using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// A row of a list with a fixed number of buttons. The row feels the pointer, finds the button below it and passes that
/// one on.
/// </summary>
public class MultiButtonsDragPanel : Component
{
    public const string RowFolder = "Prefabs/UI_Prefabs/DynamicButtonList/";

    /// <summary>The template's own buttons.</summary>
    public List<BaseDragButton> buttons = [];

    /// <summary>When there are any, these areas are tested instead of the buttons, such as a button within a row.</summary>
    public List<BoxCollider> buttonsCollider = [];

    /// <summary>Where the buttons stand.</summary>
    public List<Vector2> layout = [];

    protected readonly List<BaseDragButton> addedButtons = [];
    protected int numberOfButtons;
    protected BoxCollider? boxCol;

    /// <summary>What the pointer went down on, or rests on: it hears of the end, too, wherever that is.</summary>
    BoxCollider? _held;

    public IOnClickEventHandler? BaseContainer { get; set; }

    public int CurrentBtnCount => addedButtons.Count;
    public int ActiveBtnCount => addedButtons.Count(button => button.Object.ActiveSelf);

    /// <summary>Makes a row from its template and names it by its place in the list.</summary>
    public static MultiButtonsDragPanel GetNewDragPanel(
        int idx, string prefabName, string name, IOnClickEventHandler? baseContainer, SceneObject? grid, List<Vector2>? buttonsLayout)
    {
        var row = Prefabs.Create<MultiButtonsDragPanel>($"{RowFolder}{prefabName}.prefab", grid);
        L10N.SetLang(row.Object, false);
        row.Initialize(row.layout.Count, buttonsLayout);
        row.BaseContainer = baseContainer;
        if (grid is not null)
        {
            row.Object.Scale = Vector3.One;
            row.Object.Position = new Vector3(0, 0, -1);
        }
        row.Object.Name = $"{name}{idx}";
        return row;
    }

    public void Initialize(int _numberOfButtons, List<Vector2>? _layout)
    {
        layout = _layout ?? layout;
        boxCol = Object.Get<BoxCollider>() ?? Object.Add<BoxCollider>();
        addedButtons.Clear();
        numberOfButtons = buttons.Count > 0 ? buttons.Count : _numberOfButtons;
        buttons.ForEach(button => AddButton(button, dontChangePosition: true));
        foreach (var area in buttonsCollider)
        {
            area.Object.OnClick(OnClickEvent);
            area.Object.OnPress(OnPressEvent);
        }
    }

    /// <summary>Takes over buttons that stand where they should, and their common object if they have one.</summary>
    public void SetButtons(SceneObject? baseBtn, BaseDragButton[] buttonArray)
    {
        foreach (var button in buttonArray)
            AddButton(button, dontChangePosition: true);
        if (layout.Count == 0)
            layout = [Vector2.Zero];
        if (baseBtn is null)
            return;
        baseBtn.SetParent(Object);
        baseBtn.Position = new Vector3(layout[0], 0);
    }

    public virtual bool AddButton(BaseDragButton button, bool dontChangePosition)
    {
        var index = addedButtons.Count;
        if (!dontChangePosition && index >= numberOfButtons)
            return false;
        button.DragPanel = this;
        button.Object.OnClick(OnClickEvent);
        button.Object.OnPress(OnPressEvent);
        if (!dontChangePosition)
            PutInSlot(button, index);
        addedButtons.Add(button);
        if (buttonsCollider.Count == 0)
            SortByDepth();
        return true;
    }

    public void RemoveButton(BaseDragButton button, bool delete)
    {
        addedButtons.Remove(button);
        if (delete)
            button.Object.Destroy();
    }

    public void Clear() => addedButtons.Clear();

    public BaseDragButton? GetButton(int idx) => idx >= 0 && idx < addedButtons.Count ? addedButtons[idx] : null;

    public BaseDragButton? GetFirstButtonAvailable() => addedButtons.Find(button => button.IsEmpty);

    public virtual Vector2 GetCurrentSize() =>
        new(buttons.Sum(button => button.GetButtonWidth()), buttons.Sum(button => button.GetButtonHeight()));

    /// <summary>Whether the pointer is on an area somewhere below the row.</summary>
    public bool IsCollision(SceneObject area, Vector3 size, Vector3 center)
    {
        if (!area.ActiveInHierarchy || Camera.Main is not { } camera)
            return false;
        var place = Vector2.Zero;
        for (var below = area; below is not null && below != Object; below = below.Parent)
            place += new Vector2(below.Position.X, below.Position.Y);
        var pointer = Object.ToLocal(camera.ToWorld(Input.Pointer));
        var x = pointer.X - center.X - place.X;
        var y = pointer.Y - center.Y - place.Y;
        var halfWidth = size.X * area.Scale.X / 2;
        var halfHeight = size.Y * area.Scale.Y / 2;
        return x > -halfWidth && x <= halfWidth && y > -halfHeight && y <= halfHeight;
    }

    public void OnClickEvent(SceneObject go)
    {
        if (BaseContainer is { } handler && Targets().FirstOrDefault(IsHit) is { } hit)
            handler.OnClickEvent(hit.Object);
    }

    /// <summary>Each area before the one that is hit sends a press without a button, which handlers pass over.</summary>
    public void OnPressEvent(SceneObject go, bool press)
    {
        if (BaseContainer is not { } handler)
            return;
        var left = press ? null : _held;
        _held = null;
        foreach (var target in Targets())
        {
            var isHit = left is null ? IsHit(target) : target == left;
            handler.OnPressEvent(isHit ? target.Object : buttonsCollider.Count > 0 ? Object : null, press);
            if (!isHit)
                continue;
            _held = press ? target : null;
            return;
        }
    }

    protected override void OnCreated()
    {
        Object.OnClick(OnClickEvent);
        Object.OnPress(OnPressEvent);
    }

    protected void PutInSlot(BaseDragButton button, Vector2 slot)
    {
        button.Object.SetParent(Object);
        button.Object.Position = new Vector3(slot, button.Object.Position.Z);
    }

    static bool IsUsable(BoxCollider? area) => area is { Enabled: true, Object.ActiveInHierarchy: true };

    bool IsHit(BoxCollider area) => IsCollision(area.Object, area.Size, area.Center);

    IEnumerable<BoxCollider> Targets() => buttonsCollider.Count > 0
        ? buttonsCollider.Where(IsUsable)
        : addedButtons.Where(button => !button.IsEmpty).Select(button => button.Object.Get<BoxCollider>()!).Where(IsUsable);

    void PutInSlot(BaseDragButton button, int index)
    {
        PutInSlot(button, layout[index]);
        if (button.Object.Get<BoxCollider>() is { } area)
            area.Center = area.Center with { Z = MathF.Abs(button.Object.Position.Z) + MathF.Abs(area.Center.Z) };
    }

    /// <summary>Buttons in front are asked first; those of one depth keep their order.</summary>
    void SortByDepth()
    {
        if (addedButtons.TrueForAll(button => Depth(button) == Depth(addedButtons[0])))
            return;
        var sorted = addedButtons.OrderBy(Depth).ToArray();
        addedButtons.Clear();
        addedButtons.AddRange(sorted);

        static int Depth(BaseDragButton button) => (int)(button.Object.Get<BoxCollider>()?.Center.Z ?? 0);
    }
}
