/*
 * A titled pop-up that adds nothing to its base class.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class StarvationPopup : TitledMenu<StarvationPopupArgs>;
