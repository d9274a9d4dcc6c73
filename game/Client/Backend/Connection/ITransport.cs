using Nakama;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What carries the game-server package's texts: the network, or a server in this process.</summary>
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
