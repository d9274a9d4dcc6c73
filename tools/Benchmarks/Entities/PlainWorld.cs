namespace Wrenfield.Dunmarrow.Benchmarks.Entities;

/// <summary>The baseline: what one would write first. Components in a dictionary, and a list of holders for each type.</summary>
sealed class PlainWorld
{
    readonly Dictionary<int, Dictionary<Type, object>> entities = [];
    readonly Dictionary<Type, List<int>> holders = [];
    int lastId;

    /// <summary>Entities whose component was set, for each type that somebody watches.</summary>
    public Dictionary<Type, List<int>> Changed { get; } = [];

    public int Create()
    {
        entities[++lastId] = [];
        return lastId;
    }

    public void Destroy(int id)
    {
        entities.Remove(id, out var components);
        foreach (var type in components!.Keys)
            holders[type].Remove(id);
    }

    public void Set<T>(int id, T component)
        where T : class
    {
        var components = entities[id];
        if (!components.ContainsKey(typeof(T)))
            Holders<T>().Add(id);
        components[typeof(T)] = component;
        Changed.GetValueOrDefault(typeof(T))?.Add(id);
    }

    public T Get<T>(int id) => (T)entities[id][typeof(T)];

    public List<int> Holders<T>() => holders.GetValueOrDefault(typeof(T)) ?? (holders[typeof(T)] = []);
}
