namespace Tamberlow.Data;

/// <summary>What a guild's research gives its members.</summary>
public static class GuildRules
{
    /// <summary>Nothing while the guild's level keeps the research locked, though its own level is 1 then.</summary>
    public static float GetGuildHelp(this GameDataManager tables, GuildTech research, int guildLevel, int level) =>
        tables.GetGuildTech((int)research) is { } row && guildLevel >= row.NeedGuildLevel ? row.GetEffect(level) : 0;

    /// <summary>All the coin that a research must have been given for its next level; 0 when it has none.</summary>
    public static int GetPriceOfGuildLevel(this GameDataManager tables, GuildTech research, int level) =>
        research != GuildTech.Level && level >= tables.GetGuildMaxTechLevel((int)research)
        ? 0 : tables.GetGuildTechUpgradeInfor(level)?.Research[(int)research - 1] ?? 0;
}
