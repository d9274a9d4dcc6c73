namespace Tessel;

/// <summary>Destroys the entities that carry the <c>Destroy</c> flag, at its place in the pass.</summary>
public sealed class DestroyEntitiesMarkedForDestructionSystem<TEntity>(IGroup<TEntity> marked)
    : ReactiveSystem<TEntity>(new Collector<TEntity>(marked, GroupEvent.Added)),
        IInitializeSystem
    where TEntity : Entity
{
    readonly IGroup<TEntity> marked = marked;

    public void Initialize()
    {
        foreach (var entity in marked)
            entity.Destroy();
    }

    protected override bool Filter(TEntity entity) => marked.ContainsEntity(entity);

    protected override void Execute(List<TEntity> entities)
    {
        foreach (var entity in entities)
        {
            // A handler of an earlier destruction may have destroyed this entity, too.
            if (entity.isEnabled)
                entity.Destroy();
        }
    }
}

/// <summary>Passes a parent's <c>Destroy</c> flag to its dependants at once.</summary>
public abstract class FlagDependencyWithDestroyWhenParentIsFlaggedWithDestroySystem<TChild, TParent>(
    IContext<TParent> parents,
    IMatcher<TParent> parentIsMarked,
    Func<TParent, EntitySet<TChild>> dependantsOf,
    int childDestroyIndex
) : GroupEventSystem<TParent, IContext<TParent>>(parents)
    where TChild : Entity
    where TParent : Entity
{
    protected override IMatcher<TParent> Matcher => parentIsMarked;

    protected override void EntityAdded(TParent entity)
    {
        foreach (var dependant in dependantsOf(entity))
            dependant.SetFlag(childDestroyIndex, true);
    }
}

/// <summary>Flags an entity that comes to depend on a parent which is flagged or gone.</summary>
public abstract class FlagEntityWithDestroyWhenDependencyToEntityMarkedWithDestroyIsAddedSystem<TChild>(
    IContext<TChild> children,
    IMatcher<TChild> hasDependency,
    Func<TChild, bool> parentIsDoomed,
    int childDestroyIndex
) : GroupEventSystem<TChild, IContext<TChild>>(children)
    where TChild : Entity
{
    protected override IMatcher<TChild> Matcher => hasDependency;

    protected override void EntityAdded(TChild entity)
    {
        if (parentIsDoomed(entity))
            entity.SetFlag(childDestroyIndex, true);
    }
}
