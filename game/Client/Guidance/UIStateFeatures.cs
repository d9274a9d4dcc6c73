namespace Wrenfield.Dunmarrow.Diorama.Guidance;

[Children(
    typeof(UIStateInitializeFeature),
    typeof(CreateTransitionsFeatures),
    typeof(TargetStateFeatures),
    typeof(TransitionActionFeatures),
    typeof(SpecialClientQuestsFeature),
    typeof(QuestsTransitionFeature),
    typeof(SpecialTransitionFeatures),
    typeof(StateActiveFeatures),
    typeof(UIStateContext.DependencyFeature),
    typeof(UIStateContext.CoreDependencyFeature),
    typeof(UIStateContext.DestroyFeature)
)]
public sealed partial class UIStateFeatures : Feature;
