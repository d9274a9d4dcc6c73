using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        FlagCommandEntitiesWithDestroySystem
        """
)]
public sealed partial class FlagWithDestroyFeature : Feature;
