namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Those who may carry loot, the toughest first.</summary>
sealed class LootCarriers
{
    // A float this large moves in steps of 128, so enemies of about the same health keep their order.
    const float Ceiling = 2147483648f;

    readonly PooledPriorityQueue<CoreEntity> queue = new();

    public int Count => queue.Count;

    public void Clear() => queue.Clear();

    public void Add(CoreEntity carrier, float health) => queue.Enqueue(carrier, (float)(Ceiling - health));

    public CoreEntity TakeToughest() => queue.Dequeue();
}
