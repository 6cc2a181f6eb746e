using System.Numerics;

namespace Tamberlow.Engine;

public sealed partial class SceneObject
{
    Vector3 _position, _scale = Vector3.One;
    Quaternion _rotation = Quaternion.Identity;
    Matrix4x4 _world;
    bool _moved = true;

    public Vector3 Position
    {
        get => _position;
        set => Move(ref _position, value);
    }

    /// <summary>A factor for children and world sprites; the pixel size of a sprite and the font size of a label.</summary>
    public Vector3 Scale
    {
        get => _scale;
        set => Move(ref _scale, value);
    }

    public Quaternion Rotation
    {
        get => _rotation;
        set => Move(ref _rotation, value);
    }

    /// <summary>The rotation as degrees about x, y and z, each read as 0 to 360.</summary>
    public Vector3 Angles
    {
        get => EulerAngles.From(_rotation);
        set => Rotation = EulerAngles.ToRotation(value);
    }

    /// <summary>Grows with every change of this object's place on the screen, by its own or an ancestor's move.</summary>
    internal int MoveVersion { get; private set; }

    /// <summary>The way from this object's space to its parent's.</summary>
    internal Matrix4x4 Local
    {
        get
        {
            var local = Matrix4x4.CreateScale(_scale);
            if (!_rotation.IsIdentity)
                local *= Matrix4x4.CreateFromQuaternion(_rotation);
            local.Translation = _position;
            return local;
        }
    }

    internal Matrix4x4 World
    {
        get
        {
            if (!_moved)
                return _world;
            _world = Parent is null ? Local : Local * Parent.World;
            _moved = false;
            return _world;
        }
    }

    void Move<T>(ref T part, T value) where T : IEquatable<T>
    {
        if (part.Equals(value))
            return;
        part = value;
        MarkMoved();
    }

    /// <summary>Where nobody has looked since the last move, nobody has looked below either.</summary>
    void MarkMoved()
    {
        if (_moved)
            return;
        _moved = true;
        MoveVersion++;
        Drawable.Changes++;
        foreach (var child in _children)
            child.MarkMoved();
    }

    public Vector3 WorldPosition
    {
        get => World.Translation;
        set => Position = Parent?.ToLocal(value) ?? value;
    }

    public Quaternion WorldRotation
    {
        get
        {
            var rotation = _rotation;
            for (var above = Parent; above is not null; above = above.Parent)
                rotation = above._rotation * Mirror(rotation, above._scale);
            return rotation;
        }
        set => Rotation = Parent?.ToLocal(value) ?? value;
    }

    Quaternion ToLocal(Quaternion world) => Mirror(Quaternion.Inverse(_rotation) * (Parent?.ToLocal(world) ?? world), _scale);

    /// <summary>In a mirror, everything turns the other way round.</summary>
    static Quaternion Mirror(Quaternion rotation, Vector3 scale)
    {
        var x = scale.X < 0 ? -1 : 1;
        var y = scale.Y < 0 ? -1 : 1;
        var z = scale.Z < 0 ? -1 : 1;
        return new Quaternion(rotation.X * y * z, rotation.Y * x * z, rotation.Z * x * y, rotation.W);
    }

    public Vector3 WorldScale
    {
        get => Parent is null ? _scale : Parent.WorldScale * _scale;
        set => Scale = Parent is null ? value : Divide(value, Parent.WorldScale);
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 world)
    {
        var outer = Parent?.ToLocal(world) ?? world;
        return Divide(Vector3.Transform(outer - _position, Quaternion.Inverse(_rotation)), _scale);
    }

    /// <summary>Turns a direction into world axes: rotation and scale without the translation.</summary>
    public Vector3 DirectionToWorld(Vector3 local) => Vector3.TransformNormal(local, World);

    public Vector3 DirectionToLocal(Vector3 world)
    {
        var outer = Parent?.DirectionToLocal(world) ?? world;
        return Divide(Vector3.Transform(outer, Quaternion.Inverse(_rotation)), _scale);
    }

    /// <summary>A flat object has no depth to divide by: whatever lies along it maps to 0.</summary>
    static Vector3 Divide(Vector3 value, Vector3 scale) => new(
        scale.X == 0 ? 0 : value.X / scale.X,
        scale.Y == 0 ? 0 : value.Y / scale.Y,
        scale.Z == 0 ? 0 : value.Z / scale.Z);
}
