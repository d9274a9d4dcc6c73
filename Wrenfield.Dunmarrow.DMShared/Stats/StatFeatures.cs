using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Stat;

[Children(
    """
        AdrenalineActiveGainStatChangedSystem
        AdrenalinePassiveGainStatChangedSystem
        AdrenalineRecoveryRateStatChangedSystem
        BuildResourceEfficiencyStatChangedSystem
        BuildSpeedStatChangedSystem
        TotalCooldownStatChangedSystem
        MissionSuccessBonusStatChangedSystem
        WalkSpeedStatChangedSystem
        CorePowerRatingStatChangedSystem
        MoveSpeedStatChangedSystem
        SurvivorWalkSpeedStatChangedSystem
        SurvivorAccuracyStatChangedSystem
        SurvivorCritChanceStatChangedSystem
        SurvivorCritDamageBonusStatChangedSystem
        SurvivorDamageBonusStatChangedSystem
        AccuracyStatChangedSystem
        CritChanceStatChangedSystem
        CritDamageBonusStatChangedSystem
        DamageBonusStatChangedSystem
        MetaPowerRatingStatChangedSystem
        """
)]
public sealed partial class StatFeatures : Feature;

[Children(
    """
        PriorityIndexIntializeSystem
        StatModifierRemovedInitializeSystem
        StatBaseChangedSystem
        StatModifierChangedSystem
        """
)]
public sealed partial class StatFrameworkFeature : Feature;
