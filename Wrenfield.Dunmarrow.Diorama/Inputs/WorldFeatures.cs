namespace Wrenfield.Dunmarrow.Diorama.Inputs;

public sealed partial class UnitSpawningFeature : Feature;

public sealed partial class BuildBuildingsFeature : Feature;

public sealed partial class FocusUnitFeature : Feature;

public sealed partial class LootDropFeature : Feature;

public sealed partial class InputFocusCoreEntityFeature : Feature;

public sealed partial class MoveBuildingFeature : Feature;

[Children(
    """
        ConsumablesDragInputFeature
        SurvivorDragInputFeature
        """
)]
public sealed partial class DragInputFeature : Feature;

public sealed partial class ConsumablesDragInputFeature : Feature;

public sealed partial class SurvivorDragInputFeature : Feature;

public sealed partial class EffectTriggerInputFeature : Feature;
