namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SurvivorDetails : EmptyMenu<SurvivorDetailsArgs>;
