/*
 * Runs the life cycle of entities, whose objects are reused. CreateEntity takes an object from the
 * reusable stack or has one made, and ActivateEntity gives it a fresh creation index and the
 * context's own hold on it. Destroy takes it out of the living set, tells the handlers and gives
 * up that hold; if others still hold the entity, it waits in the retained set. Released puts it
 * back on the reusable stack. Derived contexts add their own bookkeeping by overriding
 * ActivateEntity and DeactivateEntity.
 */
using System.Runtime.CompilerServices;

namespace Tessel;

/// <summary>Makes, destroys and reuses the entities of one kind, and keeps their groups up to date.</summary>
public partial class Context<TEntity> : Context, IContext<TEntity>
    where TEntity : Entity
{
    readonly int startCreationIndex;
    readonly Func<IEntity, IAERC> aercFactory;
    readonly Func<TEntity> entityFactory;
    readonly EntitySet<TEntity> entities = new();
    /// <summary>
    /// Destroyed entities that something besides the context still holds. They can't be reused yet,
    /// but must still grow with the context and can be named in an error.
    /// </summary>
    readonly EntitySet<TEntity> retained = new();
    readonly Stack<TEntity> reusable = new();
    /// <summary>
    /// Null when the set of living entities has changed since the last GetEntities.
    /// </summary>
    TEntity[]? entitiesCache;
    int nextCreationIndex;
    /// <summary>
    /// Counts objects, not lives: a reused object keeps its serial but gets a new creation index.
    /// Reset leaves this count alone.
    /// </summary>
    int objectsMade;

    public Context(int totalComponents, Func<TEntity> entityFactory)
        : this(totalComponents, 0, null, null, entityFactory) { }

    public Context(
        int totalComponents,
        int startCreationIndex,
        ContextInfo? contextInfo,
        Func<IEntity, IAERC>? aercFactory,
        Func<TEntity> entityFactory
    )
        : base(totalComponents, contextInfo)
    {
        this.startCreationIndex = nextCreationIndex = startCreationIndex;
        this.aercFactory = aercFactory ?? (entity => new SafeAERC(entity));
        this.entityFactory = entityFactory;
        groupsForIndex = [.. Enumerable.Repeat<Group<TEntity>[]>([], totalComponents)];
        holders = new Group<TEntity>[totalComponents];
        // Must come last, since it runs the factories set above. It also calls the virtual
        // ActivateEntity, so an override runs before the constructor body of its own class.
        contextEntity = CreateEntity();
    }

    public event ContextEntityChanged? OnEntityCreated;
    public event ContextEntityChanged? OnEntityWillBeDestroyed;
    public event ContextEntityChanged? OnEntityDestroyed;
    public event ContextGroupChanged? OnGroupCreated;

    /// <summary>The context's first entity; an ordinary one that starts without components.</summary>
    public TEntity contextEntity { get; private set; }
    public int count => entities.Count;
    public int reusableEntitiesCount => reusable.Count;
    public int retainedEntitiesCount => retained.Count;
    public IEnumerable<Entity> Entities => entities;

    /// <summary>The living entities, to be walked without allocating.</summary>
    public EntitySet<TEntity> LivingEntities => entities;

    public TEntity CreateEntity()
    {
        if (!reusable.TryPop(out var entity))
            entity = MakeEntity(objectsMade++);

        ActivateEntity(entity);
        // Cleared before the handlers run, so that one calling GetEntities finds the new entity.
        entitiesCache = null;
        Observer?.EntityCreated(this, entity);
        OnEntityCreated?.Invoke(this, entity);
        return entity;
    }

    Entity IContext.CreateEntity() => CreateEntity();

    public TEntity CloneEntity(IEntity entity, bool replaceExisting = false, params int[] indices) =>
        ContextExtension.CloneEntity(this, entity, replaceExisting, indices);

    public bool HasEntity(TEntity entity) => entities.Contains(entity);

    public TEntity[] GetEntities() => entitiesCache ??= entities.ToArray();

    public void DestroyAllEntities()
    {
        DestroyLiving();
        StartAnew();
    }

    public void ResetCreationIndex() => nextCreationIndex = startCreationIndex;

    public void Reset()
    {
        DestroyLiving();
        // Must precede StartAnew, so that the new context entity gets startCreationIndex itself.
        ResetCreationIndex();
        StartAnew();
    }

    public void RemoveAllEventHandlers()
    {
        OnEntityCreated = null;
        OnEntityWillBeDestroyed = null;
        OnEntityDestroyed = null;
        OnGroupCreated = null;
    }

    public void HashState(StateHasher hasher)
    {
        foreach (var entity in entities)
        {
            // The complement marks where an entity begins: creation index 5 is fed as -6, whereas
            // component indices are never negative. No component count is needed to tell the two
            // apart.
            hasher.Add(~entity.creationIndex);
            for (var index = entity.NextComponent(0); index >= 0; index = entity.NextComponent(index + 1))
                HashComponent(hasher, index, entity.GetComponent(index));
        }
    }

    /// <summary>
    /// Grows everything that is sized by component index; total must not be less than the present
    /// size. Going from 4 to 17 adds indices 4 to 16. The new slots have no type and so no shared
    /// flag instance, and componentTypes is dropped because the types of the new indices aren't
    /// known here.
    /// </summary>
    private protected void UpdateTotalComponents(int total)
    {
        // The bounds are fixed here, before Slots is replaced, because totalComponents is the
        // length of Slots.
        var added = Enumerable.Range(totalComponents, total - totalComponents);
        contextInfo = contextInfo with { componentNames = [.. contextInfo.componentNames, .. added.Select(i => $"Index {i}")], componentTypes = null };
        Slots = [.. Slots, .. added.Select(_ => new ComponentSlot(null))];
        groupsForIndex = [.. groupsForIndex, .. added.Select(Group<TEntity>[] (_) => [])];
        Array.Resize(ref holders, total);
        // Retained and reusable entities must grow too, as they may live again, and so must blank,
        // against which later matchers are tested.
        foreach (var entity in entities.Concat(retained).Concat(reusable).Append(blank))
            entity?.Resize(total);
    }

    protected virtual void ActivateEntity(TEntity entity)
    {
        entity.Reactivate(nextCreationIndex++);
        entity.Retain(this);
        entities.Add(entity);
    }

    protected virtual void DeactivateEntity(TEntity entity)
    {
        entity.InternalDestroy();
        // Takes the entity out of the groups that the loss of its components leaves it in.
        LeaveRemainingGroups(entity);
    }

    internal sealed override void Destroy(Entity doomed)
    {
        var entity = Unsafe.As<TEntity>(doomed);
        // Removed before any handler runs, so HasEntity is already false in
        // OnEntityWillBeDestroyed, and destroying the entity again from there throws.
        if (!entities.Remove(entity))
            throw new ContextDoesNotContainEntityException($"'{this}' cannot destroy {entity}!", "This cannot happen!?!");

        entitiesCache = null;
        Observer?.EntityDestroyed(this, entity);
        OnEntityWillBeDestroyed?.Invoke(this, entity);
        DeactivateEntity(entity);
        OnEntityDestroyed?.Invoke(this, entity);

        // One hold is the context's own, so more than one means that somebody else still has the
        // entity. The count is read after the handlers, as they may have retained it.
        if (entity.retainCount > 1)
            retained.Add(entity);
        entity.Release(this);
    }

    internal sealed override void Released(Entity released)
    {
        var entity = Unsafe.As<TEntity>(released);
        // A living entity on the reusable stack would be handed out a second time while still in
        // use.
        if (entity.isEnabled)
            throw new EntityIsNotDestroyedException($"Cannot release {entity}!");

        retained.Remove(entity);
        reusable.Push(entity);
    }

    TEntity MakeEntity(int serial)
    {
        var entity = entityFactory();
        entity.Initialize(this, serial, aercFactory(entity));
        return entity;
    }

    // Handlers may destroy or make further entities meanwhile, so each turn takes the oldest that is left.
    void DestroyLiving()
    {
        while (entities.FirstOrDefault() is { } entity)
            entity.Destroy();
    }

    void StartAnew()
    {
        // Made before the check, so that the context has a living context entity even when this
        // throws.
        contextEntity = CreateEntity();
        if (retained.Count > 0)
            throw new ContextStillHasRetainedEntitiesException(this, retained);
    }
}
