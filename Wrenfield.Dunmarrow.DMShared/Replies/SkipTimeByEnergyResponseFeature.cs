using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        SetEnergyTimeSkipOnSkipTimeByEnergyResponseSystem
        """
)]
public sealed partial class SkipTimeByEnergyResponseFeature : Feature;
