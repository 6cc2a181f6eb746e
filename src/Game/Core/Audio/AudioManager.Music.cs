namespace Tamberlow.Core;

// One piece of music at a time.
public sealed partial class AudioManager
{
    public enum BGM_SOUND
    {
        LOGIN = 0, CITY = 1, LOCAL = 2, SHOP = 3, BATTLEMAP = 4, BATTLE_PVE_NORMAL = 5, BATTLE_PVE_Elite = 6, BATTLE_PVE_BOSS = 7,
        BATTLE_RAID = 8, BATTLE_PORTWAR = 9, COUNT = 10, ARENA = 11, SUMMER = 12, SUMMER_LATE = 13,
    }

    static readonly Dictionary<BGM_SOUND, string> Pieces = new()
    {
        [BGM_SOUND.LOGIN] = "BGM_Login", [BGM_SOUND.LOCAL] = "BGM_LocalDefault",
        [BGM_SOUND.SHOP] = "BGM_Shop", [BGM_SOUND.BATTLEMAP] = "BGM_BattleMap", [BGM_SOUND.BATTLE_PVE_NORMAL] = "Battle_PvE_Normal",
        [BGM_SOUND.BATTLE_PVE_Elite] = "Battle_PvE_Elite", [BGM_SOUND.BATTLE_PVE_BOSS] = "Battle_PvE_Boss",
        [BGM_SOUND.BATTLE_RAID] = "BGM_Battle_Raid", [BGM_SOUND.BATTLE_PORTWAR] = "BGM_Battle_PortWar", [BGM_SOUND.ARENA] = "BGM_Arena",
        [BGM_SOUND.SUMMER] = "BGM_Summer", [BGM_SOUND.SUMMER_LATE] = "BGM_SummerLate",
    };

    /// <summary>The city's, from spring to winter.</summary>
    static readonly string[] Seasons = ["BGM_CityDefault", "BGM_CitySummer", "BGM_CityAutumn", "BGM_CityWinter"];

    /// <summary>Where one stays for long, the music ends and leaves the word to what is seen; elsewhere it goes on for ever.</summary>
    static readonly BGM_SOUND[] Restful = [BGM_SOUND.CITY, BGM_SOUND.LOCAL, BGM_SOUND.BATTLEMAP];

    /// <summary>Seconds between the end of a piece and its next beginning.</summary>
    const float ShortestRest = 20, LongestRest = 40;

    /// <summary>Seconds in which one piece goes and the next one comes.</summary>
    const float Fade = 0.8f;

    /// <summary>Where each piece was left. It goes on from there, or nobody would ever hear more than its beginning.</summary>
    readonly Dictionary<string, float> _places = [];

    BGM_SOUND currentBGMType = BGM_SOUND.COUNT;
    AudioSource? playedLastBGM;
    bool isInterlude;

    /// <summary>When the music that has come to its end begins again.</summary>
    double? _restsUntil;

    /// <summary>Whether the place can be heard, since the music has paused or the player wants none.</summary>
    public bool IsResting => !isInterlude && Restful.Contains(currentBGMType) && playedLastBGM is not { IsPlaying: true };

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
        _restsUntil = null;
    }

    public void SetBGMVolume(float volume)
    {
        GameConfig.GetInstance().BGMVolume = volume;
        playedLastBGM?.Volume = volume;
    }

    protected override void OnFrame()
    {
        if (!IsResting || !GameConfig.GetInstance().BGM)
            return;
        _restsUntil ??= Clock.RealNow + ShortestRest + (LongestRest - ShortestRest) * Random.Shared.NextSingle();
        if (Clock.RealNow < _restsUntil)
            return;
        _restsUntil = null;
        PlayBGM(currentBGMType);
    }

    void PlayBGM(BGM_SOUND type)
    {
        var name = type == BGM_SOUND.CITY ? Seasons.ElementAtOrDefault(User.Player.GetESeasonID() - 1) ?? Seasons[0] : Pieces.GetValueOrDefault(type);
        if (type == currentBGMType && !isInterlude && (_restsUntil is not null || playedLastBGM is { IsPlaying: true } && playedLastBGM.Clip?.Name == name))
            return;
        StopBGMSound();
        currentBGMType = type;
        isInterlude = false;
        if (name is not null)
            Begin(name);
    }

    void Begin(string name)
    {
        var settings = GameConfig.GetInstance();
        if (!settings.BGM)
            return;
        playedLastBGM ??= Object.Add<AudioSource>();
        playedLastBGM.Clip = Assets.Load<SoundClip>($"AudioFx/music/{name}");
        playedLastBGM.Volume = settings.BGMVolume;
        playedLastBGM.Loop = isInterlude || !Restful.Contains(currentBGMType);
        if (playedLastBGM.Clip is null)
            Log.Warning($"Couldn't find clip {name}");
        playedLastBGM.StartPosition = _places.Remove(name, out var place) ? place : 0;
        playedLastBGM.Play(playedLastBGM.StartPosition > 0 ? Fade : 0);
    }
}
