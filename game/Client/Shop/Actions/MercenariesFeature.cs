/*
 * Fills and opens the shop's page of mercenaries, keeps their availability up to date and closes
 * the page with the shop. Two systems share the trigger in MercenaryPageSystem: the first creates
 * an entry per offer, the second sets IsShopMenuMercenariesUI. That flag closes the shared guard,
 * so the entries have to be created before it is set. Apart from the page, a first subscription is
 * turned into commands that hire the mercenaries of its membership.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>The list of survivors for hire, which lives as long as the shop is open on their page.</summary>
[Children(
    typeof(CreateMercenaryUIInfosOnShopMenuMercenariesActionSystem),
    typeof(CreateShopMenuMercenariesUIOnShopMenuMercenariesActionSystem),
    typeof(UpdateMercenaryAvailableInfosOnUpdateAvailableMercenariesActionSystem),
    typeof(TryCreateBuyMercenaryCommandOnPurchaseFirstTimeSubscriptionMercenaryActionSystem),
    typeof(FlagShopMenuMercenariesUIWithDestroyOnCloseShopMenuActionSystem)
)]
public sealed partial class MercenariesFeature : Feature;

/// <summary>The page can be chosen by a tap on its tab, or by opening the shop right there.</summary>
abstract class MercenaryPageSystem(UIContext ui)
    : ChangeSystem(ui.CreateCollector(UIMatcher.ShopMenuCategoryItemIsSelected.Added(), UIMatcher.ShopMenu.Added()))
{
    protected sealed override void ExecuteOnce()
    {
        // Either trigger can come first, so the whole state is checked: shop open, mercenaries tab
        // selected, page not yet there. The last condition keeps a repeated trigger from creating
        // the entries twice.
        if (
            ui is { HasShopMenu: true, IsShopMenuMercenariesUI: false }
            && ui.ShopMenuCategoryItemIsSelectedEntity
                is { ShopMenuCategoryItem.Type: ShopMenuCategoryItemType.Mercenaries }
        )
            Open();
    }

    protected abstract void Open();
}

sealed class CreateMercenaryUIInfosOnShopMenuMercenariesActionSystem(
    UIContext ui,
    MetaContext meta,
    IAPContext store,
    IMercenaryService mercenaries
) : MercenaryPageSystem(ui)
{
    /// <summary>
    /// In the methods, ui means this field; the constructor parameter of the same name serves the
    /// base call and the initialisers.
    /// </summary>
    readonly UIContext ui = ui;
    readonly IGroup<MetaEntity> offers = meta.GetGroup(MetaMatcher.MercenaryShopItem);

    protected override void Open()
    {
        // Level and price depend on the player's level, so no entries are made until it is known.
        if (meta.LoadedPlayerEntity is not { HasLevel: true } player)
            return;

        foreach (var offer in offers)
        {
            var record = meta.Balance.GetMercenary(offer.MercenaryShopItem.TemplateId);
            var level = Mercenaries.LevelOf(record, player.Level.Value, mercenaries);
            var entry = ui.CreateEntity();
            entry.AddMercenaryInfo(offer.id);
            entry.AddMercenaryCostsInfo(level.costs);
            entry.AddMercenaryLevelInfo(level.level.level);
            // An offer outside any membership is active at once. For one inside,
            // TryAddSubscription decides and also adds components to the entry; if it fails, the
            // entry still exists but is inactive.
            entry.IsMercenaryInfoActive = !offer.HasPartOfMembership || TryAddSubscription(entry, offer);
            entry.IsMercenaryAvailableInfo = Mercenaries.IsAvailable(meta, offer);
        }
    }

    /// <summary>The mercenary of a membership is offered only while its subscription is on sale.</summary>
    bool TryAddSubscription(UIEntity entry, MetaEntity offer)
    {
        var membership = offer.PartOfMembership.Value;
        // Added ahead of the checks, so an entry whose subscription is not on sale still knows its
        // membership.
        entry.AddMembershipBalanceValuesInfo(membership);
        var reward = meta.GetEntityWithId(membership).Membership.TemplateId;
        // Being active in the store is not enough: the good also needs a shop item in the UI whose
        // meta entity is active. The first good that passes is taken.
        var good = store
            .GetEntitiesWithIAPGoodReward(reward)
            .FirstOrDefault(good =>
                good.IsIAPGoodActive
                && ui.TryGetEntityWithIAPGoodItem(good.id) is { HasCurrencyShopItemInfo: true } item
                && meta.TryGetEntityWithId(item.CurrencyShopItemInfo.EntityId) is { IsCurrencyShopItemActive: true }
            );
        // The store must know a product for the good as well, because the entry needs both ids to
        // start a purchase.
        if (good is null || store.TryGetEntityWithIAPProduct(good.IAPGoodProductId.Value) is not { } product)
            return false;

        entry.AddSubscriptionInfo(product.id, good.id);
        return true;
    }
}

sealed class CreateShopMenuMercenariesUIOnShopMenuMercenariesActionSystem(UIContext ui) : MercenaryPageSystem(ui)
{
    readonly UIContext ui = ui;

    protected override void Open()
    {
        ui.IsShopMenuMercenariesUI = true;
        // Setting the flag has just created the page entity, and the guard in ExecuteOnce has made
        // sure of the shop menu, so neither is null here. The dependency ties the page to the
        // menu.
        ui.ShopMenuMercenariesUIEntity!.ReplaceDependency(ui.ShopMenuEntity!.id);
    }
}

sealed class UpdateMercenaryAvailableInfosOnUpdateAvailableMercenariesActionSystem(
    ActionContext actions,
    UIContext ui,
    MetaContext meta
) : ActionSystem(actions, ActionMatcher.UpdateAvailableMercenariesAction)
{
    readonly IGroup<UIEntity> entries = ui.GetGroup(UIMatcher.MercenaryInfo);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Updates the entries in place, through the offer id stored when they were created; none
        // are added or removed.
        foreach (var entry in entries)
            entry.IsMercenaryAvailableInfo = Mercenaries.IsAvailable(
                meta,
                meta.GetEntityWithId(entry.MercenaryInfo.MercenaryMetaEntityId)
            );
    }
}

/// <summary>A new subscription brings the mercenaries of its membership.</summary>
sealed class TryCreateBuyMercenaryCommandOnPurchaseFirstTimeSubscriptionMercenaryActionSystem(
    ActionContext actions,
    MetaContext meta,
    CoreContext core,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.PurchaseFirstTimeSubscriptionMercenaryAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var membership = action.PurchaseFirstTimeSubscriptionMercenaryAction.RewardTemplateId;
        // An unknown membership gives null, which the loop treats as an empty list, so nothing is
        // hired.
        var benefits = meta.Balance.TryGetDocument<MembershipBalanceData>(membership)?.balanceValues.meta.memberships;
        foreach (var benefit in benefits ?? [])
        {
            // The benefit's template id leads to an offer document, and that names the mercenary
            // to check and hire. A mercenary with no survivor entity yet counts as not hired; one
            // already hired is skipped.
            if (
                benefit.type == MembershipValueType.Mercenary
                && meta.Balance.TryGetDocument<MercenaryBalanceData>(benefit.templateId) is { } offer
                && meta.TryGetEntityWithSurvivorTemplate(offer.mercenary) is not { IsMercenaryHired: true }
                && !core.IsSurvivorLimitReached
            )
                commands.CreateEntity().AddBuyMercenaryCommand(offer.mercenary);
        }
    }
}

sealed class FlagShopMenuMercenariesUIWithDestroyOnCloseShopMenuActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CloseShopMenuAction)
{
    /// <summary>
    /// If the page was not opened during this visit to the shop, there is no entity to mark and
    /// nothing happens.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) => ui.ShopMenuMercenariesUIEntity?.IsDestroy = true;
}

static class Mercenaries
{
    /// <summary>
    /// True both when no survivor exists for the offer and when one exists but is not hired; false
    /// once he is hired.
    /// </summary>
    public static bool IsAvailable(MetaContext meta, MetaEntity offer) =>
        meta.TryGetEntityWithSurvivorTemplate(meta.Balance.GetMercenary(offer.MercenaryShopItem.TemplateId).mercenary)
            is not { IsMercenaryHired: true };

    /// <summary>The level at which a player of that level can hire him, and its price.</summary>
    public static MercenaryLevelBalanceValues LevelOf(
        MercenaryBalanceData offer,
        int playerLevel,
        IMercenaryService mercenaries
    ) => offer.balanceValues.meta.mercenaryLevels[mercenaries.GetMercenaryLevelIndex(offer, playerLevel)];
}
