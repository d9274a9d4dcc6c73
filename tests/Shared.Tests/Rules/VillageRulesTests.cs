namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class VillageRulesTests
{
    [Theory]
    [InlineData(10, 6, 2, 2)] // the fullest first, the odd one from the earliest
    [InlineData(2, 2, 0, 0)]
    [InlineData(99, 8, 5, 5)]
    [InlineData(0, 0, 0, 0)]
    public void AHarvestLeavesTheBuildingsAsEvenAsItCan(int room, int first, int second, int third)
    {
        List<(BuildingId Id, Income Income)> held =
        [
            (new(1), Income.Food(8)),
            (new(2), Income.Food(5)),
            (new(3), Income.Food(5)),
        ];
        var (free, taken) = (Income.Food(room), new Dictionary<BuildingId, Income>());

        Assert.True(HarvestRules.TryShareOut(held, ref free, taken));

        Assert.Equal([first, second, third], held.Select(each => taken.GetValueOrDefault(each.Id).resource.food));
        Assert.Equal([8 - first, 5 - second, 5 - third], held.Select(each => each.Income.resource.food));
    }

    [Theory]
    [InlineData(BuildActionType.Build, false)]
    [InlineData(BuildActionType.Repair, true)]
    [InlineData(BuildActionType.Upgrade, true)]
    public void ABuildingStoresAsSoonAsItHasStood(BuildActionType job, bool stores)
    {
        var (balance, village) = (TestWorld.ReadBalance(), TestWorld.ReadNewVillage());
        var (before, id) = (
            VillageRules.GetStorage(village, balance),
            new TemplateId("json/buildings/Building_Warehouse_00")
        );
        village.building.buildings[new(500)] = new()
        {
            templateId = id,
            buildAction = new() { actionType = job },
        };

        var added = VillageRules.GetStorage(village, balance) - before;

        Assert.Equal(stores ? balance.GetBuilding(id).meta.storage : ResourceConfig.Empty, added);
    }

    [Theory]
    [InlineData(RequirementTypes.PlayerLevel, true)]
    [InlineData(RequirementTypes.MainBuildingLevel, true)] // level 0 needs no building
    [InlineData(RequirementTypes.BuildingClassLevel, false)]
    [InlineData(RequirementTypes.SubVillage, false)]
    [InlineData(RequirementTypes.None, false)]
    [InlineData(RequirementTypes.ClanProject, false)]
    [InlineData(RequirementTypes.Day, false)]
    public void TheLowestRequirementOfEachKindInAnEmptyWorld(RequirementTypes type, bool isMet)
    {
        var world = new TestWorld();

        Assert.Equal(
            isMet,
            world.Services.RequirementService.ValidateRequirement(world.Meta, world.Core, new() { requirement = type })
        );
    }

    [Theory]
    [InlineData(50, 0)]
    [InlineData(150, 0.25f)]
    [InlineData(300, 0.75f)]
    [InlineData(500, 1)]
    public void ARatingLiesOnTheScaleOfItsNight(float rating, float scale)
    {
        var night = new PowerRatingRequirementConfig
        {
            powerRatingRequirementMin = 100,
            powerRatingRequirementExpected = 200,
            powerRatingRequirementMax = 400,
        };

        Assert.Equal(scale, PowerRatingRules.GetScale(night, rating));
    }

    [Theory]
    [InlineData(90, 100)]
    [InlineData(10, 60)]
    [InlineData(120, 120)]
    public void ASurvivorLearnsNoMoreThanItsLevelNeeds(float before, float after) =>
        Assert.Equal(after, ExperienceRules.AddCapped(before, gain: 50, maxExperience: 100));
}
