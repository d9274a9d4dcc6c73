/*
 * Shows a rolling unit by holding its attack state from the start of the roll to its removal.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ExploderView : UnitView, IRollStateListener
{
    public BoolViews rollViews = new();

    /// <summary>
    /// The assignment also yields the argument, so rollViews has changed before Hold runs.
    /// </summary>
    public void RollChanged(float newWalkSpeedMultiplier) => Hold(UnitAnimationStates.Attack, rollViews.Value = true);

    public void RollRemoved() => Hold(UnitAnimationStates.Attack, rollViews.Value = false);

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        rollViews.Clear();
        base.InitializeListener(identifier, listener);
        listener.ReplaceRollStateListener(identifier, this);
    }
}
