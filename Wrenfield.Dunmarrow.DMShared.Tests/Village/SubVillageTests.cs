/*
 * Loads a village whose outpost has two unlocked unit kinds, then checks how many of each roam,
 * how far they stand from the main target, and that unloading the village removes them.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class SubVillageTests
{
    [Fact]
    public void EqualNumbersOfEachUnlockedUnitRoamAroundASubVillageAndGoWithIt()
    {
        var (player, village) = TestWorld.NewAccount();
        village._id = "outpost";
        TemplateId[] kinds = [NightStage.Zombie, NightStage.Brute];
        var units = Array.ConvertAll(kinds, TestWorld.ReadBalance().GetUnit);
        // The unit id doubles as the resource path, which is how Roaming tells the kinds apart.
        foreach (var unit in units)
            unit.subVillageResource = new() { assetPath = unit.id };
        var world = new TestWorld(balance: TestWorld.BalanceWith(units));
        var outpost = world.Meta.CreateEntity();
        outpost.AddSubVillageId(new(village._id));
        // Five shared by two kinds gives two each; the odd one is not spawned.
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

        // The query is lazy and rebuilt per call, so the check after unloading sees the group as
        // it is then.
        IEnumerable<CoreEntity> Roaming(TemplateId kind) =>
            world.Core.GetGroup(CoreMatcher.Resource).Where(entity => entity.Resource.Path == kind.value);
    }
}
