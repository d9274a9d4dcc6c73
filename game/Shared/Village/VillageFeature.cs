using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        HideTrapsInStrangerVillageSystem
        """
)]
public sealed partial class VillageFeature : Feature;

[Children(
    """
        UpdateCurrentVillageWorkerSystem
        UpdateVillageWorkerShopItemsSystem
        """
)]
public sealed partial class VillageWorkerFeature : Feature;

[Children(
    """
        UpdateAmmoConsumerSystem
        UpdateFoodConsumerSystem
        CalculateAmmoConsumptionSystem
        CalculateFoodConsumptionSystem
        """
)]
public sealed partial class VillageConsumerFeature : Feature;

[Children(
    """
        CreateRoamingSubVillageUnitsSystem
        """
)]
public sealed partial class SubVillageFeature : Feature;

sealed class HideTrapsInStrangerVillageSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.BuildingTemplate))
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        if (!Core.IsStrangerVillage || !meta.GetTemplateOf(building).view.hideBuildingFromStrangerPlayer)
            return;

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
        if (core.VillageEntity is not { IsStrangerVillage: false } village || !core.HasMaxVillageWorkers)
            return;

        var busy =
            core.GetEntitiesWithSurvivorStatus(SurvivorStatusType.Building).Count
            + core.GetEntitiesWithSurvivorStatus(SurvivorStatusType.Gathering).Count;
        village.ReplaceRemainingVillageWorkers(core.MaxVillageWorkers.Value - busy);
    }
}

/// <summary>The shop offers only the next worker.</summary>
sealed class UpdateVillageWorkerShopItemsSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.MaxVillageWorkers)
{
    readonly IGroup<MetaEntity> offers = meta.GetGroup(MetaMatcher.VillageWorkerShopItem);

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

        var order = 0;
        foreach (var templateId in balance.GetVillageWorkersShop().shopItems)
        {
            if (!IsOffered(templateId))
                continue;

            var offer = meta.TryGetEntityWithVillageWorkerShopItem(templateId) ?? meta.CreateEntity();
            offer.ReplaceVillageWorkerShopItem(templateId, order++);
            offer.ReplaceCoreDependency(village.id);
        }

        bool IsOffered(TemplateId templateId) =>
            balance.GetVillageWorkerUnlockBalanceValues(templateId).requiredWorkers == workers;
    }
}

sealed class UpdateAmmoConsumerSystem(CoreContext core)
    : ChangedSystem(core, CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.AvailableForNight))
{
    protected override void ExecuteOnEach(CoreEntity survivor) => survivor.IsAmmoConsumer = Matcher.Matches(survivor);
}

sealed class UpdateFoodConsumerSystem(CoreContext core)
    : ChangedSystem(core, CoreMatcher.AllOf(CoreMatcher.ActiveSurvivor).NoneOf(CoreMatcher.OnMission))
{
    protected override void ExecuteOnEach(CoreEntity survivor) => survivor.IsFoodConsumer = Matcher.Matches(survivor);
}

sealed class CalculateAmmoConsumptionSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(
        core.CreateCollector(
            CoreMatcher.Village.Added(),
            CoreMatcher.AmmoConsumer.AddedOrRemoved(),
            CoreMatcher.AllOf(CoreMatcher.SurvivorWeapon, CoreMatcher.EquippedBy).AddedOrRemoved()
        )
    )
{
    readonly IGroup<CoreEntity> consumers = core.GetGroup(CoreMatcher.AmmoConsumer);

    protected override void ExecuteOnce()
    {
        if (core.VillageEntity is not { IsStrangerVillage: false, IsDestroy: false } village)
            return;

        var sum = 0;
        foreach (var survivor in consumers)
            sum += core.AmmoPerNightOf(meta, survivor);
        core.ReplaceAmmoConsumption(sum);
        core.AmmoConsumptionEntity!.ReplaceDependency(village.id);
    }
}

sealed class CalculateFoodConsumptionSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.Village.Added(), CoreMatcher.FoodConsumer.AddedOrRemoved()),
        meta.CreateCollector(MetaMatcher.SurvivorFoodStat)
    )
{
    readonly IGroup<CoreEntity> consumers = core.GetGroup(CoreMatcher.FoodConsumer);

    protected override void ExecuteOnce()
    {
        if (core.VillageEntity is not { IsStrangerVillage: false, IsDestroy: false } village)
            return;

        var sum = 0;
        foreach (var survivor in consumers)
        {
            if (meta.AccountOf(survivor) is { HasSurvivorFoodStat: true } account)
                sum += account.SurvivorFoodStat.Value;
        }
        core.ReplaceFoodConsumption(sum);
        core.FoodConsumptionEntity!.ReplaceDependency(village.id);
    }
}

sealed class CreateRoamingSubVillageUnitsSystem(
    CoreContext core,
    MetaContext meta,
    IUnitFactory units,
    IRandomNumberService random
) : AddedSystem(core, CoreMatcher.SubVillage)
{
    const float Spread = 15;

    protected override void ExecuteOnEach(CoreEntity village)
    {
        if (
            meta.TryGetEntityWithSubVillageId(village.Village.VillageId)
                is not { HasMaxRoamingUnits: true, HasUnitUnlocks: true } setup
            || Core.MainTargetEntity is not { HasTransform: true } main
        )
            return;

        var (kinds, centre) = (setup.UnitUnlocks.Values, main.Transform.Value.Position);
        foreach (var kind in kinds)
        {
            for (var count = 0; count < setup.MaxRoamingUnits.Value / kinds.Length; count++)
            {
                var offset = new Vector2(
                    (float)random.GetRandomDouble(-Spread, Spread),
                    (float)random.GetRandomDouble(-Spread, Spread)
                );
                units.CreateSubVillageUnitInstance(
                    new SpawnInfo { Position = centre + offset, UnitToSpawn = new TemplateId(kind.id) }
                );
            }
        }
    }
}
