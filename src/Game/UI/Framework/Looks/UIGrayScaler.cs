/*
 * Writes grey scale, brightness, colour or a template to the widgets below an object, in two ways.
 * The static methods look the widgets up anew at each call. The component passes its calls to a
 * UIGrayScalerSerialized, which keeps the list that it has once collected, so widgets that join
 * the target later are not reached through it.
 */
namespace Tamberlow.UI;

/// <summary>Greys, dims or tints everything below an object.</summary>
public sealed class UIGrayScaler : Component
{
    public UIGrayScalerSerialized data = new();

    public static void SetGrayScaled(SceneObject root, float grayScale, float brightness) =>
        SetGrayScaled(root, grayScale, brightness, []);

    /// <summary>Leaves alone what bears one of the names.</summary>
    public static void SetGrayScaled(SceneObject root, float grayScale, float brightness, string[] exceptions)
    {
        // Only the widget's own name counts: what lies below an excepted object is still changed
        // unless it is named too.
        foreach (var widget in root.GetAllBelow<Widget>())
            if (!exceptions.Contains(widget.Object.Name))
            {
                widget.grayScale = grayScale;
                widget.brightness = brightness;
            }
    }

    public static void ApplyColorTint(SceneObject root, Color color)
    {
        foreach (var widget in root.GetAllBelow<Widget>())
            widget.Color = color;
    }

    /// <summary>Gives the look to pictures and a plain colour to texts.</summary>
    public static void ApplyColorScheme(SceneObject root, ColorTemplate template, Color labelColor)
    {
        foreach (var widget in root.GetAllBelow<Widget>())
            if (widget is Label)
                widget.Color = labelColor;
            else
                widget.colorConfig = template;
    }

    public void Initialize()
    {
        // The target must stand before the widgets are collected, since without one the list stays
        // empty.
        data.target ??= Object;
        data.Initialize();
    }

    public void GrayScale()
    {
        Initialize();
        data.GrayScale();
    }

    public void RevertGrayScale()
    {
        Initialize();
        data.RevertGrayScale();
    }

    public void ApplyColorScheme()
    {
        Initialize();
        data.ApplyColorScheme();
    }
}

/// <summary>The same as a field of a screen; the widgets are collected once, at the first use.</summary>
public sealed class UIGrayScalerSerialized
{
    public bool includeHiddenObjects = true;
    public ColorTemplate colorConfig = new();
    public List<Widget> widgets = [];
    public SceneObject? target;

    public void Initialize()
    {
        // A list that was filled beforehand is used as it is, while one that is still empty is
        // searched for again at the next call.
        if (widgets.Count == 0 && target is not null)
            widgets = target.GetAllBelow<Widget>(includeHiddenObjects);
    }

    public void GrayScale() => Set(colorConfig.GrayScale, colorConfig.Brightness);

    /// <summary>
    /// Sets both values to 0 instead of restoring what the widgets had before, and leaves a colour
    /// template in place.
    /// </summary>
    public void RevertGrayScale() => Set(0, 0);

    public void ApplyColorScheme()
    {
        Initialize();
        widgets.ForEach(widget => widget.colorConfig = colorConfig);
    }

    void Set(float grayScale, float brightness)
    {
        Initialize();
        foreach (var widget in widgets)
        {
            widget.grayScale = grayScale;
            widget.brightness = brightness;
        }
    }
}
