using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Keeps the shade under a window a little larger than the window.</summary>
public sealed class WindowShadow : Component
{
    static readonly Vector3 Overhang = new(80, 80, 0);

    public Sprite Window = null!;

    protected override void OnShown() => Fit();

    protected override void OnLateFrame() => Fit();

    void Fit() => Object.Scale = Window.Object.Scale + Overhang;
}
