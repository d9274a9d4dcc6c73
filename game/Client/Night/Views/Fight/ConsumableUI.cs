/*
 * Handles taps and drags on the button of one consumable and leaves stock, price and cooldown to a
 * ConsumableView. The UI entity names the consumable, which is handed to that view; the view
 * reports its slot number back, and that sets the sort order. Tap and drag pass the same check,
 * which lets the throw begin or refuses it. Where only gold is missing, the fight is paused and
 * the shop opened, and a flag remembers that pause so that it can be lifted when the window
 * closes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The button of a consumable. It is dragged to its target, or tapped and then its target is.</summary>
public sealed class ConsumableUI
    : UISortedEntityStateView<ConsumableUI>,
        IConsumableUIStateListener,
        IWinContextStateListener,
        IDefeatContextStateListener,
        ITestUnitSpawnContextStateListener,
        IWindowOpenContextStateListener
{
    public ConsumableView consumableView = null!;
    public BoolViews isBeingDraggedViews = new();
    public TriggerViews isDroppedOnUIViews = new();
    public TriggerViews isDroppedOnGameboardViews = new();
    public BoolViews isNightViews = new();
    public BoolViews canBeDraggedViews = new();

    /// <summary>Fire when the player touches a consumable that can't be used now.</summary>
    public TriggerViews refusedViews = new();

    bool isSimulateNight;
    bool isFightPausedForShop;

    [SceneIgnore]
    public int Order
    {
        get;
        set
        {
            field = value;
            // CompareTo reads Order, so a new value must be followed by a new sort.
            UpdateSorting();
        }
    }

    /// <summary>
    /// Leaves out whether the fight runs or is paused, which CanThrowNow adds. While test units are
    /// spawned, neither the night nor the state of the consumable counts.
    /// </summary>
    public bool CanBeDragged => (consumableView.IsUsable && isNightViews.Value) || isSimulateNight;

    public override int CompareTo(ConsumableUI other) => Order.CompareTo(other.Order);

    public void OnClick()
    {
        // A click that arrives during a drag must not change the selection as well.
        if (isBeingDraggedViews.Value)
            return;

        // Deselecting needs no check, so a selection can be taken back even while the fight is
        // paused.
        if (consumableView.IsSelected)
            consumableView.DeselectConsumable();
        else if (CanThrowNow())
            consumableView.SelectConsumable();
        CheckForOpenShop();
    }

    public void OnDragBegan(PointerEventData eventData)
    {
        if (!CanThrowNow())
        {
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

        // Must be read before the pause is requested. If the player had already paused, the flag
        // is false and the fight stays paused after the shop.
        isFightPausedForShop = Core.IsFightOn() && !Core.IsPause;
        NewAction().IsPauseAction = true;
        var shop = NewAction();
        shop.AddOpenShopMenuAction(ShopMenuCategoryItemType.Treasure);
        shop.AddScrollToShopMenuSubCategoryAction(ShopMenuSubCategory.Gold);
    }

    public void ConsumableUIChanged(CoreEntityId newTarget) => consumableView.Setup(newTarget);

    public void ConsumableUIRemoved() => consumableView.Clear();

    public void OrderChanged(int slotNumber) => Order = slotNumber;

    /// <summary>
    /// A drag still held when the night is won must not leave the button in its dragged state.
    /// </summary>
    public void WinChanged(NightId newNightId, int newDifficultyIndex, NightTypes newNightType) => OnDragEnded();

    public void WinRemoved() { }

    public void DefeatChanged(NightId newNightId, NightTypes newNightType) => OnDragEnded();

    public void DefeatRemoved() { }

    public void IsTestUnitSpawnChanged(bool newValue) => isSimulateNight = newValue;

    /// <summary>The fight goes on by itself when the shop closes, unless the player had paused it before.</summary>
    public void IsWindowOpenChanged(bool newValue)
    {
        if (newValue || !isFightPausedForShop)
            return;

        // Cleared so that the next window to close doesn't lift a pause that the player made.
        isFightPausedForShop = false;
        NewAction().IsUnpauseAction = true;
    }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        // Subscribed before the listener that sets up the view, so that a slot number reported
        // during the setup isn't missed.
        consumableView.SlotNumberChanged += OrderChanged;
        listener.AddConsumableUIStateListener(identifier, this);
        listener.AddNightContextStateListener(new NightWatch(isNight => isNightViews.Value = isNight));
        listener.AddWinContextStateListener(this);
        listener.AddDefeatContextStateListener(this);
        listener.AddTestUnitSpawnContextStateListener(this);
        listener.AddWindowOpenContextStateListener(this);
    }

    /// <summary>
    /// Whether the consumable can be thrown now. If not, the player is told why; where only gold is missing, the shop
    /// opens.
    /// </summary>
    bool CanThrowNow()
    {
        if (isSimulateNight || (CanBeDragged && Core.IsFightOn() && !Core.IsPause))
            return true;

        refusedViews.Trigger();
        // If the consumable itself is ready at night, only the pause or a fight not yet begun can
        // be the cause. A cooldown or missing gold gets no text here: the refusal views fire
        // alone, and for gold the callers go on to CheckForOpenShop.
        if (CanBeDragged)
            RefusalReason.Tell(Core.IsPause ? "NightIsPaused" : "NightHasNotBegun");
        else if (consumableView.IsSoldOut)
            RefusalReason.Tell("ConsumableNotForSale");
        else if (consumableView.LacksAmmo)
            RefusalReason.Tell("ConsumableLacksAmmo");
        return false;
    }

    protected override void CleanUp()
    {
        // Pairs with the subscription in InitializeListener; a handler left behind would be called
        // twice after the next setup.
        consumableView.SlotNumberChanged -= OrderChanged;
        consumableView.TryClear();
        isDroppedOnUIViews.Clear();
        isDroppedOnGameboardViews.Clear();
        Views.Clear(isNightViews, isBeingDraggedViews);
        (isSimulateNight, isFightPausedForShop) = (false, false);
    }
}
