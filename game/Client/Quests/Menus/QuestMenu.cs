/*
 * Adds only its own argument type to what TitledMenu does.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class QuestMenu : TitledMenu<QuestMenuArgs>;
