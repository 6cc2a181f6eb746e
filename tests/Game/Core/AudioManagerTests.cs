/*
 * Checks which clips AudioManager plays, at what volume and from what position, by reading the
 * AudioSource objects below its scene object. The clips come from a pack that is added once for
 * the whole class, and time moves only when a test advances its ManualTime or runs a Headless
 * game. Clock, player and settings are static, so the constructor sets them before each test and
 * Dispose sets the sound settings back to the same values.
 */
using Tamberlow.Sheets;
using static Tamberlow.Core.AudioManager;

namespace Tamberlow.Game.Tests.Core;

/// <summary>What is heard, on a computer without a sound device.</summary>
[Collection(RunningGame.Name)]
public sealed class AudioManagerTests : IDisposable
{
    /// <summary>
    /// Each clip in the pack has this content, so they differ by name only and end two seconds
    /// after their beginning.
    /// </summary>
    const string TwoSeconds = "qoaf\0\u0001\0\0\u0002\0\u007F\0";

    readonly ManualTime _time = new(SmallGame.Today);

    /// <summary>
    /// xUnit makes a new instance for each test, so what is to be added only once stands in the
    /// static constructor.
    /// </summary>
    static AudioManagerTests()
    {
        GameContent.Open();
        string[] clips =
        [
            "music/BGM_CityDefault", "music/BGM_CityWinter", "music/BGM_Shop", "interface/Click_General",
            "interface/Open_Building", "combat/Bow_Attack", "combat/Bow_Projectile", "places/Place_Bell",
        ];
        Assets.Add(Pack.Open(SmallPack.Of([.. clips.Select(clip => ($"AudioFx/{clip}.qoa", TwoSeconds))]))!);
    }

    public AudioManagerTests()
    {
        Clock.Source = _time;
        User.Player = new();
        GameConfig.GetInstance().Sound = true;
        GameConfig.GetInstance().BGM = true;
        GameConfig.GetInstance().SoundVolume = 1;
        GameConfig.GetInstance().BGMVolume = 1;
    }

    /// <summary>What plays, with its volume.</summary>
    static string Heard => string.Join(", ", Instance.Object.GetAllBelow<AudioSource>().Where(source => source.IsPlaying)
        .Select(source => $"{source.Clip!.Name} {source.Volume:0.#}").Order(StringComparer.Ordinal));

    public void Dispose()
    {
        // Takes the playing sources away together with the manager's object, so that none of them
        // is counted in the next test's Heard.
        Instance.Object.DestroyNow();
        GameConfig.GetInstance().Sound = true;
        GameConfig.GetInstance().BGM = true;
        GameConfig.GetInstance().SoundVolume = 1;
        GameConfig.GetInstance().BGMVolume = 1;
    }

    [Fact]
    public void One_piece_of_music_goes_on_until_another_is_asked_for()
    {
        PlayBGMSound(BGM_SOUND.CITY);
        _time.Advance(TimeSpan.FromSeconds(5));
        // The manual clock stands still between the two readings, so a piece begun anew would show
        // position 0 instead of the old place.
        var place = Instance.Object.Get<AudioSource>()!.Position;
        PlayBGMSound(BGM_SOUND.CITY);
        Assert.Equal(place, Instance.Object.Get<AudioSource>()!.Position);
        // The volume holds for later pieces too, which is why the shop begins at 0.5 below.
        Instance.SetBGMVolume(0.5f);
        Assert.Equal("BGM_CityDefault 0.5", Heard);

        PlayBGMSound(BGM_SOUND.SHOP);
        Assert.Equal("BGM_Shop 0.5", Heard);
    }

    [Fact]
    public void The_city_s_music_follows_the_season_and_goes_on_where_it_was_left()
    {
        User.Player.UpdateESeasonID((int)SeasonIdx.Winter);
        PlayBGMSound(BGM_SOUND.CITY);
        // No time passes in the shop, so the winter piece has to come back at the 0.5 seconds it
        // had reached.
        _time.Advance(TimeSpan.FromSeconds(0.5));
        PlayBGMSound(BGM_SOUND.SHOP);
        PlayBGMSound(BGM_SOUND.CITY);
        Assert.Equal("BGM_CityWinter 1", Heard);
        Assert.Equal(0.5f, Instance.Object.Get<AudioSource>()!.Position, 0.01f);

        User.Player.UpdateESeasonID((int)SeasonIdx.Spring);
        PlayBGMSound(BGM_SOUND.CITY);
        Assert.Equal("BGM_CityDefault 1", Heard);
    }

    [Fact]
    public void The_city_is_heard_between_two_pieces_and_the_shop_never_pauses()
    {
        using var game = new Headless(now: SmallGame.Today);
        new SceneObject("Temple", game.Root).Add<Murmur>().soundName = "Place_Bell";
        PlayBGMSound(BGM_SOUND.CITY);
        // At 1.9 seconds the two-second piece is nearly over and the bell is still silent; it is
        // heard, and alone, only when the music pauses.
        game.Run(1.9);
        Assert.Equal("BGM_CityDefault 1", Heard);
        game.RunUntil(() => Heard == "Place_Bell 1", seconds: 16);
        PlayBGMSound(BGM_SOUND.CITY); // somebody comes home meanwhile
        // Asking for the city again must not cut the pause short, so two seconds later there is
        // still no music.
        game.Run(2);
        Assert.DoesNotContain("BGM", Heard, StringComparison.Ordinal);
        game.RunUntil(() => Heard.Contains("BGM_CityDefault", StringComparison.Ordinal), seconds: 40);

        PlayBGMSound(BGM_SOUND.SHOP);
        // Five seconds are more than twice the clip's length, so the shop's piece must have
        // repeated, and the bell has stayed silent.
        game.Run(5);
        Assert.Equal("BGM_Shop 1", Heard);
    }

    [Fact]
    public void Music_that_was_switched_off_comes_back_as_the_one_asked_for_last()
    {
        PlayBGMSound(BGM_SOUND.CITY);
        GameConfig.GetInstance().BGM = false;
        // Nothing sounds, yet the request is remembered: GetCurrentBGM returns the shop below and
        // not the city.
        PlayBGMSound(BGM_SOUND.SHOP);
        Assert.Equal("", Heard);

        GameConfig.GetInstance().BGM = true;
        PlayBGMSound(GetCurrentBGM());
        Assert.Equal("BGM_Shop 1", Heard);
    }

    [Fact]
    public void A_click_begins_anew_while_other_sounds_go_on()
    {
        Instance.SetSoundVolume(0.4f);
        Instance.PlayUISound(this, "Click_General");
        Instance.PlayUISound(this, "Open_Building");
        // At 1.5 seconds the second click restarts the first instead of adding another. One second
        // later Open_Building is past its two seconds, while the click has played only one.
        _time.Advance(TimeSpan.FromSeconds(1.5));
        Instance.PlayUISound(this, "Click_General");
        // A name without a clip adds no sound and throws nothing.
        Instance.PlayUISound(this, "No_Such_Sound");
        Assert.Equal("Click_General 0.4, Open_Building 0.4", Heard);

        _time.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal("Click_General 0.4", Heard);

        GameConfig.GetInstance().Sound = false;
        // With sound switched off no new one begins, but the click that is already playing is not
        // cut off.
        Instance.PlayUISound(this, "Open_Building");
        Assert.Equal("Click_General 0.4", Heard);
    }

    [Fact]
    public void Every_fighter_is_heard_and_silenced_alone()
    {
        object archer = new(), other = new();
        // An attack sounds once for each fighter, and the archer's repeated call adds none, so
        // three calls give two. The projectile is heard once although both ask for it.
        Instance.PlayCombatSoundAttack(archer, "Bow");
        Instance.PlayCombatSoundAttack(archer, "Bow");
        Instance.PlayCombatSoundAttack(other, "Bow");
        Instance.PlayCombatSoundProjectile(archer, "Bow");
        Instance.PlayCombatSoundProjectile(other, "Bow");
        Assert.Equal("Bow_Attack 1, Bow_Attack 1, Bow_Projectile 1", Heard);

        // Silences the archer's attack only; the other's attack goes on, and so does the
        // projectile that both had asked for.
        Instance.StopAll(archer);
        Assert.Equal("Bow_Attack 1, Bow_Projectile 1", Heard);

        // Begun at second 1 it has one second left, so after 1.2 the archer's attack is over,
        // while the other two sounds began at 0 and still play.
        Instance.PlayCombatSoundAttack(archer, "Bow", from: 1); // of two seconds
        _time.Advance(TimeSpan.FromSeconds(1.2));
        Assert.Equal("Bow_Attack 1, Bow_Projectile 1", Heard);
    }
}
