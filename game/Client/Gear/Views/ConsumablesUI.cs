/*
 * Groups the ConsumableUI views of the entities that the matcher picks, and decides whether the
 * gold is visible. Added and removed entities go straight to the base class. The purchasable flag
 * and the defeat state both lead to ShowGold, which works out the answer afresh each time.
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
    /// Reads both conditions from the contexts and not from the callback arguments, so it does not
    /// matter which one changed. After a defeat the gold stays visible even when the purchasable
    /// flag turns false.
    /// </summary>
    void ShowGold() => isGoldVisibleViews.Value = Core.HasDefeat || UI.IsAnyConsumableEmptyAndPurchasable;
}
