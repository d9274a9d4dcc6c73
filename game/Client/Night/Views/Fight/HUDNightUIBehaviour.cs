/*
 * Translates the state of the night into one flag for each phase. Initialize ties ShowPhase to
 * changes of the night, of the spawning start and of the outcome. ShowPhase ignores what the
 * callbacks pass and works out the flags afresh from Core, so it doesn't matter which source
 * called it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The phases of a night: waiting for the player's word, the fight, and what comes after.</summary>
public sealed class HUDNightUIBehaviour : UIListenerBaseBehaviour, INightSpawningStartContextStateListener
{
    public BoolViews hasNightViews = new();
    public TemplateIdViews nightViews = new();
    public BoolViews isWaitingViews = new();
    public BoolViews isFightingViews = new();
    public BoolViews isUndecidedViews = new();
    public BoolViews isWonViews = new();

    public void IsNightSpawningStartChanged(bool newValue) => ShowPhase();

    protected override void BeforeInitialize() => hasNightViews.Clear();

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddNightContextStateListener(new NightWatch(_ => ShowPhase()));
        listener.AddNightSpawningStartContextStateListener(this);
        new OutcomeWatcher(ShowPhase).ListenOn(listener);
        // Shows the present phase at once, without waiting for a first change.
        ShowPhase();
    }

    void ShowPhase()
    {
        var isUndecided = Core is { HasNight: true, HasWin: false, HasDefeat: false };
        hasNightViews.Value = Core.HasNight;
        // The night's id is read only while there is a night, so the last one stays in the view
        // afterwards.
        if (Core.HasNight)
            nightViews.Value = new(Core.Night.ID.value);
        isUndecidedViews.Value = isUndecided;
        isWaitingViews.Value = isUndecided && !Core.IsNightSpawningStart;
        isFightingViews.Value = Core.IsFightOn();
        isWonViews.Value = Core.HasWin;
    }
}
