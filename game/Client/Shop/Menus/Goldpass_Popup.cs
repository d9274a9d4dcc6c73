/*
 * Adds nothing to EmptyMenu but its own type of arguments.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Goldpass_Popup : EmptyMenu<Goldpass_PopupArgs>;
