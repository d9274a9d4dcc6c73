using Nakama;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Carries the texts of the game-server package: over the network, or to a server in this process.</summary>
public interface ITransport
{
    IHttpAdapter CreateHttpAdapter();
    ISocketAdapter CreateSocketAdapter();
}

public sealed class NetworkTransport : ITransport
{
    public IHttpAdapter CreateHttpAdapter() => HttpRequestAdapter.WithGzip();

    public ISocketAdapter CreateSocketAdapter() => new WebSocketStdlibAdapter();
}
