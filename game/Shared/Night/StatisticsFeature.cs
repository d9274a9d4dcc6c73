using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Statistics;

[Children(
    """
        SetUnitModifierOnNightSystem
        SetSurvivorModifierOnNightSystem
        SetSpawnModifierOnNightSystem
        """
)]
public sealed partial class NightModifierFeature : Feature;

[Children(
    """
        RemoveGameOverStatisticsOnMorningSystem
        """
)]
public sealed partial class GameOverStatisticsFeature : Feature;

[Children(
    """
        ResetKilledUnitCountOnNightStartedSystem
        IncreaseKilledUnitCountOnUnitKilledSystem
        """
)]
public sealed partial class KilledUnitCountFeature : Feature;

[Children(
    """
        ReplaceMaxEnemiesInNightAtNightStartSystem
        """
)]
public sealed partial class MaxEnemiesInNightAtNightStartFeature : Feature;

[Children(
    """
        ReplacePlayerExperienceAtNightStartSystem
        """
)]
public sealed partial class PlayerExperienceAtNightStartFeature : Feature;

[Children(
    """
        ResetNightExperienceOnNightStartedSystem
        IncreaseNightExperienceOfInstigatorOnExperienceOnDeathDiedSystem
        """
)]
public sealed partial class NightExperienceFeature : Feature;

[Children(
    """
        AddSurvivorKnockedoutAtKnockedoutSurvivorSystem
        """
)]
public sealed partial class SurvivorKnockedoutFeature : Feature;

[Children(
    """
        AddSurvivorDiedAtDeadSurvivorSystem
        """
)]
public sealed partial class SurvivorDiedFeature : Feature;

[Children(
    """
        CreateDiscoveredUnitWhenUnitIsUnknownSystem
        """
)]
public sealed partial class DiscoveredUnitFeature : Feature;

[Children(
    """
        SetPowerRatingStatisticsOnNightStartSystem
        """
)]
public sealed partial class PowerRatingFeature : Feature;

/// <summary>Notes a value of the night that begins, for the screens at its end.</summary>
abstract class NightStartStatisticsSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Night)
{
    protected abstract void Note(NightComponent night);

    protected sealed override void ExecuteOnEach(CoreEntity entity) => Note(entity.Night);
}

sealed class SetNightIdAtNightStartSystem(CoreContext core, StatisticsContext statistics)
    : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night) => statistics.ReplaceNightId(night.ID);
}

sealed class SetUnitModifierOnNightSystem(CoreContext core, StatisticsContext statistics)
    : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night) => statistics.ReplaceNightUnitModifier(night.UnitModifier);
}

sealed class SetSurvivorModifierOnNightSystem(CoreContext core, StatisticsContext statistics)
    : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night) =>
        statistics.ReplaceNightSurvivorModifier(night.SurvivorModifier);
}

sealed class SetSpawnModifierOnNightSystem(CoreContext core, StatisticsContext statistics)
    : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night) => statistics.ReplaceNightSpawnModifier(night.SpawnModifier);
}

sealed class RemoveGameOverStatisticsOnMorningSystem(CoreContext core, StatisticsContext statistics)
    : AddedSystem(core, CoreMatcher.Day)
{
    protected override void ExecuteOnEach(CoreEntity day)
    {
        if (statistics.HasGameOverStatistics)
            statistics.RemoveGameOverStatistics();
    }
}

sealed class ResetKilledUnitCountOnNightStartedSystem(CoreContext core, StatisticsContext statistics)
    : AddedSystem(core, CoreMatcher.Combat)
{
    protected override void ExecuteOnEach(CoreEntity combat) => statistics.ReplaceKilledUnitCount(0);
}

/// <summary>Counts inside the death itself: the last kill ends the fight before the statistics have their turn.</summary>
sealed class IncreaseKilledUnitCountOnUnitKilledSystem(CoreContext core, StatisticsContext statistics)
    : GroupEventSystem<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> Matcher =>
        CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Dead, CoreMatcher.KilledBy);

    protected override void EntityAdded(CoreEntity entity)
    {
        if (context.IsCombat && statistics.HasKilledUnitCount)
            statistics.ReplaceKilledUnitCount(statistics.KilledUnitCount.Value + 1);
    }
}

sealed class ReplaceMaxEnemiesInNightAtNightStartSystem(
    CoreContext core,
    MetaContext meta,
    StatisticsContext statistics
) : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night) =>
        statistics.ReplaceMaxEnemiesInNight(NightRules.GetUnits(meta.Balance, night.ID).Count());
}

sealed class ReplacePlayerExperienceAtNightStartSystem(CoreContext core, MetaContext meta, StatisticsContext statistics)
    : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night)
    {
        if (meta.LoadedPlayerEntity is { } player)
            statistics.ReplacePlayerExperienceAtNightStart(player.HasExperience ? player.Experience.Value : 0);
    }
}

sealed class ReplacePlayerLevelAtNightStartSystem(CoreContext core, MetaContext meta, StatisticsContext statistics)
    : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night)
    {
        if (meta.LoadedPlayerEntity is { HasLevel: true } player)
            statistics.ReplacePlayerLevelAtNightStart(player.Level.Value);
    }
}

sealed class ResetNightExperienceOnNightStartedSystem(CoreContext core, StatisticsContext statistics)
    : DestroyRecordsSystem(core, CoreMatcher.Night, statistics.GetGroup(StatisticsMatcher.NightExperience));

/// <summary>Counts inside the death itself, so that a win of the same tick already pays for it.</summary>
sealed class IncreaseNightExperienceOfInstigatorOnExperienceOnDeathDiedSystem(
    CoreContext core,
    StatisticsContext statistics
) : GroupEventSystem<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> Matcher =>
        CoreMatcher.AllOf(CoreMatcher.Dead, CoreMatcher.ExperienceOnDeath, CoreMatcher.KilledBy);

    protected override void EntityAdded(CoreEntity entity)
    {
        if (!context.HasNight)
            return;

        var (killer, worth) = (entity.KilledBy.InstigatorId, entity.ExperienceOnDeath.Value);
        if (statistics.TryGetEntityWithNightExperience(killer) is { } record)
            record.ReplaceNightExperience(record.NightExperience.Value + worth, killer);
        else
            statistics.CreateEntity().AddNightExperience(worth, killer);
    }
}

sealed class AddSurvivorKnockedoutAtKnockedoutSurvivorSystem(
    CoreContext core,
    MetaContext meta,
    IStatisticsService statistics
) : AddedSystem(core, CoreMatcher.Knockedout)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity is { HasSurvivor: true, HasActiveSurvivor: true })
            statistics.RecordSurvivorKnockedOut(meta, entity.ActiveSurvivor.Value, entity.Survivor.SurvivorId);
    }
}

sealed class AddSurvivorDiedAtDeadSurvivorSystem(CoreContext core, MetaContext meta, IStatisticsService statistics)
    : AddedSystem(core, CoreMatcher.Dead)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity is { HasSurvivor: true, HasActiveSurvivor: true })
            statistics.RecordSurvivorDied(meta, entity.ActiveSurvivor.Value, entity.Survivor.SurvivorId);
    }
}

sealed class RecordBuildingDestroyedSystem(CoreContext core, IStatisticsService statistics)
    : AddedSystem(core, CoreMatcher.Dead)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (
            Core.IsCombat
            && entity is { IsBuilding: true, HasBuildingTemplate: true }
            && entity.BuildingTemplate is { BuildingClass: not BuildingClass.MainBuilding } building
        )
            statistics.RecordBuildingDestroyed(building.BuildingId, building.TemplateId);
    }
}

sealed class RecordMainBuildingDestroyedSystem(CoreContext core, IStatisticsService statistics)
    : AddedSystem(core, CoreMatcher.Defeat)
{
    protected override void ExecuteOnEach(CoreEntity defeat)
    {
        // A defeat that was loaded finds only the ruin.
        if (Core.GetEntitiesWithBuildingTemplate(BuildingClass.MainBuilding).FirstOrDefault() is { } main)
            statistics.RecordMainBuildingDestroyed(main.BuildingTemplate.BuildingId, main.BuildingTemplate.TemplateId);
    }
}

/// <summary>A spawn is gone by the end of Core, so this listens inside the change.</summary>
sealed class CreateDiscoveredUnitWhenUnitIsUnknownSystem(CoreContext core, IStatisticsService statistics)
    : GroupEventSystem<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.AllOf(CoreMatcher.Spawn, CoreMatcher.PartOfWave);

    protected override void EntityAdded(CoreEntity entity)
    {
        var unit = entity.Spawn.SpawnInfo.UnitToSpawn;
        if (context.PlayerIdEntity is not { } player || context.TryGetEntityWithKnownUnitToPlayer(unit) is not null)
            return;

        statistics.RecordDiscoveredUnit(unit);
        var knowledge = context.CreateEntity();
        knowledge.AddKnownUnitToPlayer(unit);
        knowledge.AddDependency(player.id);
    }
}

sealed class SetPowerRatingStatisticsOnNightStartSystem(CoreContext core, StatisticsContext statistics)
    : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night) => statistics.ReplacePowerRatingStatistics(night.PowerRating);
}

sealed class CreateNightResultSystem(CoreContext core, IStatisticsService statistics)
    : AddedSystem(core, CoreMatcher.AnyOf(CoreMatcher.Win, CoreMatcher.Defeat))
{
    protected override void ExecuteOnEach(CoreEntity outcome)
    {
        // The server already has the result of a defeat that was loaded.
        if (outcome.HasDefeat && Core.HasNightDefeatResult)
            return;

        var (nightId, type) = outcome.HasWin
            ? (outcome.Win.NightId, outcome.Win.NightType)
            : (outcome.Defeat.NightId, outcome.Defeat.NightType);
        statistics.CreateNightResult(outcome.HasWin, nightId, type == NightTypes.Challenge);
    }
}

sealed class CreateRaidResultSystem(CoreContext core, IStatisticsService statistics)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Raid, CoreMatcher.RaidEnd))
{
    protected override void ExecuteOnEach(CoreEntity raid) =>
        statistics.CreateRaidResult(
            raid.RaidEnd.Successful,
            raid.HasRaidStarted ? Core.Tick.CurrentTick - raid.RaidStarted.RaidStartedTick : 0
        );
}

abstract class DestroyRecordsSystem(CoreContext core, IMatcher<CoreEntity> phase, IGroup<StatisticsEntity> records)
    : AddedSystem(core, phase)
{
    protected sealed override void ExecuteOnEach(CoreEntity entity)
    {
        foreach (var record in records)
            record.IsDestroy = true;
    }
}

sealed class DestroyOnStartDaySystem(CoreContext core, StatisticsContext statistics)
    : DestroyRecordsSystem(core, CoreMatcher.Day, statistics.GetGroup(StatisticsMatcher.DestroyOnStartDay));

sealed class DestroyOnStartNightSystem(CoreContext core, StatisticsContext statistics)
    : DestroyRecordsSystem(core, CoreMatcher.Night, statistics.GetGroup(StatisticsMatcher.DestroyOnStartNight));

sealed class DestroyOnStartCombatSystem(CoreContext core, StatisticsContext statistics)
    : DestroyRecordsSystem(core, CoreMatcher.Combat, statistics.GetGroup(StatisticsMatcher.DestroyOnStartCombat));
