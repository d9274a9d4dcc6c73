/*
 * Hides marked buildings from visitors and keeps the village's workers and their shop offers
 * current. Hiding happens when a building gets its template. A change of survivor status or of the
 * worker maximum recounts the free workers, and a new maximum also replaces the shop offers.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(HideTrapsInStrangerVillageSystem))]
public sealed partial class VillageFeature : Feature;

[Children(typeof(UpdateCurrentVillageWorkerSystem), typeof(UpdateVillageWorkerShopItemsSystem))]
public sealed partial class VillageWorkerFeature : Feature;

sealed class HideTrapsInStrangerVillageSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.BuildingTemplate))
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        if (!Core.IsStrangerVillage || !meta.GetTemplateOf(building).view.hideBuildingFromStrangerPlayer)
            return;

        // The building's entity stays, so its resource is taken off separately; otherwise searches
        // for resources would still find the hidden building.
        if (building.HasResource)
            building.RemoveResource();
        building.IsHidden = true;
    }
}

sealed class UpdateCurrentVillageWorkerSystem(CoreContext core)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.SurvivorStatus.AddedOrRemoved(), CoreMatcher.MaxVillageWorkers.Added())
    )
{
    protected override void ExecuteOnce()
    {
        // A survivor's status can change before the maximum is known, so both are checked.
        // Villages of strangers get no count.
        if (core.VillageEntity is { IsStrangerVillage: false } village && core.HasMaxVillageWorkers)
            village.ReplaceRemainingVillageWorkers(SurvivorService.CountFreeTools(core));
    }
}

/// <summary>The shop offers only the next worker.</summary>
sealed class UpdateVillageWorkerShopItemsSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.MaxVillageWorkers)
{
    readonly IGroup<MetaEntity> offers = meta.GetGroup(MetaMatcher.VillageWorkerShopItem);

    /// <summary>
    /// Offers that no longer fit go first, then the fitting ones are created or updated. When the
    /// maximum rises from 2 to 3, offers that require 2 workers are removed and those that require
    /// 3 appear.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity village)
    {
        var (balance, workers) = (meta.Balance, village.MaxVillageWorkers.Value);
        foreach (var offer in offers)
        {
            if (offer.IsDestroy || !IsOffered(offer.VillageWorkerShopItem.TemplateId))
            {
                // A dying offer still holds its key, which the next village may need now.
                offer.RemoveVillageWorkerShopItem();
                offer.IsDestroy = true;
            }
        }

        // Only offered items are numbered, so the order has no gaps: if the first and third of
        // three items are offered, they get 0 and 1.
        var order = 0;
        foreach (var templateId in balance.GetVillageWorkersShop().shopItems)
        {
            if (!IsOffered(templateId))
                continue;

            // An offer that is still valid is found by its template id and reused, so no template
            // gets a second entity.
            var offer = meta.TryGetEntityWithVillageWorkerShopItem(templateId) ?? meta.CreateEntity();
            offer.ReplaceVillageWorkerShopItem(templateId, order++);
            offer.ReplaceCoreDependency(village.id);
        }

        // The match is exact: an item that requires fewer workers than the village has is not
        // offered either.
        bool IsOffered(TemplateId templateId) =>
            balance.GetVillageWorkerUnlockBalanceValues(templateId).requiredWorkers == workers;
    }
}
