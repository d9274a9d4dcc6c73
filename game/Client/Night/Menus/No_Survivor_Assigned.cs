/*
 * A titled menu that adds nothing to its base class.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class No_Survivor_Assigned : TitledMenu<No_Survivor_AssignedArgs>;
