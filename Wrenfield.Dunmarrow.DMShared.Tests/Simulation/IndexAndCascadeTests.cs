/*
 * Checks that meta entities can be looked up by story and day together, and that destroying a meta
 * entity also destroys a stat entity depending on it.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class IndexAndCascadeTests
{
    [Fact]
    public void KeysOfTwoNumbersNeverCollide()
    {
        var meta = new Contexts().meta;
        // Stories 1 to 3 with days 0 to 499 give 1500 keys, all added before the first lookup.
        var pairs = (from story in Enumerable.Range(1, 3) from day in Enumerable.Range(0, 500) select (Story: new MetaEntityId(story), day)).ToList();
        foreach (var (story, day) in pairs)
            meta.CreateEntity().AddDayOfStory(story, day);

        Assert.All(pairs, pair => Assert.Equal(pair.day, meta.TryGetEntityWithDayOfStory(pair.Story, pair.day)!.DayOfStory.Index));
    }

    [Fact]
    public void AStatGoesWithTheAccountEntityThatItDependsOn()
    {
        var world = new TestWorld();
        var (owner, stat) = (world.Meta.CreateEntity(), world.Contexts.stat.CreateEntity());
        stat.AddMetaDependency(owner.id);

        // No tick follows, so the flag must reach the stat without a system run.
        owner.IsDestroy = true;

        Assert.True(stat.IsDestroy);
    }
}
