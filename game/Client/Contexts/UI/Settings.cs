/*
 * Keeps the client's settings and account connection state in the UI context, mostly as flags that
 * are either present or absent. Connection progress is spread over separate flags, and the account
 * switch data sits beside them in small records.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The four option flags from here on are negative: absence means the feature is on, so a context
/// in which nothing has been set starts with all four enabled.
/// </summary>
[UI, ContextComponent, GenerateStateListener] public sealed class HighFpsMenusDisabledComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class LocalNotificationsDisabledComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class MusicMutedComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class SoundMutedComponent : IComponent;
/// <summary>
/// The number cannot be applied without its ModifierType, so replace both in one step.
/// </summary>
[UI, ContextComponent, GenerateStateListener]
public sealed class CombatSimulationSpeedModifierComponent : IComponent { public float SimulationSpeedValue; public ModifierType ModifierType; }
[UI] public sealed class CombatSimulationSpeedModifierEntityIdComponent : IComponent { public InputEntityId Value; }
[UI, ContextComponent, GenerateStateListener] public sealed class AppleSignInConnectedComponent : IComponent;
[UI, ContextComponent] public sealed class DeclinedSocialConnectComponent : IComponent;
[UI, ContextComponent] public sealed class DeviceConnectedComponent : IComponent;
[UI, ContextComponent] public sealed class TryingToDeviceConnectComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class FacebookConnectedComponent : IComponent;
/// <summary>
/// Separate from FacebookConnectedComponent, so the state at start can still be read after the
/// current connection changes.
/// </summary>
[UI] public sealed class FacebookConnectedOnStartComponent : IComponent;
[UI, ContextComponent] public sealed class SwitchFacebookAccountUIInfoComponent : IComponent { public string DisplayName; public int Level; }
/// <summary>
/// Connected, failed and trying are three flags that do not clear one another; moving to the next
/// state means removing the previous one.
/// </summary>
[UI, ContextComponent] public sealed class SocialConnectConnectedComponent : IComponent;
[UI, ContextComponent] public sealed class SocialConnectFailedComponent : IComponent;
[UI, ContextComponent] public sealed class TryingToSocialConnectComponent : IComponent;

[UI, ContextComponent, GenerateStateListener]
public sealed class SwitchAccountUIInfoComponent : IComponent
{
    public string DisplayName;
    public int Level;
    public SocialSystemIds SocialSystemId;
    public SocialSwitchAction SocialSwitchAction;
}

/// <summary>
/// Has the same four fields as SwitchAccountUIInfoComponent but no state listener, so a change here
/// notifies no generated listener.
/// </summary>
[UI, ContextComponent]
public sealed class SocialConnectSwitchAccountsUIComponent : IComponent
{
    public string DisplayName;
    public int Level;
    public SocialSystemIds SocialSystemId;
    public SocialSwitchAction SocialSwitchAction;
}
