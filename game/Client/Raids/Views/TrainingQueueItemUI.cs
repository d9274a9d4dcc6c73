/*
 * Mirrors one entry of the training queue into views and lets the player cancel it. The entry's
 * own entity supplies the unit, amount, index and level, while the queue entity supplies the start
 * time and the countdown. InitializeListener can't subscribe to the countdown, because the queue's
 * id comes only with UnitTrainingQueueChanged. The unit id and index kept from TrainingUnitChanged
 * are what the cancel button is refreshed with.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using ILevelStateListener = Wrenfield.Dunmarrow.Diorama.Listener.Core.ILevelStateListener;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Units of one kind that are trained one after the other.</summary>
public sealed class TrainingQueueItemUI
    : CoreEntityStateView,
        ITrainingUnitStateListener,
        ILevelStateListener,
        IUnitTrainingQueueUniqueAnyStateListener,
        IRemainingSecondsStateListener,
        IEveningAnyStateListener
{
    public StringViews unitTemplate = new();
    public IntViews rarity = new();
    public IntViews currentAmount = new();
    public IntViews remainingTrainingSeconds = new();
    public BoolViews showRemainingTime = new();
    public IntViews currentLevel = new();
    public FloatViews trainingDurationSecondsPerUnit = new();
    public FloatViews trainingDurationProgress = new();
    public BoolViews isEvening = new();
    public CancelUnitTrainingButton CancelUnitTraining = new();

    TemplateId unitTemplateId;
    int index;

    public void OnCancelTrainingClicked()
    {
        // The last refresh used the start time of the production, so the button gets the present
        // game time just before it acts.
        CancelUnitTraining.Refresh(unitTemplateId, Core.GameTime.Value, 1, index);
        CancelUnitTraining.CancelUnitTraining();
    }

    public void TrainingUnitChanged(
        TemplateId newUnitTemplateId,
        int newAmount,
        int newTrainingDurationPerUnit,
        SubUnitTypes newSubUnitType,
        int newSupplyRating,
        int newIndex
    )
    {
        (unitTemplateId, index) = (newUnitTemplateId, newIndex);
        unitTemplate.Value = newUnitTemplateId.value;
        currentAmount.Value = newAmount;
        trainingDurationSecondsPerUnit.Value = newTrainingDurationPerUnit;
        // Only the entry at index 0 shows a time; one at index 1 still waits.
        showRemainingTime.Value = newIndex == 0;
    }

    public void TrainingUnitRemoved()
    {
        Views.Clear(unitTemplate, currentAmount, showRemainingTime);
        (unitTemplateId, index) = (TemplateId.Empty, 0);
    }

    public void UnitTrainingQueueChanged(MetaEntityId entityId, GameTime newProductionStartGameTime)
    {
        // The seconds lie on the queue's entity, not on this item's. Replacing the listener keeps
        // a single subscription when the queue changes again.
        listener?.ReplaceRemainingSecondsStateListener(entityId, this);
        CancelUnitTraining.Refresh(unitTemplateId, newProductionStartGameTime, 1, index);
    }

    public void UnitTrainingQueueRemoved(MetaEntityId entityId)
    {
        listener?.TryRemoveRemainingSecondsStateListener();
        CancelUnitTraining.Clear();
    }

    public void RemainingSecondsChanged(int newValue)
    {
        remainingTrainingSeconds.Value = newValue;
        // Elapsed seconds, not a fraction: with 30 seconds per unit and 12 remaining, this is 18.
        trainingDurationProgress.Value = trainingDurationSecondsPerUnit.Value - newValue;
    }

    public void RemainingSecondsRemoved() => Views.Clear(remainingTrainingSeconds, trainingDurationProgress);

    public void LevelChanged(int newValue) => currentLevel.Value = newValue;

    public void LevelRemoved() => currentLevel.Clear();

    public void IsEveningChanged(CoreEntityId entityId, bool newValue) => isEvening.Value = newValue;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddTrainingUnitStateListener(identifier, this);
        listener.AddLevelStateListener(identifier, this);
        listener.AddUnitTrainingQueueUniqueAnyStateListener(this);
        listener.AddEveningAnyStateListener(this);
    }

    protected override void CleanUp()
    {
        // The id and index are plain fields, so they are reset by hand, or a later queue change
        // would refresh the button with the former entry.
        base.CleanUp();
        Views.ClearAllOf(this);
        CancelUnitTraining.Clear();
        (unitTemplateId, index) = (TemplateId.Empty, 0);
    }
}
