using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The root of a tree of screens. The player chooses where it stands in a window of another shape; the game's picture fills the rest.</summary>
public sealed class UIRoot : ScreenRoot
{
    public const int TargetWidth = Tamberlow.Engine.Screen.DesignWidth, TargetHeight = Tamberlow.Engine.Screen.DesignHeight;

    static readonly List<UIRoot> Roots = [];

    public static IReadOnlyList<UIRoot> list => Roots;
    public static UIRoot TopRoot => Roots[0];

    /// <summary>Calls a method by its name on everything below every root that has it.</summary>
    public static void Broadcast(string funcName, object? param = null)
    {
        foreach (var root in Roots.ToArray())
            root.Object.Broadcast(funcName, param);
    }

    /// <summary>Puts the view where the settings want it.</summary>
    public void CalculateSafeArea() => Fit();

    public override void Fit()
    {
        // Stored from the left and from the top; the view counts from the left and from below.
        Alignment = new Vector2(GameConfig.ScreenAlignHorizontal / 2f, 1 - GameConfig.ScreenAlignVertical / 2f);
        base.Fit();
        Camera.Main?.FillsWindow = true;
    }

    protected override void OnCreated()
    {
        Roots.Add(this);
        base.OnCreated();
    }

    protected override void OnDestroyed()
    {
        Roots.Remove(this);
        base.OnDestroyed();
    }
}
