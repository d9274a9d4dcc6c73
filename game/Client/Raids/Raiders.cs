using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whoever wants to raid needs raiders.</summary>
static class Raiders
{
    public static bool AreThere => Meta is { HasCurrentUnitStorage: true, CurrentUnitStorage.Value: not 0 };

    /// <summary>
    /// Tells the player what he lacks. If it is only raiders, a hand then waits in his village for him to come there, and
    /// this returns true. Before his farmhouse allows a camp, there is nowhere to lead him.
    /// </summary>
    public static bool TryLeadToTraining()
    {
        var needed = BuildingObstacles.MainBuildingLevelFor(FixedIds.ArmyCamp);
        if (BuildingObstacles.MainBuildingLevel < needed)
        {
            RefusalReason.Tell("ArmyCampNeedsMainBuilding", needed + 1);
            return false;
        }

        Singletons.Client!.ActionErrorHandler.HandleError(new FilterActionError("NeedUnitsToStartRaid"));
        DioramaContexts.SharedInstance.Button.CreateOrReplaceClickUnitShop();
        return true;
    }
}
