/*
 * Gathers what the client asks about its machine from Screen, DeviceInfo and EngineApplication.
 * The size and density at the start are read once, at construction, while Resolution and
 * TargetFrameRate read and write the screen directly. SetDPI works from those starting values, so
 * repeated calls don't add up their rounding and a lowered resolution can be raised again.
 * PrintSummary logs the current values.
 */
using System.Numerics;

namespace Wrenfield.Dunmarrow.Diorama;

public enum InternetConnection
{
    None,
    Cellular,
    WiFi,
}

/// <summary>The client's one view of the machine it runs on.</summary>
public interface IDevice
{
    bool HasHalfResolution { get; }
    int TargetFrameRate { get; set; }
    Int2 Resolution { get; set; }
    Int2 StartResolution { get; }

    /// <summary>The size of the memory in megabytes.</summary>
    int MemorySize { get; }
    string DeviceName { get; }
    string DeviceModel { get; }
    string OperatingSystem { get; }
    string CPUType { get; }
    int CPUCount { get; }
    float StartDPI { get; }
    float DPI { get; }
    int GPUId { get; }
    string GPUName { get; }
    string GPUVendor { get; }
    int GPUMemory { get; }
    int PointerSize { get; }
    string Id { get; }
    string OSType { get; }
    InternetConnection InternetConnection { get; }

    void ResetTargetFrameRate();

    /// <summary>Lowers the resolution, in whole steps of its aspect ratio, until it has about that density.</summary>
    void SetDPI(int DPI);

    /// <inheritdoc cref="IBuild.PrintSummary"/>
    void PrintSummary(string format);
}

public class DioramaDevice : IDevice
{
    readonly int defaultTargetFrameRate;

    /// <summary>
    /// A rate of zero or less leaves the screen's own rate and vsync untouched here, but is still
    /// remembered as the default.
    /// </summary>
    public DioramaDevice(int targetFramerate)
    {
        defaultTargetFrameRate = targetFramerate;
        if (targetFramerate > 0)
            TargetFrameRate = targetFramerate;
    }

    /// <summary>
    /// False unless a derived class sets it while it is being constructed.
    /// </summary>
    public bool HasHalfResolution { get; protected init; }
    public Int2 StartResolution { get; } = new(Screen.Width, Screen.Height);
    public float StartDPI { get; } = Screen.Dpi;
    /// <summary>
    /// Changes only through SetDPI, and then holds the density asked for, not the one the rounded
    /// size really has.
    /// </summary>
    public float DPI { get; private set; } = Screen.Dpi;
    public string Id { get; } = DeviceInfo.Id;

    // The server knows no value for macOS.
    public string OSType => EngineApplication.Platform == RuntimePlatform.Linux ? "LINUX" : "WINDOWS";
    public int MemorySize => DeviceInfo.MemoryMegabytes;
    public string DeviceName => DeviceInfo.Name;
    public string DeviceModel => DeviceInfo.Model;
    public string OperatingSystem => DeviceInfo.OperatingSystem;
    public string CPUType => DeviceInfo.Processor;
    public int CPUCount => DeviceInfo.ProcessorCount;
    public int PointerSize => IntPtr.Size;

    // The window knows nothing of the graphics card but its name.
    public string GPUName => DeviceInfo.GraphicsDevice;
    public int GPUId => 0;
    public string GPUVendor => "n/a";
    public int GPUMemory => 0;

    /// <summary>
    /// Anything reachable counts as WiFi; Cellular is never reported here.
    /// </summary>
    public InternetConnection InternetConnection =>
        EngineApplication.Reachability == NetworkReachability.NotReachable
            ? InternetConnection.None
            : InternetConnection.WiFi;

    public int TargetFrameRate
    {
        get => Screen.TargetFrameRate;
        // Setting a rate also turns vsync off, and so does ResetTargetFrameRate, which goes
        // through this setter.
        set => (Screen.TargetFrameRate, Screen.VSync) = (value, false);
    }

    public Int2 Resolution
    {
        get => new(Screen.Width, Screen.Height);
        // Only the size changes; the screen's present density is handed back to it.
        set => Screen.Resize(value.x, value.y, Screen.Dpi);
    }

    public void ResetTargetFrameRate() => TargetFrameRate = defaultTargetFrameRate;

    public void SetDPI(int DPI)
    {
        // The starting density is a divisor below, so it must be positive. A density above it is
        // refused too, and in both cases only an error is logged.
        if (StartDPI <= 0 || DPI > StartDPI)
        {
            Log.Error(
                StartDPI <= 0
                    ? "Can't calculate the DPI on this device!"
                    : "Can't set the DPI to a higher value than the startDPI!"
            );
            return;
        }

        var (startWidth, startHeight) = (StartResolution.x, StartResolution.y);
        // The smallest width that keeps the aspect ratio in whole pixels: 1920 by 1080 has the
        // common divisor 120, which gives a step of 16.
        var widthStep = startWidth / (int)BigInteger.GreatestCommonDivisor(startWidth, startHeight);
        // From 96 to 72 DPI, 1920 / 96 * 72 is 1440, or 90 steps of 16. At least one step is kept,
        // so a very low density can't make the width zero.
        var width = widthStep * Math.Max(1, (int)Math.Round(startWidth / StartDPI * DPI / widthStep));
        // Scales the height by the same ratio as the width: 1080 / (1920 / 1440) is 810.
        var height = (int)Math.Round(startHeight / ((float)startWidth / width));
        Resolution = new(width, height);
        Log.Info($"Set new resolution [{width} : {height}], from DPI: {DPI}");
        this.DPI = DPI;
    }

    public void PrintSummary(string format) =>
        Summary.Print(
            format,
            ("Device Name", DeviceName),
            ("Device Model", DeviceModel),
            ("OS", OperatingSystem),
            ("CPU Type", CPUType),
            ("CPU Cores", CPUCount),
            ("Screen Resolution", Resolution),
            ("Screen DPI", DPI),
            ("GPU ID", GPUId),
            ("GPU Name", GPUName),
            ("GPU Vendor", GPUVendor),
            ("GPU Memory", GPUMemory),
            ("RAM", MemorySize),
            ("Pointer Size", $"{PointerSize * 8} bit")
        );
}
