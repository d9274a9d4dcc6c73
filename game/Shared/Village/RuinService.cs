namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A building and its ruin are two entities with one building id. Nothing paid or grown is lost between them.</summary>
public interface IRuinService
{
    /// <summary>Leaves the ruin of a building that is about to be destroyed, and returns it.</summary>
    CoreEntity Collapse(CoreEntity building);

    /// <summary>Puts a whole building in the place of every ruin.</summary>
    void RebuildAll();
}

public sealed class RuinService(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IBuildingFactory buildings,
    IBonusesService bonuses
) : IRuinService
{
    readonly IGroup<CoreEntity> ruins = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Ruin, CoreMatcher.BuildingTemplate)
    );

    // Buildings fall in the middle of the fight, which allocates nothing.
    readonly BuildingConfig blueprint = new();

    public CoreEntity Collapse(CoreEntity building)
    {
        var ruin = Succeed(building, destroyTime: core.MaxGameTime.Value);
        if (building.HasUpgrade)
            KeepUpgrade(building, ruin);
        return ruin;
    }

    public void RebuildAll()
    {
        foreach (var ruin in ruins)
        {
            // A ruin from the saved village carries its upgrade as a standing building does.
            if (ruin.HasUpgrade)
                KeepUpgrade(ruin, ruin);

            var building = Succeed(ruin, destroyTime: GameTime.Zero);
            if (ruin.HasUpgradeInfo)
                ResumeUpgrade(building, ruin.UpgradeInfo);
            ruin.IsDestroy = true;
        }
    }

    /// <summary>Makes the entity that takes over the building id, the place and the production.</summary>
    CoreEntity Succeed(CoreEntity old, GameTime destroyTime)
    {
        var (templateId, id) = (old.BuildingTemplate.TemplateId, old.BuildingTemplate.BuildingId);
        var lastHarvest = old.HasLastRealTimeHarvestedUtcSeconds ? old.LastRealTimeHarvestedUtcSeconds.Value : 0;
        var config = BuildRules.Describe(
            blueprint,
            templateId,
            meta.GetBuilding(templateId),
            old.GridPosition.Value,
            old.IsRotated,
            lastHarvest
        );
        config.destroyTime = destroyTime;

        old.RemoveBuildingTemplate();
        var successor = buildings.Create(core, meta, stats, id, config, bonuses);

        if (old.HasStoredIncome)
            successor.ReplaceStoredIncome(old.StoredIncome.Value);
        if (old.HasGrowingState)
            successor.ReplaceGrowingState(old.GrowingState.StartTime, old.GrowingState.EndTime);
        return successor;
    }

    void KeepUpgrade(CoreEntity building, CoreEntity ruin)
    {
        var upgrade = building.Upgrade;
        var (start, end) = (upgrade.StartUpgrade, upgrade.EndUpgrade);

        // The end of a paused upgrade is out of date; only its remaining time counts.
        if (building is { IsUpgradePaused: true, HasRemainingUpgradeTime: true })
        {
            var delay = Now.seconds + building.RemainingUpgradeTime.Value.seconds - end.seconds;
            (start, end) = (new GameTime(start.seconds + delay), new GameTime(end.seconds + delay));
        }

        ruin.ReplaceUpgradeInfo(
            start,
            end,
            upgrade.UpgradeResource,
            building.HasExperienceGain ? building.ExperienceGain.Value : 0,
            building.HasAssignedSurvivor ? building.AssignedSurvivor.SurvivorId : SurvivorId.Empty
        );

        if (building.HasAssignedSurvivor)
            building.RemoveAssignedSurvivor();
    }

    void ResumeUpgrade(CoreEntity building, UpgradeInfoComponent upgrade)
    {
        if (Builders.Find(core, upgrade.AssignedSurvivorId) is { } builder && CanReturnToWork(builder))
        {
            building.AddAssignedSurvivor(upgrade.AssignedSurvivorId);
            builder.ReplaceSurvivorIsUpgrading(building.id);
            builder.ReplaceSurvivorStatus(SurvivorStatusType.Building);
        }
        else
        {
            var remaining = BuildRules.GetRemainingSeconds(Now, upgrade.EndUpgrade);
            building.IsUpgradePaused = true;
            building.ReplaceRemainingUpgradeTime(new GameTime(remaining));
            building.IsUpgradeFinished = remaining == 0;
        }

        building.AddUpgrade(upgrade.StartUpgrade, upgrade.EndUpgrade, upgrade.UpgradeResource);
        building.AddExperienceGain(upgrade.ExperienceGain);
    }

    bool CanReturnToWork(CoreEntity builder) =>
        builder.SurvivorStatus.Value is SurvivorStatusType.Available or SurvivorStatusType.Building
        && core.TryGetEntityWithAssignedSurvivor(builder.Survivor.SurvivorId) is null;

    GameTime Now => core.HasGameTime ? core.GameTime.Value : GameTime.Zero;
}
