namespace Parley;

/// <summary>The kit's log lines, with the sender in a colour of its own.</summary>
public static class LogUtils
{
    public static void Log(string color, string tag, string content)
    {
        ArgumentNullException.ThrowIfNull(color);
        ArgumentNullException.ThrowIfNull(tag);
        ArgumentNullException.ThrowIfNull(content);
        DioramaEngine.Log.Info($"<color={color}>{tag}:</color> {content}");
    }

    /// <summary>Writes the line only if the first two values have a flag in common.</summary>
    public static void ConditionalLog(int value, int required, string color, string tag, string content) =>
        ConditionalLog((value & required) != 0, color, tag, content);

    public static void ConditionalLog(bool condition, string color, string tag, string content)
    {
        if (condition)
            Log(color, tag, content);
    }
}
