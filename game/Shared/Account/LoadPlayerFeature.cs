/*
 * Fills the core and meta contexts from a saved account when a load command comes in.
 * LoadPlayerSystem sets the player id or, if an account is loaded already, withdraws the command;
 * the steps derived from LoadPlayerStep then each read one subject. They rely on the order of the
 * list: the player entity comes before what is attached to it, old survivors go before new ones
 * are made, and seasons and the time skip behaviour are set before the steps that look them up. A
 * separate feature replaces the player id alone.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(LoadPlayerSystem),
    typeof(LoadPlayerExperienceBoostSystem),
    typeof(LoadPendingPlayerLevelRewardSystem),
    typeof(LoadPlayerDailyOffersSystem),
    typeof(LoadPlayerCurrenciesSystem),
    typeof(UnloadExistingSurvivorSystem),
    typeof(LoadPlayerSurvivorSystem),
    typeof(LoadWeaponsSystem),
    typeof(LoadKnownUnitsToPlayerSystem),
    typeof(LoadSubVillagesSystem),
    typeof(LoadOwnedVillagesSystem),
    typeof(LoadPlayerNameSystem),
    typeof(LoadPlayerLongestStreakSystem),
    typeof(LoadPlayerRunSystem),
    typeof(LoadPlayerDailyLoginRewardSystem),
    typeof(LoadPlayerSubscriptionSystem),
    typeof(LoadPlayerTrophiesRatingSystem),
    typeof(LoadActivePromotionOnLoadPlayerSystem),
    typeof(LoadCompetitiveSeasonsOnLoadPlayerSystem),
    typeof(LoadActiveCompetitiveSeasonOnLoadPlayerSystem),
    typeof(LoadCurrentLeagueOnLoadPlayerSystem),
    typeof(LoadTimeSkipBehaviourOnLoadPlayerSystem),
    typeof(LoadPlayerEnergyTimeSkipValuesSystem),
    typeof(LoadPlayerEnergyMissionSpeedUpValuesSystem),
    typeof(LoadPlayerPendingCompletedCompetitiveSeasonSystem),
    typeof(LoadQuestsSystem),
    typeof(LoadPlayerEmojisSystem),
    typeof(LoadNightRetryCountSystem),
    typeof(LoadDefeatStateSystem),
    typeof(LoadUnlimitedTimeSkipsSystem)
)]
public sealed partial class LoadPlayerFeature : Feature;

/// <summary>Reads one subject out of the saved account.</summary>
abstract class LoadPlayerStep(CommandContext commands) : CommandSystem(commands, CommandMatcher.LoadPlayerCommand)
{
    /// <summary>
    /// A step gets only the account, not the command. LoadPlayerSystem has to withdraw the command
    /// in some cases and therefore derives from CommandSystem directly.
    /// </summary>
    protected sealed override void ExecuteOnEach(CommandEntity command) => Load(command.LoadPlayerCommand.PlayerConfig);

    protected abstract void Load(PlayerConfig player);

    /// <summary>Makes an entity that is destroyed together with the player.</summary>
    protected static CoreEntity CreateBelonging(CoreContext core)
    {
        var entity = core.CreateEntity();
        // The player entity must exist by now, which is why LoadPlayerSystem comes before the
        // steps that call this.
        entity.AddDependency(core.PlayerIdEntity!.id);
        return entity;
    }
}

sealed class LoadPlayerSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.LoadPlayerCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var playerId = new PlayerId(command.LoadPlayerCommand.PlayerConfig._id);
        // The currencies mark shows that an account has been loaded: PlayerCurrencyFactory sets it
        // in a later step. A player id alone doesn't count, so a load can still follow when only
        // the id is known.
        if (!core.IsPlayerCurrencies)
        {
            core.ReplacePlayerId(playerId);
            return;
        }

        log.Refused(command, $"{core.PlayerId.Value} is already loaded");
        // Without its component the command no longer concerns the steps after this one. They
        // would otherwise add gold, a name and more to a player who has them already.
        command.RemoveLoadPlayerCommand();
    }
}

sealed class LoadPlayerExperienceBoostSystem(CommandContext commands, CoreContext core) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        // An account without boosts, or with a null list of them, makes no entities.
        foreach (var templateId in player.experienceBoost?.experienceBoostTemplateIds ?? [])
            CreateBelonging(core).AddExperienceBoost(core.PlayerId.Value, templateId);
    }
}

sealed class LoadPendingPlayerLevelRewardSystem(CommandContext commands, CoreContext core) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        // Each unclaimed level becomes an entity of its own, so levels 4 and 5 make two that can
        // be claimed separately.
        foreach (var level in player.level.levelsToClaimReward)
            CreateBelonging(core).AddPendingPlayerLevelReward(core.PlayerId.Value, level);
    }
}

sealed class LoadPlayerDailyOffersSystem(
    CommandContext commands,
    CoreContext core,
    ILastClaimedDailyOfferFactory offers
) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        foreach (var slot in core.GetEntities(CoreMatcher.LastClaimedOfferForSlot))
        {
            // IsDestroy only marks the entity, so the component is taken off at once. Otherwise
            // the old entry for a slot would still be found beside the one made below.
            slot.RemoveLastClaimedOfferForSlot();
            slot.IsDestroy = true;
        }

        foreach (var (slot, offer) in player.dailyOffer.lastSlotPurchases)
            offers.SetLastClaimedDailyOfferForSlot(core, slot, offer);
    }
}

sealed class LoadPlayerCurrenciesSystem(CommandContext commands, CoreContext core, IPlayerCurrencyFactory currencies)
    : LoadPlayerStep(commands)
{
    /// <summary>
    /// Besides gold and gems this sets the mark by which LoadPlayerSystem recognises a loaded
    /// account.
    /// </summary>
    protected override void Load(PlayerConfig player) => currencies.CreatePlayerCurrencies(core, player.currency);
}

sealed class UnloadExistingSurvivorSystem(CommandContext commands, MetaContext meta) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        foreach (var survivor in meta.GetEntities(MetaMatcher.SurvivorTemplate))
        {
            // The template has to be gone before LoadPlayerSurvivorSystem makes a new entity for
            // it, and the destroy mark alone leaves it in place.
            survivor.RemoveSurvivorTemplate();
            survivor.IsDestroy = true;
        }
    }
}

/// <summary>Everybody who could ever join gets an entity, locked unless the account says otherwise.</summary>
sealed class LoadPlayerSurvivorSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    ISurvivorFactory survivors,
    IPowerRatingService powerRating,
    IMetaPowerRatingStatService powerRatingStats,
    IExperienceService experience
) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        var saved = player.survivor.survivors;
        // Mercenaries are taken from the shop items, so those must exist before the account is
        // loaded.
        var mercenaries = meta.GetEntities(MetaMatcher.MercenaryShopItem)
            .Select(item => meta.Balance.GetMercenary(item.MercenaryShopItem.TemplateId).mercenary);
        // Union drops duplicates, so a survivor named by several sources still gets one entity.
        // With A and B saved, B and C in the setup and C and D for sale, the loop runs for A, B, C
        // and D.
        foreach (var templateId in saved.Keys.Union(meta.Balance.GetSurvivorSetup().survivor).Union(mercenaries))
        {
            // What the account says wins over the balance data. A survivor who isn't in it, or
            // whose entry is null, starts locked.
            var config = saved.GetValueOrDefault(templateId) ?? Locked(meta.Balance.GetSurvivor(templateId).meta);
            survivors.CreatePlayerSurvivor(
                core,
                meta,
                stats,
                templateId,
                config,
                powerRating,
                powerRatingStats,
                experience
            );
        }
    }

    /// <summary>
    /// Level and base stats come from the template, so a locked survivor has usable values before
    /// being unlocked.
    /// </summary>
    static PlayerSurvivorConfig Locked(SurvivorBalanceValues.Meta template) =>
        new(unlocked: false, template.level, template.baseStats);
}

sealed class LoadWeaponsSystem(CommandContext commands, MetaContext meta, IWeaponFactory weapons)
    : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        foreach (var (weaponId, config) in player.weapon.weapons)
            weapons.CreateMetaWeapon(meta, weaponId, config, meta.Balance);
    }
}

sealed class LoadKnownUnitsToPlayerSystem(CommandContext commands, CoreContext core) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        // Looking the unit up first keeps one entity for each template, even if the account names
        // a unit twice.
        foreach (var templateId in player.knownUnits)
            if (core.TryGetEntityWithKnownUnitToPlayer(templateId) is null)
                CreateBelonging(core).AddKnownUnitToPlayer(templateId);
    }
}

sealed class LoadSubVillagesSystem(CommandContext commands, MetaContext meta, ISubVillageFactory subVillages)
    : LoadPlayerStep(commands)
{
    /// <summary>
    /// The owner is the player's entity in the meta context, which is not the core entity that
    /// other steps attach to. It is made here if it doesn't exist yet.
    /// </summary>
    protected override void Load(PlayerConfig player) =>
        subVillages.CreateSubVillages(meta, player.subVillages, meta.GetOrCreatePlayer(new(player._id)).id);
}

sealed class LoadOwnedVillagesSystem(CommandContext commands, MetaContext meta) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        // A village that is already known keeps its entity and only has its owner replaced.
        foreach (var villageId in player.villageIds)
            meta.GetOrCreateVillage(new(villageId))
                .ReplaceVillageOwnedByPlayer(meta.GetOrCreatePlayer(new(player._id)).id);
    }
}

sealed class LoadPlayerNameSystem(CommandContext commands, CoreContext core) : LoadPlayerStep(commands)
{
    /// <summary>
    /// The claimed mark decides later whether a claim command still brings the shield and the entry
    /// into the season.
    /// </summary>
    protected override void Load(PlayerConfig player) =>
        core.PlayerIdEntity!.AddPlayerName(player.userName, player.displayName, player.claimedDisplayName);
}

sealed class LoadPlayerLongestStreakSystem(CommandContext commands, CoreContext core) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player) =>
        core.PlayerIdEntity!.AddPlayerLongestStreak(player.longestStreak.day);
}

sealed class LoadPlayerRunSystem(CommandContext commands, CoreContext core) : LoadPlayerStep(commands)
{
    /// <summary>
    /// The run number is saved with the longest streak but becomes a component of its own.
    /// </summary>
    protected override void Load(PlayerConfig player) =>
        core.PlayerIdEntity!.AddPlayerRun(player.longestStreak.runNumber);
}

sealed class LoadPlayerDailyLoginRewardSystem(CommandContext commands, CoreContext core) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        core.PlayerIdEntity!.AddDailyLoginNumberOfTimesRewarded(player.dailyLogin.numberOfTimesRewarded);
        core.PlayerIdEntity.AddDailyLoginClaimedUtcSeconds(player.dailyLogin.lastClaimedUtcSeconds);
    }
}

sealed class LoadPlayerSubscriptionSystem(CommandContext commands) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        // Subscriptions aren't written here. Each is passed on as a refresh command, whose system
        // does the work.
        foreach (var (productId, config) in player.subscriptions)
            Commands.CreateEntity().AddRefreshSubscriptionCommand(SubscriptionFactory.IdOf(productId), config);
    }
}

sealed class LoadPlayerTrophiesRatingSystem(CommandContext commands, CoreContext core) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player) =>
        core.PlayerIdEntity!.ReplacePlayerTrophiesRating(player.trophiesRating);
}

sealed class LoadActivePromotionOnLoadPlayerSystem(
    CommandContext commands,
    CoreContext core,
    IPromotionService promotions
) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player) => promotions.LoadActivePromotions(core, player.promotion);
}

sealed class LoadCompetitiveSeasonsOnLoadPlayerSystem(CommandContext commands, MetaContext meta)
    : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        // One entity is made for each season of the balance data. The next step looks the player's
        // season up among them, so this one has to run first.
        foreach (var templateId in meta.Balance.GetCompetitiveSeasonSetups().competitiveSeasonTemplateIds)
            meta.CreateEntity().AddCompetitiveSeason(templateId);
    }
}

sealed class LoadActiveCompetitiveSeasonOnLoadPlayerSystem(CommandContext commands, MetaContext meta)
    : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        // A missing season, a missing template and an empty one all mean that the player takes
        // part in none, and the meta context is left as it is.
        if (player.activeCompetitiveSeason?.competitiveSeasonTemplateId is not { } templateId || templateId.IsEmpty())
            return;

        // A season that the balance data no longer list is over.
        if (meta.TryGetEntityWithCompetitiveSeason(templateId) is not { } season)
        {
            // Taking part is stored as the id of a season entity, so a season that is over needs
            // one too. It is marked as ended to tell it from those made in the step before.
            season = meta.CreateEntity();
            season.AddCompetitiveSeason(templateId);
            season.IsEnded = true;
        }

        // TryJoinCompetitiveSeasonSystem checks for this and doesn't ask to join while it is set.
        meta.SetPartOfCompetitiveSeason(season.id);
        meta.ReplaceDailyCompetitiveSeasonReward(player.activeCompetitiveSeason.reward);
    }
}

sealed class LoadCurrentLeagueOnLoadPlayerSystem(CommandContext commands, MetaContext meta) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        // The league is judged by its own id, so it is set even where the step before stopped at
        // an empty season template.
        if (player.activeCompetitiveSeason is { } season && !season.leagueId.IsEmpty())
            meta.ReplaceLeague(season.leagueId);
    }
}

sealed class LoadTimeSkipBehaviourOnLoadPlayerSystem(CommandContext commands, MetaContext meta)
    : LoadPlayerStep(commands)
{
    /// <summary>
    /// The behaviour comes from the balance data, not from the account.
    /// LoadPlayerEnergyTimeSkipValuesSystem reads it and must run later.
    /// </summary>
    protected override void Load(PlayerConfig player) =>
        meta.SetTimeSkipBehaviour(meta.Balance.GetTime().timeSkipBehaviour);
}

sealed class LoadPlayerEnergyTimeSkipValuesSystem(CommandContext commands, CoreContext core, MetaContext meta)
    : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        // Under another behaviour the saved energy is ignored, and this step sets no time skip
        // energy.
        if (meta.TimeSkipBehaviour.Value == TimeSkipBehaviours.Energy)
            core.SetEnergyTimeSkip(player.energy.timeSkip.amount, player.energy.timeSkip.rechargeStartTime);
    }
}

sealed class LoadPlayerEnergyMissionSpeedUpValuesSystem(CommandContext commands, CoreContext core, MetaContext meta)
    : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        // The balance data can switch this feature off, in which case the saved value is not
        // loaded.
        if (meta.Balance.GetMissionSpeedUp().enabled)
            core.SetEnergyMissionSpeedUp(player.energy.missionSpeedUp);
    }
}

sealed class LoadPlayerPendingCompletedCompetitiveSeasonSystem(CommandContext commands, MetaContext meta)
    : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        if (player.pendingCompletedCompetitiveSeason is { } season)
            meta.SetPendingCompletedCompetitiveSeason(season.competitiveSeasonTemplateId, season.stats);
    }
}

sealed class LoadQuestsSystem(CommandContext commands, MetaContext meta, IQuestFactory quests, IUtcTimeService time)
    : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player) => quests.CreateQuestsAndSlots(meta, player.quest, time);
}

sealed class LoadPlayerEmojisSystem(CommandContext commands, MetaContext meta) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        // An unlocked emoji that has no shop item is passed over. The items must exist beforehand,
        // since this step only marks them.
        foreach (var templateId in player.emojis.unlocked)
            meta.TryGetEntityWithEmojiShopItem(templateId)?.IsUnlocked = true;
    }
}

sealed class LoadNightRetryCountSystem(CommandContext commands, CoreContext core) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player) => core.ReplaceNightRetryCount(player.nightRetryCount);
}

sealed class LoadDefeatStateSystem(CommandContext commands, CoreContext core) : LoadPlayerStep(commands)
{
    protected override void Load(PlayerConfig player)
    {
        // An account without a defeat sets nothing.
        if (player.defeatResult is { } defeat)
            core.SetNightDefeatResult(defeat);
    }
}

sealed class LoadUnlimitedTimeSkipsSystem(CommandContext commands, MetaContext meta) : LoadPlayerStep(commands)
{
    /// <summary>
    /// The account stores the opposite: as long as limited time skips are not unlocked, they are
    /// unlimited.
    /// </summary>
    protected override void Load(PlayerConfig player) => meta.IsUnlimitedTimeSkips = !player.limitedTimeSkipsUnlocked;
}

[Children(typeof(ReloadPlayerSystem))]
public sealed partial class ReloadPlayerIdFeature : Feature;

sealed class ReloadPlayerSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.ReloadPlayerIdCommand)
{
    /// <summary>
    /// Only the id changes. Nothing else of the account is read again, and the mark that an account
    /// is loaded isn't set here.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.ReplacePlayerId(command.ReloadPlayerIdCommand.Value);
}
