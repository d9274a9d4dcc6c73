/*
 * Shows one entry of the survivor list, bound to a UI entity that points to a survivor's meta
 * entity and, for one in the village, to a core entity too. InitializeListener follows the entry's
 * order and both references. When a reference changes, its id is passed to the nested view for
 * that kind of entity, which does its own listening. The new indicator needs a second listener,
 * because it sits on the meta entity.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One survivor of the list.</summary>
public sealed class SurvivorDetailsMenuItemUI
    : UISortedEntityStateView<SurvivorDetailsMenuItemUI>,
        ISurvivorDetailsItemOrderStateListener,
        IDragDroppableMetaInfoStateListener,
        IDragDroppableCoreInfoStateListener,
        INewIndicatorStateListener
{
    public BoolViews newIndicator = new();
    public MetaEntityIdSurvivorView? metaEntityIdSurvivorView;
    public CoreEntityIdSurvivorView? coreEntityIdSurvivorView;
    public DraggableElementViewBase? draggableSurvivorTemplateView;
    public CostsViews replaceCosts = new();

    /// <summary>Follows who moves in and out while the screen is open.</summary>
    public BoolViews livesInVillage = new();

    /// <summary>
    /// Kept from the last meta info, so that opening the details needs no lookup.
    /// </summary>
    TemplateId survivorTemplateId;

    /// <summary>
    /// A new order must also move the entry, so the setter calls UpdateSorting after storing the
    /// value that CompareTo reads.
    /// </summary>
    [SceneIgnore]
    public int Order
    {
        get;
        private set
        {
            field = value;
            UpdateSorting();
        }
    }

    /// <summary>
    /// Lower orders come first.
    /// </summary>
    public override int CompareTo(SurvivorDetailsMenuItemUI other) => Order.CompareTo(other.Order);

    public void OpenSpecialSurvivorDetailsItem() =>
        NewAction().AddSelectSpecialSurvivorDetailsItemAction(survivorTemplateId);

    /// <summary>
    /// The text isn't shown; that the component exists is enough.
    /// </summary>
    public void NewIndicatorChanged(string newValue) => newIndicator.Value = true;

    public void NewIndicatorRemoved() => newIndicator.Value = false;

    public void SurvivorDetailsItemOrderChanged(int newValue) => Order = newValue;

    public void SurvivorDetailsItemOrderRemoved() { }

    /// <summary>
    /// The meta entity must exist at this point, since its template is read without a check. The
    /// template then leads to the costs in the balance data.
    /// </summary>
    public void DragDroppableMetaInfoChanged(MetaEntityId newMetaEntityId)
    {
        metaEntityIdSurvivorView?.RawValue = newMetaEntityId;
        survivorTemplateId = Meta.GetEntityWithId(newMetaEntityId).SurvivorTemplate.TemplateId;
        replaceCosts.Value = Meta.Balance.GetSurvivor(survivorTemplateId).meta.replaceCosts;
        // Replace moves the listener to the new meta entity, so an entry that changes its survivor
        // doesn't keep hearing the indicator of the former one.
        listener!.ReplaceNewIndicatorStateListener(newMetaEntityId, this);
    }

    public void DragDroppableMetaInfoRemoved()
    {
        metaEntityIdSurvivorView?.RawValue = MetaEntityId.Empty;
        newIndicator.Clear();
        // The handle still serves the entry's other listeners, so just the indicator's is taken
        // off and the handle isn't returned.
        listener?.TryRemoveListener(typeof(INewIndicatorStateListener));
    }

    /// <summary>
    /// A core entity is the sign that the survivor lives in the village, so the flag follows this
    /// reference and isn't computed from anything else.
    /// </summary>
    public void DragDroppableCoreInfoChanged(CoreEntityId newCoreEntityId)
    {
        coreEntityIdSurvivorView?.RawValue = newCoreEntityId;
        livesInVillage.Value = true;
    }

    public void DragDroppableCoreInfoRemoved()
    {
        // The Empty id unbinds the nested view, which would otherwise go on showing the survivor
        // who has left.
        coreEntityIdSurvivorView?.RawValue = CoreEntityId.Empty;
        livesInVillage.Value = false;
    }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        // The draggable part gets the entry's UI entity, the same one that carries the references
        // followed below.
        draggableSurvivorTemplateView?.Initialize(identifier);
        listener.AddSurvivorDetailsItemOrderStateListener(identifier, this);
        listener.AddDragDroppableMetaInfoStateListener(identifier, this);
        listener.AddDragDroppableCoreInfoStateListener(identifier, this);
    }

    /// <summary>
    /// Clears the nested views as well as its own, so an entry used again doesn't show its last
    /// survivor. Order keeps its value until the next one is reported.
    /// </summary>
    protected override void CleanUp()
    {
        Views.Clear(newIndicator, replaceCosts, livesInVillage);
        ClearViews(metaEntityIdSurvivorView, coreEntityIdSurvivorView);
        survivorTemplateId = TemplateId.Empty;
    }
}
