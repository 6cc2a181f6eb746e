using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>
/// Draws a soldier or creature in the pose that its object's animator has reached. It looks to the right and stands on
/// its object.
/// </summary>
public class Figure : WorldSprite
{
    const string BookPath = "Data/figures", AtlasPath = "atlas/Battle";

    static FigureBook? _book;
    static bool _isPrepared;

    string _unit = "";
    bool _isCreated;

    FigureModel? _model;
    Animator? _animator;
    FigureMotion? _motion;
    Vector4[] _pose = [], _before = [];
    int _starts;
    float _time = -1, _share;

    /// <summary>Where in a motion that goes round it begins, so that a troop does not breathe as one.</summary>
    readonly float _phase = Random.Shared.NextSingle();

    /// <summary>The name in the book of figures, such as "Unit_007". Without one there is nothing to see.</summary>
    public string Unit
    {
        get => _unit;
        set
        {
            if (_unit == value)
                return;
            _unit = value;
            if (_isCreated)
                Dress();
        }
    }

    /// <summary>All figures that the packs hold.</summary>
    public static FigureBook? Book
    {
        get => _book ??= Assets.Load<TextAsset>(BookPath) is { } text ? Json.Read<FigureBook>(text.Text) : null;
        set => _book = value;
    }

    /// <summary>Has the book read beside the game, so that the first figure need wait neither for it nor for the compiler.</summary>
    public static IEnumerator<IWait?> Prepare()
    {
        if (_isPrepared)
            yield break;
        var file = Assets.LoadLater<TextAsset>(BookPath);
        yield return file;
        if (file.Result is not { } text)
            yield break;
        var reading = Task.Run(() => FigureBook.Read(text.Text, Assets.Load<Atlas>(AtlasPath)));
        yield return Wait.Until(() => reading.IsCompleted);
        _book = reading.Result;
        _isPrepared = true;
    }

    /// <summary>Where a joint is now, in the world.</summary>
    public Vector3 PlaceOf(string joint)
    {
        if (_model is null)
            return Object.WorldPosition;
        var place = _model.PlaceOf(joint, _pose);
        return Object.ToWorld(new Vector3(place, 0));
    }

    /// <summary>Some part of the body, as a missile may find it.</summary>
    public Vector3 AnyPlace() => _model is null ? Object.WorldPosition : PlaceOf(_model.AnyJoint());

    protected override void OnCreated()
    {
        _isCreated = true;
        if (Unit.Length > 0)
            Dress();
    }

    void Dress()
    {
        if (Book is not { } book || !book.Figures.ContainsKey(Unit))
        {
            Log.Warning($"{Object.Path} has no figure {Unit} to show.");
            return;
        }
        _model = book.ModelOf(Unit, Assets.Load<Atlas>(AtlasPath));
        (_pose, _before) = (_model.RestingPose(), _model.RestingPose());
        _starts = 0;
        _time = -1;
        _animator = Object.Get<Animator>() ?? Object.Add<Animator>();
        _animator.Plan = _model.Plan;
    }

    protected internal override void OnLateFrame()
    {
        if (_animator?.Run is not { } run)
            return;
        if (run.Starts != _starts)
            Begin(run.Starts);
        if (run.Time == _time && run.Share == _share)
            return;
        _time = run.Time;
        _share = run.Share;
        var length = run.Clip.Length;
        _model!.Pose(_motion!, run.Clip.Loops ? (_time + _phase * length) % length : _time, _before, _share, _pose);
        MarkChanged();
    }

    /// <summary>Goes on from the pose in which the motion before was left.</summary>
    void Begin(int starts)
    {
        _starts = starts;
        _time = -1;
        _motion = _model!.MotionOf(_animator!.StateOf()!);
        _pose.CopyTo(_before, 0);
    }

    internal override Rect Bounds => _model?.Bounds ?? default;

    internal override void Draw(QuadList quads, in Axes axes, float alpha) => _model?.Draw(quads, axes, _pose, ToneAt(alpha));
}
