namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Debug_PopUp : TitledMenu<Debug_PopUpArgs>;
