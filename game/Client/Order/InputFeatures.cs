namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    typeof(TouchInputFeatures),
    typeof(UnitSpawningFeature),
    typeof(BuildBuildingsFeature),
    typeof(FocusUnitFeature),
    typeof(LootDropFeature),
    typeof(SelectFeature),
    typeof(InputFocusCoreEntityFeature),
    typeof(MoveBuildingFeature),
    typeof(DragInputFeature),
    typeof(EffectTriggerInputFeature),
    typeof(SpecialInputFeature),
    typeof(TutorialInputFeature),
    typeof(DeselectFeature),
    typeof(TimeFeature),
    typeof(DynamicTutorialCloseSystem),
    typeof(InputContext.DependencyFeature),
    typeof(InputContext.UIDependencyFeature),
    typeof(InputContext.DestroyFeature),
    typeof(InputToleranceFeature)
)]
public sealed partial class InputFeatures : Feature;
