/*
 * Plain mutable data that the steps of PlayerEconomyService fill group by group. The initial
 * values matter, because several steps write nothing when their source is missing: numbers then
 * stay 0 and slots stay "None".
 */
namespace Wrenfield.Dunmarrow.DMShared;

public partial class PlayerEconomySnapshot
{
    public int day;
    public int run;
    public int gold;
    public int gem;
    /// <summary>
    /// Each resource has its stock followed by its capacity; the service sets both in one
    /// assignment.
    /// </summary>
    public int wood;
    public int woodCapacity;
    public int stone;
    public int stoneCapacity;
    public int food;
    public int foodCapacity;
    public int wire;
    public int wireCapacity;
    public int metal;
    public int metalCapacity;
    public int ammo;
    public int ammoCapacity;
    public int weaponParts;
    public int weaponPartsCapacity;
    public int grenadeAmount;
    public int grenadeCapacity;
    public int flareAmount;
    public int flareCapacity;
    public int molotovAmount;
    public int molotovCapacity;
    public int repairkitAmount;
    public int repairkitCapacity;
    public int flashgrenadeAmount;
    public int flashgrenadeCapacity;
    /// <summary>
    /// The text equals nameof(ConsumableClass.None), which the service writes for an empty slot, so
    /// the two must change together.
    /// </summary>
    public string consumableEquippedInSlotOne = "None";
    public string consumableEquippedInSlotTwo = "None";
    public string consumableEquippedInSlotThree = "None";
    public int survivorAmount;
    public int survivorCapacity;
    public int availableVillageWorkers;
}
