namespace Tamberlow.Server;

/// <summary>A newer game has saved this world, and this one would not understand it.</summary>
public sealed class NewerWorldException() : Exception("A newer version of the game has saved this world.");

/// <summary>How the world of an older game becomes one of today: a step from each version to the next.</summary>
static class WorldVersions
{
    /// <summary>
    /// A step is never changed once players have it. For changes within a row there are SQLite's functions for JSON. Whatever an
    /// older game does not know, it would lose at its next save: so a new property and a new value are a step too, an empty one.
    /// </summary>
    static readonly string[] Steps =
    [
        """
        CREATE TABLE IF NOT EXISTS rows (kind TEXT, id INTEGER, json BLOB NOT NULL, PRIMARY KEY (kind, id)) WITHOUT ROWID;
        ALTER TABLE rows ADD COLUMN sum INTEGER;
        CREATE TABLE state (saves INTEGER NOT NULL, time INTEGER NOT NULL);
        INSERT INTO state SELECT 0, coalesce(max(CASE WHEN json_valid(CAST(json AS TEXT)) THEN json_extract(CAST(json AS TEXT), '$.HalfHour') END), 0) * 1800000
            FROM rows WHERE kind = 'Player';
        """,
        "", // the almanac, and when bought time began
        "", // who has yet to hear what an update has replaced
        "", // whose questions were answered today
        // Errands, colonies, vassals, harbours and isles are counted, and tasks of the story from when they are given. A city's
        // prosperity is a twentieth of what it was, and brings more than before.
        """
        UPDATE rows SET sum = NULL, json = CAST(json_set(CAST(json AS TEXT), '$.Prosperity', json_extract(CAST(json AS TEXT), '$.Prosperity') / 20) AS BLOB)
            WHERE kind = 'Town' AND json_valid(CAST(json AS TEXT)) AND json_extract(CAST(json AS TEXT), '$.Prosperity') > 0;
        """,
        "", // whose rivals in the arena are today's
        "", // where players raid
        "", // what the clerk writes when all old enemies are beaten
        "", // what he writes when a pass has run out
    ];

    /// <summary>Whether an older game has saved this world.</summary>
    public static bool IsOld(WorldFile file) => file.Ask("PRAGMA user_version") < Steps.Length && file.Ask("SELECT count(*) FROM sqlite_master") > 0;

    public static void BringForward(WorldFile file)
    {
        var version = file.Ask("PRAGMA user_version");
        if (version > Steps.Length)
            throw new NewerWorldException();
        for (; version < Steps.Length; version++)
            file.Run($"BEGIN IMMEDIATE; {Steps[version]} PRAGMA user_version = {version + 1}; COMMIT;");
    }
}
