using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Works on each Meta entity that gained or replaced a component and still has it.</summary>
public abstract class MetaAddedSystem(MetaContext meta, IMatcher<MetaEntity> trigger)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected MetaContext Meta => context;
    protected sealed override IMatcher<MetaEntity> Matcher => trigger;
    protected sealed override bool UseMatcherFilter => true;
}

/// <summary>Runs once in a pass in which any of its collectors has seen a change.</summary>
public abstract class ChangeSystem(params ICollector[] collectors)
    : MultiContextReactiveSystem<object?>(null, collectors);

/// <summary>Clears up the members of a group when a fight has ended.</summary>
public abstract class AfterCombatSystem(CoreContext core, IMatcher<CoreEntity> matcher)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Combat.Removed()))
{
    readonly IGroup<CoreEntity> members = core.GetGroup(matcher);

    protected abstract void Reset(CoreEntity entity);

    protected sealed override void ExecuteOnce()
    {
        foreach (var entity in members)
            Reset(entity);
    }
}
