/*
 * A tap toggles the selection of a consumable, and a drag starts an action that carries it. Both
 * pass through CanBeDragged first, and a refused touch fires refusedViews and may lead to the shop
 * when gold is what is missing. The consumableView holds the consumable itself, follows the entity
 * given by ConsumableUIChanged, and reports the slot number by which the buttons are sorted.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The button of a consumable. It is dragged to its target, or tapped and then its target is.</summary>
public sealed class ConsumableUI : UISortedEntityStateView<ConsumableUI>, IConsumableUIStateListener
{
    public ConsumableView consumableView = null!;
    public BoolViews isBeingDraggedViews = new();
    public BoolViews isNightViews = new();

    /// <summary>It was touched, and can't be used now.</summary>
    public TriggerViews refusedViews = new();

    [SceneIgnore]
    public int Order
    {
        get;
        set
        {
            field = value;
            UpdateSorting();
        }
    }

    /// <summary>
    /// A test unit spawn lifts both conditions, so then the button works without a night and
    /// without a usable consumable.
    /// </summary>
    public bool CanBeDragged => (consumableView.IsUsable && Core.HasNight) || Core.IsTestUnitSpawn;

    public override int CompareTo(ConsumableUI other) => Order.CompareTo(other.Order);

    public void OnClick()
    {
        // A click that arrives during a drag must not change the selection as well.
        if (isBeingDraggedViews.Value)
            return;

        // Asked before CanBeDragged, so a selected consumable can still be deselected after it has
        // become unusable.
        if (consumableView.IsSelected)
            consumableView.DeselectConsumable();
        else if (CanBeDragged)
            consumableView.SelectConsumable();
        else
            refusedViews.Trigger();
        CheckForOpenShop();
    }

    public void OnDragBegan(PointerEventData eventData)
    {
        if (!CanBeDragged)
        {
            refusedViews.Trigger();
            CheckForOpenShop();
            return;
        }
        isBeingDraggedViews.Value = true;
        NewAction().AddStartConsumableDragAction(eventData.PointerId, consumableView.ConsumableTemplateId);
    }

    public void OnDragEnded() => isBeingDraggedViews.Value = false;

    public void CheckForOpenShop()
    {
        if (!consumableView.LacksGold)
            return;

        // The pause travels as an action of its own, while opening and scrolling share one action.
        NewAction().IsPauseAction = true;
        var shop = NewAction();
        shop.AddOpenShopMenuAction(ShopMenuCategoryItemType.Treasure);
        shop.AddScrollToShopMenuSubCategoryAction(ShopMenuSubCategory.Gold);
    }

    public void ConsumableUIChanged(CoreEntityId newTarget) => consumableView.Setup(newTarget);

    public void ConsumableUIRemoved() => consumableView.Clear();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        consumableView.SlotNumberChanged += OrderChanged;
        listener.AddConsumableUIStateListener(identifier, this);
        listener.AddNightContextStateListener(new NightWatch(isNight => isNightViews.Value = isNight));
        // A win or a defeat, set or removed, ends the drag state even if the pointer is still
        // down.
        new OutcomeWatcher(OnDragEnded).ListenOn(listener);
    }

    protected override void CleanUp()
    {
        consumableView.SlotNumberChanged -= OrderChanged;
        consumableView.TryClear();
        Views.Clear(isNightViews, isBeingDraggedViews);
    }

    void OrderChanged(int slotNumber) => Order = slotNumber;
}
