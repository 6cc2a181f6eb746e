/*
 * Keeps research levels in a list where research 1 has place 0, so each access lowers the index by
 * one.
 */
namespace Tamberlow.Data;

public sealed class DaoUdResearch : DaoUdBase
{
    public VoUdResearch _research = new();

    public VoUdResearch Research => _research;

    /// <summary>
    /// Negative levels become 0. The place must already exist, or this throws.
    /// </summary>
    public void SetResearchLevel(int index, int level) => _research.ListResearchLevel[index - 1] = Math.Max(level, 0);

    /// <summary>
    /// -1 marks an index outside the list, as distinct from level 0.
    /// </summary>
    public int GetResearchLevel(int index) =>
        index >= 1 && index <= _research.ListResearchLevel.Count ? _research.ListResearchLevel[index - 1] : -1;

    public void SetUpgradeCount(int count) => _research.DayResearchUpgradeCount = count;
    public int GetUpgradeCount() => _research.DayResearchUpgradeCount;
}
