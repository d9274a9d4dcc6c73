/*
 * Passes a zombie's angry state on to its views: turning angry also sets the special animation
 * state and fires the sound trigger.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ZombieView : UnitView, IAngryStateListener
{
    public BoolViews IsAngryViews = new();
    public TriggerViews IsAngrySoundViews = new();

    public void IsAngryChanged(bool newValue)
    {
        // Calming down leaves currentAnimationState as it is; just the flag goes back.
        if (newValue)
        {
            currentAnimationState = UnitAnimationStates.Special01;
            IsAngrySoundViews.Trigger();
        }
        IsAngryViews.Value = newValue;
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        IsAngryViews.Clear();
        base.InitializeListener(identifier, listener);
        listener.ReplaceAngryStateListener(identifier, this);
    }
}
