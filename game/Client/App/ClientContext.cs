/*
 * Holds what one running client uses and takes it down again in Dispose. The pool and the clock
 * come from Services unless they were set at construction.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class ClientContext : IDisposable
{
    public ClientServices Services
    {
        get => field ??= new() { DioramaContexts = DioramaContexts.SharedInstance };
        init;
    }
    public IListenerHandlePool listenerHandlePool
    {
        get => field ?? Services.ListenerHandlePool;
        init;
    }
    public IUtcTimeService utcTimeService
    {
        get => field ?? Services.UtcTimeService;
        init;
    }
    public IDisposable[] loggers { get; set; } = [];

    /// <summary>The messenger is there only while a game is started.</summary>
    public ClientMessenger? clientMessenger { get; set; }

    public void Dispose()
    {
        // Listener handles go first and the loggers last, so the loggers outlast the other parts.
        // The casts are needed where a service's interface doesn't promise IDisposable.
        listenerHandlePool.Dispose();
        clientMessenger?.Dispose();
        Services.Analytics.Dispose();
        (Services.Console as IDisposable)?.Dispose();
        (Services.MenuService as IDisposable)?.Dispose();
        (Services.Backend as IDisposable)?.Dispose();
        Array.ForEach(loggers, logger => logger.Dispose());
    }
}
