/*
 * Carries application-wide services as init-only properties and, when disposed, disposes of the
 * client provider and then the generic pools.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class MainAppHealthContext : IDisposable
{
    public ITimeManager timeManager { get; init; } = null!;
    public IFactory<IARC> arcFactory { get; init; } = null!;
    public IExecutor executor { get; init; } = null!;
    public IGenericPools genericPools { get; init; } = null!;
    public IOnUpdate onUpdate { get; init; } = null!;
    public ClientProvider clientProvider { get; init; } = null!;
    public IMessageErrorHandler messageErrorHandler { get; init; } = new HeadlessErrorHandler();
    public IApplicationPublic application { get; init; } = null!;
    public IMemoryProfiler memoryProfiler { get; init; } = new NoMemoryProfiler();

    public void Dispose()
    {
        // A context may lack either one, so a null is skipped, and pools that aren't disposable
        // are left alone.
        clientProvider?.Dispose();
        (genericPools as IDisposable)?.Dispose();
    }
}
