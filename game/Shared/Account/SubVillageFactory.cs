/*
 * Builds an entity for each sub village in the balance setup and unlocks those that the player
 * already has. CreateSubVillages must run before UnlockSubVillage, which looks up the entity by
 * its mapping id. Both paths end in Unlock, so a saved and a newly gained sub village get the same
 * components.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface ISubVillageFactory
{
    void CreateSubVillages(
        MetaContext metaContext,
        Dictionary<string, SubVillageConfig> subVillages,
        MetaEntityId ownerPlayerEntityId
    );

    void UnlockSubVillage(
        MetaContext metaContext,
        string villageMappingId,
        VillageId subVillageId,
        MetaEntityId ownerPlayerEntityId
    );
}

public sealed class SubVillageFactory : ISubVillageFactory
{
    public void CreateSubVillages(
        MetaContext metaContext,
        Dictionary<string, SubVillageConfig> subVillages,
        MetaEntityId ownerPlayerEntityId
    )
    {
        var setup = metaContext.Balance.GetSubVillagesSetup();
        if (!setup.enabled)
            return;

        foreach (var (index, template) in setup.subVillages.Index())
        {
            var entity = metaContext.CreateEntity();
            entity.AddSubVillage(index, template.villageMappingId);
            entity.AddSelectedLayer(SelectedLayerType.SubVillage);
            entity.AddSubVillageRequirement(template.requirement);
            entity.AddSubVillageTemplateId(template.villageTemplateId);
            entity.AddMaxRoamingUnits(template.maxRoamingUnits);
            // Saved data is matched by mapping id. A template without a save stays locked, and a
            // save without a template creates nothing.
            if (subVillages.TryGetValue(template.villageMappingId, out var saved))
                Unlock(entity, saved.villageId, ownerPlayerEntityId);
            // The pattern matches only a non-empty array, so a sub village that unlocks no units
            // gets no UnitUnlocks component.
            if (UnitsUnlockedBy(metaContext, template.villageMappingId) is [_, ..] units)
                entity.AddUnitUnlocks(units);
        }
    }

    public void UnlockSubVillage(
        MetaContext metaContext,
        string villageMappingId,
        VillageId subVillageId,
        MetaEntityId ownerPlayerEntityId
    ) => Unlock(metaContext.GetEntityWithSubVillage(villageMappingId), subVillageId, ownerPlayerEntityId);

    /// <summary>
    /// Uses Replace, so it works whether or not the entity already has an id and an owner.
    /// </summary>
    static void Unlock(MetaEntity subVillage, VillageId villageId, MetaEntityId owner)
    {
        subVillage.IsUnlocked = true;
        subVillage.ReplaceSubVillageId(villageId);
        subVillage.ReplaceVillageOwnedByPlayer(owner);
    }

    /// <summary>
    /// Reads the shop item entities that exist at this moment, so they must be created before the
    /// sub villages. Units without a training requirement yield null and don't match a mapping id.
    /// </summary>
    static UnlockUnit[] UnitsUnlockedBy(MetaContext meta, string villageMappingId) =>
        [
            .. meta.GetEntities(MetaMatcher.UnitShopItem)
                .Select(item => meta.Balance.GetUnit(item.UnitShopItem.TemplateId))
                .Where(unit => unit.trainingConfig.requirement?.subVillageMappingId == villageMappingId)
                .Select(unit => new UnlockUnit { id = unit.id }),
        ];
}
