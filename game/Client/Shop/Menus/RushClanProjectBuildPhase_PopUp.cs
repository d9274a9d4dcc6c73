/*
 * Asks the player to confirm or cancel rushing a clan project's build phase, and offers a way to
 * the shop. The state listeners fill in the price and the project, while the buttons only create
 * actions for other systems to carry out. OpenShop hides the clan chat menu, and
 * IsUIMenuActiveChanged lifts that again when this popup becomes active.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RushClanProjectBuildPhase_PopUp
    : PricedMenu<RushClanProjectBuildPhase_PopUpArgs>,
        ICostsForRushClanProjectBuildPhaseInfoContextStateListener,
        IRushClanProjectBuildPhaseInfoContextStateListener,
        IUIMenuActiveStateListener
{
    public StringViews clanProjectTemplateId = new();

    /// <summary>
    /// Going back counts as a cancel, so both ways out create the same action.
    /// </summary>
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
        // Paired with IsUIMenuActiveChanged, which resets the flag. Without a clan chat menu the
        // assignment is skipped.
        UI.ClanChatMenuEntity?.IsUIMenuHideUntilActive = true;
    }

    public void CostsForRushClanProjectBuildPhaseInfoChanged(Costs newRemainingCosts) => ShowPrice(newRemainingCosts);

    public void CostsForRushClanProjectBuildPhaseInfoRemoved() => requiredCurrencyViews.Clear();

    public void RushClanProjectBuildPhaseInfoChanged(
        TemplateId newClanProjectTemplateId,
        ActionEntityId newDisabledActionEntityId
    ) => clanProjectTemplateId.Value = newClanProjectTemplateId.value;

    public void RushClanProjectBuildPhaseInfoRemoved() => clanProjectTemplateId.Clear();

    public void IsUIMenuActiveChanged(bool newValue)
    {
        // Only activation matters here. Resetting on deactivation would undo what OpenShop has
        // just set.
        if (newValue)
            UI.ClanChatMenuEntity?.IsUIMenuHideUntilActive = false;
    }

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddCostsForRushClanProjectBuildPhaseInfoContextStateListener(this);
        listener.AddRushClanProjectBuildPhaseInfoContextStateListener(this);
        // This listener is bound to the popup's own menu entity, which must therefore exist by the
        // time the listeners are set up.
        listener.AddUIMenuActiveStateListener(UI.RushClanProjectBuildPhase_PopUpEntity!.id, this);
    }
}
