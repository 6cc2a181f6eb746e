namespace Tamberlow.Data;

public static class Rulebook
{
    /// <summary>What things cost and do, the same for game and server.</summary>
    public static GameDataManager Tables => GameDataManager.GetInstance();
}
