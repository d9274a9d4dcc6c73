/*
 * Rebuilds a saved village in the Core and Meta contexts when a LoadVillageCommand arrives.
 * LoadVillageSystem checks the command and creates the village entity; the systems after it derive
 * from LoadVillageStep and each turn one part of the saved VillageConfig into entities. The order
 * of the Children list matters: buildings and survivors must exist before they are joined, armed
 * or prepared for a raid, and the record may be cleared only at the end. A refused or postponed
 * command is taken away by the first system, so that the later steps have nothing to load.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(LoadVillageSystem),
    typeof(LoadDaySystem),
    typeof(LoadBuildingSystem),
    typeof(EnsureConsumableSlotsOnBackendSystem),
    typeof(LoadConsumableSlotsSystem),
    typeof(LoadConsumablesSystem),
    typeof(LoadStrangerSurvivorSetupSystem),
    typeof(LoadSurvivorsSystem),
    typeof(LoadStrangerWeaponSystem),
    typeof(LoadAssignedSurvivorsSystem),
    typeof(LoadWeaponTemplatesSystem),
    typeof(LoadVillageResourcesSystem),
    typeof(LoadMissionsSystem),
    typeof(LoadMissionSlotsSystem),
    typeof(LoadSelectedStorySystem),
    typeof(LoadVillageNeedsRepairSystem),
    typeof(LoadWeatherSystem),
    typeof(LoadSeasonSystem),
    typeof(LoadVillageUnitsSystem),
    typeof(LoadVillageShieldSystem),
    typeof(PrepareVillageForAttackSystem),
    typeof(TryRemoveMembershipMercenariesForLockedMembershipOnLoadVillageCommandSystem),
    typeof(LoadVillageInitializedSystem),
    typeof(ClearVillageConfigSystem)
)]
public sealed partial class LoadVillageFeature : Feature;

/// <summary>Builds one subject of the saved village, whose record lies on its Meta entity.</summary>
abstract class LoadVillageStep(CommandContext commands, CoreContext core, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.LoadVillageCommand)
{
    protected CoreContext Core => core;
    protected MetaContext Meta => meta;
    /// <summary>
    /// Relies on LoadVillageSystem having created the village earlier in the feature.
    /// </summary>
    protected CoreEntity Village => core.VillageEntity!;
    /// <summary>
    /// Found through the village that is now in Core, not through the ID in the command.
    /// </summary>
    protected MetaEntity MetaVillage => meta.GetEntityWithVillageId(core.Village.VillageId);
    /// <summary>
    /// An empty array stands for a missing setup, so the loops over it simply do nothing.
    /// </summary>
    protected StrangerSurvivorConfig[] Strangers =>
        MetaVillage.HasStrangerSurvivorSetup ? MetaVillage.StrangerSurvivorSetup.Value : [];

    /// <summary>A visitor sees nothing of the owner's missions, army and shields.</summary>
    protected virtual bool OwnVillageOnly => false;

    /// <summary>
    /// Sealed, so that a step can't get round the visitor check; steps put their work in Load and
    /// opt in through OwnVillageOnly.
    /// </summary>
    protected sealed override void ExecuteOnEach(CommandEntity command)
    {
        // LoadVillageSystem marks a perished village as a stranger's too, so its missions, units
        // and shields are skipped even for its owner.
        if (!OwnVillageOnly || !Village.IsStrangerVillage)
            Load(MetaVillage.VillageConfig.Value);
    }

    protected abstract void Load(VillageConfig saved);
}

sealed class LoadVillageSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    ICorePowerRatingStatService powerRatingStats,
    ILog log
) : CommandSystem(commands, CommandMatcher.LoadVillageCommand), ICleanupSystem
{
    readonly IGroup<CommandEntity> unloads = commands.GetGroup(CommandMatcher.UnloadVillageCommand);
    /// <summary>
    /// Carries the requested village from ExecuteOnEach to Cleanup. It holds a single ID, so if
    /// several loads are postponed together, the last one wins.
    /// </summary>
    VillageId? postponed;

    /// <summary>
    /// Sorts a command into one of four cases: postponed, refused because a village is loaded,
    /// refused because the record is missing, or carried out. In the last case alone the command is
    /// kept, since the following steps need it.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var villageId = command.LoadVillageCommand.VillageId;
        // Asked before HasVillage, because the old village is still there while its unloading is
        // pending, and the request would be refused instead of postponed.
        if (unloads.count > 0)
            postponed = villageId; // The old village is destroyed in the next tick.
        else if (core.HasVillage)
            log.Refused(command, $"{core.Village.VillageId} is already loaded");
        else if (meta.TryGetEntityWithVillageId(villageId) is not { HasVillageConfig: true } metaVillage)
            log.Refused(command, $"the record of {villageId} is missing");
        else
        {
            Create(villageId, metaVillage.VillageConfig.Value);
            // Returns early to get past the removal below, which would end the load after its
            // first step.
            return;
        }

        // Reached by refused and postponed commands. A postponed one comes back as a new entity
        // from Cleanup.
        command.RemoveLoadVillageCommand();
    }

    // All commands of a tick are destroyed at its end. The postponed one is made after that, or it would be lost.
    public void Cleanup()
    {
        if (postponed is { } villageId)
            Commands.CreateEntity().AddLoadVillageCommand(villageId);
        // Reset so that the load is issued once and not again at each cleanup.
        postponed = null;
    }

    void Create(VillageId villageId, VillageConfig saved)
    {
        var owner = saved.GetOwnerPlayerId();
        var village = core.SetVillage(villageId, owner);
        village.AddGameTimeConfig(saved.gameTimeConfig.factor, saved.gameTimeConfig.offset);
        powerRatingStats.CreateStat(stats, village, 0);
        // Whether the village is the player's own depends on an entity with the owner's ID being
        // in Core, so that entity must exist before the load. Without it the owner would be
        // treated as a visitor.
        village.IsStrangerVillage = saved.IsPerished || core.TryGetEntityWithPlayerId(owner) is null;
        // True just for a village that the loaded player owns beside the main one. If the main
        // village is 1, the player's village 2 is a sub-village; a stranger's village isn't, nor
        // is one loaded without a player.
        village.IsSubVillage =
            meta.LoadedPlayerEntity is { } player
            && player.PlayerId.Value == owner
            && player.MainVillageId.Value != villageId;
        village.IsPerishedVillage = saved.IsPerished;
        village.AddMaxVillageWorkers(saved.workers.maxWorkers);
        core.SetVillageTemplateId(village, saved.environment.villageTemplateId);
    }
}

sealed class LoadDaySystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IDayFactory days,
    IGameTimeService gameTime,
    IUtcTimeService time
) : LoadVillageStep(commands, core, meta)
{
    protected override void Load(VillageConfig saved)
    {
        // A record without a day leaves the village without one; the weather and season steps
        // handle the same case by clearing theirs.
        if (saved.day is null)
            return;

        // The day of a village in ruins begins when it has been repaired.
        if (saved.needsRepair && saved.day.nightInfo is null)
            Village.AddDayStoppedUtcSeconds(saved.day.dayStartUtcSeconds);
        // During a raid the date is made without a day, and the light field, if there is one, is
        // marked dirty here.
        if (Core.HasRaid)
        {
            days.CreateDateWithoutDay(Core, Meta, saved.day, gameTime, time);
            Core.LightFieldEntity?.IsLightFieldDirty = true;
        }
        else
            days.CreateDay(Core, Meta, saved.day, gameTime, time);
    }
}

sealed class LoadBuildingSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IBuildingFactory buildings,
    IBonusesService bonuses
) : LoadVillageStep(commands, core, meta)
{
    protected override void Load(VillageConfig saved)
    {
        Core.ReplaceBuildingIndex(saved.building.index);
        // The index entity may already have a dependency from before, and Add is meant for an
        // entity that has none.
        if (Core.BuildingIndexEntity is { HasDependency: false } index)
            index.AddDependency(Village.id);

        foreach (var (buildingId, config) in saved.building.buildings)
        {
            // The whole village takes one path or the other, as being perished is a property of
            // the record and not of a single building.
            if (saved.IsPerished)
                buildings.CreatePerished(Core, Meta, stats, buildingId, config, bonuses);
            else
                buildings.Create(Core, Meta, stats, buildingId, config, bonuses);
        }
    }
}

/// <summary>Asks the server for slots that the player has earned but the record lacks.</summary>
sealed class EnsureConsumableSlotsOnBackendSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IRequirementService requirements
) : LoadVillageStep(commands, core, meta)
{
    protected override void Load(VillageConfig saved)
    {
        // Any stops at the first missing slot, so one command is created however many are missing.
        // The command names no slots, and the record isn't changed here, so the next step still
        // loads just the saved ones.
        if (Meta.IsLoadedPlayer && Meta.Balance.GetConsumableSlots().slots.Where(IsMissing).Any())
            Commands.CreateEntity().IsEnsureConsumableSlotsInBackendCommand = true;

        // Positions in the balance list count from 0 but slot IDs from 1: the third slot has index
        // 2 and is looked up as 3.
        bool IsMissing(ConsumableSlotBalanceValues slot, int index) =>
            requirements.ValidateRequirement(Meta, Core, slot.slotRequirement)
            && !saved.consumable.slots.ContainsKey(new(index + 1));
    }
}

sealed class LoadConsumableSlotsSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IConsumableSlotFactory slots
) : LoadVillageStep(commands, core, meta)
{
    protected override void Load(VillageConfig saved)
    {
        foreach (var (slotId, slot) in saved.consumable.slots)
            slots.Create(Core, Meta, slotId, slot.consumableClass);
        Core.ReplaceConsumableSlotsIndex(saved.consumable.slotsIndex);
    }
}

sealed class LoadConsumablesSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IConsumableFactory consumables
) : LoadVillageStep(commands, core, meta)
{
    /// <summary>
    /// Each consumable names its slot by ID, and the step before this one has created the saved
    /// slots.
    /// </summary>
    protected override void Load(VillageConfig saved)
    {
        foreach (var consumable in saved.consumable.consumables.Values)
            consumables.CreateConsumable(Core, Meta, consumable.templateId, consumable.slotId, consumable.amount);
    }
}

sealed class LoadStrangerSurvivorSetupSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IPowerRatingService powerRating
) : LoadVillageStep(commands, core, meta)
{
    /// <summary>
    /// Makes Meta entities for the survivors of a stranger's village. LoadStrangerWeaponSystem
    /// later finds them by template and goes from their IDs to the survivors in Core, so this has
    /// to run first.
    /// </summary>
    protected override void Load(VillageConfig saved)
    {
        foreach (var config in Strangers)
        {
            var stranger = Meta.CreateEntity();
            // Ties the Meta entity to the village entity in Core, as it belongs to this village
            // and not to the player's account.
            stranger.AddCoreDependency(Village.id);
            stranger.AddStrangerSurvivorTemplate(config.survivorTemplateId);
            stranger.AddLevel(config.level.level);
            stranger.ReplaceStats(config.stats);
            stranger.AddExperience(config.level.experience);
            // The rating is worked out anew from template and level; the saved stats don't enter
            // into it.
            stranger.AddMetaPowerRating(
                powerRating.GetSurvivorPowerRating(Meta.Balance, config.survivorTemplateId, config.level.level)
            );
        }
    }
}

sealed class LoadSurvivorsSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    ISurvivorFactory factory,
    ISurvivorService survivors,
    ISurvivorStatEffectsServicesProvider statEffects
) : LoadVillageStep(commands, core, meta)
{
    protected override void Load(VillageConfig saved)
    {
        // The limit starts from the balance value, not from anything in the record.
        Core.ReplaceSurvivorMaxCount(Meta.Balance.GetMisc().maxSurvivorSlotsStarterCount);
        Core.ReplaceSurvivorIndex(saved.survivor.index);
        // Frees the spots taken in Meta before the survivors of this village are created. The loop
        // walks the result of GetEntities, not a live group, because removing the component
        // changes what matches.
        foreach (var survivor in Meta.GetEntities(MetaMatcher.AssignedToSurvivorSpot))
            survivor.RemoveAssignedToSurvivorSpot();

        // Index pairs each survivor with its position, so the first gets slot 0 and the second
        // slot 1. The slot follows the order of the saved collection and isn't stored itself.
        foreach (var (slot, (survivorId, config)) in saved.survivor.survivors.Index())
            factory.CreateVillageSurvivor(
                Core,
                Meta,
                stats,
                survivorId,
                config,
                statEffects,
                survivors,
                Meta.Balance,
                saved.day?.nightInfo,
                slot
            );
    }
}

sealed class LoadStrangerWeaponSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IWeaponFactory weapons
) : LoadVillageStep(commands, core, meta)
{
    protected override void Load(VillageConfig saved)
    {
        // Leaves out the loaded player's own village. With no player loaded the right side is
        // null, the two differ, and the weapons are created.
        if (MetaVillage.VillageOwnedByPlayer.PlayerEntityId == Meta.LoadedPlayerEntity?.id)
            return;

        // Counts the weapons made, not the configs. If the second of three strangers has no active
        // survivor, the first and third get the numbers 1 and 2.
        var number = 1;
        foreach (var config in Strangers)
            if (
                Core.TryGetEntityWithActiveSurvivor(
                    Meta.GetEntityWithStrangerSurvivorTemplate(config.survivorTemplateId).id
                ) is
                { } survivor
            )
                weapons.CreateEquippedSurvivorWeaponWithoutTemplate(
                    Core,
                    Meta,
                    stats,
                    survivor.id,
                    new(number++),
                    config.equippedWeapon
                );
    }
}

/// <summary>Buildings are made before survivors, so those who upgrade one meet it only now.</summary>
sealed class LoadAssignedSurvivorsSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IAssignSurvivorService assignments
) : LoadVillageStep(commands, core, meta)
{
    /// <summary>
    /// Joins survivor and building when both exist and the building holds an Upgrade. Saved actions
    /// of other kinds are passed over here, and so is a survivor that can't be found.
    /// </summary>
    protected override void Load(VillageConfig saved)
    {
        // The buildings of a perished village were made by CreatePerished, and no work is taken up
        // on them.
        if (saved.IsPerished)
            return;

        foreach (var (buildingId, config) in saved.building.buildings)
            if (
                config.buildAction is { } job
                && Core.TryGetEntityWithSurvivor(job.assignedSurvivorId) is { } survivor
                && Core.TryGetEntityWithBuildingTemplate(buildingId) is { HasUpgrade: true } building
            )
                assignments.AssignSurvivorToBuilding(survivor, building);
    }
}

sealed class LoadWeaponTemplatesSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IWeaponFactory weapons
) : LoadVillageStep(commands, core, meta)
{
    protected override void Load(VillageConfig saved)
    {
        // Templates live in Meta and aren't tied to the village here, so they may exist from an
        // earlier load; the count keeps a second one from being made.
        foreach (var templateId in Meta.Balance.GetWeaponShop().shopItems)
            if (Meta.GetEntitiesWithWeaponTemplate(templateId).Count == 0)
                weapons.CreateWeaponTemplate(Meta, templateId);
    }
}

sealed class LoadVillageResourcesSystem(CommandContext commands, CoreContext core, MetaContext meta)
    : LoadVillageStep(commands, core, meta)
{
    /// <summary>
    /// The dependency ties the storage to this village's entity.
    /// </summary>
    protected override void Load(VillageConfig saved) =>
        Core.SetCurrentVillageStorageIncome(new Income(saved.resource)).AddDependency(Village.id);
}

sealed class LoadMissionsSystem(CommandContext commands, CoreContext core, MetaContext meta, IMissionFactory missions)
    : LoadVillageStep(commands, core, meta)
{
    protected override bool OwnVillageOnly => true;

    protected override void Load(VillageConfig saved)
    {
        Core.ReplaceMissionIndex(saved.mission.index);
        // These missions come from the record, so the factory is told that they aren't new.
        foreach (var mission in saved.mission.missions.Values)
            missions.CreateMission(Core, Meta, mission, isNewMission: false);
    }
}

sealed class LoadMissionSlotsSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IMissionSlotsFactory slots
) : LoadVillageStep(commands, core, meta)
{
    protected override bool OwnVillageOnly => true;

    protected override void Load(VillageConfig saved) => slots.CreateMissionSlots(Core, Meta, saved.mission.slots);
}

sealed class LoadSelectedStorySystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IStoryFactory factory,
    IStoryService stories
) : LoadVillageStep(commands, core, meta)
{
    /// <summary>
    /// Reads the record's days, a different field from the single day that the day, weather and
    /// season steps use.
    /// </summary>
    protected override void Load(VillageConfig saved) =>
        Meta.ReplaceSelectedStory(factory.Create(Meta, saved.days, stories, Meta.Balance, MetaVillage.id));
}

sealed class LoadVillageNeedsRepairSystem(CommandContext commands, CoreContext core, MetaContext meta)
    : LoadVillageStep(commands, core, meta)
{
    protected override void Load(VillageConfig saved) => Village.IsVillageNeedsRepair = saved.needsRepair;
}

sealed class LoadWeatherSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IWeatherService weather,
    IWeatherFactory factory
) : LoadVillageStep(commands, core, meta)
{
    protected override void Load(VillageConfig saved)
    {
        // Cleared whether or not there is a day, and before the update, so that active weather
        // from earlier doesn't carry over.
        Core.IsActiveWeather = false;
        if (saved.day is { } day)
            weather.UpdateDayWeather(factory, Core, Meta, day);
        else
            Core.IsDayWeather = Core.IsForecastWeather = Core.IsNightWeather = false;
    }
}

sealed class LoadSeasonSystem(CommandContext commands, CoreContext core, MetaContext meta, ISeasonService seasons)
    : LoadVillageStep(commands, core, meta)
{
    protected override void Load(VillageConfig saved)
    {
        // Without a day the season is removed, or the one set before would remain.
        if (saved.day is { } day)
            seasons.ChangeSeason(Core, Meta, day.season, Village.id);
        else
            seasons.RemoveSeason(Core);
    }
}

sealed class LoadVillageUnitsSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IUnitTrainingService training,
    IUnitUpgradeService upgrades,
    ITrainedUnitSpawnService spawns,
    ILog log
) : LoadVillageStep(commands, core, meta)
{
    protected override bool OwnVillageOnly => true;

    /// <summary>
    /// Trained units come first, then the two queues. A queue stores one start time for all its
    /// entries, so each entry is created with the same start.
    /// </summary>
    protected override void Load(VillageConfig saved)
    {
        spawns.InitialUnitSpawn = false;
        foreach (var (kind, trained) in saved.units.trainedUnits)
            LoadTrained(kind, trained);

        var (trainingQueue, upgradeQueue) = (saved.units.trainingQueue, saved.units.upgrade);
        foreach (var entry in trainingQueue.queue)
            training.CreateTrainingUnitOrUpdateTrainingUnitAmount(
                Meta,
                Core,
                entry.unitTemplateId,
                entry.subUnitType,
                trainingQueue.productionStartGameTime,
                entry.amount,
                entry.supplyRating
            );
        foreach (var entry in upgradeQueue.queue)
            upgrades.CreateUnitUpgrade(
                Meta,
                Core,
                entry.currentUnitTemplateId,
                upgradeQueue.upgradeStartGameTime,
                entry.subUnitType
            );
    }

    /// <summary>
    /// Turns the shop item of this kind into the saved unit: template and level come from the
    /// record and the balance, while order and unit type stay as the shop has them.
    /// </summary>
    void LoadTrained(SubUnitTypes kind, TrainedUnitConfig trained)
    {
        // An unknown kind is logged and skipped, so that the remaining units still load.
        if (Meta.TryGetEntityWithUnitShopItem(kind) is not { } item)
        {
            log.Debug($"The village holds units of kind {kind}, which the shop doesn't know.");
            return;
        }

        var unit = Meta.Balance.GetUnit(trained.unitTemplateId);
        // Replacing sets the whole component, so order and unit type are read from the old one and
        // passed back in.
        item.ReplaceUnitShopItem(trained.unitTemplateId, item.UnitShopItem.Order, item.UnitShopItem.UnitType, kind);
        item.ReplaceLevel(unit.upgradeConfig.level);
        // Drops an earlier count, so that the call below meets an item without trained units.
        if (item.HasTrainedUnit)
            item.RemoveTrainedUnit();
        training.CreateOrUpdateTrainedUnit(
            Meta,
            Commands,
            trained.unitTemplateId,
            kind,
            trained.availableCount,
            unit.trainingConfig.supplyRating
        );
    }
}

sealed class LoadVillageShieldSystem(CommandContext commands, CoreContext core, MetaContext meta)
    : LoadVillageStep(commands, core, meta)
{
    protected override bool OwnVillageOnly => true;

    protected override void Load(VillageConfig saved)
    {
        // The shield may be there already, if it was granted while the player was in another village. So it is
        // replaced, not added.
        Meta.ReplaceVillageShield(saved.shield.shieldEndUtcSeconds);
        Meta.ReplaceVillageGuard(saved.shield.villageGuardEndUtcSeconds);
        // The two replacements above have just made sure that both entities exist, so they aren't
        // checked for null.
        Meta.VillageShieldEntity!.ReplaceCoreDependency(Village.id);
        Meta.VillageGuardEntity!.ReplaceCoreDependency(Village.id);
        // A bought shield that has no shop item is passed over by the null-conditional call.
        foreach (var (templateId, bought) in saved.shield.boughtShields)
            Meta.TryGetEntityWithShieldShopItem(templateId)
                ?.ReplaceLastTimePurchasedUtcSeconds(bought.lastTimePurchasedUtcSeconds);
    }
}

sealed class PrepareVillageForAttackSystem(CommandContext commands, CoreContext core, MetaContext meta)
    : LoadVillageStep(commands, core, meta)
{
    /// <summary>
    /// Once a building has AimTargetableByUnits it stops matching, so a repeated run wouldn't add
    /// the component twice.
    /// </summary>
    static readonly IMatcher<CoreEntity> notYetTargets = CoreMatcher
        .AllOf(CoreMatcher.PlayerBuildingGroup, CoreMatcher.Building, CoreMatcher.LocalHitbox)
        .NoneOf(CoreMatcher.AimTargetableByUnits);

    protected override void Load(VillageConfig saved)
    {
        // Outside a raid there is nothing to prepare.
        if (Core.RaidEntity is not { } raid)
            return;

        // Adding the component takes the building out of the matcher, so the loop needs the result
        // of GetEntities and not a live group.
        foreach (var building in Core.GetEntities(notYetTargets))
            building.AddAimTargetableByUnits(building.id);

        // Loot is keyed by building template ID, which is why the buildings must have been created
        // before. Loot for a building that isn't found goes to none.
        foreach (var (buildingId, loot) in raid.RaidAvailableRaidResourcesForBuildings.BuildingsAndResources)
        {
            var building = Core.TryGetEntityWithBuildingTemplate(buildingId);
            building?.AddAvailableRaidResources(loot);
            // Both components begin with the same loot, so the starting amount can be told from
            // what is available later.
            building?.AddAvailableStartRaidResources(loot);
        }

        // The list has now been handed out to the buildings; left in place, it would be added to
        // them again by another run.
        raid.RemoveRaidAvailableRaidResourcesForBuildings();
    }
}

sealed class TryRemoveMembershipMercenariesForLockedMembershipOnLoadVillageCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta
) : LoadVillageStep(commands, core, meta)
{
    /// <summary>
    /// A survivor goes if it is a hired mercenary, its membership is locked with no renewal
    /// waiting, and it is active in this village. It is destroyed through a command, not here.
    /// </summary>
    protected override void Load(VillageConfig saved)
    {
        foreach (var config in saved.survivor.survivors.Values)
            if (
                Meta.TryGetEntityWithSurvivorTemplate(config.templateId)
                    is { IsMercenary: true, IsMercenaryHired: true } mercenary
                && CameWithEndedMembership(config.templateId)
                && Core.TryGetEntityWithActiveSurvivor(mercenary.id) is { } survivor
            )
                Commands.CreateEntity().AddDestroySurvivorCommand(survivor.id);
    }

    /// <summary>
    /// Follows the template to its offer, the offer to its shop item, and the item to its
    /// membership. If a link is missing, or the membership isn't locked, the result is false and
    /// the mercenary stays.
    /// </summary>
    bool CameWithEndedMembership(TemplateId survivorTemplateId) =>
        Meta.Balance.GetMercenaryForMercenaryTemplateId(survivorTemplateId) is { } offer
        && Meta.TryGetEntityWithMercenaryShopItem(new(offer.id)) is { HasPartOfMembership: true } item
        && Meta.GetEntityWithId(item.PartOfMembership.Value) is { IsMembershipLocked: true } membership
        && !IsAboutToBeRenewed(membership.Membership.TemplateId);

    // At the start of a game the village loads before the account's subscriptions have unlocked their memberships.
    bool IsAboutToBeRenewed(TemplateId membership) =>
        Commands
            .GetEntities(CommandMatcher.RefreshSubscriptionCommand)
            .Any(command => command.RefreshSubscriptionCommand.Config.rewardId == membership);
}

sealed class LoadVillageInitializedSystem(CommandContext commands, CoreContext core, MetaContext meta)
    : LoadVillageStep(commands, core, meta)
{
    /// <summary>
    /// Set after the steps that fill the village, so that whoever waits for IsInitialized finds its
    /// contents in place.
    /// </summary>
    protected override void Load(VillageConfig saved) => Village.IsInitialized = true;
}

sealed class ClearVillageConfigSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IMetaVillageService villages
) : LoadVillageStep(commands, core, meta)
{
    protected override void Load(VillageConfig saved)
    {
        // The steps before this one read the record through LoadVillageStep, so it can't be
        // cleared sooner. A village that needs repair keeps its record.
        if (!saved.needsRepair)
            villages.ClearVillageConfig(MetaVillage);
    }
}
