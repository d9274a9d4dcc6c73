using Wrenfield.Dunmarrow.Diorama.Listener.Action;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An action for which the player lacks goods. Its costs are the gold that buys them.</summary>
public sealed class ConfirmableResourcesCostsActionView : ConfirmableCostsViewBase, IResourcesCostsActionStateListener
{
    public IncomeViews missing = new();

    public override void Cancel() => NewAction().AddCancelBuyResourcesAction(RawValue);

    public void ResourcesCostsActionChanged(ResourceConfig newValue)
    {
        var wallet = Singletons.CurrenciesAndResourcesService;
        var lacking = wallet.GetRequired(newValue);
        missing.Value = new() { resource = lacking };
        costs.Value = new(wallet.CalculateRequiredCurrencyForResources(Meta, lacking));
    }

    public void ResourcesCostsActionRemoved() => Views.Clear(missing, costs);

    protected override void InitializeListener(ActionEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddResourcesCostsActionStateListener(identifier, this);
    }
}
