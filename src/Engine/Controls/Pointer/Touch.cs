using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>A finger or a pressed mouse button. It is still listed, as ended, in the frame of its release.</summary>
public readonly record struct Touch(int Id, Vector2 Position, bool HasEnded = false);

/// <summary>One turn of the wheel, trackpad pinch or zoom key: above 0 magnifies what lies under its centre.</summary>
public readonly record struct Pinch(float Amount, Vector2 Center, SceneObject? Target);
