/*
 * Runs the preparation of a night, from opening it to choosing a difficulty or cancelling. A
 * NightPreparationAction first creates the NightPreparationInfo in the UI, then adds the survivor
 * counts to that entity, and later sets the power rating the night requires on the village.
 * Picking a difficulty replaces the info and the rating together, and cancelling marks the info
 * entity for destruction. The systems share that one UI entity, so the system that creates it has
 * to come before the one that adds to it.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(AddNightPreparationInfoOnNightPreparationActionSystem),
    typeof(AddAssignSurvivorInfosOnNightPreparationActionSystem),
    typeof(CancelNightPreparationSystem),
    typeof(ReplaceDifficultySystem),
    typeof(UpdateNightPowerRatingSystem)
)]
public sealed partial class NightPreparationFeature : Feature;

static class NightPreparation
{
    /// <summary>The easiest difficulty that the player hasn't won yet, in a story that has several.</summary>
    public static int NextDifficulty(
        this IStoryService stories,
        MetaContext meta,
        CoreContext core,
        TemplateId night
    ) =>
        stories.GetCurrentStoryType(meta, core) == StoryType.Difficulties
        && meta.TryGetEntityWithDayTemplateId(night) is { IsDayUnlocked: true } day
            ? stories.StarCountToNextDifficultyIndex(day.StarCount.Value)
            : 0;

    /// <summary>
    /// Whether the server has been asked for the night and hasn't answered. For the server it is night already, and it
    /// refuses all that is still changed in the village.
    /// </summary>
    public static bool IsNightStarting(this ActionContext actions) =>
        actions.GetGroup(ActionMatcher.AllOf(ActionMatcher.StartNightAction, ActionMatcher.WaitForMessage)).count > 0;
}

/// <summary>
/// Opens the preparation of a night. Before the evening it offers to skip the time until then, and the action waits for
/// that.
/// </summary>
sealed class AddNightPreparationInfoOnNightPreparationActionSystem(
    ActionContext actions,
    UIContext ui,
    MetaContext meta,
    CoreContext core,
    IActionErrorHandler errors,
    IStoryService stories,
    IActionService queue
) : ActionSystem(actions, ActionMatcher.NightPreparationAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var night = action.NightPreparationAction.NightTemplateId;
        // Also called by later systems on the same action; only this one reports the error, so the
        // player gets it once.
        if (!ActionFilterImplementations.CanPrepareForNight(action, out var error))
        {
            errors.HandleError(error);
        }
        else if (core.EveningEntity is null && core.GameTime.Value < core.MaxGameTime.Value)
        {
            // Reached only without an evening and with time left. Once the clock has reached
            // MaxGameTime the preparation opens, even if there is no evening entity yet.
            queue.DisableAndRequeue(action);
            // The id of the waiting action goes along, so the skip can be tied back to it.
            Actions
                .CreateEntity()
                .AddOpenTimeSkipPopupAction(core.MaxGameTime.Value, core.GameTime.Value, SkipToTypes.Night, action.id);
        }
        else
        {
            // Starts at the next difficulty to win, or at 0 if the story has no difficulties or
            // the day isn't unlocked.
            ui.CreateOrReplaceNightPreparationInfo(night, stories.NextDifficulty(meta, core, night));
        }
    }
}

sealed class AddAssignSurvivorInfosOnNightPreparationActionSystem(ActionContext actions, UIContext ui, CoreContext core)
    : ActionSystem(actions, ActionMatcher.NightPreparationAction)
{
    readonly IGroup<CoreEntity> survivors = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.ActiveSurvivor)
    );

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Starts with 0 assigned out of the places that can be filled: 7 active survivors and a
        // maximum of 5 give 5, and 3 survivors give 3. If no preparation is open, nothing happens.
        if (ActionFilterImplementations.CanPrepareForNight(action, out _))
            ui.NightPreparationInfoEntity?.ReplaceAssignSurvivorInfo(
                0,
                Math.Min(survivors.count, core.SurvivorMaxCount.Value)
            );
    }
}

sealed class CancelNightPreparationSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CancelNightPreparationAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Once the server has been asked for the night, the preparation stays until the answer, as
        // a cancel could no longer take the request back.
        if (!Actions.IsNightStarting())
            ui.NightPreparationInfoEntity?.IsDestroy = true;
    }
}

sealed class ReplaceDifficultySystem(
    ActionContext actions,
    UIContext ui,
    MetaContext meta,
    CoreContext core,
    IPowerRatingService ratings,
    IActionErrorHandler errors
) : ActionSystem(actions, ActionMatcher.SelectNightDifficultyAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Must come before the filter, which reads the night from this info.
        if (!ui.HasNightPreparationInfo)
            return;

        if (!ActionFilterImplementations.CanSelectNightDifficulty(action, out var error))
        {
            errors.HandleError(error);
            return;
        }

        // The action has only the index, so the night is taken over from the open preparation
        // before that is replaced.
        var (night, difficulty) = (
            ui.NightPreparationInfo.NightTemplateId,
            action.SelectNightDifficultyAction.DifficultyIndex
        );
        ui.CreateOrReplaceNightPreparationInfo(night, difficulty);
        // The requirement depends on the difficulty, so it is renewed with it. This counts on a
        // village entity being there.
        core.VillageEntity!.ReplaceNightPowerRatingRequirement(
            ratings.GetPowerRatingRequirement(night, difficulty, meta.Balance)
        );
    }
}

sealed class UpdateNightPowerRatingSystem(
    ActionContext actions,
    CoreContext core,
    MetaContext meta,
    IPowerRatingService ratings,
    IStoryService stories
) : ActionSystem(actions, ActionMatcher.NightPreparationAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var night = action.NightPreparationAction.NightTemplateId;
        var hasDifficulties = stories.GetCurrentStoryType(meta, core) == StoryType.Difficulties;
        // The full check applies only to stories with difficulties; in the others the rating is
        // set for any night that isn't empty.
        if (night.IsEmpty() || (hasDifficulties && !ActionFilterImplementations.CanPrepareForNight(action, out _)))
            return;

        // Uses the same NextDifficulty as the system that opens the preparation, so the rating
        // fits the difficulty selected at the start.
        core.VillageEntity!.ReplaceNightPowerRatingRequirement(
            ratings.GetPowerRatingRequirement(night, stories.NextDifficulty(meta, core, night), meta.Balance)
        );
    }
}
