/*
 * A titled menu that adds nothing to its base class.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class AdFreeMode : TitledMenu<AdFreeModeArgs>;
