/*
 * Keeps menus as a stack of UI entities. An entry names the one beneath it, and flags on the entry
 * say whether it is hidden or destroyed when it, or another menu, changes state. MenuConfig is the
 * primary key, so two entities must not hold the same config. Whether a window is open or a menu
 * is being loaded is known to the whole context.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[UI, ContextComponent] public sealed class DontCancelPurchaseBuildingOnWindowOpenInfoComponent : IComponent;
[UI, ContextComponent] public sealed class MenuGetsLoadedComponent : IComponent;
[UI, GenerateStateListener] public sealed class UIMenuActiveComponent : IComponent;
[UI] public sealed class UIMenuConfigComponent : IComponent { [PrimaryEntityIndex] public MenuConfig MenuConfig; }
[UI] public sealed class UIMenuDestroyWhenActiveComponent : IComponent;
/// <summary>
/// The other menu is named by its config and not by an entity id, so it is recognised whichever
/// entity stands for it.
/// </summary>
[UI] public sealed class UIMenuDestroyWhenOtherMenuClosesComponent : IComponent { public MenuConfig OtherMenu; }
[UI] public sealed class UIMenuHideUntilActiveComponent : IComponent;
[UI] public sealed class UIMenuHideWhenInactiveComponent : IComponent;
[UI] public sealed class UIMenuReferenceComponent : IComponent { public IUIMenu UIMenu; }
/// <summary>
/// The link points downwards, but its index answers the opposite question: which entries rest on a
/// given one. That is how the entries above a menu can be found when it closes.
/// </summary>
[UI] public sealed class UIMenuStackDependencyComponent : IComponent { [EntityIndex] public UIEntityId LowerStackEntry; }
/// <summary>
/// Present with Value false is not the same as absent, so read the value.
/// </summary>
[UI, GenerateStateListener] public sealed class ToggleUIComponent : IComponent { public bool Value; }
[UI] public sealed class UIGroupComponent : IComponent { [PrimaryEntityIndex] public UIType UIType; }
[UI, ContextComponent] public sealed class UnlockMenuComponent : IComponent;
/// <summary>
/// The two numbers select one page of a list: an Offset of 20 with a Limit of 10 asks for ten
/// entries after the first twenty.
/// </summary>
[UI] public sealed class UpdateRequestComponent : IComponent { public int Offset; public int Limit; }
[UI] public sealed class ViewExecuteSystemComponent : IComponent { public IExecuteSystem Value; }
[UI, ContextComponent, GenerateStateListener] public sealed class WindowOpenComponent : IComponent;
