namespace Tamberlow.Kit;

/// <summary>
/// What somebody without any sense presses: whatever the pointer can reach, rather what was pressed less often. Never the last
/// button of the farewell.
/// </summary>
public sealed class Reach(Random dice)
{
    /// <summary>The question whether to quit.</summary>
    public const string Farewell = "EndMsgPopup";

    /// <summary>How much rather it presses what a screen is about than the ground of a window, or the bars that are there everywhere.</summary>
    const int Eagerness = 4;

    /// <summary>The ways into battles, which mere chance hardly finds, and how many steps out of ten go there when they can.</summary>
    static readonly (string Name, int Chance)[] Ways =
    [
        ("StartBattle", 5), ("btnStartRaid", 5), ("btnCreateConfirm", 3), ("btnCreate", 3), ("VBtnRaid", 1),
        ("VBtWorldBattle", 3), ("VBtAreaBattle", 1), ("VBtArousalBattle", 1), ("VBtnArena", 1),
    ];

    const int WayToArmies = 4;

    readonly Dictionary<string, int> _taps = [];

    public SceneObject? Choose()
    {
        List<SceneObject> targets = [.. Scene.Roots.SelectMany(root => root.GetAllBelow<BoxCollider>()).Where(Has).Select(collider => collider.Object)];
        if (targets.Find(target => dice.Next(10) < ChanceOf(target)) is { } way)
            return way;
        return targets.Count == 0
            ? null : targets.MinBy(target => (_taps.GetValueOrDefault(KindOf(target)) + 1) * (IsDull(target) ? Eagerness : 1) * dice.NextDouble());
    }

    static int ChanceOf(SceneObject target) =>
        target.Get<NPCUnitNode>() is { } node ? node is { IsAvailable: true, IsCleared: false } ? WayToArmies : 0
        : Array.Find(Ways, way => way.Name == target.Name).Chance;

    public void Count(SceneObject target) => _taps[KindOf(target)] = _taps.GetValueOrDefault(KindOf(target)) + 1;

    static bool IsDull(SceneObject target) => target.Name == "Ground" || target.Path.Contains("/Main/", StringComparison.Ordinal);

    /// <summary>The rows of a list are all the same to it.</summary>
    static string KindOf(SceneObject target) => string.Concat(target.Path.Where(letter => !char.IsDigit(letter)));

    public static bool Has(BoxCollider collider) =>
        collider.Enabled && !collider.Object.Path.EndsWith($"{Farewell}(Clone)/Okbtn", StringComparison.Ordinal)
        && Camera.Main is { } camera && camera.Pick(camera.ToScreen(collider.Object.ToWorld(collider.Center))) == collider;
}
