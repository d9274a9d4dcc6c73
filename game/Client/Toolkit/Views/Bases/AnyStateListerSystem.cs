/*
 * Passes the ids of entities that enter a group to callbacks. Initialize covers those already in
 * it, and Execute those that the collector has gathered since.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Reports the entities that have entered a group. Those that leave it later are not reported.</summary>
public sealed class AnyStateListerSystem<TEntity, TEntityId>(
    IContext<TEntity> context,
    IMatcher<TEntity> matcher,
    AnyStateListerSystem<TEntity, TEntityId>.EntityChangeDelegate onChange,
    AnyStateListerSystem<TEntity, TEntityId>.EntityChangeDelegate onRemove
) : ReactiveSystem<TEntity>(context.CreateCollector(matcher))
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    [System.Diagnostics.CodeAnalysis.SuppressMessage("Naming", "CA1711", Justification = "It is one.")]
    public delegate void EntityChangeDelegate(TEntityId entityId);

    public void Initialize()
    {
        // The collector only notices changes after it was made, so earlier members have to be
        // reported here.
        foreach (var entity in context.GetGroup(matcher))
            onChange(entity.id);
    }

    protected override ICollector<TEntity> GetTrigger(IContext<TEntity> context) =>
        throw new NotImplementedException("It gets its collector when it is made.");

    protected override void Execute(List<TEntity> entities)
    {
        // An entity can enter and lose its match again before this runs, so it is tested once more
        // and then goes to onRemove.
        foreach (var entity in entities)
            (matcher.Matches(entity) ? onChange : onRemove)(entity.id);
    }
}
