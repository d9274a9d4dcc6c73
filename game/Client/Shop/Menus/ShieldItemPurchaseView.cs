/*
 * Shows one village shield in the purchase confirmation and follows its purchase to success or
 * refusal. The confirmation entity's state fills the views. Purchase then sets two listeners, one
 * for the shield command, which means success, and one for failed messages, which leads to a
 * cancel. Success removes both of them before it is signalled.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Action;
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ShieldItemPurchaseView
    : ItemPurchaseBaseView,
        IConfirmPurchaseShieldInfosStateListener,
        IPurchaseVillageShieldCommandGroupEventListener,
        IMessageFailGroupEventListener
{
    public StringViews TemplateId = new();

    // In seconds.
    public IntViews ShieldCooldown = new();
    /// <summary>
    /// In seconds too, like the cooldown.
    /// </summary>
    public IntViews ShieldDuration = new();
    public CostsViews CostsViews = new();

    public override Costs Price => CostsViews.Value;

    public override void InitializeListener(UIEntityId confirmation, IListenerHandle handle)
    {
        ClearViews();
        handle.ReplaceConfirmPurchaseShieldInfosStateListener(confirmation, this);
    }

    public override void ClearViews() =>
        Views.Clear(TemplateId, ShieldCooldown, ShieldDuration, CostsViews, HasEnoughCurrencyViews);

    public override void Purchase()
    {
        // Both listeners are in place before the start is signalled, so neither outcome can slip
        // past.
        listener?.ReplacePurchaseVillageShieldCommandGroupEventListener(this);
        ConnectCancelListener();
        PurchaseStartedViews.Trigger();
    }

    public void ConfirmPurchaseShieldInfosChanged(
        TemplateId newTemplateId,
        int newShieldCooldownSeconds,
        int newShieldDurationSeconds,
        Costs newCosts
    )
    {
        TemplateId.Value = newTemplateId.value;
        ShieldCooldown.Value = newShieldCooldownSeconds;
        ShieldDuration.Value = newShieldDurationSeconds;
        SetHasEnoughCurrency(CostsViews.Value = newCosts);
    }

    public void ConfirmPurchaseShieldInfosRemoved() { }

    public void PurchaseVillageShieldCommandAdded(
        CommandEntityId entityId,
        PurchaseVillageShieldCommandComponent component
    )
    {
        // Removed before success is signalled, so a later shield command or failed message does
        // not act on a purchase that is already done.
        listener?.TryRemovePurchaseVillageShieldCommandGroupEventListener();
        DisconnectCancelListener();
        PurchaseSuccessfulViews.Trigger();
    }

    public void PurchaseVillageShieldCommandRemoved(
        CommandEntityId entityId,
        PurchaseVillageShieldCommandComponent component
    ) { }

    // After a refusal there is nothing left to wait for.
    public void MessageFailAdded(ActionEntityId entityId)
    {
        // The listener hears of failed messages of other kinds as well. Only one that carries the
        // shield purchase cancels, so an unrelated failure leaves the confirmation alone.
        if (DioramaContexts.SharedInstance.Action.GetEntityWithId(entityId).HasPurchaseVillageShieldMessageAction)
            NewAction().IsCancelPurchaseItemAction = true;
    }

    public void MessageFailRemoved(ActionEntityId entityId) { }

    /// <summary>
    /// Here a cancel comes from a failed message, so connecting means listening to the group of
    /// failed messages.
    /// </summary>
    protected override void ConnectCancelListener() => listener?.ReplaceMessageFailGroupEventListener(this);

    protected override void DisconnectCancelListener() => listener?.TryRemoveMessageFailGroupEventListener();
}
