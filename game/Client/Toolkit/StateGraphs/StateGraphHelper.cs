namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Reaches state graphs by name. Whatever the scene lacks, be it variable, object or graph, is passed over.</summary>
public static class StateGraphHelper
{
    public static SceneObject? GetFsmSceneObject(string? name) =>
        name is null ? null : EngineObject.Alive(StateGraphGlobals.Get<SceneObject>(name));

    public static void SetFsmString(string key, string value) => StateGraphGlobals.Set(key, value);

    public static void SendEventToFSMOnSceneObject(string? eventName, SceneObject? target, string fsmName)
    {
        if (!string.IsNullOrEmpty(eventName))
            StateGraphFSM.Find(target, fsmName)?.Send(eventName);
    }

    public static void SendEventToFSMVarSceneObject(string? eventName, string fsmVar, string fsmName) =>
        SendEventToFSMOnSceneObject(eventName, GetFsmSceneObject(fsmVar), fsmName);
}
