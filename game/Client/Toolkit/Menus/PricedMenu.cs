using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A menu that asks for a price, and follows the player's gold and gems to say whether he can pay it.</summary>
public abstract class PricedMenu<TArgs>
    : UIMenu<TArgs>,
        IPlayerCurrenciesContextStateListener,
        IGemStateListener,
        IGoldStateListener
{
    public CostsViews requiredCurrencyViews = new();
    public BoolViews hasEnoughCurrencyViews = new();

    IListenerHandle? listener;

    public sealed override void Init(TArgs args)
    {
        var handle = ListenerHandles.Take(ref listener);
        handle.AddPlayerCurrenciesContextStateListener(this);
        InitializeListener(handle);
    }

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        if (Core.PlayerCurrenciesEntity is not { } purse)
            return;

        listener?.ReplaceGemStateListener(purse.id, this);
        listener?.ReplaceGoldStateListener(purse.id, this);
    }

    public void GemChanged(int newAmount) => CheckHasEnoughCurrency();

    public void GemRemoved() => CheckHasEnoughCurrency();

    public void GoldChanged(int newAmount) => CheckHasEnoughCurrency();

    public void GoldRemoved() => CheckHasEnoughCurrency();

    public virtual void CheckHasEnoughCurrency() =>
        hasEnoughCurrencyViews.Value = Singletons.CurrenciesAndResourcesService.CanAfford(requiredCurrencyViews.Value);

    /// <summary>
    /// Registers listeners for what the price depends on, and for all else that the menu shows.
    /// </summary>
    protected abstract void InitializeListener(IListenerHandle listener);

    protected void ShowPrice(Costs price)
    {
        requiredCurrencyViews.Value = price;
        CheckHasEnoughCurrency();
    }

    protected override void CleanUp() => ListenerHandles.Return(ref listener);
}
