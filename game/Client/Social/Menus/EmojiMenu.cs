/*
 * Binds EmojiMenuArgs to TitledMenu, which supplies all of the menu's behaviour.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class EmojiMenu : TitledMenu<EmojiMenuArgs>;
