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

public partial class WeaponConfig
{
    public TemplateId templateId;
    public TemplateId equippedBySurvivorTemplate;
    public int upgradeLevel;
}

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
    public AttackStateType accuracyType;
    public float value;
}

public partial class CritBalanceValues
{
    public AttackStateType critType;
    public float chance;
    public float multiplier;
}

public partial class MagazineBalanceValues
{
    public int capacity;
    public int reloadTime;
}

public partial class PerShotCooldownBalanceValues
{
    public int min;
    public int max;
}

public partial class WeaponBalanceValues : VersionedData
{
    public string weaponName;
    public string weaponDescription;
    public int quality;
    public DamageType damageType;
    public int ammoPerDay;
    public WeaponType weaponTypeId;
    public float range;
    public float damage;
    public AccuracyBalanceValues accuracy;
    public CritBalanceValues crit;
    public int cooldown;
    public bool isDefaultWeapon;
    public PerShotCooldownBalanceValues perShotCooldown;
    public List<BuildingClass> perShotBuildingTargets;
    public float areaOfEffect;
    public float projectileSpeed;
    public float effectAngle;
    public int delay;
    public bool snipeTarget;
    public bool canDamageFlying;
    public int pierce;
    public DamageTargetType possibleTargets;
    public List<UnitDamageModificators> unitModificators = [];
    public MagazineBalanceValues magazine;
    public WeaponProjectileLevelValues[] projectileLevelValues;
    public int upgradeLevel;
    public int maxUpgradeLevel;
    public WeaponUpgradeValues upgradeValues;
    public WeaponPowerRatingBalanceValues powerRating;
    public bool canMakeNoise;
    public ShapeBalanceValues makeNoiseShape;
    public WeaponRarity rarity;
}

public partial class WeaponProjectileLevelValues
{
    public int level;
    public TemplateId projectileTemplateId;
}

public partial record struct WeaponUpgradeCosts
{
    public int level;
    public Costs costs;
}

public partial record struct WeaponUpgradeCostsBalanceValues
{
    public WeaponUpgradeCosts[] weaponUpgradeCosts;
}

public partial class WeaponUpgradeValues
{
    public float damage;
    public int cooldown;
    public float range;
    public AccuracyBalanceValues accuracy;
    public CritBalanceValues crit;
    public float areaOfEffect;
}
