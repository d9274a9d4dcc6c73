namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Wiki_PopUp : EmptyMenu<Wiki_PopUpArgs>;
