/*
 * Pages backwards through the lines that ArrayLogger has gathered, keeping those that pass both
 * the type toggles and the word filter. The toggles start off, so no line shows until one is set.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The log of this run, the newest line first.</summary>
public sealed class LogDebugTab : IDebugTab
{
    readonly WordFilter filter = new();
    bool showWarning;
    bool showError;
    bool showLog;
    int limit = 20;
    int offset;

    public string Name => "Log";
    public bool IsEnabled => true;
    public int WindowWidth => 600;

    public void RenderPage()
    {
        if (ArrayLogger.Instance is not { } logger)
        {
            Gui.Label("Array Logger is disabled in this build. Activate Now?");
            return;
        }

        using (Gui.Row())
        {
            offset = Math.Max(0, Number("Offset", offset));
            limit = Math.Max(1, Number("Limit", limit));
        }
        filter.Draw();
        using (Gui.Row())
        {
            showLog = Gui.Toggle("Log", showLog);
            showWarning = Gui.Toggle("Warning", showWarning);
            showError = Gui.Toggle("Error", showError);
        }
        RenderLines(logger.Logs);
    }

    static int Number(string label, int value)
    {
        Gui.Label(label, 40);
        // Text that is no whole number leaves the value as it was, so clearing the field doesn't
        // reset it.
        return int.TryParse(Gui.TextField($"{value}"), out var typed) ? typed : value;
    }

    static Color ColorOf(LogType type) =>
        type switch
        {
            LogType.Warning => new(1, 0.92156863f, 0.015686275f),
            LogType.Log => Color.White,
            _ => Color.Red,
        };

    void RenderLines(List<ArrayLogger.Log> logs)
    {
        var left = limit;
        // The offset counts lines before filtering, the limit those shown: with 50 lines and an
        // offset of 5 the walk starts at index 44. An offset past the start of the log shows
        // nothing.
        for (var i = logs.Count - offset - 1; i >= 0 && left > 0; i--)
        {
            if (!IsShown(logs[i].logType) || !filter.Passes(logs[i].logContent))
                continue;
            Gui.Color = ColorOf(logs[i].logType);
            Gui.Label(logs[i].logContent);
            left--;
        }
        Gui.Color = Color.White;
    }

    /// <summary>
    /// Types other than Warning and Log follow the error toggle, in line with the red that ColorOf
    /// gives them.
    /// </summary>
    bool IsShown(LogType type) =>
        type switch
        {
            LogType.Warning => showWarning,
            LogType.Log => showLog,
            _ => showError,
        };
}
