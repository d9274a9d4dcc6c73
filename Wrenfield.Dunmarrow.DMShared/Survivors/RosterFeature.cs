using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        SurvivorStatsFeature
        AddMaxExperienceToSurvivorOnLevelChangedSystem
        AddUpgradeCostsToSurvivorOnLevelChangedSystem
        AddRushUpgradeCostsToSurvivorOnLevelChangedSystem
        SetSurvivorHealthOnSurvivorLevelChangedSystem
        SetSurvivorAutoDefendAIMoveDelayValuesOnLevelChangedSystem
        UpdateIsBetterWeaponAvailableSystem
        """
)]
public sealed partial class SurvivorFeature : Feature;

[Children(
    """
        CraftingStatEffectSystem
        EyesightStatEffectSystem
        IntelligenceStatEffectSystem
        MoraleStatEffectSystem
        SpeedStatEffectSystem
        WeaponsStatEffectSystem
        FoodStatEffectSystem
        """
)]
public sealed partial class SurvivorStatsFeature : Feature;

[Children(
    """
        ChangeUpgradableOnExperienceChangedSystem
        """
)]
public sealed partial class LevelFeature : Feature;

[Children(
    """
        UpdateRemainingRecoveryTimeOnRecoveryGameTimesChangedSystem
        SetRemainingRecoveryTimeOnSetRecoveryGameTimesSystem
        UpdateIsRecoveringOnRecoveryEndGameTimeSystem
        CheckRecoveryTimesForFinishSystem
        UpdateRemainingRecoveryTimeOnGameTimeSystem
        RecoverSurvivorSystem
        UpdateSurvivorStatusSystem
        UnassignSurvivorSystem
        """
)]
public sealed partial class RecoveryFeature : Feature;
