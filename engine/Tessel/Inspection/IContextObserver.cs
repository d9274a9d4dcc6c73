namespace Tessel;

/// <summary>
/// Hears every change of a context before any handler does, so causes come before their effects. It must change
/// nothing, and copy what it wants to keep: components are reused.
/// </summary>
public interface IContextObserver
{
    void EntityCreated(IContext context, Entity entity);

    /// <summary>Called while the entity still has its components. Their removal is not reported.</summary>
    void EntityDestroyed(IContext context, Entity entity);

    void ComponentAdded(IContext context, Entity entity, int index, IComponent component);
    void ComponentReplaced(IContext context, Entity entity, int index, IComponent component);
    void ComponentRemoved(IContext context, Entity entity, int index);
}
