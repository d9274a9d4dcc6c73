using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Children(
    """
        UpdateFeature
        MetaFeatures
        CoreFeatures
        CommandFeatures
        StatisticsFeatures
        StatContextFeatures
        """
)]
public sealed partial class DunmarrowSimulation : Feature;
