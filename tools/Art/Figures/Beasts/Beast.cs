using SkiaSharp;
using Tamberlow.Art.Figures.Soldiers;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>What a motion does with each limb.</summary>
public sealed class Tracks : Dictionary<string, Key[]>;

/// <summary>How a beast moves. The times are those of the clips that all figures share; only the attack has a length of its own.</summary>
/// <param name="Boast">what it does to frighten people, and when it has won</param>
public record Moves(Tracks Idle, Tracks Walk, Tracks Boast, Tracks Stun, Tracks Hit, Tracks Die, float AttackLength, Tracks Attack, Mark[] Marks);

/// <summary>The terror of a region, which no army beats alone.</summary>
/// <param name="Body">names its joint tree and its attack</param>
/// <param name="Face">what its small portrait shows</param>
/// <param name="Surfaces">the colours that the drawings on its limbs name</param>
public record Beast(int Id, string Name, string Body, float Scale, float Pace, SKColor Backdrop,
    SKRect Face, Dictionary<string, Surface> Surfaces, Limb[] Limbs, Moves Moves)
{
    public string Sprite => $"Unit_{Id:D3}";
}
