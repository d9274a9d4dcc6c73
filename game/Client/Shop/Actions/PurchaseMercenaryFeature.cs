/*
 * Asks about a mercenary in the shop and buys it after the player's yes. The first system copies
 * the item's ids, costs and level into the confirmation entity; the second reads that entity when
 * ConfirmPurchaseItemAction arrives. It ends either in two commands and an update of the available
 * mercenaries, or in a cancel action.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(CreateConfirmPurchaseMercenaryInfosOnPurchaseItemActionSystem),
    typeof(PurchaseMercenaryOnConfirmPurchaseItemActionSystem)
)]
public sealed partial class PurchaseMercenaryFeature : Feature;

sealed class CreateConfirmPurchaseMercenaryInfosOnPurchaseItemActionSystem(ActionContext actions, UIContext ui)
    : AskAboutItemSystem(actions, ui, ConfirmPurchaseItemType.Mercenary)
{
    protected override void Describe(UIEntity item, UIEntity confirmation) =>
        confirmation.AddConfirmPurchaseMercenaryInfos(
            item.id,
            item.MercenaryInfo.MercenaryMetaEntityId,
            new Costs(item.MercenaryCostsInfo.Value),
            item.MercenaryLevelInfo.Value
        );
}

sealed class PurchaseMercenaryOnConfirmPurchaseItemActionSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    CommandContext commands,
    IMercenaryService mercenaries,
    ICurrenciesAndResourcesService wallet
) : ActionSystem(actions, ActionMatcher.ConfirmPurchaseItemAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Other kinds of item are confirmed by the same action, so a confirmation without
        // mercenary infos is ignored here.
        if (ui.ConfirmPurchaseUIInfoEntity is not { HasConfirmPurchaseMercenaryInfos: true } confirmation)
            return;

        var offer = meta.GetEntityWithId(confirmation.ConfirmPurchaseMercenaryInfos.MercenaryMetaEntityId);
        var record = meta.Balance.GetMercenary(offer.MercenaryShopItem.TemplateId);
        // The price is worked out again from the player's present level; the costs kept in the
        // confirmation are not used.
        var price = Mercenaries.LevelOf(record, meta.LoadedPlayerEntity!.Level.Value, mercenaries).costs;
        // One failed check is enough to cancel, before any command exists.
        if (!Mercenaries.IsAvailable(meta, offer) || core.IsSurvivorLimitReached || !wallet.CanAfford(price))
        {
            Actions.CreateEntity().IsCancelPurchaseItemAction = true;
            return;
        }

        commands.CreateEntity().AddPayAheadCommand(new(price));
        commands.CreateEntity().AddBuyMercenaryCommand(record.mercenary);
        Actions.CreateEntity().IsUpdateAvailableMercenariesAction = true;
    }
}
