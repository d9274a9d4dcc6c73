/*
 * Builds and finds player entities in the meta context. CreateOrReplacePlayerMeta writes the login
 * data onto the player's one entity and makes it the loaded player, which the level and portrait
 * systems look up through LoadedPlayerEntity. GetOrCreatePlayerEntityCommunityData serves other
 * players and changes nothing on an entity that exists. Both go through GetOrCreatePlayer, so an
 * id met earlier, for example as a village owner, keeps its entity.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IMetaPlayerService
{
    /// <summary>Makes the entity of the player who is logged in.</summary>
    MetaEntity CreateOrReplacePlayerMeta(
        MetaContext metaContext,
        PlayerId playerId,
        PortraitConfig portraitConfig,
        EmojisConfig emojisConfig,
        string displayName,
        OldSubscriptionConfig? oldSubscriptionConfig,
        ClanId clanId,
        int creationDate,
        IExperienceService experienceService,
        LevelConfig levelConfig,
        VillageId mainVillageId,
        bool adFreeModeUnlocked
    );

    /// <summary>The entity with what is known of any other player.</summary>
    MetaEntity GetOrCreatePlayerEntityCommunityData(MetaContext metaContext, PlayerId playerId);
}

public sealed class MetaPlayerService : IMetaPlayerService
{
    public MetaEntity CreateOrReplacePlayerMeta(
        MetaContext metaContext,
        PlayerId playerId,
        PortraitConfig portraitConfig,
        EmojisConfig emojisConfig,
        string displayName,
        OldSubscriptionConfig? oldSubscriptionConfig,
        ClanId clanId,
        int creationDate,
        IExperienceService experienceService,
        LevelConfig levelConfig,
        VillageId mainVillageId,
        bool adFreeModeUnlocked
    )
    {
        var player = metaContext.GetOrCreatePlayer(playerId);
        // The old holder loses the flag before the new one gets it, so a change of account leaves
        // one loaded player. On a repeated login of the same player the flag is cleared and set
        // again, which is why this order matters.
        metaContext.LoadedPlayerEntity?.IsLoadedPlayer = false;
        player.IsLoadedPlayer = true;

        player.ReplacePortrait(portraitConfig);
        player.ReplaceDisplayName(displayName);
        player.ReplaceCreationDate(creationDate);
        player.ReplaceLevel(levelConfig.level);
        player.ReplaceMainVillageId(mainVillageId);
        if (adFreeModeUnlocked)
            metaContext.ReplaceAdFreeModeUnlocked(player);
        experienceService.ReplaceExperience(player, levelConfig.experience);
        if (oldSubscriptionConfig is { } old)
            player.ReplaceOldSubscription(old.hasOldSubscription, old.declinedSubscriptionSwitch);
        // Only a player with a clan raises the two requests; an empty clan id leaves both flags as
        // they are.
        if (!clanId.IsEmpty())
        {
            player.IsRequestClanInfo = true;
            metaContext.IsRequestClanProjects = true;
        }

        return player;
    }

    public MetaEntity GetOrCreatePlayerEntityCommunityData(MetaContext metaContext, PlayerId playerId)
    {
        // The community flag goes only on an entity made here. An existing one, such as the loaded
        // player's, is returned unmarked.
        if (metaContext.TryGetEntityWithPlayerId(playerId) is not { } player)
            (player = metaContext.GetOrCreatePlayer(playerId)).IsCommunityData = true;
        return player;
    }
}
