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
                player.weapon.weapons.Add(new(9), new() { templateId = new("json/weapons/pistol_3") });
                village.resource = new() { wood = 100, weaponParts = 20 };
            }
        );

        var list = client.Services.Improvements.List().ToList();

        Assert.Equal(ImprovementKind.BetterWeapon, list[0].Kind);
        Assert.Equal("json/survivors/Survivor_Mara", list[0].Template.value);
        Assert.Equal(improvesGuns, list.Exists(one => one.Kind == ImprovementKind.WeaponUpgrade));
    }

    /// <summary>It still uses up goods that the stores have no room for.</summary>
    [Theory]
    [InlineData(0.4f, true)]
    [InlineData(0.5f, false)]
    public void MoreOfWhatFillsHalfOfItsStoreIsWorthNothing(float share, bool isWanted)
    {
        client.RestartWith(
            (_, village) => village.resource = VillageRules.GetStorage(village, TestWorld.ReadBalance()) * share
        );

        var field = client.Services.Improvements.List().Single(one => one.Template.value.EndsWith("Plant_00"));

        Assert.Equal(isWanted, field.Worth > 0);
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
        var prices = new StepPrices(client.Contexts, client.Services.CurrenciesAndResourcesService);
        Assert.NotNull(prices.Of(step));

        tower.RemoveNextUpgrade();
        Assert.Null(prices.Of(step));
    }

    public void Dispose() => client.Dispose();
}
