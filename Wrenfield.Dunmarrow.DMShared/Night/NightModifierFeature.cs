using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        SetUnitModifierForNightAtNightPowerRatingSetSystem
        SetSurvivorModifierForNightAtNightPowerRatingSetSystem
        SetSpawnModifierForNightAtNightPowerRatingSetSystem
        CreateTotalCooldownModifierForAllSurvivorOnSurvivorNightModifierSystem
        """
)]
public sealed partial class NightModifierFeature : Feature;

[Children(
    """
        CreateNightSystemsSystem
        ExecuteNightSystemsSystem
        ClearNightSystemsSystem
        """
)]
public sealed partial class NightSystemsFeature : Feature;
