/*
 * Answers which survivor the player has picked in a pop-up and whether there is one. Slots belong
 * to a pop-up through their dependency on its entity, so callers first fetch the active pop-up and
 * then pass it to the other methods.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Reads the slots in which the player picks builders.</summary>
public interface IUserAssignSurvivorService
{
    /// <summary>Returns a survivor from the pop-up's slots; empty if all of them are empty.</summary>
    SurvivorId TryGetOneAssignedSurvivor(UIEntity assignSurvivorInfoEntity, UIContext uiContext);
    UIEntity? TryGetEntityWithActiveAssignSurvivorInfo(UIContext uiContext);
    bool IsAnySurvivorAssigned(UIEntity assignSurvivorInfoEntity, UIContext uiContext);
}

public sealed class UserAssignSurvivorService : IUserAssignSurvivorService
{
    /// <summary>
    /// Slots of other pop-ups are in the same group, hence the check of the parent. The first
    /// filled slot in the group's order wins.
    /// </summary>
    public SurvivorId TryGetOneAssignedSurvivor(UIEntity assignSurvivorInfoEntity, UIContext uiContext)
    {
        foreach (var slot in uiContext.GetGroup(UIMatcher.AssignedSurvivorInfo))
        {
            if (
                slot.HasDependency
                && slot.Dependency.ParentEntityId == assignSurvivorInfoEntity.id
                && !slot.AssignedSurvivorInfo.SurvivorId.IsEmpty()
            )
                return slot.AssignedSurvivorInfo.SurvivorId;
        }
        return SurvivorId.Empty;
    }

    /// <summary>
    /// Null if the interface is closed, its id leads to no entity, or that entity lacks the info
    /// component.
    /// </summary>
    public UIEntity? TryGetEntityWithActiveAssignSurvivorInfo(UIContext uiContext) =>
        uiContext.HasAssignSurvivorUI
        && uiContext.TryGetEntityWithId(uiContext.AssignSurvivorUI.AssignSurvivorInfoEntityId)
            is { HasAssignSurvivorInfo: true } info
            ? info
            : null;

    public bool IsAnySurvivorAssigned(UIEntity assignSurvivorInfoEntity, UIContext uiContext) =>
        !TryGetOneAssignedSurvivor(assignSurvivorInfoEntity, uiContext).IsEmpty();
}
