/*
 * Turns loot tied to an enemy into an object on the ground, starts its collection, and splits the
 * loot among carriers. DropLoot must come before Collect, which takes away the input collider that
 * DropLoot added.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Enemies carry the night's rewards; the dead drop them.</summary>
public interface ILootDropService
{
    void DropLoot(CoreEntity lootDropEntity, CoreEntity unitEntity, IBalanceValuesProvider balanceValuesProvider);
    void Collect(CoreContext coreContext, CoreEntity lootDropEntity, IBalanceValuesProvider balanceValuesProvider);

    /// <summary>How many pieces of loot each carrier gets.</summary>
    int[] GetLootDistribution(int totalLootCount, int distributeToCount);
}

public sealed class LootDropService : ILootDropService
{
    public void DropLoot(CoreEntity lootDropEntity, CoreEntity unitEntity, IBalanceValuesProvider balanceValuesProvider)
    {
        var config = balanceValuesProvider.GetMisc().lootDrop;
        lootDropEntity.IsDropped = true;
        lootDropEntity.AddLocalTransform(unitEntity.Transform.Value);
        lootDropEntity.AddResource(config.resource.assetPath);
        lootDropEntity.AddLocalInputCollider(config.inputCollider.CreateShape2D());
        // Cuts the tie to the dead unit, by which DeadUnitsDropLootSystem finds its drops.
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
        // From here the drop can't be picked up again. With despawnAfterTicks at 20, a collection
        // begun at tick 500 ends at 520, and LootCollectSystem then marks the drop.
        lootDropEntity.IsCollectable = false;
        lootDropEntity.IsBeingCollected = true;
        lootDropEntity.RemoveLocalInputCollider();
        lootDropEntity.AddStartEndTime(now, now + balanceValuesProvider.GetMisc().lootDrop.despawnAfterTicks);
    }

    public int[] GetLootDistribution(int totalLootCount, int distributeToCount)
    {
        // Seven pieces for three carriers give 7/3, 8/3 and 9/3 in whole numbers, so 2, 2 and 3,
        // which add up to 7. With no carriers the array is empty and ShareOf is never called, so
        // nothing is divided by zero.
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
