using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Tamberlow.Server;

/// <summary>
/// The one file in which the world is kept. What belongs together is written in one transaction, so that the file is whole
/// at any moment, whatever happens to the program.
/// </summary>
public sealed class Store : IDisposable
{
    readonly SqliteConnection _connection;
    readonly SqliteCommand _save, _delete;

    public Store(string path)
    {
        _connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        _connection.Open();
        Run("""
            PRAGMA journal_mode = WAL;
            PRAGMA synchronous = NORMAL;
            CREATE TABLE IF NOT EXISTS rows (kind TEXT, id INTEGER, json BLOB NOT NULL, PRIMARY KEY (kind, id)) WITHOUT ROWID;
            """);
        _save = Command("INSERT OR REPLACE INTO rows VALUES ($kind, $id, $json)", "$kind", "$id", "$json");
        _delete = Command("DELETE FROM rows WHERE kind = $kind AND id = $id", "$kind", "$id");
    }

    public IEnumerable<T> Load<T>() where T : Row
    {
        using var command = Command("SELECT json FROM rows WHERE kind = $kind", "$kind");
        command.Parameters[0].Value = typeof(T).Name;
        using var reader = command.ExecuteReader();
        while (reader.Read())
            yield return (T)Read(typeof(T), (byte[])reader[0]);
    }

    /// <summary>Saves and deletes all of it, or nothing.</summary>
    public void Save(IEnumerable<Row> changed, IEnumerable<Row> removed)
    {
        var written = changed.Select(row => (Row: row, Json: Write(row))).Where(entry => !entry.Json.AsSpan().SequenceEqual(entry.Row.Saved)).ToList();
        var deleted = removed.ToList();
        if (written.Count + deleted.Count == 0)
            return;
        using var transaction = _connection.BeginTransaction();
        foreach (var (row, json) in written)
            Execute(_save, transaction, row.GetType().Name, (long)row.Id, json);
        foreach (var row in deleted)
            Execute(_delete, transaction, row.GetType().Name, (long)row.Id);
        transaction.Commit();
        foreach (var (row, json) in written)
            row.Saved = json;
    }

    /// <summary>The row as it was last saved.</summary>
    public static Row Restore(Row row) => Read(row.GetType(), row.Saved);

    static Row Read(Type kind, byte[] json)
    {
        var row = (Row)JsonSerializer.Deserialize(json, kind, Kept.Default)!;
        row.Saved = json;
        return row;
    }

    static byte[] Write(Row row) => JsonSerializer.SerializeToUtf8Bytes(row, row.GetType(), Kept.Default);

    SqliteCommand Command(string sql, params string[] parameters)
    {
        var command = _connection.CreateCommand();
        command.CommandText = sql;
        foreach (var name in parameters)
            command.Parameters.Add(new() { ParameterName = name });
        return command;
    }

    static void Execute(SqliteCommand command, SqliteTransaction transaction, params ReadOnlySpan<object> values)
    {
        command.Transaction = transaction;
        for (var i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i];
        command.ExecuteNonQuery();
    }

    void Run(string sql)
    {
        using var command = Command(sql);
        command.ExecuteNonQuery();
    }

    public void Dispose()
    {
        _save.Dispose();
        _delete.Dispose();
        _connection.Dispose();
    }
}
