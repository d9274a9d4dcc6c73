/*
 * Decides when to ask for notification permission and carries out the answer. Confirming a
 * survivor assignment or starting a mission may open the popup; the register action then registers
 * or unregisters with the notification service. The asked flag in the client settings links the
 * two systems: the first reads it, and the second writes it.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(ShowLocalNotificationPermissionPopupSystem), typeof(LocalNotificationRegisterActionSystem))]
public sealed partial class LocalNotificationsFeature : Feature;

/// <summary>
/// Asks once whether the game may send notifications, when the player first starts something that will take a while.
/// </summary>
sealed class ShowLocalNotificationPermissionPopupSystem(
    ActionContext actions,
    MetaContext meta,
    IClientSettings settings,
    IMenuService menus,
    ServiceFactory serviceFactory
) : ActionSystem(actions, ActionMatcher.ConfirmAssignSurvivorAction, ActionMatcher.StartMissionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Cheap refusals come first, and the last check keeps a second action from opening the
        // popup again while it is up.
        if (
            serviceFactory.HasLocalNotifications
            && !settings.GetBoolValue(settings.LocalNotificationsAskedKey)
            && !meta.IsActiveTutorialQuest
            && !menus.IsNotificationPermissionPopupOpen
        )
            menus.OpenNotificationPermissionPopup(asGlobalPopup: true);
    }
}

sealed class LocalNotificationRegisterActionSystem(
    ActionContext actions,
    UIContext ui,
    IClientSettings settings,
    ILocalNotificationService notifications
) : ActionSystem(actions, ActionMatcher.LocalNotificationRegisterAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var isWanted = action.LocalNotificationRegisterAction.Value;
        if (isWanted)
            notifications.Register();
        else
            notifications.Unregister();
        ui.IsLocalNotificationsDisabled = !isWanted;
        settings.SetBoolValue(settings.LocalNotificationsEnabled, isWanted);
        // Records that an answer was given, whichever it was.
        settings.SetBoolValue(settings.LocalNotificationsAskedKey, true);
    }
}
