/*
 * Shows one shield card and works out whether the shield can be bought. Three sources feed it: the
 * shield's own data, the time left on its cooldown, and whether the village's shield has ended.
 * Each handler stores its part and then calls ShowAvailability, which derives the remaining views
 * from all the stored parts, so the events may arrive in any order.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using IRemainingTimeUntilEndStateListener = Wrenfield.Dunmarrow.Diorama.Listener.UI.IRemainingTimeUntilEndStateListener;

namespace Wrenfield.Dunmarrow.Diorama;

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
    int maxCooldown;
    long secondsLeft;
    bool shieldEnded;

    /// <summary>
    /// The cooldown is named first, even if the guard rule blocks the purchase as well. With no
    /// cooldown running, that rule is the only other thing that makes isAvailableViews false.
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
        // Has to be set before ShowAvailability, which reads it to decide canBePurchased.
        isGuard.Value = Singletons.BalanceValuesProvider.GetShield(newTemplateId).onlyGuard;
        ShowAvailability();
    }

    public void ShopShieldRemoved()
    {
        Views.Clear(templateId, duration, costs, isGuard);
        maxCooldown = 0;
        ShowAvailability();
    }

    public void RemainingTimeUntilEndChanged(long newUtcSeconds)
    {
        secondsLeft = newUtcSeconds;
        ShowAvailability();
    }

    /// <summary>
    /// Zero ends the cooldown: active turns false and cooldown goes back to showing maxCooldown.
    /// </summary>
    public void RemainingTimeUntilEndRemoved() => RemainingTimeUntilEndChanged(0);

    public void VillageShieldChanged(MetaEntityId entityId, long newShieldEndUtcSeconds)
    {
        listener?.ReplaceEndedStateListener(entityId, this);
        // Reads the flag at once instead of waiting for an event. A missing or still running
        // shield gives false, which overwrites a true left by the shield before it.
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
        listener.AddVillageShieldUniqueAnyStateListener(this);
    }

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
    /// Example: a guard with secondsLeft 0, maxCooldown 3600 and shieldEnded false shows a cooldown
    /// of 3600, isn't available and gives Label_GuardAfterShield. Once shieldEnded is true, it is
    /// available and the reason is empty.
    /// </summary>
    void ShowAvailability()
    {
        active.Value = secondsLeft > 0;
        // Saturating keeps a value too large for an int at int.MaxValue, where a plain cast could
        // turn it negative.
        cooldown.Value = secondsLeft > 0 ? int.CreateSaturating(secondsLeft) : maxCooldown;
        canBePurchased.Value = shieldEnded || !isGuard.Value;
        isAvailableViews.Value = canBePurchased.Value && !active.Value;
        reasonViews.Value =
            active.Value ? "Label_ShieldBought"
            : canBePurchased.Value ? ""
            : "Label_GuardAfterShield";
    }
}
