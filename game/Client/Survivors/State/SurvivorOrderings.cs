namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Unlocked survivors first, then those in the village, these in the order in which they came.</summary>
public sealed class MetaSurvivorComparer(CoreContext coreContext) : IComparer<MetaEntity>
{
    public int Compare(MetaEntity? x, MetaEntity? y) => Math.Sign(KeyOf(x!).CompareTo(KeyOf(y!)));

    (bool IsLocked, int VillageId, int EntityId) KeyOf(MetaEntity survivor) =>
        (
            !survivor.IsSurvivorUnlocked,
            coreContext.TryGetEntityWithActiveSurvivor(survivor.id)?.Survivor.SurvivorId.value ?? int.MaxValue,
            survivor.id.value
        );
}

public sealed class SurvivorIdComparer : IComparer<CoreEntity>
{
    public int Compare(CoreEntity? x, CoreEntity? y) =>
        x!.Survivor.SurvivorId.value.CompareTo(y!.Survivor.SurvivorId.value);
}
