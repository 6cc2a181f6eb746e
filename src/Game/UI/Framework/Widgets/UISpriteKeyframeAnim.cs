/*
 * Blends a sprite's colour from keyframe to keyframe. Play rewinds and enables the component, each
 * OnFrame colours the target and then advances the clock, and after the last keyframe Stop hides
 * the target and puts back the first colour.
 */
namespace Tamberlow.UI;

/// <summary>Leads a picture through timed colours and then hides it.</summary>
public sealed class UISpriteKeyframeAnim : Component
{
    public Sprite target = null!;
    public Keyframe[] keyframes = [];

    int _index;
    float _time;

    /// <summary>A colour and the second at which it is reached.</summary>
    public sealed class Keyframe
    {
        public float time;
        public Color color = Color.White;
    }

    public bool isPlaying { get; private set; }

    public void Play(bool forcePlay)
    {
        if (isPlaying && !forcePlay)
            return;
        _index = 0;
        _time = 0;
        SetPlaying(true);
    }

    public void Stop()
    {
        SetPlaying(false);
        if (keyframes.Length > 0)
            target.Color = keyframes[0].color;
    }

    protected override void OnCreated() => Stop();

    protected override void OnFrame()
    {
        // With fewer than two keyframes this already holds on the first frame, so nothing is
        // blended.
        if (_index + 1 >= keyframes.Length)
        {
            Stop();
            return;
        }
        var from = keyframes[_index];
        var to = keyframes[_index + 1];
        // Keys at 1 s and 3 s with _time at 1.5 give 0.25. Equal times give 1, which avoids
        // dividing by zero.
        var share = to.time > from.time ? Math.Clamp((_time - from.time) / (to.time - from.time), 0, 1) : 1;
        target.Color = Color.Lerp(from.color, to.color, share);
        _time += Clock.Delta;
        if (to.time <= _time)
            _index++;
    }

    void SetPlaying(bool playing)
    {
        isPlaying = Enabled = playing;
        target.Object.SetActive(playing);
    }
}
