using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        SlowDownEffectFeature
        StunSurvivorsEffectFeature
        SurvivorStatEffectFeature
        WeaknessEffectFeature
        """
)]
public sealed partial class EffectsFeature : Feature;

[Children(
    """
        CreateWalkSpeedModifierForUnitsInSlowDownEffectRangeSystem
        CreateAttackSpeedModifierForUnitsInSlowDownEffectRangeSystem
        FlagMoveSpeedStatModifierWithDestroyOnMovementSlowDownEffectDestroySystem
        FlagAttackSpeedStatModifierWithDestroyOnAttackSpeedSlowDownEffectDestroySystem
        """
)]
public sealed partial class SlowDownEffectFeature : Feature;

[Children(
    """
        StunSurvivorsInBuildingEffectSystem
        RemoveIsStunnedOnRemoveMoveDelaySystem
        """
)]
public sealed partial class StunSurvivorsEffectFeature : Feature;

[Children(
    """
        ChangeSurvivorMoraleStatForSingleSurvivorSystem
        ChangeSurvivorMoraleStatForSurvivorsInEffectRangeSystem
        ChangeSurvivorWeaponStatForSingleSurvivorSystem
        ChangeSurvivorWeaponStatForSurvivorsInEffectRangeSystem
        ChangeSurvivorEyesightStatForSingleSurvivorSystem
        ChangeSurvivorEyesightStatForSurvivorsInEffectRangeSystem
        ChangeSurvivorSpeedStatForSingleSurvivorSystem
        ChangeSurvivorSpeedStatForSurvivorsInEffectRangeSystem
        """
)]
public sealed partial class SurvivorStatEffectFeature : Feature;

[Children(
    """
        ChangeWeaknessEffectForEntitiesInEffectRangeSystem
        ResetDamageWeaknessEffectsOnWeaknessEffectDestroySystem
        RemoveRemnantWeaknessEffectsSystem
        """
)]
public sealed partial class WeaknessEffectFeature : Feature;

[Children(
    """
        StatusEffectFeature
        """
)]
public sealed partial class UnitFeature : Feature;

[Children(
    """
        StatusEffectVisualisationRemovedInitializeSystem
        StatusEffectVisualisationWithPriorityChangedSystem
        StatusEffectVisualisationFeature
        """
)]
public sealed partial class StatusEffectFeature : Feature;

[Children(
    """
        StatusEffectTypeOfStatusEffectChangedSystem
        StatusEffectTypeOfStatusEffectRemovedSystem
        """
)]
public sealed partial class StatusEffectVisualisationFeature : Feature;
