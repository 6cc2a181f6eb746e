using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tamberlow.Engine;

/// <summary>
/// The system's sound device, whichever it is by now. It is given back while the player does something else, or the computer
/// would not go to sleep. When he is back, or the system has another one or its first, that takes up what plays by then.
/// </summary>
static unsafe class Speaker
{
    /// <summary>Seconds in which the game falls silent.</summary>
    const double Fade = 1;

    /// <summary>Seconds until a device is looked for, each time twice as long: most come back at once, some never.</summary>
    const double FirstLook = 2;

    static readonly List<Voice> Voices = [];
    static readonly Limiter Limiter = new();
    static SDL_AudioDeviceID _device;

    /// <summary>Devices that were there when none could be opened.</summary>
    static int _useless;

    static double _end = double.PositiveInfinity, _look = double.PositiveInfinity, _patience;

    /// <summary>Whether the player does something else.</summary>
    public static bool IsQuiet
    {
        set
        {
            Limiter.Volume = value ? 0 : 1;
            _end = value ? Clock.RealNow + Fade : double.PositiveInfinity;
            if (!value && _device == 0)
                Return();
        }
    }

    static void Return()
    {
        Close();
        Open();
        foreach (var root in Scene.Roots)
            foreach (var source in root.GetAllBelow<AudioSource>())
                source.Resume();
    }

    /// <summary>A device has gone. If no other one has taken over, its server may have ended, and only a new beginning finds the next.</summary>
    public static void Miss()
    {
        if (_device == 0 || CountDevices() > 0)
            return;
        Close();
        LookSoon();
    }

    /// <summary>A device has come, which the system chooses a moment later.</summary>
    public static void Notice()
    {
        if (_device == 0 && CountDevices() > _useless)
            LookSoon();
    }

    static void LookSoon()
    {
        _patience = FirstLook;
        _look = Clock.RealNow + FirstLook;
    }

    static int CountDevices()
    {
        using var devices = SDL_GetAudioPlaybackDevices();
        return devices?.Count ?? 0;
    }

    public static void Open()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048"); // half as many would take more of the processor, and crackle sooner
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        var stereo = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = 48000 }; // a studio's device has more channels than the library can fill
        _device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &stereo);
        if (SDL_SetAudioPostmixCallback(_device, &Finish, 0))
        {
            _look = double.PositiveInfinity;
            return;
        }
        Log.Warning("There is no sound device; the game is silent.");
        _useless = CountDevices();
    }

    public static Voice? Play(AudioSource source, float from, float swell)
    {
        if (_device == 0)
            return null;
        var voice = new Voice(_device, source, from, swell);
        Voices.Add(voice);
        return voice;
    }

    /// <summary>Keeps all voices supplied; once a frame.</summary>
    public static void Update()
    {
        for (var i = Voices.Count - 1; i >= 0; i--)
            if (!Voices[i].Continue())
            {
                Voices[i].Free();
                Voices.RemoveAt(i);
            }
        if (_device != 0 && Clock.RealNow > _end)
            Close();
        if (_device == 0 && Clock.RealNow > _look && double.IsPositiveInfinity(_end))
        {
            _patience *= 2;
            _look = Clock.RealNow + _patience;
            Return();
        }
    }

    public static void Close()
    {
        foreach (var voice in Voices)
            voice.Free();
        Voices.Clear();
        _device = 0;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Runs on the device's own thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Finish(nint data, SDL_AudioSpec* format, float* samples, int bytes) =>
        Limiter.Press(new Span<float>(samples, bytes / sizeof(float)), format->channels);
}
