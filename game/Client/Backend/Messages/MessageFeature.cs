/*
 * Carries outgoing messages as entities from request to answer. A request system creates an entity
 * that holds a message, SendMessageSystem hands that message to the client, and the message later
 * marks its own entity as successful or failed. ReceiveMessageSystem reacts to either mark and
 * flags the entity for destruction.
 */
namespace Wrenfield.Dunmarrow.Diorama.Messages;

[Children(
    typeof(ClanProjectMessageFeature),
    typeof(GetMailsSystem),
    typeof(GetNewestMailInfoSystem),
    typeof(GetClanChatSystem),
    typeof(RequestClanLeaderboardUpdateSystem),
    typeof(WeaponFeature),
    typeof(RequestMissionSlotsSystem),
    typeof(RequestReRollMissionForSlotSystem),
    typeof(CreateGetStoryProgressMessageOnActiveStoryChanged),
    typeof(SendFinishNightMessageSystem),
    typeof(SendMessageSystem),
    typeof(ReceiveMessageSystem),
    typeof(MessageContext.DependencyFeature),
    typeof(MessageContext.DestroyFeature)
)]
public sealed partial class MessageFeature : Feature;

/// <summary>Hands each new message to the client. Until the game has its messenger they wait, in their order.</summary>
public sealed class SendMessageSystem(MessageContext messages, IClient client) : IReactiveSystem
{
    /// <summary>
    /// The collector keeps its entities until it is cleared, so a run of Execute that returns early
    /// loses nothing.
    /// </summary>
    readonly ICollector<MessageEntity> unsent = messages.CreateCollector(
        new TriggerOnEvent<MessageEntity>(MessageMatcher.Message, GroupEvent.Added)
    );
    readonly List<MessageEntity> batch = [];

    public void Activate() => unsent.Activate();

    public void Deactivate() => unsent.Deactivate();

    public void Clear() => unsent.ClearCollectedEntities();

    public void Execute()
    {
        // Returns without clearing the collector, which is what makes messages wait. Ignoring
        // messages also opens the gate, so that they are failed at once and don't pile up.
        if (unsent.count == 0 || !(messages.IsClientMessengerActive || messages.IsIgnoreMessages))
            return;

        // The collector is copied and cleared before anything is sent. A message that is added
        // during the loop is thus collected for the next run, and neither disturbs this
        // enumeration nor is lost in a later clear.
        batch.Clear();
        batch.AddRange(unsent.collectedEntities.Where(entity => entity.HasMessage));
        Clear();
        foreach (var entity in batch)
        {
            // The fail mark is enough for ReceiveMessageSystem to flag the entity for destruction,
            // though the message itself was not handed to the client.
            if (messages.IsIgnoreMessages)
                entity.IsMessageFail = true;
            else
                client.SendMessage(entity.Message.Value);
        }
    }
}

/// <summary>Destroys a message that has its answer. Whoever waited has heard the outcome by now.</summary>
public sealed class ReceiveMessageSystem(MessageContext messages)
    : EntityReactiveSystem<MessageEntity, MessageContext>(messages)
{
    protected override IMatcher<MessageEntity> Matcher =>
        MessageMatcher.AnyOf(MessageMatcher.MessageSuccessful, MessageMatcher.MessageFail);

    protected override bool Filter(MessageEntity entity) => entity.HasMessage;

    protected override void ExecuteOnEach(MessageEntity entity) => entity.IsDestroy = true;
}

/// <summary>Turns a change of the game's state into a request.</summary>
public abstract class RequestSystem<TEntity>(
    IContext<TEntity> context,
    IMatcher<TEntity> matcher,
    MessageContext messages
) : EntityReactiveSystem<TEntity, IContext<TEntity>>(context)
    where TEntity : Entity
{
    protected override IMatcher<TEntity> Matcher => matcher;
    protected override bool UseMatcherFilter => true;

    /// <summary>
    /// Only creates the entity. SendMessageSystem collects it because a message was added, so
    /// requests share one gate and one way out.
    /// </summary>
    protected void Send(IMessage message) => messages.CreateEntity().AddMessage(message);
}

/// <summary>Builds the feature without the rest of the client.</summary>
[Compose(typeof(MessageFeature), typeof(ClientServices))]
public static partial class MessageFactory;
