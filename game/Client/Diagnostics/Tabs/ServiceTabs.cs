/*
 * Five independent pages on running services: connection, jobs, loading, audio and login
 * preferences. The first four read live state at each drawing and keep none of their own, so what
 * they show is as fresh as the last call of RenderPage. The connection page can also flip its two
 * switches, and the job and loading pages can write details to the log. The login page is the only
 * one that stores something, and it does so in the preferences, which are also where it reads its
 * fields from.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The clock and two switches of the connection.</summary>
public sealed class ConnectionTab : IDebugTab
{
    public string Name => "Connections";
    public bool IsEnabled => true;
    public int WindowWidth => 1000;

    public void RenderPage()
    {
        RenderTicks();
        RenderNakama();
    }

    static void RenderTicks()
    {
        using var row = Gui.Row();
        Gui.Label("CurrentTick:", 150);
        // This is the local wall clock in units of 100 nanoseconds, so it grows by 10,000,000 a
        // second. It is not a counter of game ticks.
        Gui.Label($"{DateTime.Now.Ticks}", 100, Alignment.Right);
    }

    static void RenderNakama()
    {
        using var row = Gui.Row();
        var connection = NakamaInstance.Instance;
        Gui.Label("Block Outbound:");
        // The caption is the present value, and a press inverts it: "False" means not blocked, and
        // pressing it blocks.
        if (Gui.Button($"{connection.BlockOutBound}", 100))
            connection.BlockOutBound = !connection.BlockOutBound;
        Gui.Label("Block Inbound:");
        if (Gui.Button($"{connection.BlockInBound}", 90))
            connection.BlockInBound = !connection.BlockInBound;
    }
}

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
        // An executor that is missing or offers no debugging view yields an empty list, so only
        // the header is shown.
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
        // Narrows the state with &= so that a page that is already disabled isn't enabled by a
        // row. Without an arc both buttons below are disabled, which is what the null-forgiving
        // access on the next press relies on.
        Gui.Enabled &= job.arc is not null;
        if (Gui.Button("Log Retain Info"))
            Log.Info(job.arc!.CreateRetainString());
        if (Gui.Button("Log ToString"))
            Log.Info(job.toString ?? "");
        // Put back for the next row, which would otherwise inherit the disabled state.
        Gui.Enabled = wasEnabled;
    }
}

/// <summary>What keeps the loading screen up.</summary>
public sealed class LoadingTab : IDebugTab
{
    public string Name => "Loading";
    public bool IsEnabled => true;
    public int WindowWidth => 1000;

    public void RenderPage()
    {
        Gui.Label("Warning: without DEBUG_LOADING, you won't see detailed infos here.");
        Gui.Label("Tessel Blocking:");
        Gui.Label($"Block Count: {LoadingBlocks.Current.Count}");
        using (Gui.Row())
        {
            Gui.Label("Progress", 100);
            Gui.Label("Caller Info", 100);
            Gui.Label("Asset Info", 60);
            Gui.Label("Additional Info", 60);
        }
        foreach (var progress in Singletons.ECS.DioramaContexts.UI.GetGroup(UIMatcher.LoadingProgress).GetEntities())
            RenderProgress(progress);
    }

    static void RenderProgress(UIEntity progress)
    {
        using var row = Gui.Row();
        Gui.Label(progress.LoadingProgress.Progress.ToString(CultureInfo.InvariantCulture), 100);
        // The details are a separate component that may be absent. The row then shows just the
        // progress.
        if (progress.HasLoadingProgressInfo)
        {
            Gui.Label(progress.LoadingProgressInfo.CallerInfo, 100);
            Gui.Label(progress.LoadingProgressInfo.AssetInfo, 60);
            Gui.Label(progress.LoadingProgressInfo.AdditionalInfo, 60);
        }

        var wasEnabled = Gui.Enabled;
        // The button reads LoadingProgressInfo, so it can be pressed only if the entity has that
        // component.
        Gui.Enabled &= progress.HasLoadingProgressInfo;
        if (Gui.Button("Log Progress Info"))
            Log.Info(Json.Serialize(progress.LoadingProgressInfo));
        Gui.Enabled = wasEnabled;
    }
}

/// <summary>What can be heard.</summary>
public sealed class AudioTab : IDebugTab
{
    public string Name => "Audio";
    public bool IsEnabled => false;
    public int WindowWidth => 600;

    public void RenderPage()
    {
        if (Singletons.ClientCheats is null)
            return;

        using var row = Gui.Row();
        using (Gui.Column())
            Gui.Label("Actively playing audio sources:");
        using (Gui.Column())
        {
            // Finished voices may still be in the list and are left out.
            foreach (var voice in Audio.Voices.Where(voice => !voice.IsDone))
                Gui.Label($"{voice.Clip.Name} ({nameof(Voice)})");
        }
    }
}

/// <summary>Preferences that let a developer log in as somebody else, or elsewhere.</summary>
public sealed class AuthenticationDebugTab : IDebugTab
{
    /// <summary>
    /// Reading and writing both put this in front of the key. Changing it would orphan the values
    /// already stored.
    /// </summary>
    const string Keys = "Wrenfield/Gamesparks/";

    public string Name => "Auth";
    public bool IsEnabled => false;
    public int WindowWidth => 600;

    public void RenderPage()
    {
        // The fields are filled from the preferences at each drawing, so an edit lasts only if it
        // is written back in the same call. The check limits the writing to calls in which
        // something was edited, and then all five values are written together.
        GUIHelper.BeginChangeCheck();
        var fakePlayerId = Text("Fake player Id", "FakePlayerId");
        var usesFakePlayerId = Switch("Use Fake player Id", "UseFakePlayerId");
        var isFakeSession = Switch("Is Fake Session", "IsFakeSession");
        var overridesStage = Switch("Override Stage", "OverrideStage");
        var overrideStageId = Text("Override Stage Id", "OverrideStageId");
        if (!GUIHelper.EndChangeCheck())
            return;

        Preferences.SetString(Keys + "FakePlayerId", fakePlayerId);
        Preferences.SetInt(Keys + "UseFakePlayerId", usesFakePlayerId ? 1 : 0);
        Preferences.SetInt(Keys + "IsFakeSession", isFakeSession ? 1 : 0);
        Preferences.SetInt(Keys + "OverrideStage", overridesStage ? 1 : 0);
        Preferences.SetString(Keys + "OverrideStageId", overrideStageId);
    }

    static string Text(string label, string key)
    {
        using var row = Gui.Row();
        Gui.Label(label);
        return Gui.TextField(Preferences.GetString(Keys + key));
    }

    /// <summary>
    /// Only a stored 1 counts as on. The new value is returned, not saved; RenderPage stores it as
    /// 1 or 0.
    /// </summary>
    static bool Switch(string label, string key) => Gui.Toggle(label, Preferences.GetInt(Keys + key) == 1);
}
