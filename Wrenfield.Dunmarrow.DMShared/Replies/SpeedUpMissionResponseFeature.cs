using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        UpdateActiveMissionResponseSystem
        UpdateMissionSpeedUpEnergyConfigResponseSystem
        """
)]
public sealed partial class SpeedUpMissionResponseFeature : Feature;
