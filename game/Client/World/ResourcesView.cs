/*
 * Follows the resource path of each entity and tells arrivals and departures in a settled village
 * from the bulk of changes while one loads. ResourceChanged stores path and flag in looks before
 * it calls the base, and AdjustStateViewAfterSetup uses the flag on the finished view.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps one pooled object for each entity that names a look.</summary>
public sealed class ResourcesView : AnyEntityStateViewBase<CoreEntityId>, IResourceAnyStateListener
{
    const int FramesOfLoading = 10;

    readonly Dictionary<CoreEntityId, (string Path, bool IsNews)> looks = [];
    CoreEntityId village;
    int villageCameInFrame;

    bool IsVillageSettled
    {
        get
        {
            var present = DioramaContexts.SharedInstance.Contexts.core.VillageEntity?.id ?? CoreEntityId.Empty;
            // The getter changes state: a new village id restarts the wait. First read in frame
            // 50, it counts as settled from frame 61.
            if (present != village)
                (village, villageCameInFrame) = (present, Time.Frame);
            return !village.IsEmpty() && Time.Frame > villageCameInFrame + FramesOfLoading;
        }
    }

    public void ResourceChanged(CoreEntityId entityId, string newPath)
    {
        if (looks.TryGetValue(entityId, out var look) && look.Path == newPath)
            return;

        looks[entityId] = (newPath, IsVillageSettled);
        ComponentChanged(entityId, newPath);
    }

    public void ResourceRemoved(CoreEntityId entityId)
    {
        // The view has to be told before ComponentRemoved lets go of it.
        if (looks.Remove(entityId) && IsVillageSettled)
            GetChild(entityId)?.Get<ResourceView>()?.vanishedViews.Trigger();
        ComponentRemoved(entityId);
    }

    public override void Clear()
    {
        base.Clear();
        // Forgotten along with the views; otherwise an unchanged path would be skipped when it is
        // reported again.
        looks.Clear();
    }

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceResourceAnyStateListener(this);

    protected override void AdjustStateViewAfterSetup(EntityStateViewBase<CoreEntityId> view)
    {
        if (looks.GetValueOrDefault(view.RawValue).IsNews)
            (view as ResourceView)?.appearedViews.Trigger();
    }
}

public sealed class CollectedLootView : CollectorEntityStateViewBase<CoreEntity, CoreEntityId>
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.AllOf(CoreMatcher.LootDrop, CoreMatcher.Collected);
}
