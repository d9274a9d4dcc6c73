/*
 * Holds two popups that confirm paying to skip a wait. The clan project popup is driven by
 * listeners: costs, project and the player's gems and gold arrive as state changes, and each
 * change of costs or currency runs ShowAffordable. The survivor popup takes all it shows from its
 * arguments once, in Init, and leaves the rush itself to its button. In the first, Init takes the
 * listener handle and CleanUp returns it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RushClanProjectBuildPhase_PopUp
    : UIMenu<RushClanProjectBuildPhase_PopUpArgs>,
        ICostsForRushClanProjectBuildPhaseInfoContextStateListener,
        IRushClanProjectBuildPhaseInfoContextStateListener,
        IPlayerCurrenciesContextStateListener,
        IGemStateListener,
        IGoldStateListener,
        IUIMenuActiveStateListener
{
    public CostsViews requiredCurrencyViews = new();
    public BoolViews hasEnoughCurrencyViews = new();
    public StringViews clanProjectTemplateId = new();

    /// <summary>
    /// Taken in Init and returned in CleanUp. The currency callbacks add to the same handle, so one
    /// return covers them too.
    /// </summary>
    IListenerHandle? listener;

    public override void Init(RushClanProjectBuildPhase_PopUpArgs args)
    {
        // Take fills the field through the ref, which is why the lines below can use it directly.
        ListenerHandles.Take(ref listener).AddCostsForRushClanProjectBuildPhaseInfoContextStateListener(this);
        listener.AddPlayerCurrenciesContextStateListener(this);
        listener.AddRushClanProjectBuildPhaseInfoContextStateListener(this);
        listener.AddUIMenuActiveStateListener(UI.RushClanProjectBuildPhase_PopUpEntity!.id, this);
    }

    public override void GoBack() => OnCancelClicked();

    public void OnConfirmClicked() => NewAction().IsConfirmRushClanProjectBuildPhaseAction = true;

    public void OnCancelClicked() => NewAction().IsCancelRushClanProjectBuildPhaseAction = true;

    public void OpenShop()
    {
        Singletons.MenuService.OpenShopMenuAsChildOf(
            GetMenuConfigForThisMenu(),
            CoreEntityId.Empty,
            OpenMenuWithChildFlags.UnloadParentUntilParentActive
        );
        NewAction().AddSelectShopMenuCategoryAction(ShopMenuCategoryItemType.Treasure);
        // Keeps the chat menu hidden while the shop is open. IsUIMenuActiveChanged clears the flag
        // when this popup is active again.
        UI.ClanChatMenuEntity?.IsUIMenuHideUntilActive = true;
    }

    public void CostsForRushClanProjectBuildPhaseInfoChanged(Costs newRemainingCosts)
    {
        // Stored first, because ShowAffordable reads the costs back from this view.
        requiredCurrencyViews.Value = newRemainingCosts;
        ShowAffordable();
    }

    public void CostsForRushClanProjectBuildPhaseInfoRemoved() => requiredCurrencyViews.Clear();

    public void RushClanProjectBuildPhaseInfoChanged(
        TemplateId newClanProjectTemplateId,
        ActionEntityId newDisabledActionEntityId
    ) => clanProjectTemplateId.Value = newClanProjectTemplateId.value;

    public void RushClanProjectBuildPhaseInfoRemoved() => clanProjectTemplateId.Clear();

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        // The flag's value is not used. The entity itself is looked up, and without one there is
        // nothing to subscribe to.
        if (Core.PlayerCurrenciesEntity is not { } purse)
            return;

        // Gems and gold live on the currencies entity, so these listeners can only be set once it
        // is known. Replacing instead of adding suits a callback that can run more than once.
        listener?.ReplaceGemStateListener(purse.id, this);
        listener?.ReplaceGoldStateListener(purse.id, this);
    }

    /// <summary>
    /// The amount is ignored here and in the next three callbacks, as the service checks the whole
    /// price anew. With a price of 50 gems, a change from 40 to 60 turns the flag from false to
    /// true.
    /// </summary>
    public void GemChanged(int newAmount) => ShowAffordable();

    public void GemRemoved() => ShowAffordable();

    public void GoldChanged(int newAmount) => ShowAffordable();

    public void GoldRemoved() => ShowAffordable();

    public void IsUIMenuActiveChanged(bool newValue)
    {
        if (newValue)
            UI.ClanChatMenuEntity?.IsUIMenuHideUntilActive = false;
    }

    protected override void CleanUp() => ListenerHandles.Return(ref listener);

    void ShowAffordable() =>
        hasEnoughCurrencyViews.Value = Singletons.CurrenciesAndResourcesService.CanAfford(requiredCurrencyViews.Value);
}

/// <summary>
/// Shows the costs and the survivor of a level-up rush.
/// </summary>
public sealed class ConfirmRushLevelUpSurvivorPopup : TitledMenu<ConfirmRushLevelUpSurvivorPopupArgs>
{
    public CostsViews RequiredCurrencyViews = new();
    public BoolViews HasEnoughCurrencyViews = new();
    public StringViews SurvivorTypeIdViews = new();
    public LevelUpSurvivorButton rushLevelUpSurvivorButton = new();

    public override void Init(ConfirmRushLevelUpSurvivorPopupArgs args)
    {
        base.Init(args);
        RequiredCurrencyViews.Value = args.rushCosts;
        // Worked out once when the popup opens, from the same costs that are shown.
        HasEnoughCurrencyViews.Value = Singletons.CurrenciesAndResourcesService.CanAfford(args.rushCosts);
        SurvivorTypeIdViews.Value = args.survivorTemplateId.value;
        // An empty template id leaves the button as it was, since there is no survivor to refresh
        // it for.
        if (!args.survivorTemplateId.IsEmpty())
            rushLevelUpSurvivorButton.Refresh(args.survivorTemplateId, true, false);
    }

    public void OnRushClicked() => rushLevelUpSurvivorButton.Click();
}
