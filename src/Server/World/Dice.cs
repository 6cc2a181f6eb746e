namespace Tamberlow.Server;

public static class Dice
{
    /// <summary>One of several, the heavier the likelier.</summary>
    public static T Pick<T>(this Random dice, IReadOnlyList<T> choices, Func<T, int> weight) =>
        Find(choices, choice => weight(choice), dice.Next(choices.Sum(weight)));

    /// <summary>The same where weights are no whole numbers.</summary>
    public static T Pick<T>(this Random dice, IReadOnlyList<T> choices, Func<T, double> weight) =>
        Find(choices, weight, dice.NextDouble() * choices.Sum(weight));

    static T Find<T>(IReadOnlyList<T> choices, Func<T, double> weight, double draw)
    {
        foreach (var choice in choices)
        {
            draw -= weight(choice);
            if (draw < 0)
                return choice;
        }
        return choices.MaxBy(weight)!; // sums of fractions are not exact
    }
}
