/*
 * Declares plain data for the UI states: indexed fields let an entity be looked up by its state
 * type or group, while the two context components describe the way to a target state and belong to
 * the context instead of to one state.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[UIState, ComponentName("Active")] public sealed class UIStateActiveComponent : IComponent;
[UIState] public sealed class ActiveStateQueryComponent : IComponent { public EntityQuery EntityQuery; }
[UIState] public sealed class IgnoreStateInPathCountComponent : IComponent;

[UIState, ContextComponent]
public sealed class NextTargetStateComponent : IComponent
{
    public UIStateType TargetStateType;
    public IdentifierType IdentifierType;
    public string TargetQueryId;
}

[UIState] public sealed class StateComponent : IComponent { [EntityIndex] public UIStateType Type; }
[UIState] public sealed class StateGroupComponent : IComponent { [EntityIndex] public StateGroupType Type; public object GroupObject; }
[UIState, ContextComponent] public sealed class StatesToTargetComponent : IComponent { public int CountOfStatesToTarget; public int LastCountOfStatesToTarget; }
