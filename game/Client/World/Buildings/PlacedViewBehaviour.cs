/*
 * Holds the view values that placed things share, and fills them from listener callbacks.
 * InitializeListener registers for the night state of the whole game and for the other states of
 * one entity. Selection and grid lock are registered here too, but subclasses decide how to show
 * them.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What buildings, sites and ruins have in common: they stand on cells, and can be selected and moved.</summary>
public abstract class PlacedViewBehaviour
    : ResourceView,
        ICombatContextStateListener,
        IGridLockedStateListener,
        IGridMovableStateListener,
        IGridSizeStateListener,
        ISelectedStateListener,
        ILiftedStateListener,
        IAtInvalidDropPositionStateListener,
        IRotatedStateListener
{
    public BoolViews IsNightViews = new();
    public BoolViews IsGridMovableViews = new();
    public BoolViews IsLiftedViews = new();
    public BoolViews IsInvalidViews = new();
    public BoolViews IsRotatedViews = new();
    public Int2Views GridSizeViews = new();

    /// <summary>
    /// An override has to call this, or IsNightViews goes stale; the progress of a construction
    /// site depends on it.
    /// </summary>
    public virtual void IsCombatChanged(bool newValue) => IsNightViews.Value = newValue;

    public abstract void IsSelectedChanged(bool newValue);

    public abstract void IsGridLockedChanged(bool newValue);

    public void IsGridMovableChanged(bool newValue) => IsGridMovableViews.Value = newValue;

    public void IsLiftedChanged(bool newValue) => IsLiftedViews.Value = newValue;

    public void IsAtInvalidDropPositionChanged(bool newValue) => IsInvalidViews.Value = newValue;

    public void IsRotatedChanged(bool newValue) => IsRotatedViews.Value = newValue;

    public void GridSizeChanged(Int2 newValue) => GridSizeViews.Value = newValue;

    /// <summary>
    /// The size falls back to zero by zero cells unless a subclass overrides this to keep the last
    /// one.
    /// </summary>
    public virtual void GridSizeRemoved() => GridSizeViews.Value = default;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceCombatContextStateListener(this);
        listener.ReplaceGridLockedStateListener(identifier, this);
        listener.ReplaceGridMovableStateListener(identifier, this);
        listener.ReplaceGridSizeStateListener(identifier, this);
        listener.ReplaceSelectedStateListener(identifier, this);
        listener.ReplaceLiftedStateListener(identifier, this);
        listener.ReplaceAtInvalidDropPositionStateListener(identifier, this);
        listener.ReplaceRotatedStateListener(identifier, this);
    }

    /// <summary>
    /// InitializeListener doesn't call this. A subclass calls it before base.InitializeListener,
    /// and extends it with its own values so that none carries over to the next entity.
    /// </summary>
    protected virtual void ClearShown()
    {
        GridSizeViews.Clear();
        FanOuts.Clear(IsNightViews, IsGridMovableViews, IsLiftedViews, IsInvalidViews, IsRotatedViews);
    }
}

/// <summary>
/// Takes flags only; views of numbers, sizes and template ids have to be cleared one by one beside
/// it.
/// </summary>
static class FanOuts
{
    public static void Clear(params ReadOnlySpan<BoolViews> flags)
    {
        foreach (var flag in flags)
            flag.Clear();
    }
}
