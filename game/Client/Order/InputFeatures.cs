namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    """
        TouchInputFeatures
        UnitSpawningFeature
        BuildBuildingsFeature
        FocusUnitFeature
        LootDropFeature
        SelectFeature
        InputFocusCoreEntityFeature
        MoveBuildingFeature
        DragInputFeature
        EffectTriggerInputFeature
        SpecialInputFeature
        TutorialInputFeature
        DeselectFeature
        TimeFeature
        DynamicTutorialCloseSystem
        InputContext.DependencyFeature
        InputContext.UIDependencyFeature
        InputContext.DestroyFeature
        InputToleranceFeature
        """
)]
public sealed partial class InputFeatures : Feature;
