using System.Buffers.Binary;
using System.IO.Hashing;
using Microsoft.Data.Sqlite;

namespace Tamberlow.Server;

/// <summary>A row as it lies in a file. Without the right sum something has damaged it.</summary>
readonly record struct StoredRow(string Kind, long Id, byte[] Json, bool IsWhole);

/// <summary>
/// One file that holds a world. What belongs together is written in one transaction, so that the file is whole at any
/// moment, whatever happens to the program.
/// </summary>
sealed class WorldFile : IDisposable
{
    /// <summary>Stands in the header of every copy, so that one which is brought back by hand is known as such.</summary>
    const int CopyMark = 0x546D6243, PlaceOfMark = 68;

    readonly SqliteConnection _connection;
    readonly SqliteCommand _save, _delete, _stamp;

    /// <param name="path">The file; a new one is made where there is none.</param>
    /// <param name="survivesPowerCuts">Each transaction is on the disk before it counts as done.</param>
    /// <param name="before">Where a world that an older game has saved is kept as it was, before it is changed into one of today.</param>
    public WorldFile(string path, bool survivesPowerCuts, string? before = null)
    {
        _connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        try
        {
            _connection.Open();
            Run($"PRAGMA journal_mode = WAL; PRAGMA synchronous = {(survivesPowerCuts ? "FULL" : "OFF")};");
            if (before is not null && WorldVersions.IsOld(this) && IsWhole())
                CopyTo(before);
            WorldVersions.BringForward(this);
            Saves = Ask("SELECT saves FROM state");
            Time = Ask("SELECT time FROM state");
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
        _save = Command("INSERT OR REPLACE INTO rows VALUES ($kind, $id, $json, $sum)", "$kind", "$id", "$json", "$sum");
        _delete = Command("DELETE FROM rows WHERE kind = $kind AND id = $id", "$kind", "$id");
        _stamp = Command("UPDATE state SET saves = $saves, time = $time", "$saves", "$time");
    }

    /// <summary>How often this world was saved: of two files the one with more knows more.</summary>
    public long Saves { get; private set; }

    /// <summary>The server's time when it was last saved, in milliseconds.</summary>
    public long Time { get; private set; }

    /// <summary>Whether every page of the file can be read.</summary>
    public bool IsWhole()
    {
        try
        {
            using var check = Command("PRAGMA quick_check(1)");
            return check.ExecuteScalar() is "ok";
        }
        catch (SqliteException error) when (IsDamage(error))
        {
            return false;
        }
    }

    /// <summary>Tells damage from a full disk, a missing right and whatever else goes by.</summary>
    public static bool IsDamage(SqliteException error)
    {
        const int NoSuchTable = 1, Corrupt = 11, NoDatabase = 26;
        return error.SqliteErrorCode is NoSuchTable or Corrupt or NoDatabase;
    }

    public IEnumerable<StoredRow> Read(string kind)
    {
        using var command = Command("SELECT id, json, sum FROM rows WHERE kind = $kind", "$kind");
        command.Parameters[0].Value = kind;
        using var reader = command.ExecuteReader();
        while (reader.Read())
        {
            var json = reader.GetFieldValue<byte[]>(1);
            yield return new(kind, reader.GetInt64(0), json, reader.IsDBNull(2) || reader.GetInt64(2) == Crc32.HashToUInt32(json));
        }
    }

    /// <summary>Saves and deletes all of it, or nothing.</summary>
    public void Save(IEnumerable<StoredRow> written, IEnumerable<(string Kind, long Id)> deleted, long time)
    {
        using var transaction = _connection.BeginTransaction();
        foreach (var (kind, id) in deleted)
            Execute(_delete, transaction, kind, id);
        foreach (var row in written) // one of them may have the id of a row that is gone
            Execute(_save, transaction, row.Kind, row.Id, row.Json, (long)Crc32.HashToUInt32(row.Json));
        Execute(_stamp, transaction, Saves + 1, time);
        transaction.Commit();
        Saves += 1;
        Time = time;
    }

    /// <summary>Whether somebody has put a copy in the place of a world.</summary>
    public static bool IsCopy(string path)
    {
        if (!File.Exists(path))
            return false;
        Span<byte> header = stackalloc byte[PlaceOfMark + sizeof(int)];
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        return file.ReadAtLeast(header, header.Length, throwOnEndOfStream: false) == header.Length
            && BinaryPrimitives.ReadInt32BigEndian(header[PlaceOfMark..]) == CopyMark;
    }

    /// <summary>Makes the world of a copy that was brought back: from now on it knows more than the others.</summary>
    /// <param name="path">The copy in its new place. What the last world has left beside it is not its own.</param>
    /// <param name="saves">How often the most knowing of the others was saved.</param>
    public static void BringBack(string path, long saves)
    {
        foreach (var part in Parts.SkipLast(1))
            File.Delete(path + part);
        using var world = new WorldFile(path, survivesPowerCuts: true);
        world.Run($"UPDATE state SET saves = max(saves, {saves}) + 1; PRAGMA application_id = 0");
    }

    /// <summary>Writes the whole world into another file, which appears at once or not at all.</summary>
    public void CopyTo(string path, bool isWorld = false)
    {
        var unfinished = path + ".new";
        Delete(unfinished);
        try
        {
            using (var target = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = unfinished, Pooling = false }.ToString()))
            {
                target.Open();
                _connection.BackupDatabase(target);
                using var mark = target.CreateCommand();
                mark.CommandText = $"PRAGMA application_id = {(isWorld ? 0 : CopyMark)}";
                mark.ExecuteNonQuery();
            }
            Delete(path);
            DataFolder.Replace(unfinished, path);
        }
        catch
        {
            Delete(unfinished); // a full disk needs the room
            throw;
        }
    }

    /// <summary>Deletes a file of this kind with what its last user may have left beside it.</summary>
    public static void Delete(string path)
    {
        foreach (var part in Parts)
            File.Delete(path + part);
    }

    public static void Move(string from, string to)
    {
        foreach (var part in Parts)
            if (File.Exists(from + part))
                File.Move(from + part, to + part, overwrite: true);
    }

    /// <summary>The log goes first: without its file it means nothing, the file without it is older but whole.</summary>
    static readonly string[] Parts = ["-journal", "-wal", "-shm", ""];

    internal long Ask(string sql)
    {
        using var command = Command(sql);
        return Convert.ToInt64(command.ExecuteScalar(), System.Globalization.CultureInfo.InvariantCulture);
    }

    internal void Run(string sql)
    {
        using var command = Command(sql);
        command.ExecuteNonQuery();
    }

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

    public void Dispose()
    {
        _save.Dispose();
        _delete.Dispose();
        _stamp.Dispose();
        _connection.Dispose();
    }
}
