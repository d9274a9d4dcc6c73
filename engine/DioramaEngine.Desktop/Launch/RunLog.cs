namespace DioramaEngine.Desktop;

/// <summary>Writes a host's log to a file in its data folder, and what went wrong to the terminal too.</summary>
sealed class RunLog : IDisposable
{
    readonly Lock gate = new();
    StreamWriter? file;

    public void Follow(EngineHost host)
    {
        host.Log.Written += Write;
        var path = Path.Combine(host.DataFolder, "log.txt");
        try
        {
            if (File.Exists(path))
                File.Move(path, Path.Combine(host.DataFolder, "log-before.txt"), overwrite: true);
            file = new(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read | FileShare.Delete))
            {
                AutoFlush = true,
            };
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception))
        {
            host.Log.Warning($"No log is kept: {exception.Message}");
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            Try(() => file?.Dispose());
            file = null;
        }
    }

    void Write(LogEntry entry)
    {
        lock (gate)
        {
            Try(() => file?.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {entry}"));
            if (entry.Level != LogLevel.Info)
                Console.Error.WriteLine(entry);
        }
    }

    // A full disk must not end the game by way of its log.
    static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (IOException) { }
    }
}
