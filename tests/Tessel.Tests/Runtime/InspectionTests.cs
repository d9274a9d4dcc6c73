namespace Tessel.Tests;

public sealed class InspectionTests : FarmTest, IContextObserver
{
    [Fact]
    public void AnObserverHearsCausesBeforeTheirEffects()
    {
        Farm.GetGroup(FarmMatcher.Weight).OnEntityAdded += (_, entity, _, _) => entity.IsHungry = true;
        Farm.Observer = this;

        var cow = Animal();
        cow.ReplaceWeight(2);
        cow.IsHungry = false;
        cow.Destroy();

        AssertHeard("new +Weight +Hungry ~Weight -Hungry gone");
    }

    [Theory]
    [InlineData("nothing", true)]
    [InlineData("order of a map", true)]
    [InlineData("skipped component", true)]
    [InlineData("last bit of a number", false)]
    [InlineData("flag", false)]
    [InlineData("value in a map", false)]
    [InlineData("order of a list", false)]
    [InlineData("further entity", false)]
    public void TheHashTellsStatesApart(string difference, bool equal)
    {
        Assert.Equal(equal, Hash(Build("nothing")) == Hash(Build(difference)));

        static FarmContext Build(string difference)
        {
            var farm = new FarmContext();
            var cow = farm.CreateEntity();
            cow.AddWeight(difference == "last bit of a number" ? MathF.BitIncrement(1) : 1);
            cow.AddScratch(difference == "skipped component" ? 1 : 2);
            cow.IsHungry = difference == "flag";
            KeyValuePair<BreedId, int>[] amounts =
            [
                new(new("a"), difference == "value in a map" ? 9 : 1),
                new(new("b"), 2),
            ];
            cow.AddCargo(
                new(difference == "order of a map" ? Enumerable.Reverse(amounts) : amounts),
                difference == "order of a list" ? ["y", "x"] : ["x", "y"]
            );
            if (difference == "further entity")
                farm.CreateEntity();
            return farm;
        }
    }

    void IContextObserver.EntityCreated(IContext context, Entity entity) => Heard.Add("new");

    void IContextObserver.EntityDestroyed(IContext context, Entity entity) => Heard.Add("gone");

    void IContextObserver.ComponentAdded(IContext context, Entity entity, int index, IComponent component) =>
        Note('+', index);

    void IContextObserver.ComponentReplaced(IContext context, Entity entity, int index, IComponent component) =>
        Note('~', index);

    void IContextObserver.ComponentRemoved(IContext context, Entity entity, int index) => Note('-', index);

    void Note(char change, int index) => Heard.Add(change + FarmComponentsLookup.ComponentNames[index]);
}
