namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps the last ten runs of like exceptions in the notes that a crash leaves behind.</summary>
public sealed class CrashReportMetaDataLogger(Action<string, string> setNote) : ExceptionLogger
{
    const int Slots = 10;
    const int LongestText = 1000;

    ExceptionInfo? latest;
    int repeats;
    int slot = -1;
    int total;

    protected override void Report(ExceptionInfo info)
    {
        if (latest?.Type == info.Type)
            repeats++;
        else
            (latest, repeats, slot) = (info, 0, (slot + 1) % Slots);

        var text = latest.ToString();
        setNote($"Exception_{slot}", $"({repeats}) + {text[..Math.Min(text.Length, LongestText)]}");
        setNote("TotalExceptionCount", $"{++total}");
    }
}
