/*
 * Ties the base client to the shared Nakama connection, from whose current session it reads the
 * user id and tokens.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NakamaClient(
    IBackend backend,
    IDevice device,
    IMessageErrorHandler messageErrorHandler,
    UIContext uiContext
) : ClientBase(backend, device, messageErrorHandler, uiContext), INakamaClient
{
    readonly NakamaInstance connection = NakamaInstance.Instance;

    public override string? UserId => connection.Session?.UserId;
    public override string? AuthToken => connection.Session?.AuthToken;
    public override string? RefreshToken => connection.Session?.RefreshToken;

    public override void Disconnect()
    {
        connection.LogoutSession();
        // Passes the base method, so the override below, with its GiveUpSession, isn't run.
        connection.CloseSocket(base.EndSession);
    }

    protected override void EndSession()
    {
        connection.GiveUpSession();
        base.EndSession();
    }
}
