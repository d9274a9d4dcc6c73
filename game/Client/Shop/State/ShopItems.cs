/*
 * Fills the shop with building items, loot cases and shields, and keeps limits and cooldowns
 * current. Building items are made when balance values arrive; UpdateBuildingShopItemsSystem
 * derives their limit from the main building's level, and UpdateBuildingShopItemBuildableSystem
 * compares that limit with the number of buildings of the class. Loot cases and shields are made
 * when the shop menu appears, after a lookup by order that prevents doubles. The systems don't
 * call each other but meet through UI components such as BuildingMaxCount and StartEndRealTime.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        LoadBuildingShopItemsSystem
        UpdateBuildingShopItemBuildableSystem
        """
)]
public sealed partial class BuildShopFeature : Feature;

public sealed class LoadBuildingShopItemsSystem(MetaContext meta, UIContext ui)
    : MetaAddedSystem(meta, MetaMatcher.BalanceValuesProvider)
{
    protected override void ExecuteOnEach(MetaEntity provider)
    {
        // One counter runs through the three lists: with three housing items at 0 to 2, the
        // premium list begins at 3. Templates that already have an item are counted too.
        var order = 0;
        Add(Meta.Balance.GetBuildingShop(), ShopMenuSubCategory.Housing);
        Add(Meta.Balance.GetPremiumBuildingShop(), ShopMenuSubCategory.Defense);
        Add(Meta.Balance.GetDecorationBuildingShop(), ShopMenuSubCategory.Decoration);

        void Add(ShopBalanceValues list, ShopMenuSubCategory section)
        {
            foreach (var template in list.shopItems)
            {
                // A template that has an item keeps it, with its order and section, even if a
                // later list names it again.
                if (ui.TryGetEntityWithBuildingShopItem(template) is null)
                    CreateItem(template, order, section);
                order++;
            }
        }
    }

    /// <summary>
    /// Takes order by value, so moving on to a free number leaves the caller's counter alone. With
    /// A at 0 and B at 1, a new list A, X, B asks for 1 for X, finds it taken and gives X 2 if that
    /// is free; B stays at 1.
    /// </summary>
    void CreateItem(TemplateId template, int order, ShopMenuSubCategory section)
    {
        // New balance data may put a building where another already stands.
        while (ui.TryGetEntityWithBuildingShopOrder(order) is not null)
            order++;

        var item = ui.CreateEntity();
        item.AddBuildingShopItem(template);
        item.AddBuildingShopOrder(order);
        item.AddShopMenuSubCategory(section);
        item.AddShopMenuItemTemplateId(template);
    }
}

public sealed class UpdateBuildingShopItemBuildableSystem(UIContext ui, CoreContext core, MetaContext meta)
    : ChangeSystem(
        core.CreateCollector(
            CoreMatcher.Building.AddedOrRemoved(),
            CoreMatcher.Construction.AddedOrRemoved(),
            CoreMatcher.Ruin.AddedOrRemoved()
        ),
        ui.CreateCollector(UIMatcher.BuildingMaxCount.Added())
    )
{
    readonly IGroup<UIEntity> items = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.BuildingMaxCount, UIMatcher.BuildingShopItem)
    );

    protected override void ExecuteOnce()
    {
        foreach (var item in items)
        {
            var buildingClass = meta.BuildingMeta(item.BuildingShopItem.TemplateId).buildingClass;
            // Strictly less: with a limit of 2, one building leaves room and two do not; with a
            // limit of 0 the item is never buildable.
            item.IsBuildable = core.AllOfClass(buildingClass).Length < item.BuildingMaxCount.Value;
        }
    }
}

/// <summary>The main building's level says how many of each building there may be.</summary>
public sealed class UpdateBuildingShopItemsSystem(
    CoreContext core,
    UIContext ui,
    MetaContext meta,
    IIndicatorService indicators
) : ChangeSystem(core.CreateCollector(MainBuilding.Added()), ui.CreateCollector(UIMatcher.BuildingShopItem.Added()))
{
    readonly IGroup<CoreEntity> mainBuildings = core.GetGroup(MainBuilding);
    readonly IGroup<UIEntity> items = ui.GetGroup(UIMatcher.BuildingShopItem);

    static IMatcher<CoreEntity> MainBuilding => CoreMatcher.AllOf(CoreMatcher.Level, CoreMatcher.MainTarget);

    protected override void ExecuteOnce()
    {
        // The limits belong to the player's own shop, so a stranger's main building must not set
        // them.
        if (core.IsStrangerVillage)
            return;

        foreach (var mainBuilding in mainBuildings)
        foreach (var item in items)
            Update(item, mainBuilding.Level.Value);
    }

    void Update(UIEntity item, int level)
    {
        var template = item.BuildingShopItem.TemplateId;
        var steps = meta.BuildingMeta(template).maxCount;
        // Takes the last step whose requirement is met, so the steps have to rise by level. With
        // requirements 1, 3, 5 and counts 1, 2, 4, level 4 gives index 1, a limit of 2 and 5 as
        // the next requirement; level 0 gives -1, a limit of 0 and 1 as the next.
        var reached = Array.FindLastIndex(steps, step => step.mainBuildingLevelRequirement <= level);
        var limit = reached < 0 ? 0 : steps[reached].maxCount;

        // Has to come before the replacement below, which overwrites the old limit. An item
        // without a limit yet is new and raises no indicator.
        if (item.HasBuildingMaxCount && item.BuildingMaxCount.Value != limit)
            indicators.AddIndicator(template.value, IndicatorOf(item.ShopMenuSubCategory.Type));
        item.ReplaceBuildingMaxCount(limit);

        // At the last step nothing is left to reach, so a requirement set earlier must go.
        if (reached + 1 < steps.Length)
            item.ReplaceNextMainBuildingLevelRequirement(steps[reached + 1].mainBuildingLevelRequirement);
        else if (item.HasNextMainBuildingLevelRequirement)
            item.RemoveNextMainBuildingLevelRequirement();
    }

    static IndicatorType IndicatorOf(ShopMenuSubCategory section) =>
        section switch
        {
            ShopMenuSubCategory.Housing => IndicatorType.HousingBuilding,
            ShopMenuSubCategory.Defense => IndicatorType.DefenseBuilding,
            _ => IndicatorType.DecorationBuilding,
        };
}

[Children("CreateShopLootCasesSystem")]
public sealed partial class ShopLootCasesUIFeature : Feature;

/// <summary>One case for each crate that has a tier for this player.</summary>
public sealed class CreateShopLootCasesSystem(
    UIContext ui,
    MetaContext meta,
    IRewardService rewards,
    IShopLootCaseFactory factory
) : UIAddedSystem(ui, UIMatcher.ShopMenu)
{
    protected override void ExecuteOnEach(UIEntity shop)
    {
        // Order 0 is the first number given out, so finding it means the cases are there. If no
        // crate had a tier, the next opening tries again.
        if (!meta.IsLoadedPlayer || UI.TryGetEntityWithShopLootCaseOrder(0) is not null)
            return;

        var order = 0;
        foreach (var crateId in meta.Balance.GetShopLootCratesLevels().shopLootCrateIds)
        {
            var reward = meta.Balance.GetReward(meta.Balance.GetShopLootCrate(crateId).rewardTemplateId);
            // The increment is reached only for a crate with a tier, so the numbers have no gaps:
            // if the second of three has none, the others get 0 and 1.
            if (rewards.FindRewardTierMatchingRequirement(reward) is { rewardTier: { } tier } found)
                factory.Create(crateId, tier, shop.id, found.tier, order++);
        }
    }
}

[Children(
    """
        CreateShopShieldsSystem
        UpdateBoughtVillageShieldCooldownSystem
        ClearEndedShieldCooldownSystem
        """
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

    /// <summary>
    /// Triggered by the shop's appearance as well as by a purchase, because a purchase made while
    /// the shop is closed is passed over here and has to be picked up on opening.
    /// </summary>
    protected override void ExecuteOnce()
    {
        if (!ui.HasShopMenu)
            return;

        foreach (var offer in bought)
        {
            var time = offer.LastTimePurchasedUtcSeconds.Value;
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
        // Without its times the item no longer matches this trigger, and a later purchase can set
        // them anew.
        item.RemoveStartEndRealTime();
        item.IsEnded = false;
        if (item.HasRemainingTimeUntilEnd)
            item.RemoveRemainingTimeUntilEnd();
        if (item.HasRemainingTimeUntilStart)
            item.RemoveRemainingTimeUntilStart();
    }
}
