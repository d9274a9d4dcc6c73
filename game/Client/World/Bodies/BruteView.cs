/*
 * Turns the enrage events of one unit into view values, a sound trigger and an animation state,
 * which views and the base class pick up from there.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class BruteView : UnitView, IEnrageStateListener, IEnragedStateListener
{
    public BoolViews isEnrageViews = new();
    public BoolViews isEnragedViews = new();
    public TriggerViews isEnrageSoundEventViews = new();
    public TriggerViews isEnragedSoundEventViews = new();

    public void EnrageChanged(long newEnrageTick, float newWalkSpeedMultiplier, float newAttackCooldownMultiplier) =>
        isEnrageViews.Value = true;

    public void EnrageRemoved() => isEnrageViews.Value = false;

    public void EnragedChanged(float newWalkSpeedMultiplier, float newWeaponCooldownMultiplier)
    {
        isEnragedViews.Value = true;
        currentAnimationState = UnitAnimationStates.Special01;
        isEnrageSoundEventViews.Trigger();
    }

    /// <summary>
    /// Leaves isEnragedViews as it is, so within this class that value goes back only with the
    /// clearing in InitializeListener.
    /// </summary>
    public void EnragedRemoved() { }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        // Cleared before the listeners are registered, so that nothing the last unit left behind
        // mixes with what they report.
        FanOuts.Clear(isEnrageViews, isEnragedViews);
        listener.ReplaceEnrageStateListener(identifier, this);
        listener.ReplaceEnragedStateListener(identifier, this);
    }
}
