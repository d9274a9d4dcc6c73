namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Sends events to a state machine. One that comes before the machine runs waits for it.</summary>
public sealed class StateGraphEventHandler : DioramaBehaviour
{
    public StateGraphFSM? stateMachine;

    public void SendEvent(string name) =>
        (stateMachine ?? throw new InvalidOperationException($"{this} has no state machine.")).SendWhenRunning(
            name,
            isBlocking: true
        );
}
