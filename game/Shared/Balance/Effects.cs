namespace Wrenfield.Dunmarrow.DMShared;

public enum EffectTriggerType
{
    Shape = 0,
    Passive = 1,
    Input = 2,
}

public enum UnitDamageType
{
    Normal = 0,
    Explosion = 1,
    Acid = 2,
    Fire = 3,
}

public enum AttackStateType
{
    OnProjectile = 0,
    OnProjectileHit = 1,
    OnApplyDamage = 2,
}

public enum DamageTargetType
{
    None = 0,
    Unit = 1,
    Building = 2,
    All = 3,
}

public enum DamageType
{
    Default = 0,
    Fire = 1,
    Electro = 2,
    Explosive = 3,
    Acid = 4,
    Hail = 5,
}

public enum ShapeType
{
    Circle = 0,
    Rect = 1,
    Cone = 2,
    Point = 3,
}

public partial class ShapeBalanceValues
{
    public ShapeType shapeType;
    public Vector2 offset;
    public Vector2 size;
    public float radius;
    public float direction;
    public float angle;

    public Shape2D CreateShape2D() =>
        shapeType switch
        {
            ShapeType.Circle => Shape2D.Circle(offset, radius),
            ShapeType.Rect => Shape2D.Rect(offset, size),
            ShapeType.Cone => Shape2D.Cone(offset, radius, direction, angle),
            ShapeType.Point => Shape2D.Point(offset),
            _ => throw new NotSupportedException($"Shape type {shapeType} is not supported."),
        };
}

public partial class CostFieldCostBalanceValues
{
    public int buildingBaseCost;
    public int buildingHealthPerCostIncrease;
}

public partial record struct DamageInfo
{
    public float damage;
    public DamageType damageType;
    public List<UnitDamageModificators> damageModificators;
    public bool canDamageFlying;

    public override string ToString()
    {
        var modificators = damageModificators is null ? "null" : string.Join(", ", damageModificators);
        return FormattableString.Invariant(
            $"DamageInfo [Damage: {damage}, DamageType: {damageType}, Modificators: [{modificators}]]"
        );
    }
}

public partial class DamageTypeModificator
{
    public DamageType damageType;
    public float dmgMultiplier;
}

public partial class EffectBalanceData : VersionedData
{
    public EffectBalanceValues balanceValues;
}

public partial class EffectBalanceValues
{
    public int delay;
    public int duration;
    public DamageType damageType;
    public float initialDamage;
    public DamageTargetType initialDamageTargetType;
    public float areaOfEffectRadius;
    public ShapeBalanceValues shape;
    public float tickDamage;
    public DamageTargetType tickDamageTargetType;
    public int tickInterval;
    public BaitTargetType baitTargetType;
    public PriorityType baitPriorityType;
    public bool setTargetOfBaitToInstigatorOfEffect;
    public int slowDownDurationSeconds;
    public float slowDownMovementFactor;
    public float slowDownAttackSpeedFactor;
    public int survivorStunDurationTicks;
    public TemplateId projectileTemplateId;
    public TemplateId delayedDamageEffectTemplateId;
    public bool canDamageFlying;
    public MouldProperty resource;
    public SurvivorStatModification survivorStatModification;
    public WeaknessModificators weaknessModificators;
    public StatusEffect statusEffect;
    public bool createUIMessage;
    public float damageMultiplier;
}

public partial class EffectTriggerBalanceData : VersionedData
{
    public EffectTriggerBalanceValues balanceValues;
}

public partial class EffectTriggerBalanceValues
{
    public EffectTriggerType type;
    public int cooldown;
    public ShapeBalanceValues shape;
    public bool isTriggerableByFlying;
}

public partial class ProjectileBalanceData : VersionedData
{
    public ProjectileBalanceValues balanceValues;
}

public partial class ProjectileBalanceValues
{
    public AssetPath shotFiredResource;
    public AssetPath projectileResource;
    public AssetPath delayedProjectileHitResource;
    public AssetPath projectileHitResource;
    public Meta meta = new();
    public View view = new();

    public partial class Meta
    {
        public TemplateId shotFiredEffectId;
        public TemplateId projectileEffectId;
        public TemplateId delayedProjectileHitEffectId;
        public TemplateId projectileHitEffectId;
    }

    public partial class View
    {
        public MouldProperty shotFiredResource;
        public MouldProperty projectileResource;
        public MouldProperty delayedProjectileHitResource;
        public MouldProperty projectileHitResource;
    }
}

public partial record struct ProjectileInfo
{
    public DamageInfo damageInfo;
    public float projectileSpeed;
    public float areaOfEffect;
    public int pierce;
    public TemplateId projectileTemplateId;

    public override string ToString() =>
        FormattableString.Invariant(
            $"Projectile [DamageInfo: {damageInfo}, Speed: {projectileSpeed}, AoE: {areaOfEffect}, Pierce: {pierce}]"
        );
}

public partial class StatusEffect
{
    public string effectType;
    public PriorityType priority;
}
