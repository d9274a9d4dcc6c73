/*
 * Carries out the actions about quests: guiding the player to a target, flying rewards to the
 * counters, and opening and collecting Parley rewards. Guidance takes two passes over one action:
 * StartQuestTutorialSystem marks the quest, flags the action and queues it again, and
 * FailStartedQuestTutorialActionSystem then checks whether a way was found. Opening a Parley
 * pop-up creates a second action, which QuestCollectSystem turns into the collected flag. The
 * systems work together through flags on quests and actions, not through calls.
 */
using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(FailStartedQuestTutorialActionSystem),
    typeof(StartQuestTutorialSystem),
    typeof(TriggerQuestRewardUIInfoSystem),
    typeof(OpenParleyRewardPopupSystem),
    typeof(QuestCollectSystem)
)]
public sealed partial class QuestsActionFeature : Feature;

/// <summary>
/// The second pass of the action that asks for the way to a quest's target. By now the guidance has found one, has told
/// the player to wait, or there is none.
/// </summary>
sealed class FailStartedQuestTutorialActionSystem(
    ActionContext actions,
    MetaContext meta,
    GoalSearch search,
    IActionErrorHandler errors
) : ActionSystem(actions, ActionMatcher.StartedQuestTutorialAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A missing quest returns here too, since null does not match the braces. What gets past
        // has no transition, and the search is not waiting, so the guidance has failed.
        if (
            meta.TryGetEntityWithQuest(action.StartQuestTutorialAction.TargetQuestId)
                is not { HasQuestTargetTransition: false } quest
            || search.IsWaiting
        )
            return;

        errors.HandleError(new($"QuestTutorialFailed_{quest.QuestBalanceValues.Value.type}"));
        // Takes the quest out of the guided group again, so that asking for it once more counts as
        // a fresh start and calls advice.Begin.
        quest.IsGuideQuest = quest.IsActiveTutorialQuest = false;
    }
}

sealed class StartQuestTutorialSystem(
    ActionContext actions,
    MetaContext meta,
    UIStateContext states,
    NightAdvice advice,
    IActionService queue
) : EntityReactiveSystem<ActionEntity, ActionContext>(actions)
{
    /// <summary>
    /// The quests under guidance at present, which include the target itself when it is asked for a
    /// second time.
    /// </summary>
    readonly IGroup<MetaEntity> guided = meta.GetGroup(MetaMatcher.ActiveTutorialQuest);

    /// <summary>
    /// Leaving out started actions keeps the second pass away from this system, which would
    /// otherwise begin again and requeue without end.
    /// </summary>
    protected override IMatcher<ActionEntity> Matcher =>
        ActionMatcher
            .AllOf(ActionMatcher.Active, ActionMatcher.StartQuestTutorialAction)
            .NoneOf(ActionMatcher.StartedQuestTutorialAction);
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(ActionEntity action)
    {
        var target = meta.GetEntityWithQuest(action.StartQuestTutorialAction.TargetQuestId);
        // Whoever is on that way already has had his advice.
        if (!target.IsActiveTutorialQuest)
            advice.Begin();
        foreach (var quest in guided)
        {
            quest.IsActiveTutorialQuest = quest.IsGuideQuest = false;
            // The way that is asked for now can begin with the same step, or be the same.
            if (quest.HasQuestTargetTransition)
                quest.RemoveQuestTargetTransition();
        }
        states.TryUnsetTargetTransition();
        states.TryUnsetClickTutorialQuestTransition();
        // Has to follow the loop, which clears both flags on the target as well if it was guided
        // already.
        target.IsGuideQuest = target.IsActiveTutorialQuest = true;

        // Must be set before the requeue, because this flag alone sends the action to the second
        // pass.
        action.IsStartedQuestTutorialAction = true;
        queue.Requeue(action);
    }
}

/// <summary>The reward flies from the quest's card to the counters. The command and the server pay it.</summary>
sealed class TriggerQuestRewardUIInfoSystem(
    ActionContext actions,
    MetaContext meta,
    ICollectibleResourceFactory flights,
    ICamera camera
) : ActionSystem(actions, ActionMatcher.CompleteFinishedQuestMessageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Only a quest that is completed and not yet collected gets its flights, so a late or
        // repeated action shows nothing.
        if (
            !camera.CameraExists
            || meta.TryGetEntityWithQuest(action.CompleteFinishedQuestMessageAction.questId)
                is not { IsQuestCompleted: true, IsQuestCollected: false } quest
        )
            return;

        var values = quest.QuestBalanceValues.Value;
        flights.CreateCollectable(values.rewardCurrency, SourceOf("QuestIncome"));
        flights.CreateCollectable(RewardObjectType.PlayerXP, values.rewardXp, SourceOf("QuestXP"));

        // Both flights start from the same quest entity, and the name tells their two starting
        // points apart.
        EntityInteractableUIId<MetaEntityId> SourceOf(string name) => new(name, quest.id);
    }
}

sealed class OpenParleyRewardPopupSystem(
    ActionContext actions,
    MetaContext meta,
    IActionErrorHandler errors,
    IMenuService menus
) : ActionSystem(actions, ActionMatcher.OpenParleyRewardPopupAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (!ActionFilterImplementations.FilterOpenParleyRewardPopup(action, out var error))
        {
            errors.HandleError(error);
            return;
        }

        var questId = action.OpenParleyRewardPopupAction.QuestEntityId;
        menus.OpenParleyRewardPopup(questId, asGlobalPopup: true);
        // The pop-up opens for a collected quest as well, but only an uncollected one gets the
        // collect action, so opening it again later does not create another.
        if (meta.GetEntityWithId(questId) is { IsQuestCollected: false } quest)
            Actions.CreateEntity().AddCollectParleyQuestMessageAction(quest.Quest.QuestId);
    }
}

/// <summary>
/// Marks the quest as collected on the client; a quest that no longer exists is passed over.
/// </summary>
sealed class QuestCollectSystem(ActionContext actions, MetaContext meta)
    : ActionSystem(actions, ActionMatcher.CollectParleyQuestMessageAction)
{
    protected override void ExecuteOnEach(ActionEntity action) =>
        meta.TryGetEntityWithQuest(action.CollectParleyQuestMessageAction.questId)?.IsQuestCollected = true;
}
