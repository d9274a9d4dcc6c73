/*
 * Checks the list of suggested improvements, their worth and their price on a running test client.
 * A test puts the village into a known state with RestartWith, which runs its callback on the
 * saved data, and then asks Services.Improvements.List() anew. The cases for buildings look an
 * entry up by the end of its template's name and compare its Worth or its InTheWay count. The last
 * test leaves the list aside and asks StepPrices about a transition in the UI state graph.
 */
using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ImprovementTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    /// <summary>Grenades and another try at the night cost gold.</summary>
    [Theory]
    [InlineData(100, false)]
    [InlineData(300, true)]
    public void AGunThatLiesUnusedHelpsMostAndGoldForTheNightIsKept(int gold, bool improvesGuns)
    {
        client.RestartWith(
            (player, village) =>
            {
                player.currency = new() { gold = gold };
                // The pistol is added to the store only, and the test gives it to nobody. That
                // makes handing it over the first suggestion, at either amount of gold.
                player.weapon.weapons.Add(new(9), new() { templateId = new("json/weapons/pistol_3") });
                village.resource = new() { wood = 100, weaponParts = 20 };
            }
        );

        var list = client.Services.Improvements.List().ToList();

        Assert.Equal(ImprovementKind.BetterWeapon, list[0].Kind);
        Assert.Equal("json/survivors/Survivor_Mara", list[0].Template.value);
        // Wood and weapon parts are the same in both rows, so gold alone decides: with 100 no
        // upgrade is listed, with 300 there is one.
        Assert.Equal(improvesGuns, list.Exists(one => one.Kind == ImprovementKind.WeaponUpgrade));
    }

    /// <summary>What makes it stays on the list, for whoever has to get rid of other goods.</summary>
    [Theory]
    [InlineData("Plant", 0.1f, true)]
    [InlineData("Plant", 0.2f, false)] // enough for three days
    [InlineData("AmmoFactory", 0.1f, true)]
    [InlineData("AmmoFactory", 0.2f, false)]
    [InlineData("Quarry", 0.4f, true)]
    [InlineData("Quarry", 0.5f, false)]
    [InlineData("Warehouse", 0.4f, false)]
    [InlineData("Warehouse", 0.7f, true)]
    public void NobodyNeedsToMakeMoreOfWhatThereIsPlentyOf(string family, float share, bool isWanted)
    {
        client.RestartWith(village =>
        {
            // The level has to be set before GetStorage, which works on the village as it stands
            // at that moment.
            village.building.buildings[new(1)].templateId = new("json/buildings/Building_MainBuilding_01");
            var stores = VillageRules.GetStorage(village, TestWorld.ReadBalance());
            // Wood is pinned to 150 after the scaling, so the share moves the other goods and
            // leaves the wood as it is.
            village.resource = (stores * share) with { wood = 150 };
        });

        // Single also fails if the building is missing, so an unwanted one must still be listed,
        // just with a worth of zero or less.
        var building = client.Services.Improvements.List().Single(one => one.Template.value.EndsWith($"{family}_00"));
        Assert.Equal(isWanted, building.Worth > 0);
    }

    [Fact]
    public void MoreBedsCanWaitUntilAllAreTaken()
    {
        client.RestartWith(
            (_, village) =>
            {
                village.building.buildings[new(1)].templateId = new("json/buildings/Building_MainBuilding_01");
                village.Put("Cellar_00", new(23, 16));
                village.resource = new() { wood = 400 };
            }
        );
        var before = WorthOfBeds();

        // ToList copies the group first, because clearing the flag takes the entity out of the
        // group that is being walked.
        foreach (var bed in client.Core.GetGroup(CoreMatcher.EmptySurvivorSlot).ToList())
            bed.IsEmptySurvivorSlot = false;
        Assert.True(WorthOfBeds() > before);

        int WorthOfBeds() =>
            client.Services.Improvements.List().Single(one => one.Template.value.EndsWith("Cellar_01")).Worth;
    }

    /// <summary>A felled tree stays where it is while the store is full, so nothing can be built in its place.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(50, true)]
    public void WhatNeedsGroundWithATreeOnItNeedsRoomForTheWood(int room, bool isListed)
    {
        client.RestartWith(
            (_, village) =>
            {
                village.PlantFirs();
                // With room 0 the store is full. With 50 it lacks exactly 50 wood, while the other
                // goods stay at their limit in both rows.
                village.resource =
                    VillageRules.GetStorage(village, TestWorld.ReadBalance()) - new ResourceConfig { wood = room };
            }
        );

        Assert.Equal(isListed, client.Services.Improvements.List().Any(one => one.InTheWay > 0));
    }

    /// <summary>The way to its next level is still there for a moment.</summary>
    [Fact]
    public void AnUpgradeOfABuildingAtItsTopLevelHasNoPrice()
    {
        var tower = client.Building("Tower");
        var step = client.Contexts.UIState.CreateEntity();
        step.AddStateGroup(StateGroupType.UpgradeBuilding, tower.BuildingTemplate.BuildingId);
        // One StepPrices answers before and after the upgrade is removed, so a price remembered
        // from the first question would fail the test.
        var prices = new StepPrices(client.Contexts, client.Services.CurrenciesAndResourcesService);
        Assert.NotNull(prices.Of(step));

        tower.RemoveNextUpgrade();
        Assert.Null(prices.Of(step));
    }

    public void Dispose() => client.Dispose();
}
