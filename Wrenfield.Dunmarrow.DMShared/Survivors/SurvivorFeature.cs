using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        SetSurvivorStateToAlarmedSystem
        ResetSurvivorStatesSystem
        """
)]
public sealed partial class SurvivorFeature : Feature;

[Children(
    """
        MercenariesAreNoLongerHiredWhenDestroySystem
        """
)]
public sealed partial class MercenariesFeature : Feature;

[Children(
    """
        BuildingsWithHealthUpdateSurvivorDangerStatesSystem
        SurvivorsThatChangeSpotsUpdateTheirDangerStateSystem
        """
)]
public sealed partial class SurvivorDangerFeature : Feature;

[Children(
    """
        SetSurvivorEngageAtNightTickSystem
        """
)]
public sealed partial class EngageFeature : Feature;

[Children(
    """
        UpdateAvailableForNightSystem
        AssignAllSurvivorsForNightSystem
        """
)]
public sealed partial class AvailableForNightFeature : Feature;

[Children(
    """
        RemoveKnockoutSystem
        """
)]
public sealed partial class KnockoutFeature : Feature;
