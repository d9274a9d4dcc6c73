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

    public ClientMessenger(ClientServices services)
    {
        this.services = services;
        client = services.Client;
        services.MessageContext.IsClientMessengerActive = true;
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
        GC.SuppressFinalize(this);
    }

    void On<TCommand>(Func<TCommand, IMessage?> request)
        where TCommand : IComponent
    {
        var (commands, info) = (services.CommandContext, services.CommandContext.contextInfo);
        var index = Array.IndexOf(info.componentTypes!, typeof(TCommand));
        On(commands.GetGroup(Matcher<CommandEntity>.Of(index, info.componentNames)), entity =>
            request((TCommand)entity.GetComponent(index))
        );
    }

    /// <summary>Also for the entities that are there already. A request of null sends nothing.</summary>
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

/// <summary>Never asks for league information.</summary>
public sealed class FakeClientMessenger(ClientServices services) : ClientMessenger(services)
{
    protected override bool AsksForLeagueInfo => false;
}
