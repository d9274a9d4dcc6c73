/*
 * Puts a training on the day's bar and shows which unit is trained. Two components of the same
 * entity feed it: the finish time moves the icon through EndsAt, and the training data fills the
 * template id.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class TimeBarTrainingUnitIconUI
    : TimeBarIconUI,
        ITrainingUnitTotalTrainingFinishedGameTimeStateListener,
        ITrainingUnitStateListener
{
    public StringViews unitTemplateId = new();

    protected override SkipToTypes TargetSkipType => SkipToTypes.UnitTraining;

    public void TrainingUnitTotalTrainingFinishedGameTimeChanged(GameTime newValue) => EndsAt(newValue);

    public void TrainingUnitTotalTrainingFinishedGameTimeRemoved() => EndsAt(GameTime.Zero);

    /// <summary>
    /// Amount and duration are not used to work out the end, which comes ready in the other
    /// component.
    /// </summary>
    public void TrainingUnitChanged(
        TemplateId newUnitTemplateId,
        int newAmount,
        int newTrainingDurationPerUnit,
        SubUnitTypes newSubUnitType,
        int newSupplyRating,
        int newIndex
    ) => unitTemplateId.Value = newUnitTemplateId.value;

    public void TrainingUnitRemoved() => unitTemplateId.Clear();

    protected override void FollowJob(CoreEntityId identifier, IListenerHandle listener)
    {
        listener.AddTrainingUnitTotalTrainingFinishedGameTimeStateListener(identifier, this);
        listener.AddTrainingUnitStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        // The base call resets the times and the shared views; without it they would outlive the
        // job.
        base.CleanUp();
        unitTemplateId.Clear();
    }
}
