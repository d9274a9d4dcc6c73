namespace Wrenfield.Dunmarrow.Diorama.FirstNight;

/// <summary>
/// These systems work once in each tick of the simulation. The step's content comes before the triggers that end it, so
/// each step is seen once by everything that belongs to it.
/// </summary>
[Children(
    """
        InitializeTutorialFeature
        TutorialContentFeature
        ChangeTutorialStepSystem
        RecordTutorialStepSystem
        DestroyTutorialStepDependenciesOnTutorialStepSystem
        DestroyTutorialStepDependencyOnDependencySystem
        DestroyTutorialEntitiesOnTutorialTearDown
        TutorialContext.DependencyFeature
        TutorialContext.DestroyFeature
        """
)]
public sealed partial class TutorialFeatures : Feature;

[Compose(typeof(TutorialFeatures), typeof(ClientServices))]
public static partial class TutorialFeaturesFactory;
