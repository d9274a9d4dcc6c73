using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        AddExperienceToSurvivorOnFinishMissionResponseCommandSystem
        RemoveOnMissionFromEntityOnFinishMissionResponseCommandSystem
        FlagSuccessfulMissionAsSuccessfulOnFinishMissionResponseCommandSystem
        FlagFailedMissionAsFailedOnFinishMissionResponseCommandSystem
        """
)]
public sealed partial class FinishMissionResponseFeature : Feature;
