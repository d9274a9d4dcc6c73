/*
 * Turns a new building entity into a construction site by copying the times and the experience
 * from its order, and leaves the site paused if no survivor could be assigned.
 */
namespace Wrenfield.Dunmarrow.DMShared;

sealed class ConstructionBuildingFactoryModule : IBuildingFactoryModule
{
    public bool Condition(BuildingConfig config) => config.Job() == BuildActionType.Build;

    public void Build(in BuildingOrder order)
    {
        // The action may be null in a config, so this relies on Condition having picked out build
        // jobs.
        var (site, action) = (order.Entity, order.Config.buildAction!);

        site.IsConstructionPaused = !order.TryAssignSurvivor();
        site.AddRemainingConstructionTime(new GameTime(action.remainingSeconds));
        site.AddConstruction(action.startTime, action.endTime);
        site.AddExperienceGain(order.Config.experienceGain);
        site.SetLook(order.Template.view.constructionResource);
    }
}
