/*
 * Mirrors the kind, amount and maximum of one consumable into bound views for a list item. A
 * subclass calls ShowStock with the entity to follow, the listener then reports through the
 * Changed methods, and ClearStock ends that and blanks the three views. ShowKind is the hook for a
 * subclass that needs the kind for more than its text.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An item of a list that shows the kind and the stock of one consumable.</summary>
public abstract class ConsumableStockUI<TObjectUI>
    : UISortedEntityStateView<TObjectUI>,
        IConsumableStateListener,
        IConsumableAmountStateListener,
        IConsumableMaxAmountStateListener
    where TObjectUI : class
{
    protected StringViews Kind { get; } = new();
    protected IntViews Amount { get; } = new();
    protected IntViews MaxAmount { get; } = new();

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
    ) => ShowKind(newConsumableType);

    /// <summary>
    /// Does nothing here, so the last kind stays on show until ClearStock or an override blanks it.
    /// </summary>
    public virtual void ConsumableRemoved() { }

    public virtual void ConsumableAmountChanged(int newValue) => Amount.Value = newValue;

    public virtual void ConsumableAmountRemoved() { }

    public void ConsumableMaxAmountChanged(int newValue) => MaxAmount.Value = newValue;

    public virtual void ConsumableMaxAmountRemoved() { }

    protected virtual void ShowKind(ConsumableClass kind) => Kind.Value = kind.ToString();

    protected void ShowStock(CoreEntityId consumable)
    {
        // Replace rather than Add, because ShowStock can run again for another entity while this
        // item still follows the former one. Without a listener, nothing is subscribed and the
        // views keep their values.
        listener?.ReplaceConsumableStateListener(consumable, this);
        listener?.ReplaceConsumableAmountStateListener(consumable, this);
        listener?.ReplaceConsumableMaxAmountStateListener(consumable, this);
    }

    protected void ClearStock()
    {
        listener?.TryRemoveConsumableStateListener();
        listener?.TryRemoveConsumableAmountStateListener();
        listener?.TryRemoveConsumableMaxAmountStateListener();
        // The views are cleared only after the listeners are gone, so a later change of the old
        // entity does not fill them again.
        Views.Clear(Kind, Amount, MaxAmount);
    }
}
