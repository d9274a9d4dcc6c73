using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        FreezeGameTimeSystem
        UnfreezeGameTimeSystem
        SetGameTimeSystem
        SkipTimeSystem
        SkipTimeByAdSystem
        SkipTimeByEnergySystem
        """
)]
public sealed partial class TimeFeature : Feature;

[Children(
    """
        RechargeEnergyTimeSkipsOnRechargeEnergyTimeSkipByAdCommandSystem
        GrantEnergyTimeSkipChargesOnBuyTimeSkipEnergySystem
        """
)]
public sealed partial class RechargeTimeSkipEnergyCommandFeature : Feature;

[Children(
    """
        UpdateGameTimeConfigSystem
        """
)]
public sealed partial class GameTimeCommandFeature : Feature;
