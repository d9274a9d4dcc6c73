/*
 * Keeps sets of panels in step with the entities that match, one sealed group for each kind of
 * panel. A group registers itself in InitializeListener, and each of its events ends in Sync. Sync
 * drops the ids that came with the event and hands ComponentAddedOrRemoved what GetEntityIds
 * returns at that moment. To add a group, give it a matcher and an event that is raised when the
 * match can change.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One panel for each entity that matches. Its events are about wider groups, so it asks the matcher anew.</summary>
public abstract class PanelGroup<TPanel>(IMatcher<CoreEntity> matcher) : CoreEntityGroupStateView<TPanel>
    where TPanel : EntityStateViewBase<CoreEntityId>
{
    protected virtual bool IsOpen => true;

    protected override IMatcher<CoreEntity> GetMatcher() => matcher;

    /// <summary>
    /// A closed group reports no ids, whatever matches, so the next Sync passes on an empty
    /// collection.
    /// </summary>
    protected override ICollection<CoreEntityId> GetEntityIds() => IsOpen ? base.GetEntityIds() : [];

    protected void Sync() => ComponentAddedOrRemoved(GetEntityIds());
}

public sealed class BuildingPrototypesUI()
    : PanelGroup<BuildingPrototypeUI>(CoreMatcher.BuildingPrototype),
        IBuildingPrototypeEventListener
{
    public void BuildingPrototypeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddBuildingPrototypeEventListener(this);
}

/// <summary>
/// A ruin that is also a gatherable resource gets no panel here; GatherableResourcesUI takes it
/// once it is selected.
/// </summary>
public sealed class BuildingRuinsUI()
    : PanelGroup<BuildingRuinUI>(
        CoreMatcher.AllOf(CoreMatcher.Ruin).NoneOf(CoreMatcher.GatherableResource, CoreMatcher.Construction)
    ),
        IRuinEventListener
{
    public void RuinAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener) => listener.AddRuinEventListener(this);
}

public sealed class GatherableResourcesUI()
    : PanelGroup<GatherableResourceUI>(CoreMatcher.AllOf(CoreMatcher.GatherableResource, CoreMatcher.Selected)),
        ISelectedGatherableResourceAddedOrRemovedEventListener
{
    public void SelectedGatherableResourceAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    /// <summary>
    /// This event is registered by its interface type, which covers the pair of components the
    /// matcher asks for.
    /// </summary>
    protected override void InitializeListener(IListenerHandle listener) =>
        listener.Add<ISelectedGatherableResourceAddedOrRemovedEventListener>(this);
}

public sealed class SurvivorSpotsUI() : PanelGroup<SurvivorSpotUI>(CoreMatcher.SurvivorSpot), ISurvivorSpotEventListener
{
    public void SurvivorSpotAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener) => listener.AddSurvivorSpotEventListener(this);
}
