namespace Wrenfield.Dunmarrow.Diorama.Guidance;

[Children(
    """
        EntityQueryFeature
        GlobalLockedFeature
        UIFocusFeature
        SliderDragHandFeature
        UIStatesFeature
        ButtonContext.DependencyFeature
        ButtonContext.DestroyFeature
        """
)]
public sealed partial class ButtonFeatures : Feature;

public sealed partial class EntityQueryFeature : Feature;

public sealed partial class GlobalLockedFeature : Feature;

public sealed partial class UIFocusFeature : Feature;

public sealed partial class SliderDragHandFeature : Feature;

public sealed partial class UIStatesFeature : Feature;
