using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        SurvivorStatusIsAvailableOnOnMissionRemovedSystem
        SurvivorsAimAtFocusUnitInRangeSystem
        SurvivorTargetsUnitsInRangeSystem
        SurvivorsStopAimingWhenDeadSystem
        SurvivorsStopAimingAtDeadUnitsSystem
        SurvivorsStopAimingAtUnitsOutOfRangeTickSystem
        SurvivorsWithoutAimTargetAimAtUnitWithThatSurvivorAsTargetSystem
        SurvivorsThatLooseAimTargetAimAtUnitThatTargetsThemSystem
        SurvivorsWithNewWeaponsAndWithoutAimTargetAimAtUnitThatTargetsThemSystem
        """
)]
public sealed partial class SurvivorAIFeature : Feature;
