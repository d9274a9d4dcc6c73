/*
 * Checks how draggable items and slots react to drag, tap and pick-up actions, and how the choice
 * of a worker turns into a command. The first two tests use bare UI entities from Item and Slot,
 * with no screen behind them. The last one goes through a real building and counts the commands
 * sent.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SlotActionTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    /// <summary>
    /// The string names what the first and the second slot hold afterwards. Item A starts in the
    /// first: with B in the second they swap to \"BA\", with the second empty the first is left as
    /// \"-\".
    /// </summary>
    [Theory]
    [InlineData(true, false, "BA")] // they change places
    [InlineData(false, false, "-A")]
    [InlineData(true, true, "AB")] // a locked slot takes nothing
    public void AnItemGoesToTheSlotThatItIsDroppedOn(bool isTaken, bool isLocked, string held)
    {
        var (a, b) = (Item(), Item());
        UIEntity[] slots = [Slot(a), Slot(isTaken ? b : null)];
        (a.IsBeingDragged, slots[1].IsLocked) = (true, isLocked);

        client.Act(action => action.AddDropOnAssignableAction(a.id, slots[1].id));

        Assert.Equal(held, string.Concat(slots.Select(slot => NameOf(slot))));
        // Holds for the locked slot too: the drag is over and A is still assigned, because it
        // stays where it was.
        Assert.Equal((false, true), (a.IsBeingDragged, a.IsAssigned));

        string NameOf(UIEntity slot) =>
            !slot.HasAssignedValue ? "-"
            : slot.AssignedValue.UIEntityId == a.id ? "A"
            : "B";
    }

    [Fact]
    public void AnItemIsPlacedByTwoTapsAndLeavesItsSlotWhenItIsPickedUp()
    {
        var (item, slot) = (Item(), Slot(null));

        client.Act(action => action.AddSelectDragDroppableInfoAction(item.id));
        Assert.True(item.IsSelected);
        client.Act(action => action.AddDropByClickAction(item.id, slot.id));
        Assert.Equal((item.id, false, true), (slot.AssignedValue.UIEntityId, item.IsSelected, slot.IsSelected));

        client.Act(action => action.AddBeginDragAction(item.id));
        // This drop names no slot, so the item ends up nowhere and is neither dragged nor
        // assigned.
        client.Act(action => action.AddDropAction(item.id));
        Assert.False(slot.HasAssignedValue || item.IsBeingDragged || item.IsAssigned);
    }

    [Theory]
    [InlineData(0, 0)] // an empty slot cancels
    [InlineData(2, 1)]
    public void ANewWorkerIsSentToAJobOnlyFromAFilledSlot(int worker, int commands)
    {
        var tree = client.Building("Tree");
        client.Act(action => action.AddGatherResourceAction(tree.id));
        client.Assign(Acting.Mara);
        client.ExpectsErrors = true; // Mara is still at it, so the server turns the second worker away
        var sent = 0;
        // Counting starts after Mara has got the job, so only what the second choice sends is
        // counted. Zero stands for an empty slot, which closes the popup without a command.
        client.Commands.GetGroup(CommandMatcher.AssignNewSurvivorCommand).OnEntityAdded += (_, _, _, _) => sent++;
        client.Act(action => action.AddAssignNewSurvivorAction(tree.id, PausableActivityType.GatherResource, new(60)));

        client.Assign(worker == 0 ? SurvivorId.Empty : new(worker));

        Assert.Equal(commands, sent);
        Assert.False(client.UI.IsAssignSurvivorPopUp);
    }

    UIEntity Item()
    {
        var item = client.UI.CreateEntity();
        item.IsDragDroppableInfo = true;
        return item;
    }

    /// <summary>
    /// With null the slot has no assigned value at all, which is how an empty slot is told from a
    /// filled one.
    /// </summary>
    UIEntity Slot(UIEntity? item)
    {
        var slot = client.UI.CreateEntity();
        slot.AddAssignableElement(UIEntityId.Empty, 0);
        if (item is not null)
            slot.AddAssignedValue(item.id);
        return slot;
    }
}
