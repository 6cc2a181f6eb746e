using Tamberlow.Core;

namespace Tamberlow.Game.Tests.Core;

[Collection(RunningGame.Name)]
public sealed class ConfigTests : IDisposable
{
    public void Dispose() => (Config.IsReviewServer, Config.LoginServerVersion, Config.LoginServerOverwrite) = (false, 2, "");

    [Theory]
    [InlineData(false, 2, "", "http://127.0.0.1:9980/prod/login")]
    [InlineData(false, 2, "https://login.example/in", "https://login.example/in")]
    [InlineData(false, 2, "http://login.example/in", "http://127.0.0.1:9980/prod/login")] // credentials would travel open
    [InlineData(false, 2, "http://localhost:81/in", "http://localhost:81/in")]
    [InlineData(true, 2, "https://login.example/in", "http://127.0.0.1:9980/stg/login")]
    [InlineData(true, 1, "", "http://127.0.0.1:9980/prod/login")]
    public void The_login_goes_to(bool review, int version, string overwrite, string expected)
    {
        (Config.IsReviewServer, Config.LoginServerVersion, Config.LoginServerOverwrite) = (review, version, overwrite);

        Assert.Equal(expected, Config.LoginServerName);
    }
}
