/*
 * Declares actions for settings, pausing, sound, notifications, maintenance warnings and tracking.
 * On and off are expressed in two ways: mute and pause use a pair of opposite markers, while types
 * such as ToggleHighFpsMenusActionComponent carry the wanted state in Value, where false is a real
 * request and not an absence.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Action] public sealed class BackButtonPressedActionComponent : IComponent;
[Action] public sealed class CancelImpendingMaintenanceWarningActionComponent : IComponent;
[Action] public sealed class ChangeLocalizationLanguageActionComponent : IComponent { public string Value; }
/// <summary>
/// Tagged ContextComponent, unlike the other settings actions. It has no fields, so it cannot say
/// which setting is concerned.
/// </summary>
[Action, ContextComponent] public sealed class ChangePlayerSettingsActionComponent : IComponent;
[Action] public sealed class ToggleHighFpsMenusActionComponent : IComponent { public bool Value; }
[Action] public sealed class LoadPlayerSettingsActionComponent : IComponent { public PlayerViewSettings Value; }
[Action] public sealed class LocalNotificationRegisterActionComponent : IComponent { public bool Value; }
[Action] public sealed class MuteMusicActionComponent : IComponent;
[Action] public sealed class MuteSoundActionComponent : IComponent;
[Action] public sealed class PauseActionComponent : IComponent;
[Action] public sealed class QuitApplicationActionComponent : IComponent;
[Action] public sealed class ShowWarningImpendingMaintenanceActionComponent : IComponent { public MaintenanceConfig MaintenanceConfig; }

/// <summary>
/// All values are plain strings that stay null until assigned, so the creator has to fill in
/// whatever the tracking start relies on.
/// </summary>
[Action]
public sealed class StartTrackingActionComponent : IComponent
{
    public string Version;
    public string UserId;
    public string UserName;
    public string DeviceUniqueIdentifier;
    public string Campaign;
    public string CampaignSegment;
}

[Action] public sealed class UnmuteMusicActionComponent : IComponent;
[Action] public sealed class UnmuteSoundActionComponent : IComponent;
[Action] public sealed class UnpauseActionComponent : IComponent;
