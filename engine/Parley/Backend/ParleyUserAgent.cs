/*
 * Composes the User-Agent text from the engine, platform, device and kit version. The names of
 * system and device pass through CleanupUserAgentData first, since a bracket in them could break
 * the comment they stand in.
 */
using System.Text;

namespace Parley;

/// <summary>How the kit introduces itself to servers.</summary>
public static class ParleyUserAgent
{
    /// <summary>
    /// Built once, when the class is initialized, so every request sends the same text.
    /// </summary>
    public static string Text { get; } =
        $"Mozilla/5.0 {GetPlatformUserAgentComment()} {ParleyEngine.Name}Player/{ParleyEngine.Version} {GetDeviceType()} ParleySDK/{ParleyConnect.Version}";

    public static string GetPlatformUserAgentComment()
    {
        var platform = EngineApplication.Platform switch
        {
            RuntimePlatform.MacOS => "Macintosh",
            RuntimePlatform.Windows => "Windows",
            var other => other.ToString(),
        };
        return $"({platform}; {GetOperatingSystemString()}; {GetDeviceModelString()})";
    }

    // The engine runs on no telephone.
    public static string GetDeviceType() => "Desktop";

    public static string GetOperatingSystemString() => CleanupUserAgentData(DeviceInfo.OperatingSystem);

    public static string GetDeviceModelString() => CleanupUserAgentData(DeviceInfo.Model);

    /// <summary>Takes out what means something in that header. Runs of spaces become one, and leading ones go.</summary>
    public static string CleanupUserAgentData(string data)
    {
        var clean = new StringBuilder();
        // Starting as if after a separator is what drops leading spaces, brackets and slashes.
        var isAfterSeparator = true;
        for (var i = 0; i < data.Length; i++)
        {
            var letter = data[i];
            if (isAfterSeparator && (char.IsWhiteSpace(letter) || letter is '(' or ')' or '/'))
                continue;

            if (letter is '(' or ')' or '/')
            {
                // A separator becomes a space only if something follows it. "Windows 10
                // (10.0.19045)" gives "Windows 10 10_0_19045": the opening bracket is skipped
                // after the space, and the closing one is last.
                isAfterSeparator = i < data.Length - 1;
                if (isAfterSeparator)
                    clean.Append(' ');
            }
            else
            {
                clean.Append(letter is ',' or '.' ? '_' : letter);
                isAfterSeparator = char.IsWhiteSpace(letter);
            }
        }
        return clean.ToString();
    }
}
