/*
 * Holds the state of buttons, drags, drops, scrolls and sliders as components of the Button
 * context. The components for button, drag, drop, scroll and slider keep a reference to the
 * control itself, while those for clicked, dragged, dropped and scrolled keep the PointerEventData
 * of what happened to it. Blocked and global lock states belong to the context as a whole, whereas
 * UILockedComponent goes on a single entity.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Button, ContextComponent] public sealed class BackBlockedComponent : IComponent;
[Button] public sealed class ButtonComponent : IComponent { public IButton Button; }
/// <summary>
/// Unique allows one clicked entity at a time in the context. The frame is kept beside the event
/// data so that a click can be told from an older one.
/// </summary>
[Button, Unique] public sealed class ClickedComponent : IComponent { public PointerEventData EventData; public int ClickedFrame; }
/// <summary>
/// The Input context has a drag component in the same namespace, so the class needs a prefix;
/// ComponentName keeps the short name that the order list uses.
/// </summary>
[Button, ComponentName("Drag")] public sealed class ButtonDragComponent : IComponent { public IDrag Drag; }
[Button] public sealed class DraggedComponent : IComponent { public PointerEventData EventData; }
[Button] public sealed class DropComponent : IComponent { public IDrop Drop; }
[Button, ComponentName("Dropped")] public sealed class ButtonDroppedComponent : IComponent { public PointerEventData EventData; }
[Button, ContextComponent] public sealed class QuitPopupBlockedComponent : IComponent;
[Button] public sealed class ScrollComponent : IComponent { public IScroll Scroll; }
[Button] public sealed class ScrolledComponent : IComponent { public PointerEventData EventData; }
[Button] public sealed class SliderComponent : IComponent { public ISlider Slider; }
[Button, ContextComponent] public sealed class GlobalLockedComponent : IComponent;
/// <summary>
/// Stores the tick count at which the lock ends, not a remaining duration, so nothing has to count
/// it down.
/// </summary>
[Button, ContextComponent] public sealed class GlobalTimedLockedComponent : IComponent { public int EndTickCount; }
[Button] public sealed class InteractableUIComponent : IComponent { [EntityIndex] public IInteractableUIId ID; public IInteractableUI InteractableUI; }
[Button] public sealed class UILockedComponent : IComponent;

/// <summary>When the player last pressed a control that the guidance has locked, in unscaled seconds.</summary>
[Button, ContextComponent] public sealed class PressedWhileLockedComponent : IComponent { public float At; }
