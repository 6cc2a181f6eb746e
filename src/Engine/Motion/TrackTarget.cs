/*
 * Binds one track to one scene object and writes the track's value for a given moment into it. The
 * constructor resolves the field once: "Component.field" becomes a member, with a writer if its
 * type is in Values, while a plain name such as "alpha" is looked up in Gliding or Jumping at each
 * write. Show then either glides, with numbers worked out between keys, or jumps to the value of
 * the last key reached. Begin makes a target ready for another run: it takes over the numbers to
 * blend from and forgets what was last written.
 */
using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Writes what a track says into the object that it moves.</summary>
sealed class TrackTarget
{
    static readonly Dictionary<string, Action<SceneObject, Vector4>> Gliding = new()
    {
        ["localPosition"] = static (target, value) => target.Position = new Vector3(value.X, value.Y, value.Z),
        ["localRotation"] = static (target, value) => target.Angles = new Vector3(value.X, value.Y, value.Z),
        ["localScale"] = static (target, value) => target.Scale = new Vector3(value.X, value.Y, value.Z),
        ["alpha"] = static (target, value) => Tint.Set(target, Tint.Of(target) with { A = value.X }),
        ["color"] = static (target, value) => Tint.Set(target, new Color(value.X, value.Y, value.Z, value.W)),
    };

    /// <summary>
    /// The casts demand a string or null for "spriteName" and a real bool for "active"; another
    /// value throws when its key is reached.
    /// </summary>
    static readonly Dictionary<string, Action<SceneObject, object?>> Jumping = new()
    {
        ["spriteName"] = static (target, value) => ShowSprite(target, (string)value!),
        ["active"] = static (target, value) => target.SetActive((bool)value!),
    };

    /// <summary>By the types of fields that glide, their values.</summary>
    static readonly Dictionary<Type, Delegate> Values = new()
    {
        [typeof(float)] = static (Vector4 numbers) => numbers.X,
        [typeof(int)] = static (Vector4 numbers) => (int)MathF.Round(numbers.X),
        [typeof(Vector2)] = static (Vector4 numbers) => new Vector2(numbers.X, numbers.Y),
        [typeof(Vector3)] = static (Vector4 numbers) => new Vector3(numbers.X, numbers.Y, numbers.Z),
        [typeof(Vector4)] = static (Vector4 numbers) => numbers,
        [typeof(Color)] = static (Vector4 numbers) => new Color(numbers.X, numbers.Y, numbers.Z, numbers.W),
    };

    readonly Track _track;
    readonly SceneObject _target;
    readonly Component? _component;
    readonly Member? _member;
    /// <summary>
    /// Null for plain names, and for members whose type is not in Values; those are set by Jump.
    /// </summary>
    readonly Action<object, Vector4>? _glide;
    /// <summary>
    /// What was last written since Begin, and where the blend sets out from; null means nothing
    /// written and no blend.
    /// </summary>
    Vector4? _numbers, _start;
    TrackKey? _key;

    TrackTarget(Track track, SceneObject target)
    {
        _track = track;
        _target = target;
        // Only a name with exactly one dot means a component's field; others leave the component
        // and member null.
        if (track.Field.Split('.') is not [var component, var field])
            return;
        _component = target.Components.FirstOrDefault(candidate => IsCalled(candidate, component));
        if (_component is null)
            return;
        _member = Member.Of(_component.GetType()).GetValueOrDefault(field);
        if (_member is not null && Values.TryGetValue(_member.Type, out var value))
            _glide = _member.WriterOf(value);
    }

    /// <summary>Finds the object of a track below an animated one; null, with a line in the log, when it is missing.</summary>
    public static TrackTarget? Find(Track track, SceneObject animated)
    {
        var target = track.Path.Length == 0 ? animated : animated.Find(track.Path);
        if (target is null)
            Log.Warning($"{animated.Path} has no part {track.Path} to animate.");
        // A track without keys gets no target, since Track reads its first key without asking
        // whether there is one.
        return target is null || track.Keys.Length == 0 ? null : new TrackTarget(track, target);
    }

    public static bool Glides(Type type) => Values.ContainsKey(type);

    /// <summary>The type of a component's field by "Component.field", null when there is none.</summary>
    public static Type? TypeOf(string field) => field switch
    {
        "localPosition" or "localRotation" or "localScale" => typeof(Vector3),
        "alpha" => typeof(float),
        "color" => typeof(Color),
        "spriteName" => typeof(string),
        "active" => typeof(bool),
        _ => field.Split('.') is [var component, var name] && ComponentTypes.Find(component) is { } type ? Member.Of(type).GetValueOrDefault(name)?.Type : null,
    };

    /// <summary>Begins anew, gliding over from what another motion last wrote into the same field.</summary>
    public void Begin(TrackTarget[]? before)
    {
        // Read before the numbers are cleared, so it also works if this target is itself in the
        // list. A motion cut off in mid-blend hands on the blended numbers, so nothing leaps.
        _start = before is null ? null : Array.Find(before, WritesTheSame)?._numbers;
        _numbers = null;
        _key = null;
    }

    bool WritesTheSame(TrackTarget other) => other._target == _target && other._track.Field == _track.Field;

    /// <param name="time">the moment of the clip</param>
    /// <param name="share">how far the way from the motion before is behind it; 1 is all</param>
    public void Show(float time, float share)
    {
        // With a start of 0, a track at 8 and a share of 0.25, a gliding field gets 2. Fields that
        // jump ignore the share.
        if (_glide is null && !Gliding.ContainsKey(_track.Field))
            Jump(_track.KeyAt(time));
        else if (share < 1 && _start is { } start)
            Glide(Vector4.Lerp(start, _track.NumbersAt(time), share));
        else
            Glide(_track.NumbersAt(time));
    }

    void Glide(Vector4 numbers)
    {
        // Unchanged numbers are not written again, so a change made elsewhere stays until the
        // track's numbers differ or Begin is called.
        if (_numbers == numbers)
            return;
        _numbers = numbers;
        if (_glide is not null)
            _glide(_component!, numbers);
        else
            Gliding[_track.Field](_target, numbers);
    }

    void Jump(TrackKey key)
    {
        if (_key == key)
            return;
        _key = key;
        // A name that is neither a member nor in Jumping is passed over silently.
        if (_member is not null)
            _member.Set(_component!, key.Value);
        else if (Jumping.TryGetValue(_track.Field, out var jump))
            jump(_target, key.Value);
    }

    static void ShowSprite(SceneObject target, string name)
    {
        if (target.Get<Sprite>() is { } sprite)
            sprite.SpriteName = name;
        else if (target.Get<WorldSprite>() is { } world)
            world.Picture = Assets.Load<Picture>(name);
    }

    static bool IsCalled(Component component, string name)
    {
        // Base classes count too, so "WorldSprite.Color" also finds a Figure; the climb stops
        // before Component itself.
        for (var type = component.GetType(); type != typeof(Component); type = type!.BaseType)
            if (type!.Name == name)
                return true;
        return false;
    }
}
