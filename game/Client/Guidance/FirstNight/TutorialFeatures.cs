namespace Wrenfield.Dunmarrow.Diorama.FirstNight;

/// <summary>
/// These systems work once in each tick of the simulation. The step's content comes before the triggers that end it, so
/// each step is seen once by everything that belongs to it.
/// </summary>
[Children(
    typeof(InitializeTutorialFeature),
    typeof(TutorialContentFeature),
    typeof(ChangeTutorialStepSystem),
    typeof(RecordTutorialStepSystem),
    typeof(DestroyTutorialStepDependenciesOnTutorialStepSystem),
    typeof(DestroyTutorialStepDependencyOnDependencySystem),
    typeof(DestroyTutorialEntitiesOnTutorialTearDown),
    typeof(TutorialContext.DependencyFeature),
    typeof(TutorialContext.DestroyFeature)
)]
public sealed partial class TutorialFeatures : Feature;

[Compose(typeof(TutorialFeatures), typeof(ClientServices))]
public static partial class TutorialFeaturesFactory;
