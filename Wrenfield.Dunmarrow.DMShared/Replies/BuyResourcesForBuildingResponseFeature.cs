using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        BuyResourcesForBuildingResponseSystem
        """
)]
public sealed partial class BuyResourcesForBuildingResponseFeature : Feature;
