/*
 * Lets entities use component types that were never declared. An entity's methods that take a type
 * turn it into an index through the ComponentIndexer of its context, and then call the methods
 * that take an index. When an index no longer fits, the indexer raises OnIndexSizeChanged, and the
 * context grows before the index is returned. Indices follow the order in which types are first
 * asked for, so they can differ between runs.
 */
namespace Tessel;

/// <summary>Gives each component type the next free index when it is first asked for.</summary>
public sealed class ComponentIndexer(int componentIndexSize)
{
    /// <summary>
    /// Spare indices added at each growth, so that not every new type resizes all entities. From
    /// size 4, the fifth type gets index 4 and the size becomes 4 + 1 + 12 = 17; the next growth
    /// comes at index 17.
    /// </summary>
    const int Headroom = 12;

    readonly Dictionary<Type, int> indices = [];

    public event Action<int>? OnIndexSizeChanged;

    public int componentIndexSize { get; private set; } = componentIndexSize;

    public int GetComponentIndex(Type type)
    {
        if (indices.TryGetValue(type, out var index))
            return index;

        // Count is read before the entry is added, so the first type gets 0 and there are no gaps.
        indices[type] = index = indices.Count;
        if (index >= componentIndexSize)
        {
            componentIndexSize = index + 1 + Headroom;
            OnIndexSizeChanged?.Invoke(componentIndexSize);
        }
        return index;
    }
}

/// <summary>An entity whose components are named by their type and need no declaration.</summary>
public interface IDynamicEntity : IEntity
{
    ComponentIndexer componentIndexer { get; }
}

/// <inheritdoc cref="IDynamicEntity"/>
public abstract class DynamicIdEntity<TEntityId> : IdEntity<TEntityId>, IDynamicEntity
    where TEntityId : struct, IEntityId<TEntityId>
{
    /// <summary>
    /// Null until the context first activates the entity; the methods below need it.
    /// </summary>
    public ComponentIndexer componentIndexer { get; internal set; } = null!;

    /// <summary>
    /// Goes by the runtime type, so a component must later be asked for by its exact class: a base
    /// class or interface has an index of its own.
    /// </summary>
    public void AddComponent(IComponent component) => AddComponent(IndexOf(component.GetType()), component);

    public void ReplaceComponent(IComponent component) => ReplaceComponent(IndexOf(component.GetType()), component);

    public void RemoveComponent(Type type) => RemoveComponent(IndexOf(type));

    public bool HasComponent(Type type) => HasComponent(IndexOf(type));

    public IComponent GetComponent(Type type) => GetComponent(IndexOf(type));

    public void RemoveComponent<T>()
        where T : IComponent => RemoveComponent(typeof(T));

    public bool HasComponent<T>()
        where T : IComponent => HasComponent(typeof(T));

    public T GetComponent<T>()
        where T : IComponent => (T)GetComponent(typeof(T));

    /// <summary>
    /// Merely asking counts as use: HasComponent for a new type gives it an index and may grow the
    /// context.
    /// </summary>
    int IndexOf(Type type) => componentIndexer.GetComponentIndex(type);
}

/// <summary>A context that grows with the component types its entities are given.</summary>
public class DynamicIdContext<TEntity, TEntityId> : IdContext<TEntity, TEntityId>
    where TEntity : DynamicIdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    ComponentIndexer? indexer;

    public DynamicIdContext(int initialComponentIndexSize, int startCreationIndex, ContextInfo? contextInfo, Func<IEntity, IAERC>? aercFactory, Func<TEntity> entityFactory)
        : base(initialComponentIndexSize, startCreationIndex, contextInfo, aercFactory, entityFactory) =>
        componentIndexer.OnIndexSizeChanged += UpdateTotalComponents;

    // Made on first use, because the base constructor already activates the context entity.
    public ComponentIndexer componentIndexer => indexer ??= new(totalComponents);

    protected override void ActivateEntity(TEntity entity)
    {
        // Set before the base activates the entity, so that it can find components by type as soon
        // as it is alive.
        entity.componentIndexer = componentIndexer;
        base.ActivateEntity(entity);
    }
}
