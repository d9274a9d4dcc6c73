namespace Wrenfield.Dunmarrow.Diorama;

public interface IFSMUpdateEventHandler
{
    /// <summary>Sends the event to the state machine at once.</summary>
    void ExecuteUpdateFSM(object fsm, string updateEventName);
}

public sealed class FSMUpdateEventHandler : IFSMUpdateEventHandler
{
    public void ExecuteUpdateFSM(object fsm, string updateEventName) => ((StateGraphFSM)fsm).Send(updateEventName);

    /// <summary>
    /// Has the event sent when the interface's features next run: once, however often it is asked for.
    /// </summary>
    public void QueryUpdateFSM(UIContext uiContext, object fsm, string updateEventName)
    {
        if (uiContext.TryGetEntityWithFSMUpdateEvent(fsm, updateEventName) is null)
            uiContext.CreateEntity().AddFSMUpdateEvent(fsm, updateEventName);
    }
}
