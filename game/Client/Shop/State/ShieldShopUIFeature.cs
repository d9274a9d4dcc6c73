/*
 * Puts the shields on sale into the shop and shows the cooldown of those bought. When the shop
 * menu appears, items are made from the ShieldShopItem offers, keyed by their order; the same
 * order later leads from a purchase back to its item. A purchase time becomes a start and end on
 * the item, and once the item is marked Ended those times are cleared again.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(CreateShopShieldsSystem),
    typeof(UpdateBoughtVillageShieldCooldownSystem),
    typeof(ClearEndedShieldCooldownSystem)
)]
public sealed partial class ShieldShopUIFeature : Feature;

public sealed class CreateShopShieldsSystem(UIContext ui, MetaContext meta) : UIAddedSystem(ui, UIMatcher.ShopMenu)
{
    readonly IGroup<MetaEntity> offers = meta.GetGroup(MetaMatcher.ShieldShopItem);

    protected override void ExecuteOnEach(UIEntity shop)
    {
        if (!meta.IsLoadedPlayer)
            return;

        foreach (var offer in offers)
        {
            var (template, order) = (offer.ShieldShopItem.TemplateId, offer.ShieldShopItem.Order);
            // Order is the key: an offer whose order already has an item is passed over, so
            // opening the shop again adds no doubles.
            if (UI.TryGetEntityWithShopShield(order) is not null)
                continue;

            var shield = meta.Balance.GetShield(template);
            var costs = meta.Balance.GetRewardBag(shield.rewardBagTemplateId).costs;
            var item = UI.CreateEntity();
            item.AddShopShield(template, costs, shield.shieldCooldownSeconds, shield.shieldDurationSeconds, order);
            item.AddShopMenuSubCategory(ShopMenuSubCategory.Shield);
            item.AddShopMenuItemTemplateId(template);
        }
    }
}

public sealed class UpdateBoughtVillageShieldCooldownSystem(UIContext ui, MetaContext meta)
    : ChangeSystem(ui.CreateCollector(UIMatcher.ShopMenu.Added()), meta.CreateCollector(Bought.Added()))
{
    readonly IGroup<MetaEntity> bought = meta.GetGroup(Bought);

    static IMatcher<MetaEntity> Bought =>
        MetaMatcher.AllOf(MetaMatcher.ShieldShopItem, MetaMatcher.LastTimePurchasedUtcSeconds);

    protected override void ExecuteOnce()
    {
        if (!ui.HasShopMenu)
            return;

        foreach (var offer in bought)
        {
            var time = offer.LastTimePurchasedUtcSeconds.Value;
            // The cooldown counts from the purchase: bought at 1000 with a cooldown of 600, it
            // runs from 1000 to 1600.
            if (ui.TryGetEntityWithShopShield(offer.ShieldShopItem.Order) is { } item)
                item.ReplaceStartEndRealTime(time, time + item.ShopShield.CooldownSeconds);
        }
    }
}

public sealed class ClearEndedShieldCooldownSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.AllOf(UIMatcher.ShopShield, UIMatcher.Ended, UIMatcher.StartEndRealTime))
{
    protected override void ExecuteOnEach(UIEntity item)
    {
        // Start and end are part of the trigger and go unchecked; the remaining times may be
        // missing, so they are looked for first.
        item.RemoveStartEndRealTime();
        item.IsEnded = false;
        if (item.HasRemainingTimeUntilEnd)
            item.RemoveRemainingTimeUntilEnd();
        if (item.HasRemainingTimeUntilStart)
            item.RemoveRemainingTimeUntilStart();
    }
}
