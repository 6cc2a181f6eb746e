using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>
/// The sound device, opened with the window. Without one everything goes on in silence, and one that is plugged in later
/// takes up what plays by then.
/// </summary>
static unsafe class Speaker
{
    /// <summary>Frames of sound kept ready, so that a slow picture does not interrupt the music.</summary>
    public const int Reserve = 16384;

    /// <summary>Seconds without a sign of a device until one is looked for.</summary>
    const double Patience = 3;

    /// <summary>The window library plays what stands in the middle, as all does here, by so much too softly.</summary>
    const float Middle = 0.6875f;

    static readonly List<Voice> Voices = [];
    static readonly Limiter Limiter = new() { Volume = 1 / Middle };
    static bool _isOpen;
    static Task<bool>? _opening;

    /// <summary>How often the device has asked for more, and what it was when last seen to change.</summary>
    static volatile int _asked;
    static int _seen;
    static double _seenAt;

    /// <summary>Whether the player does something else.</summary>
    public static bool IsQuiet { set => Limiter.Volume = value ? 0 : 1 / Middle; }

    public static void Open()
    {
        SystemSound.Hush();
        if (!(_isOpen = OpenDevice()))
            Log.Warning("There is no sound device; the game is silent.");
        _seenAt = Clock.RealNow;
    }

    public static Voice? Play(AudioSource source, float from, float swell)
    {
        if (!_isOpen)
            return null;
        var voice = new Voice(source, from, swell);
        Voices.Add(voice);
        return voice;
    }

    /// <summary>Keeps all voices supplied; once a frame.</summary>
    public static void Update()
    {
        for (var i = Voices.Count - 1; i >= 0; i--)
            if (!Voices[i].Continue())
                Voices.RemoveAt(i);
        WatchDevice();
    }

    public static void Close()
    {
        if (!_isOpen)
            return;
        EndVoices();
        CloseDevice();
        _isOpen = false;
    }

    static void WatchDevice()
    {
        if (_opening is { IsCompleted: true })
        {
            (_isOpen, _opening, _seenAt) = (_opening.Result, null, Clock.RealNow);
            if (_isOpen)
                Resume();
        }
        else if (_opening is null && _asked != _seen)
            (_seen, _seenAt) = (_asked, Clock.RealNow);
        else if (_opening is null && Clock.RealNow - _seenAt > Patience)
            LookForDevice();
    }

    /// <summary>One that was pulled out no longer asks for sound. Opening another can take a while, in which the game goes on.</summary>
    static void LookForDevice()
    {
        var wasOpen = _isOpen;
        EndVoices();
        _isOpen = false;
        _opening = Task.Run(() =>
        {
            if (wasOpen)
                CloseDevice();
            return SystemSound.IsThere && OpenDevice();
        });
    }

    static void Resume()
    {
        Log.Info("A sound device has come.");
        foreach (var root in Scene.Roots)
            foreach (var source in root.GetAllBelow<AudioSource>())
                source.Resume();
    }

    static void EndVoices()
    {
        foreach (var voice in Voices)
            voice.End();
        Voices.Clear();
    }

    static bool OpenDevice()
    {
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return false;
        Raylib.SetAudioStreamBufferSizeDefault(Reserve);
        Raylib.AttachAudioMixedProcessor(&Finish);
        return true;
    }

    static void CloseDevice()
    {
        Raylib.DetachAudioMixedProcessor(&Finish);
        Raylib.CloseAudioDevice();
    }

    /// <summary>Runs on the device's own thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Finish(void* frames, uint count)
    {
        _asked++;
        Limiter.Press(new Span<float>(frames, 2 * (int)count));
    }
}
