/*
 * Checks that control ids work as dictionary keys, by value and not by reference.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class InteractableIdTests
{
    [Fact]
    public void ControlsAreFoundByNameAndEntity()
    {
        IInteractableUIId plain = new BasicInteractableUIId("Tower");
        IInteractableUIId seven = new EntityInteractableUIId<CoreEntityId>("Tower", new(7));
        var found = new Dictionary<IInteractableUIId, int> { [plain] = 1, [seven] = 2 };

        Assert.Equal(1, found[new BasicInteractableUIId("Tower")]);
        Assert.Equal(2, found[new EntityInteractableUIId<CoreEntityId>("Tower", new(7))]);
        Assert.False(found.ContainsKey(new EntityInteractableUIId<CoreEntityId>("Tower", new(8))));
        // The same name and number with another kind of entity id is a different control.
        Assert.False(found.ContainsKey(new EntityInteractableUIId<MetaEntityId>("Tower", new(7))));
        // The hash extends that of the plain id by the entity's number, 7, and may overflow, hence
        // unchecked.
        Assert.Equal(unchecked(31 * plain.GetHashCode() + 16337 + 7), seven.GetHashCode());
    }
}
