/*
 * Covers the entity contexts: lookup by composite key, hashing of component state, and clean-up
 * between linked entities. The hash tests matter together, since one proves that every component
 * type can be hashed and the other that equal runs agree and a single changed value shows.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class ContextsTests
{
    [Fact]
    public void PairsThatSumAlikeAreDifferentKeys()
    {
        // 40 + 31 × 0 and 9 + 31 × 1 are both 40, so an index that took such a sum for the key
        // itself would confuse these two entities.
        var meta = new Contexts().meta;
        var (first, second) = (meta.CreateEntity(), meta.CreateEntity());

        first.AddDayOfStory(new(40), 0);
        second.AddDayOfStory(new(9), 1);
        second.IsCurrentDay = true;

        Assert.Same(first, meta.TryGetEntityWithDayOfStory(new(40), 0));
        Assert.Same(second, meta.TryGetEntityWithDayOfStory(new(9), 1));
        Assert.Same(second, meta.TryGetEntityWithCurrentDayOfStory(new(9)));
        Assert.Null(meta.TryGetEntityWithCurrentDayOfStory(new(40)));
    }

    [Fact]
    public void EveryComponentCanBeHashed()
    {
        foreach (var context in new Contexts().allContexts)
        {
            foreach (var (index, type) in context.contextInfo.componentTypes!.Index())
            {
                var component = (IComponent)Activator.CreateInstance(type)!;
                // Fields whose type has a public parameterless constructor get an instance, so
                // hashing reaches into them; the rest keep their default, null included. There is
                // no assertion: an exception is the failure.
                foreach (var field in type.GetFields().Where(field => field.FieldType.GetConstructor([]) is not null))
                    field.SetValue(component, Activator.CreateInstance(field.FieldType));

                context.HashComponent(new StateHasher(), index, component);
            }
        }
    }

    [Fact]
    public void TwoRunsHashAlikeUntilOneChanges()
    {
        var (first, second) = (Run(), Run());
        Assert.Equal(first.HashState(), second.HashState());

        // One health value in one entity has to be enough to change the overall hash.
        second.core.GetGroup(CoreMatcher.Health).GetFirstEntity()!.ReplaceHealth(-1);
        Assert.NotEqual(first.HashState(), second.HashState());

        static Contexts Run()
        {
            var world = new TestWorld();
            world.Core.CreateEntity().AddHealth(1);
            world.Tick(30);
            return world.Services.Contexts;
        }
    }

    [Fact]
    public void AStatGoesWithTheAccountEntityThatItDependsOn()
    {
        var world = new TestWorld();
        var (owner, stat) = (world.Meta.CreateEntity(), world.Services.StatContext.CreateEntity());
        stat.AddMetaDependency(owner.id);

        // No tick follows, so the stat must be marked in the same moment as its owner.
        owner.IsDestroy = true;

        Assert.True(stat.IsDestroy);
    }
}
