namespace Tamberlow.Core;

// One piece of music at a time.
public sealed partial class AudioManager
{
    public enum BGM_SOUND
    {
        LOGIN = 0, CITY = 1, LOCAL = 2, SHOP = 3, BATTLEMAP = 4, BATTLE_PVE_NORMAL = 5, BATTLE_PVE_Elite = 6, BATTLE_PVE_BOSS = 7,
        BATTLE_RAID = 8, BATTLE_PORTWAR = 9, COUNT = 10, ARENA = 11,
    }

    static readonly Dictionary<BGM_SOUND, string> Pieces = new()
    {
        [BGM_SOUND.LOGIN] = "BGM_Login", [BGM_SOUND.LOCAL] = "BGM_LocalDefault",
        [BGM_SOUND.SHOP] = "BGM_Shop", [BGM_SOUND.BATTLEMAP] = "BGM_BattleMap", [BGM_SOUND.BATTLE_PVE_NORMAL] = "Battle_PvE_Normal",
        [BGM_SOUND.BATTLE_PVE_Elite] = "Battle_PvE_Elite", [BGM_SOUND.BATTLE_PVE_BOSS] = "Battle_PvE_Boss",
        [BGM_SOUND.BATTLE_RAID] = "BGM_Battle_Raid", [BGM_SOUND.BATTLE_PORTWAR] = "BGM_Battle_PortWar", [BGM_SOUND.ARENA] = "BGM_Arena",
    };

    /// <summary>The city's, from spring to winter.</summary>
    static readonly string[] Seasons = ["BGM_CityDefault", "BGM_CitySummer", "BGM_CityAutumn", "BGM_CityWinter"];

    /// <summary>Seconds in which one piece goes and the next one comes.</summary>
    const float Fade = 0.8f;

    /// <summary>Where each piece was left. It goes on from there, or nobody would ever hear more than its beginning.</summary>
    readonly Dictionary<string, float> _places = [];

    BGM_SOUND currentBGMType = BGM_SOUND.COUNT;
    AudioSource? playedLastBGM;
    bool isInterlude;

    /// <summary>The music that was last asked for, also when the player wants none.</summary>
    public static BGM_SOUND GetCurrentBGM() => Instance.currentBGMType;

    /// <summary>Changes the music; the same one goes on without a break.</summary>
    public static void PlayBGMSound(BGM_SOUND type) => Instance.PlayBGM(type);

    /// <summary>Plays another piece, until the music is asked for again.</summary>
    public void PlayInterlude(string name)
    {
        StopBGMSound();
        isInterlude = true;
        _places.Remove(name);
        Begin(name);
    }

    public void StopBGMSound()
    {
        if (playedLastBGM is { IsPlaying: true, Clip: { } piece })
            _places[piece.Name] = playedLastBGM.Position;
        playedLastBGM?.Stop(Fade);
        playedLastBGM?.Clip?.Unload();
    }

    public void SetBGMVolume(float volume)
    {
        GameConfig.GetInstance().BGMVolume = volume;
        playedLastBGM?.Volume = volume;
    }

    void PlayBGM(BGM_SOUND type)
    {
        var name = type == BGM_SOUND.CITY ? Seasons.ElementAtOrDefault(UserDataManager.GetInstance().Player.GetESeasonID() - 1) ?? Seasons[0] : Pieces.GetValueOrDefault(type);
        if (type == currentBGMType && !isInterlude && playedLastBGM is { IsPlaying: true } && playedLastBGM.Clip?.Name == name)
            return;
        StopBGMSound();
        (currentBGMType, isInterlude) = (type, false);
        if (name is not null)
            Begin(name);
    }

    void Begin(string name)
    {
        var settings = GameConfig.GetInstance();
        if (!settings.BGM)
            return;
        playedLastBGM ??= Object.Add<AudioSource>();
        (playedLastBGM.Clip, playedLastBGM.Loop, playedLastBGM.Volume) = (Assets.Load<SoundClip>($"AudioFx/music/{name}"), true, settings.BGMVolume);
        if (playedLastBGM.Clip is null)
            Log.Warning($"Couldn't find clip {name}");
        playedLastBGM.StartPosition = _places.GetValueOrDefault(name);
        playedLastBGM.Play(playedLastBGM.StartPosition > 0 ? Fade : 0);
    }
}
