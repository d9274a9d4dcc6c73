namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>Writes what one kind of item is and costs onto the confirmation that the same tap has opened.</summary>
abstract class AskAboutItemSystem(ActionContext actions, UIContext ui, ConfirmPurchaseItemType itemType)
    : ActionSystem(actions, ActionMatcher.PurchaseItemAction)
{
    protected sealed override void ExecuteOnEach(ActionEntity action)
    {
        // A second tap must not change what the open question asks.
        if (
            action.PurchaseItemAction.ItemType != itemType
            || ui.ConfirmPurchaseUIInfoEntity is not { } confirmation
            || confirmation.ConfirmPurchaseUIInfo.ItemType != itemType
            || IsDescribed(confirmation)
        )
            return;

        // The shop can close, or an offer run out, in the moment of the tap. Then there is nothing to ask about.
        if (ui.TryGetEntityWithId(action.PurchaseItemAction.ItemUIEntityId) is { } item)
            Describe(item, confirmation);
        else
            confirmation.IsDestroy = true;
    }

    protected abstract void Describe(UIEntity item, UIEntity confirmation);

    static bool IsDescribed(UIEntity confirmation) =>
        confirmation.HasConfirmPurchaseDailyOfferInfos
        || confirmation.HasConfirmPurchaseLootCaseInfos
        || confirmation.HasConfirmPurchaseMercenaryInfos
        || confirmation.HasConfirmPurchaseGoldPackageInfos
        || confirmation.HasConfirmPurchaseShieldInfos;
}
