namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Players and villages have one entity each, whichever record names them first.</summary>
public static class Players
{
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
        public MetaEntity? OwnClan =>
            meta.LoadedPlayerEntity is { HasPublicClanMemberInfo: true } player
                ? meta.TryGetEntityWithClanId(player.PublicClanMemberInfo.clanId)
                : null;
    }

    public static MetaEntity GetOrCreateVillage(this MetaContext meta, VillageId villageId)
    {
        if (meta.TryGetEntityWithVillageId(villageId) is not { } village)
            (village = meta.CreateEntity()).AddVillageId(villageId);
        return village;
    }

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

    public static void ReplacePlayerTrophiesRating(this CoreEntity player, TrophiesRatingConfig rating) =>
        player.ReplacePlayerTrophiesRating(rating.trophies, rating.powerRating, rating.activityBonus, rating.pvpBonus);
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
        if (!clanId.IsEmpty())
        {
            player.IsRequestClanInfo = true;
            metaContext.IsRequestClanProjects = true;
        }

        return player;
    }

    public MetaEntity GetOrCreatePlayerEntityCommunityData(MetaContext metaContext, PlayerId playerId)
    {
        if (metaContext.TryGetEntityWithPlayerId(playerId) is not { } player)
            (player = metaContext.GetOrCreatePlayer(playerId)).IsCommunityData = true;
        return player;
    }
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
        player.IsVipPlayer = isVip;
        return player;
    }
}

public sealed class StrangerService : IStrangerService
{
    public bool IsStrangerPlayer(PlayerId playerId, CoreContext coreContext) =>
        !coreContext.HasPlayerId || coreContext.PlayerId.Value != playerId;

    public bool IsStrangerVillage(VillageId villageId, CoreContext coreContext, MetaContext metaContext) =>
        metaContext.TryGetEntityWithVillageId(villageId) is not { HasVillageOwnedByPlayer: true } village
        || metaContext.TryGetEntityWithId(village.VillageOwnedByPlayer.PlayerEntityId)
            is not { HasPlayerId: true } owner
        || IsStrangerPlayer(owner.PlayerId.Value, coreContext);
}

public sealed class RetainService(MetaContext meta, IUtcTimeService time) : IRetainService
{
    public void Retain(MetaEntityId entityId)
    {
        if (meta.TryGetEntityWithId(entityId) is not { } entity)
            return;

        entity.ReplaceRetainCountNumber(entity.HasRetainCountNumber ? entity.RetainCountNumber.Value + 1 : 1);
        if (entity.HasReleaseTimeUtcSeconds)
            entity.RemoveReleaseTimeUtcSeconds();
    }

    public void Release(MetaEntityId entityId)
    {
        if (meta.TryGetEntityWithId(entityId) is not { HasRetainCountNumber: true } entity)
            return;

        if (entity.RetainCountNumber.Value > 1)
        {
            entity.ReplaceRetainCountNumber(entity.RetainCountNumber.Value - 1);
            return;
        }

        entity.RemoveRetainCountNumber();
        entity.ReplaceReleaseTimeUtcSeconds((int)time.NowInSeconds);
    }
}
