namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class ClientServices
{
    public IConsole Console { get; set; } = new EmptyConsole();
    public IClientCheats ClientCheats
    {
        get => field ??= ServiceFactory.CreateClientCheats(this);
        set;
    }
    public IBackendCheats? BackendCheats => field ??= ServiceFactory.CreateBackendCheats(ClientProvider);
}

public sealed partial class Singletons
{
    public static IConsole? Console => Client?.Console;
    public static IClientCheats? ClientCheats => Client?.ClientCheats;
    public static IBackendCheats? BackendCheats => Client?.BackendCheats;

    /// <summary>Whether the game was started with <c>--debug</c>. What a server says about the build doesn't count.</summary>
    public static bool IsForDevelopers => InitializationContext?.serviceFactory?.Configuration.debug == true;
}
