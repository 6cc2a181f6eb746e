namespace Tamberlow.Core;

/// <summary>Plays the game's sounds by their names, as loud as the player wants them.</summary>
public sealed partial class AudioManager : Component
{
    static AudioManager? _instance;

    readonly List<Sound> _sounds = [];

    public static AudioManager Instance =>
        _instance.OrNull() ?? (_instance = new SceneObject(nameof(AudioManager)) { SurvivesScenes = true }.Add<AudioManager>());

    /// <summary>A sound of the interface; asked for again, it begins anew.</summary>
    public void PlayUISound(object source, string name) => Play($"AudioFx/interface/{name}", null, source);

    /// <summary>A sound of the battle field; each source has one of its own.</summary>
    public void PlayCombatSound(object source, string name) => Play($"AudioFx/combat/{name}", source, source);

    public void PlayCombatSoundAttack(object source, string sequenceName) => PlaySequence(source, sequenceName, 0);

    public void PlayCombatSoundHit(object source, string sequenceName) => PlaySequence(source, sequenceName, 1);

    /// <summary>All missiles share one sound of a kind, however many fly.</summary>
    public void PlayCombatSoundProjectile(object source, string sequenceName) => PlaySequence("", sequenceName, 2);

    /// <summary>Silences what a source still plays.</summary>
    public void StopAll(object? source)
    {
        foreach (var sound in _sounds)
            if (source is not null && sound.Source == source)
                sound.Audio.Stop();
    }

    /// <summary>Stores the volume of sounds; those that are playing keep theirs.</summary>
    public void SetSoundVolume(float volume) => GameConfig.GetInstance().SoundVolume = volume;

    void PlaySequence(object source, string sequenceName, int step)
    {
        if (AudioSeqenceData.Instance.Find(sequenceName) is not { } sequence)
            Log.Warning($"Couldn't find sequence {sequenceName} from {source}");
        else if (step < sequence.Length)
            PlayCombatSound(source, sequence[step]);
    }

    void Play(string path, object? source, object asker)
    {
        var settings = GameConfig.GetInstance();
        if (!settings.Sound)
            return;
        if (Assets.Load<SoundClip>(path) is not { } clip)
        {
            Log.Warning($"Couldn't find clip {path} from {asker}");
            return;
        }
        var sound = _sounds.Find(sound => sound.Source == source && sound.Audio.Clip == clip) ?? _sounds.Find(sound => !sound.Audio.IsPlaying) ?? AddSound();
        sound.Source = source;
        (sound.Audio.Clip, sound.Audio.Volume) = (clip, settings.SoundVolume);
        sound.Audio.Play();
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
