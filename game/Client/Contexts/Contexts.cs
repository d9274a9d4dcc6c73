namespace Wrenfield.Dunmarrow.Diorama;

// One marker for each context; a component belongs to the contexts whose markers it carries.

[DependsOn("Action", "Button")] public sealed partial class UIAttribute() : ContextAttribute("UI");
public sealed partial class ActionAttribute() : ContextAttribute("Action");
[DependsOn("UI")] public sealed partial class InputAttribute() : ContextAttribute("Input");
public sealed partial class ButtonAttribute() : ContextAttribute("Button");
public sealed partial class EventMessageAttribute() : ContextAttribute("EventMessage");
public sealed partial class MessageAttribute() : ContextAttribute("Message");
public sealed partial class IAPAttribute() : ContextAttribute("IAP");
[DependsOn("Core")] public sealed partial class UIStateAttribute() : ContextAttribute("UIState");
public sealed partial class PlayerSettingAttribute() : ContextAttribute("PlayerSetting");
public sealed partial class TutorialAttribute() : ContextAttribute("Tutorial");
[Unlisted("Nothing is ever destroyed in this context.")] public sealed partial class GlobalApplicationAttribute() : ContextAttribute("GlobalApplication");
