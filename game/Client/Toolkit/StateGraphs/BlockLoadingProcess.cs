/*
 * Counts blocks and unblocks across state graphs and shows them to the loading process as a single
 * progress entity. The first outstanding block makes the entity, and the unblock that brings the
 * count back to zero completes it. Both actions finish at once and share the LoadingBlocks
 * service.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps the loading screen up until each block has had its <see cref="UnblockLoadingProcess"/>.</summary>
public sealed class BlockLoadingProcess : StateAction
{
    public override void OnEnter()
    {
        var (blocks, ui) = (LoadingBlocks.Current, DioramaContexts.SharedInstance.UI);
        // The count may be below zero if an unblock came first: from -1, this block only reaches 0
        // and makes no entity.
        if (++blocks.Count > 0 && blocks.Progress is null)
        {
            var progress = ui.CreateEntity();
            progress.AddLoadingProgress(0);
            blocks.ProgressId = progress.id;
            if (Singletons.IsForDevelopers)
                progress.AddLoadingProgressInfo("", Machine.GraphName, Owner.Path, progress.id.value);
        }
        Finish();
    }
}

public sealed class UnblockLoadingProcess : StateAction
{
    public override void OnEnter()
    {
        var blocks = LoadingBlocks.Current;
        // With two blocks outstanding, the first unblock leaves 1 and changes nothing; the second
        // reaches 0 and completes the entity.
        if (--blocks.Count <= 0 && blocks.Progress is { } progress)
        {
            progress.ReplaceLoadingProgress(1);
            progress.IsLoadingProgressDone = true;
            blocks.ProgressId = UIEntityId.Empty;
        }
        Finish();
    }
}

sealed class LoadingBlocks
{
    public static LoadingBlocks Current => EngineHost.Current.Service<LoadingBlocks>();

    public int Count { get; set; }
    public UIEntityId ProgressId { get; set; }
    /// <summary>
    /// Looked up by id on each read, so no reference to the entity is kept here.
    /// </summary>
    public UIEntity? Progress => DioramaContexts.SharedInstance.UI.TryGetEntityWithId(ProgressId);
}
