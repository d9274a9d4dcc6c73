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

[Children("InitializeTutorialSystem")]
public sealed partial class InitializeTutorialFeature : Feature;

[Children(
    """
        DestroyAllHandsSystem
        DisableGrenadesSystem
        DisableMainBuildingSelectSystem
        CreateRevuIntroductionSequenceSystem
        StartWavesOnSwipeSurvivorSystem
        SelectMainBuildingOnSwipeSurvivorSystem
        DragSurvivorTutorialHandSystem
        EnableSurvivorMovementModeSystem
        CreateSecondWaveSequenceSystem
        DragSurvivorBackTutorialHandSystem
        CreateExplainFowSequenceSystem
        CreateKilledSecondWaveSequenceSystem
        DragSurvivorToTowerTutorialHandSystem
        GiveZombieAggroToFenceSystem
        SpawnFourthWaveSystem
        UnblockDeselectInFirstNightBeforeUseConsumableSystem
        CreateFourthWaveSequenceSystem
        EnableGrenadesOnFourthWaveSystem
        DragConsumableOnEnemyHandSystem
        ClampBuildingHealthSystem
        ReduceCooldownOfGrenadesOnFirstDaySystem
        SetTutorialStartConsumableSystem
        ClampGrenadesAmountOnFirstDaySystem
        DisableGrenadesGettingRemovedAfterNightSystem
        LockSurvivorSpotsSystem
        FinishFirstNightWavesSystem
        FinishTutorialSystem
        UnlockSurvivorSpotsSystem
        TriggerNextTutorialStepFeature
        DisableLootDropInTutorialNightSystem
        """
)]
public sealed partial class TutorialContentFeature : Feature;

/// <summary>
/// These systems go from the last step to the first, so that a pass moves on by one step at most.
/// </summary>
[Children(
    """
        TriggerNextStepOnNightWinSystem
        TriggerNextStepOnFourthWaveSequenceCompletedSystem
        TriggerNextStepOnFourthWaveTriggeredSystem
        TriggerNextStepOnThirdWaveKilledSystem
        TriggerNextStepOnSurvivorDraggedToTowerSystem
        TriggerNextStepOnThirdWaveTriggeredSystem
        TriggerNextStepOnKilledSecondWaveSequenceCompletedSystem
        TriggerNextStepOnSecondWaveKilledSystem
        TriggerNextStepOnFowSequenceCompletedSystem
        TriggerNextStepOnSurvivorDraggedBackSystem
        TriggerNextStepOnSecondWaveSequenceCompletedSystem
        TriggerNextStepOnSecondWaveTriggeredSystem
        TriggerNextStepOnFirstWaveKilledSystem
        TriggerNextStepOnSurvivorDraggedSystem
        TriggerNextStepOnRevuSequenceCompletedSystem
        """
)]
public sealed partial class TriggerNextTutorialStepFeature : Feature;
