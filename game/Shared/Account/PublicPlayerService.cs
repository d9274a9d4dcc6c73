/*
 * Keeps what is publicly known about a player on that player's meta entity, and tells whether a
 * player or village belongs to somebody else. PublicPlayerService finds or creates the entity by
 * player id and overwrites its info. StrangerService compares ids with the one in the core
 * context, and follows a village to its owner first. Neither class holds state; both work on the
 * contexts passed in.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IPublicPlayerService
{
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

public sealed class PublicPlayerService : IPublicPlayerService
{
    public MetaEntity GetOrCreatePublicPlayerEntity(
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
    )
    {
        var player = metaContext.GetOrCreatePlayer(playerId);
        // Replaces the info as a whole, so callers must pass current values for everything, not
        // just for what changed. The order differs from this method's parameters: longestStreak
        // and isOnline come before lastActiveUtcSeconds and isVip. Swapping the two ints or the
        // two bools would still compile.
        player.ReplacePublicPlayerInfo(
            playerLevel,
            playerDisplayName,
            portraitTemplateId,
            trophies,
            longestStreak,
            isOnline,
            lastActiveUtcSeconds,
            isVip,
            displayNameRichText,
            trophiesDetails,
            clanProjectContributionDetails,
            totalAmountOfVillageLikes,
            totalAmountOfVillageReactions
        );
        // The VIP state is also kept as a flag on the entity, and is set here so that it agrees
        // with the info above.
        player.IsVipPlayer = isVip;
        return player;
    }
}

/// <summary>Whether something belongs to another player; only the client asks.</summary>
public interface IStrangerService
{
    bool IsStrangerVillage(VillageId villageId, CoreContext coreContext, MetaContext metaContext);
    bool IsStrangerPlayer(PlayerId playerId, CoreContext coreContext);
}

public sealed class StrangerService : IStrangerService
{
    /// <summary>
    /// While the core context has no player id, everybody is a stranger. With own id 7, player 7
    /// gives false and player 8 gives true.
    /// </summary>
    public bool IsStrangerPlayer(PlayerId playerId, CoreContext coreContext) =>
        !coreContext.HasPlayerId || coreContext.PlayerId.Value != playerId;

    /// <summary>
    /// Whatever can't be resolved counts as strange: a missing village, one without an owner, or an
    /// owner entity that is missing or has no player id. The ids are compared only after these
    /// checks, which also assign village and owner for the operands that follow.
    /// </summary>
    public bool IsStrangerVillage(VillageId villageId, CoreContext coreContext, MetaContext metaContext) =>
        metaContext.TryGetEntityWithVillageId(villageId) is not { HasVillageOwnedByPlayer: true } village
        || metaContext.TryGetEntityWithId(village.VillageOwnedByPlayer.PlayerEntityId)
            is not { HasPlayerId: true } owner
        || IsStrangerPlayer(owner.PlayerId.Value, coreContext);
}
