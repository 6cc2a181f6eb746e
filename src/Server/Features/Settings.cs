namespace Tamberlow.Server;

/// <summary>What the player says of itself and wants to be told, and how far the tutorial has come.</summary>
public sealed class Settings : Feature
{
    const int LongestMessage = 100;

    public override Commands Commands => new()
    {
        { "Player.MESSAGE", "PLAYER_MESSAGE", turn => new() { { "P1", turn.Player.Message = turn.Text("P1", LongestMessage, "ERROR_100013") } } },
        { "Player.OPTION", "OPTION", turn => new() { { "P1", turn.Player.PushOptions = turn.Int("P1") } } },
        { "Player.TUTORIAL", "PLAYER_TUTORIAL", Learn },
    };

    static NetObject Learn(Turn turn) =>
        turn.Read<CompleteTutorial>().Step is >= 0 and < 32 and var step ? new() { { "P1", turn.Player.Tutorials |= 1 << step } } : throw new Refusal();
}

public sealed partial class Player
{
    /// <summary>What others read on the player's city.</summary>
    public string Message { get; set; } = "";

    public int PushOptions { get; set; }

    /// <summary>The steps of the tutorial that are done, one bit each.</summary>
    public int Tutorials { get; set; }
}
