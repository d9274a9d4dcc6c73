namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Wiki : EmptyMenu<WikiArgs>;
