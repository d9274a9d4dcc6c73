/*
 * Mirrors the fog, day, combat and evening states of the game into four sets of bool views, and
 * turns calls to show or hide the fog into actions. Initialize registers the object as a listener
 * for all four states, and the callbacks then write what they are told. A call to ShowFogOfWar
 * changes no view by itself: isFogOfWarVisible follows when the new state is reported.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class FogOfWarView
    : UIListenerBaseBehaviour,
        IFogOfWarContextStateListener,
        IDayContextStateListener,
        ICombatContextStateListener,
        IEveningAnyStateListener
{
    public BoolViews isFogOfWarVisible = new();
    public BoolViews isDayViews = new();
    public BoolViews isNightViews = new();
    public BoolViews isEvening = new();

    public void ShowFogOfWar() => NewAction().AddToggleFogOfWarAction(true);

    public void HideFogOfWar() => NewAction().AddToggleFogOfWarAction(false);

    public void IsFogOfWarChanged(bool newValue) => isFogOfWarVisible.Value = newValue;

    public void IsDayChanged(bool newValue) => isDayViews.Value = newValue;

    /// <summary>
    /// The night views follow combat, not the absence of day, so day and night can both be off.
    /// </summary>
    public void IsCombatChanged(bool newValue) => isNightViews.Value = newValue;

    public void IsEveningChanged(CoreEntityId entityId, bool newValue)
    {
        isEvening.Value = newValue;
        // Evening can only take the day views away. When it ends, true & false stays false, and
        // they come back with the next IsDayChanged(true).
        isDayViews.Value &= !newValue;
    }

    protected override void BeforeInitialize() => Views.Clear(isFogOfWarVisible, isDayViews, isNightViews, isEvening);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddFogOfWarContextStateListener(this);
        listener.AddDayContextStateListener(this);
        listener.AddCombatContextStateListener(this);
        listener.AddEveningAnyStateListener(this);
    }
}
