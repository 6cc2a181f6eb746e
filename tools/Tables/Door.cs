namespace Tamberlow.Sheets;

/// <summary>What answers at the tax door are worth to a usual player of a level: nobody should ask a question that has only one answer.</summary>
public static class Door
{
    /// <summary>A point of loyalty raises some five collections by a hundredth each, until a night has brought it back anyway.</summary>
    const double Loyalty = 0.06;

    /// <summary>What gold pays for when it forces taxes.</summary>
    const double Gold = 0.1;

    /// <summary>A day's gifts to the city, which make a tenth of the exploit fame, are worth some collections.</summary>
    const double FameOfADay = 2.25, FameForExploit = 0.1;

    /// <summary>In collections of taxes.</summary>
    public static double Worth(IEnumerable<(int Type, int Value)> outcomes, int level) => outcomes.Sum(outcome => outcome.Value * (outcome.Type switch
    {
        1 => Loyalty, 2 => level / Pace.Tax(level), 3 => -level / Pace.Tax(level), 4 => 1 / Pace.Tax(level), 5 => -1 / Pace.Tax(level), 6 => Gold, 7 => 1,
        9 => level * FameOfADay / (FameForExploit * Pace.ExploitADay(level)), 10 => FameOfADay / (FameForExploit * Pace.ExploitADay(level)), _ => 0,
    }));
}
