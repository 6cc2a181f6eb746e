namespace Tamberlow.Engine;

/// <summary>What a panel does to its widgets in the present frame.</summary>
sealed class PanelView
{
    /// <summary>For widgets that stand below no panel.</summary>
    public static PanelView Outermost { get; } = new();

    public PanelView? Outer { get; set; }
    public float Alpha { get; private set; } = 1;
    public ClipArea Clip { get; private set; } = ClipArea.None;
    public Color Light { get; private set; } = Color.White;

    /// <summary>Grows with every change of alpha, clip area or light.</summary>
    public int Version { get; private set; }

    /// <summary>The place among the clip areas of the draw call that used it last.</summary>
    public (int Call, byte Place) Slot { get; set; }

    public void Update(Panel panel, View view)
    {
        var alpha = panel.Alpha * (Outer?.Alpha ?? 1);
        var clip = panel.ClipIn(view, Outer?.Clip ?? ClipArea.None);
        if (alpha == Alpha && clip == Clip && panel.Light == Light)
            return;
        Alpha = alpha;
        Clip = clip;
        Light = panel.Light;
        Version++;
        Drawable.Changes++;
    }
}
