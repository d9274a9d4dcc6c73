/*
 * Lets code handle entities without knowing their context or component types, by addressing
 * components through an integer index and hearing of changes through the delegates declared here.
 * IIdEntity adds a typed id, and IdEntity supplies it from the creation index.
 */
namespace Tessel;

public delegate void EntityComponentChanged(IEntity entity, int index, IComponent component);
/// <summary>
/// Carries both components, so a handler can compare the old values with the new ones.
/// </summary>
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
    ContextInfo contextInfo { get; }

    void AddComponent(int index, IComponent component);
    void RemoveComponent(int index);
    void ReplaceComponent(int index, IComponent? component);
    IComponent GetComponent(int index);
    IComponent[] GetComponents();
    int[] GetComponentIndices();
    bool HasComponent(int index);
    IComponent CreateComponent(int index, Type type);
    void Destroy();
}

public interface IIdEntity<out TEntityId> : IEntity
{
    TEntityId id { get; }
}

/// <summary>An entity whose creation index is also its typed id.</summary>
public abstract class IdEntity<TEntityId> : Entity, IIdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    /// <summary>
    /// Worked out on each read and stored nowhere, so it can't drift from creationIndex.
    /// </summary>
    public TEntityId id => TEntityId.From(creationIndex);
}
