using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        PerShotBuildingTargetChooseInitialAimTargetSystem
        PerShotBuildingTargetChooseRandomAimTargetWhenAimTargetRemovedSystem
        PerShotBuildingTargetRemoveAimTargetOnShotFiredSystem
        AddWeaponForAddedSurvivorSystem
        RemoveDelayedShotFiredFromWeaponsWithReleasedTriggerSystem
        DeadEntitiesLooseTheirAimTargetSystem
        KnockedoutEntitiesLooseTheirAimTargetSystem
        DestroyEntitiesLooseTheirAimTargetSystem
        WeaponsOfKnockedoutEntitiesLoseTheirAimTargetSystem
        WeaponsOfDeadEntitiesLoseTheirAimTargetSystem
        DeadSurvivorsDropTheirWeaponsSystem
        MovedEntitiesLooseTheirAimTargetSystem
        EntitiesWithoutAimTargetStopPullingTheirWeaponTriggerSystem
        EntitiesWithNewAimTargetsPullTheirWeaponTriggerSystem
        TickDelayedShotFiredSystem
        MakeNoiseOnShotFiredSystem
        PulledWeaponsWithoutCooldownWillShootSystem
        ProjectileFeature
        DamageBonusFeature
        AccuracyFeature
        CritFeature
        """
)]
public sealed partial class WeaponFeature : Feature;
