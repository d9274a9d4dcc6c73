/*
 * Sets up the tutorial's state, lets its step change and clears up behind it. The Initialize
 * request sets the first step, and from then on each new TutorialStep wakes the systems built on
 * TutorialStepSystem. These record the step, mark what belongs to another step, or ask for a
 * scene. The current step in the tutorial context is the state they share, and handled requests
 * are marked with IsDestroy.
 */
namespace Wrenfield.Dunmarrow.Diorama.FirstNight;

[Children(typeof(InitializeTutorialSystem))]
public sealed partial class InitializeTutorialFeature : Feature;

public sealed class InitializeTutorialSystem(TutorialContext tutorial)
    : EntityReactiveSystem<TutorialEntity, TutorialContext>(tutorial)
{
    protected override IMatcher<TutorialEntity> Matcher => TutorialMatcher.Initialize;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(TutorialEntity request)
    {
        context.IsTutorial = true;
        context.ReplaceTutorialStep(TutorialStep.RevuIntroductionSequence);
        context.ReplaceGuideStepStartup(0);
        context.ReplaceGuideStep(0);
        context.IsTutorialUseFakeResponses = true;
        request.IsDestroy = true;
    }
}

/// <summary>Jumps to a step, whatever the night has come to.</summary>
public sealed class ChangeTutorialStepSystem(TutorialContext tutorial)
    : EntityReactiveSystem<TutorialEntity, TutorialContext>(tutorial)
{
    protected override IMatcher<TutorialEntity> Matcher => TutorialMatcher.ChangeTutorialStep;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(TutorialEntity request)
    {
        // Without a running step the request has no effect, but it is used up all the same.
        if (context.HasTutorialStep)
            context.ReplaceTutorialStep(request.ChangeTutorialStep.Value);
        request.IsDestroy = true;
    }
}

/// <summary>Does something once when a step has begun.</summary>
public abstract class TutorialStepSystem(TutorialContext tutorial, TutorialStep? only = null)
    : EntityReactiveSystem<TutorialEntity, TutorialContext>(tutorial)
{
    protected sealed override IMatcher<TutorialEntity> Matcher => TutorialMatcher.TutorialStep;

    /// <summary>
    /// Tests the step that is current when the system runs. Without a given step, each one passes.
    /// </summary>
    protected sealed override bool Filter(TutorialEntity entity) =>
        entity.HasTutorialStep && (only is null || entity.TutorialStep.Value == only);

    protected abstract void Begin(TutorialStep step);

    protected sealed override void ExecuteOnEach(TutorialEntity entity) => Begin(entity.TutorialStep.Value);
}

public sealed class RecordTutorialStepSystem(TutorialContext tutorial, ITracking tracking)
    : TutorialStepSystem(tutorial)
{
    /// <summary>
    /// Reports the enum's number, so renumbering TutorialStep changes what the records mean.
    /// </summary>
    protected override void Begin(TutorialStep step) => tracking.RecordFinishTutorialStep((int)step);
}

public sealed class DestroyTutorialStepDependenciesOnTutorialStepSystem(TutorialContext tutorial)
    : TutorialStepSystem(tutorial)
{
    readonly IGroup<TutorialEntity> dependants = tutorial.GetGroup(TutorialMatcher.TutorialStepDependency);

    protected override void Begin(TutorialStep step)
    {
        // The |= keeps a mark that was set elsewhere; a dependant of the step that now begins gets
        // none from here.
        foreach (var dependant in dependants)
            dependant.IsDestroy |= dependant.TutorialStepDependency.Dependency != step;
    }
}

/// <summary>
/// Covers the other order of events: a dependant that is added when the tutorial has already moved
/// on to another step. As long as there is no step, it is left alone.
/// </summary>
public sealed class DestroyTutorialStepDependencyOnDependencySystem(TutorialContext tutorial)
    : EntityReactiveSystem<TutorialEntity, TutorialContext>(tutorial)
{
    protected override IMatcher<TutorialEntity> Matcher => TutorialMatcher.TutorialStepDependency;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(TutorialEntity dependant) =>
        dependant.IsDestroy |=
            context.HasTutorialStep && dependant.TutorialStepDependency.Dependency != context.TutorialStep.Value;
}

public sealed class DestroyTutorialEntitiesOnTutorialTearDown(TutorialContext tutorial) : ITearDownSystem
{
    public void TearDown()
    {
        // Destroys at once instead of marking, and takes the entities that hold the step and the
        // running flag along.
        foreach (var entity in tutorial.GetEntities())
            entity.Destroy();
    }
}

/// <summary>Asks for the scene that the step shows. The scene's script answers with <see cref="SequenceCompletedComponent"/>.</summary>
public abstract class CreateSequenceOnTutorialStepBaseSystem(TutorialContext tutorial, TutorialStep triggerStep)
    : TutorialStepSystem(tutorial, triggerStep)
{
    /// <summary>
    /// The step serves as the key by which the trigger of the next step finds this entity, checks
    /// it for completion and then marks it for destruction.
    /// </summary>
    protected override void Begin(TutorialStep step) => context.CreateEntity().AddTutorialStepSequence(step);
}
