namespace Wrenfield.Dunmarrow.DMShared;

public enum WeaponRarity
{
    Common = 1,
    Valuable = 2,
    Rare = 3,
    Epic = 4,
    Supreme = 5,
    Experimental = 6,
}

public enum WeaponType
{
    Melee = 0,
    Pistol = 1,
    Flamethrower = 2,
    Shotgun = 3,
    Sniper = 4,
    Heavy = 5,
    Assault = 6,
    Launcher = 7,
    Enemy = 10,
}

/// <summary>A weapon that somebody owns.</summary>
public partial class WeaponConfig
{
    public TemplateId templateId;
    public TemplateId equippedBySurvivorTemplate;

    /// <summary>Counted from 0.</summary>
    public int upgradeLevel;
}

/// <summary>The reward for a weapon of this level. The rows must stand in the order of the levels, from 1.</summary>
public partial record struct WeaponDismantleRewards
{
    public int level;
    public TemplateId rewardTemplateId;
}

public partial record struct WeaponDismantleRewardsBalanceValues
{
    public WeaponDismantleRewards[] rewards;
}

public partial class AccuracyBalanceValues
{
    /// <summary>When the chance is rolled.</summary>
    public AttackStateType accuracyType;

    /// <summary>The chance to hit, from 0 to 1.</summary>
    public float value;
}

public partial class CritBalanceValues
{
    /// <summary>When the chance is rolled.</summary>
    public AttackStateType critType;

    /// <summary>From 0 to 1.</summary>
    public float chance;

    /// <summary>A factor on the damage of a critical hit.</summary>
    public float multiplier;
}

/// <summary>Has no effect: nobody has to reload.</summary>
public partial class MagazineBalanceValues
{
    public int capacity;
    public int reloadTime;
}

/// <summary>In ticks.</summary>
public partial class PerShotCooldownBalanceValues
{
    public int min;
    public int max;
}

/// <summary>The weapon of a survivor, an enemy or the weather. Lengths are cells, and times are ticks.</summary>
public partial class WeaponBalanceValues : VersionedData
{
    /// <summary>Has no effect: the name belongs to the weapon's id.</summary>
    public string weaponName;

    /// <summary>Has no effect: the description belongs to the weapon's id.</summary>
    public string weaponDescription;

    /// <summary>From 1. A weapon's level is its quality plus its upgrades.</summary>
    public int quality;

    /// <summary>Effects can make enemies weak against it for a while.</summary>
    public DamageType damageType;

    /// <summary>The ammunition that its bearer takes into one night.</summary>
    public int ammoPerDay;
    public WeaponType weaponTypeId;

    /// <summary>The guard's spot multiplies it.</summary>
    public float range;

    /// <summary>Of one hit.</summary>
    public float damage;
    public AccuracyBalanceValues accuracy;
    public CritBalanceValues crit;

    /// <summary>From one shot to the next.</summary>
    public int cooldown;

    /// <summary>Has no effect.</summary>
    public bool isDefaultWeapon;

    /// <summary>When either is above 0, the time until the next shot is drawn between them.</summary>
    public PerShotCooldownBalanceValues perShotCooldown;

    /// <summary>For the weather: each shot strikes one of these, drawn at random.</summary>
    public List<BuildingClass> perShotBuildingTargets;

    /// <summary>All within this radius of the victim are hurt too. 0 for the victim alone.</summary>
    public float areaOfEffect;

    /// <summary>In cells a second. 0 hits at once.</summary>
    public float projectileSpeed;

    /// <summary>How wide the shot spreads, in degrees. It can hit others in this cone.</summary>
    public float effectAngle;

    /// <summary>From pulling the trigger to the shot.</summary>
    public int delay;

    /// <summary>Whether a shot always reaches the one that it is aimed at, also outside the cone.</summary>
    public bool snipeTarget;
    public bool canDamageFlying;

    /// <summary>How many a shot can hit. Below 0 there is no limit.</summary>
    public int pierce;

    /// <summary>Whom a shot can hit.</summary>
    public DamageTargetType possibleTargets;

    /// <summary>Factors on the damage to certain enemies.</summary>
    public List<UnitDamageModificators> unitModificators = [];
    public MagazineBalanceValues magazine;
    public WeaponProjectileLevelValues[] projectileLevelValues;

    /// <summary>The upgrades that a new one has.</summary>
    public int upgradeLevel;

    /// <summary>In spite of the name, the highest level: quality plus upgrades.</summary>
    public int maxUpgradeLevel;

    /// <summary>What each upgrade changes.</summary>
    public WeaponUpgradeValues upgradeValues;
    public WeaponPowerRatingBalanceValues powerRating;

    /// <summary>Has no effect.</summary>
    public bool canMakeNoise;

    /// <summary>Has no effect.</summary>
    public ShapeBalanceValues makeNoiseShape;
    public WeaponRarity rarity;
}

public partial class WeaponProjectileLevelValues
{
    /// <summary>The row holds for weapons above this level.</summary>
    public int level;
    public TemplateId projectileTemplateId;
}

/// <summary>The price of leaving this level. The rows must stand in the order of the levels, from 1.</summary>
public partial record struct WeaponUpgradeCosts
{
    public int level;
    public Costs costs;
}

public partial record struct WeaponUpgradeCostsBalanceValues
{
    public WeaponUpgradeCosts[] weaponUpgradeCosts;
}

/// <summary>All values are added with each upgrade, but the cooldown is taken off.</summary>
public partial class WeaponUpgradeValues
{
    public float damage;
    public int cooldown;
    public float range;
    public AccuracyBalanceValues accuracy;
    public CritBalanceValues crit;
    public float areaOfEffect;
}
