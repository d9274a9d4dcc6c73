using System.Runtime.InteropServices;

namespace DioramaEngine.Desktop;

/// <summary>
/// A release for Windows has no console, so what it prints in the one that it was started from would be lost.
/// </summary>
static partial class ConsoleOfCaller
{
    const int ParentProcess = -1;

    /// <summary>Is only for a program that ends after what it prints: whoever closes the console ends the game, too.</summary>
    public static void Attach()
    {
        // It fails where there is a console already, or none at all. Nothing is to be done then.
        if (OperatingSystem.IsWindows())
            _ = AttachConsole(ParentProcess);
    }

    [LibraryImport("kernel32", EntryPoint = "AttachConsole")]
    private static partial int AttachConsole(int process);
}
