/*
 * Prints the profiler's current snapshot and its comparison over an interval, which the player
 * types as text and applies with a button.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How much memory the game takes, and how that has changed.</summary>
public sealed class ProfilerDebugTab : IDebugTab
{
    string intervalText = "60";
    int interval = 60;

    public string Name => "Memory";
    public bool IsEnabled => true;
    public int WindowWidth => 600;

    public void RenderPage()
    {
        if (Singletons.MemoryProfiler is not { } profiler)
            return;

        Gui.Label("Current:");
        Gui.Label($"{profiler.CurrentSnapshot}");
        using (Gui.Row())
        {
            Gui.Label("Interval comparison (in seconds): ");
            intervalText = Gui.TextField(intervalText);
            // Text that isn't a whole number leaves the old interval in force, and 0 or -5 becomes
            // 1.
            if (Gui.Button("Set Interval") && int.TryParse(intervalText, out var seconds))
                interval = Math.Max(1, seconds);
        }
        Gui.Label($"{profiler.CompareMemorySnapshots(interval)}");
    }
}
