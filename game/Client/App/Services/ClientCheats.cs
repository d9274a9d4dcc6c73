namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class ClientServices
{
    public IClientCheats ClientCheats
    {
        get => field ??= ServiceFactory.Configuration.debug ? new ClientCheats(this) : new NoClientCheats();
        set;
    }
    public IBackendCheats? BackendCheats { get; set; }
}

public sealed partial class Singletons
{
    public static IClientCheats? ClientCheats => Client?.ClientCheats;
    public static IBackendCheats? BackendCheats => Client?.BackendCheats;

    /// <summary>Whether the game was started with <c>--debug</c>. What a server says about the build doesn't count.</summary>
    public static bool IsForDevelopers => InitializationContext?.serviceFactory?.Configuration.debug == true;
}
