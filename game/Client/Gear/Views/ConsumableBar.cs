/*
 * Shows the consumable buttons of a night and what is being dragged. ConsumablesUI follows the
 * entities that have ConsumableUI and works out whether the gold is visible.
 * ConsumableDeadZoneUIBehaviour publishes its rectangle to the UI context and withdraws it when
 * disabled. The two dragged views turn the ids of a drag into texts and numbers, and empty them
 * when the drag ends or the view is cleaned up.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The night's consumable buttons. The gold shows when it can buy something: more of one, or another try.</summary>
public sealed class ConsumablesUI
    : UIEntityGroupStateView<ConsumableUI>,
        IBlocksBorderDrag,
        IConsumableUIEventListener,
        IAnyConsumableEmptyAndPurchasableContextStateListener,
        IDefeatContextStateListener
{
    public BoolViews isGoldVisibleViews = new();

    public override void Clear()
    {
        base.Clear();
        isGoldVisibleViews.Clear();
    }

    public void ConsumableUIAddedOrRemoved(ICollection<UIEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    public void IsAnyConsumableEmptyAndPurchasableChanged(bool newValue) => ShowGold();

    public void DefeatChanged(NightId newNightId, NightTypes newNightType) => ShowGold();

    public void DefeatRemoved() => ShowGold();

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ConsumableUI;

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddConsumableUIEventListener(this);
        listener.AddAnyConsumableEmptyAndPurchasableContextStateListener(this);
        listener.AddDefeatContextStateListener(this);
    }

    /// <summary>
    /// The state is read anew from both contexts, so the callbacks can ignore their arguments and
    /// may come in any order. Either condition is enough: when a defeat is removed, the gold stays
    /// visible if an empty consumable can still be bought.
    /// </summary>
    void ShowGold() => isGoldVisibleViews.Value = Core.HasDefeat || UI.IsAnyConsumableEmptyAndPurchasable;
}

/// <summary>A consumable that is dropped on this rectangle is not thrown.</summary>
public sealed class ConsumableDeadZoneUIBehaviour : InterfaceElement
{
    /// <summary>
    /// The size at the last publishing. Null equals no size, so the first late update after
    /// enabling publishes the rectangle.
    /// </summary>
    System.Numerics.Vector2? size;

    protected override void OnLateUpdate()
    {
        // Only the size is compared, so a move alone causes no write. The component holds the
        // transform itself and not a copy of its bounds.
        if (size == RectTransform.Rect.Size)
            return;
        size = RectTransform.Rect.Size;
        UI.ReplaceConsumableDeadZone(RectTransform);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        size = null;
        // Another zone may have replaced this one in the meantime, and its entry must stay.
        if (UI.HasConsumableDeadZone && UI.ConsumableDeadZone.Value == Transform)
            UI.RemoveConsumableDeadZone();
    }
}

/// <summary>The consumable under the finger.</summary>
public sealed class DraggedConsumableView : ResourceView, IDraggedConsumableStateListener
{
    public FloatViews RadiusViews = new();
    public StringViews ConsumableTypeViews = new();
    public IntViews ConsumableLevelViews = new();

    public void DraggedConsumableChanged(int newDragId, TemplateId newTemplateId)
    {
        // The drag carries only a template id, so kind, radius and level come from the core entity
        // with that template, which has to exist.
        var consumable = Core.GetEntityWithConsumableTemplate(newTemplateId).Consumable;
        ConsumableTypeViews.Value = consumable.ConsumableType.ToString();
        RadiusViews.Value = consumable.Radius;
        ConsumableLevelViews.Value = consumable.Level;
    }

    public void DraggedConsumableRemoved() => Views.Clear(RadiusViews, ConsumableTypeViews, ConsumableLevelViews);

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddDraggedConsumableStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // Cleaning up can come without a removed event, so the values are emptied here too and
        // don't show up in the next drag.
        DraggedConsumableRemoved();
    }
}

/// <summary>The survivor under the finger.</summary>
public sealed class DraggedSurvivorView : ResourceView, IDraggedSurvivorStateListener
{
    public StringViews SurvivorTypeViews = new();

    /// <summary>
    /// The way to the type has two steps: the survivor's core entity gives the id of a meta entity
    /// in ActiveSurvivor, and that one holds the template. Both entities have to exist.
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
