using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether the player can pay the whole price, as gold, gems and stores change.</summary>
public sealed class AffordableCostsView
    : CostsView,
        ICurrentVillageStorageIncomeUniqueAnyStateListener,
        IPlayerCurrenciesContextStateListener,
        IGoldStateListener,
        IGemStateListener
{
    public BoolViews isAffordableViews = new();

    IListenerHandle? listener;

    protected override bool UpdateOnEqualValue => true;

    public override void Clear()
    {
        _Value = default;
        isAffordableViews.Clear();
    }

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        if (ViewContexts.Core.PlayerCurrenciesEntity is { } wallet)
        {
            listener?.ReplaceGoldStateListener(wallet.id, this);
            listener?.ReplaceGemStateListener(wallet.id, this);
        }
        Show();
    }

    public void GoldChanged(int newAmount) => Show();

    public void GoldRemoved() => Show();

    public void GemChanged(int newAmount) => Show();

    public void GemRemoved() => Show();

    public void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) => Show();

    public void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) => Show();

    protected override void Show() =>
        isAffordableViews.Value = Singletons.CurrenciesAndResourcesService?.CanAfford(RawValue) == true;

    protected override void OnEnable()
    {
        Show();
        ListenerHandles.Take(ref listener).AddCurrentVillageStorageIncomeUniqueAnyStateListener(this);
        listener.AddPlayerCurrenciesContextStateListener(this);
    }

    protected override void OnDisable() => ListenerHandles.Return(ref listener);
}
