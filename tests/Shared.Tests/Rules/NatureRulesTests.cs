/*
 * Checks natural growth on a new village with the balance that TestWorld reads. Grow adds
 * buildings to the village it is given and returns their ids, so the tests look at both the list
 * and the village.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class NatureRulesTests
{
    readonly IBalanceValuesProvider balance = TestWorld.ReadBalance();
    readonly VillageConfig village = TestWorld.ReadNewVillage();

    [Fact]
    public void WhatGrowsCanBeGatheredAndStandsOnFreeGround()
    {
        var before = village.building.buildings.Count;

        var grown = NatureRules.Grow(village, tries: 20, balance, new RandomNumberService(1));

        // A try may find no room, hence a range; the fixed seed keeps the result repeatable.
        Assert.InRange(grown.Count, 10, 20);
        Assert.Equal(before + grown.Count, village.building.buildings.Count);
        Assert.All(grown, id =>
        {
            var building = village.building.buildings[id];
            Assert.True(building.gatherable);
            Assert.True(VillageRules.Fits(building, village, balance));
        });
    }

    [Fact]
    public void AFullVillageHasNoRoomForMore()
    {
        // Far more tries than there is room for; the second call uses another seed, so it tries
        // other places.
        NatureRules.Grow(village, tries: 5000, balance, new RandomNumberService(1));

        Assert.Empty(NatureRules.Grow(village, tries: 100, balance, new RandomNumberService(2)));
    }
}
