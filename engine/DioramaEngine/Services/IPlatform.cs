namespace DioramaEngine;

/// <summary>What the engine needs of the system around the program.</summary>
public interface IPlatform
{
    string GraphicsDevice { get; }
    string Clipboard { get; set; }
    bool IsOnline { get; }

    void OpenUrl(Uri url);

    /// <summary>What was stored under that name where only this user can read it; empty if nothing was.</summary>
    string GetSecret(string name);
    void SetSecret(string name, string secret);
}

/// <summary>Leaves the machine alone and remembers what it was asked for.</summary>
public sealed class HeadlessPlatform : IPlatform
{
    readonly Dictionary<string, string> secrets = [];

    public string GraphicsDevice => "none";
    public string Clipboard { get; set; } = "";
    public bool IsOnline { get; set; } = true;
    public List<Uri> OpenedUrls { get; } = [];

    public void OpenUrl(Uri url) => OpenedUrls.Add(url);

    public string GetSecret(string name) => secrets.GetValueOrDefault(name, "");

    public void SetSecret(string name, string secret) => secrets[name] = secret;
}

public static class Clipboard
{
    public static string Text
    {
        get => EngineHost.Current.Options.Platform.Clipboard;
        set => EngineHost.Current.Options.Platform.Clipboard = value;
    }
}
