/*
 * Counts distinct entities from listener reports and shows the number through Count. Setup passes
 * a listener handle to InitializeListener, where a derived class registers itself; its callbacks
 * then end in EntityChanged or EntityRemoved, which update the set and copy its size to Count.
 * TutorialHandCameraOrderScript runs this for tutorial click and drag targets, with Setup on
 * enable and Clear on disable.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Counts the entities that its listeners report, from <see cref="Setup"/> until <see cref="Clear"/>.</summary>
[SceneData]
public abstract class EntityCountView<TEntityId>
{
    public IntViews Count = new();

    /// <summary>
    /// A set, so an entity that changes several times still counts once: two reports for one id and
    /// one for another give 2.
    /// </summary>
    readonly HashSet<TEntityId> counted = [];
    IListenerHandle? listener;

    public void Setup() => InitializeListener(ListenerHandles.Take(ref listener));

    public void Clear()
    {
        ListenerHandles.Return(ref listener);
        counted.Clear();
        Count.Clear();
    }

    protected abstract void InitializeListener(IListenerHandle listener);

    protected void EntityChanged(TEntityId entityId)
    {
        counted.Add(entityId);
        Count.Value = counted.Count;
    }

    protected void EntityRemoved(TEntityId entityId)
    {
        counted.Remove(entityId);
        Count.Value = counted.Count;
    }
}

public sealed class TutorialHandCountView
    : EntityCountView<UIEntityId>,
        ITutorialClickHandTargetAnyStateListener,
        ITutorialDragHandTargetAnyStateListener
{
    public void TutorialClickHandTargetChanged(UIEntityId entityId, ButtonEntityId newValue) => EntityChanged(entityId);

    public void TutorialClickHandTargetRemoved(UIEntityId entityId) => EntityRemoved(entityId);

    /// <summary>
    /// The drag target carries a flag, so a change to false counts as a removal.
    /// </summary>
    public void IsTutorialDragHandTargetChanged(UIEntityId entityId, bool newValue)
    {
        if (newValue)
            EntityChanged(entityId);
        else
            TutorialDragHandTargetRemoved(entityId);
    }

    public void TutorialDragHandTargetRemoved(UIEntityId entityId) => EntityRemoved(entityId);

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.ReplaceTutorialClickHandTargetAnyStateListener(this);
        listener.ReplaceTutorialDragHandTargetAnyStateListener(this);
    }
}

public sealed class TutorialHandCameraOrderScript : DioramaBehaviour
{
    public TutorialHandCountView ClickHandCount = new();

    protected override void OnEnable() => ClickHandCount.Setup();

    protected override void OnDisable() => ClickHandCount.Clear();
}
