using System.Diagnostics;
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Writes the log of this run to a file, and keeps that of the run before beside it.</summary>
public sealed class FileLogger : IDisposable
{
    public const string PreviousFileName = "previousLog.txt";

    const string FileName = "log.txt";

    readonly Lock locker = new();
    readonly ILogger logger;
    readonly FileStream fileStream;
    readonly StreamWriter streamWriter;
    readonly StreamReader streamReader;
    string? lastLog;
    bool disposedValue;

    public FileLogger(ILogger logger)
    {
        this.logger = logger;
        try
        {
            var previous = Path.Combine(Directory.CreateDirectory(LogFolderPath).FullName, PreviousFileName);
            if (File.Exists(LogFilePath))
                File.Move(LogFilePath, previous, overwrite: true);
            else
                File.Delete(previous);
            fileStream = new(LogFilePath, FileMode.Create, FileAccess.ReadWrite, FileShare.ReadWrite);
            (streamWriter, streamReader) = (new(fileStream), new(fileStream));
        }
        catch (Exception exception)
        {
            throw new InvalidOperationException("File logger failed to initialize!", exception);
        }
        Instance = this;
        logger.LogEvent += Logger_LogEvent;
    }

    /// <summary>The logger that was started last, until the game quits.</summary>
    public static FileLogger? Instance
    {
        get => EngineHost.Current.Service<Slot>().Logger;
        set => EngineHost.Current.Service<Slot>().Logger = value;
    }

    public static string LogFolderPath => Path.Combine(EngineApplication.DataFolder, "Logs");
    public static string LogFilePath => Path.Combine(LogFolderPath, FileName);

    /// <summary>Copies the log of this run, and replaces a file that has the new name already.</summary>
    public void CopyCurrentLogFile(string toPath, string toFileName)
    {
        lock (locker)
        {
            Directory.CreateDirectory(toPath);
            streamWriter.Flush();
            File.Copy(fileStream.Name, Path.Combine(toPath, toFileName), overwrite: true);
        }
    }

    public string ReadLogFile()
    {
        lock (locker)
        {
            streamWriter.Flush();
            fileStream.Position = 0;
            streamReader.DiscardBufferedData();
            return streamReader.ReadToEnd();
        }
    }

    public void Dispose()
    {
        lock (locker)
        {
            if (disposedValue)
                return;
            logger.LogEvent -= Logger_LogEvent;
            streamWriter.Dispose();
            streamReader.Dispose();
            disposedValue = true;
        }
    }

    void Logger_LogEvent(string message, string stackTrace, LogType logType)
    {
        lock (locker)
        {
            // A line that repeats the last one is written as a ditto mark. One fault in every frame would otherwise
            // fill the disk.
            if (message == lastLog)
            {
                streamWriter.WriteLine('"');
                return;
            }

            if (stackTrace == "" && logType == LogType.Exception)
                stackTrace = new StackTrace().ToString();
            var time = DateTime.UtcNow.ToString(CultureInfo.InvariantCulture);
            streamWriter.WriteLine($"[{logType}][{time}]: {message}\r\n{stackTrace}");
            lastLog = message;
        }
    }

    sealed class Slot
    {
        public FileLogger? Logger { get; set; }
    }
}
