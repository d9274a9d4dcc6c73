/*
 * Keeps the meta entity of a village in step with its config. CreateOrReplaceVillageMeta reuses
 * the entity with the config's id and links it to its owner, while ClearVillageConfig strips the
 * config and leaves the entity and its other components in place.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IMetaVillageService
{
    MetaEntity CreateOrReplaceVillageMeta(
        MetaContext metaContext,
        VillageConfig villageConfig,
        StrangerSurvivorConfig[]? strangerSurvivorsConfig
    );

    void ClearVillageConfig(MetaEntity metaVillageEntity);
}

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
        village.ReplaceStorySetup(villageConfig.days, metaContext.Balance.GetStory(villageConfig.days).storyType);
        // The list pattern matches only an array with at least one element. Null and empty both
        // drop a setup left from an earlier load of the same village.
        if (strangerSurvivorsConfig is [_, ..])
            village.ReplaceStrangerSurvivorSetup(strangerSurvivorsConfig);
        else if (village.HasStrangerSurvivorSetup)
            village.RemoveStrangerSurvivorSetup();
        // The link holds the owner's entity id, not the player id. The owner's entity is made if
        // needed, so a village can be loaded before its owner.
        village.ReplaceVillageOwnedByPlayer(metaContext.GetOrCreatePlayer(villageConfig.GetOwnerPlayerId()).id);
        return village;
    }

    public void ClearVillageConfig(MetaEntity metaVillageEntity)
    {
        // The config has to be cleared while it is still attached, as it is reached through the
        // component removed next.
        metaVillageEntity.VillageConfig.Clear();
        metaVillageEntity.RemoveVillageConfig();
    }
}
