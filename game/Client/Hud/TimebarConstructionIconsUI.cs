/*
 * Keeps icons on the day's bar for the running constructions, missions and trainings. Each group
 * names its entities in GetMatcher, and its event listeners hand over the ids through
 * ComponentAddedOrRemoved. The shared base class sets up each new icon.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Each icon starts at the left end of the bar, and finds its own place from there.</summary>
public abstract class TimeBarIconsUI<TIcon> : CoreEntityGroupStateView<TIcon>
    where TIcon : TimeBarIconUI
{
    protected override void AdjustStateViewAfterSetup(TIcon go)
    {
        base.AdjustStateViewAfterSetup(go);
        // Only X is set to 0; the height that the icon was laid out with stays.
        if (go.Transform is RectTransform icon)
            icon.AnchoredPosition = icon.AnchoredPosition with { X = 0 };
    }
}

public sealed class TimebarConstructionIconsUI
    : TimeBarIconsUI<TimebarConstructionIconUI>,
        IConstructionEventListener,
        IConstructionPausedEventListener
{
    /// <summary>
    /// The event tells of one component, but this group depends on two, so it asks for its own ids
    /// and ignores those passed in.
    /// </summary>
    public void ConstructionAddedOrRemoved(ICollection<CoreEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    public void ConstructionPausedAddedOrRemoved(ICollection<CoreEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    /// <summary>
    /// A paused construction has no icon.
    /// </summary>
    protected override IMatcher<CoreEntity> GetMatcher() =>
        CoreMatcher.AllOf(CoreMatcher.Construction).NoneOf(CoreMatcher.ConstructionPaused);

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddConstructionEventListener(this);
        // A pause changes the group while Construction itself stays, so the first listener alone
        // would miss it.
        listener.AddConstructionPausedEventListener(this);
    }
}

public sealed class TimebarMissionIconsUI : TimeBarIconsUI<TimebarMissionIconUI>, IActiveMissionEventListener
{
    /// <summary>
    /// One component decides here, so the ids of the event can be passed on as they are.
    /// </summary>
    public void ActiveMissionAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.ActiveMission;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddActiveMissionEventListener(this);
}

public sealed class TimeBarTrainingUnitIconsUI : TimeBarIconsUI<TimeBarTrainingUnitIconUI>, ITrainingUnitEventListener
{
    public void TrainingUnitAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.TrainingUnit;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddTrainingUnitEventListener(this);
}
