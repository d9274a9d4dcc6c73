/*
 * Lists one row per core entity that has a Survivor and is not on a mission, next to the balance's
 * chance to starve per missing food.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Everyone who was at home when the food ran out.</summary>
public sealed class SurvivorStarvationMenuUI
    : CoreEntityGroupStateView<SurvivorStarvationMenuItemUI>,
        ISurvivorEventListener
{
    public Transform? menuItemsUIParent;
    public FloatViews chanceToStarvePerMissingFoodViews = new();

    protected override Transform UseAsParent => menuItemsUIParent ?? base.UseAsParent;

    /// <summary>
    /// The event's own ids are ignored; the base gets what GetEntityIds returns instead.
    /// </summary>
    public void SurvivorAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(GetEntityIds());

    protected override IMatcher<CoreEntity> GetMatcher() =>
        CoreMatcher.AllOf(CoreMatcher.Survivor).NoneOf(CoreMatcher.OnMission);

    protected override void InitializeListener(IListenerHandle listener)
    {
        // Read once per initialization, since no listener here follows the balance.
        chanceToStarvePerMissingFoodViews.Value = Meta.Balance.GetMisc().survivorStarving.chanceToStarvePerMissingFood;
        listener.AddSurvivorEventListener(this);
    }
}
