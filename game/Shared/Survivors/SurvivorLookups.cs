using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The ways between a survivor and its account entity, its weapon, its spot and that spot's building.</summary>
public static class SurvivorLookups
{
    static readonly IMatcher<CoreEntity> Fallen = CoreMatcher
        .AllOf(CoreMatcher.BuildingTemplate)
        .AnyOf(CoreMatcher.Dead, CoreMatcher.Ruin);

    public static MetaEntity? AccountOf(this MetaContext meta, CoreEntity survivor) =>
        survivor.HasActiveSurvivor ? meta.TryGetEntityWithId(survivor.ActiveSurvivor.Value) : null;

    public static CoreEntity? WeaponOf(this CoreContext core, CoreEntity survivor) =>
        core.TryGetEntityWithEquippedBy(survivor.id);

    public static int AmmoPerNightOf(this CoreContext core, MetaContext meta, CoreEntity survivor) =>
        core.WeaponOf(survivor) is { HasSurvivorWeapon: true } weapon
        && meta.TryGetEntityWithWeapon(weapon.SurvivorWeapon.WeaponId) is { HasAmmoPerNight: true } owned
            ? owned.AmmoPerNight.Value
            : 0;

    public static CoreEntity? SpotOf(this CoreContext core, CoreEntity survivor) =>
        survivor.HasStationedInSurvivorSpot
            ? core.TryGetEntityWithId(survivor.StationedInSurvivorSpot.SpotEntityId)
            : null;

    public static CoreEntity? OccupantOf(this CoreContext core, CoreEntity spot) =>
        core.TryGetEntityWithStationedInSurvivorSpot(spot.id);

    /// <summary>The building on which a spot lies; null when it is a ruin or gone.</summary>
    public static CoreEntity? BuildingOf(this CoreContext core, CoreEntity? spot) =>
        spot is { HasPartOfBuilding: true }
        && core.TryGetEntityWithBuildingTemplate(spot.PartOfBuilding.BuildingId) is { IsBuilding: true } building
            ? building
            : null;

    public static EntitySet<CoreEntity> SpotsOf(this CoreContext core, CoreEntity building) =>
        core.GetEntitiesWithPartOfBuilding(building.BuildingTemplate.BuildingId);

    /// <summary>The ids of all spots, with those of ruins, which stand again in the morning.</summary>
    public static IEnumerable<SurvivorSpotId> AllSpotIds(this CoreContext core, MetaContext meta) =>
        core.GetGroup(CoreMatcher.SurvivorSpot)
            .Select(spot => spot.SurvivorSpot.SpotId)
            .Union(
                from ruin in core.GetGroup(Fallen)
                from index in Enumerable.Range(0, meta.GetTemplateOf(ruin).meta.spotCount)
                select new SurvivorSpotId(index, ruin.BuildingTemplate.BuildingId)
            );

    /// <summary>The spots to which the survivors return after a fight, a mission or a night in bed.</summary>
    public static IEnumerable<SurvivorSpotId> ClaimedSpotIds(this CoreContext core, MetaContext meta) =>
        from survivor in core.GetGroup(CoreMatcher.ActiveSurvivor)
        let account = meta.AccountOf(survivor)
        where account is { HasAssignedToSurvivorSpot: true }
        select account.AssignedToSurvivorSpot.SpotId;

    /// <summary>
    /// Whether a building is about to fall. Its survivors are in danger, and no others should be sent there.
    /// </summary>
    public static bool IsBadlyDamaged(this MetaContext meta, CoreEntity building) =>
        meta.Balance.GetSurvivorDanger().healthRatioLimit
        >= (building.MaxHealth.Value > 0 ? building.Health.Value / building.MaxHealth.Value : 0);

    /// <summary>A survivor's stats. One who is locked has none yet.</summary>
    public static IntStatValues GetStats(this MetaEntity account) =>
        !account.HasSurvivorWeaponsStat
            ? new()
            : new()
            {
                weapons = account.SurvivorWeaponsStat.Value,
                eyesight = account.SurvivorEyesightStat.Value,
                speed = account.SurvivorSpeedStat.Value,
                crafting = account.SurvivorCraftingStat.Value,
                food = account.SurvivorFoodStat.Value,
                morale = account.SurvivorMoraleStat.Value,
                intelligence = account.SurvivorIntelligenceStat.Value,
            };

    public static void ReplaceStats(this MetaEntity account, IntStatValues stats)
    {
        account.ReplaceSurvivorWeaponsStat(stats.weapons);
        account.ReplaceSurvivorEyesightStat(stats.eyesight);
        account.ReplaceSurvivorSpeedStat(stats.speed);
        account.ReplaceSurvivorCraftingStat(stats.crafting);
        account.ReplaceSurvivorFoodStat(stats.food);
        account.ReplaceSurvivorMoraleStat(stats.morale);
        account.ReplaceSurvivorIntelligenceStat(stats.intelligence);
    }

    /// <summary>Ends a mission without a result and sends everybody on it home.</summary>
    public static void CallOffMission(this CoreContext core, CommandContext commands, MissionId missionId)
    {
        commands.CreateEntity().AddRemoveCompletedMissionCommand(missionId);
        foreach (var member in core.GetEntitiesWithOnMission(missionId))
            member.RemoveOnMission();
    }
}
