namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    """
        TouchInputFeature
        WorldTouchInputFeature
        GameBoardTouchInputFeature
        TapFeature
        DragFeature
        TargetCoreEntityFeature
        """
)]
public sealed partial class TouchInputFeatures : Feature;

public sealed partial class TouchInputFeature : Feature;

public sealed partial class WorldTouchInputFeature : Feature;

public sealed partial class GameBoardTouchInputFeature : Feature;

public sealed partial class TapFeature : Feature;

public sealed partial class DragFeature : Feature;

public sealed partial class TargetCoreEntityFeature : Feature;

public sealed partial class SelectFeature : Feature;

public sealed partial class SpecialInputFeature : Feature;

public sealed partial class TutorialInputFeature : Feature;

public sealed partial class DeselectFeature : Feature;

public sealed partial class InputToleranceFeature : Feature;
