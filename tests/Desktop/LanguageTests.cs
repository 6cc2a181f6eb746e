/*
 * Gives the game a pack of made-up texts in which each line begins with the name of its language,
 * so a text left over from another language shows itself. The constructor adds the pack and loads
 * English; the test then changes to Japanese at the login and back to English from the city,
 * searching the labels after each change. Dispose takes the pack out again and reloads, since
 * assets and language are shared by the whole process.
 */
using System.IO.Compression;

namespace Tamberlow.Desktop.Tests;

/// <summary>Every text says which language it is in.</summary>
public sealed class LanguageTests : IClassFixture<TestServer>, IDisposable
{
    readonly ServerAddresses _before = ServerAddresses.Current;
    readonly TestServer _test;
    readonly Pack _texts;

    public LanguageTests(TestServer test)
    {
        _test = test;
        GameContent.Open();
        _texts = MakeTexts(("en", "English"), ("ja", "Japanese"));
        Assets.Add(_texts);
        Speak(Enums.LanguageType.English);
    }

    public void Dispose()
    {
        ServerAddresses.Current = _before;
        Assets.Replace([_texts], []);
        Speak(Enums.LanguageType.English);
    }

    static void Speak(Enums.LanguageType language)
    {
        GameConfig.GetInstance().LType = (int)language;
        L10N.ReloadLang(reloadDefault: true);
    }

    static Pack MakeTexts(params (string File, string Language)[] languages)
    {
        // The key is what stands before the first comma of a line, so the made-up texts cover the
        // game's own keys.
        var keys = Directory.GetFiles(Path.Combine(GameContent.Folder, "Texts"), "*.csv")
            .SelectMany(File.ReadLines).Select(line => line.Split(',')[0]).ToArray();
        using var bytes = new MemoryStream();
        // The archive is finished only when it is disposed, so the bytes are taken after this
        // statement, not inside it.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
            foreach (var (file, language) in languages)
            {
                // Closed at the end of each pass, because an archive being created allows only one
                // open entry at a time.
                using var writer = new StreamWriter(zip.CreateEntry($"Data/assetbundle/lang/lang_{file}.txt").Open());
                // A key UI_X becomes "UI_X|Japanese UI_X".
                foreach (var key in keys)
                    writer.Write($"{key}|{language} {key}\n");
            }
        return Pack.Open(bytes.ToArray())!;
    }

    /// <summary>
    /// Hidden labels are included, as they may be shown later with a text set before the change.
    /// </summary>
    static IEnumerable<string> Texts => Scene.Roots.SelectMany(root => root.GetAllBelow<Label>(includeInactive: true)).Select(label => label.Text);

    [Fact]
    public void After_a_change_of_language_no_text_keeps_the_old_one()
    {
        using var game = Beginning.Start(_test, new FakeSignIn("Livia"));
        game.Await(() => game.IsShown("LoginPanel"));
        // Shows that the made-up texts are in use; without it, finding no English later would
        // prove nothing.
        Assert.Contains(Texts, text => text.StartsWith("English ", StringComparison.Ordinal));

        game.Tap(game.Find("Setting").FindBelow("Button")!); // here nobody has an account to set
        Assert.Equal((false, true, true), (game.IsShown("btn0"), game.IsShown("btn1"), game.IsShown("MusicSwitch")));
        game.Back();
        game.Tap(game.Find("Language").FindBelow("Button")!);
        game.Tap("Japanese");
        game.Tap("Okbtn");
        game.Await(() => game.IsShown("LoginPanel") && game.TextOf("LoginPanel").StartsWith("Japanese ", StringComparison.Ordinal));

        AssertNothingSays("English ");
        game.SignIn();
        game.TakeOffice("Livia");
        game.Await(() => game.IsShown("TutorialSkipMsgPopup"));
        AssertNothingSays("English ");

        Scene.Get<VSelectLanguage>(includeInactive: true)!.ChangeLanguage((int)Enums.LanguageType.English); // from the city too
        game.Await(() => game.IsShown("StartPanel"));
        game.Tap("Start");
        game.Await(() => game.IsShown("TutorialSkipMsgPopup"));
        AssertNothingSays("Japanese ");
    }

    /// <summary>
    /// Looks anywhere in the text, not just at its start, so an old piece put into a new sentence
    /// is found too.
    /// </summary>
    static void AssertNothingSays(string language) => Assert.DoesNotContain(Texts, text => text.Contains(language, StringComparison.Ordinal));
}
