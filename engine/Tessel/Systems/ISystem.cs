namespace Tessel;

public interface ISystem;

/// <summary>Runs once, before the first pass.</summary>
public interface IInitializeSystem : ISystem
{
    void Initialize();
}

/// <summary>Runs in every pass.</summary>
public interface IExecuteSystem : ISystem
{
    void Execute();
}

/// <summary>Runs in every pass, after all systems have executed.</summary>
public interface ICleanupSystem : ISystem
{
    void Cleanup();
}

/// <summary>Runs once, after the last pass.</summary>
public interface ITearDownSystem : ISystem
{
    void TearDown();
}

/// <summary>Works on what changed since its last pass. It gathers from the moment it is made.</summary>
public interface IReactiveSystem : IExecuteSystem
{
    void Activate();

    /// <summary>Stops gathering and forgets what was gathered.</summary>
    void Deactivate();

    /// <summary>Forgets what was gathered, such as the changes the system has just made itself.</summary>
    void Clear();
}

public delegate void FailureHandler(ISystem system, Exception exception);

/// <summary>Runs through systems or entities, and can go on with the next when one fails.</summary>
public interface IGuarded
{
    /// <summary>Is told of a failure. Without it, an exception ends the pass.</summary>
    FailureHandler? OnFailure { get; set; }
}

/// <summary>A system that has nothing to do while its collector is empty.</summary>
interface ISleeper
{
    Collector? Alarm { get; }
}
