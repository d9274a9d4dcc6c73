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
