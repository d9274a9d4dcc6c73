/*
 * Writes village data into the meta context: the config, story, owner and stranger survivors of a
 * village, and the sub villages from the balance setup. MetaVillageService reuses a village's
 * entity when its config arrives again. SubVillageFactory creates its entities once and later
 * finds them by mapping id to unlock them.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed class MetaVillageService : IMetaVillageService
{
    public MetaEntity CreateOrReplaceVillageMeta(
        MetaContext metaContext,
        VillageConfig villageConfig,
        StrangerSurvivorConfig[]? strangerSurvivorsConfig
    )
    {
        var village = metaContext.GetOrCreateVillage(new(villageConfig._id));
        village.ReplaceVillageConfig(villageConfig);
        // The story type isn't part of the config; it is looked up in the balance by the config's
        // days value.
        village.ReplaceStorySetup(villageConfig.days, metaContext.Balance.GetStory(villageConfig.days).storyType);
        // Null and an empty array are treated alike: a setup from an earlier config is removed, so
        // old survivors don't stay in the village.
        if (strangerSurvivorsConfig is [_, ..])
            village.ReplaceStrangerSurvivorSetup(strangerSurvivorsConfig);
        else if (village.HasStrangerSurvivorSetup)
            village.RemoveStrangerSurvivorSetup();
        // The owner's entity is created if need be, so a village can be linked before anything
        // else is known about its player. StrangerService follows this link.
        village.ReplaceVillageOwnedByPlayer(metaContext.GetOrCreatePlayer(villageConfig.GetOwnerPlayerId()).id);
        return village;
    }

    /// <summary>
    /// The entity must have a config. It is cleared before removal, because afterwards it can't be
    /// reached through the entity.
    /// </summary>
    public void ClearVillageConfig(MetaEntity metaVillageEntity)
    {
        metaVillageEntity.VillageConfig.Clear();
        metaVillageEntity.RemoveVillageConfig();
    }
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
        // When sub villages are disabled no entities exist, so UnlockSubVillage has nothing to
        // find.
        if (!setup.enabled)
            return;

        // The index comes from the position in the setup: the first template gets 0, the second 1.
        foreach (var (index, template) in setup.subVillages.Index())
        {
            var entity = metaContext.CreateEntity();
            entity.AddSubVillage(index, template.villageMappingId);
            entity.AddSelectedLayer(SelectedLayerType.SubVillage);
            entity.AddSubVillageRequirement(template.requirement);
            entity.AddSubVillageTemplateId(template.villageTemplateId);
            entity.AddMaxRoamingUnits(template.maxRoamingUnits);
            // Only sub villages with a saved entry get a village id and owner here; the others
            // wait for UnlockSubVillage.
            if (subVillages.TryGetValue(template.villageMappingId, out var saved))
                Unlock(entity, saved.villageId, ownerPlayerEntityId);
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

    static void Unlock(MetaEntity subVillage, VillageId villageId, MetaEntityId owner)
    {
        subVillage.IsUnlocked = true;
        subVillage.ReplaceSubVillageId(villageId);
        subVillage.ReplaceVillageOwnedByPlayer(owner);
    }

    /// <summary>
    /// Selects units whose training requirement names this sub village, limited to units that have
    /// a shop item entity when this runs.
    /// </summary>
    static UnlockUnit[] UnitsUnlockedBy(MetaContext meta, string villageMappingId) =>
        [
            .. meta.GetEntities(MetaMatcher.UnitShopItem)
                .Select(item => meta.Balance.GetUnit(item.UnitShopItem.TemplateId))
                .Where(unit => unit.trainingConfig.requirement?.subVillageMappingId == villageMappingId)
                .Select(unit => new UnlockUnit { id = unit.id }),
        ];
}
