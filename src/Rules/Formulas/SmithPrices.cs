namespace Tamberlow.Data;

/// <summary>What the smith asks for enhancing a piece and gives back for taking it down again, and how sure his hand is.</summary>
public static class SmithPrices
{
    /// <summary>Coin for the step that is so many above the piece's level; -1 without a piece.</summary>
    public static int GetStep(VoUdItem? item, int step) => item is null ? -1 : At(item, item.Level + step);

    public static int GetSteps(VoUdItem? item, int steps) =>
        (int)Math.Min(Enumerable.Range(1, Math.Max(steps, 0)).Sum(step => (long)GetStep(item, step)), int.MaxValue);

    /// <summary>The coin that comes back when equipment is taken down a level, or to none; -1 for what has no levels.</summary>
    public static int GetRefund(VoUdItem? item, bool toNone)
    {
        if (item is null || item.Level < 1 || item.Part is null)
            return -1;
        var first = toNone ? 0 : item.Level - 1;
        return Enumerable.Range(first, item.Level - first).Sum(level => (int)(Tables.GetWorldConfig().PartsDownGradeRate * At(item, level)));
    }

    /// <summary>How many blows of a hundred hold: 65 to 95, another number for each half hour and the same for everybody.</summary>
    public static int GetRate(int halfHour)
    {
        var mixed = (uint)halfHour * 2654435761u;
        mixed = (mixed ^ mixed >> 15) * 2246822519u;
        return 65 + (int)((mixed ^ mixed >> 13) % 31);
    }

    /// <summary>Gold for blows that all hold, the more the less they would by chance.</summary>
    public static int GetSureness(int blows, int rate) => blows * (100 - rate);

    /// <summary>How many blows the forge bears before it is too hot: one for each minute that is left.</summary>
    /// <param name="heat">seconds until it is cold; null when it is</param>
    public static int GetBlows(int? heat)
    {
        var limit = Tables.GetWorldConfig().ReinforcmentTime;
        return heat is { } seconds ? (int)MathF.Floor((limit - seconds) / 60f) + 1 : limit / 60;
    }

    static int At(VoUdItem item, int level) =>
        item.Part is { } part ? Tables.GetReinforcementPN(level) * Tables.GetEPartsTypeReinforcemetPN(part.EPartsTypeID, part.EGradeID) : -1;
}
