using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        StartGatherResourceSystem
        IncreasePlayerExperienceOnFinishGatherResourceCommandSystem
        FinishGatherResourceSystem
        """
)]
public sealed partial class GatherResourcesFeature : Feature;

[Children(
    """
        HarvestOnConfirmHarvestCommandSystem
        HarvestOnConfirmRealTimeHarvestCommandSystem
        """
)]
public sealed partial class HarvestablesCommandFeature : Feature;
