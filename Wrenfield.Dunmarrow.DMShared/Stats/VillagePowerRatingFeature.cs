using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        VillageTotalPowerRatingFeature
        UpdateBuildingPowerRatingStatSystem
        """
)]
public sealed partial class PowerRatingFeature : Feature;

[Children(
    """
        UpdateVillagePowerRatingStatOnPowerRatingChangeSystem
        UpdateVillagePowerRatingStatOnSurvivorAvailableForNightChangeSystem
        UpdateVillagePowerRatingStatOnWeaponEquippedByChangedSystem
        UpdateVillagePowerRatingStatOnDateChangeSystem
        """
)]
public sealed partial class VillageTotalPowerRatingFeature : Feature;
