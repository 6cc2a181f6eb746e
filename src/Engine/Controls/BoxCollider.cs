using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>The box in which an object feels the pointer. The nearest centre wins where boxes overlap.</summary>
public class BoxCollider : Component
{
    public Vector3 Center;
    public Vector3 Size = Vector3.One;
}
