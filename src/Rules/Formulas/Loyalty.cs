namespace Tamberlow.Data;

/// <summary>What citizens think of their steward. Whoever asks them for taxes loses a little of it, and every morning some comes back.</summary>
public static class Loyalty
{
    public const int Full = 100;

    /// <summary>So much stays, however often they are asked.</summary>
    public const int Least = 30;

    /// <summary>What a collection costs; one for gold costs what the tables say.</summary>
    public const int ACollection = 2;

    /// <summary>A night brings back half of what is missing, and this at least.</summary>
    const int ANight = 10;

    /// <summary>What is lost to somebody who asks for taxes.</summary>
    public static int GetLoss(int loyalty, int price) => Math.Clamp(loyalty - Least, 0, price);

    public static int Raise(int loyalty, int gained) => Math.Min(loyalty + gained, Full);

    public static int NextMorning(int loyalty) => Raise(loyalty, Math.Max(ANight, (Full - loyalty) / 2));
}
