using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The data file, for one caller at a time. Statements name their values $1, $2 and so on, and are prepared once.</summary>
sealed class Database : IDisposable
{
    /// <summary>A larger file would take long to look through at every start.</summary>
    const long MaxCheckedBytes = 64 << 20;

    // A client waits 15 seconds for an answer.
    const int SecondsToWaitForOthers = 10;

    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> statements = [];
    readonly List<Action> afterCommit = [];
    long dataVersion;

    Database(string file) =>
        connection = new(
            new SqliteConnectionStringBuilder
            {
                DataSource = file,
                Pooling = false,
                DefaultTimeout = SecondsToWaitForOthers,
            }.ToString()
        );

    /// <summary>The transaction's work is done and will be kept. What was changed in memory is written now.</summary>
    public event Action? Saving;

    /// <summary>The transaction is over. The argument says whether it was kept or undone.</summary>
    public event Action<bool>? Ended;

    /// <summary>
    /// Another program has written into the file, so what was kept in memory may no longer be what the file holds.
    /// </summary>
    public event Action? ChangedByOthers;

    public static Database Open(string file)
    {
        var database = new Database(file);
        try
        {
            if (file != GameServerSettings.InMemory)
                Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            database.connection.Open();
            database.connection.CreateFunction<string, string>("fold", Fold, isDeterministic: true);
            Migrations.Check(database, file);
            database.CheckSoundness(file);
            // FULL: an answered call also survives a power cut.
            database.ExecuteScript("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA foreign_keys = ON");
            Migrations.Apply(database, file);
            database.CheckWriting();
            return database;
        }
        catch (Exception failure)
        {
            database.Dispose();
            if (DataFileException.Explain(file, failure) is { } fault)
                throw fault;
            throw;
        }
    }

    /// <summary>
    /// A name in the form in which searches compare it. SQLite alone knows capital letters only from A to Z.
    /// </summary>
    public static string Fold(string name) => name.ToUpperInvariant();

    /// <summary>A file that is write-protected, or lies on a full disk, can be opened and read without complaint.</summary>
    /// <exception cref="DataFileException">It can't be written to.</exception>
    public void CheckWriting()
    {
        try
        {
            Transact(() =>
            {
                ExecuteScript($"PRAGMA user_version = {Number("PRAGMA user_version")}");
                return true;
            });
        }
        catch (SqliteException failure)
        {
            throw DataFileException.Explain(connection.DataSource, failure)!;
        }
    }

    /// <summary>
    /// Runs the work in one transaction: all of it is written, or none. With <paramref name="keep"/> off it is always
    /// undone.
    /// </summary>
    public T Transact<T>(Func<T> work, bool keep = true)
    {
        Execute("BEGIN IMMEDIATE");
        T result;
        try
        {
            NoticeOtherWriters();
            result = work();
            if (keep)
            {
                Saving?.Invoke();
                Execute("COMMIT");
                Ended?.Invoke(true);
            }
            else
                RollBack();
        }
        catch
        {
            RollBack();
            throw;
        }

        Action[] actions = [.. afterCommit];
        afterCommit.Clear();
        foreach (var action in actions)
            action();
        return result;
    }

    /// <summary>Runs the action if the current transaction is kept.</summary>
    public void AfterCommit(Action action) => afterCommit.Add(action);

    public void Execute(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteNonQuery();

    public void ExecuteScript(string sql)
    {
        using var command = new SqliteCommand(sql, connection);
        command.ExecuteNonQuery();
    }

    public long Number(string sql, params ReadOnlySpan<object?> values) =>
        Convert.ToInt64(Prepare(sql, values).ExecuteScalar(), CultureInfo.InvariantCulture);

    public T? First<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
        where T : class
    {
        using var rows = Prepare(sql, values).ExecuteReader();
        return rows.Read() ? read(rows) : null;
    }

    public List<T> All<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        using var rows = Prepare(sql, values).ExecuteReader();
        var all = new List<T>();
        while (rows.Read())
            all.Add(read(rows));
        return all;
    }

    public void Dispose()
    {
        foreach (var statement in statements.Values)
            statement.Dispose();
        connection.Dispose();
    }

    // A page that was lost in the middle would else show as a call that fails for ever.
    void CheckSoundness(string file)
    {
        if (!File.Exists(file) || new FileInfo(file).Length > MaxCheckedBytes)
            return;
        var finding = First("PRAGMA quick_check(1)", row => row.GetString(0));
        if (finding != "ok")
            throw new DataFileException(DataFileFault.Damaged, $"The saved games in {file} are damaged: {finding}");
    }

    // A second copy of the game may have the same file open.
    void NoticeOtherWriters()
    {
        var version = Number("PRAGMA data_version");
        if (version != dataVersion)
            ChangedByOthers?.Invoke();
        dataVersion = version;
    }

    void RollBack()
    {
        afterCommit.Clear();
        Ended?.Invoke(false);
        // After some failures, such as a full disk, SQLite has rolled back by itself.
        if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0)
            Execute("ROLLBACK");
    }

    SqliteCommand Prepare(string sql, ReadOnlySpan<object?> values)
    {
        if (!statements.TryGetValue(sql, out var statement))
        {
            statements[sql] = statement = new(sql, connection);
            for (var number = 1; number <= values.Length; number++)
                statement.Parameters.Add(new() { ParameterName = $"${number}" });
        }
        for (var index = 0; index < values.Length; index++)
            statement.Parameters[index].Value = values[index] ?? DBNull.Value;
        return statement;
    }
}
