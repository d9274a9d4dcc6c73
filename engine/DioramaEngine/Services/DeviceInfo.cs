using System.Globalization;
using System.Runtime.InteropServices;

namespace DioramaEngine;

/// <summary>The machine that the program runs on.</summary>
public static class DeviceInfo
{
    const string IdKey = "Engine.DeviceId";

    public static string Name => Environment.MachineName;
    public static string Model => $"{EngineApplication.Platform} {RuntimeInformation.OSArchitecture}";
    public static string OperatingSystem => RuntimeInformation.OSDescription;
    public static string Processor => RuntimeInformation.ProcessArchitecture.ToString();
    public static int ProcessorCount => Environment.ProcessorCount;
    public static string GraphicsDevice => EngineHost.Current.Options.Platform.GraphicsDevice;
    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>The player's language and region, whatever culture the program calculates in.</summary>
    public static CultureInfo Language => EngineHost.Current.Options.Language;

    /// <summary>Made by chance at the first start and kept in the preferences; it tells nothing about the machine.</summary>
    public static string Id
    {
        get
        {
            if (!Preferences.Has(IdKey))
            {
                Preferences.SetString(IdKey, Guid.NewGuid().ToString("N"));
                Preferences.Save();
            }
            return Preferences.GetString(IdKey);
        }
    }
}
