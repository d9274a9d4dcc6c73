using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace DioramaEngine;

/// <summary>The machine that the program runs on.</summary>
public static class DeviceInfo
{
    public static string Name => Environment.MachineName;
    public static string Model => $"{EngineApplication.Platform} {RuntimeInformation.OSArchitecture}";
    public static string OperatingSystem => RuntimeInformation.OSDescription;
    public static string Processor => RuntimeInformation.ProcessArchitecture.ToString();
    public static int ProcessorCount => Environment.ProcessorCount;
    public static string GraphicsDevice => EngineHost.Current.Options.Platform.GraphicsDevice;
    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>The player's language and region, whatever culture the program calculates in.</summary>
    public static CultureInfo Language => EngineHost.Current.Options.Language;

    /// <summary>Made by chance at the first start; it tells nothing about the machine.</summary>
    public static string Id => EngineHost.Current.Service<Identity>().Id;

    /// <summary>
    /// A player's account may hang on the id alone. So it lies in a file of its own as well as in the preferences, and
    /// either copy restores the other.
    /// </summary>
    sealed class Identity
    {
        const string Key = "Engine.DeviceId";

        public Identity()
        {
            var (own, copy) = (ReadFile(), IfSound(Preferences.GetString(Key)));
            Id = own ?? copy ?? Guid.NewGuid().ToString("N");
            if (own is null)
                WriteFile();
            if (copy != Id)
            {
                Preferences.SetString(Key, Id);
                Preferences.Save();
            }
        }

        public string Id { get; }

        static string FilePath => Path.Combine(EngineApplication.DataFolder, "device-id.txt");

        static string? IfSound(string id) => Guid.TryParseExact(id, "N", out _) ? id : null;

        static string? ReadFile()
        {
            try
            {
                return File.Exists(FilePath) ? IfSound(File.ReadAllText(FilePath).Trim()) : null;
            }
            catch (Exception exception) when (SafeFile.IsFileError(exception))
            {
                return null;
            }
        }

        void WriteFile()
        {
            try
            {
                SafeFile.Write(FilePath, Encoding.ASCII.GetBytes(Id), ownerOnly: true);
            }
            catch (Exception exception) when (SafeFile.IsFileError(exception))
            {
                Log.Warning($"The device's id can't be written to {FilePath}: {exception.Message}");
            }
        }
    }
}
