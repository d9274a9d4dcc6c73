namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Tells the server of the player's commands. A request is made inside the change that adds the command, before the
/// simulation applies it, so it sees the world as the player did and requests keep the order of their commands.
/// </summary>
public partial class ClientMessenger : IDisposable
{
    readonly List<Action> unsubscribes = [];
    readonly ClientServices services;
    readonly IClient client;
    readonly NakamaManager answers = NakamaInstance.Instance.BackendManager;
    CommandEntity? unappliedCommand;

    public ClientMessenger(ClientServices services)
    {
        this.services = services;
        client = services.Client;
        services.MessageContext.IsClientMessengerActive = true;
        answers.IsHeld = IsTickAwaited;
        ListenToBuildings();
        ListenToSurvivors();
        ListenToTime();
        ListenToShop();
        ListenToAccount();
        ListenToLeaderboards();
    }

    protected virtual bool AsksForLeagueInfo => true;

    CoreContext Core => services.CoreContext;
    IUtcTimeService Utc => services.UtcTimeService;

    public void Dispose()
    {
        unsubscribes.ForEach(unsubscribe => unsubscribe());
        unsubscribes.Clear();
        services.MessageContext.IsClientMessengerActive = false;
        answers.IsHeld = null;
        GC.SuppressFinalize(this);
    }

    // A near server answers sooner than the next tick comes, and a tick takes replies before commands. So an answer
    // would overtake its own command. In a pause there is no tick to wait for.
    bool IsTickAwaited() =>
        unappliedCommand is not null
        && services.InputContext is { HasSimulationTimeScale: true, SimulationTimeScale.Value: > 0 };

    void On<TCommand>(Func<TCommand, IMessage?> request)
        where TCommand : IComponent
    {
        var (commands, info) = (services.CommandContext, services.CommandContext.contextInfo);
        var index = Array.IndexOf(info.componentTypes!, typeof(TCommand));
        var group = commands.GetGroup(Matcher<CommandEntity>.Of(index, info.componentNames));
        group.OnEntityRemoved += OnRemoved;
        unsubscribes.Add(() => group.OnEntityRemoved -= OnRemoved);
        On(group, entity =>
        {
            var message = request((TCommand)entity.GetComponent(index));
            if (message is not null)
                unappliedCommand = entity;
            return message;
        });

        void OnRemoved(IGroup<CommandEntity> _, CommandEntity entity, int index, IComponent component)
        {
            if (entity == unappliedCommand)
                unappliedCommand = null;
        }
    }

    /// <summary>
    /// Sends a request for each entity that enters the group, and for those that are there already. If the request is
    /// null, nothing is sent.
    /// </summary>
    void On<TEntity>(IGroup<TEntity> group, Func<TEntity, IMessage?> request)
        where TEntity : Entity
    {
        group.OnEntityAdded += OnAdded;
        unsubscribes.Add(() => group.OnEntityAdded -= OnAdded);
        foreach (var entity in group)
            Send(entity);

        void OnAdded(IGroup<TEntity> _, TEntity entity, int index, IComponent component) => Send(entity);

        void Send(TEntity entity)
        {
            if (request(entity) is { } message)
                client.SendMessage(message);
        }
    }
}

/// <summary>A messenger that never asks for league information.</summary>
public sealed class FakeClientMessenger(ClientServices services) : ClientMessenger(services)
{
    protected override bool AsksForLeagueInfo => false;
}
