namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Builders of the steps that exist only while a thing of the game is in some condition.</summary>
[Children(
    """
        CreateBuildingShopItemTransitionsSystem
        CreateBuyWorkerTransitionsSystem
        CreateFinishConstructionTransitionsSystem
        CreateFinishMissionTransitionsSystem
        CreateStartQuestTutorialTransitionsSystem
        CreateFinishQuestTransitions
        CreateFinishGatherTransitionsSystem
        CreateHarvestBuildingTransitionsSystem
        CreateFinishUpgradeTransitionsSystem
        CreateRushConstructionTransitionsSystem
        CreateTimeSkipConstructionTransitionsSystem
        CreateRushMissionTransitionsSystem
        CreateSpeedUpMissionTransitionsSystem
        CreateTimeSkipMissionTransitionsSystem
        CreateRushUpgradeTransitionsSystem
        CreateTimeSkipUpgradeBuildingTransitionsSystem
        CreateSelectBuildingTransitionsSystem
        CreateGatherBuildingTransitionsSystem
        CreateStartMissionTransitionsSystem
        CreateTimeSkipToNightTransitionsSystem
        CreateStartNightTransitionsSystem
        ChangeStartNightTransitionsSystem
        CreateUpgradeBuildingTransitionsSystem
        CreateRushGatherTransitionsSystem
        CreateDetailsSurvivorInfoTransitionsSystem
        CreateSurvivorInfoTransitionsSystem
        CreateDismantleWeaponTransitionsSystem
        CreateEquipWeaponTransitionsSystem
        CreateLevelUpSurvivorTransitionsSystem
        CreateRushLevelUpSurvivorTransitionsSystem
        """
)]
public sealed partial class CreateTransitionsFeatures : Feature;
