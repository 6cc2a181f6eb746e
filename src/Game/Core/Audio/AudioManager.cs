namespace Tamberlow.Core;

/// <summary>Plays the game's sounds by their names.</summary>
public sealed partial class AudioManager : Component
{
    static AudioManager? _instance;

    readonly List<AudioSource> _sources = [];

    public static AudioManager Instance =>
        _instance.OrNull() ?? (_instance = new SceneObject(nameof(AudioManager)) { SurvivesScenes = true }.Add<AudioManager>());

    /// <summary>Plays a sound of the interface, unless the player wants silence.</summary>
    public void PlayUISound(object source, string name)
    {
        if (!GameConfig.GetInstance().Sound)
            return;
        if (Assets.Load<SoundClip>(name) is not { } clip)
        {
            Log.Warning($"Couldn't find clip {name} from {source}");
            return;
        }
        var free = _sources.Find(candidate => !candidate.IsPlaying);
        if (free is null)
            _sources.Add(free = Object.Add<AudioSource>());
        (free.Clip, free.Volume) = (clip, GameConfig.GetInstance().SoundVolume);
        free.Play();
    }
}
