namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Copies a text that the player holds a finger on.</summary>
public interface IClipboardService
{
    string GetText();
    void Start();

    /// <summary>Ends the press. The text is copied if the press was long enough.</summary>
    void Stop(string clipboardContent);
}

public sealed class ClipboardService(IUtcTimeService time, IActionErrorHandler notices, int clipboardTimeSpanMs)
    : IClipboardService
{
    long startTimeMs;

    public string GetText() => Clipboard.Text;

    public void Start() => startTimeMs = time.NowMilliSeconds;

    public void Stop(string clipboardContent)
    {
        if (time.NowMilliSeconds - startTimeMs >= clipboardTimeSpanMs)
        {
            Clipboard.Text = clipboardContent;
            notices.HandleError(new FilterActionError("copiedToClipboard"));
        }
        startTimeMs = 0;
    }
}
