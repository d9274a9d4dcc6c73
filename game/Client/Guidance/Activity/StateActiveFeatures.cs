namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Marks the states whose screens the player sees.</summary>
[Children(
    """
        ScreensActiveSystem
        AssignBuilderStateActiveSystem
        AssignedBuilderStateActiveSystem
        ChooseConstructionPositionStateActiveSystem
        AssignMissionSurvivorStateActiveSystem
        AssignMissionSurvivorSurvivorBarStateActiveSystem
        AssignedMissionSurvivorStateActiveSystem
        RushBuildingActiveSystem
        SelectedBuildingStateActiveSystem
        UpgradeBuildingStateActiveSystem
        RushMissionStateActiveSystem
        CompleteMissionStateActiveSystem
        NightPreparationStateActiveSystem
        BuyNightAmmoStateActiveSystem
        HudDaySurvivorBarActiveSystem
        SelectedSurvivorStateActiveSystem
        SurvivorInfoStateActiveSystem
        SurvivorDetailsItemSelectedStateActiveSystem
        SurvivorInfoWeaponSelectedActiveSystem
        RushSurvivorLevelPopUpActiveSystem
        """
)]
public sealed partial class StateActiveFeatures : Feature;
