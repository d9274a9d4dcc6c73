/*
 * Compares the survivors who live in the village with those whom the player has placed in the
 * panel's slots. Each slot becomes a wish that pairs its present resident with the template chosen
 * for it, and the costs and the list of changes are both worked out from these wishes. Nothing is
 * stored between calls: every answer is read afresh from the contexts passed in.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Reads the panel in which the player rearranges the village's survivors, before anything is sent.</summary>
public interface ISurvivorReplaceService
{
    bool HaveSurvivorBeenReplaced(UIContext uiContext, MetaContext metaContext);

    /// <summary>Whether the first change is a newcomer in an empty slot.</summary>
    bool HaveSurvivorOnlyBeenAdded(UIContext uiContext, MetaContext metaContext);
    Costs CalculateReplaceCosts(UIContext uiContext, MetaContext metaContext);

    /// <summary>Returns for each slot who is there now, and the template of who is to be.</summary>
    Dictionary<int, ReplaceSurvivorConfig> GetAssignedSurvivor(UIContext uiContext, MetaContext metaContext);
    bool CanBeReplaced(CoreEntity villageSurvivorEntity);
    float CalculateReplacePowerRating(
        UIContext uiContext,
        MetaContext metaContext,
        CoreContext coreContext,
        IPowerRatingService powerRatingService
    );
}

public sealed class SurvivorReplaceService : ISurvivorReplaceService
{
    public bool HaveSurvivorBeenReplaced(UIContext uiContext, MetaContext metaContext) =>
        Changes(uiContext, metaContext).Any();

    /// <summary>
    /// Only the first change counts. An emptied slot is a newcomer too, but its wish still names
    /// the resident, so the second test rejects it.
    /// </summary>
    public bool HaveSurvivorOnlyBeenAdded(UIContext uiContext, MetaContext metaContext) =>
        Changes(uiContext, metaContext).Take(1).Any(change => change.IsNewcomer && change.Wish.survivorId.IsEmpty());

    public Costs CalculateReplaceCosts(UIContext uiContext, MetaContext metaContext)
    {
        // Tells the cost rules which template each resident has now. A wish for a slot without a
        // resident finds no entry and gets the default template id.
        var residents = Slots(uiContext)
            .Where(slot => slot.HasDetailsPanelVillageSurvivor)
            .ToDictionary(
                slot => slot.DetailsPanelVillageSurvivor.SurvivorId,
                slot => slot.DetailsPanelVillageSurvivor.TemplateId
            );
        return SurvivorRules.GetReplaceCosts(
            GetAssignedSurvivor(uiContext, metaContext).Values,
            wish => residents.GetValueOrDefault(wish.survivorId),
            metaContext.Balance
        );
    }

    /// <summary>
    /// Slots with neither a resident nor a chosen value are left out. Order is the key, so it must
    /// be unique among the rest, or ToDictionary throws.
    /// </summary>
    public Dictionary<int, ReplaceSurvivorConfig> GetAssignedSurvivor(UIContext uiContext, MetaContext metaContext) =>
        Slots(uiContext)
            .Where(slot => slot.HasAssignedValue || slot.HasDetailsPanelVillageSurvivor)
            .ToDictionary(slot => slot.AssignableElement.Order, slot => WishOf(slot, uiContext, metaContext));

    /// <summary>
    /// A survivor who is building or gathering can't be replaced, nor can an entity without a
    /// status.
    /// </summary>
    public bool CanBeReplaced(CoreEntity villageSurvivorEntity) =>
        villageSurvivorEntity
            is {
                HasSurvivorStatus: true,
                SurvivorStatus.Value: SurvivorStatusType.Available or SurvivorStatusType.Recovering
            };

    /// <summary>
    /// Counts the chosen survivors, not the present residents. With buildings worth 120, one slot
    /// worth 30 and one empty slot, the result is 150.
    /// </summary>
    public float CalculateReplacePowerRating(
        UIContext uiContext,
        MetaContext metaContext,
        CoreContext coreContext,
        IPowerRatingService powerRatingService
    ) =>
        powerRatingService.GetNotDestroyedBuildingsTotalPowerRating(coreContext)
        + Slots(uiContext)
            .Select(slot => AssignedTo(slot, uiContext, metaContext))
            .Sum(survivor => survivor is { HasTotalPowerRating: true } ? survivor.TotalPowerRating.Value : 0);

    static IGroup<UIEntity> Slots(UIContext ui) => ui.GetGroup(UIMatcher.AssignableElement);

    /// <summary>
    /// Follows the slot to the dragged item's interface entity, and from there to the meta entity
    /// that it stands for.
    /// </summary>
    static MetaEntity? AssignedTo(UIEntity slot, UIContext ui, MetaContext meta) =>
        slot.HasAssignedValue
            ? meta.GetEntityWithId(ui.GetEntityWithId(slot.AssignedValue.UIEntityId).DragDroppableMetaInfo.MetaEntityId)
            : null;

    /// <summary>
    /// The survivor id says who leaves or stays, the template id who is wanted; either is Empty
    /// when its side of the slot is.
    /// </summary>
    static ReplaceSurvivorConfig WishOf(UIEntity slot, UIContext ui, MetaContext meta) =>
        new()
        {
            survivorId = slot.HasDetailsPanelVillageSurvivor
                ? slot.DetailsPanelVillageSurvivor.SurvivorId
                : SurvivorId.Empty,
            templateId = AssignedTo(slot, ui, meta)?.SurvivorTemplate.TemplateId ?? TemplateId.Empty,
        };

    // A slot that was emptied counts as a newcomer without a template.
    IEnumerable<(ReplaceSurvivorConfig Wish, bool IsNewcomer)> Changes(UIContext ui, MetaContext meta)
    {
        // Maps each resident's template to the slots where it is found now. With A in slot 0 and B
        // in slot 1, wishing for B in slot 0 finds B at 1, which is a move; wishing for C finds
        // nothing, which is a newcomer.
        var present = Slots(ui)
            .Where(slot => slot.HasDetailsPanelVillageSurvivor)
            .ToLookup(slot => slot.DetailsPanelVillageSurvivor.TemplateId, slot => slot.AssignableElement.Order);
        foreach (var (order, wish) in GetAssignedSurvivor(ui, meta))
        {
            var isNewcomer = !present.Contains(wish.templateId);
            if (isNewcomer || present[wish.templateId].Any(other => other != order))
                yield return (wish, isNewcomer);
        }
    }
}
