namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>Lets the parked action run, or drops it. The pop-up closes with the entity of its question.</summary>
abstract class AnswerPriceSystem(
    ActionContext actions,
    IMatcher<ActionEntity> answer,
    bool isAccepted,
    Func<(UIEntity Question, ActionEntityId Parked)?> findQuestion
) : ActionSystem(actions, answer)
{
    protected sealed override void ExecuteOnEach(ActionEntity action)
    {
        if (findQuestion() is not { } asked)
            return;

        var parked = Actions.TryGetEntityWithId(asked.Parked);
        if (isAccepted)
            parked?.IsDisabled = false;
        else
            parked?.IsDestroy = true;
        asked.Question.IsDestroy = true;
    }
}
