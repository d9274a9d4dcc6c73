/*
 * Tests how sub-villages are unlocked by server updates, and how units roam around one while it is
 * loaded. The first test works on the meta state alone, through updates and a requirement that
 * depends on them. The second prepares a meta entity with the id of the village it then loads,
 * since the roaming units are set up from that entity's limit and unlocks.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class SubVillageTests
{
    [Fact]
    public void ASubVillageIsUnlockedOnceHoweverOftenTheServerSaysSo()
    {
        var world = new SmallVillage(tune: balance =>
        {
            var setup = balance.GetSubVillagesSetup();
            (setup.enabled, setup.subVillages) = (true, [new() { villageMappingId = "marsh" }]);
        }).World;
        var requirement = new Requirement { requirement = RequirementTypes.SubVillage, subVillageMappingId = "marsh" };
        Assert.False(world.Services.RequirementService.ValidateRequirement(world.Meta, world.Core, requirement));

        // The repeat and the unknown mapping come in the same tick as the valid update and under
        // the same id, so neither may spoil it.
        foreach (var mappingId in new[] { "marsh", "marsh", "unknown" })
            world.Updates.CreateEntity().AddUnlockSubVillageUpdate(new("outpost"), mappingId);
        world.Tick();

        Assert.True(world.Services.RequirementService.ValidateRequirement(world.Meta, world.Core, requirement));
        // Index 0 is the place of "marsh" in the setup's list.
        Assert.Equal(0, world.Meta.GetEntityWithSubVillageId(new("outpost")).SubVillage.Index);
    }

    [Fact]
    public void EqualNumbersOfEachUnlockedUnitRoamAroundASubVillageAndGoWithIt()
    {
        var (player, village) = TestWorld.NewAccount();
        village._id = "outpost";
        TemplateId[] kinds = [NightStage.Zombie, NightStage.Brute];
        var units = Array.ConvertAll(kinds, TestWorld.ReadBalance().GetUnit);
        // The asset path is set to the unit's own id, so that Roaming can tell the kinds apart by
        // their resource.
        foreach (var unit in units)
            unit.subVillageResource = new() { assetPath = unit.id };
        var world = new TestWorld(balance: TestWorld.BalanceWith(units));
        var outpost = world.Meta.CreateEntity();
        outpost.AddSubVillageId(new(village._id));
        // Five shared by two kinds gives 5 / 2 = 2 of each; the odd one is left out.
        outpost.AddMaxRoamingUnits(5);
        outpost.AddUnitUnlocks([.. kinds.Select(kind => new UnlockUnit { id = kind.value })]);

        world.Load(player, village);
        var centre = world.Core.MainTargetEntity!.Transform.Value.Position;
        Assert.All(kinds, kind => Assert.Equal(2, Roaming(kind).Count()));
        Assert.All(kinds.SelectMany(Roaming), unit =>
            Assert.InRange(Vector2.Distance(centre, unit.Transform.Value.Position), 0.01f, 22)
        );

        world.Send(command => command.IsUnloadVillageCommand = true);
        world.Tick(2);
        Assert.Empty(kinds.SelectMany(Roaming));

        // The query is lazy and reads the group each time it is run, so the same call serves
        // before and after the unload.
        IEnumerable<CoreEntity> Roaming(TemplateId kind) =>
            world.Core.GetGroup(CoreMatcher.Resource).Where(entity => entity.Resource.Path == kind.value);
    }
}
