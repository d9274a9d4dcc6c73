using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    // Bodies enter the grid with the last tick's boxes, before any query.
    typeof(QuadTreeFeature),
    typeof(GameBoardFeature),
    // From aiming to the hit, a shot takes one pass. HealthFeature applies its damage further down.
    typeof(WeaponFeature),
    // World shapes follow the last tick's movement.
    typeof(RotationFeature),
    typeof(HierarchyFeature),
    typeof(CostsFeature),
    // Timers end effects before EffectsFeature looks at them.
    typeof(TimerFeature),
    // Light, costs and kinds of target are known before anybody targets or moves.
    typeof(PathfindingFeature),
    // The power rating and the modifiers of the night come before spawning, which reads them.
    typeof(PowerRatingFeature),
    typeof(NightModifierFeature),
    typeof(StartEndRealtimeFeature),
    // Construction, harvest and missions need the new game time. It also sets Evening.
    typeof(TimeFeature),
    typeof(SelectFeature),
    typeof(ResetBuildingHealthFeature),
    // From the wave to the living enemy takes one pass.
    typeof(WaveSpawnFeature),
    typeof(UnitGroupFeature),
    typeof(SpawnFeature),
    // The counter moves here: all features above see the old tick, all below the new one.
    typeof(TickFeature),
    // Physics avoids collisions, applies the last tick's force and updates the bounds.
    typeof(PhysicsFeature),
    typeof(CooldownFeature),
    typeof(SurvivorMovementFeature),
    // Survivors choose a target now and shoot in the next tick.
    typeof(SurvivorAIFeature),
    // Damage entities are only flagged here. They exist until the end of this list.
    typeof(DamageFeature),
    typeof(UnitAIFeature),
    typeof(LootDropFeature),
    typeof(PlayerLevelFeature),
    typeof(SurvivorFeature),
    typeof(MercenariesFeature),
    // Aggro overrides the target that UnitAIFeature chose.
    typeof(AggroFeature),
    typeof(GatherResourceFeature),
    typeof(HarvestFeature),
    typeof(ConstructionFeature),
    typeof(UpgradeFeature),
    typeof(ConnectingFenceFeature),
    typeof(SurvivorSpotsFeature),
    typeof(WeatherFeature),
    typeof(NoiseFeature),
    // Health applies this tick's damage, then death.
    typeof(HealthFeature),
    typeof(RepairFeature),
    typeof(ConsumablesFeature),
    typeof(EffectsFeature),
    typeof(EffectTriggerFeature),
    typeof(UnitFeature),
    typeof(BaitFeature),
    // Movement comes after all changes of target, and sets the force for the next tick.
    typeof(MovementFeature),
    typeof(SurvivorStatEffectsFeature),
    typeof(HiddenFeature),
    typeof(InRangeFeature),
    typeof(TargetingFeature),
    // The countdown of the dead starts after HealthFeature.
    typeof(DespawnFeature),
    typeof(SurvivorDangerFeature),
    typeof(BuildingPlacementFeature),
    typeof(VillageFeature),
    typeof(MissionFeature),
    typeof(PlayerFeature),
    typeof(EngageFeature),
    typeof(SurvivorSkillsFeature),
    typeof(AdrenalineFeature),
    // A win is looked for before a defeat: a last enemy and a main building that die together are a win.
    typeof(NightFeature),
    // The combat ends with its night.
    typeof(CombatFeature),
    typeof(DailyLoginFeature),
    // The commands that swap guards are applied in this same tick.
    typeof(DefendAIFeature),
    typeof(PromotionCoreFeature),
    typeof(RequirementsFeature),
    typeof(TimeSkipCoreFeature),
    typeof(MissionSpeedUpCoreFeature),
    typeof(NightSystemsFeature),
    typeof(QuestsFeature),
    typeof(DestroyAfterTicksFeature),
    typeof(VillageWorkerFeature),
    typeof(AvailableForNightFeature),
    typeof(VillageConsumerFeature),
    typeof(KnockoutFeature),
    typeof(VillageStorageFeature),
    typeof(SurvivorSlotsFeature),
    typeof(RaidCoreFeature),
    // The marks of what can be afforded follow in the next tick.
    typeof(OwnPlayerIncomeFeature),
    typeof(UnitTrainingCoreFeature),
    typeof(SubVillageFeature),
    typeof(SelectableFeature),
    typeof(ClearAllGridNodesSystem),
    // RemoveFromCostFieldSystem needs the shapes of flagged entities, so it stays right before DestroyFeature.
    typeof(RemoveFromCostFieldSystem),
    // Core, Statistics and Stat destroy before their dependencies. Meta, Update and Command do it the other way round.
    typeof(CoreContext.DestroyFeature),
    typeof(CoreContext.DependencyFeature)
)]
public sealed partial class CoreFeatures : Feature;
