/*
 * Fills the building page of the shop and keeps each entry's limit and buildable flag current.
 * Loading balance data creates one UI entity per building template, with a position and a section.
 * UpdateBuildingShopItemsSystem then derives each entry's BuildingMaxCount from the main
 * building's level. That new limit, or any change to the buildings, makes
 * UpdateBuildingShopItemBuildableSystem compare the number standing with the limit. An entry
 * without a limit is not yet judged.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(LoadBuildingShopItemsSystem), typeof(UpdateBuildingShopItemBuildableSystem))]
public sealed partial class BuildShopFeature : Feature;

public sealed class LoadBuildingShopItemsSystem(MetaContext meta, UIContext ui)
    : MetaAddedSystem(meta, MetaMatcher.BalanceValuesProvider)
{
    protected override void ExecuteOnEach(MetaEntity provider)
    {
        // The count runs on through all three lists, so Housing comes before Defense and Defense
        // before Decoration.
        var order = 0;
        Add(Meta.Balance.GetBuildingShop(), ShopMenuSubCategory.Housing);
        Add(Meta.Balance.GetPremiumBuildingShop(), ShopMenuSubCategory.Defense);
        Add(Meta.Balance.GetDecorationBuildingShop(), ShopMenuSubCategory.Decoration);

        void Add(ShopBalanceValues list, ShopMenuSubCategory section)
        {
            foreach (var template in list.shopItems)
            {
                // Templates that already have an entry are skipped but still use up a number, so
                // new ones keep the position they hold in the lists.
                if (ui.TryGetEntityWithBuildingShopItem(template) is null)
                    CreateItem(template, order, section);
                order++;
            }
        }
    }

    /// <summary>
    /// The order is a by-value parameter, so a shift made here doesn't move the caller's count. If
    /// 4 is taken, the item gets 5, and the next new template, starting at 5, moves on to 6.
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
    /// <summary>
    /// Entries join this group only once they have a limit, so BuildingMaxCount can be read below
    /// without a check.
    /// </summary>
    readonly IGroup<UIEntity> items = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.BuildingMaxCount, UIMatcher.BuildingShopItem)
    );

    protected override void ExecuteOnce()
    {
        foreach (var item in items)
        {
            var buildingClass = meta.BuildingMeta(item.BuildingShopItem.TemplateId).buildingClass;
            // The comparison is strict: with a limit of 2, the entry is buildable at one building
            // and no longer at two.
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
        // An outpost has a farmhouse of its own. If it counted, all that the village may build would be new again after a
        // visit there.
        if (core.IsStrangerVillage || core.IsSubVillage)
            return;

        // Without a main building the loop body never runs, and the entries keep the limits they
        // had.
        foreach (var mainBuilding in mainBuildings)
        foreach (var item in items)
            Update(item, mainBuilding.Level.Value);
    }

    void Update(UIEntity item, int level)
    {
        var template = item.BuildingShopItem.TemplateId;
        var steps = meta.BuildingMeta(template).maxCount;
        // The last step whose requirement is met wins, which relies on steps sorted by rising
        // level. With requirements 1, 3 and 5 and counts 1, 2 and 4, level 4 reaches index 1: the
        // limit is 2 and the next requirement 5. Below the first step the index is -1 and the
        // limit 0.
        var reached = Array.FindLastIndex(steps, step => step.mainBuildingLevelRequirement <= level);
        var limit = reached < 0 ? 0 : steps[reached].maxCount;

        // An entry getting its first limit raises no indicator, so filling the shop doesn't mark
        // everything as new. The old value must be compared before the replacement below.
        if (item.HasBuildingMaxCount && item.BuildingMaxCount.Value != limit)
            indicators.AddIndicator(template.value, IndicatorOf(item.ShopMenuSubCategory.Type));
        item.ReplaceBuildingMaxCount(limit);

        // At the last step nothing more can be unlocked, so a requirement left from a lower level
        // is removed.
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
