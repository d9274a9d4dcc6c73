using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        DebitCostsFromResponseSystem
        """
)]
public sealed partial class CostsResponseFeature : Feature;
