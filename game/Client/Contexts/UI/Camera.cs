/*
 * Describes how the game world is seen: the camera's position, size and limits, the canvases, and
 * whether the board is hidden or ready. The camera and canvas markers are Unique, so one entity at
 * a time may carry a given marker. The flags that lock or hide a canvas are not, and can be on
 * several entities at once.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The four values are edges, so a Left of -12 and a Right of 20 give a width of 32.
/// </summary>
[UI, Unique, GenerateStateListener]
public sealed class CameraBoundsComponent : IComponent { public float Top; public float Right; public float Bottom; public float Left; }
[UI, Unique] public sealed class CameraOrthographicSizeComponent : IComponent { public float Size; }
[UI, Unique] public sealed class CameraPositionComponent : IComponent { public Vector3 Position; }
/// <summary>
/// Nothing here orders the two values, so whoever sets them has to keep CamZoomMin no greater than
/// CamZoomMax.
/// </summary>
[UI, Unique, GenerateStateListener] public sealed class CameraZoomBoundsComponent : IComponent { public float CamZoomMin; public float CamZoomMax; }
[UI, ContextComponent] public sealed class CanOpenGalaxyUIComponent : IComponent;
[UI, Unique] public sealed class MainCameraComponent : IComponent;
[UI, GenerateStateListener] public sealed class CanvasLockedComponent : IComponent;
[UI, GenerateStateListener] public sealed class HideCanvasComponent : IComponent;
[UI, Unique] public sealed class OverlayUICanvasComponent : IComponent;
[UI, Unique] public sealed class ScreenSpaceUICanvasComponent : IComponent;
[UI, Unique] public sealed class WorldUICanvasComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class CombatPoolsReadyComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class FogOfWarComponent : IComponent;
/// <summary>
/// The corners are full points, not single edges as in CameraBoundsComponent, so they can describe
/// a board that is not an upright rectangle.
/// </summary>
[UI, ContextComponent]
public sealed class GameBoardWorldPositionBoundsComponent : IComponent { public Vector2 Top; public Vector2 Right; public Vector2 Bottom; public Vector2 Left; }
[UI, ContextComponent, GenerateStateListener] public sealed class HideGameBoardComponent : IComponent;
