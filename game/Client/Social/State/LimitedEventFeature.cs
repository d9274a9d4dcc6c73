/*
 * Reacts to limited challenges and scheduled events that run out. An active challenge that ends
 * takes its open menu with it. For scheduled events, one system picks out those that have ended,
 * and another renumbers the rest whenever an event appears, goes or is marked for destruction.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(CloseLimitedChallengeMenuWhenEndedSystem))]
public sealed partial class LimitedChallengesFeature : Feature;

public sealed class CloseLimitedChallengeMenuWhenEndedSystem(MetaContext meta, UIContext ui)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.ActiveLimitedChallenge, MetaMatcher.Ended))
{
    /// <summary>
    /// The conditional assignment does nothing when the menu is not open.
    /// </summary>
    protected override void ExecuteOnEach(MetaEntity challenge) => ui.Limited_Challenge_MenuEntity?.IsDestroy = true;
}

[Children(typeof(DestroyEndedLimitedEventSystem), typeof(OrderScheduledLimitedEventSystem))]
public sealed partial class LimitedEventFeature : Feature;

public sealed class DestroyEndedLimitedEventSystem(UIContext ui)
    : UIOneShotSystem(ui, UIMatcher.AllOf(UIMatcher.ScheduledLimitedEvent, UIMatcher.Ended));

/// <summary>Numbers the events by their start, so that a list can ask for each by its place.</summary>
public sealed class OrderScheduledLimitedEventSystem(UIContext ui)
    : ChangeSystem(
        ui.CreateCollector(UIMatcher.AllOf(UIMatcher.ScheduledLimitedEvent).NoneOf(UIMatcher.Destroy).AddedOrRemoved())
    )
{
    protected override void ExecuteOnce()
    {
        // A number belongs to one event only, so all give theirs up first.
        foreach (var numbered in ui.GetEntities(UIMatcher.ScheduledLimitedEventOrder))
            numbered.RemoveScheduledLimitedEventOrder();

        // An event marked for destruction can still be in the group, so it is left out here.
        // Starts at 300, 100 and 200 give the places 2, 0 and 1, and events with equal starts keep
        // the order in which the group yields them.
        var coming = ui.GetGroup(UIMatcher.ScheduledLimitedEvent)
            .Where(entry => !entry.IsDestroy)
            .OrderBy(entry => entry.StartEndRealTime.StartUtcSeconds)
            .ToList();
        foreach (var (place, entry) in coming.Index())
            entry.AddScheduledLimitedEventOrder(place);
    }
}
