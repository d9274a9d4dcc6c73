namespace Tessel.Tests;

public abstract class FarmTest
{
    protected FarmContext Farm { get; } = new();
    protected List<string> Heard { get; } = [];

    protected FarmEntity Animal(float weight = 1)
    {
        var animal = Farm.CreateEntity();
        animal.AddWeight(weight);
        return animal;
    }

    /// <summary>Notes the group's events as <c>+id</c>, <c>-id</c> and <c>~id</c>.</summary>
    protected IGroup<FarmEntity> Watch(IMatcher<FarmEntity> matcher)
    {
        var group = Farm.GetGroup(matcher);
        group.OnEntityAdded += (_, entity, _, _) => Heard.Add($"+{entity.creationIndex}");
        group.OnEntityRemoved += (_, entity, _, _) => Heard.Add($"-{entity.creationIndex}");
        group.OnEntityUpdated += (_, entity, _, _, _) => Heard.Add($"~{entity.creationIndex}");
        return group;
    }

    protected void AssertHeard(string expected)
    {
        Assert.Equal(expected, string.Join(' ', Heard));
        Heard.Clear();
    }

    protected static ulong Hash(IContext context)
    {
        var hasher = new StateHasher();
        context.HashState(hasher);
        return hasher.Value;
    }
}
