namespace Tamberlow.Core;

/// <summary>Plays the game's sounds by their names, as loud as the player wants them.</summary>
public sealed partial class AudioManager : Component
{
    static AudioManager? _instance;

    /// <summary>No two blows are alike, nor two calls of a gull: they sound up to a semitone higher or lower.</summary>
    const float Unevenness = 0.06f;

    /// <summary>Seconds within which the same sound is heard as one; begun anew so soon, it would only stutter.</summary>
    const float Together = 0.07f;

    /// <summary>Seconds in which a sound comes up that does not start at its beginning; it would click.</summary>
    const float Swell = 0.01f;

    readonly List<Sound> _sounds = [];

    public static AudioManager Instance =>
        _instance.OrNull() ?? (_instance = new SceneObject(nameof(AudioManager)) { SurvivesScenes = true }.Add<AudioManager>());

    /// <summary>A sound of the interface; asked for again, it begins anew.</summary>
    public void PlayUISound(object source, string name) => Play($"AudioFx/interface/{name}", null, source);

    /// <summary>A sound of the battle field; each source has one of its own.</summary>
    public void PlayCombatSound(object source, string name) => Play($"AudioFx/combat/{name}", source, source);

    /// <param name="from">Seconds of its beginning that are left out.</param>
    public void PlayCombatSoundAttack(object source, string sequenceName, float from = 0) => PlaySequence(source, sequenceName, 0, from);

    public void PlayCombatSoundHit(object source, string sequenceName) => PlaySequence(source, sequenceName, 1);

    /// <summary>All missiles share one sound of a kind, however many fly.</summary>
    public void PlayCombatSoundProjectile(object source, string sequenceName) => PlaySequence("", sequenceName, 2);

    /// <summary>A sound of what is seen, quieter from further away.</summary>
    /// <param name="nearness">From 0 to 1.</param>
    public void PlayPlaceSound(object source, string name, float nearness) => Play($"AudioFx/places/{name}", source, source, Uneven(), nearness);

    /// <summary>Silences what a source still plays.</summary>
    public void StopAll(object? source)
    {
        foreach (var sound in _sounds)
            if (source is not null && sound.Source == source)
                sound.Audio.Stop();
    }

    /// <summary>Stores the volume of sounds; those that are playing keep theirs.</summary>
    public void SetSoundVolume(float volume) => GameConfig.GetInstance().SoundVolume = volume;

    void PlaySequence(object source, string sequenceName, int step, float from = 0)
    {
        if (AudioSeqenceData.Instance.Find(sequenceName) is not { } sequence)
            Log.Warning($"Couldn't find sequence {sequenceName} from {source}");
        else if (step < sequence.Length)
            Play($"AudioFx/combat/{sequence[step]}", source, source, Uneven(), from: from);
    }

    static float Uneven() => 1 + Unevenness * (2 * Random.Shared.NextSingle() - 1);

    void Play(string path, object? source, object asker, float pitch = 1, float volume = 1, float from = 0)
    {
        var settings = GameConfig.GetInstance();
        if (!settings.Sound)
            return;
        if (Assets.Load<SoundClip>(path) is not { } clip)
        {
            Log.Warning($"Couldn't find clip {path} from {asker}");
            return;
        }
        var own = _sounds.Find(sound => sound.Source == source && sound.Audio.Clip == clip);
        if (own is { Audio.IsPlaying: true } && own.Audio.Position - own.Audio.StartPosition < Together)
            return;
        var sound = own ?? _sounds.Find(sound => !sound.Audio.IsPlaying) ?? AddSound();
        sound.Source = source;
        sound.Audio.Clip = clip;
        sound.Audio.Volume = settings.SoundVolume * volume;
        sound.Audio.Pitch = pitch;
        sound.Audio.StartPosition = Math.Max(0, from);
        sound.Audio.Play(from > 0 ? Swell : 0);
    }

    Sound AddSound()
    {
        var sound = new Sound(Object.Add<AudioSource>());
        _sounds.Add(sound);
        return sound;
    }

    sealed class Sound(AudioSource audio)
    {
        public AudioSource Audio { get; } = audio;
        public object? Source { get; set; }
    }
}
