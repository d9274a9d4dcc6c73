using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        UpdateWeaponPowerRatingStatSystem
        UpdateSurvivorPowerRatingStatSystem
        UpdateTotalPowerLevelForSurvivorOnWeaponPowerRatingChangedSystem
        UpdateTotalPowerLevelForSurvivorOnSurvivorPowerRatingChangedSystem
        UpdateVillagePowerRatingSystem
        """
)]
public sealed partial class PowerRatingFeature : Feature;
