/*
 * Checks how the ratings of survivors and buildings add up to the player's rating for a night, and
 * which survivors, weapons and buildings count as available. Expected sums are built from the
 * village's own ratings, so a change in balance data does not break them.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class PowerRatingTests
{
    [Fact]
    public void ANightRatesThoseWhoFightAndDiscountsBuildingsThatTooFewMan()
    {
        var village = new SmallVillage();
        var (world, ratings) = (village.World, village.World.Services.PowerRatingService);
        // The night expects two survivors, and the table for two halves the buildings when only
        // one fights. With both present no row applies and the buildings count in full.
        world.Balance.TryGetNightByDayNumber(0)!.powerRatingBase.expectedSurvivorCount = 2;
        world.Balance.GetPowerRating().balanceValues.expectedSurvivorTables =
        [
            new() { expectedCount = 2, table = [new() { survivorCount = 1, multiplier = 0.5f }] },
        ];
        // The buildings are cut to a whole number after adding, the survivors one by one; another
        // order could shift the sum by one.
        var buildings = (int)(village[Main].CorePowerRating.Value + village[Tower].CorePowerRating.Value);
        var (mara, odell) = (
            (int)village.Account(Mara).TotalPowerRating.Value,
            (int)village.Account(Odell).TotalPowerRating.Value
        );
        Assert.Equal(
            mara + odell + buildings,
            ratings.GetNightPlayerPowerRating(world.Core, world.Meta, world.Balance)
        );

        village.Send(command => command.AddSetAvailabilityOfSurvivorForNightCommand(Odell, false));

        // Integer division with the added 1 rounds a half upwards: 7 becomes 4. The potential
        // rating below ignores both the absence and the discount.
        Assert.Equal(
            mara + (buildings + 1) / 2,
            ratings.GetNightPlayerPowerRating(world.Core, world.Meta, world.Balance)
        );
        Assert.Equal(mara + odell + buildings, ratings.GetVillagePotentialPowerRating(world.Core, world.Meta));
    }

    [Fact]
    public void OnlyTheHealthyFightAndOnlyHeldWeaponsCount()
    {
        var village = new SmallVillage();
        var (core, meta) = (village.Core, village.World.Meta);
        var weapon = core.WeaponOf(village[Odell])!;
        Assert.True(PowerRatingService.IsEquippedWeapon(meta, weapon));
        Assert.True(PowerRatingService.IsAvailableBuilding(village[Tower]));

        village.Account(Mara).AddRecoveryGameTimes(village.Now, village.Now + new GameTime(50));
        // The account record decides: Odell still carries the weapon in the core context, yet it
        // no longer counts as equipped. He himself stays available without it.
        meta.GetEntityWithWeapon(weapon.SurvivorWeapon.WeaponId).RemoveEquippedBy();

        Assert.False(PowerRatingService.IsAvailableSurvivor(meta, core, village[Mara]));
        Assert.True(PowerRatingService.IsAvailableSurvivor(meta, core, village[Odell]));
        Assert.False(PowerRatingService.IsEquippedWeapon(meta, weapon));
    }
}
