/*
 * Binds Limited_Challenge_MenuArgs to TitledMenu, which supplies all of the menu's behaviour.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Limited_Challenge_Menu : TitledMenu<Limited_Challenge_MenuArgs>;
