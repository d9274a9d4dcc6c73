/*
 * Works out what a building costs with a given builder and stores the result on a UI entity, for
 * purchases and upgrades alike.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IBuildingCostsFactory
{
    /// <summary>Gives the entity the price that the builder leaves of it.</summary>
    void UpdateCostsForBuilding(Costs initialCosts, SurvivorId assignedSurvivorId, UIEntity targetEntity);
}

public sealed class BuildingCostsFactory(CoreContext core, IStatCalculationService stats) : IBuildingCostsFactory
{
    /// <summary>
    /// The result always starts from initialCosts, not from the entity's present costs, so repeated
    /// calls don't stack reductions. An empty survivor id gives the full price.
    /// </summary>
    public void UpdateCostsForBuilding(Costs initialCosts, SurvivorId assignedSurvivorId, UIEntity targetEntity) =>
        targetEntity.ReplaceUICosts(
            assignedSurvivorId.IsEmpty()
                ? initialCosts
                : stats.CalculateBuildCosts(core, initialCosts, assignedSurvivorId)
        );
}

public sealed partial class ClientServices
{
    public IBuildingCostsFactory BuildingCostsFactory =>
        field ??= new BuildingCostsFactory(CoreContext, StatCalculationService);
}
