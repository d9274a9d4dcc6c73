namespace Tessel;

/// <summary>May refuse a component before it is attached, by throwing.</summary>
interface IGuard
{
    /// <summary>
    /// Throws if the entity can't have its new component at <paramref name="index"/>. It is shown as it would be with
    /// it.
    /// </summary>
    void Check(Entity entity, int index);
}

/// <summary>What a context keeps for one component index.</summary>
sealed class ComponentSlot(Type? type)
{
    public Stack<IComponent> Pool { get; } = new();

    /// <summary>The one instance that all entities share, if the component has no fields.</summary>
    public IComponent? Flag { get; } =
        type is not null && Array.TrueForAll(type.GetFields(), field => field.IsStatic)
            ? (IComponent?)Activator.CreateInstance(type)
            : null;

    public IGuard[] Guards { get; set; } = [];

    public IComponent? TakePooled() => Pool.TryPop(out var component) ? component : Flag;

    public void Recycle(IComponent component)
    {
        if (Flag is null)
            Pool.Push(component);
    }
}
