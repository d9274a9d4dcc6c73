/*
 * Lookups and shorthands on the contexts that the other account code builds on. The GetOrCreate
 * methods search by id first and create only on a miss, which keeps one entity per id as long as
 * new ones are made through them. The Replace overloads unpack a whole record into the separate
 * values that a component takes.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Players and villages have one entity each, whichever record names them first.</summary>
public static class Players
{
    /// <summary>
    /// A new entity gets its id at once, so the next lookup finds it. It has no other data yet, and
    /// callers must test for components before reading them.
    /// </summary>
    public static MetaEntity GetOrCreatePlayer(this MetaContext meta, PlayerId playerId)
    {
        if (meta.TryGetEntityWithPlayerId(playerId) is not { } player)
            (player = meta.CreateEntity()).AddPlayerId(playerId);
        return player;
    }

    /// <summary>Whether it is the player whose account is loaded.</summary>
    public static bool IsSelf(this MetaContext meta, PlayerId playerId) =>
        meta.TryGetEntityWithPlayerId(playerId) is { IsLoadedPlayer: true };

    extension(MetaContext meta)
    {
        // Null in three cases: no player is loaded, the player has no clan member info, or the
        // clan has no entity in this context.
        public MetaEntity? OwnClan =>
            meta.LoadedPlayerEntity is { HasPublicClanMemberInfo: true } player
                ? meta.TryGetEntityWithClanId(player.PublicClanMemberInfo.clanId)
                : null;
    }

    /// <summary>
    /// Works like GetOrCreatePlayer, keyed by village id.
    /// </summary>
    public static MetaEntity GetOrCreateVillage(this MetaContext meta, VillageId villageId)
    {
        if (meta.TryGetEntityWithVillageId(villageId) is not { } village)
            (village = meta.CreateEntity()).AddVillageId(villageId);
        return village;
    }

    /// <summary>
    /// Arguments go by position, and neighbours such as the two totals share a type, so a new or
    /// moved field needs its place checked here. Systems that edit the record use this to write it
    /// back.
    /// </summary>
    public static void ReplacePublicPlayerInfo(this MetaEntity player, PublicPlayerInfo info) =>
        player.ReplacePublicPlayerInfo(
            info.level,
            info.displayName,
            info.portraitTemplateId,
            info.trophies,
            info.longestStreak,
            info.isOnline,
            info.lastActiveUtcSeconds,
            info.isVip,
            info.displayNameRichText,
            info.trophiesDetails,
            info.clanProjectContributionDetails,
            info.totalAmountOfVillageLikes,
            info.totalAmountOfVillageReactions
        );

    /// <summary>
    /// Spreads the four parts of the rating over the component on the core entity, again by
    /// position.
    /// </summary>
    public static void ReplacePlayerTrophiesRating(this CoreEntity player, TrophiesRatingConfig rating) =>
        player.ReplacePlayerTrophiesRating(rating.trophies, rating.powerRating, rating.activityBonus, rating.pvpBonus);
}
