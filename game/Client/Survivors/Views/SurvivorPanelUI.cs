/*
 * Keeps the cards and their count in line with the entities that belong in the bar. Changes of
 * survivors, free beds, night and outcome all lead to Sync, which fetches the ids anew and passes
 * them to ComponentAddedOrRemoved, where the count is set and the base class takes over.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The bar of cards: by day all survivors and the free beds, by night those who fight.</summary>
public sealed class SurvivorPanelUI
    : CoreEntityGroupStateView<SurvivorPanelController>,
        ISurvivorEventListener,
        IEmptySurvivorSlotEventListener
{
    public IntViews SurvivorPanelCountViews = new();

    readonly IMatcher<CoreEntity> guards = CoreMatcher.AllOf(CoreMatcher.ActiveSurvivor, CoreMatcher.AvailableForNight);
    readonly IMatcher<CoreEntity> beds = CoreMatcher.AnyOf(CoreMatcher.ActiveSurvivor, CoreMatcher.EmptySurvivorSlot);

    /// <summary>
    /// The ids handed in are ignored; Sync fetches the group that fits the current time.
    /// </summary>
    public void SurvivorAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    public void EmptySurvivorSlotAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    public override void ComponentAddedOrRemoved(ICollection<CoreEntityId> entityIds)
    {
        SurvivorPanelCountViews.Value = entityIds.Count;
        base.ComponentAddedOrRemoved(entityIds);
    }

    public override void Clear()
    {
        base.Clear();
        SurvivorPanelCountViews.Clear();
    }

    /// <summary>
    /// The choice depends on the state of the game, so a change of night has to trigger Sync. A
    /// test spawn counts as night here.
    /// </summary>
    protected override IMatcher<CoreEntity> GetMatcher() => Core.HasNight || Core.IsTestUnitSpawn ? guards : beds;

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddSurvivorEventListener(this);
        listener.AddEmptySurvivorSlotEventListener(this);
        listener.AddNightContextStateListener(new NightWatch(_ => Sync()));
        // Sync does nothing during a win, so it has to run again when the outcome changes.
        new OutcomeWatcher(Sync).ListenOn(listener);
    }

    void Sync()
    {
        // Who joins after a won night does so at once, but its result names him first.
        if (!Core.HasWin)
            ComponentAddedOrRemoved(GetEntityIds());
    }
}
