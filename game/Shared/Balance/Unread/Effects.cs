/*
 * Names the kinds of damage that UnitData.damageType can take.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public enum UnitDamageType
{
    Normal = 0,
    Explosion = 1,
    Acid = 2,
    Fire = 3,
}
