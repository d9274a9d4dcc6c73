/*
 * Draws a table of the executor's jobs, asked for anew on each draw, with buttons that write a
 * job's details to the log. The widths in the header and in RenderJob have to match for the
 * columns to line up.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The jobs that run now.</summary>
public sealed class JobTab : IDebugTab
{
    public string Name => "Jobs";
    public bool IsEnabled => true;
    public int WindowWidth => 1000;

    public void RenderPage()
    {
        using (Gui.Row())
        {
            Gui.Label("Job Type", 100);
            Gui.Label("Is Blocking", 100);
            Gui.Label("Retain Count", 60);
            Gui.Label("Is Done", 30);
            Gui.Label("Progress", 60);
        }
        // An executor that is null or no IDebugExecutor leaves just the header.
        foreach (var job in (Singletons.Executor as IDebugExecutor)?.GetJobInfos() ?? [])
            RenderJob(job);
    }

    static void RenderJob(JobInfo job)
    {
        using var row = Gui.Row();
        Gui.Label(job.jobClass, 100);
        Gui.Label($"{job.isBlocking}", 100);
        Gui.Label($"{job.retainCount}", 60);
        Gui.Label($"{job.isDone}", 30);
        Gui.Label(job.progress?.ToString(CultureInfo.InvariantCulture) ?? "", 60);

        var wasEnabled = Gui.Enabled;
        // The &= keeps the controls off if they were already off; the ! below relies on a disabled
        // button not being pressed.
        Gui.Enabled &= job.arc is not null;
        if (Gui.Button("Log Retain Info"))
            Log.Info(job.arc!.CreateRetainString());
        if (Gui.Button("Log ToString"))
            Log.Info(job.toString ?? "");
        Gui.Enabled = wasEnabled;
    }
}
