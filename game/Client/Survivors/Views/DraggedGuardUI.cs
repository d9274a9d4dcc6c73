/*
 * Shows a picture for each board drag. DraggedGuardsUI passes the added and removed drag entities
 * to its base class, and DraggedGuardUI fills one picture from such an entity.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Pictures the guards who are being carried across the board.</summary>
public sealed class DraggedGuardsUI : AnyEntityStateViewBase<CoreEntityId>, IDraggedSurvivorAnyStateListener
{
    public void DraggedSurvivorChanged(CoreEntityId entityId, int newDragId, SurvivorId newSurvivorId) =>
        ComponentChanged(entityId);

    public void DraggedSurvivorRemoved(CoreEntityId entityId) => ComponentRemoved(entityId);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddDraggedSurvivorAnyStateListener(this);
}

public sealed class DraggedGuardUI : CoreEntityStateView
{
    public SurvivorUI? SurvivorUI;

    /// <summary>
    /// The identifier is the drag's entity, not the survivor's. Its survivor id leads to the
    /// survivor entity that the picture needs; if either lookup fails, the picture is not set up.
    /// </summary>
    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        if (
            Core.TryGetEntityWithId(identifier) is { HasDraggedSurvivor: true } dragged
            && Core.TryGetEntityWithSurvivor(dragged.DraggedSurvivor.SurvivorId) is { } survivor
        )
            SurvivorUI?.SetUpForSurvivor(survivor.id);
    }

    protected override void CleanUp() => Alive(SurvivorUI)?.CleanUp();
}
