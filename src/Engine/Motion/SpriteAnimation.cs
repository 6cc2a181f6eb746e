namespace Tamberlow.Engine;

/// <summary>
/// Shows the sprites "NAME_00", "NAME_01" and so on one after the other, from the first at every activation. What does not loop
/// is gone after the last.
/// </summary>
public class SpriteAnimation : Component, IMotion
{
    /// <summary>The sprites' common name.</summary>
    public string Frames = "";

    /// <summary>The atlas of a world sprite's pictures; a widget has its own.</summary>
    public Atlas? Atlas;

    public float FramesPerSecond = 12;
    public bool Loops = true;

    string[] _names = [];
    double _passed;
    int _shown;
    bool _isPlaying;

    protected override void OnShown() => Restart();

    public void Restart()
    {
        if (_names.Length == 0)
            _names = FindFrames();
        _passed = 0;
        _shown = -1;
        _isPlaying = _names.Length > 0;
        ShowFrame(0);
        Motions.Add(this);
    }

    string[] FindFrames()
    {
        var atlas = Object.Get<Sprite>()?.Atlas ?? Atlas;
        var count = 0;
        while (atlas?.Has($"{Frames}_{count:D2}") == true)
            count++;
        return [.. Enumerable.Range(0, count).Select(i => $"{Frames}_{i:D2}")];
    }

    bool IMotion.Advance(float seconds)
    {
        if (!IsShown || !_isPlaying)
            return false;
        if (!Enabled)
            return true;
        _passed += seconds;
        var frame = (int)(_passed * FramesPerSecond);
        _isPlaying = Loops || frame < _names.Length;
        if (_isPlaying)
            ShowFrame(frame % _names.Length);
        else
            Show("");
        return _isPlaying;
    }

    void ShowFrame(int frame)
    {
        if (frame == _shown || _names.Length == 0)
            return;
        _shown = frame;
        Show(_names[frame]);
    }

    void Show(string name)
    {
        if (Object.Get<Sprite>() is { } sprite)
            sprite.SpriteName = name;
        else if (Object.Get<WorldSprite>() is { } world)
            world.Picture = name.Length > 0 ? Atlas?.Find(name) : null;
    }
}
