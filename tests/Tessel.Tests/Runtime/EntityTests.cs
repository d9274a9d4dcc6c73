/*
 * Checks entities, groups, indexes and the context's own components at run time on the Farm
 * context. The base class supplies the context and the helpers: Watch records the events of a
 * group, and AssertHeard compares what has come in since the last check. In its notation + is
 * added, - removed and ~ updated, followed by the entity's id. The context's own entity has id 1,
 * so the first one a test creates is 2.
 */
namespace Tessel.Tests;

public sealed class EntityTests : FarmTest
{
    [Fact]
    public void GroupsHearEachAccessor()
    {
        Watch(FarmMatcher.Weight);
        Watch(FarmMatcher.Asleep);
        var cow = Farm.CreateEntity();

        cow.ReplaceWeight(1);
        // Replacing an absent component counts as adding it, so there is no removal and no update;
        // the next replacement raises all three.
        AssertHeard("+2");
        cow.ReplaceWeight(2);
        AssertHeard("-2 +2 ~2");
        Assert.Equal(2, cow.Weight.Value);
        cow.RemoveWeight();
        AssertHeard("-2");
        cow.HasAsleep = true;
        // Setting a flag to the value it already has raises no event.
        cow.HasAsleep = true;
        cow.HasAsleep = false;
        cow.HasAsleep = false;
        AssertHeard("+2 -2");
    }

    [Fact]
    public void AReplacedComponentKeepsItsValuesUntilAllHaveHeard()
    {
        var (cow, pig) = (Animal(1), Animal(5));
        var seen = 0f;
        Farm.GetGroup(FarmMatcher.Weight).OnEntityUpdated += (_, entity, _, previous, _) =>
        {
            // Replacing the pig's weight raises this same event, so without the early return the
            // handler would call itself without end.
            if (entity != cow)
                return;
            // Asks for another component while the cow's old one is still being reported. Were
            // that one already free for reuse, it could be handed out here and seen would not be
            // 1.
            pig.ReplaceWeight(6);
            seen = ((WeightComponent)previous).Value;
        };

        cow.ReplaceWeight(2);

        Assert.Equal(1, seen);
    }

    [Theory]
    [InlineData(
        "add twice",
        "Cannot add component 'Weight' to Entity_2(WeightComponent, TagComponent) in context 'Farm'!"
    )]
    [InlineData("remove absent", "Cannot remove component 'Pen' from Entity_2(")]
    [InlineData("get absent", "Entity does not have a component at index 4!")]
    [InlineData(
        "change destroyed",
        "Cannot replace component 'Weight' on Entity_4() in context 'Farm'!\nEntity is not enabled!"
    )]
    [InlineData("destroy twice", "Cannot destroy Entity_4()")]
    [InlineData("look up destroyed", "FarmEntity #4\nEntity does not exist!")]
    [InlineData("add taken key", "refuses 'Tag' on Entity_1")]
    [InlineData("replace with taken key", "Entity for key 'Animal #7' already exists!")]
    [InlineData("free key", "key 'Animal #9' of type: AnimalId for EntityIndex id: FarmTag")]
    [InlineData("second holder", "Could not set Clock!\nFarm already has an entity with Tessel.Tests.ClockComponent!")]
    [InlineData("second placed holder", "Could not create Leader!")]
    [InlineData("move to destroyed", "Cannot add component 'Leader' to Entity_4()")]
    [InlineData("no holder", "Farm has no entity with Focus!")]
    public void MisuseIsExplainedAndChangesNothing(string misuse, string message)
    {
        // The ids are 2, 3 and 4, as the messages expect. Key 7 belongs to the cow, 8 to the pig,
        // and 9 stays free.
        var (cow, pig, gone) = (Animal(), Animal(), Animal());
        cow.AddTag(new(7));
        pig.AddTag(new(8));
        Farm.SetLeader(pig, 1);
        Farm.SetClock(6);
        gone.Destroy();
        // Taken after the set-up and before the misuse, so that equal hashes show the failed call
        // left the context as it was.
        var before = Hash(Farm);
        // Only chooses the call; it runs inside the assertion below. The row without an arm of its
        // own, no holder, falls to the last one.
        Action act = misuse switch
        {
            "add twice" => () => cow.AddWeight(9),
            "remove absent" => cow.RemovePen,
            "get absent" => () => _ = cow.Pen,
            "change destroyed" => () => gone.ReplaceWeight(9),
            "destroy twice" => gone.Destroy,
            "look up destroyed" => () => Farm.GetEntityWithId(gone.id),
            "add taken key" => () => Farm.contextEntity.AddTag(new(7)),
            "replace with taken key" => () => pig.ReplaceTag(new(7)),
            "free key" => () => Farm.GetEntityWithTag(new(9)),
            "second holder" => () => Farm.SetClock(7),
            "second placed holder" => () => Farm.CreateLeader(2),
            "move to destroyed" => () => Farm.ReplaceLeader(gone, 2),
            _ => Farm.UnsetFocus,
        };

        Assert.Contains(message, Assert.ThrowsAny<TesselException>(act).Message);
        Assert.Equal(before, Hash(Farm));
        Assert.Same(cow, Farm.GetEntityWithTag(new(7)));
        // Matters most for the refused replacement: the pig must still be found under its old key.
        Assert.Same(pig, Farm.GetEntityWithTag(new(8)));
    }

    [Fact]
    public void AnObjectIsReusedUnderANewIdOnceNobodyRetainsIt()
    {
        var cow = Animal();
        // Copied before the entity is destroyed, because the object gets another id when it is
        // reused.
        var id = cow.id;
        cow.Retain(this);
        cow.Destroy();

        // The cow is destroyed but still retained, so the context has to make a second object,
        // which takes id 3.
        Assert.NotSame(cow, Farm.CreateEntity());
        Assert.Equal(1, Farm.retainedEntitiesCount);

        cow.Release(this);

        // The release puts the cow back in the pool, and the next creation takes it out under id
        // 4. The old id must no longer lead to it.
        Assert.Same(cow, Farm.CreateEntity());
        Assert.Equal((2, 4), (id.value, cow.id.value));
        Assert.Empty(cow.GetComponents());
        Assert.Null(Farm.TryGetEntityWithId(id));
    }

    [Fact]
    public void AResetLeavesOnlyAContextEntityWithTheFirstId()
    {
        Animal().AddTag(new(7));

        Farm.Reset();

        Assert.Same(Farm.GetEntityWithId(new(1)), Assert.Single(Farm.GetEntities()));
        Assert.Null(Farm.TryGetEntityWithTag(new(7)));

        Animal().Retain(this);
        // A retained entity could outlive the reset, so the context refuses. Throws demands
        // exactly this exception type, not a derived one.
        Assert.Throws<ContextStillHasRetainedEntitiesException>(Farm.Reset);
    }

    [Fact]
    public void AComponentOfTheContextLivesOnAnEntityOfItsOwn()
    {
        Watch(FarmMatcher.Clock);
        Farm.ReplaceClock(6);
        Farm.ReplaceClock(7);
        Assert.Equal(7, Farm.Clock.Hour);
        Farm.RemoveClock();
        // The clock's entity is number 2 throughout: added, replaced with its three events, then
        // removed.
        AssertHeard("+2 -2 +2 ~2 -2");

        Farm.IsNight = true;
        Farm.IsNight = true;
        // The context's own entity and one for the night; setting the flag twice does not make
        // another.
        Assert.Equal(2, Farm.count);
        Farm.IsNight = false;
        Assert.Equal(1, Farm.count);
    }

    [Fact]
    public void APlacedComponentMovesAndLeavesItsHoldersAlive()
    {
        var (cow, pig) = (Animal(), Animal());
        Watch(FarmMatcher.Leader);

        Farm.SetLeader(cow, 1);
        Farm.ReplaceLeader(pig, 2);
        Assert.Same(pig, Farm.CreateOrReplaceLeader(3));
        Assert.Equal(3, Farm.Leader.Votes);
        Farm.UnsetLeader();
        // There is no holder any more, so the two Try calls must do nothing, where UnsetLeader
        // would throw.
        Farm.TryUnsetLeader();
        Farm.TryDestroyLeader();

        // The move takes the component from 2 and adds it to 3. CreateOrReplaceLeader keeps the
        // holder, yet is heard as a removal and an addition, not as an update.
        AssertHeard("+2 -2 +3 -3 +3 -3");
        Assert.True(cow.isEnabled && pig.isEnabled);

        Farm.SetFocus(cow);
        Assert.True(cow.IsFocus);
        // Destroy ends the entity itself, unlike Unset above, which takes the component and leaves
        // its holder alive.
        Farm.DestroyFocus();
        Assert.False(cow.isEnabled);
    }

    [Fact]
    public void ACloneHasItsOwnComponents()
    {
        var cow = Animal(3);
        cow.IsHungry = true;

        var clone = Farm.CloneEntity(cow);

        // A shared component object would let a change to one animal show in the other.
        Assert.NotSame(cow.Weight, clone.Weight);
        Assert.True(clone is { IsHungry: true, Weight.Value: 3 });
    }

    [Fact]
    public void ADynamicContextGrowsWithItsComponentTypes()
    {
        var context = new DynamicIdContext<Freeform, FarmEntityId>(1, 1, null, null, () => new());
        // Both entities exist before the context has met a component type, so the pig has to
        // answer for Pen although the type came later.
        var (cow, pig) = (context.CreateEntity(), context.CreateEntity());

        cow.AddComponent(new WeightComponent());
        cow.AddComponent(new PenComponent { Number = 4 });

        Assert.Equal(4, cow.GetComponent<PenComponent>().Number);
        Assert.False(pig.HasComponent<PenComponent>());
        // The matcher goes by component index here; the pig holds no component, so the cow alone
        // can match.
        Assert.Equal([cow], context.GetEntities(Matcher<Freeform>.AllOf(1)));
    }

    sealed class Freeform : DynamicIdEntity<FarmEntityId>;
}
