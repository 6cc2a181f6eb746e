namespace Tamberlow.Server;

/// <summary>The season pass: quests earn its points, which wait for the first season.</summary>
public sealed class SeasonPass : Feature
{
    public override Commands Commands => new() { { "SPass.INFO", "SEASONPASS_INFO", turn => Report(turn.Player) } };

    public static NetObject Report(Player player) => new()
    {
        { "1", 0 }, { "2", new NetObject { { "4", player[PassPoint] }, { "5", 0 } } },
    };
}
