/*
 * Passes web requests to one replaceable framework and optionally logs both directions.
 * SendWebRequest logs the request, awaits the framework and logs the response before returning it.
 * The flags and the framework live in a Slot that is fetched from the current EngineHost on each
 * access, so this static class holds no state of its own. A ParleyWebFramework is in place from
 * the start, so SetFrameworkType is only needed to change it.
 */
using System.Text.RegularExpressions;

namespace Parley;

[Flags]
public enum ParleyWebLogFlags
{
    None = 0,
    Requests = 1,
    Responses = 2,
    Everything = Requests | Responses,
}

public enum ParleyWebFrameworkType
{
    /// <summary>The engine's own web request.</summary>
    Diorama,

    /// <summary>The platform's HTTP client.</summary>
    Parley,
}

/// <summary>Sends requests and brings back the whole answer. A failed transport is an answer too.</summary>
public interface IParleyWebFramework : IDisposable
{
    Task<ParleyWebResponse> SendWebRequest(ParleyWebRequest request);
}

/// <summary>Every exchange of the kit with a backend goes through here.</summary>
public static partial class ParleyWeb
{
    public static ParleyWebLogFlags LogFlags
    {
        get => Slot.Current.LogFlags;
        set => Slot.Current.LogFlags = value;
    }

    public static IParleyWebFramework? Framework
    {
        get => Slot.Current.Framework;
        set => Slot.Current.Framework = value;
    }

    /// <summary>
    /// Disposes the present framework before it builds the next, so the old one must not be used
    /// afterwards. An undefined type leaves null.
    /// </summary>
    public static void SetFrameworkType(ParleyWebFrameworkType type)
    {
        Framework?.Dispose();
        Framework = type switch
        {
            ParleyWebFrameworkType.Parley => new ParleyWebFramework(),
            ParleyWebFrameworkType.Diorama => new ParleyDioramaWebFramework(),
            _ => null,
        };
    }

    public static async Task<ParleyWebResponse> SendWebRequest(ParleyWebRequest request)
    {
        LogUtils.ConditionalLog(
            LogFlags.HasFlag(ParleyWebLogFlags.Requests),
            "#00FFFF",
            "ParleyWebRequest",
            WithoutKey($"{request}")
        );
        // Without a framework the caller gets a response with status 0, which counts as
        // IsNetworkError, instead of an exception.
        var response = Framework is { } framework
            ? await framework.SendWebRequest(request)
            : new(0, "ParleyWeb is missing framework. Set it via SetFrameworkType.", "");
        LogUtils.ConditionalLog(
            LogFlags.HasFlag(ParleyWebLogFlags.Responses),
            "#FFFF00",
            "ParleyWebResponse",
            WithoutKey($"{response}")
        );
        return response;
    }

    // The key opens the publisher's account to whoever reads the log.
    static string WithoutKey(string text) => KeyMember().Replace(text, "\"\"");

    /// <summary>
    /// The lookbehind keeps the member's name and takes only its string value, stepping over
    /// escaped quotes: {"key":"a\"b","id":"7"} becomes {"key":"","id":"7"}. The closing quote is
    /// optional, so a value that is cut off still matches.
    /// </summary>
    [GeneratedRegex("""(?<="key"\s*:\s*)"(?:[^"\\]|\\.)*"?""")]
    private static partial Regex KeyMember();

    sealed class Slot : IDisposable
    {
        public static Slot Current => EngineHost.Current.Service<Slot>();

        public ParleyWebLogFlags LogFlags { get; set; }
        public IParleyWebFramework? Framework { get; set; } = new ParleyWebFramework();

        public void Dispose() => Framework?.Dispose();
    }
}
