/*
 * Applies community events to the game's contexts: rating bracket, league, player profiles, a new
 * active village and the reactions left in a village. Each system matches one kind of event
 * message, may narrow it further in Filter, and does its work in ExecuteOnEach. A profile event is
 * handled by two systems, one for the player's meta entity and one for the profile's UI. The
 * reactions come in pages, and LoadVillageReactionsSystem carries its position from page to page
 * in VillageReactionsCurrentIndex on the UI context.
 */
namespace Wrenfield.Dunmarrow.Diorama.Messages;

[Children(typeof(ReplaceRatingBracketOnRatingBracketChangeEventMessageSystem))]
public sealed partial class RatingBracketEventMessageFeature : Feature;

public sealed class ReplaceRatingBracketOnRatingBracketChangeEventMessageSystem(
    EventMessageContext events,
    MetaContext meta
) : EventMessageSystem(events, EventMessageMatcher.RatingBracketChangeEventMessage)
{
    /// <summary>
    /// Without an active season the event is dropped, and the current bracket stays as it is.
    /// </summary>
    protected override bool Filter(EventMessageEntity entity) =>
        base.Filter(entity) && meta.HasCurrentActiveCompetitiveSeason;

    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        var bracketId = entity.RatingBracketChangeEventMessage.value.newRatingBracketTemplateId;
        // A bracket id that has no meta entity changes nothing.
        if (meta.TryGetEntityWithRatingBracket(bracketId) is { } bracket)
            meta.ReplaceCurrentRatingBracket(bracket.id);
    }
}

[Children(typeof(ChangeLeagueOnLeagueChangeEventSystem))]
public sealed partial class LeagueEventMessageFeature : Feature;

public sealed class ChangeLeagueOnLeagueChangeEventSystem(EventMessageContext events, MetaContext meta)
    : EventMessageSystem(events, EventMessageMatcher.LeagueChangeEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        var change = entity.LeagueChangeEventMessage.value;
        if (change.hasNewLeague || !meta.HasLeague)
        {
            meta.ReplaceLeague(change.newLeagueId);
            return;
        }

        // Reached only when the change brings no new league while one is still set, so there is a
        // league to remove. The player's own PartOfLeague has to go as well, or he would still
        // count as a member. He may not be loaded or may lack the component, hence the check.
        meta.RemoveLeague();
        if (meta.LoadedPlayerEntity is { HasPartOfLeague: true } player)
            player.RemovePartOfLeague();
    }
}

[Children(
    typeof(CreateOrUpdatePublicPlayerOnPlayerProfileEventMessageSystem),
    typeof(CreatePlayerProfileUIOnPlayerProfileEventMessageSystem)
)]
public sealed partial class PlayerProfileEventMessageFeature : Feature;

/// <summary>
/// Refreshes the meta entity of the player whom the profile describes. It is listed ahead of the
/// system that creates the profile's UI from the same event.
/// </summary>
public sealed class CreateOrUpdatePublicPlayerOnPlayerProfileEventMessageSystem(
    EventMessageContext events,
    MetaContext meta,
    IPublicPlayerService players
) : EventMessageSystem(events, EventMessageMatcher.PlayerProfileEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        var info = entity.PlayerProfileEventMessage.value.publicPlayerInfo;
        players.GetOrCreatePublicPlayerEntity(
            meta,
            info.playerId,
            info.level,
            info.displayName,
            new(info.portraitTemplateId),
            info.trophies,
            info.isVip,
            info.isOnline,
            info.lastActiveUtcSeconds,
            info.longestStreak,
            info.displayNameRichText,
            info.trophiesDetails,
            info.clanProjectContributionDetails,
            info.totalAmountOfVillageLikes,
            info.totalAmountOfVillageReactions
        );
    }
}

public sealed class CreatePlayerProfileUIOnPlayerProfileEventMessageSystem(
    EventMessageContext events,
    UIContext ui,
    MetaContext meta,
    IPlayerProfileFactory profiles,
    IMenuService menus
) : EventMessageSystem(events, EventMessageMatcher.PlayerProfileEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity) =>
        profiles.Create(ui, meta, entity.PlayerProfileEventMessage.value, menus);
}

[Children(typeof(NewActiveVillageSystem))]
public sealed partial class NewActiveVillageFeature : Feature;

public sealed class NewActiveVillageSystem(EventMessageContext events, ActionContext actions, MetaContext meta)
    : EventMessageSystem(events, EventMessageMatcher.NewActiveVillageEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        var villageId = entity.NewActiveVillageEventMessage.villageId;
        // Only a village that is not known yet gets an entity. It is given to the loaded player,
        // who must exist by then. A known village keeps its components.
        if (meta.TryGetEntityWithVillageId(villageId) is null)
        {
            var village = meta.CreateEntity();
            village.AddVillageId(villageId);
            village.AddVillageOwnedByPlayer(meta.LoadedPlayerEntity!.id);
        }
        // The visit is requested for known and new villages alike, and by now the id can be looked
        // up in the meta context.
        actions.CreateEntity().AddVisitVillageAction(PlayerId.Empty, villageId, VillageType.Current);
    }
}

[Children(typeof(LoadVillageReactionsSystem))]
public sealed partial class VillageReactionFeature : Feature;

public sealed class LoadVillageReactionsSystem(
    EventMessageContext events,
    MetaContext meta,
    CoreContext core,
    UIContext ui
) : EventMessageSystem(events, EventMessageMatcher.RequestVillageReactionsEventMessage)
{
    readonly IGroup<UIEntity> displayed = ui.GetGroup(UIMatcher.DisplayVillageReaction);

    /// <summary>
    /// Pages are dropped when the display is closed or when they are null or empty. ExecuteOnEach
    /// depends on that: it uses the display's entity and the list without checking them again.
    /// </summary>
    protected override bool Filter(EventMessageEntity entity) =>
        base.Filter(entity)
        && ui.HUD_VillageReactionEntity is not null
        && entity.RequestVillageReactionsEventMessage.reactions is { Count: > 0 };

    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        var page = entity.RequestVillageReactionsEventMessage;
        meta.GetEntityWithVillageId(core.Village.VillageId).IsLoadedPlayerLikedVillage = page.loadedPlayerLikedVillage;
        ui.CreateOrReplaceVillageReactionsTotalCount(page.totalNumberOfReactions);

        var limit = meta.Balance.GetMisc().displayVillageReactionsAmount;
        var shown = ui.HasVillageReactionsCurrentIndex ? ui.VillageReactionsCurrentIndex.Value : 0;
        // The event names the index after its last reaction, so the first one is found by counting
        // back. With nextIndex 30 and 10 reactions the page fills 20 to 29.
        var index = page.nextIndex - page.reactions.Count;
        // Has to be noted before the loop, which moves index on.
        var isFirstPage = index == 0;
        foreach (var (playerId, emoji) in page.reactions)
        {
            // A page that was asked for twice brings reactions whose entities are already there.
            var reaction = ui.TryGetEntityWithVillageReaction(index) ?? ui.CreateEntity();
            reaction.ReplaceVillageReaction(playerId, emoji, index++);
            reaction.ReplaceDependency(ui.HUD_VillageReactionEntity!.id);
            // Beyond the limit a reaction is still stored under its index, but it is not displayed
            // and does not move the current index.
            if (!reaction.IsDisplayVillageReaction && displayed.count < limit)
            {
                reaction.IsDisplayVillageReaction = true;
                MoveOn(++shown, page.totalNumberOfReactions);
            }
        }
        // Makes sure that the current index exists after the first page, even if no reaction was
        // put on display.
        if (isFirstPage)
            MoveOn(shown, page.totalNumberOfReactions);
    }

    /// <summary>
    /// Wraps round at the end of the list: with a total of 10, 10 becomes 0 and 12 becomes 2. A
    /// total of zero skips the remainder, which would divide by zero.
    /// </summary>
    void MoveOn(int shown, int total) =>
        ui.CreateOrReplaceVillageReactionsCurrentIndex(total == 0 ? shown : shown % total);
}
