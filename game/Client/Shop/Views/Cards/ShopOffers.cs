/*
 * Runs the shop items bought through a confirmation, loot cases and shields, and the start of the
 * ad-free purchase. BuyThisLootCase in the common base raises a purchase action with the item's
 * type and the card itself, unless ItemPurchase reports one under way; the card is then told of
 * the result through OnSuccess or OnFailure. Shield cards are created by ShopShieldGroupStateView
 * and sorted by their order. A shield combines three inputs, its own data, the running cooldown
 * and the state of the village shield, and each change ends in ShowAvailability.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using IRemainingTimeUntilEndStateListener = Wrenfield.Dunmarrow.Diorama.Listener.UI.IRemainingTimeUntilEndStateListener;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Two tests are needed: the action counts from the moment it is raised, and the pop-up's info
/// covers the time in which the player is being asked.
/// </summary>
static class ItemPurchase
{
    /// <summary>Whether the shop asks about an item already, so that a second tap does nothing.</summary>
    public static bool IsUnderWay =>
        UI.HasConfirmPurchaseUIInfo
        || DioramaContexts.SharedInstance.Action.GetGroup(ActionMatcher.PurchaseItemAction).count > 0;
}

/// <summary>An item of the shop whose purchase is confirmed in a pop-up.</summary>
public abstract class PurchasableShopItemUI(ConfirmPurchaseItemType itemType) : UIEntityStateView, IPurchaseUI
{
    /// <summary>These triggers serve the card's own animations. A purchase fires only the other two.</summary>
    public TriggerViews buyLootCaseExecutedViews = new();
    public TriggerViews buyLootCaseResponseReceivedViews = new();
    public TriggerViews buyLootCaseCancelledViews = new();

    public void BuyThisLootCase()
    {
        // Hands over this card as the receiver of the result, which is what leads to OnSuccess and
        // OnFailure.
        if (!ItemPurchase.IsUnderWay)
            NewAction().AddPurchaseItemAction(RawValue, itemType, this);
    }

    public void OnSuccess() => buyLootCaseResponseReceivedViews.Trigger();

    public void OnFailure() => buyLootCaseCancelledViews.Trigger();
}

public sealed class ShopLootCaseUI()
    : PurchasableShopItemUI(ConfirmPurchaseItemType.LootCase),
        IShopLootCaseStateListener,
        IShopLootCasePicksStateListener,
        IShopLootCaseRarityStateListener,
        IShopLootCaseCostsStateListener,
        IShopLootCaseTierStateListener
{
    /// <summary>The template id of the reward in the crate.</summary>
    public StringViews templateIdViews = new();
    public StringViews shopLootCrateIdViews = new();
    public CostsViews costsViews = new();
    public StringViews rarityViews = new();
    public IntViews picksViews = new();
    public IntViews tierViews = new();
    public StringViews pictureViews = new();

    public void ShopLootCaseChanged(TemplateId newTemplateId)
    {
        shopLootCrateIdViews.Value = newTemplateId.value;
        // The entry names only the crate; the reward comes from the crate's balance values, and
        // its look completes the path, as "abc" gives "figure/loot/abc".
        var reward = Meta.Balance.GetShopLootCrate(newTemplateId).rewardTemplateId;
        templateIdViews.Value = reward.value;
        pictureViews.Value = $"figure/loot/{RewardItems.LookOf(Meta.Balance.GetReward(reward))}";
    }

    /// <summary>
    /// Keeps the last values until CleanUp. Of the removals in this class, only that of the tier
    /// clears its field.
    /// </summary>
    public void ShopLootCaseRemoved() { }

    public void ShopLootCasePicksChanged(int newValue) => picksViews.Value = newValue;

    public void ShopLootCasePicksRemoved() { }

    public void ShopLootCaseRarityChanged(RarityType newValue) => rarityViews.Value = newValue.ToString();

    public void ShopLootCaseRarityRemoved() { }

    public void ShopLootCaseCostsChanged(Costs newValue) => costsViews.Value = newValue;

    public void ShopLootCaseCostsRemoved() { }

    public void ShopLootCaseTierChanged(int newValue) => tierViews.Value = newValue;

    public void ShopLootCaseTierRemoved() => tierViews.Clear();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddShopLootCaseStateListener(identifier, this);
        listener.AddShopLootCasePicksStateListener(identifier, this);
        listener.AddShopLootCaseRarityStateListener(identifier, this);
        listener.AddShopLootCaseCostsStateListener(identifier, this);
        listener.AddShopLootCaseTierStateListener(identifier, this);
    }

    protected override void CleanUp() =>
        Views.Clear(
            templateIdViews,
            shopLootCrateIdViews,
            costsViews,
            rarityViews,
            picksViews,
            tierViews,
            pictureViews
        );
}

public sealed class ShopShieldGroupStateView : UIEntityGroupStateView<ShopShieldUI>, IShopShieldEventListener
{
    public Transform? itemParent;

    protected override Transform UseAsParent => itemParent ?? base.UseAsParent;

    public void ShopShieldAddedOrRemoved(ICollection<UIEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ShopShield;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddShopShieldEventListener(this);

    /// <summary>
    /// Sorts after setup, since the order that CompareTo reads is filled in only when the shield's
    /// data has arrived.
    /// </summary>
    protected override void AdjustStateViewAfterSetup(ShopShieldUI go) => SiblingOrder.Sort(go, go.Transform);
}

public sealed class ShopShieldUI()
    : PurchasableShopItemUI(ConfirmPurchaseItemType.Shield),
        ISortedView<ShopShieldUI>,
        IShopShieldStateListener,
        IRemainingTimeUntilEndStateListener,
        IVillageShieldUniqueAnyStateListener,
        Listener.Meta.IEndedStateListener
{
    public StringViews templateId = new();
    public CostsViews costs = new();

    /// <summary>The cooldown in seconds: what is left of it while it runs, else its whole length.</summary>
    public IntViews cooldown = new();
    public IntViews duration = new();

    /// <summary>Whether the cooldown runs.</summary>
    public BoolViews active = new();

    /// <summary>
    /// Whether the shield is a guard, which can only be bought once the village's shield has ended.
    /// </summary>
    public BoolViews isGuard = new();
    public BoolViews canBePurchased = new();

    /// <summary>Whether the shield can be bought and no cooldown runs.</summary>
    public BoolViews isAvailableViews = new();

    /// <summary>The text key of the reason why the shield can't be bought.</summary>
    public StringViews reasonViews = new();

    int order;
    /// <summary>
    /// The whole cooldown in seconds, shown while none is running.
    /// </summary>
    int maxCooldown;
    /// <summary>
    /// What is left of the running cooldown; 0 or less means that none runs.
    /// </summary>
    long secondsLeft;
    /// <summary>
    /// Whether the village's shield has ended. It starts as false, so a guard can't be bought until
    /// an ended shield has been seen.
    /// </summary>
    bool shieldEnded;

    /// <summary>
    /// Gives the cooldown as the reason first, in the same order of precedence as reasonViews.
    /// </summary>
    public void OnRefused() => RefusalReason.Tell(active.Value ? "ShieldOnCooldown" : "GuardAfterShield");

    int ISortedView<ShopShieldUI>.CompareTo(ShopShieldUI other) => order.CompareTo(other.order);

    public void ShopShieldChanged(
        TemplateId newTemplateId,
        Costs newCosts,
        int newCooldownSeconds,
        int newDurationSeconds,
        int newOrder
    )
    {
        (maxCooldown, order) = (newCooldownSeconds, newOrder);
        templateId.Value = newTemplateId.value;
        costs.Value = newCosts;
        duration.Value = newDurationSeconds;
        // Must be set before ShowAvailability, which reads it to decide whether the village's
        // shield matters.
        isGuard.Value = Singletons.BalanceValuesProvider.GetShield(newTemplateId).onlyGuard;
        ShowAvailability();
    }

    public void ShopShieldRemoved()
    {
        // Clears isGuard before the availability is worked out again, so the old guard rule no
        // longer applies.
        Views.Clear(templateId, duration, costs, isGuard);
        maxCooldown = 0;
        ShowAvailability();
    }

    /// <summary>
    /// The value is used as the number of seconds left, not as a point in time, whatever its name
    /// suggests.
    /// </summary>
    public void RemainingTimeUntilEndChanged(long newUtcSeconds)
    {
        secondsLeft = newUtcSeconds;
        ShowAvailability();
    }

    public void RemainingTimeUntilEndRemoved() => RemainingTimeUntilEndChanged(0);

    public void VillageShieldChanged(MetaEntityId entityId, long newShieldEndUtcSeconds)
    {
        // Follows the entity that now holds the village shield; replacing avoids a second
        // subscription when the shield changes again.
        listener?.ReplaceEndedStateListener(entityId, this);
        // Takes over the current state straight away instead of waiting for the next change. A
        // missing entity counts as not ended.
        IsEndedChanged(Meta.TryGetEntityWithId(entityId)?.IsEnded == true);
    }

    public void VillageShieldRemoved(MetaEntityId entityId) { }

    public void IsEndedChanged(bool newValue)
    {
        shieldEnded = newValue;
        ShowAvailability();
    }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddShopShieldStateListener(identifier, this);
        listener.AddRemainingTimeUntilEndStateListener(identifier, this);
        // Needs no identifier, because the village shield isn't part of this card's entry.
        listener.AddVillageShieldUniqueAnyStateListener(this);
    }

    /// <summary>
    /// The two inputs are reset along with the published values, or a reused card would judge its
    /// next shield by the old cooldown and village shield.
    /// </summary>
    protected override void CleanUp()
    {
        (shieldEnded, secondsLeft) = (false, 0);
        Views.Clear(
            templateId,
            costs,
            cooldown,
            duration,
            active,
            isGuard,
            canBePurchased,
            isAvailableViews,
            reasonViews
        );
    }

    /// <summary>
    /// Derives the published state from the stored inputs. A guard with a cooldown of 3600, none
    /// running and the village shield not ended shows 3600, can't be bought and gives
    /// Label_GuardAfterShield. With 90 seconds left it shows 90, and Label_ShieldBought takes
    /// precedence.
    /// </summary>
    void ShowAvailability()
    {
        active.Value = secondsLeft > 0;
        // The seconds are a long but the view takes an int, so larger values stop at int.MaxValue
        // instead of wrapping round to a negative number.
        cooldown.Value = secondsLeft > 0 ? int.CreateSaturating(secondsLeft) : maxCooldown;
        canBePurchased.Value = shieldEnded || !isGuard.Value;
        // Uses the two values published just above, so it has to come after them.
        isAvailableViews.Value = canBePurchased.Value && !active.Value;
        reasonViews.Value =
            active.Value ? "Label_ShieldBought"
            : canBePurchased.Value ? ""
            : "Label_GuardAfterShield";
    }
}

public sealed class AdFreeModePopupUI : DioramaBehaviour
{
    public void OpenAdFreeModeView()
    {
        // A good must be both active and marked as ad-free. If several match, the first of the
        // group is bought; if none does, only a warning is logged.
        var goods = DioramaContexts.SharedInstance.IAP.GetGroup(
            IAPMatcher.AllOf(IAPMatcher.IAPGoodActive, IAPMatcher.IAPGoodAdFreeMode)
        );
        if (goods.FirstOrDefault() is { } good)
            NewAction().AddStartBuyIAPGoodAction(good.IAPGoodProductId.Value);
        else
            Log.Warning("The store offers no ad-free mode.");
    }
}
