namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Builders of the steps that exist only while a thing of the game is in some condition.</summary>
[Children(
    typeof(CreateBuildingShopItemTransitionsSystem),
    typeof(CreateBuyWorkerTransitionsSystem),
    typeof(CreateFinishConstructionTransitionsSystem),
    typeof(CreateFinishMissionTransitionsSystem),
    typeof(CreateStartQuestTutorialTransitionsSystem),
    typeof(CreateFinishQuestTransitions),
    typeof(CreateFinishGatherTransitionsSystem),
    typeof(CreateHarvestBuildingTransitionsSystem),
    typeof(CreateHarvestWithoutRoomTransitionsSystem),
    typeof(CreateFinishUpgradeTransitionsSystem),
    typeof(CreateRushConstructionTransitionsSystem),
    typeof(CreateTimeSkipConstructionTransitionsSystem),
    typeof(CreateRushMissionTransitionsSystem),
    typeof(CreateSpeedUpMissionTransitionsSystem),
    typeof(CreateTimeSkipMissionTransitionsSystem),
    typeof(CreateRushUpgradeTransitionsSystem),
    typeof(CreateTimeSkipUpgradeBuildingTransitionsSystem),
    typeof(CreateSelectBuildingTransitionsSystem),
    typeof(CreateGatherBuildingTransitionsSystem),
    typeof(CreateStartMissionTransitionsSystem),
    typeof(CreateTimeSkipToNightTransitionsSystem),
    typeof(CreateStartNightTransitionsSystem),
    typeof(ChangeStartNightTransitionsSystem),
    typeof(CreateUpgradeBuildingTransitionsSystem),
    typeof(CreateRushGatherTransitionsSystem),
    typeof(CreateDetailsSurvivorInfoTransitionsSystem),
    typeof(CreateSurvivorInfoTransitionsSystem),
    typeof(CreateDismantleWeaponTransitionsSystem),
    typeof(CreateEquipWeaponTransitionsSystem),
    typeof(CreateUpgradeWeaponTransitionsSystem),
    typeof(CreateLevelUpSurvivorTransitionsSystem),
    typeof(CreateRushLevelUpSurvivorTransitionsSystem)
)]
public sealed partial class CreateTransitionsFeatures : Feature;
