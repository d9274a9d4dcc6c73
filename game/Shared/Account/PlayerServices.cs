/*
 * Sets out the contracts for the entities of players, villages and sub-villages, and for questions
 * about other players' data. The contexts come in as arguments, so a caller chooses which one is
 * read or changed. Methods that return a MetaEntity hand out the entity itself, and changes made
 * to it are seen by everyone who looks it up.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// The first method moves the loaded-player mark to the given id, so it is meant for the account in
/// use; the second leaves that mark alone.
/// </summary>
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

public interface IPublicPlayerService
{
    /// <summary>
    /// The values after the player id are the ones the public info component takes, but in another
    /// order: isVip follows trophies here, longestStreak there. Several neighbours share a type, so
    /// a swap compiles unnoticed; named arguments avoid that.
    /// </summary>
    MetaEntity GetOrCreatePublicPlayerEntity(
        MetaContext metaContext,
        PlayerId playerId,
        int playerLevel,
        string playerDisplayName,
        TemplateId portraitTemplateId,
        float trophies,
        bool isVip,
        bool isOnline,
        int lastActiveUtcSeconds,
        int longestStreak,
        string displayNameRichText,
        TrophiesDetailsConfig trophiesDetails,
        ClanProjectContributionDetails clanProjectContributionDetails,
        int totalAmountOfVillageLikes,
        int totalAmountOfVillageReactions
    );
}

public interface IMetaVillageService
{
    /// <summary>
    /// Null or an empty array of stranger survivors means that the village has none.
    /// </summary>
    MetaEntity CreateOrReplaceVillageMeta(
        MetaContext metaContext,
        VillageConfig villageConfig,
        StrangerSurvivorConfig[]? strangerSurvivorsConfig
    );

    /// <summary>
    /// The entity must still have its config when this is called.
    /// </summary>
    void ClearVillageConfig(MetaEntity metaVillageEntity);
}

/// <summary>Whether something belongs to another player; only the client asks.</summary>
public interface IStrangerService
{
    /// <summary>
    /// Needs the meta context as well, while the question about a player is answered from the core
    /// context alone.
    /// </summary>
    bool IsStrangerVillage(VillageId villageId, CoreContext coreContext, MetaContext metaContext);
    bool IsStrangerPlayer(PlayerId playerId, CoreContext coreContext);
}

/// <summary>Counts who still needs an entity with data of other players; only the client asks.</summary>
public interface IRetainService
{
    /// <summary>
    /// Since uses are counted, each Retain needs one Release with the same entity id.
    /// </summary>
    void Retain(MetaEntityId entityId);
    void Release(MetaEntityId entityId);
}

public interface ISubVillageFactory
{
    /// <summary>
    /// The owner is named by meta entity id and not by player id, so the owner's entity has to
    /// exist before this call.
    /// </summary>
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
