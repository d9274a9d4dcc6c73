/*
 * Finds which targets need recomputing and hands them to a subclass one pair at a time. The
 * constructor takes a group from each matcher and adds two nested reactive systems: first the one
 * that wakes on references, then the one that wakes on targets. Both call back through the
 * interface, which forwards to the protected hooks. They go by the groups as they stand at
 * execution, so an entity that has left meanwhile isn't used.
 */
namespace Tessel;

/// <summary>What a target is recomputed with, when it has a reference and when it has none.</summary>
public interface IRelativeReactiveSystem<in TReference, in TTarget>
{
    void ExecuteOnEach(TReference referenceEntity, TTarget targetEntity);
    void ExecuteOnEachWithoutReference(TTarget targetEntity);
}

public interface IRelativeReactiveSystem<in TEntity> : IRelativeReactiveSystem<TEntity, TEntity>;

/// <summary>
/// Recomputes targets from references: every pair when a reference comes, goes or changes, and a target's pairs
/// when that target comes or changes.
/// </summary>
public abstract class RelativeReactiveSystems<TReference, TReferenceContext, TTarget, TTargetContext>
    : Systems,
        IRelativeReactiveSystem<TReference, TTarget>
    where TReference : Entity
    where TReferenceContext : IContext<TReference>
    where TTarget : Entity
    where TTargetContext : IContext<TTarget>
{
    protected readonly TReferenceContext referenceContext;
    protected readonly TTargetContext targetContext;

    protected RelativeReactiveSystems(TReferenceContext referenceContext, TTargetContext targetContext)
    {
        this.referenceContext = referenceContext;
        this.targetContext = targetContext;
        // The matchers are read while the base constructor runs, before a subclass's constructor
        // body. An override may use the two context fields, which are set by now, but nothing that
        // this body sets.
        var references = referenceContext.GetGroup(ReferenceMatcher);
        var targets = targetContext.GetGroup(TargetMatcher);
        base.Add(new UpdateOnReferenceEntityChangeSystem(references, targets, this));
        base.Add(new UpdateOnTargetEntityChangeSystem(references, targets, this));
    }

    protected abstract IMatcher<TReference> ReferenceMatcher { get; }
    protected abstract IMatcher<TTarget> TargetMatcher { get; }

    protected abstract void ExecuteOnEach(TReference referenceEntity, TTarget targetEntity);

    protected virtual void ExecuteOnEachWithoutReference(TTarget targetEntity) { }

    void IRelativeReactiveSystem<TReference, TTarget>.ExecuteOnEach(TReference referenceEntity, TTarget targetEntity) =>
        ExecuteOnEach(referenceEntity, targetEntity);

    void IRelativeReactiveSystem<TReference, TTarget>.ExecuteOnEachWithoutReference(TTarget targetEntity) =>
        ExecuteOnEachWithoutReference(targetEntity);

    /// <summary>
    /// Which references woke it doesn't matter: with 2 references and 3 targets, one changed
    /// reference gives 6 calls.
    /// </summary>
    sealed class UpdateOnReferenceEntityChangeSystem(
        IGroup<TReference> references,
        IGroup<TTarget> targets,
        IRelativeReactiveSystem<TReference, TTarget> owner
    ) : ReactiveSystem<TReference>(new Collector<TReference>(references, GroupEvent.AddedOrRemoved))
    {
        protected override void Execute(List<TReference> entities)
        {
            // Removals wake this system too, so when the last reference goes, the targets are
            // recomputed without one instead of keeping its result.
            if (references.count == 0)
            {
                foreach (var target in targets)
                    owner.ExecuteOnEachWithoutReference(target);
                return;
            }

            foreach (var reference in references)
            {
                foreach (var target in targets)
                    owner.ExecuteOnEach(reference, target);
            }
        }
    }

    sealed class UpdateOnTargetEntityChangeSystem(
        IGroup<TReference> references,
        IGroup<TTarget> targets,
        IRelativeReactiveSystem<TReference, TTarget> owner
    ) : ReactiveSystem<TTarget>(new Collector<TTarget>(targets, GroupEvent.Added))
    {
        protected override void Execute(List<TTarget> entities)
        {
            if (references.count == 0)
            {
                foreach (var target in entities)
                {
                    // A target can leave the group between being collected and this pass; it is
                    // skipped then.
                    if (targets.ContainsEntity(target))
                        owner.ExecuteOnEachWithoutReference(target);
                }
                return;
            }

            // The hook runs once for each reference, so one that overwrites its result keeps that
            // of the last reference in the group's order.
            foreach (var reference in references)
            {
                foreach (var target in entities)
                {
                    if (targets.ContainsEntity(target))
                        owner.ExecuteOnEach(reference, target);
                }
            }
        }
    }
}

/// <summary>References and targets in one context.</summary>
public abstract class RelativeReactiveSystems<TEntity, TContext>(TContext context)
    : RelativeReactiveSystems<TEntity, TContext, TEntity, TContext>(context, context),
        IRelativeReactiveSystem<TEntity>
    where TEntity : Entity
    where TContext : IContext<TEntity>
{
    /// <summary>
    /// Field initializers run before the base constructor, so the matchers can already use this
    /// field when they are read there.
    /// </summary>
    protected readonly TContext context = context;
}
