/*
 * Names the kinds of purchase to confirm, with fixed numeric values.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public enum ConfirmPurchaseItemType
{
    DailyOffer = 0,
    LootCase = 1,
    Mercenary = 2,
    GoldPackage = 3,
    Promotion = 4,
    Shield = 5,
}
