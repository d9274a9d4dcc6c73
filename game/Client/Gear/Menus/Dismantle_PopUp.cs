namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Dismantle_PopUp : EmptyMenu<Dismantle_PopUpArgs>;
