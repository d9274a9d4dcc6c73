/*
 * Shows the differences between the stats in a level-up reply and those the survivor has now. It
 * listens while it is enabled, and ShowStats of the base class gets both sets of stats.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a level has brought. It hears the server's reply before that is applied.</summary>
public sealed class LevelUpSurvivorResponseUI
    : SurvivorStatDifferences,
        ILevelUpSurvivorResponseCommandGroupEventListener
{
    public IntViews speedStatDifferenceViews = new();
    public TriggerViews statsChangedTriggerViews = new();

    IListenerHandle? listener;

    protected override IntViews SpeedDifference => speedStatDifferenceViews;

    public void LevelUpSurvivorResponseCommandAdded(
        CommandEntityId entityId,
        LevelUpSurvivorResponseCommandComponent component
    )
    {
        // The new stats come from the reply, the present ones from the survivor's meta entity.
        // This works only while that entity still holds the old values; once the reply is applied,
        // both sets would be equal.
        ShowStats(
            component.value.stats,
            Meta.GetEntityWithSurvivorTemplate(component.value.survivorTemplateId).GetStats()
        );
        // Comes after ShowStats, so that a reaction to it starts with the new differences.
        statsChangedTriggerViews.Trigger();
    }

    public void LevelUpSurvivorResponseCommandRemoved(
        CommandEntityId entityId,
        LevelUpSurvivorResponseCommandComponent component
    ) { }

    protected override void OnEnable() =>
        ListenerHandles.Take(ref listener).AddLevelUpSurvivorResponseCommandGroupEventListener(this);

    protected override void OnDisable() => ListenerHandles.Return(ref listener);
}
