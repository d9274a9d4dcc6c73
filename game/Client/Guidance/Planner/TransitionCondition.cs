using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Planner;

/// <summary>Asks the game as it is whether a step can be taken now.</summary>
public abstract class TransitionCondition : ITransitionCondition
{
    public abstract bool IsFulfilled();
}

/// <summary>
/// Whether another building of this kind may be built. Sites count too. The limit is that of a village with the first
/// farmhouse.
/// </summary>
public sealed class HasNotReachedBuildingMaxCountCondition(TemplateId buildingTemplateId) : TransitionCondition
{
    public override bool IsFulfilled()
    {
        var building = Meta.Balance.GetBuilding(buildingTemplateId).meta;
        return building.maxCount is [var first, ..]
            && Core.GetEntitiesWithBuildingTemplate(building.buildingClass)
                .Count(own => own.IsBuilding || own.HasConstruction) < first.maxCount;
    }
}

public sealed class HasEnoughResourcesToConstructBuildingCondition(TemplateId buildingTemplateId) : TransitionCondition
{
    public override bool IsFulfilled() =>
        Singletons.CurrenciesAndResourcesService.CanAfford(
            BuildRules.GetPrice(Meta.Balance.GetBuilding(buildingTemplateId))
        );
}

public sealed class IsConstructionCompletedCondition(BuildingId buildingId) : TransitionCondition
{
    public override bool IsFulfilled() =>
        Core.TryGetEntityWithBuildingTemplate(buildingId) is { IsConstructionFinished: true };
}

public sealed class HasAvailableSurvivorCondition : TransitionCondition
{
    public override bool IsFulfilled() => Core.GetEntitiesWithSurvivorStatus(SurvivorStatusType.Available).Count > 0;
}

public sealed class CombinedCondition(params ITransitionCondition[] conditions) : TransitionCondition
{
    public override bool IsFulfilled() => Array.TrueForAll(conditions, condition => condition.IsFulfilled());
}
