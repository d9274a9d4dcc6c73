using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Statistics;

[Children(
    """
        SetNightIdAtNightStartSystem
        NightModifierFeature
        GameOverStatisticsFeature
        KilledUnitCountFeature
        MaxEnemiesInNightAtNightStartFeature
        PlayerExperienceAtNightStartFeature
        ReplacePlayerLevelAtNightStartSystem
        NightExperienceFeature
        SurvivorKnockedoutFeature
        SurvivorDiedFeature
        RecordBuildingDestroyedSystem
        RecordMainBuildingDestroyedSystem
        DiscoveredUnitFeature
        PowerRatingFeature
        CreateNightResultSystem
        CreateRaidResultSystem
        DestroyOnStartDaySystem
        DestroyOnStartNightSystem
        DestroyOnStartCombatSystem
        StatisticsContext.DestroyFeature
        StatisticsContext.DependencyFeature
        """
)]
public sealed partial class StatisticsFeatures : Feature;
