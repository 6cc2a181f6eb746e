namespace Tamberlow.Server;

/// <summary>
/// What those whom the computer plays make of their heroes: as much as most people do until their city has come as far. So somebody of
/// one's own level is a match on every day. It stands for equipment, gems and awakenings, which lie in nobody's bag.
/// </summary>
static class HeroCare
{
    /// <summary>In cities of level 10, 15 and so on, against heroes who wear nothing; all greater ones are like the last.</summary>
    static readonly double[] Usual = [0.7, 0.84, 0.92, 1.15, 1.36, 1.56, 1.79, 1.94, 2.08, 2.15, 2.25];
    const int First = 10, Step = 5;

    /// <summary>Weak, usual and strong people live side by side in cities of the same level. Scouts tell who is who, so that everybody finds a match.</summary>
    static readonly double[] Characters = [0.77, 0.88, 1, 1.2, 1.45];

    public static double Of(Player player)
    {
        var place = Math.Clamp((player.Level - First) / (double)Step, 0, Usual.Length - 1);
        var from = Usual[(int)place];
        var to = Usual[(int)Math.Ceiling(place)];
        return (from + (to - from) * (place - (int)place)) * Characters[(int)player.Id % Characters.Length];
    }

    /// <summary>A young city grows faster than its heroes can learn.</summary>
    public static int LevelIn(int city) => Math.Clamp(3 * city / 2 - 15, (city + 1) / 2, city);
}

public sealed partial class Player
{
    /// <summary>
    /// What the soldiers of each hero are multiplied by, and what he and research add to their strength twice. Whoever plays
    /// himself does it all with his own hands.
    /// </summary>
    internal double Care => IsComputer ? HeroCare.Of(this) : 1;
}
