/*
 * A titled menu that adds nothing but its own argument type.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class News_PopUp : TitledMenu<News_PopUpArgs>;
