/*
 * Rotates the reactions to a village through a limited number of places on the screen. When a
 * shown reaction is marked Ended, its display flag is cleared and a shared current index leads to
 * the next one that is not on display; if that one is not loaded, a further page is requested. The
 * slot systems follow the display flag: one frees the slot of a reaction that went, and after it
 * in the list the other gives a newcomer the lowest free one. On a visit to an enemy, ended
 * reactions are destroyed instead.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Keeps a few of the emojis that visitors have left on the screen, one after the other.</summary>
[Children(
    typeof(DisplayVillageReactionsEndedSystem),
    typeof(RemoveDisplayVillageReactionSlotIndexSystem),
    typeof(SetDisplayVillageReactionSlotIndexSystem),
    typeof(DisplayVillageReactionsVisitedEnemyEndedSystem),
    typeof(VillageReactionDisplayedSystem)
)]
public sealed partial class DisplayVillageReactionsFeature : Feature;

/// <summary>The next emoji takes the place of one whose time is over.</summary>
public sealed class DisplayVillageReactionsEndedSystem(
    UIContext ui,
    MessageContext messages,
    CoreContext core,
    MetaContext meta,
    IClient client
) : UIAddedSystem(ui, UIMatcher.AllOf(UIMatcher.Ended, UIMatcher.VillageReaction))
{
    const int PageSize = 10;
    /// <summary>
    /// Bounds the search below, which would otherwise go round for as long as it met only reactions
    /// already on display.
    /// </summary>
    const int MaxTries = 1001;

    readonly IGroup<UIEntity> displayed = ui.GetGroup(UIMatcher.DisplayVillageReaction);

    int CurrentIndex => UI.HasVillageReactionsCurrentIndex ? UI.VillageReactionsCurrentIndex.Value : 0;

    protected override void ExecuteOnEach(UIEntity ended)
    {
        if (UI.HUD_VillageReactionEntity is not { } hud)
            return;

        if (ended.HasStartEndRealTime)
            ended.RemoveStartEndRealTime();
        // Clearing the flag takes this reaction out of the displayed group, which the count below
        // relies on. It may also be chosen again: with a total of 1, index 0 leads back to itself.
        ended.IsEnded = ended.IsDisplayVillageReaction = false;
        for (var tries = 0; tries < MaxTries; tries++)
        {
            var next = UI.TryGetEntityWithVillageReaction(CurrentIndex);
            // Nothing is loaded at this index. With an amount of 3, the first to end leaves a
            // count of 2, and 2 + 1 = 3 sends the request; the second leaves 1, and 1 + 1 = 2
            // sends none.
            if (next is null)
            {
                // Only one reaction of a full set asks, or all of them would ask for the same page.
                if (meta.Balance.GetMisc().displayVillageReactionsAmount == displayed.count + 1)
                    messages
                        .CreateEntity()
                        .AddMessage(
                            new RequestVillageReactionsMessage(client, core.Village.VillageId, CurrentIndex, PageSize)
                        );
                return;
            }

            // The index moves before the display check, so that a reaction already shown is passed
            // over and the next search starts behind the one chosen now.
            MoveOn();
            if (next.IsDisplayVillageReaction)
                continue;

            // The emoji's view must hear of it again, since it may have shown this very emoji before.
            var reaction = next.VillageReaction;
            next.ReplaceVillageReaction(reaction.PlayerId, reaction.EmojiTemplateId, reaction.Index);
            next.IsDisplayVillageReaction = true;
            if (!next.HasDependency)
                next.AddDependency(hud.id);
            return;
        }
        Log.Exception(
            new InvalidOperationException(
                "Loop for some reason went into an infinite state upon updating the village reactions."
            )
        );
    }

    /// <summary>
    /// Wraps round once the total is known: with 5 reactions, index 4 is followed by 0. While the
    /// total is missing or 0 the index just grows, which also avoids a division by zero.
    /// </summary>
    void MoveOn()
    {
        var total = UI.HasVillageReactionsTotalCount ? UI.VillageReactionsTotalCount.Value : 0;
        UI.CreateOrReplaceVillageReactionsCurrentIndex(total == 0 ? CurrentIndex + 1 : (CurrentIndex + 1) % total);
    }
}

/// <summary>
/// Reacts to changes of the display flag but acts only on a living reaction that lost it and still
/// holds a slot.
/// </summary>
public sealed class RemoveDisplayVillageReactionSlotIndexSystem(UIContext ui)
    : UIChangedSystem(ui, UIMatcher.DisplayVillageReaction)
{
    protected override void ExecuteOnEach(UIEntity reaction)
    {
        if (reaction is { IsDisplayVillageReaction: false, IsDestroy: false, HasVillageReactionsSlotIndex: true })
            reaction.RemoveVillageReactionsSlotIndex();
    }
}

public sealed class SetDisplayVillageReactionSlotIndexSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.DisplayVillageReaction)
{
    protected override void ExecuteOnEach(UIEntity reaction)
    {
        // A reaction that lost the flag and got it back before these systems ran still has its
        // slot and keeps it.
        if (reaction.HasVillageReactionsSlotIndex)
            return;
        // Takes the lowest free number: with slots 0 and 2 held, the newcomer gets 1.
        var slot = 0;
        while (UI.TryGetEntityWithVillageReactionsSlotIndex(slot) is not null)
            slot++;
        reaction.AddVillageReactionsSlotIndex(slot);
    }
}

public sealed class DisplayVillageReactionsVisitedEnemyEndedSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.AllOf(UIMatcher.Ended, UIMatcher.VillageReaction))
{
    protected override void ExecuteOnEach(UIEntity reaction)
    {
        if (!UI.IsVisitEnemy)
            return;
        if (reaction.HasStartEndRealTime)
            reaction.RemoveStartEndRealTime();
        reaction.IsEnded = reaction.IsDisplayVillageReaction = false;
        reaction.IsDestroy = true;
    }
}

public sealed class VillageReactionDisplayedSystem(UIContext ui)
    : ChangeSystem(ui.CreateCollector(UIMatcher.DisplayVillageReaction.AddedOrRemoved()))
{
    readonly IGroup<UIEntity> displayed = ui.GetGroup(UIMatcher.DisplayVillageReaction);

    /// <summary>
    /// Reads the group's count after the changes, so one reaction replacing another in the same
    /// pass leaves the value true.
    /// </summary>
    protected override void ExecuteOnce() => ui.IsVillageReactionCurrentlyDisplayed = displayed.count > 0;
}
