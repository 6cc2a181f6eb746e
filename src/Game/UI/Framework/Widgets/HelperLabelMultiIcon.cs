namespace Tamberlow.UI;

/// <summary>A row of texts and icons, aligned as a whole; a pressed icon tells what it stands for.</summary>
public sealed class HelperLabelMultiIcon : Component
{
    public WidgetIntPair[] assetsArray = [];

    /// <summary>The row's parent, which is moved to align it.</summary>
    public SceneObject centeredOffset = null!;
    public TextAlignment alignment = TextAlignment.Center;

    public sealed class WidgetIntPair
    {
        public Widget widget = null!;

        /// <summary>The gap behind it.</summary>
        public float margin;

        internal ResourceTemplate? config;
    }

    /// <summary>Fills the row in its own order, or takes the next text for each true flag and the next icon for each false one.</summary>
    public WidgetIntPair[] Set(string[] texts, string[] icons, bool[]? order = null)
    {
        if (order is null)
            return LayOut(texts, icons, assetsArray);
        if (order.Count(isText => isText) != texts.Length || order.Count(isText => !isText) != icons.Length)
            Log.Error($"{Object.Path}: {order.Length} places do not fit {texts.Length} texts and {icons.Length} icons.");
        var labels = new Queue<WidgetIntPair>(assetsArray.Where(slot => slot.widget is Label));
        var sprites = new Queue<WidgetIntPair>(assetsArray.Where(slot => slot.widget is Sprite));
        WidgetIntPair[] slots = [.. order.Select(isText => (isText ? labels : sprites).Dequeue())];
        Array.ForEach(assetsArray, Hide);
        return LayOut(texts, icons, slots);
    }

    public void SetByTypes(string[] texts, AllResourceType[] types, bool[]? order = null)
    {
        var templates = types.Select(type => ResourceTemplateConfig.Instance.Get(type) ?? new ResourceTemplate()).ToArray();
        var slots = Set(texts, [.. templates.Select(template => template.IconSprite_Name)], order);
        var shown = slots.Where(slot => slot.widget is Sprite && Place(slot).ActiveSelf);
        foreach (var (slot, template) in shown.Zip(templates))
            slot.config = template;
    }

    protected override void OnCreated()
    {
        foreach (var slot in assetsArray)
            slot.widget.Object.OnPress(OnPressEvent);
    }

    WidgetIntPair[] LayOut(string[] texts, string[] icons, WidgetIntPair[] slots)
    {
        Array.ForEach(slots, Hide);
        var x = 0f;
        var text = 0;
        var icon = 0;
        foreach (var slot in slots)
        {
            if (slot.widget is Label label && text < texts.Length)
            {
                label.Text = texts[text];
                text++;
            }
            else if (slot.widget is Sprite sprite && icon < icons.Length)
            {
                sprite.SpriteName = icons[icon];
                icon++;
            }
            else
                continue;
            var place = Place(slot);
            place.SetActive(true);
            slot.widget.Object.SetActive(true);
            place.MoveTo(x);
            x += Advance(slot.widget) + slot.margin;
        }
        centeredOffset.MoveTo(-x * alignment switch { TextAlignment.Left => 0, TextAlignment.Right => 1, _ => 0.5f });
        return slots;
    }

    /// <summary>What is shown, hidden and moved: the widget with whatever lies around it in a parent of its own.</summary>
    SceneObject Place(WidgetIntPair slot)
    {
        var own = slot.widget.Object;
        return own.Parent is { } parent && parent != Object && parent != centeredOffset ? parent : own;
    }

    void Hide(WidgetIntPair slot) => Place(slot).SetActive(false);

    static float Advance(Widget widget) => widget.Width() * (widget.Pivot.Share() switch { 0 => 1, 0.5f => 0.5f, _ => 2 });

    void OnPressEvent(SceneObject go, bool pressed)
    {
        if (go.GetAbove<GeneralResourceCounterBase>() is not null)
            return;
        var slot = Array.Find(assetsArray, slot => slot.widget.Object == go);
        if (slot?.config is { } config)
            SimpleDescPopup.Press(go, pressed, CommonUtil.GetResourceDesc(config.ResourceTypeID, -1));
    }
}
