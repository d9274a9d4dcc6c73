/*
 * Declares a village worker popup that adds nothing to EmptyMenu.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class VillageWorkerShopPopupMenu : EmptyMenu<VillageWorkerShopPopupMenuArgs>;
