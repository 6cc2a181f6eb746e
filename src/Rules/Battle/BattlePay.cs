namespace Tamberlow.Data;

/// <summary>What a victory over a computer's army brings in exploit: more against the stronger, little against the weak.</summary>
public static class BattlePay
{
    const int Research = 9;

    /// <summary>The share of an army's exploit by how many levels the player is above it.</summary>
    public static float RatioAt(int levelsAbove) => levelsAbove switch
    {
        < -14 => 2,
        < -4 => -0.1f * levelsAbove + 0.5f,
        <= 5 => 1,
        < 14 => -0.1f * levelsAbove + 1.5f,
        _ => 0.2f,
    };

    /// <summary>The chance of spoils from a beast: better against the stronger.</summary>
    public static float GetDropRate(int playerLevel, int beastLevel, float rate) => Math.Min(1, rate * (playerLevel - beastLevel) switch
    {
        <= -10 => 1.25f,
        var above and < -4 => -0.05f * above + 0.75f,
        <= 5 => 1,
        var above and <= 10 => -0.05f * above + 1.25f,
        _ => 0.75f,
    });

    /// <summary>The chances of a beast's two chests in percent; never both come.</summary>
    public static (int First, int Second) GetChestChances(int playerLevel, VoGdBattleBoss beast)
    {
        var chance = GetDropRate(playerLevel, beast.NPCLevel, beast.DropItemRate);
        var first = (int)(chance * beast.ItemRate1 * 100);
        return (first, (int)(chance * 100) - first);
    }

    /// <param name="bonusLevels">levels of the research that brings exploit, with those that the home city adds</param>
    /// <param name="guild">the share that the guild adds</param>
    public static int GetBattleExp(int playerLevel, int armyLevel, int exploit, int bonusLevels, float guild = 0) =>
        (int)(RatioAt(playerLevel - armyLevel) * exploit * ((Tables.GetResearchData(Research)?.ExploitRate ?? 0) * Math.Max(bonusLevels, 0) + 1 + guild));
}
