using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Tessel;

/// <summary>
/// A row of component slots. A component is valid only while it sits in its slot: once replaced or removed it goes
/// to its context's pool and comes back with other values. A call that throws leaves the entity as it was.
/// </summary>
public class Entity : IEntity
{
    // A struct around the reference spares each store the type check that arrays of interfaces need.
    struct Slot
    {
        public IComponent? Component;
    }

    Slot[] slots = [];
    ulong[] occupied = [];
    Context context = null!;
    IComponent[]? componentsCache;
    int[]? indicesCache;

    /// <summary>The component that a destruction takes last; -1 for none.</summary>
    public int destroyLastIndex = -1;

    public event EntityComponentChanged? OnComponentAdded;
    public event EntityComponentChanged? OnComponentRemoved;
    public event EntityComponentReplaced? OnComponentReplaced;

    /// <summary>Raised when nobody retains the destroyed entity any longer.</summary>
    public event EntityEvent? OnEntityReleased;
    public event EntityEvent? OnDestroyEntity;

    public int totalComponents => slots.Length;
    public int creationIndex { get; private set; }

    /// <summary>Whether the entity lives: true from its creation until its destruction.</summary>
    public bool isEnabled { get; private set; }
    public Stack<IComponent>[] componentPools => context.componentPools;
    public ContextInfo contextInfo => context.contextInfo;
    public IAERC aerc { get; private set; } = null!;
    public int retainCount => aerc.retainCount;

    /// <summary>The object's number in its context. Unlike the creation index it survives reuse, and it is small.</summary>
    internal int Serial { get; private set; }

    internal void Initialize(Context owner, int serial, IAERC counter)
    {
        context = owner;
        Serial = serial;
        aerc = counter;
        Resize(owner.totalComponents);
    }

    internal void Resize(int total)
    {
        Array.Resize(ref slots, total);
        Array.Resize(ref occupied, (total + 63) / 64);
    }

    internal void Reactivate(int newCreationIndex)
    {
        SetCreationIndex(newCreationIndex);
        isEnabled = true;
    }

    protected virtual void SetCreationIndex(int newCreationIndex) => creationIndex = newCreationIndex;

    public bool HasComponent(int index) => slots[index].Component is not null;

    public bool HasComponents(ReadOnlySpan<int> indices)
    {
        foreach (var index in indices)
        {
            if (!HasComponent(index))
                return false;
        }
        return true;
    }

    public bool HasAnyComponent(ReadOnlySpan<int> indices)
    {
        foreach (var index in indices)
        {
            if (HasComponent(index))
                return true;
        }
        return false;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public IComponent GetComponent(int index) => slots[index].Component ?? ThrowMissing(index);

    /// <summary>
    /// Returns the components in the order of their indices. The array is shared until the next change: don't write to
    /// it.
    /// </summary>
    public IComponent[] GetComponents() => componentsCache ??= Array.ConvertAll(GetComponentIndices(), GetComponent);

    /// <summary>
    /// Returns the components' indices, ascending. The array is shared until the next addition or removal: don't write
    /// to it.
    /// </summary>
    public int[] GetComponentIndices() => indicesCache ??= [.. Enumerable.Range(0, slots.Length).Where(HasComponent)];

    /// <summary>The spare components of that index, shared by all entities of the context.</summary>
    public Stack<IComponent> GetComponentPool(int index) => context.Slots[index].Pool;

    /// <summary>Returns a pooled or new component. It still has its last values: the caller sets every field.</summary>
    public T CreateComponent<T>(int index)
        where T : class, IComponent, new() => (T?)context.Slots[index].TakePooled() ?? new T();

    /// <inheritdoc cref="CreateComponent{T}"/>
    public IComponent CreateComponent(int index, Type type) =>
        context.Slots[index].TakePooled() ?? (IComponent)Activator.CreateInstance(type)!;

    public void AddComponent(int index, IComponent component)
    {
        if (!isEnabled)
            throw new EntityIsNotEnabledException(Cannot("add", index, "to"));
        if (HasComponent(index))
            throw new EntityAlreadyHasComponentException(
                index,
                Cannot("add", index, "to"),
                "You should check if an entity already has the component before adding it or use entity.ReplaceComponent()."
            );

        Store(index, component);
        occupied[index >> 6] |= 1ul << index;
        indicesCache = null;
        context.ComponentAdded(this, index, component);
        OnComponentAdded?.Invoke(this, index, component);
    }

    public void RemoveComponent(int index)
    {
        if (!isEnabled)
            throw new EntityIsNotEnabledException(Cannot("remove", index, "from"));
        if (!HasComponent(index))
            throw new EntityDoesNotHaveComponentException(
                index,
                Cannot("remove", index, "from"),
                "You should check if an entity has the component before removing it."
            );

        Detach(index);
    }

    /// <summary>Puts the component in its slot, which may be empty. Null removes the one that is there.</summary>
    public void ReplaceComponent(int index, IComponent? component)
    {
        if (!isEnabled)
            throw new EntityIsNotEnabledException(Cannot("replace", index, "on"));

        if (slots[index].Component is not { } previous)
        {
            if (component is not null)
                AddComponent(index, component);
        }
        else if (component is null)
        {
            Detach(index);
        }
        else
        {
            Store(index, component);
            context.ComponentReplaced(this, index, previous, component);
            OnComponentReplaced?.Invoke(this, index, previous, component);
            if (previous != component)
                context.Slots[index].Recycle(previous);
        }
    }

    /// <summary>Adds or removes a component without fields. Setting the value it has does nothing.</summary>
    public void SetFlag(int index, bool value)
    {
        if (value == HasComponent(index))
            return;

        if (value)
            AddComponent(index, context.Slots[index].Flag ?? throw NotAFlag(index));
        else
            RemoveComponent(index);
    }

    public void RemoveAllComponents()
    {
        for (var index = NextComponent(0); index >= 0; index = NextComponent(index + 1))
        {
            if (index != destroyLastIndex)
                Detach(index);
        }
        if (destroyLastIndex >= 0 && HasComponent(destroyLastIndex))
            Detach(destroyLastIndex);
    }

    /// <summary>Destroys the entity at once and without its dependants. Rules set <c>IsDestroy</c> instead.</summary>
    public void Destroy()
    {
        if (!isEnabled)
            throw new EntityIsNotEnabledException($"Cannot destroy {Describe()}!");

        OnDestroyEntity?.Invoke(this);
        context.Destroy(this);
    }

    /// <summary>Keeps the object from being reused for another entity, should this one be destroyed.</summary>
    public void Retain(object owner) => aerc.Retain(owner);

    public void Release(object owner)
    {
        aerc.Release(owner);
        if (aerc.retainCount != 0)
            return;

        context.Released(this);
        var handlers = OnEntityReleased;
        RemoveAllOnEntityReleasedHandlers();
        handlers?.Invoke(this);
    }

    public void RemoveAllOnEntityReleasedHandlers() => OnEntityReleased = null;

    public override string ToString() =>
        $"Entity_{creationIndex}({string.Join(", ", GetComponents().Select(component => component.GetType().Name))})";

    /// <summary>Throws what adding the component to a destroyed entity would, for callers that check first.</summary>
    internal void RequireEnabled(int index)
    {
        if (!isEnabled)
            throw new EntityIsNotEnabledException(Cannot("add", index, "to"));
    }

    /// <summary>The lowest occupied index from <paramref name="start"/> on; -1 if there is none.</summary>
    internal int NextComponent(int start)
    {
        var wanted = ulong.MaxValue << start;
        for (var word = start >> 6; word < occupied.Length; word++, wanted = ulong.MaxValue)
        {
            if ((occupied[word] & wanted) is var bits and not 0)
                return (word << 6) + BitOperations.TrailingZeroCount(bits);
        }
        return -1;
    }

    internal void InternalDestroy()
    {
        isEnabled = false;
        RemoveAllComponents();
        OnComponentAdded = null;
        OnComponentReplaced = null;
        OnComponentRemoved = null;
        OnDestroyEntity = null;
    }

    void Store(int index, IComponent component)
    {
        var guards = context.Slots[index].Guards;
        if (guards.Length > 0)
            AskGuards(guards, index, component);

        slots[index].Component = component;
        componentsCache = null;
    }

    // The guards read their keys from the entity, so they are shown it as it would be. Nobody else can look meanwhile.
    void AskGuards(IGuard[] guards, int index, IComponent component)
    {
        var present = slots[index].Component;
        slots[index].Component = component;
        try
        {
            foreach (var guard in guards)
                guard.Check(this, index);
        }
        finally
        {
            slots[index].Component = present;
        }
    }

    void Detach(int index)
    {
        var previous = slots[index].Component!;
        slots[index].Component = null;
        occupied[index >> 6] &= ~(1ul << index);
        componentsCache = null;
        indicesCache = null;
        context.ComponentRemoved(this, index, previous);
        OnComponentRemoved?.Invoke(this, index, previous);
        // The component is recycled only now, so that the handlers still saw its values.
        context.Slots[index].Recycle(previous);
    }

    string Describe() => $"{this} in context '{contextInfo.name}'";

    string Cannot(string verb, int index, string preposition) =>
        $"Cannot {verb} component '{contextInfo.componentNames[index]}' {preposition} {Describe()}!";

    TesselException NotAFlag(int index) =>
        new(Cannot("set", index, "on"), "Only a component without fields is a flag.");

    [DoesNotReturn, MethodImpl(MethodImplOptions.NoInlining)]
    IComponent ThrowMissing(int index) =>
        throw new EntityDoesNotHaveComponentException(
            index,
            Cannot("get", index, "from"),
            "You should check if an entity has the component before getting it."
        );
}
