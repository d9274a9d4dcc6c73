/*
 * Builds the client provider, the store messenger and the connect services when they are first
 * read, and keeps them for later reads. The messenger and the connect services are given the
 * ClientProvider, not a backend's own client, so they needn't be rebuilt when
 * ClientProvider.Change puts another client behind it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class ClientServices
{
    /// <summary>
    /// The client as the game holds it. There is none behind it until <see cref="ClientProvider.Change"/> gives it one
    /// of the <see cref="Backend"/>.
    /// </summary>
    public ClientProvider ClientProvider
    {
        // Without a current engine host the provider gets null, and Device isn't read at all.
        get => field ??= new(CommandContext, EventMessageContext, EngineHost.CurrentOrNull is null ? null : Device);
        init;
    }
    public IClient Client => ClientProvider;
    public IResponseProvider ResponseProvider => ClientProvider;
    public ICommunityDataHandlerService CommunityDataHandlerService => ClientProvider;
    public IBackend Backend { get; init; } = new NoBackend();
    public StoreMessenger StoreMessenger => field ??= new(Client);

    public IFacebook Facebook
    {
        get => field ??= ServiceFactory.CreateFacebook();
        init;
    }
    public IAppleSignIn AppleSignIn { get; init; } = new NoIdentityProviders();
    public IConnectService DeviceConnectService =>
        field ??= new DeviceConnectService(DioramaContexts, ClientSettings, Client);
    public IConnectService FacebookService =>
        field ??= new FacebookConnectService(DioramaContexts, ClientSettings, Client, Facebook);
    public IConnectService AppleSignInConnectService =>
        field ??= new AppleSignInConnectService(DioramaContexts, ClientSettings, Client, AppleSignIn);
    public IGooglePlayGames? GooglePlayGames { get; init; }
    public IConnectService SocialConnectService
    {
        // The factory's service holds until a caller assigns another. NakamaInstance reads this
        // property anew for a social login, so it uses whichever is current.
        get => field ??= ServiceFactory.CreateSocialService(DioramaContexts, ClientSettings, Client, GooglePlayGames);
        set;
    }
}

public sealed partial class Singletons
{
    /// <summary>
    /// Gives null while there is no Client, although the type doesn't say so.
    /// </summary>
    public static IConnectService DeviceConnectService => Client?.DeviceConnectService!;
    public static IConnectService FacebookService => Client?.FacebookService!;
    public static IConnectService SocialConnectService => Client?.SocialConnectService!;
}
