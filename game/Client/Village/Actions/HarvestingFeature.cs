/*
 * Turns taps on buildings, and the ripening of energy buildings, into harvest messages, real-time
 * harvest commands and the visuals that go with them. A tap on an ordinary building is read twice:
 * one system writes the HarvestBuildingMessageAction with the share of each building, and another
 * lets the resources fly. The automatic system writes the same kind of message without a tap, and
 * the floating numbers are made from the message, whichever of the two wrote it. Real-time
 * buildings take a separate path, which ends in a command and makes no message.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(HarvestEnergyBuildingsAutomaticallySystem),
    typeof(HarvestBuildingActionSystem),
    typeof(CreateHarvestCollectableResourceInfoActionSystem),
    typeof(HarvestRealTimeBuildingActionSystem),
    typeof(CreateRealTimeCollectableResourceInfoActionSystem),
    typeof(CreateFloatingTextActionSystem)
)]
public sealed partial class HarvestingFeature : Feature;

/// <summary>
/// Wakes when a building starts to match Ripe or when freeze time ends. A building that loses its
/// MaxIncomeCapReached flag enters the matcher again, so it gets its turn once there is room.
/// </summary>
sealed class HarvestEnergyBuildingsAutomaticallySystem(CoreContext core, ActionContext actions)
    : ChangeSystem(
        core.CreateCollector(Ripe),
        // A building that became full while time stood still doesn't change any more.
        core.CreateCollector(CoreMatcher.FreezeTime.Removed())
    )
{
    // A ruin keeps its crop for the rebuilt building, and the server refuses to harvest it. For what the stores have no
    // room for, the building waits until they have.
    static readonly IMatcher<CoreEntity> Ripe = CoreMatcher
        .AllOf(CoreMatcher.AccumulatedStoredIncome, CoreMatcher.EnergyHarvestable)
        .NoneOf(CoreMatcher.Ruin, CoreMatcher.MaxIncomeCapReached);

    /// <summary>
    /// The collectors only tell that something changed. The group holds what is ripe now, so
    /// buildings that ripened during freeze time are found as well.
    /// </summary>
    readonly IGroup<CoreEntity> ripe = core.GetGroup(Ripe);

    protected override void ExecuteOnce()
    {
        if (core.IsFreezeTime || core.IsStrangerVillage)
            return;

        foreach (var building in ripe)
        {
            var (id, stored) = (building.BuildingTemplate.BuildingId, building.AccumulatedStoredIncome.Value);
            // Limit only answers whether anything fits at all; its result isn't sent. If it leaves
            // 20 of 50, the message still carries the stored 50. IsBeingHarvested keeps a building
            // out while an earlier message for it waits.
            if (HarvestRules.Limit(stored, core.FreeStorage()) != Income.Empty && !actions.IsBeingHarvested(id))
                actions.CreateEntity().AddHarvestBuildingMessageAction(core.GameTime.Value, new() { [id] = stored });
        }
    }
}

/// <summary>
/// Answers one tap with one message for the whole class of the tapped building, in which the
/// harvest service has set the share of each.
/// </summary>
sealed class HarvestBuildingActionSystem(
    ActionContext actions,
    CoreContext core,
    IActionService queue,
    IHarvestService harvests
) : ActionSystem(actions, ActionMatcher.HarvestBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var building = core.TryGetEntityWithId(action.HarvestBuildingAction.BuildingEntityId);
        if (
            building is null or { IsMaxIncomeCapReached: true }
            // A second tap may be older than the harvest that the first one has queued.
            || Actions.IsBeingHarvested(building.BuildingTemplate.BuildingId)
        )
        {
            // Returning alone would leave the action to the flight system, which reacts to the
            // same matcher.
            queue.DisableAndDestroy(action);
            return;
        }

        var stored = core.StoredInClassOf(building);
        // The list is empty when no building of the class holds stored income. Then there is
        // nothing to share out and no message is made.
        if (stored.Count == 0)
            return;

        // An energy harvest isn't told about the free room, while any other is split among the
        // buildings with that room as its bound.
        var shares = building.IsEnergyHarvestable
            ? harvests.HarvestFull(stored)
            : harvests.HarvestEqually(stored, core.FreeStorage());
        Actions.CreateEntity().AddHarvestBuildingMessageAction(core.GameTime.Value, shares);
    }
}

/// <summary>
/// Works out the flying amount from the stored income itself, not from the message that the harvest
/// system made for the same tap.
/// </summary>
sealed class CreateHarvestCollectableResourceInfoActionSystem(
    ActionContext actions,
    CoreContext core,
    ICollectibleResourceFactory flights
) : ActionSystem(actions, ActionMatcher.HarvestBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (core.TryGetEntityWithId(action.HarvestBuildingAction.BuildingEntityId) is not { } building)
            return;

        // What the stores have no room for stays on the field, and so doesn't fly.
        var ripe = core.StoredInClassOf(building).Aggregate(Income.Empty, (sum, stored) => sum + stored.Income);
        // Two farms with 30 and 40 food sum to 70. With room for 50, the minimum lets 50 fly, and
        // the whole sum starts at the tapped building.
        flights.FlyFrom(building, Income.Min(ripe, core.FreeStorage()));
    }
}

sealed class HarvestRealTimeBuildingActionSystem(ActionContext actions, CoreContext core, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.HarvestRealTimeBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The pattern also fails on null, so one test covers a building that is gone and one that
        // isn't ready.
        if (
            core.TryGetEntityWithId(action.HarvestRealTimeBuildingAction.BuildingEntityId) is
            { IsRealTimeHarvestReady: true } building
        )
            commands
                .CreateEntity()
                .AddConfirmRealTimeHarvestCommand(building.BuildingTemplate.BuildingId, core.GameTime.Value);
    }
}

/// <summary>
/// Repeats the readiness test of the command system, so that nothing flies for a tap that sent no
/// command. The income is read from RealTimeHarvestable, so that component must be there too.
/// </summary>
sealed class CreateRealTimeCollectableResourceInfoActionSystem(
    ActionContext actions,
    CoreContext core,
    ICollectibleResourceFactory flights
) : ActionSystem(actions, ActionMatcher.HarvestRealTimeBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (
            core.TryGetEntityWithId(action.HarvestRealTimeBuildingAction.BuildingEntityId) is
            { IsRealTimeHarvestReady: true, HasRealTimeHarvestable: true } building
        )
            flights.FlyFrom(building, building.RealTimeHarvestable.RealtimeHarvestIncome);
    }
}

/// <summary>One rising number for each building of a harvest. Together they show no more than fits the stores.</summary>
sealed class CreateFloatingTextActionSystem(ActionContext actions, CoreContext core, MetaContext meta, UIContext ui)
    : ActionSystem(actions, ActionMatcher.HarvestBuildingMessageAction)
{
    /// <summary>
    /// The order counts: Describe stops at the first type with an amount, so an income of food and
    /// wood shows only the food.
    /// </summary>
    static readonly (ResourceType Type, string Identifier)[] Shown =
    [
        (ResourceType.Ammo, "ammo"),
        (ResourceType.Food, "food"),
        (ResourceType.Metal, "metal"),
        (ResourceType.Stone, "stone"),
        (ResourceType.Wood, "wood"),
        (ResourceType.WeaponParts, "weaponParts"),
    ];

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Starts afresh for each message and is then shared by its buildings: Describe takes from
        // it what each number shows.
        var room = core.FreeStorage().resource;
        foreach (var (id, income) in action.HarvestBuildingMessageAction.harvestDetails)
        {
            if (core.TryGetEntityWithBuildingTemplate(id) is not { } building)
                return;

            // The building's template decides between currency and resource, not the income that
            // was harvested. Currency isn't bounded by the stores.
            var (amount, identifier) = meta
                .Balance.GetBuilding(building.BuildingTemplate.TemplateId)
                .meta.harvestIncome.IsCurrencyOnly
                ? Describe(income.currency)
                : Describe(income.resource, ref room);
            // A hunter also fills the larder while his house is put away in the base editor. Then no number can rise there.
            if (amount <= 0 || !building.HasTransform)
                continue;

            var position = building.Transform.Value.Position;
            ui.CreateEntity().AddFloatingText($"{amount}", identifier, new(position.X, position.Y, 0));
        }
    }

    /// <summary>
    /// Gems win if both are there. With neither, the amount is 0 and the caller shows nothing.
    /// </summary>
    static (int, string) Describe(CurrencyConfig gained) =>
        gained.gem != 0 ? (gained.gem, "gem") : (gained.gold, "gold");

    static (int, string) Describe(ResourceConfig gained, ref ResourceConfig room)
    {
        foreach (var (type, identifier) in Shown)
        {
            if (gained[type] == 0)
                continue;

            // With room for 50 wood, buildings with 30 and 40 show 30 and then 20, and a third
            // would get 0 and no number. The room must not be negative, since Math.Clamp throws
            // when its upper bound lies below its lower one.
            var amount = Math.Clamp(gained[type], 0, room[type]);
            room -= ResourceConfig.Of(type, amount);
            return (amount, identifier);
        }
        return (0, "");
    }
}

[Children(typeof(DestroyAllCollectablesSystem))]
public sealed partial class CollectablesActionFeature : Feature;

sealed class DestroyAllCollectablesSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.DestroyAllCollectablesAction)
{
    readonly IGroup<UIEntity> flights = ui.GetGroup(UIMatcher.CollectableResourceInfo);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The flag leaves the entity in this group, whose matcher asks only for
        // CollectableResourceInfo, so the group doesn't change while the loop walks it.
        foreach (var flight in flights)
            flight.IsDestroy = true;
    }
}
