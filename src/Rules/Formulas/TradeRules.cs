namespace Tamberlow.Data;

/// <summary>Who trades with whom, and what it brings.</summary>
public static class TradeRules
{
    /// <summary>Nations do not trade with each other; whoever belongs to none trades with all.</summary>
    public static bool CanTrade(int nation, int other) => nation == other || nation * other == 0;

    /// <summary>The part by which the jars of a pottery of this level make each trade better.</summary>
    public static float GetJarBonus(int pottery) => pottery * 0.005f;
}
