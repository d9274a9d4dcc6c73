/*
 * Mirrors the state of one consumable entity into bound views and derives from them whether it can
 * be used. Listener callbacks store raw values, and changes of cooldown, amount, price, purse or
 * purchasability end in ShowWhetherUsable, which works from what is stored so far, so the
 * callbacks may come in any order. The properties read the same views back, and the button asks
 * them whether and why to refuse. Selection differs: it is read from the core entity and changed
 * through a command.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Stock, cooldown and price of one consumable, and whether it can be thrown now.</summary>
public sealed class ConsumableView
    : CoreEntityStateView,
        ICurrentCooldownStateListener,
        IConsumableStateListener,
        ITotalCooldownStateListener,
        ISelectedStateListener,
        IConsumableAmountStateListener,
        IConsumableMaxAmountStateListener,
        IConsumableEquippedInSlotStateListener,
        IConsumableSlotStateListener,
        IPurchasableStateListener,
        ICostsStateListener,
        IConsumableTemplateStateListener
{
    public StringViews consumableTypeIdViews = new();
    public FloatViews cooldownViews = new();
    public FloatViews totalCooldownViews = new();
    public FloatViews cooldownProgressViews = new();
    public BoolViews hasCooldownViews = new();
    public TriggerViews isCooldownFinishViews = new();
    public BoolViews isSelectedViews = new();
    public CostsViews nightBuyCostsViews = new();
    public BoolViews affordableViews = new();
    public BoolViews purchasableViews = new();
    public BoolViews usableViews = new();
    public IntViews consumableAmountViews = new();
    public IntViews consumableMaxAmountViews = new();
    public BoolViews hasEnoughAmountViews = new();
    public IntViews slotNumberViews = new();

    public event Action<int>? SlotNumberChanged;

    public TemplateId ConsumableTemplateId { get; private set; }
    public bool HasCooldown => hasCooldownViews.Value;
    /// <summary>
    /// Asks the entity itself and not isSelectedViews; an entity that can't be found counts as not
    /// selected.
    /// </summary>
    public bool IsSelected => Core.TryGetEntityWithId(RawValue)?.IsSelected == true;
    /// <summary>
    /// An empty stock is still usable if more can be bought at once: amount 0, purchasable and
    /// affordable give true. A cooldown overrules both ways.
    /// </summary>
    public bool IsUsable =>
        !HasCooldown && (hasEnoughAmountViews.Value || (purchasableViews.Value && affordableViews.Value));

    /// <summary>Whether the gold is missing to buy more of an empty stock.</summary>
    public bool LacksGold =>
        IsTooExpensive && !Singletons.CurrenciesAndResourcesService.CanAfford(nightBuyCostsViews.Value.currency);

    /// <summary>Whether there is gold enough to buy more of an empty stock, but no ammunition.</summary>
    public bool LacksAmmo => IsTooExpensive && !LacksGold;

    /// <summary>Whether the stock is empty and nobody sells more, as during the first quests.</summary>
    public bool IsSoldOut => !HasCooldown && !hasEnoughAmountViews.Value && !purchasableViews.Value;

    /// <summary>
    /// Affordable means the whole price, currency and the rest. LacksGold then tests the currency
    /// part alone and LacksAmmo takes what remains, so where both are short, LacksGold is true and
    /// LacksAmmo false.
    /// </summary>
    bool IsTooExpensive =>
        !HasCooldown && !hasEnoughAmountViews.Value && purchasableViews.Value && !affordableViews.Value;

    public void SelectConsumable()
    {
        // During a cooldown no command is sent, so the present selection stays as it is.
        if (!HasCooldown)
            NewCommand().AddSelectConsumableCommand(RawValue);
    }

    /// <summary>
    /// Sends the same command with the empty id, and unlike selecting it works during a cooldown
    /// too.
    /// </summary>
    public void DeselectConsumable() => NewCommand().AddSelectConsumableCommand(CoreEntityId.Empty);

    public void UpdateConsumableUIOrder(int slotNumber) => SlotNumberChanged?.Invoke(slotNumber);

    public void CurrentCooldownChanged(int newValue) =>
        ShowCooldown(Singletons.TickTimeConverter.GetTimeForTicks(newValue));

    public void CurrentCooldownRemoved()
    {
        // The views are brought up to date before the trigger fires, so whoever answers it already
        // finds the cooldown at 0.
        ShowCooldown(0);
        isCooldownFinishViews.Trigger();
    }

    public void TotalCooldownChanged(float newValue)
    {
        // The total comes as a float but the converter is given whole ticks, so it is rounded
        // first.
        totalCooldownViews.Value = Singletons.TickTimeConverter.GetTimeForTicks((long)MathF.Round(newValue));
        // The progress depends on the total, so it is worked out again from the time already
        // shown.
        ShowCooldown(cooldownViews.Value);
    }

    public void TotalCooldownRemoved() => TotalCooldownChanged(0);

    public void ConsumableChanged(
        ConsumableClass newConsumableType,
        TemplateId newFirstConsumableTemplateId,
        PriorityType newBaitPriorityType,
        int newCooldown,
        int newDuration,
        float newInitialDamage,
        DamageTargetType newInitialDamageTargetType,
        float newRadius,
        float newTickDamage,
        DamageTargetType newTickDamageTargetType,
        int newTickInterval,
        TemplateId newProjectileTemplateId,
        string newResourcePath,
        bool newCanDamageFlying,
        int newLevel
    ) => consumableTypeIdViews.Value = newConsumableType.ToString();

    public void ConsumableRemoved() => consumableTypeIdViews.Value = "";

    public void ConsumableTemplateChanged(TemplateId newTemplateId) => ConsumableTemplateId = newTemplateId;

    public void ConsumableTemplateRemoved() => ConsumableTemplateId = TemplateId.Empty;

    public void IsSelectedChanged(bool newValue) => isSelectedViews.Value = newValue;

    public void ConsumableAmountChanged(int newValue)
    {
        consumableAmountViews.Value = newValue;
        // Any amount above 0 counts as enough, since this only decides whether a throw can come
        // from the stock.
        ShowCondition(hasEnoughAmountViews, newValue > 0);
    }

    public void ConsumableAmountRemoved() { }

    public void ConsumableMaxAmountChanged(int newValue) => consumableMaxAmountViews.Value = newValue;

    public void ConsumableMaxAmountRemoved() { }

    public void IsPurchasableChanged(bool newValue) => ShowCondition(purchasableViews, newValue);

    public void CostsChanged(Costs newValue)
    {
        nightBuyCostsViews.Value = newValue;
        // The price must be stored first, because the check reads it from the view. That lets a
        // change of the purse use the same check without a price at hand.
        ShowWhetherAffordable();
    }

    public void CostsRemoved() => CostsChanged(Costs.Empty);

    /// <summary>
    /// The slot number sits on the slot's entity and not on the consumable's, so a second listener
    /// follows whichever slot the consumable is equipped in.
    /// </summary>
    public void ConsumableEquippedInSlotChanged(CoreEntityId newValue) =>
        listener?.ReplaceConsumableSlotStateListener(newValue, this);

    public void ConsumableEquippedInSlotRemoved() => listener?.TryRemoveConsumableSlotStateListener();

    public void ConsumableSlotChanged(ConsumableSlotId newValue)
    {
        slotNumberViews.Value = newValue.value;
        UpdateConsumableUIOrder(newValue.value);
    }

    /// <summary>
    /// Passes the default id through the normal change, so that the button is sorted anew and
    /// doesn't keep the order of the slot it left.
    /// </summary>
    public void ConsumableSlotRemoved() => ConsumableSlotChanged(default);

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddCurrentCooldownStateListener(identifier, this);
        listener.AddConsumableStateListener(identifier, this);
        listener.AddSelectedStateListener(identifier, this);
        listener.AddTotalCooldownStateListener(identifier, this);
        listener.AddConsumableAmountStateListener(identifier, this);
        listener.AddConsumableMaxAmountStateListener(identifier, this);
        listener.AddConsumableEquippedInSlotStateListener(identifier, this);
        listener.AddCostsStateListener(identifier, this);
        // The purse can change without any change to this entity. Without this watch,
        // affordableViews would keep the answer for an older balance.
        new PurseWatch(ShowWhetherAffordable).ListenOn(listener);
        listener.AddPurchasableStateListener(identifier, this);
        listener.AddConsumableTemplateStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        isCooldownFinishViews.Clear();
        ConsumableTemplateId = TemplateId.Empty;
        Views.Clear(
            consumableTypeIdViews,
            cooldownViews,
            cooldownProgressViews,
            hasCooldownViews,
            isSelectedViews,
            affordableViews,
            purchasableViews,
            usableViews,
            hasEnoughAmountViews
        );
    }

    void ShowCooldown(float seconds)
    {
        cooldownViews.Value = seconds;
        // Runs from 0 to 1 as the time goes down: with 2 of 8 seconds left it is 1 - 0.25 = 0.75.
        // Without a total it is 0, which also avoids a division by zero.
        cooldownProgressViews.Value = totalCooldownViews.Value > 0 ? 1 - seconds / totalCooldownViews.Value : 0;
        ShowWhetherUsable();
    }

    void ShowWhetherAffordable() =>
        ShowCondition(affordableViews, Singletons.CurrenciesAndResourcesService.CanAfford(nightBuyCostsViews.Value));

    /// <summary>
    /// Amount, price and purchasability are set through here, so that the usable view can't lag
    /// behind one of them.
    /// </summary>
    void ShowCondition(BoolViews condition, bool value)
    {
        condition.Value = value;
        ShowWhetherUsable();
    }

    // The last of an empty stock has nothing to count down to.
    void ShowWhetherUsable()
    {
        // Must be set before usableViews, since IsUsable reads it. With 3 seconds left, amount 0
        // and nothing for sale it is false, so the consumable counts as sold out and not as
        // cooling down; once it becomes purchasable, the same 3 seconds count again.
        hasCooldownViews.Value = cooldownViews.Value > 0 && (hasEnoughAmountViews.Value || purchasableViews.Value);
        usableViews.Value = IsUsable;
    }
}
