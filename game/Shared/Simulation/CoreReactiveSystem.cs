namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Works on each Core entity that a matcher's event has gathered.</summary>
public abstract class CoreReactiveSystem(CoreContext core, IMatcher<CoreEntity> trigger, GroupEvent groupEvent)
    : EntityReactiveSystem<CoreEntity, CoreContext>(core)
{
    protected CoreContext Core => context;
    protected sealed override IMatcher<CoreEntity> Matcher => trigger;
    protected sealed override GroupEvent GroupEvent => groupEvent;
}

/// <summary>Works on each entity that gained or replaced a component and still has it.</summary>
public abstract class AddedSystem(CoreContext core, IMatcher<CoreEntity> trigger)
    : CoreReactiveSystem(core, trigger, GroupEvent.Added)
{
    protected sealed override bool UseMatcherFilter => true;
}

/// <summary>Works on each living entity that lost a component and hasn't got it back.</summary>
public abstract class RemovedSystem(CoreContext core, IMatcher<CoreEntity> trigger)
    : CoreReactiveSystem(core, trigger, GroupEvent.Removed)
{
    protected override bool Filter(CoreEntity entity) => entity.isEnabled && !CachedMatcher.Matches(entity);
}

/// <summary>Works on each living entity that gained, replaced or lost a component.</summary>
public abstract class ChangedSystem(CoreContext core, IMatcher<CoreEntity> trigger)
    : CoreReactiveSystem(core, trigger, GroupEvent.AddedOrRemoved)
{
    protected override bool Filter(CoreEntity entity) => entity.isEnabled;
}
