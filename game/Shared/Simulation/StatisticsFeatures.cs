using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Statistics;

[Children(
    typeof(SetNightIdAtNightStartSystem),
    typeof(NightModifierFeature),
    typeof(GameOverStatisticsFeature),
    typeof(KilledUnitCountFeature),
    typeof(MaxEnemiesInNightAtNightStartFeature),
    typeof(PlayerExperienceAtNightStartFeature),
    typeof(ReplacePlayerLevelAtNightStartSystem),
    typeof(NightExperienceFeature),
    typeof(SurvivorKnockedoutFeature),
    typeof(SurvivorDiedFeature),
    typeof(RecordBuildingDestroyedSystem),
    typeof(RecordMainBuildingDestroyedSystem),
    typeof(DiscoveredUnitFeature),
    typeof(PowerRatingFeature),
    // The results come after all records.
    typeof(CreateNightResultSystem),
    typeof(CreateRaidResultSystem),
    typeof(DestroyOnStartDaySystem),
    typeof(DestroyOnStartNightSystem),
    typeof(DestroyOnStartCombatSystem),
    typeof(StatisticsContext.DestroyFeature),
    typeof(StatisticsContext.DependencyFeature)
)]
public sealed partial class StatisticsFeatures : Feature;
