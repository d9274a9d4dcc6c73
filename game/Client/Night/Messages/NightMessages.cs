/*
 * Takes in what the server reports about nights, knockouts, repairs and raids. A finished night is
 * stored as StartDayInfo in the UI context, where it waits until the day can begin. After a defeat
 * the repair message moves the start of that day and creates the action that proceeds with it.
 * Knockouts update a survivor's recovery times, and a possible revenge attack opens a transition
 * screen.
 */
namespace Wrenfield.Dunmarrow.Diorama.Messages;

[Children(typeof(FinishNightEventMessageSystem), typeof(SetStarvationEventSystem))]
public sealed partial class FinishNightEventMessageFeature : Feature;

public sealed class FinishNightEventMessageSystem(EventMessageContext events, UIContext ui)
    : EventMessageSystem(events, EventMessageMatcher.FinishNightEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        // A copy, since the context reuses the component for the next night.
        ui.ReplaceStartDayInfo(
            Json.Deserialize<FinishNightResponse>(Json.SerializeCompact(entity.FinishNightEventMessage))
        );
    }
}

public sealed class SetStarvationEventSystem(EventMessageContext events, UIContext ui)
    : EventMessageSystem(events, EventMessageMatcher.FinishNightEventMessage)
{
    /// <summary>
    /// The base filter comes first, so the message is read only from an entity that has passed it.
    /// </summary>
    protected override bool Filter(EventMessageEntity entity) =>
        base.Filter(entity) && entity.FinishNightEventMessage.starvationEvent;

    protected override void ExecuteOnEach(EventMessageEntity entity) => ui.IsStarvationInfoUI = true;
}

[Children(typeof(SetRecoveryTimesOnKnockedoutSurvivorMessageSystem))]
public sealed partial class RecoveryMessageFeature : Feature;

public sealed class SetRecoveryTimesOnKnockedoutSurvivorMessageSystem(
    EventMessageContext events,
    CoreContext core,
    MetaContext meta
) : EventMessageSystem(events, EventMessageMatcher.KnockedoutSurvivorEventMessage)
{
    /// <summary>
    /// Knockouts that arrive while no village is loaded are dropped, as there is no survivor to
    /// find.
    /// </summary>
    protected override bool Filter(EventMessageEntity entity) => base.Filter(entity) && core.HasVillage;

    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        var knockout = entity.KnockedoutSurvivorEventMessage.value;
        // The message names a survivor of the village, but the recovery times belong to the meta
        // entity that its ActiveSurvivor points to. If any link is missing, the message has no
        // effect.
        if (core.TryGetEntityWithSurvivor(knockout.survivorId) is { HasActiveSurvivor: true } survivor)
            meta.TryGetEntityWithId(survivor.ActiveSurvivor.Value)
                ?.ReplaceRecoveryGameTimes(knockout.knockoutGameTime, knockout.recoverEndGameTime);
    }
}

[Children(typeof(StartDaySystem))]
public sealed partial class RepairVillageEventMessageFeature : Feature;

/// <summary>After a defeat the day begins when the village is repaired.</summary>
public sealed class StartDaySystem(EventMessageContext events, UIContext ui, ActionContext actions)
    : EventMessageSystem(events, EventMessageMatcher.RepairVillageEventMessage)
{
    /// <summary>
    /// Holds the night results themselves, while StartDayInfo has only a copy. A change to one
    /// doesn't reach the other, so both must be postponed.
    /// </summary>
    readonly IGroup<EventMessageEntity> nightResults = events.GetGroup(EventMessageMatcher.FinishNightEventMessage);

    /// <summary>
    /// Without stored day info there is no day to begin, and the repair message is passed over
    /// here.
    /// </summary>
    protected override bool Filter(EventMessageEntity entity) => base.Filter(entity) && ui.HasStartDayInfo;

    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        var (day, repair) = (ui.StartDayInfo.Value, entity.RepairVillageEventMessage);
        Postpone(day, repair);

        // The results of nights that came in this same pass haven't reached the simulation yet, so they get the new
        // start of the day too.
        foreach (var result in nightResults)
            Postpone(result.FinishNightEventMessage, repair);
        // Comes after the changes above, so the action carries the new start. The day info isn't
        // removed here, but when the action gets past the pop-up checks.
        actions.CreateEntity().AddProceedWithDayAction(day, newConsumeFood: false);
    }

    /// <summary>
    /// Changes the given response in place, so whoever holds the same object sees the new times.
    /// Everything else in it, such as the starvation flag, stays.
    /// </summary>
    static void Postpone(FinishNightResponse day, RepairVillageResponse repair) =>
        (day.gameTimeOffset, day.dayStartUtcSeconds) = (repair.gameTimeOffset, repair.dayStartUtcSeconds);
}

[Children(typeof(CreateRevengeAttackMessageSystem))]
public sealed partial class RaidEventMessageFeature : Feature;

public sealed class CreateRevengeAttackMessageSystem(EventMessageContext events, IClient client, IMenuService menus)
    : EventMessageSystem(events, EventMessageMatcher.CanBeAttackedEventMessage)
{
    /// <summary>
    /// The raid's id goes into a job for the transition screen, which gets the client to work with.
    /// </summary>
    protected override void ExecuteOnEach(EventMessageEntity entity) =>
        menus.OpenTransitionScreen(new TransitionScreenRaidRevengeJob(client, entity.CanBeAttackedEventMessage.raidId));
}
