namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class MercenariesFeature : Feature;

[Children(
    """
        SurvivorInfoFeature
        SurvivorDetailsWeaponBarActionFeature
        CreateMoveWeaponCommandOnSurvivorDetailsEquipWeaponToSurvivorActionSystem
        """
)]
public sealed partial class SurvivorDetailsActionFeature : Feature;

public sealed partial class SurvivorInfoFeature : Feature;

[Children(
    """
        ConfirmRushRecoverSurvivorFeature
        """
)]
public sealed partial class RushRecoverSurvivorFeature : Feature;

public sealed partial class ConfirmRushRecoverSurvivorFeature : Feature;

public sealed partial class SelectSurvivorFeature : Feature;

public sealed partial class LevelUpSurvivorFeature : Feature;

public sealed partial class ReplaceSurvivorFeature : Feature;

public sealed partial class SurvivorSlotsFeature : Feature;
