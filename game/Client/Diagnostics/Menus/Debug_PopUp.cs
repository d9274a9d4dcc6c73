namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Holds the developer's buttons. Only the displays of a game that runs for developers have a way to it.</summary>
public sealed class Debug_PopUp : TitledMenu<Debug_PopUpArgs>;
