namespace Tamberlow.Data;

/// <summary>What would have turned a lost battle.</summary>
public enum Lesson { None, Luck, Ranks, Company, Front, Middle, Rear, Exchange, Substitute, Formation, Levels, Care, Party, Strength }

/// <summary>What decided a lost battle, found by fighting it again with one thing changed.</summary>
/// <param name="Wins">of ten such battles, had it been otherwise; 0 if that alone would not have been enough</param>
/// <param name="First">a kind of hero, a formation, soldiers, armies or percents that a side had, or a level</param>
/// <param name="Second">another kind of hero, or how many it could have had</param>
public sealed record BattleLesson(Lesson Lesson, int Wins, int First = 0, int Second = 0)
{
    public int[] ToWire() => [(int)Lesson, Wins, First, Second];

    public static BattleLesson? Read(int[]? data) => data is [var lesson, var wins, var first, var second] ? new((Lesson)lesson, wins, first, second) : null;
}
