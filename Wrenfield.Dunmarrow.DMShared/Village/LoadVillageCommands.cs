using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        LoadVillageSystem
        LoadDaySystem
        LoadBuildingSystem
        EnsureConsumableSlotsOnBackendSystem
        LoadConsumableSlotsSystem
        LoadConsumablesSystem
        LoadStrangerSurvivorSetupSystem
        LoadSurvivorsSystem
        LoadStrangerWeaponSystem
        LoadAssignedSurvivorsSystem
        LoadWeaponTemplatesSystem
        LoadVillageResourcesSystem
        LoadMissionsSystem
        LoadMissionSlotsSystem
        LoadSelectedStorySystem
        LoadVillageNeedsRepairSystem
        LoadWeatherSystem
        LoadSeasonSystem
        LoadVillageUnitsSystem
        LoadVillageShieldSystem
        PrepareVillageForAttackSystem
        TryRemoveMembershipMercenariesForLockedMembershipOnLoadVillageCommandSystem
        LoadVillageInitializedSystem
        ClearVillageConfigSystem
        """
)]
public sealed partial class LoadVillageFeature : Feature;

[Children(
    """
        UnloadVillageSystem
        """
)]
public sealed partial class UnloadVillageFeature : Feature;

[Children(
    """
        ReloadVillageSystem
        """
)]
public sealed partial class ReloadVillageIdFeature : Feature;

[Children(
    """
        ResetCheckpointSystem
        """
)]
public sealed partial class CheckpointCommandFeature : Feature;
