namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A building while the factory puts it together.</summary>
public readonly record struct BuildingOrder(
    CoreEntity Entity,
    BuildingId Id,
    BuildingConfig Config,
    BuildingBalanceValues Template,
    CoreContext Core,
    MetaContext Meta,
    StatContext Stats,
    IBonusesService Bonuses
);

/// <summary>Makes a building from its saved record, in whatever state that is.</summary>
public interface IBuildingFactory
{
    CoreEntity Create(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        BuildingId buildingId,
        BuildingConfig buildingConfig,
        IBonusesService bonusesService
    );

    /// <summary>For a lost village: a ruin, or nothing when it can't be repaired.</summary>
    CoreEntity? CreatePerished(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        BuildingId buildingId,
        BuildingConfig buildingConfig,
        IBonusesService bonusesService
    );
}

public sealed class BuildingFactory(
    ICorePowerRatingStatService powerRatings,
    IPhysicsService physics,
    ICostFieldCostsService costFieldCosts
) : IBuildingFactory
{
    // Components are added in this order, and reactive systems see them in it.
    readonly IBuildingFactoryModule[] modules =
    [
        new BaseBuildingFactoryModule(powerRatings, physics),
        new BuildingBuildingFactoryModule(physics, costFieldCosts),
        new SurvivorSpotsBuildingFactoryModule(physics),
        new BuildingComponentsBuildingFactoryModule(),
        new GatherableBuildingFactoryModule(),
        new ConstructionBuildingFactoryModule(),
        new RepairBuildingFactoryModule(),
        new RuinBuildingFactoryModule(),
        new UpgradeBuildingFactoryModule(),
    ];

    public CoreEntity Create(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        BuildingId buildingId,
        BuildingConfig buildingConfig,
        IBonusesService bonusesService
    )
    {
        var template = metaContext.GetBuilding(buildingConfig.templateId);
        var order = new BuildingOrder(
            coreContext.CreateEntity(),
            buildingId,
            buildingConfig,
            template,
            coreContext,
            metaContext,
            statContext,
            bonusesService
        );

        foreach (var module in modules)
        {
            if (module.Condition(buildingConfig))
                module.Build(order);
        }

        return order.Entity;
    }

    public CoreEntity? CreatePerished(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        BuildingId buildingId,
        BuildingConfig buildingConfig,
        IBonusesService bonusesService
    )
    {
        var savedDestroyTime = buildingConfig.destroyTime;
        if (metaContext.GetBuilding(buildingConfig.templateId).meta.buildingGroup == BuildingGroup.Player)
        {
            if (!buildingConfig.repairable)
                return null;

            // A building with a destroy time is a ruin. A village without a day has no clock to take the time from, but
            // any time other than 0 will do.
            buildingConfig.destroyTime = coreContext.HasMaxGameTime ? coreContext.MaxGameTime.Value : new GameTime(1);
        }

        try
        {
            return Create(coreContext, metaContext, statContext, buildingId, buildingConfig, bonusesService);
        }
        finally
        {
            buildingConfig.destroyTime = savedDestroyTime;
        }
    }
}
