/*
 * Gives EmptyMenu its own argument type and adds no behaviour.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NotificationPermissionPopup : EmptyMenu<NotificationPermissionPopupArgs>;
