using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

// A component's index is its place in this list. Unlisted components follow, sorted by name, so a new one needs no
// entry. StatisticsComponentsLookup has them all.

[ComponentOrder(
    """
        Dependency
        Destroy
        AutoPlayActiveTicks
        EnabledAutoPlayCount
        BoughtConsumableDuringNight
        BuildingDestroyed
        MainBuildingDestroyed
        DestroyOnStartCombat
        DestroyOnStartDay
        DestroyOnStartNight
        DiscoveredUnit
        GameOverStatistics
        KilledUnitCount
        MaxEnemiesInNight
        NightExperience
        NightId
        NightStartTicks
        NightSpawnModifier
        NightSurvivorModifier
        NightUnitModifier
        NightResult
        PlayerExperienceAtNightStart
        PlayerLevelAtNightStart
        PowerRatingStatistics
        RaidResult
        SpawnedUnitTemplate
        SurvivorDied
        SurvivorKnockedout
        UserSurvivorSwap
        UsedConsumableDuringNight
        """
)]
public sealed partial class StatisticsAttribute;
