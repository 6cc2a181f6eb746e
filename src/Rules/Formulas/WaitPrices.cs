namespace Tamberlow.Data;

/// <summary>What it costs to end a wait now: gold, and the item of which each takes the place of one gold.</summary>
public static class WaitPrices
{
    /// <summary>What the rest of a wait is worth; nothing for what cannot be hurried.</summary>
    public static (int Gold, int Item) GetWaitPrice(this GameDataManager tables, WaittingTimeType type, int seconds)
    {
        var rules = tables.GetWorldConfig();
        var minutes = seconds / 60;
        return type switch
        {
            WaittingTimeType.Tax => ((int)(rules.TaxWaittingTimePoint * minutes), 0),
            WaittingTimeType.Trade => ((int)(rules.DispatchWaittingTimePoint * minutes), 0),
            WaittingTimeType.Technical => ((int)(rules.ResearchWaittingTimePoint * minutes), 1002),
            WaittingTimeType.Training => ((int)(rules.ExpIncreasePoint * minutes), 1003),
            WaittingTimeType.Strength => ((int)(rules.ReinforcementWaittingTimePoint * minutes), 1004),
            WaittingTimeType.Build => ((int)(rules.BuildingWaittingTimePoint * minutes), 1005),
            WaittingTimeType.Battle => (rules.BattleWaittingTimePoint * minutes, 1001),
            _ => (0, 0),
        };
    }

    /// <summary>What ending it costs. Builders and soldiers want something for the last minute too.</summary>
    public static (int Gold, int Item) GetPriceOfEnd(this GameDataManager tables, WaittingTimeType type, int seconds)
    {
        var (gold, item) = tables.GetWaitPrice(type, seconds);
        return (type is WaittingTimeType.Build or WaittingTimeType.Battle ? gold + 1 : gold, item);
    }
}
