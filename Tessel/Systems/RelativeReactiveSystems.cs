/*
 * Recomputes targets when they or the references they depend on change, by feeding collected group
 * changes to handlers through BatchSystem. The first class pairs references with targets without
 * asking which belong together, and the second narrows it to one context. The last abstract class
 * has its subclass look up the one partner of a changed entity, and remembers the finished pairs
 * until Cleanup. Subclasses supply the matchers and the work in ExecuteOnEach.
 */
namespace Tessel;

/// <summary>
/// Recomputes targets from references: every pair when a reference comes, goes or changes, and a target's pairs
/// when that target comes or changes.
/// </summary>
public abstract class RelativeReactiveSystems<TReference, TReferenceContext, TTarget, TTargetContext> : Systems
    where TReference : Entity
    where TReferenceContext : IContext<TReference>
    where TTarget : Entity
    where TTargetContext : IContext<TTarget>
{
    protected readonly TReferenceContext referenceContext;
    protected readonly TTargetContext targetContext;
    readonly IGroup<TReference> references;
    readonly IGroup<TTarget> targets;

    protected RelativeReactiveSystems(TReferenceContext referenceContext, TTargetContext targetContext)
    {
        this.referenceContext = referenceContext;
        this.targetContext = targetContext;
        // The matcher getters run here, before the body of the derived constructor. They can use
        // the two contexts set above, but not fields which that body sets.
        references = referenceContext.GetGroup(ReferenceMatcher);
        targets = targetContext.GetGroup(TargetMatcher);
        // The list of changed references is ignored, because any change among them redoes the
        // whole set. When a reference and a target change together, both systems run, so
        // ExecuteOnEach must bear being called twice for a pair.
        base.Add(new BatchSystem<TReference>(references, GroupEvent.AddedOrRemoved, _ => UpdateAll()));
        base.Add(new BatchSystem<TTarget>(targets, GroupEvent.Added, Update));
    }

    protected abstract IMatcher<TReference> ReferenceMatcher { get; }
    protected abstract IMatcher<TTarget> TargetMatcher { get; }

    protected abstract void ExecuteOnEach(TReference referenceEntity, TTarget targetEntity);

    protected virtual void ExecuteOnEachWithoutReference(TTarget targetEntity) { }

    void UpdateAll()
    {
        // Reached also when the last reference has just gone, which gives targets the chance to
        // drop what they got from it.
        if (references.count == 0)
        {
            foreach (var target in targets)
                ExecuteOnEachWithoutReference(target);
            return;
        }

        // Two references and three targets make six calls. An ExecuteOnEach that overwrites its
        // result therefore keeps that of the reference walked last.
        foreach (var reference in references)
        {
            foreach (var target in targets)
                ExecuteOnEach(reference, target);
        }
    }

    void Update(List<TTarget> changed)
    {
        if (references.count == 0)
        {
            foreach (var target in changed)
            {
                // A target may have left the group between being collected and this run, so
                // membership is asked again.
                if (targets.ContainsEntity(target))
                    ExecuteOnEachWithoutReference(target);
            }
            return;
        }

        foreach (var reference in references)
        {
            foreach (var target in changed)
            {
                if (targets.ContainsEntity(target))
                    ExecuteOnEach(reference, target);
            }
        }
    }
}

/// <summary>References and targets in one context.</summary>
public abstract class RelativeReactiveSystems<TEntity, TContext>(TContext context)
    : RelativeReactiveSystems<TEntity, TContext, TEntity, TContext>(context, context)
    where TEntity : Entity
    where TContext : IContext<TEntity>
{
    /// <summary>
    /// The same object as referenceContext and targetContext. With one context an entity that fits
    /// both matchers is also paired with itself.
    /// </summary>
    protected readonly TContext context = context;
}

/// <summary>Recomputes a target from its one reference when either changes; each pair at most once in a pass.</summary>
public abstract class MultiContextEntityIdRelativeReactiveSystems<TReference, TTarget, TContexts> : Systems
    where TReference : Entity
    where TTarget : Entity
{
    protected readonly TContexts contexts;
    /// <summary>
    /// A pair whose two sides both changed is reported by both systems; this set lets only the
    /// first report through.
    /// </summary>
    readonly HashSet<(TReference, TTarget)> donePairs = [];

    protected MultiContextEntityIdRelativeReactiveSystems(TContexts contexts)
    {
        // Set first, because the abstract getters called next run before the derived constructor's
        // body and may need it.
        this.contexts = contexts;
        var references = ReferenceContext.GetGroup(ReferenceMatcher);
        var targets = TargetContext.GetGroup(TargetMatcher);
        // Removals are collected too and membership isn't asked again, so the lookups and
        // ExecuteOnEach can be handed an entity that no longer fits its matcher.
        base.Add(new BatchSystem<TReference>(references, GroupEvent.AddedOrRemoved, UpdateFromReferences));
        base.Add(new BatchSystem<TTarget>(targets, GroupEvent.AddedOrRemoved, UpdateTargets));
    }

    protected abstract IContext<TReference> ReferenceContext { get; }
    protected abstract IMatcher<TReference> ReferenceMatcher { get; }
    protected abstract IContext<TTarget> TargetContext { get; }
    protected abstract IMatcher<TTarget> TargetMatcher { get; }

    public override void Cleanup()
    {
        base.Cleanup();
        // Without this a pair would be computed once and then skipped for good. An override of
        // Cleanup has to call the base.
        donePairs.Clear();
    }

    protected abstract bool TryGetReferenceEntityFor(TTarget targetEntity, out TReference? referenceEntity);
    protected abstract bool TryGetTargetEntityFor(TReference referenceEntity, out TTarget? targetEntity);
    protected abstract void ExecuteOnEach(TReference referenceEntity, TTarget targetEntity);

    protected virtual void ExecuteOnEachWithoutReference(TTarget targetEntity) { }

    void UpdateFromReferences(List<TReference> changed)
    {
        foreach (var reference in changed)
        {
            // A reference without a target is passed over, whereas a target without a reference
            // gets a call of its own in UpdateTargets.
            if (TryGetTargetEntityFor(reference, out var target))
                Update(reference, target!);
        }
    }

    void UpdateTargets(List<TTarget> changed)
    {
        foreach (var target in changed)
        {
            if (TryGetReferenceEntityFor(target, out var reference))
                Update(reference!, target);
            else
                ExecuteOnEachWithoutReference(target);
        }
    }

    void Update(TReference reference, TTarget target)
    {
        // Add returns false for a pair already in the set, which makes the test and the entry one
        // step.
        if (donePairs.Add((reference, target)))
            ExecuteOnEach(reference, target);
    }
}

/// <summary>
/// Turns a delegate into a reactive system, so the classes above can use their own private methods
/// as handlers.
/// </summary>
sealed class BatchSystem<TEntity>(IGroup<TEntity> group, GroupEvent groupEvent, Action<List<TEntity>> execute)
    : ReactiveSystem<TEntity>(new Collector<TEntity>(group, groupEvent))
    where TEntity : Entity
{
    protected override void Execute(List<TEntity> entities) => execute(entities);
}
