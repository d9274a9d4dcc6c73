/*
 * Keeps targets up to date with the references they are paired with, across two contexts that may
 * differ. Two child reactive systems gather changes on either side, find the other half through
 * the derived class's lookups and hand the pair back to the owner, which drops a pair already done
 * in this pass. A third child empties that record in cleanup.
 */
namespace Tessel;

/// <summary>Finds the other half of a pair.</summary>
public delegate TResult TryGetEntityFor<in TEntityIn, TEntityOut, out TResult>(TEntityIn entity, out TEntityOut? other);

public interface IMultiContextEntityIdRelativeReactiveSystem<TReference, TTarget>
    : IRelativeReactiveSystem<TReference, TTarget>
{
    /// <summary>The pairs that this pass has recomputed.</summary>
    ICollection<(TReference Reference, TTarget Target)> CachedEntities { get; }
}

/// <summary>Recomputes a target from its one reference when either changes; each pair at most once in a pass.</summary>
public abstract class MultiContextEntityIdRelativeReactiveSystems<TReference, TTarget, TContexts>
    : Systems,
        IMultiContextEntityIdRelativeReactiveSystem<TReference, TTarget>
    where TReference : Entity
    where TTarget : Entity
{
    protected readonly TContexts contexts;
    /// <summary>
    /// Filled as pairs are executed and emptied in cleanup. If both halves of a pair changed, the
    /// child that comes second finds the pair here and skips it.
    /// </summary>
    readonly HashSet<(TReference, TTarget)> donePairs = [];

    protected MultiContextEntityIdRelativeReactiveSystems(TContexts contexts)
    {
        // Must come before the context and matcher properties are read: they are overridden in a
        // derived class whose constructor body has not run yet, but they can already use this
        // field.
        this.contexts = contexts;
        var references = ReferenceContext.GetGroup(ReferenceMatcher);
        var targets = TargetContext.GetGroup(TargetMatcher);
        base.Add(new UpdateOnReferenceEntityChangeSystem(references, TryGetTargetEntityFor, this));
        base.Add(new UpdateOnTargetEntityChangeSystem(targets, TryGetReferenceEntityFor, this));
        base.Add(new ClearCacheSystem(this));
    }

    /// <summary>
    /// The live set, not a copy: ClearCacheSystem empties the record through it.
    /// </summary>
    public ICollection<(TReference Reference, TTarget Target)> CachedEntities => donePairs;

    protected abstract IContext<TReference> ReferenceContext { get; }
    protected abstract IMatcher<TReference> ReferenceMatcher { get; }
    protected abstract IContext<TTarget> TargetContext { get; }
    protected abstract IMatcher<TTarget> TargetMatcher { get; }

    /// <summary>
    /// True must come with an entity that is not null. Both lookups are also asked about entities
    /// that have just left their group, so components may be missing.
    /// </summary>
    protected abstract bool TryGetReferenceEntityFor(TTarget targetEntity, out TReference? referenceEntity);
    protected abstract bool TryGetTargetEntityFor(TReference referenceEntity, out TTarget? targetEntity);
    protected abstract void ExecuteOnEach(TReference referenceEntity, TTarget targetEntity);

    /// <summary>
    /// Reached only from the target side, for a gathered target whose lookup returns false; no pair
    /// is recorded.
    /// </summary>
    protected virtual void ExecuteOnEachWithoutReference(TTarget targetEntity) { }

    void IRelativeReactiveSystem<TReference, TTarget>.ExecuteOnEach(TReference referenceEntity, TTarget targetEntity)
    {
        // Recorded before the work, so a pair whose work throws is not tried again until the
        // record is cleared. A target that moves from reference A to B makes two different pairs,
        // and both may run in one pass.
        if (donePairs.Add((referenceEntity, targetEntity)))
            ExecuteOnEach(referenceEntity, targetEntity);
    }

    void IRelativeReactiveSystem<TReference, TTarget>.ExecuteOnEachWithoutReference(TTarget targetEntity) =>
        ExecuteOnEachWithoutReference(targetEntity);

    sealed class UpdateOnReferenceEntityChangeSystem(
        IGroup<TReference> references,
        TryGetEntityFor<TReference, TTarget, bool> tryGetTarget,
        IRelativeReactiveSystem<TReference, TTarget> owner
    ) : ReactiveSystem<TReference>(new Collector<TReference>(references, GroupEvent.AddedOrRemoved))
    {
        protected override void Execute(List<TReference> entities)
        {
            foreach (var reference in entities)
            {
                if (tryGetTarget(reference, out var target))
                    owner.ExecuteOnEach(reference, target!);
            }
        }
    }

    sealed class UpdateOnTargetEntityChangeSystem(
        IGroup<TTarget> targets,
        TryGetEntityFor<TTarget, TReference, bool> tryGetReference,
        IRelativeReactiveSystem<TReference, TTarget> owner
    ) : ReactiveSystem<TTarget>(new Collector<TTarget>(targets, GroupEvent.AddedOrRemoved))
    {
        protected override void Execute(List<TTarget> entities)
        {
            foreach (var target in entities)
            {
                if (tryGetReference(target, out var reference))
                    owner.ExecuteOnEach(reference!, target);
                else
                    owner.ExecuteOnEachWithoutReference(target);
            }
        }
    }

    sealed class ClearCacheSystem(IMultiContextEntityIdRelativeReactiveSystem<TReference, TTarget> owner)
        : ICleanupSystem
    {
        public void Cleanup() => owner.CachedEntities.Clear();
    }
}
