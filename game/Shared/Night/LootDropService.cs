namespace Wrenfield.Dunmarrow.DMShared;

public sealed class LootDropService : ILootDropService
{
    public void DropLoot(CoreEntity lootDropEntity, CoreEntity unitEntity, IBalanceValuesProvider balanceValuesProvider)
    {
        var config = balanceValuesProvider.GetMisc().lootDrop;
        lootDropEntity.IsDropped = true;
        lootDropEntity.AddLocalTransform(unitEntity.Transform.Value);
        lootDropEntity.AddResource(config.resource.assetPath);
        lootDropEntity.AddLocalInputCollider(config.inputCollider.CreateShape2D());
        lootDropEntity.RemoveLootDropDependency();
        lootDropEntity.IsRigidBody = true;
        lootDropEntity.IsCollectable = true;
    }

    public void Collect(
        CoreContext coreContext,
        CoreEntity lootDropEntity,
        IBalanceValuesProvider balanceValuesProvider
    )
    {
        var now = coreContext.Tick.CurrentTick;
        lootDropEntity.IsCollectable = false;
        lootDropEntity.IsBeingCollected = true;
        lootDropEntity.RemoveLocalInputCollider();
        lootDropEntity.AddStartEndTime(now, now + balanceValuesProvider.GetMisc().lootDrop.despawnAfterTicks);
    }

    public int[] GetLootDistribution(int totalLootCount, int distributeToCount)
    {
        var counts = new int[distributeToCount];
        for (var i = 0; i < counts.Length; i++)
            counts[i] = ShareOf(i, totalLootCount, distributeToCount);
        return counts;
    }

    /// <summary>
    /// How many pieces of loot the carrier at this index gets. The last ones take the remainder.
    /// </summary>
    public static int ShareOf(int index, int totalLootCount, int distributeToCount) =>
        (totalLootCount + index) / distributeToCount;
}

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
