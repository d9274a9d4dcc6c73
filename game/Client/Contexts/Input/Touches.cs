/*
 * Represents touches in three coordinate spaces, screen, world and game board, each with
 * components for the touch, its start, its drag and its end. Starts and ends hold a position and a
 * time, while drags hold differences of both. Flags mark a touch as a possible tap, a tap, a long
 * tap or timed out, and TapSettingsComponent holds the limits for the context.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Input] public sealed class ClickComponent : IComponent { public int FingerId; public Vector2 Position; }
[Input, ComponentName("Drag")] public sealed class InputDragComponent : IComponent;
[Input] public sealed class GameBoardTouchComponent : IComponent { public int FingerId; public Vector2 GameboardPosition; public float Time; }
/// <summary>
/// Holds changes, not absolute values, so it has to be read together with a position from
/// GameBoardTouchComponent or its start.
/// </summary>
[Input] public sealed class GameBoardTouchDragComponent : IComponent { public Vector2 DeltaGameBoardPosition; public float DeltaTime; }
[Input] public sealed class GameBoardTouchEndComponent : IComponent { public Vector2 GameboardPosition; public float Time; }
[Input] public sealed class GameBoardTouchStartComponent : IComponent { public Vector2 GameboardPosition; public float Time; }
[Input, ContextComponent] public sealed class IgnoreGameBoardTouchComponent : IComponent;
[Input] public sealed class LongTapComponent : IComponent;
[Input] public sealed class PossibleTapComponent : IComponent;
[Input] public sealed class TapComponent : IComponent;
/// <summary>
/// The longest time for a tap and the time for a long tap are separate settings, so a touch can be
/// too long for the one and still too short for the other.
/// </summary>
[Input, ContextComponent]
public sealed class TapSettingsComponent : IComponent { public float TapMaxTime; public float TapMaxPositionTolerance; public float LongTapTime; }
[Input] public sealed class TapTimeoutComponent : IComponent;
[Input] public sealed class DragConsumedComponent : IComponent;
[Input, GenerateStateListener] public sealed class TargetCoreEntityComponent : IComponent { public CoreEntityId CoreEntityId; }
/// <summary>
/// Unlike TargetCoreEntityComponent, this holds no id: it tells that a touch has a UI target, but
/// not which one.
/// </summary>
[Input, FlagPrefix("Has")] public sealed class TargetUIComponent : IComponent;
[Input] public sealed class CustomTouchComponent : IComponent;
/// <summary>
/// The primary index allows one touch entity for each finger, so an entity has to give up its
/// finger id before another can take it.
/// </summary>
[Input, GenerateStateListener]
public sealed class TouchComponent : IComponent { [PrimaryEntityIndex] public int FingerId; public Vector2 ScreenPosition; public float Time; }
[Input] public sealed class TouchDragComponent : IComponent { public Vector2 DeltaScreenPosition; public float DeltaTime; }
[Input] public sealed class TouchEndComponent : IComponent { public Vector2 ScreenPosition; public float Time; }
[Input] public sealed class TouchStartComponent : IComponent { public Vector2 ScreenPosition; public float Time; }
/// <summary>
/// FingerId has no index here or in GameBoardTouchComponent, so a lookup by finger goes through
/// TouchComponent.
/// </summary>
[Input] public sealed class WorldTouchComponent : IComponent { public int FingerId; public Vector2 WorldPosition; public float Time; }
[Input] public sealed class WorldTouchDragComponent : IComponent { public Vector2 DeltaWorldPosition; public float DeltaTime; }
[Input] public sealed class WorldTouchEndComponent : IComponent { public Vector2 WorldPosition; public float Time; }
[Input] public sealed class WorldTouchStartComponent : IComponent { public Vector2 WorldPosition; public float Time; }
