namespace Tessel;

public delegate void EntityComponentChanged(IEntity entity, int index, IComponent component);
public delegate void EntityComponentReplaced(IEntity entity, int index, IComponent previous, IComponent replacement);
public delegate void EntityEvent(IEntity entity);

/// <summary>An entity of any context, for code that addresses components by their index.</summary>
public interface IEntity : IAERC
{
    event EntityComponentChanged? OnComponentAdded;
    event EntityComponentChanged? OnComponentRemoved;
    event EntityComponentReplaced? OnComponentReplaced;
    event EntityEvent? OnEntityReleased;
    event EntityEvent? OnDestroyEntity;

    int totalComponents { get; }
    int creationIndex { get; }
    bool isEnabled { get; }
    Stack<IComponent>[] componentPools { get; }
    ContextInfo contextInfo { get; }
    IAERC aerc { get; }

    void AddComponent(int index, IComponent component);
    void RemoveComponent(int index);
    void ReplaceComponent(int index, IComponent? component);
    IComponent GetComponent(int index);
    IComponent[] GetComponents();
    int[] GetComponentIndices();
    bool HasComponent(int index);
    bool HasComponents(ReadOnlySpan<int> indices);
    bool HasAnyComponent(ReadOnlySpan<int> indices);
    void RemoveAllComponents();
    Stack<IComponent> GetComponentPool(int index);
    IComponent CreateComponent(int index, Type type);
    T CreateComponent<T>(int index)
        where T : class, IComponent, new();
    void Destroy();
    void RemoveAllOnEntityReleasedHandlers();
}

public interface IIdEntity<out TEntityId> : IEntity
{
    TEntityId id { get; }
}

/// <summary>An entity whose creation index is also its typed id.</summary>
public abstract class IdEntity<TEntityId> : Entity, IIdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    public TEntityId id => TEntityId.From(creationIndex);
}

/// <summary>Equal only to itself, with a hash that is the same in every run. It changes when the object is reused.</summary>
public sealed class EntityEqualityComparer<TEntity> : IEqualityComparer<TEntity>
    where TEntity : class, IEntity
{
    public static readonly EntityEqualityComparer<TEntity> comparer = new();

    public bool Equals(TEntity? x, TEntity? y) => ReferenceEquals(x, y);

    public int GetHashCode(TEntity obj) => obj.creationIndex;
}
