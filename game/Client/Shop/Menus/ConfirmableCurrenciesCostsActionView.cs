/*
 * Shows the gold or gem price of a waiting action and lets the player call it off. The base's
 * InitializeListener must run first, since it writes the default dialogue id. A confirmation
 * template reported later then replaces that default in the same view.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Action;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ConfirmableCurrenciesCostsActionView
    : ConfirmableCostsViewBase,
        ICurrenciesCostsActionStateListener,
        IRequiresConfirmationStateListener
{
    public StringViews currencyType = new();

    public override void Cancel() => NewAction().AddCancelBuyCurrenciesAction(RawValue);

    public void CurrenciesCostsActionChanged(CurrencyConfig newValue)
    {
        costs.Value = new(newValue);
        // Gems with no gold give "Gem"; 5 gems and 10 gold, or none of either, give "Gold".
        currencyType.Value = newValue is { gem: > 0, gold: 0 } ? "Gem" : "Gold";
    }

    public void CurrenciesCostsActionRemoved() => Views.Clear(costs, currencyType);

    public void RequiresConfirmationChanged(string newConfirmationTemplateId) =>
        DialogueIdChanged(newConfirmationTemplateId);

    public void RequiresConfirmationRemoved() => DialogueIdRemoved();

    protected override void InitializeListener(ActionEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddCurrenciesCostsActionStateListener(identifier, this);
        listener.AddRequiresConfirmationStateListener(identifier, this);
    }
}
