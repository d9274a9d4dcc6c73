using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

// A component's index is its place in this list. Unlisted components follow, sorted by name, so a new one needs no
// entry. StatComponentsLookup has them all.

[ComponentOrder(
    """
        AccuracyStat
        AdrenalineActiveGainStat
        AdrenalinePassiveGainStat
        AdrenalineRecoveryRateStat
        BuildResourceEfficiencyStat
        BuildSpeedStat
        CorePowerRatingStat
        CritChanceStat
        CritDamageBonusStat
        DamageBonusStat
        MetaPowerRatingStat
        MissionSuccessBonusStat
        MoveSpeedStat
        PriorityIndex
        CoreDependency
        Dependency
        Destroy
        MetaDependency
        StatBase
        Stat
        StatModifier
        StatModifierDirty
        SurvivorAccuracyStat
        SurvivorCritChanceStat
        SurvivorCritDamageBonusStat
        SurvivorDamageBonusStat
        SurvivorWalkSpeedStat
        TotalCooldownStat
        WalkSpeedStat
        """
)]
public sealed partial class StatAttribute;
