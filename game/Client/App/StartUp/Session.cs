namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Holds the systems of the client and of the simulation, and runs the client's once a frame.
/// </summary>
public sealed class Session(bool omitConsecutiveExceptions = false)
{
    bool hadException;

    /// <summary>Whether the client is frozen. The debug tools do that.</summary>
    public static bool IsPaused
    {
        get => EngineHost.Current.Service<PauseSwitch>().IsOn;
        set => EngineHost.Current.Service<PauseSwitch>().IsOn = value;
    }

    public Systems? Client { get; private set; }

    /// <summary>
    /// The systems of the simulation; none before the first game start. The client's clocks tick them.
    /// </summary>
    public Systems? Simulation { get; private set; }

    public static void Pause() => IsPaused = true;

    public static void Unpause() => IsPaused = false;

    public void RegisterUpdate(IOnUpdate onUpdate) => onUpdate.OnUpdate += Update;

    public void CreateAndInitializeClient(Systems client) => (Client = client).Initialize();

    public void CreateAndInitializeSimulation(Systems simulation) => (Simulation = simulation).Initialize();

    public void TearDown()
    {
        Client?.TearDown();
        Simulation?.TearDown();
        hadException = false;
    }

    public void DeactivateReactiveSystems()
    {
        foreach (var root in (ReadOnlySpan<Systems?>)[Client, Simulation])
        {
            root?.ClearReactiveSystems();
            root?.DeactivateReactiveSystems();
        }
    }

    public void ActivateClientReactiveSystems() => Client?.ActivateReactiveSystems();

    public void ActivateSimulationReactiveSystems() => Simulation?.ActivateReactiveSystems();

    void Update()
    {
        if (IsPaused || Client is null)
            return;

        try
        {
            Client.Execute();
            Client.Cleanup();
        }
        catch (Exception exception)
        {
            if (omitConsecutiveExceptions && hadException)
                return;

            hadException = true;
            throw new SessionException("Session threw exception", exception);
        }
    }

    sealed class PauseSwitch
    {
        public bool IsOn { get; set; }
    }
}

public sealed class SessionException(string message, Exception innerException) : Exception(message, innerException);

/// <summary>Stands for the simulation in the client's tree, which is built long before it.</summary>
[Unlisted("ClientServices makes it.")]
public sealed class SimulationSystemsWrapper(Session session) : IExecuteSystem, ICleanupSystem
{
    public void Execute() => session.Simulation?.Execute();

    public void Cleanup() => session.Simulation?.Cleanup();
}
