namespace Tessel.Tests;

public sealed class SystemTests : FarmTest
{
    [Theory]
    [InlineData(false, "2 3")]
    [InlineData(true, "3")] // the first no longer matches
    public void AReactiveSystemSeesEachChangedEntityOnce(bool filtered, string expected)
    {
        var systems = new Feature(new OnWeight(Farm, entity => Heard.Add($"{entity.creationIndex}"), filtered));
        var (cow, pig) = (Animal(), Animal());
        pig.ReplaceWeight(2);
        cow.Destroy();

        systems.Execute();
        systems.Execute();

        AssertHeard(expected);
        Assert.Equal(0, Farm.retainedEntitiesCount);
    }

    [Fact]
    public void WhatChangesWhileASystemIsInactiveIsNeverSeen()
    {
        var systems = new Feature(new Feature(new OnWeight(Farm, entity => Heard.Add($"{entity.creationIndex}"))));
        Animal();
        systems.DeactivateReactiveSystems();
        Animal();
        systems.ActivateReactiveSystems();
        Animal();

        systems.Execute();

        AssertHeard("4");
    }

    [Fact]
    public void AFailingFilterLeavesNothingRetained()
    {
        var system = new FailsOnSecond(Farm);
        var (cow, pig) = (Animal(), Animal());
        cow.Destroy();
        pig.Destroy();

        Assert.Throws<InvalidOperationException>(system.Execute);

        Assert.Equal(0, Farm.retainedEntitiesCount);
    }

    [Fact]
    public void SeveralCollectorsGiveOneBatchAndRejectedEntitiesStayRejected()
    {
        var system = new HungryAmongChanged(Farm, Heard);
        var (cow, pig) = (Animal(), Animal());
        system.Execute();
        cow.IsHungry = pig.IsHungry = true;
        pig.AddPen(1);
        pig.ReplaceWeight(2);

        system.Execute();

        AssertHeard("3");
    }

    [Fact]
    public void StateIsRenewedOnReplaceAndDroppedOnRemoval()
    {
        var system = new WeightState(Farm, Heard);
        var cow = Animal(1);
        system.Execute();
        cow.ReplaceWeight(2);
        system.Execute();
        cow.Destroy();
        system.Execute();

        AssertHeard("+1 -1 +2 -2");
    }

    [Fact]
    public void TargetsFollowTheirReference()
    {
        var systems = new WeighByClock(Farm, Heard);
        var cow = Animal();
        Animal();
        systems.Execute();
        Heard.Clear();

        Farm.SetClock(6);
        systems.Execute();
        AssertHeard("2@6 3@6");
        cow.ReplaceWeight(2);
        systems.Execute();
        AssertHeard("2@6");
        Farm.RemoveClock();
        systems.Execute();
        AssertHeard("2@- 3@-");
    }

    [Fact]
    public void APairOfWhichBothChangedIsRecomputedOncePerPass()
    {
        var book = new BookContext();
        var systems = new Feature(new CopyWeight(Farm, book, Heard));
        var (cow, page, loosePage) = (Animal(), book.CreateEntity(), book.CreateEntity());
        page.AddFarmDependency(cow.id);
        loosePage.AddFarmDependency(new(99));

        systems.Execute();
        systems.Cleanup();
        AssertHeard("2:1 3:-");

        cow.ReplaceWeight(5);
        systems.Execute();
        AssertHeard("2:5");
    }

    [Fact]
    public void TheDestroyFlagPassesOnAtOnceAndEachContextDestroysAtItsOwnTurn()
    {
        var book = new BookContext();
        var farmSystems = new Feature(
            new FarmContext.DependencyFeature(Farm, Farm),
            new FarmContext.DestroyFeature(Farm)
        );
        var bookSystems = new Feature(
            new BookContext.FarmDependencyFeature(book, Farm),
            new BookContext.DestroyFeature(book)
        );
        new Feature(farmSystems, bookSystems).Initialize();
        var (cow, calf, bystander, page) = (Animal(), Animal(), Animal(), book.CreateEntity());
        calf.AddDependency(cow.id);
        cow.AddDependency(calf.id);
        page.AddFarmDependency(calf.id);

        cow.IsDestroy = true;
        Assert.True(calf.IsDestroy && page.IsDestroy && !bystander.IsDestroy);

        farmSystems.Execute();
        Assert.True(!cow.isEnabled && !calf.isEnabled && page.isEnabled);
        bookSystems.Execute();
        Assert.False(page.isEnabled);

        bystander.AddDependency(new(2));
        Assert.True(bystander.IsDestroy);
    }

    [Fact]
    public void OnlySystemsThatRanAreTimed()
    {
        var idle = new FailsOnSecond(new FarmContext());
        var busy = new OnWeight(Farm, _ => { });
        var feature = new Feature(busy, idle);
        var (root, timings) = (new Feature(feature), new SystemTimings());
        root.MeasureWith(timings);
        Animal();

        root.Execute();

        Assert.Equal(TimeSpan.Zero, timings[idle]);
        Assert.True(timings[feature] > TimeSpan.Zero && timings[feature] >= timings[busy]);
    }

    [Fact]
    public void TheSteadyStateAllocatesNothing()
    {
        var systems = new Feature(
            new OnWeight(Farm, entity => entity.IsHungry = true, filtered: true),
            new FarmContext.DependencyFeature(Farm, Farm),
            new FarmContext.DestroyFeature(Farm)
        );
        systems.Initialize();
        var herd = Farm.GetGroup(FarmMatcher.AllOf(FarmMatcher.Weight, FarmMatcher.Hungry));
        var nextTag = 0;
        Run(200);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Run(200);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Run(int ticks)
        {
            for (var tick = 0; tick < ticks; tick++)
            {
                var born = Animal();
                born.AddTag(new(++nextTag));
                born.AddPen(nextTag);
                Farm.CreateEntity().AddDependency(born.id);
                Farm.ReplaceClock(tick);
                foreach (var animal in herd.GetEntitiesCached())
                    animal.ReplaceWeight(animal.Weight.Value + 1);
                Farm.TryGetEntityWithTag(new(nextTag - 20))?.IsDestroy = true;
                systems.Execute();
                systems.Cleanup();
            }
        }
    }

    sealed class OnWeight(FarmContext farm, Action<FarmEntity> act, bool filtered = false)
        : EntityReactiveSystem<FarmEntity, FarmContext>(farm)
    {
        protected override IMatcher<FarmEntity> Matcher => FarmMatcher.Weight;
        protected override bool UseMatcherFilter => filtered;

        protected override void ExecuteOnEach(FarmEntity entity) => act(entity);
    }

    sealed class FailsOnSecond(FarmContext farm) : ReactiveSystem<FarmEntity>(farm.CreateCollector(FarmMatcher.Weight))
    {
        protected override bool Filter(FarmEntity entity) =>
            entity.creationIndex == 2 ? true : throw new InvalidOperationException();

        protected override void Execute(List<FarmEntity> entities) { }
    }

    sealed class HungryAmongChanged(FarmContext farm, List<string> heard)
        : MultiReactiveSystem<FarmEntity, FarmContext>(farm)
    {
        protected override ICollector[] GetTrigger(FarmContext contexts) =>
            [contexts.CreateCollector(FarmMatcher.Weight), contexts.CreateCollector(FarmMatcher.Pen)];

        protected override bool Filter(FarmEntity entity) => entity.IsHungry;

        protected override void Execute(List<FarmEntity> entities) =>
            heard.AddRange(entities.Select(entity => $"{entity.creationIndex}"));
    }

    sealed class WeightState(FarmContext farm, List<string> heard)
        : StateChangeSystem<FarmEntity, FarmEntityId, FarmContext, float>(farm)
    {
        protected override IMatcher<FarmEntity> Matcher => FarmMatcher.Weight;

        protected override float CreateStateData(FarmEntity entity) => entity.Weight.Value;

        protected override void OnAdd(FarmEntity entity, float stateData) => heard.Add($"+{stateData}");

        protected override void OnRemove(FarmEntity entity, float stateData) => heard.Add($"-{stateData}");
    }

    sealed class WeighByClock(FarmContext farm, List<string> heard)
        : RelativeReactiveSystems<FarmEntity, FarmContext>(farm)
    {
        protected override IMatcher<FarmEntity> ReferenceMatcher => FarmMatcher.Clock;
        protected override IMatcher<FarmEntity> TargetMatcher => FarmMatcher.Weight;

        protected override void ExecuteOnEach(FarmEntity referenceEntity, FarmEntity targetEntity) =>
            heard.Add($"{targetEntity.creationIndex}@{referenceEntity.Clock.Hour}");

        protected override void ExecuteOnEachWithoutReference(FarmEntity targetEntity) =>
            heard.Add($"{targetEntity.creationIndex}@-");
    }

    sealed class CopyWeight(FarmContext farm, BookContext book, List<string> heard)
        : MultiContextEntityIdRelativeReactiveSystems<FarmEntity, BookEntity, object>(new())
    {
        protected override IContext<FarmEntity> ReferenceContext => farm;
        protected override IMatcher<FarmEntity> ReferenceMatcher => FarmMatcher.Weight;
        protected override IContext<BookEntity> TargetContext => book;
        protected override IMatcher<BookEntity> TargetMatcher => BookMatcher.FarmDependency;

        protected override bool TryGetReferenceEntityFor(BookEntity page, out FarmEntity? animal) =>
            (animal = farm.TryGetEntityWithId(page.FarmDependency.ParentEntityId)) is not null;

        protected override bool TryGetTargetEntityFor(FarmEntity animal, out BookEntity? page) =>
            (page = book.GetEntitiesWithFarmDependency(animal.id).FirstOrDefault()) is not null;

        protected override void ExecuteOnEach(FarmEntity animal, BookEntity page) =>
            heard.Add($"{page.creationIndex}:{animal.Weight.Value}");

        protected override void ExecuteOnEachWithoutReference(BookEntity page) => heard.Add($"{page.creationIndex}:-");
    }
}
