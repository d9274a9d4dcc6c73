/*
 * Adds two values to the board position of ResourceView: the ticks left before the effect and the
 * time scale of the simulation. The ticks are listened to for this one entity, the time scale for
 * the whole context.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Input;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An effect on the board, which may go off after a delay.</summary>
public sealed class DelayedEffectResourceView
    : ResourceView,
        ISimulationTimeScaleContextStateListener,
        IRemainingEffectDelayTicksStateListener
{
    public IntViews remainingTicksViews = new();
    public FloatViews simulationTimeViews = new();

    public void SimulationTimeScaleChanged(float newValue) => simulationTimeViews.Value = newValue;

    public void SimulationTimeScaleRemoved() => simulationTimeViews.Clear();

    /// <summary>
    /// The views take an int, so the count must not exceed 2,147,483,647.
    /// </summary>
    public void RemainingEffectDelayTicksChanged(long newValue) => remainingTicksViews.Value = (int)newValue;

    public void RemainingEffectDelayTicksRemoved() => remainingTicksViews.Clear();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceSimulationTimeScaleContextStateListener(this);
        listener.ReplaceRemainingEffectDelayTicksStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // Emptied so that the next entity shown here does not start with the ticks or time scale
        // of this one.
        remainingTicksViews.Clear();
        simulationTimeViews.Clear();
    }
}
