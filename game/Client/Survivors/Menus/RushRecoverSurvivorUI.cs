using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Asks whether a survivor shall get well at once, and at what price.</summary>
public sealed class RushRecoverSurvivorUI
    : UIMenu<SurvivorRushRecover_PopUpArgs>,
        ICostsForRushRecoverSurvivorInfoContextStateListener,
        IRushRecoverSurvivorInfoContextStateListener,
        IPlayerCurrenciesContextStateListener,
        IGemStateListener,
        IGoldStateListener
{
    public CostsViews requiredCurrencyViews = new();
    public BoolViews hasEnoughCurrencyViews = new();
    public StringViews survivorTypeIdViews = new();

    IListenerHandle? listener;

    public override void Init(SurvivorRushRecover_PopUpArgs args)
    {
        ListenerHandles.Take(ref listener).AddCostsForRushRecoverSurvivorInfoContextStateListener(this);
        listener.AddPlayerCurrenciesContextStateListener(this);
        listener.AddRushRecoverSurvivorInfoContextStateListener(this);
    }

    public override void GoBack() => OnCancelRushRecoverClick();

    public void OnConfirmRushRecoverClick() => NewAction().IsConfirmRushRecoverSurvivorAction = true;

    public void OnCancelRushRecoverClick() => NewAction().IsCancelRushRecoverSurvivorAction = true;

    public void DebugCloseMenu() => CloseMenu();

    public void CostsForRushRecoverSurvivorInfoChanged(Costs newRemainingCosts)
    {
        requiredCurrencyViews.Value = newRemainingCosts;
        ShowAffordable();
    }

    public void CostsForRushRecoverSurvivorInfoRemoved() { }

    public void RushRecoverSurvivorInfoChanged(
        TemplateId newSurvivorTemplateId,
        ActionEntityId newDisabledActionEntityId
    ) => survivorTypeIdViews.Value = newSurvivorTemplateId.value;

    public void RushRecoverSurvivorInfoRemoved() => survivorTypeIdViews.Clear();

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        if (Core.PlayerCurrenciesEntity is not { } purse)
            return;

        listener?.ReplaceGemStateListener(purse.id, this);
        listener?.ReplaceGoldStateListener(purse.id, this);
    }

    public void GemChanged(int newAmount) => ShowAffordable();

    public void GemRemoved() => ShowAffordable();

    public void GoldChanged(int newAmount) => ShowAffordable();

    public void GoldRemoved() => ShowAffordable();

    protected override void CleanUp() => ListenerHandles.Return(ref listener);

    void ShowAffordable() =>
        hasEnoughCurrencyViews.Value = Singletons.CurrenciesAndResourcesService.CanAfford(requiredCurrencyViews.Value);
}
