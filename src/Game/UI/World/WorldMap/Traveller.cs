using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Somebody who goes along a lane and back, for as long as he is seen.</summary>
public abstract class Traveller : Component
{
    /// <summary>The places that he passes.</summary>
    public Vector2[] _lane = [];
    public float _speed = 14;

    /// <summary>The place where he is met first.</summary>
    public int _start;

    /// <summary>The next place, and the way there: 1 or -1.</summary>
    int _next, _step = 1;

    protected override void OnCreated() => Follow(_lane, _start);

    /// <summary>Takes a lane from one of its places on.</summary>
    public void Follow(Vector2[] lane, int start)
    {
        _lane = lane;
        _start = start;
        _next = start;
        Object.Position = new Vector3(lane[start], Object.Position.Z);
        Turn();
    }

    protected override void OnFrame()
    {
        var at = new Vector2(Object.Position.X, Object.Position.Y);
        var to = _lane[_next];
        var left = Vector2.Distance(at, to);
        var way = _speed * Clock.Delta;
        if (left <= way)
            Turn();
        else
            Object.Position = new Vector3(at + (to - at) * (way / left), Object.Position.Z);
    }

    void Turn()
    {
        if (_next + _step < 0 || _next + _step == _lane.Length)
            _step = -_step;
        var from = _lane[_next];
        _next += _step;
        Face(_lane[_next] - from);
    }

    protected abstract void Face(Vector2 way);
}
