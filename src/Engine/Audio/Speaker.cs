using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>The sound device, opened with the window. Without one everything goes on in silence.</summary>
static class Speaker
{
    /// <summary>Frames of sound kept ready, so that a slow picture does not interrupt the music.</summary>
    public const int Reserve = 16384;

    static readonly List<Voice> Voices = [];
    static bool _isOpen;

    public static void Open()
    {
        SystemSound.Hush();
        Raylib.InitAudioDevice();
        _isOpen = Raylib.IsAudioDeviceReady();
        if (_isOpen)
            Raylib.SetAudioStreamBufferSizeDefault(Reserve);
        else
            Log.Warning("There is no sound device; the game is silent.");
    }

    public static Voice? Play(AudioSource source, float swell)
    {
        if (!_isOpen || Voice.Start(source, swell) is not { } voice)
            return null;
        Voices.Add(voice);
        return voice;
    }

    /// <summary>Keeps all voices supplied; once a frame.</summary>
    public static void Update()
    {
        for (var i = Voices.Count - 1; i >= 0; i--)
            if (!Voices[i].Continue())
                Voices.RemoveAt(i);
    }

    public static void Close()
    {
        if (!_isOpen)
            return;
        foreach (var voice in Voices)
            voice.End();
        Voices.Clear();
        Raylib.CloseAudioDevice();
        _isOpen = false;
    }
}
