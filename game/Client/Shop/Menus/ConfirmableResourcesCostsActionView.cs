using Wrenfield.Dunmarrow.Diorama.Listener.Action;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// An action for which the player lacks resources. Its costs are all the gold and gems that will be taken: those that buy the
/// resources, and those that the action costs anyway.
/// </summary>
public sealed class ConfirmableResourcesCostsActionView
    : ConfirmableCostsViewBase,
        IResourcesCostsActionStateListener,
        ICurrenciesCostsActionStateListener
{
    public IncomeViews missing = new();

    /// <summary>The part of the gold that the action would cost even with full stores.</summary>
    public IntViews ownGold = new();

    Costs price;

    public override void Cancel() => NewAction().AddCancelBuyResourcesAction(RawValue);

    public void ResourcesCostsActionChanged(ResourceConfig newValue) => Show(new(price.currency, newValue));

    public void ResourcesCostsActionRemoved() => Show(new(price.currency));

    public void CurrenciesCostsActionChanged(CurrencyConfig newValue) => Show(new(newValue, price.resource));

    public void CurrenciesCostsActionRemoved() => Show(new(price.resource));

    protected override void InitializeListener(ActionEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddResourcesCostsActionStateListener(identifier, this);
        listener.AddCurrenciesCostsActionStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        price = Costs.Empty;
        Views.Clear(missing, ownGold);
    }

    void Show(Costs newPrice)
    {
        price = newPrice;
        var wallet = Singletons.CurrenciesAndResourcesService;
        missing.Value = new() { resource = wallet.GetRequired(price.resource) };
        costs.Value = new(wallet.GetBuyResourcesCosts(Meta, price).currency);
        ownGold.Value = price.currency.gold;
    }
}
