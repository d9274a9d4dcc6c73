/*
 * Shows the number of loading blocks and a table of the progress entities in the UI context, read
 * anew on each draw. The count and the rows come from different sources, so they need not agree.
 * The widths in the header and in RenderProgress have to match.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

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
        // The invariant culture keeps the decimal point the same in any locale, as in "0.5".
        Gui.Label(progress.LoadingProgress.Progress.ToString(CultureInfo.InvariantCulture), 100);
        if (progress.HasLoadingProgressInfo)
        {
            Gui.Label(progress.LoadingProgressInfo.CallerInfo, 100);
            Gui.Label(progress.LoadingProgressInfo.AssetInfo, 60);
            Gui.Label(progress.LoadingProgressInfo.AdditionalInfo, 60);
        }

        var wasEnabled = Gui.Enabled;
        // Without the info component there is nothing to serialize, so the button is turned off.
        Gui.Enabled &= progress.HasLoadingProgressInfo;
        if (Gui.Button("Log Progress Info"))
            Log.Info(Json.Serialize(progress.LoadingProgressInfo));
        // Gui.Enabled is shared, so leaving it off would disable the rows that follow.
        Gui.Enabled = wasEnabled;
    }
}
