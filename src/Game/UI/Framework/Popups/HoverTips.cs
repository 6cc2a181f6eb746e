using System.Numerics;

namespace Tamberlow.UI;

/// <summary>What explains itself while it is pressed does so, too, when the mouse comes to rest on it.</summary>
public sealed class HoverTips : Component
{
    const double SecondsOfRest = 0.3;

    SceneObject? _explained;
    Vector2 _mouse;
    double _rests = double.PositiveInfinity;

    protected override void OnFrame()
    {
        if (Input.Touches.Count > 0)
        {
            // the press itself explains, and ends it
            _explained = null;
            _rests = double.PositiveInfinity;
            _mouse = Input.MousePosition;
            return;
        }
        if (Input.MousePosition != _mouse)
        {
            _mouse = Input.MousePosition;
            _rests = Clock.RealNow + SecondsOfRest;
        }
        if (_explained is not null && _explained != Input.Hovered)
            Explain(false);
        if (_explained is null && Clock.RealNow >= _rests)
        {
            _rests = double.PositiveInfinity;
            _explained = Input.Hovered;
            Explain(true);
        }
    }

    void Explain(bool begins)
    {
        var target = _explained.OrNull();
        if (!begins)
            _explained = null;
        target?.Get<PointerListener>()?.Press(begins);
    }
}
