/*
 * Turns flags and countdowns on meta entities into messages. Two systems answer the request flags
 * for clan info and clan projects, and clear the flag once the message is made. Three watch a
 * countdown and act when it drops below 1, for the end of a vote, the end of a building time and
 * the decay of contributions. Their Filter decides which entities count, and ExecuteOnEach builds
 * the message from the template id on the entity.
 */
namespace Wrenfield.Dunmarrow.Diorama.Messages;

[Children(
    typeof(RequestClanInfoSystem),
    typeof(RequestClanProjectsSystem),
    typeof(EndClanProjectSlotVoteSystem),
    typeof(FinishClanProjectSystem),
    typeof(DecayClanProjectContributionSystem)
)]
public sealed partial class ClanProjectMessageFeature : Feature;

public sealed class RequestClanInfoSystem(MetaContext meta, MessageContext messages, IClient client)
    : RequestSystem<MetaEntity>(meta, MetaMatcher.RequestClanInfo, messages)
{
    protected override bool Filter(MetaEntity entity) => base.Filter(entity) && entity.IsLoadedPlayer;

    protected override void ExecuteOnEach(MetaEntity entity)
    {
        Send(new GetClanInfoMessage(client));
        entity.IsRequestClanInfo = false;
    }
}

public sealed class RequestClanProjectsSystem(MetaContext meta, MessageContext messages, IClient client)
    : ChangeSystem(
        meta.CreateCollector(new TriggerOnEvent<MetaEntity>(MetaMatcher.RequestClanInfo, GroupEvent.Added)),
        // The data of a new clan come before the record that asks for its projects.
        meta.CreateCollector(new TriggerOnEvent<MetaEntity>(MetaMatcher.RequestClanProjects, GroupEvent.Added)),
        meta.CreateCollector(new TriggerOnEvent<MetaEntity>(MetaMatcher.PrivateClanInfo, GroupEvent.Added))
    )
{
    protected override void ExecuteOnce()
    {
        // Three events wake this system, but only the IsRequestClanProjects flag lets it send.
        // Clearing the flag afterwards means that the other events don't ask for the same projects
        // again.
        if (!meta.IsRequestClanProjects)
            return;

        messages.CreateEntity().AddMessage(new GetClanProjectsMessage(client));
        meta.IsRequestClanProjects = false;
    }
}

public sealed class EndClanProjectSlotVoteSystem(MetaContext meta, MessageContext messages, IClient client)
    : RequestSystem<MetaEntity>(meta, MetaMatcher.RemainingClanProjectSlotVoteSeconds, messages)
{
    /// <summary>
    /// A value of 1 still waits and 0 passes. The matcher asks only for the countdown, so the
    /// template id that the message needs is checked here.
    /// </summary>
    protected override bool Filter(MetaEntity entity) =>
        base.Filter(entity)
        && entity is { RemainingClanProjectSlotVoteSeconds.Value: < 1, HasClanProjectSlotTemplateId: true };

    protected override void ExecuteOnEach(MetaEntity entity)
    {
        Send(new EndVoteForClanProjectSlotMessage(client, entity.ClanProjectSlotTemplateId.Value));
        // The countdown goes once the message is made, so it can't end this vote a second time.
        entity.RemoveRemainingClanProjectSlotVoteSeconds();
        if (entity.HasClanProjectSlotVoting)
            entity.RemoveClanProjectSlotVoting();
    }
}

public sealed class FinishClanProjectSystem(MetaContext meta, MessageContext messages, IClient client)
    : RequestSystem<MetaEntity>(
        meta,
        MetaMatcher.AllOf(MetaMatcher.RemainingTimeUntilEnd, MetaMatcher.ClanProjectTemplateId),
        messages
    )
{
    protected override bool Filter(MetaEntity entity) =>
        base.Filter(entity) && entity.RemainingTimeUntilEnd.UtcSeconds < 1;

    protected override void ExecuteOnEach(MetaEntity entity)
    {
        Send(new FinishClanProjectMessage(client, entity.ClanProjectTemplateId.Value, isRush: false));
        // PriceOfRest needs StartEndRealTime, so taking it away also ends the chance to rush this
        // project.
        if (entity.HasStartEndRealTime)
            entity.RemoveStartEndRealTime();
    }
}

public sealed class DecayClanProjectContributionSystem(MetaContext meta, MessageContext messages, IClient client)
    : RequestSystem<MetaEntity>(meta, MetaMatcher.RemainingClanProjectDecaySeconds, messages)
{
    protected override bool Filter(MetaEntity entity) =>
        base.Filter(entity)
        && entity is { RemainingClanProjectDecaySeconds.Value: < 1, HasClanProjectTemplateId: true };

    protected override void ExecuteOnEach(MetaEntity entity) =>
        Send(new DecayClanProjectContributionMessage(client, entity.ClanProjectTemplateId.Value));
}
