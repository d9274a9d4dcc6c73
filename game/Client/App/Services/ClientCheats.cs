namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Ways to bend the game for testing.</summary>
public interface IClientCheats
{
    object? DeletePlayerAndRestartApp();
}

public sealed class NoClientCheats : IClientCheats
{
    public object? DeletePlayerAndRestartApp() => null;
}

public sealed partial class ClientServices
{
    public IClientCheats ClientCheats { get; set; } = new NoClientCheats();
}

public sealed partial class Singletons
{
    public static IClientCheats? ClientCheats => Client?.ClientCheats;
}
