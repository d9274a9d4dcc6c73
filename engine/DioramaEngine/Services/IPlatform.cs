namespace DioramaEngine;

/// <summary>What the engine needs of the system around the program.</summary>
public interface IPlatform
{
    string GraphicsDevice { get; }
    string Clipboard { get; set; }

    /// <summary>Null to keep pictures in the data folder.</summary>
    string? PicturesFolder { get; }
    bool IsOnline { get; }

    void OpenUrl(Uri url);
}

/// <summary>Leaves the machine alone and remembers what it was asked for.</summary>
public sealed class HeadlessPlatform : IPlatform
{
    public string GraphicsDevice => "none";
    public string Clipboard { get; set; } = "";
    public string? PicturesFolder => null;
    public bool IsOnline { get; set; } = true;
    public List<Uri> OpenedUrls { get; } = [];

    public void OpenUrl(Uri url) => OpenedUrls.Add(url);
}

public static class Clipboard
{
    public static string Text
    {
        get => EngineHost.Current.Options.Platform.Clipboard;
        set => EngineHost.Current.Options.Platform.Clipboard = value;
    }
}
