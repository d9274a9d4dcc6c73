using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        ConfirmRushBuildingSystem
        """
)]
public sealed partial class RushBuildingFeature : Feature;

[Children(
    """
        GrantIncomeForRuinOnDestroyRuinCommandSystem
        FlagRuinWithDestroyOnDestroyRuinCommandSystem
        """
)]
public sealed partial class DestroyRuinFeature : Feature;

[Children(
    """
        IncreasePlayerExperienceOnConstructionFinishedSystem
        FinishConstructionSystem
        """
)]
public sealed partial class ConstructionFeature : Feature;

[Children(
    """
        ConfirmBuildingUpgradeSystem
        ConfirmInstantBuildingUpgradeSystem
        IncreasePlayerExperienceOnUpgradeFinishedSystem
        FinishBuildingUpgradeSystem
        ChangeSurvivorStatusOnFinishBuildingUpgradeSystem
        """
)]
public sealed partial class BuildingUpgradeFeature : Feature;

[Children(
    """
        ChangeBuildingSystem
        """
)]
public sealed partial class ChangeBuildingFeature : Feature;
