/*
 * Provides common parts for lists, timed items and floating texts. A list item is an entity with
 * an index and possibly a reference to a meta entity, and it names the scroll snap it belongs to.
 * Timed items keep their times in UTC seconds, and flags for started and ended are separate
 * components that do not follow from the times by themselves.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[UI, GenerateGroupEventListener]
public sealed class FloatingTextComponent : IComponent { public string Text; public string Identifier; public Vector3 WorldPosition; }
[UI, GenerateStateListener] public sealed class HiddenUIComponent : IComponent;
/// <summary>
/// The value has no entity index, so finding the item at a given position takes a search through
/// the items.
/// </summary>
[UI, GenerateStateListener, View(0, false)] public sealed class IndexComponent : IComponent { public int Value; }
[UI] public sealed class LastScrollPositionComponent : IComponent { public float Index; }
[UI, ContextComponent] public sealed class NextTimeCheckForAdsReadyComponent : IComponent { public float Value; }
/// <summary>
/// Many items can belong to one scroll snap, hence the plain index: a lookup by its id gives the
/// whole set.
/// </summary>
[UI] public sealed class PartOfFixedCountScrollSnapComponent : IComponent { [EntityIndex] public UIEntityId Value; }
[UI, GenerateStateListener, View(0, false)] public sealed class ReferenceComponent : IComponent { [EntityIndex] public MetaEntityId Value; }
[UI, GenerateStateListener, View(0, false)] public sealed class RequestedComponent : IComponent;
/// <summary>
/// In the UI context this component is called Ended, without the prefix of its class. The same
/// holds for the other classes here with a ComponentName.
/// </summary>
[UI, ComponentName("Ended"), GenerateStateListener] public sealed class UIEndedComponent : IComponent;
[UI, ComponentName("Pause")] public sealed class UIPauseComponent : IComponent;
[UI, ComponentName("RemainingTimeUntilEnd"), GenerateStateListener]
public sealed class UIRemainingTimeUntilEndComponent : IComponent { public long UtcSeconds; }
[UI, ComponentName("RemainingTimeUntilStart"), GenerateStateListener]
public sealed class UIRemainingTimeUntilStartComponent : IComponent { public long UtcSeconds; }
[UI, ComponentName("Started"), GenerateStateListener] public sealed class UIStartedComponent : IComponent;
/// <summary>
/// Both are points in time, so the length is their difference: a start of 1000 and an end of 4600
/// give 3600 seconds, one hour.
/// </summary>
[UI, ComponentName("StartEndRealTime"), GenerateStateListener]
public sealed class UIStartEndRealTimeComponent : IComponent { public long StartUtcSeconds; public long EndUtcSeconds; }
[UI, GenerateStateListener, View(0, false)] public sealed class TotalCountComponent : IComponent { public int Value; }
