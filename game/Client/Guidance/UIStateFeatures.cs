namespace Wrenfield.Dunmarrow.Diorama.Guidance;

[Children(
    """
        UIStateInitializeFeature
        CreateTransitionsFeatures
        TargetStateFeatures
        TransitionActionFeatures
        SpecialClientQuestsFeature
        QuestsTransitionFeature
        SpecialTransitionFeatures
        StateActiveFeatures
        UIStateContext.DependencyFeature
        UIStateContext.CoreDependencyFeature
        UIStateContext.DestroyFeature
        """
)]
public sealed partial class UIStateFeatures : Feature;

public sealed partial class UIStateInitializeFeature : Feature;

public sealed partial class CreateTransitionsFeatures : Feature;

public sealed partial class TargetStateFeatures : Feature;

public sealed partial class TransitionActionFeatures : Feature;

public sealed partial class SpecialClientQuestsFeature : Feature;

public sealed partial class QuestsTransitionFeature : Feature;

public sealed partial class SpecialTransitionFeatures : Feature;

public sealed partial class StateActiveFeatures : Feature;
