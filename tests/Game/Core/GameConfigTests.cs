/*
 * Checks what GameConfig keeps from one start of the program to the next and what reaches the
 * disk. The constructor points the static DataFolder at a temporary folder made for the test,
 * Restart makes a new config on that folder, and Dispose restores the former path before it
 * deletes the folder.
 */
namespace Tamberlow.Game.Tests.Core;

[Collection(RunningGame.Name)]
public sealed class GameConfigTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor's body, so this still reads the path that the
    /// constructor then replaces.
    /// </summary>
    readonly string _before = DataFolder.Path;
    readonly string _folder = Directory.CreateTempSubdirectory("tamberlow-").FullName;

    public GameConfigTests() => DataFolder.Path = _folder;

    public void Dispose()
    {
        DataFolder.Path = _before;
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>What the next start of the program finds.</summary>
    GameConfig Restart()
    {
        DataFolder.Path = _folder;
        return new GameConfig();
    }

    [Fact]
    public void A_new_computer_starts_with_everything_on()
    {
        var config = Restart();

        Assert.True(config.InitialLogin && config.Sound && config.BGM && GameConfig.PushSystem && GameConfig.PushNotificationAll);
        Assert.False(config.LangChange || config.IsBuildingUpgraded || GameConfig.CheckBetaPopup);
        Assert.Equal((1f, 1f, 1, 0), (config.SoundVolume, config.BGMVolume, GameConfig.ScreenAlignVertical, config.GamePlayed));
        Assert.Equal("", config.LastUpdatedVersion + config.ID + config.Passwd);
    }

    [Fact]
    public void Settings_are_there_again_after_a_restart()
    {
        var config = Restart();
        // No save is called anywhere here: setting a property has to be enough to store it.
        config.Sound = false;
        config.BGMVolume = 0.25f;
        config.LType = 22;
        config.ID = "marcella";
        config.Passwd = "open sesame";
        config.PrevLogin = "earlier";
        GameConfig.ScreenAlignHorizontal = 2;

        config = Restart();

        Assert.Equal((false, 0.25f, 22, "marcella", "open sesame"), (config.Sound, config.BGMVolume, config.LType, config.ID, config.Passwd));
        Assert.Equal(2, GameConfig.ScreenAlignHorizontal);
        Assert.Equal("", config.PrevLogin);
    }

    [Fact]
    public void A_crash_in_the_middle_of_saving_costs_nothing()
    {
        Restart().ID = "marcella";
        // Puts a broken beginning of a file beside each saved one, as if the program had stopped
        // while writing. The leftover must neither be read in place of the saved file nor hinder
        // the next save.
        foreach (var saved in Directory.GetFiles(_folder))
            File.WriteAllText(saved + ".new", "{\"Te");

        var config = Restart();
        Assert.Equal("marcella", config.ID);

        config.ID = "orsin";
        Assert.Equal("orsin", Restart().ID);
    }

    [Fact]
    public void A_credential_stands_in_no_file_and_no_log()
    {
        var logged = new List<string>();
        void Listen(LogLevel level, string line) => logged.Add(line);
        Log.Written += Listen;
        // A password that stands openly in the preferences has to be taken over into Passwd and
        // vanish from where it stood.
        Preferences.Set("GC_passwd", "left open");

        Assert.Equal("left open", Restart().Passwd);
        Assert.Equal("", Preferences.GetText("GC_passwd"));
        Restart().PrevLogin = "open sesame";
        // Log.Written is static, so a listener left there would go on hearing later tests.
        Log.Written -= Listen;

        // Both credentials have been set by now, so their text would be found if it had reached a
        // file or a log line.
        var written = Directory.GetFiles(_folder).Select(File.ReadAllText).Concat(logged);
        Assert.DoesNotContain(written, text => text.Contains("left open", StringComparison.Ordinal) || text.Contains("open sesame", StringComparison.Ordinal));
    }

    [Fact]
    public void Only_a_stored_one_means_on()
    {
        // Sound is stored as a number and only 1 counts as on; a 2 is not taken for true.
        Preferences.Set("GC_sound", 2);

        Assert.False(Restart().Sound);
    }
}
