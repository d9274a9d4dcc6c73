/*
 * Adds only the type of its arguments to TitledMenu.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NewSurvivorMenu : TitledMenu<NewSurvivorMenuArgs>;
