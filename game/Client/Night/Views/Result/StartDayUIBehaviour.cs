/*
 * Leads from the night's result into the next day. StartDay tries a job at once and leaves it to
 * the Executor if a tutorial is running; the job ends in Continue, which creates the action to
 * proceed. KillStarvingSurvivor instead confirms the starvation message with an action of its own.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The step from the night's result into the next day, and past a survivor who has starved.</summary>
public sealed class StartDayUIBehaviour : UIListenerBaseBehaviour, IStartDayInfoContextStateListener
{
    public TriggerViews ButtonClickedViews = new();
    public BoolViews hasResultViews = new();

    /// <summary>
    /// Guards against a second start while one is waiting. It stays true after a successful start,
    /// until BeforeInitialize.
    /// </summary>
    bool isStartPending;

    public void StartDay()
    {
        if (isStartPending)
            return;

        isStartPending = true;
        var start = new DelayedContinueStartDayJob(this);
        // False means that a tutorial held the job back, so only then is it queued.
        if (!start.Execute())
            Singletons.Executor.Execute(start);
    }

    public void KillStarvingSurvivor()
    {
        NewAction().AddConfirmStarvationMessageAction(UI.StartDayInfo.Value.starvingSurvivorId);
        ButtonClickedViews.Trigger();
    }

    public void StartDayInfoChanged(FinishNightResponse newValue) => hasResultViews.Value = true;

    public void StartDayInfoRemoved() => hasResultViews.Clear();

    protected override void BeforeInitialize()
    {
        isStartPending = false;
        Views.Clear(ButtonClickedViews, hasResultViews);
    }

    protected override void Initialize(IListenerHandle listener) => listener.AddStartDayInfoContextStateListener(this);

    void Continue()
    {
        // The info may have been removed while the job waited. Releasing the flag lets the button
        // be tried again.
        if (!UI.HasStartDayInfo)
        {
            isStartPending = false;
            Log.Error("StartDayResponse is null");
            return;
        }
        Singletons.Memory?.ClearUnusedMemory();
        Singletons.Memory?.ClearUnusedAssets();
        ButtonClickedViews.Trigger();
        NewAction().AddProceedWithDayAction(UI.StartDayInfo.Value, true);
    }

    /// <summary>
    /// Starts the day once no tutorial runs, because the tutorial has the last word on its own night.
    /// </summary>
    sealed class DelayedContinueStartDayJob(StartDayUIBehaviour owner) : IExecutable
    {
        public int Priority { get; set; }
        public bool IsBlocking { get; set; }

        public bool Execute()
        {
            // Returning false leaves the job undone, without touching the owner.
            if (DioramaContexts.SharedInstance.Tutorial.IsTutorial)
                return false;
            owner.Continue();
            return true;
        }
    }
}
