using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        AddJumpAttackResetOnJumpAttackEndTickReachedTickSystem
        RemoveJumpAttackFromFanaticOnJumpAttackResetSystem
        RemoveJumpAttackEndTickFromFanaticOnJumpAttackResetSystem
        JumpAttackStatModifierAreFlaggedWithDestroyOnJumpAttackResetSystem
        RemoveFlyingFromFanaticOnJumpAttackResetSystem
        RemoveJumpAttackResetOnJumpAttackResetSystem
        StartJumpAttackForFirstTargetInRangeTickSystem
        AddFlyingToFanaticOnJumpAttackSystem
        RemoveJumpAttackAvailableFromFanaticOnJumpAttackSystem
        AddAggroTargetToFanaticForJumpAttackTargetSystem
        FanaticChangesWalkSpeedOnJumpAttackSystem
        FanaticChangesDamageOnJumpAttackSystem
        AddJumpAttackEndTickOnJumpAttackSystem
        CreateDelayedShotFiredForFanaticOnJumpAttackEndTickSystem
        AddJumpAttackAvailableOnDeadOrDestroyedJumpAttackTargetSystem
        """
)]
public sealed partial class FanaticAIFeature : Feature;
