/*
 * Jobs for the transition screen that start a change of village. Each one's Request only creates
 * an action entity, so the change itself is carried out by whatever handles that action.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class TransitionScreenLoadSubVillageJob(VillageId subVillageId) : TransitionScreenLoadingJob
{
    protected override void Request()
    {
        // The galaxy menu is closed before the action is created; the other two jobs close no
        // menu.
        Singletons.MenuService.CloseGalaxy_UI();
        Contexts.Action.CreateEntity().AddLoadSubVillageAction(subVillageId);
    }
}

public sealed class TransitionScreenLoadVillageJob(PlayerId playerId, VillageId villageId, VillageType villageType)
    : TransitionScreenLoadingJob
{
    protected override void Request() =>
        Contexts.Action.CreateEntity().AddVisitVillageAction(playerId, villageId, villageType);
}

public sealed class TransitionScreenReturnHomeJob : TransitionScreenLoadingJob
{
    protected override void Request() => Contexts.Action.CreateEntity().IsVisitHomeVillageAction = true;
}
