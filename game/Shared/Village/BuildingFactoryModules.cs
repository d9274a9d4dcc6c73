/*
 * Each module adds the state of one kind of job to the entity of a BuildingOrder, provided that
 * its Condition accepts the config. Gathering, repair and upgrade each match a single job, while
 * the repairable flag goes with any undestroyed config whose job isn't Build, so it can apply
 * beside one of them. Build doesn't test the config again, so Condition has to hold first.
 */
namespace Wrenfield.Dunmarrow.DMShared;

sealed class BuildingComponentsBuildingFactoryModule : IBuildingFactoryModule
{
    public bool Condition(BuildingConfig config) => !config.IsDestroyed() && config.Job() != BuildActionType.Build;

    public void Build(in BuildingOrder order) => order.Entity.IsRepairable = RuinRules.IsRepairable(order.Template);
}

sealed class GatherableBuildingFactoryModule : IBuildingFactoryModule
{
    public bool Condition(BuildingConfig config) => config.Job() == BuildActionType.Gather;

    public void Build(in BuildingOrder order)
    {
        var (building, action) = (order.Entity, order.Config.buildAction!);

        // Without a survivor the building still gets its times, income and experience below, but
        // it starts out paused.
        building.IsGatherResourcePaused = !order.TryAssignSurvivor();
        building.AddBeingGathered(action.startTime, action.endTime, order.Config.gatherIncome);
        building.AddRemainingGatherResourceTime(new GameTime(action.remainingSeconds));
        building.AddExperienceGain(order.Config.experienceGain);
    }
}

/// <summary>A repair runs without a survivor.</summary>
sealed class RepairBuildingFactoryModule : IBuildingFactoryModule
{
    public bool Condition(BuildingConfig config) => config.Job() == BuildActionType.Repair;

    public void Build(in BuildingOrder order)
    {
        var (site, action) = (order.Entity, order.Config.buildAction!);

        // A repair borrows the construction components, and this flag beside them marks the job as
        // a repair.
        site.IsRepair = true;
        site.AddRemainingConstructionTime(new GameTime(action.remainingSeconds));
        site.AddConstruction(action.startTime, action.endTime);
        site.SetLook(order.Template.view.constructionResource);
    }
}

sealed class UpgradeBuildingFactoryModule : IBuildingFactoryModule
{
    public bool Condition(BuildingConfig config) => config.Job() == BuildActionType.Upgrade;

    public void Build(in BuildingOrder order)
    {
        var (building, action) = (order.Entity, order.Config.buildAction!);

        building.IsUpgradePaused = !order.TryAssignSurvivor();
        building.AddRemainingUpgradeTime(new GameTime(action.remainingSeconds));
        building.AddUpgrade(action.startTime, action.endTime, BuildingTemplates.GetConstructionLook(order.Template));
        building.AddExperienceGain(order.Config.experienceGain);
    }
}
