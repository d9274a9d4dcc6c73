namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    """
        MissionPreparationFeature
        """
)]
public sealed partial class MissionFeature : Feature;

public sealed partial class MissionPreparationFeature : Feature;

public sealed partial class MissionCompletedFeature : Feature;

public sealed partial class FinishMissionFeature : Feature;

public sealed partial class MissionSpeedUpActionFeature : Feature;
