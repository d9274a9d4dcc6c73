namespace Wrenfield.Dunmarrow.Diorama;

// What each step of the start-up makes. A test fills only what it needs, so nothing is required.

public sealed partial class InitializationContext : IDisposable
{
    public IDevice device { get; init; } = null!;
    public IEngine engine { get; init; } = null!;
    public IECS ecs { get; init; } = new TesselECS();
    public IBuild build { get; init; } = null!;
    public ServiceFactory serviceFactory { get; init; } = null!;
    public Systems? globalApplicationFeatures { get; init; }

    public void Initialize() => globalApplicationFeatures?.Initialize();

    public void Dispose()
    {
        (engine as IDisposable)?.Dispose();
        globalApplicationFeatures?.TearDown();
    }
}
