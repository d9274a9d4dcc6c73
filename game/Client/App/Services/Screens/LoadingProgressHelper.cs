namespace Wrenfield.Dunmarrow.Diorama;

public static class LoadingProgressHelper
{
    // What was loaded last needs a few ticks to get its views.
    const int CoreTickBuffer = 4;

    /// <summary>Starts the one loading process, or revives it if it was about to end.</summary>
    public static UIEntity GetOrCreateLoadingProcess(UIContext uiContext)
    {
        var process = uiContext.LoadingProcessEntity ?? uiContext.CreateEntity();
        process.IsDestroy = false;
        process.IsLoadingProcessCompleted = false;
        process.ReplaceLoadingProcess(CoreTickBuffer);
        return process;
    }

    public static void AddLoadingProgressInfoIfEntityNotNull(
        UIEntity? entity,
        string assetInfo,
        string callerInfo,
        int progressId,
        string additionalInfo
    ) => entity?.AddLoadingProgressInfo(assetInfo, callerInfo, additionalInfo, progressId);
}
