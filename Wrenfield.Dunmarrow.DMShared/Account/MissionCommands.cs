using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        StartMissionFeature
        FinishMissionFeature
        RemoveCompletedMissionFeature
        MissionSlotsFeature
        """
)]
public sealed partial class MissionFeature : Feature;

[Children(
    """
        StartMissionOnStartMissionCommandSystem
        MarkSurvivorAsOnMissionOnStartMissionCommandSystem
        CalculateExperienceForMissionOnStartMissionCommandSystem
        """
)]
public sealed partial class StartMissionFeature : Feature;

[Children(
    """
        AddExperienceToPlayerOnFinishMissionSystem
        """
)]
public sealed partial class FinishMissionFeature : Feature;

[Children(
    """
        FlagMissionWithDestroyOnRemoveCompletedMissionCommandSystem
        """
)]
public sealed partial class RemoveCompletedMissionFeature : Feature;

[Children(
    """
        UpdateMissionSlotSystem
        RerollMissionSlotsSystem
        DebitCostsForRushMissionSlotSystem
        DebitCostsForUnlockPremiumMissionSlotSystem
        """
)]
public sealed partial class MissionSlotsFeature : Feature;

[Children(
    """
        UpdateCollectQuestsSystem
        CompleteFinishedQuestSystem
        NewQuestSystem
        """
)]
public sealed partial class QuestsFeature : Feature;
