namespace Tamberlow.Server;

/// <summary>How the last battle ended. The game says when it has shown that; whoever left before reads it in a letter.</summary>
public sealed class Endings : Feature
{
    public override Commands Commands => new() { { "SBattle.SEEN", "MESSAGE", turn => { turn.Player.Ending = null; return []; } } };

    /// <param name="enemy">a player, or the key of a name</param>
    public static void Keep(World world, Player player, string enemy, bool isWon) =>
        Keep(world, player, isWon ? LetterKind.BattleWon : LetterKind.BattleLost, enemy);

    /// <param name="kind">the letter that tells it</param>
    /// <param name="about">what it was about, as the letter names it</param>
    public static void Keep(World world, Player player, LetterKind kind, string about)
    {
        if (player.IsComputer)
            return;
        Tell(world, player);
        player.Ending = new(kind, about);
    }

    /// <summary>Writes what the player has not seen.</summary>
    public static void Tell(World world, Player player)
    {
        if (player.Ending is not { } ending)
            return;
        player.Ending = null;
        Letters.Write(world, player, ending.Kind, [ending.About]);
    }
}

public sealed record Ending(LetterKind Kind, string About);

public sealed partial class Player
{
    /// <summary>A battle whose end the player has not seen yet.</summary>
    public Ending? Ending { get; set; }
}
