/*
 * Shows a ruin: its selection, its grid lock, a pending command to rotate it, and whether the
 * village has perished. Values are cleared, then listeners are registered, and the callbacks copy
 * each new state into its view.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RuinViewBehaviour : BuiltViewBehaviour, IPerishedVillageContextStateListener
{
    public BoolViews SelectedViews = new();
    public BoolViews IsGridLockedViews = new();
    public BoolViews RotateCommandViews = new();
    public BoolViews PerishedVillageViews = new();

    public override void IsSelectedChanged(bool newValue) => SelectedViews.Value = newValue;

    public override void IsGridLockedChanged(bool newValue) => IsGridLockedViews.Value = newValue;

    public override void RotateBuildingCommandAdded(CommandEntityId entityId) => RotateCommandViews.Value = true;

    public override void RotateBuildingCommandRemoved(CommandEntityId entityId) => RotateCommandViews.Value = false;

    /// <summary>
    /// Left empty to override the reset in the base, so a ruin keeps its last grid size until
    /// ClearShown.
    /// </summary>
    public override void GridSizeRemoved() { }

    public void IsPerishedVillageChanged(bool newValue) => PerishedVillageViews.Value = newValue;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        ClearShown();
        base.InitializeListener(identifier, listener);
        // Registered without the identifier, since this state belongs to the village and not to
        // the ruin.
        listener.ReplacePerishedVillageContextStateListener(this);
    }

    protected override void ClearShown()
    {
        base.ClearShown();
        FanOuts.Clear(SelectedViews, IsGridLockedViews, RotateCommandViews, PerishedVillageViews);
    }
}
