namespace Tessel.Tests;

public sealed class GroupTests : FarmTest
{
    [Fact]
    public void MatchersCompareByValue()
    {
        var matcher = FarmMatcher.AllOf(FarmMatcher.Pen, FarmMatcher.Weight, FarmMatcher.Pen);

        Assert.Equal("AllOf(Weight, Pen).NoneOf(Hungry)", matcher.NoneOf(FarmMatcher.Hungry).ToString());
        Assert.Same(Farm.GetGroup(FarmMatcher.AllOf(2, 4)), Farm.GetGroup(matcher));
        Assert.NotSame(Farm.GetGroup(matcher.NoneOf(7)), Farm.GetGroup(matcher.AnyOf(7)));
        Assert.Throws<MatcherException>(() => FarmMatcher.AllOf(matcher));
    }

    [Fact]
    public void MembersKeepTheOrderOfArrivalWhateverHappensDuringAWalk()
    {
        var random = new Random(1);
        var animals = Enumerable.Range(0, 60).Select(_ => Animal()).ToArray();
        var group = Farm.GetGroup(FarmMatcher.Hungry);
        List<FarmEntity> members = [];

        for (var round = 0; round < 300; round++)
        {
            var due = members.ToList();
            foreach (var visited in group)
            {
                Assert.Same(due[0], visited);
                due.RemoveAt(0);
                Toggle(random.Next(4), due);
            }
            Assert.Empty(due);
            Toggle(3, due);
            Assert.Equal(members, group.GetEntities());
        }

        void Toggle(int times, List<FarmEntity> due)
        {
            foreach (var animal in random.GetItems(animals, times))
            {
                animal.IsHungry = !members.Remove(animal);
                due.Remove(animal);
                if (animal.IsHungry)
                    members.Add(animal);
            }
        }
    }

    [Fact]
    public void EveryGroupAndIndexIsRightBeforeTheFirstHandlerRuns()
    {
        var first = Farm.GetGroup(FarmMatcher.Pen);
        var second = Farm.GetGroup(FarmMatcher.AllOf(FarmMatcher.Pen, FarmMatcher.Weight));
        first.OnEntityAdded += (_, _, _, _) => Heard.Add($"{second.count}/{Farm.GetEntitiesWithPen(3).Count}");

        Animal().AddPen(3);

        AssertHeard("1/1");
    }

    [Fact]
    public void AnIndexThatWasOffFilesWhatItMissed()
    {
        Animal().AddPen(3);
        var index = Farm.GetEntityIndex("FarmPen");

        index.Deactivate();
        Animal().AddPen(3);
        Assert.Empty(Farm.GetEntitiesWithPen(3));

        index.Activate();
        Assert.Equal(2, Farm.GetEntitiesWithPen(3).Count);
        Assert.Throws<ContextEntityIndexDoesNotExistException>(() => Farm.GetEntityIndex("FarmBarn"));
    }

    [Fact]
    public void AClearedContextLeavesNobodyInItsGroups()
    {
        Animal();
        var weighed = Watch(FarmMatcher.Weight);

        Farm.DestroyAllEntities();
        AssertHeard("-2");
        Assert.Equal((1, 0), (Farm.count, weighed.count)); // its own entity is made anew

        weighed.RemoveAllEventHandlers();
        Animal();
        AssertHeard("");
    }

    [Fact]
    public void ADestroyedEntityAlsoLeavesGroupsThatAskForNoComponent()
    {
        var cow = Animal();
        var sated = Watch(FarmMatcher.AllOf(Array.Empty<int>()).NoneOf(FarmMatcher.Hungry));

        cow.Destroy();

        AssertHeard("-2");
        Assert.Equal([Farm.contextEntity], sated.GetEntities());
    }

    [Fact]
    public void SnapshotsNestAndAreWalkedOnce()
    {
        var (cow, pig) = (Animal(), Animal());
        var group = Farm.GetGroup(FarmMatcher.Weight);

        var outer = group.GetEntitiesCached();
        foreach (var entity in outer)
        {
            cow.ReplaceComponent(FarmComponentsLookup.Weight, null);
            pig.ReplaceComponent(FarmComponentsLookup.Weight, null);
            Animal();
            using var inner = group.GetEntitiesCached();
            Heard.Add($"{entity.creationIndex}:{inner.count}");
        }

        AssertHeard("2:1 3:2");
        Assert.Throws<TesselException>(() => outer.entities.Length);
    }

    [Fact]
    public void TheIdsOfAGroupFollowIt()
    {
        var ids = new FarmEntityIdGroupWrapper(Farm.GetGroup(FarmMatcher.Weight), Farm);
        var cow = Animal();

        Assert.Equal([cow.id], ids.ToArray());
        Assert.Equal([cow.id], ids.Where(id => !id.IsEmpty()));
        Assert.Equal((true, false), (ids.Contains(cow.id), ids.Contains(Farm.contextEntity.id)));
        Assert.ThrowsAny<ArgumentException>(() => ids.CopyTo(new FarmEntityId[1], 1));
    }

    [Fact]
    public void IndicesFollowTheirKeys()
    {
        var (cow, pig) = (Animal(), Animal());
        cow.AddPen(1);
        pig.AddPen(1);
        cow.ReplacePen(1);
        Assert.Equal([cow, pig], Farm.GetEntitiesWithPen(1).ToArray());

        cow.ReplacePen(2);
        pig.Destroy();
        Assert.Empty(Farm.GetEntitiesWithPen(1));
        Assert.Same(cow, Farm.GetEntitiesWithPen(2).SingleEntity());

        cow.AddTag(new(7));
        cow.ReplaceTag(new(7));
        cow.Tag.Id = new(8); // changed in place, then announced
        cow.ReplaceComponent(FarmComponentsLookup.Tag, cow.Tag);
        Assert.Null(Farm.TryGetEntityWithTag(new(7)));
        Assert.Same(cow, Farm.TryGetEntityWithTag(new(8)));

        Assert.Throws<ArgumentException>(() => cow.AddName(null!));
        Assert.False(cow.HasName);
    }

    [Fact]
    public void ASortedIndexListsByKeyThenByArrival()
    {
        foreach (var rank in new[] { 5, 1, 3, 1 })
            Animal().AddRank(rank);
        Farm.GetEntityWithId(new(4)).ReplaceRank(9);

        Assert.Equal([3, 5, 2, 4], Farm.GetEntitiesSortedByRank().Select(entity => entity.creationIndex));
    }

    [Fact]
    public void AnEntityWithSeveralSortedKeysLeavesNoneBehind()
    {
        var index = new SortedEntityIndex<FarmEntity, int>("Span", Farm.GetGroup(FarmMatcher.Pen), entity =>
            [entity.Pen.Number, -entity.Pen.Number]
        );
        var (cow, pig) = (Animal(), Animal());
        cow.AddPen(2);
        pig.AddPen(1);
        Assert.Equal([cow, pig, pig, cow], index.GetEntities());

        cow.RemovePen();
        Assert.Equal([pig, pig], index.GetEntities());
    }

    [Fact]
    public void AnIndexOverTwoComponentsRefusesWhicheverCompletesATakenKey()
    {
        var (cow, pig) = (Animal(), Animal());
        cow.AddPen(1);
        cow.IsHungry = true;
        var hungryInPen = new PrimaryEntityIndex<FarmEntity, int>(
            "HungryInPen",
            Farm.GetGroup(FarmMatcher.AllOf(FarmMatcher.Pen, FarmMatcher.Hungry)),
            entity => entity.Pen.Number
        );
        pig.AddPen(1);

        Assert.Throws<EntityIndexException>(() => pig.IsHungry = true);
        Assert.False(pig.IsHungry);

        cow.RemovePen();
        pig.IsHungry = true;
        Assert.Same(pig, hungryInPen.GetEntity(1));
    }
}
