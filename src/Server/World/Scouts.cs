namespace Tamberlow.Server;

/// <summary>They imagine many battles before one is fought, or after it. Nobody is harmed by that.</summary>
public static class Scouts
{
    /// <summary>So many battles that one in two hundred pairs of line-ups which are as good as each other is told two victories apart.</summary>
    public const int Trials = 200;

    /// <summary>Whoever wins none of so many has no hope, and needs no second look.</summary>
    const int Glance = 30;

    const int Ten = 10;

    /// <summary>How many of ten such battles an army would win. All and none are said only when there was no other among the trials.</summary>
    /// <param name="wins">whether such an army wins a battle in which chance begins there; it is as it was afterwards</param>
    /// <param name="first">where chance begins in the first trial</param>
    public static int GetOdds(BattleUserData army, Func<BattleUserData, int, bool> wins, int trials = Trials, int first = 0)
    {
        if (army.TotalHp < 1 || (trials > Glance && CountVictories(Glance) == 0))
            return 0;
        var won = CountVictories(trials);
        if (won == trials)
            return Ten;
        return won == 0 ? 0 : Math.Clamp((int)Math.Round((double)won * Ten / trials), 1, Ten - 1);

        int CountVictories(int battles) => Enumerable.Range(0, battles).Count(trial => wins(army, first + trial * Fight.Chances / battles));
    }

    /// <param name="enemy">fresh for each battle</param>
    public static int GetOdds(BattleUserData army, Func<BattleSide> enemy, int trials = Trials) => GetOdds(army, Meet(enemy), trials);

    /// <summary>The same against an army that the computer keeps somewhere.</summary>
    public static int GetOdds(BattleUserData army, int enemy, int trials = Trials) => GetOdds(army, Fight.Muster(enemy), trials);

    /// <summary>The same against those who defend another player's city.</summary>
    public static int GetOdds(BattleUserData army, BattleUserData defenders, int trials = Trials) => GetOdds(army, Fight.Muster(defenders), trials);

    /// <summary>Any army may meet these, as often as one likes.</summary>
    /// <param name="enemy">fresh for each battle</param>
    public static Func<BattleUserData, int, bool> Meet(Func<BattleSide> enemy) => (army, seed) => Fight.Play(army.Clon(), enemy(), seed).IsVictory;

    /// <summary>
    /// What many battles tell for a reply. They are fought by a thread of their own while that is on its way, so they must not
    /// look at the world, which goes on.
    /// </summary>
    public static Lazy<T> Imagine<T>(Func<T> battles) => new(() => Task.Factory.StartNew(battles, TaskCreationOptions.LongRunning).Result);
}
