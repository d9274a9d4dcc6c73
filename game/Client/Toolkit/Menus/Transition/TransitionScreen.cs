namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Covers the view while one village gives way to another. Its file animates it, and closes it after the job.</summary>
public sealed class TransitionScreen : UIMenu<TransitionScreenArgs>
{
    public TriggerViews onSuccess = new();
    public TriggerViews onCancelled = new();
    public TriggerViews onNewJobDuringRunningAddedViews = new();
    public BoolViews IsBeforeJobStarted = new();

    ITransitionScreenJob? job;

    public override void Init(TransitionScreenArgs args)
    {
        var given = args.job ?? new TransitionScreenInstantCompletedJob();
        if (given == job)
            return;
        if (job is not null)
            onNewJobDuringRunningAddedViews.Trigger();

        job = given;
        job.OnSuccess(() => Lift(given, onSuccess));
        job.OnCancelled(() => Lift(given, onCancelled));
        IsBeforeJobStarted.Value = true;
    }

    /// <summary>Called when the screen covers all of the game. Only now does the job begin.</summary>
    public void OnTransitionScreenReady()
    {
        if (!IsBeforeJobStarted.Value)
            return;
        IsBeforeJobStarted.Value = false;
        job!.Start();
    }

    protected override void CleanUp()
    {
        onSuccess.Clear();
        onCancelled.Clear();
        onNewJobDuringRunningAddedViews.Clear();
        IsBeforeJobStarted.Clear();
        job = null;
    }

    // The trigger closes the screen. If another job has taken over from the ended one, the screen has to stay for that.
    void Lift(ITransitionScreenJob ended, TriggerViews views)
    {
        if (ended == job)
            views.Trigger();
    }
}
