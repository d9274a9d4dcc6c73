using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        MatchmakingCommandSystem
        PrepareRaidCommandSystem
        StartRaidCommandSystem
        SpawnRaidUnitCommandSystem
        ManuallyEndRaidCommandSystem
        DestroyRaidCommandSystem
        """
)]
public sealed partial class RaidCommandFeature : Feature;

[Children(
    """
        CancelUnitTrainingSystem
        EnqueueUnitTrainingSystem
        RushTrainingQueueSystem
        CreateTrainedUnitInstanceSystem
        """
)]
public sealed partial class UnitTrainingCommandFeature : Feature;

[Children(
    """
        EnqueueUnitUpgradeSystem
        RushUnitUpgradeQueueSystem
        """
)]
public sealed partial class UnitUpgradeCommandFeature : Feature;

[Children(
    """
        PurchaseVillageShieldSystem
        """
)]
public sealed partial class VillageShieldCommandFeature : Feature;
