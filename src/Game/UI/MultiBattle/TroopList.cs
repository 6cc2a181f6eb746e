namespace Tamberlow.UI;

/// <summary>The rows of one side. Folded, only the faces can be seen.</summary>
public sealed class TroopList : Component
{
    const float Margin = 24;

    public Grid _grid = null!;
    public ClipPanel _view = null!;

    /// <summary>Folds and unfolds the list, and stands at its inner edge.</summary>
    public SceneObject _toggle = null!;

    /// <summary>Folded, and open.</summary>
    public float _narrow = 96, _wide = 404;

    /// <summary>1 for the list at the left, -1 for the one at the right.</summary>
    public int _side = 1;

    bool _isFolded;

    /// <summary>What it takes of the field's width.</summary>
    public float Room => _view.ClipRange.Z + 2 * Margin;

    public event Action? Folded;

    protected override void OnCreated()
    {
        Fold(true);
        _toggle.OnClick(_ => Fold(!_isFolded));
    }

    public void Fold(bool isFolded)
    {
        _isFolded = isFolded;
        var width = isFolded ? _narrow : _wide;
        var range = _view.ClipRange;
        range.X = _side * (width - _wide) / 2;
        range.Z = width;
        _view.ClipRange = range;
        _toggle.Position = _toggle.Position with { X = _side * (width - _wide / 2 + 44) };
        _toggle.Scale = _toggle.Scale with { X = (isFolded ? -1 : 1) * MathF.Abs(_toggle.Scale.X) };
        Folded?.Invoke();
    }
}
