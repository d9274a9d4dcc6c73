/*
 * Shows a unit's jump attack as a view value and as the first special animation state.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class FanaticView : UnitView, IJumpAttackStateListener
{
    public BoolViews IsJumpAttackViews = new();

    public void IsJumpAttackChanged(bool newValue)
    {
        // Only the start picks the animation; the end leaves the current state alone.
        if (newValue)
            currentAnimationState = UnitAnimationStates.Special01;
        IsJumpAttackViews.Value = newValue;
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        IsJumpAttackViews.Clear();
        listener.ReplaceJumpAttackStateListener(identifier, this);
    }
}
