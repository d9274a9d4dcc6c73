namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Marks the states whose screens the player sees.</summary>
[Children(
    typeof(ScreensActiveSystem),
    typeof(AssignBuilderStateActiveSystem),
    typeof(AssignedBuilderStateActiveSystem),
    typeof(ChooseConstructionPositionStateActiveSystem),
    typeof(AssignMissionSurvivorStateActiveSystem),
    typeof(AssignMissionSurvivorSurvivorBarStateActiveSystem),
    typeof(AssignedMissionSurvivorStateActiveSystem),
    typeof(RushBuildingActiveSystem),
    typeof(SelectedBuildingStateActiveSystem),
    typeof(UpgradeBuildingStateActiveSystem),
    typeof(RushMissionStateActiveSystem),
    typeof(CompleteMissionStateActiveSystem),
    typeof(NightPreparationStateActiveSystem),
    typeof(BuyNightAmmoStateActiveSystem),
    typeof(HudDaySurvivorBarActiveSystem),
    typeof(SelectedSurvivorStateActiveSystem),
    typeof(SurvivorInfoStateActiveSystem),
    typeof(SurvivorDetailsItemSelectedStateActiveSystem),
    typeof(SurvivorInfoWeaponSelectedActiveSystem),
    typeof(RushSurvivorLevelPopUpActiveSystem),
    typeof(TimeSkipActiveSystem)
)]
public sealed partial class StateActiveFeatures : Feature;
