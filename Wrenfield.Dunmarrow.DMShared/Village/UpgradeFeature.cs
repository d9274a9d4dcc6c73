using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        SetInitialRemainingUpgradeTimeSystem
        PauseUpgradeSystem
        RemoveSurvivorSystem
        FlagSurvivorSystem
        UpdateRemainingUpgradeTimeSystem
        FinishUpgradeSystem
        """
)]
public sealed partial class UpgradeFeature : Feature;
