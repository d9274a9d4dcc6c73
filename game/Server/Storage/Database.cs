using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The data file, for one caller at a time. Statements name their values $1, $2 and so on, and are prepared once.</summary>
sealed class Database : IDisposable
{
    /// <summary>A larger file would take long to look through at every start.</summary>
    const long MaxCheckedBytes = 64 << 20;

    // How long to wait while another program uses the file. It is less than the 15 seconds that a client waits for an
    // answer.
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

    /// <summary>A piece of work is done and will be kept. What it changed in memory is written now.</summary>
    public event Action? Saving;

    /// <summary>A piece of work is over. The argument says whether it was kept or undone.</summary>
    public event Action<bool>? Ended;

    /// <summary>
    /// What was kept in memory may no longer be what the file holds: another program has written into it, or a commit
    /// has failed.
    /// </summary>
    public event Action? Outdated;

    /// <summary>After some failures, such as a full disk, SQLite has rolled back by itself.</summary>
    public bool IsInTransaction => SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0;

    public string File => connection.DataSource;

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
            // FULL: an answered call also survives a power cut. On a Mac that takes fullfsync, too; no other system heeds it.
            database.ExecuteScript(
                "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA fullfsync = ON; PRAGMA foreign_keys = ON"
            );
            Migrations.Apply(database, file);
            database.Transact(database.Touch);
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

    /// <summary>
    /// Runs the work in one transaction: once this has returned, all of it is on the disk, and if it fails, nothing is.
    /// </summary>
    public void Transact(Action work)
    {
        Execute("BEGIN IMMEDIATE");
        try
        {
            NoticeOtherWriters();
            work();
            Execute("COMMIT");
        }
        catch
        {
            afterCommit.Clear();
            if (IsInTransaction)
                Execute("ROLLBACK");
            Outdated?.Invoke();
            throw;
        }

        Action[] actions = [.. afterCommit];
        afterCommit.Clear();
        foreach (var action in actions)
            action();
    }

    /// <summary>
    /// Runs a piece of the transaction's work. If it fails, it alone is undone; with <paramref name="keep"/> off it always
    /// is.
    /// </summary>
    public T Attempt<T>(Func<T> work, bool keep)
    {
        var earlierActions = afterCommit.Count;
        Execute("SAVEPOINT piece");
        var isDone = false;
        try
        {
            var result = work();
            if (keep)
                Saving?.Invoke();
            isDone = keep;
            return result;
        }
        finally
        {
            Ended?.Invoke(isDone);
            if (!isDone)
                afterCommit.RemoveRange(earlierActions, afterCommit.Count - earlierActions);
            if (IsInTransaction)
                Execute(isDone ? "RELEASE piece" : "ROLLBACK TO piece; RELEASE piece");
        }
    }

    /// <summary>
    /// Makes the next commit write into the file. One that is write-protected, or lies on a full disk, can be opened and
    /// read without complaint.
    /// </summary>
    public void Touch() => ExecuteScript($"PRAGMA user_version = {Number("PRAGMA user_version")}");

    /// <summary>Runs the action if the current piece of work is kept.</summary>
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

    // Looks for damage at the start. Otherwise a lost page would only show as a call that fails again and again.
    void CheckSoundness(string file)
    {
        if (!System.IO.File.Exists(file) || new FileInfo(file).Length > MaxCheckedBytes)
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
            Outdated?.Invoke();
        dataVersion = version;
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
