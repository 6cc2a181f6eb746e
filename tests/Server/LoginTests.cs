using Tamberlow.Net;

namespace Tamberlow.Server.Tests;

public sealed class LoginTests(TestServer test) : IClassFixture<TestServer>
{
    [Fact]
    public async Task A_new_player_signs_in_and_is_told_everything()
    {
        var (game, snapshot) = await BareGame.JoinAsync(test.Server.Addresses, "Livia");
        await using var _ = game;
        Assert.Equal("Livia", snapshot.GetObject("OwnerPlayer").GetTexts("PS")[0]);
        Assert.Equal(65, snapshot.GetObject("OwnerPlayer").GetInts("PI").Length);
    }
}
