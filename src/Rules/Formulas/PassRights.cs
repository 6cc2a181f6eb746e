/*
 * Builds rights from the level 1 row, then merges in the row of each pass held.
 */
namespace Tamberlow.Data;

public static class PassRights
{
    const int Everybody = 1, Korvant = 2, P2E = 3;

    /// <summary>What an account and its passes allow together.</summary>
    public static VoGdVIP GetRights(this GameDataManager tables, bool hasKorvantPass, bool hasP2EPass)
    {
        // Merge changes its target, hence the copy; without a level 1 row, merging starts from a
        // new object.
        var rights = tables.GetVIPByLevel(Everybody)?.Copy() ?? new VoGdVIP();
        if (hasKorvantPass && tables.GetVIPByLevel(Korvant) is { } korvant)
            rights.Merge(korvant);
        if (hasP2EPass && tables.GetVIPByLevel(P2E) is { } p2e)
            rights.Merge(p2e);
        return rights;
    }
}
