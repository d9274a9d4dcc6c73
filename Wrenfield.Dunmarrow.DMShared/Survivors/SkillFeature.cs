using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        UnlockSurvivorSkillOnSurvivorLevelUpSystem
        SurvivorSkillActivationPendingTickSystem
        SurvivorSkillActiveTickSystem
        SetSurvivorSkillTimesOnSurvivorSkillActiveSystem
        ActivateSurvivorSkillOnSurvivorSkillIsActiveSystem
        ResetSurvivorSkillActiveOnSurvivorSkillDurationPassedSystem
        RemoveSurvivorSkillDurationOnSurvivorSkillActiveRemoved
        ResetSurvivorSkillIsActivableOnrSurvivorSkillActivationPendingSystem
        ResetSurvivorSkillIsActivableAfterSurvivorSkillActivatedSystem
        RemoveSurvivorSkillValuesOnNightRemovedSystem
        """
)]
public sealed partial class SurvivorSkillsFeature : Feature;

[Children(
    """
        StartAdrenalineGainSystem
        AdrenalineRecoveryRateSystem
        GainAdrenalineTickGroupSystem
        ResetAdrenalineAfterSkillSystem
        AdrenalineFullSystem
        EnableSurvivorSkillOnMaxAdrenalineSystem
        EndAdrenalineGainSystem
        """
)]
public sealed partial class AdrenalineFeature : Feature;
