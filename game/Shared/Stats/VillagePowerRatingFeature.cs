/*
 * Keeps the power rating stats of buildings and of the village up to date. A new or changed
 * building template writes the building's own rating. Changes to ratings, available survivors,
 * equipped weapons, the date or a defeat make VillageRating work out the village's total from
 * scratch. Except on a date change, this is skipped while a defeat lasts.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(VillageTotalPowerRatingFeature), typeof(UpdateBuildingPowerRatingStatSystem))]
public sealed partial class PowerRatingFeature : Feature;

[Children(
    typeof(UpdateVillagePowerRatingStatOnPowerRatingChangeSystem),
    typeof(UpdateVillagePowerRatingStatOnSurvivorAvailableForNightChangeSystem),
    typeof(UpdateVillagePowerRatingStatOnWeaponEquippedByChangedSystem),
    typeof(UpdateVillagePowerRatingStatOnDateChangeSystem),
    typeof(UpdateVillagePowerRatingStatOnDefeatOverSystem)
)]
public sealed partial class VillageTotalPowerRatingFeature : Feature;

abstract class UpdateVillageRatingSystem(CoreContext core, IMatcher<CoreEntity> part, VillageRating rating)
    : ChangeSystem(core.CreateCollector(part.AddedOrRemoved()))
{
    /// <summary>
    /// Runs on removals too. When Defeat is added nothing is updated, and when it is removed the
    /// total is worked out again.
    /// </summary>
    protected override void ExecuteOnce() => rating.UpdateUnlessDefeated();
}

/// <summary>
/// The village is left out because the update writes the village's own rating, which would
/// otherwise trigger this system again.
/// </summary>
sealed class UpdateVillagePowerRatingStatOnPowerRatingChangeSystem(CoreContext core, VillageRating rating)
    : UpdateVillageRatingSystem(
        core,
        CoreMatcher.AllOf(CoreMatcher.CorePowerRating).NoneOf(CoreMatcher.Village),
        rating
    );

sealed class UpdateVillagePowerRatingStatOnSurvivorAvailableForNightChangeSystem(CoreContext core, VillageRating rating)
    : UpdateVillageRatingSystem(core, CoreMatcher.AvailableForNight, rating);

sealed class UpdateVillagePowerRatingStatOnWeaponEquippedByChangedSystem(CoreContext core, VillageRating rating)
    : UpdateVillageRatingSystem(core, CoreMatcher.AllOf(CoreMatcher.SurvivorWeapon, CoreMatcher.EquippedBy), rating);

/// <summary>
/// Calls Update directly, so a new date refreshes the rating even while a defeat stands.
/// </summary>
sealed class UpdateVillagePowerRatingStatOnDateChangeSystem(CoreContext core, VillageRating rating)
    : AddedSystem(core, CoreMatcher.Date)
{
    protected override void ExecuteOnEach(CoreEntity date) => rating.Update();
}

/// <summary>
/// Works out the rating again when a defeat is over. Until then, buildings that were rebuilt after it don't count.
/// </summary>
sealed class UpdateVillagePowerRatingStatOnDefeatOverSystem(CoreContext core, VillageRating rating)
    : UpdateVillageRatingSystem(core, CoreMatcher.Defeat, rating);

sealed class UpdateBuildingPowerRatingStatSystem(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    ICorePowerRatingStatService ratingStats
) : AddedSystem(core, CoreMatcher.BuildingTemplate)
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        var rating = PowerRatingRules.OfBuilding(meta.GetTemplateOf(building));
        // A building without a rating gets no stat. If it already has one, 0 is written, so that a
        // template going from 40 to 0 doesn't leave the 40 behind.
        if (rating > 0 || ratingStats.HasStat(stats, building))
            ratingStats.ReplaceStat(stats, building, rating);
    }
}
