using System.Numerics;

namespace Tamberlow.Core;

/// <summary>Lets its object be heard, most of them while the music rests: the smithy hammers, gulls cry over the harbour.</summary>
public sealed class Murmur : Component
{
    public enum Hours { All, Day, Night }

    const int Sunrise = 6, Sunset = 20;

    /// <summary>What lies at the edge of the view is this much quieter than what lies in its middle.</summary>
    const float Distance = 0.7f;

    public string soundName = "";

    /// <summary>Seconds from one beginning to the next, more or less.</summary>
    public float pause = 10;

    public Hours hours;

    /// <summary>Weather waits for no music.</summary>
    public bool soundsOverMusic;

    /// <summary>The seasons in which it is heard; without any, all the year.</summary>
    public int[] seasons = [];

    double _next;

    /// <summary>From 1 in the middle of the view to 0 where it is out of sight.</summary>
    float Nearness
    {
        get
        {
            if (Camera.Main is not { } camera)
                return 0;
            var area = camera.Area;
            var place = camera.ToScreen(Object.WorldPosition);
            var away = Vector2.Abs(place - area.Center) / new Vector2(area.Width, area.Height) * 2;
            return Math.Max(away.X, away.Y) is var way and <= 1 ? 1 - Distance * way : 0;
        }
    }

    bool IsTime => (seasons.Length == 0 || seasons.Contains(User.Player.GetESeasonID()))
        && (hours == Hours.All || hours == (Clock.LocalNow.Hour is >= Sunrise and < Sunset ? Hours.Day : Hours.Night));

    protected override void OnShown() => Pause();

    protected override void OnFrame()
    {
        if (Clock.RealNow < _next)
            return;
        Pause();
        if ((soundsOverMusic || AudioManager.Instance.IsResting) && IsTime && Nearness is > 0 and var nearness)
            AudioManager.Instance.PlayPlaceSound(this, soundName, nearness);
    }

    void Pause() => _next = Clock.RealNow + pause * (0.5 + Random.Shared.NextDouble());
}
