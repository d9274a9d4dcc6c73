using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        DeadUnitsDropLootSystem
        LootCollectSystem
        AllLootIsCollectedOnWinNightSystem
        """
)]
public sealed partial class LootDropFeature : Feature;
