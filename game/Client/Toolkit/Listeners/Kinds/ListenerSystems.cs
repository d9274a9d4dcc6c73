namespace Wrenfield.Dunmarrow.Diorama;

// A family of listeners is two systems: one tells them of changes, the other tells a new one what is there already.

/// <summary>Tells the listeners of one interface of changes, and knows how to tell a new one the present.</summary>
public interface IListenerNotifier : ISystem
{
    void StartReplaying();
    void StopReplaying();
}

public abstract class ListenerReplaySystem(IListenerNotifier notifier) : IInitializeSystem, ITearDownSystem
{
    public IListenerNotifier Notifier => notifier;

    public void Initialize() => notifier.StartReplaying();

    public void TearDown() => notifier.StopReplaying();
}

/// <summary>A family whose listeners are told once a frame.</summary>
public abstract class DeferredListenerSystems(ListenerReplaySystem replay) : FixedSystems(replay.Notifier, replay);

/// <summary>A family whose listeners are told inside the change.</summary>
public abstract class ImmediateListenerSystems(ListenerReplaySystem replay) : FixedSystems(replay, replay.Notifier);
