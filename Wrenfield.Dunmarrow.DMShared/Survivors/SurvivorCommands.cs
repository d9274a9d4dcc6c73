using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        SwapSurvivorsSystem
        LeaveSurvivorSpotSystem
        MoveToSurvivorSpotSystem
        RecordSwapSurvivorSystem
        """
)]
public sealed partial class SurvivorMovementCommandFeature : Feature;

[Children(
    """
        RemoveSurvivorSystem
        AddSurvivorFeature
        ReplaceSurvivorFeature
        """
)]
public sealed partial class SurvivorFeature : Feature;

[Children(
    """
        SetSurvivorExperienceSystem
        TryAddAlreadyUnlockedSurvivorSystem
        AddSurvivorSystem
        FlagMercenarySurvivorTemplateAsHiredOnAddSurvivorCommandAddedSystem
        CreateNewSurvivorCommandOnAddSurvivorCommandSystem
        """
)]
public sealed partial class AddSurvivorFeature : Feature;

[Children(
    """
        ReplaceSurvivorSystem
        """
)]
public sealed partial class ReplaceSurvivorFeature : Feature;

[Children(
    """
        LevelUpSurvivorCommandSystem
        """
)]
public sealed partial class LevelUpSurvivorFeature : Feature;

[Children(
    """
        RemoveOnMissionFromSurvivorOnDestroySurvivorCommandSystem
        DestroySurvivorSystem
        """
)]
public sealed partial class DestroySurvivorFeature : Feature;

[Children(
    """
        AssignSurvivorToConstructionOnAssignNewSurvivorToConstructionCommandSystem
        AssignSurvivorToGatherResourceOnAssignNewSurvivorToGatherResourceCommandSystem
        AssignSurvivorToUpgradeOnAssignNewSurvivorToUpgradeCommandSystem
        """
)]
public sealed partial class AssignNewSurvivorFeature : Feature;

[Children(
    """
        SurvivorSkillCommandSystem
        """
)]
public sealed partial class SurvivorSkillFeature : Feature;

[Children(
    """
        DebitCostsOnRushRecoverSurvivorCommandSystem
        RemoveSurvivorRecoverComponentsOnConfirmRecoverSurvivorCommandSystem
        """
)]
public sealed partial class RecoverSurvivorCommandFeature : Feature;
