namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps a view's content in step with a changing collection. Its callbacks must not call back into it.</summary>
public interface ISyncList<in TIdentifier>
{
    int Count { get; }
    void Clear();
    void Sync(IEnumerable<TIdentifier> identifiers);
}

/// <summary>One object for each input. An object is not told of later inputs with its identifier.</summary>
public sealed class SyncList<TIdentifier, TInput, TOutput>(
    Func<TInput, TIdentifier> getIdentifier,
    Func<TIdentifier, TInput, TOutput> createObject,
    Action<TOutput> returnObject
)
    where TIdentifier : notnull
{
    readonly HeldObjects<TIdentifier, TOutput> objects = new((_, held) => returnObject(held));

    public IReadOnlyList<TOutput> GetList() => objects.Values;

    public void Sync(IEnumerable<TInput> inputs)
    {
        objects.BeginSync();
        foreach (var input in inputs)
        {
            var id = getIdentifier(input);
            if (objects.Keep(id))
                objects.Add(id, createObject(id, input));
        }
        objects.EndSync();
    }

    public void Clear() => objects.Clear();
}
