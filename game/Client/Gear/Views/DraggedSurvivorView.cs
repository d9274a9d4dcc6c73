/*
 * Shows which survivor is being dragged, as its template id, and blanks it when the dragged state
 * is removed or the view is cleaned up.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The survivor under the finger.</summary>
public sealed class DraggedSurvivorView : ResourceView, IDraggedSurvivorStateListener
{
    public StringViews SurvivorTypeViews = new();

    /// <summary>
    /// Takes two lookups: the survivor id leads to a core entity, whose ActiveSurvivor value is the
    /// id of the meta entity that holds the template. Both entities must exist by the time this is
    /// called.
    /// </summary>
    public void DraggedSurvivorChanged(int newDragId, SurvivorId newSurvivorId) =>
        SurvivorTypeViews.Value = Meta.GetEntityWithId(
            Core.GetEntityWithSurvivor(newSurvivorId).ActiveSurvivor.Value
        ).SurvivorTemplate.TemplateId.value;

    public void DraggedSurvivorRemoved() => SurvivorTypeViews.Clear();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddDraggedSurvivorStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        DraggedSurvivorRemoved();
    }
}
