namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What sets off an effect: an enemy who comes into the shape, the time alone, or the player's tap.</summary>
public enum EffectTriggerType
{
    Shape = 0,
    Passive = 1,
    Input = 2,
}

/// <summary>
/// When a chance is rolled: once for the whole shot, for each victim that it hits, or for each one that is hurt.
/// </summary>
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

/// <summary>
/// An area on the board, measured in cells from the thing that has it. Each type uses some of the fields.
/// </summary>
public partial class ShapeBalanceValues
{
    public ShapeType shapeType;
    public Vector2 offset;

    /// <summary>Of a rectangle, around <c>offset</c>.</summary>
    public Vector2 size;

    /// <summary>Of a circle or a cone.</summary>
    public float radius;

    /// <summary>The middle of a cone, in degrees: 0 is +x, 90 is +y.</summary>
    public float direction;

    /// <summary>How wide a cone opens, in degrees.</summary>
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

/// <summary>How much a way through a building counts, so that enemies rather walk around a strong one.</summary>
public partial class CostFieldCostBalanceValues
{
    /// <summary>What every building counts, however weak.</summary>
    public int buildingBaseCost;

    /// <summary>For each time that its health holds this number, the way counts 1 more.</summary>
    public int buildingHealthPerCostIncrease;
}

/// <summary>What a hit does, before the victim's weaknesses.</summary>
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

    /// <summary>A factor on damage of this type.</summary>
    public float dmgMultiplier;
}

public partial class EffectBalanceData : VersionedData
{
    public EffectBalanceValues balanceValues;
}

/// <summary>What happens at a place: an explosion, a fire, a bait, or what becomes of all who stand there.</summary>
public partial class EffectBalanceValues
{
    /// <summary>The ticks until it works.</summary>
    public int delay;

    /// <summary>The ticks for which it burns, lures and is seen. Below 0 it has no end.</summary>
    public int duration;
    public DamageType damageType;

    /// <summary>The damage at its beginning. Below 0 it heals.</summary>
    public float initialDamage;

    /// <summary>Whom <c>initialDamage</c> can hurt.</summary>
    public DamageTargetType initialDamageTargetType;

    /// <summary>For the damage, in cells.</summary>
    public float areaOfEffectRadius;

    /// <summary>For everything but the damage.</summary>
    public ShapeBalanceValues shape;

    /// <summary>The damage each time that <c>tickInterval</c> is over.</summary>
    public float tickDamage;

    /// <summary>Whom <c>tickDamage</c> can hurt.</summary>
    public DamageTargetType tickDamageTargetType;

    /// <summary>In ticks.</summary>
    public int tickInterval;

    /// <summary>Whom the bait lures. Enemies go to it; survivors aim at whoever set it off.</summary>
    public BaitTargetType baitTargetType;

    /// <summary>With <c>None</c> it is no bait. A higher one takes over those whom a lower one holds.</summary>
    public PriorityType baitPriorityType;

    /// <summary>Whether enemies go to whoever set it off, and not to the place.</summary>
    public bool setTargetOfBaitToInstigatorOfEffect;

    /// <summary>In ticks, in spite of its name.</summary>
    public int slowDownDurationSeconds;

    /// <summary>A factor on the speed of enemies.</summary>
    public float slowDownMovementFactor;

    /// <summary>A factor on the time between two blows of an enemy: 2 makes it half as fast.</summary>
    public float slowDownAttackSpeedFactor;

    /// <summary>For so long, guards in the area can't leave their spots.</summary>
    public int survivorStunDurationTicks;

    /// <summary>The projectile whose hit is seen where the effect does damage.</summary>
    public TemplateId projectileTemplateId;

    /// <summary>The effect that follows after <c>delay</c>. Empty: this one does.</summary>
    public TemplateId delayedDamageEffectTemplateId;
    public bool canDamageFlying;

    /// <summary>What is seen as long as it lasts.</summary>
    public MouldProperty resource;
    public SurvivorStatModification survivorStatModification;
    public WeaknessModificators weaknessModificators;

    /// <summary>The sign over those whom the effect slows, stuns or weakens.</summary>
    public StatusEffect statusEffect;

    /// <summary>Whether a message appears where it works.</summary>
    public bool createUIMessage;

    /// <summary>Above 0, the damage grows with the health of the night's enemies, times this factor.</summary>
    public float damageMultiplier;
}

public partial class EffectTriggerBalanceData : VersionedData
{
    public EffectTriggerBalanceValues balanceValues;
}

public partial class EffectTriggerBalanceValues
{
    /// <summary>What sets it off: somebody in <c>shape</c>, a tap, or nothing but the end of <c>cooldown</c>.</summary>
    public EffectTriggerType type;

    /// <summary>The ticks until it can be set off again.</summary>
    public int cooldown;

    /// <summary>Only for the type <c>Shape</c>.</summary>
    public ShapeBalanceValues shape;

    /// <summary>Whether flying enemies set it off too.</summary>
    public bool isTriggerableByFlying;
}

public partial class ProjectileBalanceData : VersionedData
{
    public ProjectileBalanceValues balanceValues;
}

/// <summary>The looks of a shot, and the effects that it sets off. Only the looks in <c>view</c> count.</summary>
public partial class ProjectileBalanceValues
{
    public AssetPath shotFiredResource;
    public AssetPath projectileResource;
    public AssetPath delayedProjectileHitResource;
    public AssetPath projectileHitResource;
    public Meta meta = new();
    public View view = new();

    /// <summary>Each of these effects may be empty.</summary>
    public partial class Meta
    {
        /// <summary>At the weapon, when it fires.</summary>
        public TemplateId shotFiredEffectId;

        /// <summary>At the weapon too, once for the whole shot.</summary>
        public TemplateId projectileEffectId;

        /// <summary>At each victim, as soon as the shot is on its way.</summary>
        public TemplateId delayedProjectileHitEffectId;

        /// <summary>At each victim, when it is hit.</summary>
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

/// <summary>A shot on its way: the weapon's values with all that changes them. Lengths are cells.</summary>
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
    /// <summary>The name of the sign, such as <c>Slowed</c>.</summary>
    public string effectType;

    /// <summary>Of several signs over one head, the highest is seen.</summary>
    public PriorityType priority;
}
