namespace Wrenfield.Dunmarrow.Diorama;

public enum DebugSystems
{
    None,
    UnitsSpawnTesting,
    NightTesting,
}

/// <summary>Owns the testing mode that runs beside the simulation, if any.</summary>
public interface IDebugSystemsProvider : IExecuteSystem, ICleanupSystem
{
    void CreateFor(DebugSystems debugSystem);

    /// <summary>Ends the mode and returns to the player's village.</summary>
    void TearDown();
}

/// <summary>The provider of builds in which no mode can be started.</summary>
public sealed class DefaultDebugSystemsProvider : IDebugSystemsProvider
{
    public void CreateFor(DebugSystems debugSystem) { }

    public void Execute() { }

    public void Cleanup() { }

    public void TearDown() { }
}

public sealed class DebugSystemsProvider(DioramaContexts contexts, INightSystemsProvider nightSystems)
    : IDebugSystemsProvider
{
    Feature? mode;

    public void CreateFor(DebugSystems debugSystem)
    {
        if (debugSystem is not (DebugSystems.NightTesting or DebugSystems.UnitsSpawnTesting))
            return;

        // To tear the old mode down would leave for the village, so it is only switched off.
        mode?.DeactivateReactiveSystems();
        mode =
            debugSystem == DebugSystems.NightTesting
                ? new NightTestingModeFeature(contexts, nightSystems)
                : new UnitsSpawnTestingModeFeature(contexts);
        mode.ActivateReactiveSystems();
        mode.Initialize();
    }

    public void Execute() => mode?.Execute();

    public void Cleanup() => mode?.Cleanup();

    public void TearDown()
    {
        mode?.DeactivateReactiveSystems();
        mode?.TearDown();
        mode = null;
    }
}
