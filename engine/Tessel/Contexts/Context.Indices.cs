namespace Tessel;

// With these methods a generated context can be given indices that are written by hand.
public partial class Context<TEntity>
{
    protected EntityIndex<TEntity, TKey> AddIndex<TKey>(string name, IMatcher<TEntity> matcher, Func<TEntity, TKey> getKey)
        where TKey : notnull => Register(new EntityIndex<TEntity, TKey>(name, GetGroup(matcher), getKey));

    protected PrimaryEntityIndex<TEntity, TKey> AddPrimaryIndex<TKey>(string name, IMatcher<TEntity> matcher, Func<TEntity, TKey> getKey)
        where TKey : notnull => Register(new PrimaryEntityIndex<TEntity, TKey>(name, GetGroup(matcher), getKey));

    T Register<T>(T index)
        where T : IEntityIndex
    {
        AddEntityIndex(index);
        return index;
    }
}
