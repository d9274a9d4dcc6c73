/*
 * Holds a context-wide setting for the core move delay and, on entities, named events for state
 * machines.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The component can be present with Value false, so testing for its presence is not enough.
/// </summary>
[UI, ContextComponent] public sealed class IgnoreCoreMoveDelayComponent : IComponent { public bool Value; }
[UI] public sealed class FSMUpdateEventComponent : IComponent { public object FSM; public string EventName; }
