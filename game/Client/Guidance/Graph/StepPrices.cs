using Wrenfield.Dunmarrow.Diorama.Actions;

namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Says what the last step of a way costs, as the window also does in which the player takes it.</summary>
public sealed class StepPrices(DioramaContexts contexts, ICurrenciesAndResourcesService wallet)
{
    readonly CoreContext core = contexts.Contexts.core;
    readonly MetaContext meta = contexts.Contexts.meta;

    /// <summary>Returns the price of what is bought, begun or hastened. Null if it is of another kind, or has gone.</summary>
    public Costs? Of(UIStateEntity step) =>
        !step.HasStateGroup ? null
        : BuildingOf(step) is { } building ? BuildRules.GetPrice(building)
        : (step.StateGroup.Type, step.StateGroup.GroupObject) switch
        {
            (StateGroupType.StartMission, MissionId id) => core.TryGetEntityWithMission(id)
                is { HasAvailableMission: true } mission
                ? mission.AvailableMission.StartCosts
                : null,
            (StateGroupType.RushMission, MissionId id) => core.TryGetEntityWithMission(id)
                is { HasActiveMission: true } mission
                ? wallet.GetRequiredCostForRushMission(mission.ActiveMission.EndTime, core.GameTime.Value, meta)
                : null,
            (
                StateGroupType.RushConstruction
                    or StateGroupType.RushUpgrade
                    or StateGroupType.RushGather,
                BuildingId id
            ) => core.TryGetEntityWithBuildingTemplate(id) is { } site
                ? wallet.GetRequiredCostForRushBuilding(
                    UpdateRushBuildingCostsSystem.GetRemainingBuildingTime(site),
                    GameTime.Zero,
                    meta
                )
                : null,
            (StateGroupType.SurvivorUpgrade, TemplateId id) => meta.TryGetEntityWithSurvivorTemplate(id)
                is { HasUpgradeCost: true } survivor
                ? survivor.UpgradeCost.Cost
                : null,
            (StateGroupType.SurvivorRushUpgrade, TemplateId id) => meta.TryGetEntityWithSurvivorTemplate(id)
                is { HasRushUpgradeCost: true } survivor
                ? survivor.RushUpgradeCost.Cost
                : null,
            _ => null,
        };

    /// <summary>Whether the player can pay for a step now. What has no price is free.</summary>
    public bool CanAfford(UIStateEntity step) => wallet.CanAfford(Of(step) ?? Costs.Empty);

    /// <summary>Returns what stands when the work is done to which a step leads. Null if it isn't building work.</summary>
    public BuildingBalanceValues? BuildingOf(UIStateEntity step) =>
        !step.HasStateGroup
            ? null
            : (step.StateGroup.Type, step.StateGroup.GroupObject) switch
            {
                (StateGroupType.BuildingShopItem, TemplateId building) => meta.Balance.GetBuilding(building),
                (StateGroupType.UpgradeBuilding, BuildingId id) => core.TryGetEntityWithBuildingTemplate(id)
                    is { HasNextUpgrade: true } building
                    ? meta.Balance.GetBuilding(building.NextUpgrade.NextBuildingTemplateId)
                    : null,
                _ => null,
            };
}
