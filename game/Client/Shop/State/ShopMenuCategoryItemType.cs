/*
 * Identifies the shop's tabs; no tab is created for None.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public enum ShopMenuCategoryItemType
{
    None = 0,
    Buildings = 1,
    Sale = 2,
    LootCases = 3,
    Mercenaries = 4,
    Treasure = 5,
    Shields = 6,
    Promotions = 7,
}
