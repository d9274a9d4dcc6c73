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

sealed class HarvestEnergyBuildingsAutomaticallySystem(CoreContext core, ActionContext actions)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.AccumulatedStoredIncome, CoreMatcher.EnergyHarvestable))
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        var stored = building.AccumulatedStoredIncome.Value;
        if (!Core.IsFreezeTime && !Core.IsStrangerVillage && WalletRules.NotNegative(stored) != Income.Empty)
            actions
                .CreateEntity()
                .AddHarvestBuildingMessageAction(
                    Core.GameTime.Value,
                    new() { [building.BuildingTemplate.BuildingId] = stored }
                );
    }
}

sealed class HarvestBuildingActionSystem(
    ActionContext actions,
    CoreContext core,
    IActionService queue,
    IHarvestService harvests
) : ActionSystem(actions, ActionMatcher.HarvestBuildingAction)
{
    readonly IGroup<ActionEntity> queued = actions.GetGroup(
        ActionMatcher.AllOf(ActionMatcher.HarvestBuildingMessageAction).NoneOf(ActionMatcher.WaitForMessage)
    );

    protected override void ExecuteOnEach(ActionEntity action)
    {
        var building = core.TryGetEntityWithId(action.HarvestBuildingAction.BuildingEntityId);
        if (
            building is null or { IsMaxIncomeCapReached: true }
            || IsBeingHarvested(building.BuildingTemplate.BuildingId)
        )
        {
            queue.DisableAndDestroy(action);
            return;
        }

        var stored = core.StoredInClassOf(building);
        if (stored.Count == 0)
            return;

        var shares = building.IsEnergyHarvestable
            ? harvests.HarvestFull(stored)
            : harvests.HarvestEqually(stored, core.FreeStorage());
        Actions.CreateEntity().AddHarvestBuildingMessageAction(core.GameTime.Value, shares);
    }

    // A second tap may be older than the harvest that the first one has queued.
    bool IsBeingHarvested(BuildingId id) =>
        queued.GetEntities().Any(harvest => harvest.HarvestBuildingMessageAction.harvestDetails.ContainsKey(id));
}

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
        flights.FlyFrom(building, Income.Min(ripe, core.FreeStorage()));
    }
}

sealed class HarvestRealTimeBuildingActionSystem(ActionContext actions, CoreContext core, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.HarvestRealTimeBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (
            core.TryGetEntityWithId(action.HarvestRealTimeBuildingAction.BuildingEntityId) is
            { IsRealTimeHarvestReady: true } building
        )
            commands
                .CreateEntity()
                .AddConfirmRealTimeHarvestCommand(building.BuildingTemplate.BuildingId, core.GameTime.Value);
    }
}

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
        var room = core.FreeStorage().resource;
        foreach (var (id, income) in action.HarvestBuildingMessageAction.harvestDetails)
        {
            if (core.TryGetEntityWithBuildingTemplate(id) is not { } building)
                return;

            var (amount, identifier) = meta
                .Balance.GetBuilding(building.BuildingTemplate.TemplateId)
                .meta.harvestIncome.IsCurrencyOnly
                ? Describe(income.currency)
                : Describe(income.resource, ref room);
            var position = building.Transform.Value.Position;
            if (amount > 0)
                ui.CreateEntity().AddFloatingText($"{amount}", identifier, new(position.X, position.Y, 0));
        }
    }

    static (int, string) Describe(CurrencyConfig gained) =>
        gained.gem != 0 ? (gained.gem, "gem") : (gained.gold, "gold");

    static (int, string) Describe(ResourceConfig gained, ref ResourceConfig room)
    {
        foreach (var (type, identifier) in Shown)
        {
            if (gained[type] == 0)
                continue;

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
        foreach (var flight in flights)
            flight.IsDestroy = true;
    }
}
