using System.Text.Json;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Names the server session of a run that did not end cleanly. The next login takes it along.</summary>
public sealed class CrashFile
{
    public string? sessionId;

    public static CrashFile Empty { get; } = new();

    public string Serialize() => JsonSerializer.Serialize(new { sessionId = sessionId ?? "" });
}

/// <summary>Keeps a marker file for as long as a session runs in the foreground.</summary>
public interface ICrashHandler
{
    bool DoesCrashFileExists { get; }
    void SaveCrashFile(CrashFile record);
    void DeleteCrashFile();
    CrashFile ReadCrashFile();
    void OnApplicationPause(bool paused);
}

public sealed class CrashHandler : ICrashHandler
{
    CrashFile? whilePaused;

    public string CrashFilePath { get; } = Path.Combine(EngineApplication.DataFolder, "crash.dat");
    public bool DoesCrashFileExists => File.Exists(CrashFilePath);

    public void SaveCrashFile(CrashFile record) => File.WriteAllText(CrashFilePath, record.Serialize());

    public void DeleteCrashFile() => File.Delete(CrashFilePath);

    public CrashFile ReadCrashFile()
    {
        try
        {
            return (DoesCrashFileExists ? Json.Deserialize<CrashFile>(File.ReadAllText(CrashFilePath)) : null)
                ?? CrashFile.Empty;
        }
        catch (JsonException)
        {
            // The very crash may have cut the file short; that must not keep the game from ever starting again.
            Log.Warning("[Main] The crash marker can't be read.");
            return CrashFile.Empty;
        }
    }

    public void OnApplicationPause(bool paused)
    {
        if (paused)
        {
            whilePaused = ReadCrashFile();
            DeleteCrashFile();
        }
        else if (whilePaused is not null)
            SaveCrashFile(whilePaused);
    }
}
