using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        ChangeBuildingResponseSystem
        """
)]
public sealed partial class ChangeBuildingResponseFeature : Feature;
