namespace Tamberlow.Server;

public static class Dice
{
    /// <summary>One of several, the heavier the likelier.</summary>
    public static T Pick<T>(this Random dice, IReadOnlyList<T> choices, Func<T, int> weight)
    {
        var draw = dice.Next(choices.Sum(weight));
        return choices.First(choice => (draw -= weight(choice)) < 0);
    }
}
