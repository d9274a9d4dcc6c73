namespace Tessel;

/// <summary>Empty sets for keys that come and go. Each index has its own, for simulations run side by side.</summary>
sealed class HashSetPool<TEntity>
    where TEntity : Entity
{
    readonly EntitySet<TEntity>.Store store = new();
    readonly Stack<EntitySet<TEntity>> spares = new();

    public EntitySet<TEntity> GetInstance() => spares.TryPop(out var spare) ? spare : new(store);

    public void ReturnInstance(EntitySet<TEntity> emptySet) => spares.Push(emptySet);
}
