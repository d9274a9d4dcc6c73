using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        LevelUpSurvivorResponseSystem
        """
)]
public sealed partial class LevelUpSurvivorResponseFeature : Feature;
