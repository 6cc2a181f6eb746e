/*
 * Draws the road between two nodes: Setup measures, turns and stretches it once and keeps both
 * ends, so that a later change of their state only needs the parameterless refresh.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The road from a node back to one before it; whoever may go there finds it marked.</summary>
public sealed class BattleNodeLine : Component
{
    /// <summary>What is as long as the way.</summary>
    public Sprite[] _sprites = [];

    /// <summary>The marks along it.</summary>
    public SceneObject _marks = null!;

    BaseBattleNode? _from, _to;

    public void Setup(BaseBattleNode from, BaseBattleNode to)
    {
        _from = from;
        _to = to;
        var way = from.Object.ToLocal(to.Object.WorldPosition);
        var length = new Vector2(way.X, way.Y).Length();
        Object.Position = default;
        // Turns the local X axis towards the earlier node; one straight to the left, at (-100, 0),
        // gives 180 degrees.
        Object.Angles = new Vector3(0, 0, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
        foreach (var sprite in _sprites)
            sprite.Object.Scale = sprite.Object.Scale with { X = length };
        UpdateAvailablity(from, to);
    }

    public void UpdateAvailablity(BaseBattleNode? from, BaseBattleNode? to)
    {
        // Before Setup both ends are null, so a refresh hides the road.
        if (from is null || to is null)
        {
            Object.SetActive(false);
            return;
        }
        var isOpen = from.IsAvailable || to.IsCleared;
        // Read back from the stretch that Setup gave the sprites, which must therefore come first.
        var length = _sprites[0].Object.Scale.X;
        foreach (var sprite in _sprites)
            (sprite.grayScale, sprite.brightness) = isOpen ? (0, 0) : (NPCUnitNode.lockedGrayScale, NPCUnitNode.lockedBrightness);
        // On a road 100 long, a mark at 90 with scale 20 reaches 110 and stays hidden.
        foreach (var mark in _marks.Children)
            mark.SetActive(isOpen && mark.Position.X + mark.Scale.X < length);
    }

    public void UpdateAvailablity() => UpdateAvailablity(_from, _to);
}
