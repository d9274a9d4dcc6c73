/*
 * Holds the plain combat values of a weapon, with no rules of its own.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public partial class WeaponStatsConfig
{
    public float damage;
    public int cooldown;
    public float range;
    public float accuracy;
    public float crit;
    public float critMultiplier;
    public float areaOfEffect;
    public int ammo;
    public int quality;
}
