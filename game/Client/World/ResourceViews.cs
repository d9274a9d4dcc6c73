/*
 * Shows entities through the resource path they name and keeps each view at its entity's place on
 * the board. ResourcesView hears of a path, notes in looks whether it came to a settled village,
 * and passes the change to its base; AdjustStateViewAfterSetup later reads that note to trigger
 * appearedViews. ResourceView joins transform and height into one position and publishes it
 * through positionViews. The other two views select collected loot and night progress animations.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows an entity that has a place on the board.</summary>
public class ResourceView : CoreEntityStateView, ITransformStateListener, IHeightStateListener
{
    public Vector3Views positionViews = new();

    /// <summary>
    /// Triggered when the entity comes, or changes its look, in a village that was there already.
    /// </summary>
    public TriggerViews appearedViews = new();

    /// <summary>Triggered when the entity goes and the village stays.</summary>
    public TriggerViews vanishedViews = new();

    /// <summary>
    /// The transform sets X and Y and the height sets Z, so each change must carry over the other's
    /// part from here.
    /// </summary>
    protected Vector3 position;

    protected static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;
    protected CoreEntity? Entity => Core.TryGetEntityWithId(RawValue);

    public virtual void TransformChanged(Transform2D newValue) => MoveTo(new(newValue.Position.Convert(), position.Z));

    public void TransformRemoved() => MoveTo(new(0, 0, position.Z));

    /// <summary>
    /// Height runs against the Z axis: a height of 2 gives a Z of -2.
    /// </summary>
    public void HeightChanged(float newValue) => MoveTo(position with { Z = -newValue });

    public void HeightRemoved() => MoveTo(position with { Z = 0 });

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceTransformStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        positionViews.Clear();
        // TransformChanged keeps the old Z, so without this reset the next entity shown here would
        // inherit a height.
        position = default;
    }

    void MoveTo(Vector3 place) => positionViews.Value = position = place;
}

/// <summary>Keeps one pooled object for each entity that names a look.</summary>
public sealed class ResourcesView : AnyEntityStateViewBase<CoreEntityId>, IResourceAnyStateListener
{
    const int FramesOfLoading = 10;

    readonly Dictionary<CoreEntityId, (string Path, bool IsNews)> looks = [];
    CoreEntityId village;
    int villageCameInFrame;

    /// <summary>
    /// Reading this also notes a change of village, so the wait starts at the first read after the
    /// change. A village first seen in frame 200 is settled from frame 211; with no village it is
    /// false.
    /// </summary>
    bool IsVillageSettled
    {
        get
        {
            var present = DioramaContexts.SharedInstance.Contexts.core.VillageEntity?.id ?? CoreEntityId.Empty;
            if (present != village)
                (village, villageCameInFrame) = (present, Time.Frame);
            return !village.IsEmpty() && Time.Frame > villageCameInFrame + FramesOfLoading;
        }
    }

    public void ResourceChanged(CoreEntityId entityId, string newPath)
    {
        // The same path again is no news: the view is left alone and does not appear a second
        // time.
        if (looks.TryGetValue(entityId, out var look) && look.Path == newPath)
            return;

        // Must be stored before ComponentChanged, because the setup of the view reads the flag.
        looks[entityId] = (newPath, IsVillageSettled);
        ComponentChanged(entityId, newPath);
    }

    public void ResourceRemoved(CoreEntityId entityId)
    {
        // Remove stands first so that the entry goes even while the village is loading. The
        // trigger comes before ComponentRemoved, while the child can still be found.
        if (looks.Remove(entityId) && IsVillageSettled)
            GetChild(entityId)?.Get<ResourceView>()?.vanishedViews.Trigger();
        ComponentRemoved(entityId);
    }

    public override void Clear()
    {
        base.Clear();
        // A path left here would make ResourceChanged return early, and its entity would not be
        // shown again.
        looks.Clear();
    }

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceResourceAnyStateListener(this);

    protected override void AdjustStateViewAfterSetup(EntityStateViewBase<CoreEntityId> view)
    {
        // An entity without an entry yields the default, whose IsNews is false, so nothing is
        // triggered.
        if (looks.GetValueOrDefault(view.RawValue).IsNews)
            (view as ResourceView)?.appearedViews.Trigger();
    }
}

public sealed class CollectedLootView : CollectorEntityStateViewBase<CoreEntity, CoreEntityId>
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.AllOf(CoreMatcher.LootDrop, CoreMatcher.Collected);
}

public sealed class NightWonProgressAnimationView : AnyEntityStateViewBase<UIEntityId>, IFromToAnimateAnyStateListener
{
    public void FromToAnimateChanged(UIEntityId entityId, ButtonEntityId newFrom, ButtonEntityId newTo)
    {
        // An entity that is gone gives null, which fails the pattern just as a missing
        // NightProgressAnimation does.
        if (DioramaContexts.SharedInstance.UI.TryGetEntityWithId(entityId) is { HasNightProgressAnimation: true })
            ComponentChanged(entityId);
    }

    public void FromToAnimateRemoved(UIEntityId entityId) => ComponentRemoved(entityId);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceFromToAnimateAnyStateListener(this);
}
