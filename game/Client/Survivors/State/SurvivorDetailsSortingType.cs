/*
 * Names the orders of the survivor list; each value except None is handled by one sorting system.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public enum SurvivorDetailsSortingType
{
    None = 0,
    PowerRating = 1,
    SurvivorId = 2,
    SurvivorClass = 3,
    SurvivorLevel = 4,
    SurvivorRarity = 5,
    SurvivorCard = 6,
    SurvivorCraftingStat = 7,
    SurvivorEyesightStat = 8,
    SurvivorFoodStat = 9,
    SurvivorIntelligenceStat = 10,
    SurvivorMoraleStat = 11,
    SurvivorSpeedStat = 12,
    SurvivorWeaponsStat = 13,
}
