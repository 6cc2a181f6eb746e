/*
 * Checks how the login address is chosen, which server lists are refused and which player names
 * LocalServer turns down. Config is static, so Dispose resets the three values that the login test
 * changes.
 */
namespace Tamberlow.Game.Tests.Core;

[Collection(RunningGame.Name)]
public sealed class ConfigTests : IDisposable
{
    public void Dispose()
    {
        Config.IsReviewServer = false;
        Config.LoginServerVersion = 2;
        Config.LoginServerOverwrite = "";
    }

    /// <summary>
    /// An overwrite counts only outside review, and only if it is https or on this computer;
    /// otherwise the default is taken. Review with version 2 leads to the stg path, with version 1
    /// to the prod path.
    /// </summary>
    [Theory]
    [InlineData(false, 2, "", "http://127.0.0.1:9980/prod/login")]
    [InlineData(false, 2, "https://login.example/in", "https://login.example/in")]
    [InlineData(false, 2, "http://login.example/in", "http://127.0.0.1:9980/prod/login")] // credentials would travel open
    [InlineData(false, 2, "http://localhost:81/in", "http://localhost:81/in")]
    [InlineData(true, 2, "https://login.example/in", "http://127.0.0.1:9980/stg/login")]
    [InlineData(true, 1, "", "http://127.0.0.1:9980/prod/login")]
    public void The_login_goes_to(bool review, int version, string overwrite, string expected)
    {
        Config.IsReviewServer = review;
        Config.LoginServerVersion = version;
        Config.LoginServerOverwrite = overwrite;

        Assert.Equal(expected, Config.LoginServerName);
    }

    const string Whole =
        """{"LoginServer":"http://127.0.0.1:1/in","AssetServer":"http://127.0.0.1:1","LoginZone":"a","LoginPort":1,"GameZone":"b","GameServer":"c","GamePort":2}""";

    /// <summary>
    /// A row with one bar is an edit of the whole list: the text before the bar is replaced by the
    /// text after it, so the last row adds an entry called Surprise. The other rows are the file's
    /// text as it stands.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("null", false)]
    [InlineData("{}", false)]
    [InlineData(Whole, true)]
    [InlineData("\"GameZone\":\"b\"|\"GameZone\":null", false)]
    [InlineData("http://127.0.0.1:1/in|somewhere", false)]
    [InlineData("2}|2,\"Surprise\":3}", false)]
    public void A_list_of_servers_is_whole_or_refused_with_its_name(string text, bool isWhole)
    {
        var file = Path.GetTempFileName();
        // If the part were not found, Replace would leave the list whole, and a row that expects a
        // refusal would fail rather than pass unnoticed.
        File.WriteAllText(file, text.Split('|') is [var part, var other] ? Whole.Replace(part, other, StringComparison.Ordinal) : text);
        if (isWhole)
            Assert.Equal(2, ServerAddresses.Read(file).GamePort);
        else
            Assert.Contains(file, Assert.Throws<InvalidDataException>(() => ServerAddresses.Read(file)).Message, StringComparison.Ordinal);
        File.Delete(file);
    }

    /// <summary>
    /// PlayAs has to answer false, and not throw, for a blank name or one that holds steps or
    /// separators of a path.
    /// </summary>
    [Theory]
    [InlineData("../..")]
    [InlineData("..")]
    [InlineData("")]
    [InlineData(" ")]
    [InlineData("a/b")]
    [InlineData("C:\\Windows")]
    public void A_player_is_no_way_out_of_the_games_folder(string player) => Assert.False(LocalServer.PlayAs(player));
}
