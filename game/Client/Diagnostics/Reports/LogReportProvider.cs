/*
 * Adds the current and the previous log to reports that a tester sends, and leaves them out of
 * automatic ones.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Gives the logs of this run and of the one before.</summary>
public sealed class LogReportProvider : ReportProvider
{
    public override bool IsUsedFor(bool isAutomatic) => !isAutomatic;

    public override string Provide(string title, string message)
    {
        if (FileLogger.Instance is not { } logger)
            return "FileLogger is inactive.\r\n";

        // There may be no earlier log, and its part of the text is then left empty.
        var previous = Path.Combine(FileLogger.LogFolderPath, FileLogger.PreviousFileName);
        return $"CurrentLog: \r\n{logger.ReadLogFile()}\r\nPreviousLog: \r\n{(File.Exists(previous) ? File.ReadAllText(previous) : "")}\r\n";
    }
}
