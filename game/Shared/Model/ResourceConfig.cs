/*
 * Holds one amount for each of seven resources and does arithmetic on them field by field.
 * Whole-number operators pass through Combine with a function from Amount or Math, after All has
 * spread a single number over the fields; float factors go through Maths.MultiplyInt. Constructor
 * arguments, Combine and Components all keep the order wood, stone, food, wire, metal, ammo,
 * weapon parts. ResourceType is numbered differently, so code that starts from a type must use the
 * indexer or Of.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The seven resources. The order is that of a dictionary, wood first: it does not tell what one can afford.</summary>
public record struct ResourceConfig : IComparable<ResourceConfig>, IComparable
{
    public int wood;
    public int stone;
    public int food;
    public int wire;
    public int metal;
    public int ammo;
    public int weaponParts;

    /// <summary>
    /// Seven ints in a row: the compiler can't notice two that are swapped, so every positional
    /// call must keep this order.
    /// </summary>
    public ResourceConfig(int wood, int stone, int food, int wire, int metal, int ammo, int weaponParts)
    {
        this.wood = wood;
        this.stone = stone;
        this.food = food;
        this.wire = wire;
        this.metal = metal;
        this.ammo = ammo;
        this.weaponParts = weaponParts;
    }

    public static ResourceConfig Empty => default;
    public static ResourceConfig One => All(1);

    /// <summary>
    /// Reads only; to build an amount from a type, use Of. A number outside the enum throws instead
    /// of reading as zero.
    /// </summary>
    public readonly int this[ResourceType type] =>
        type switch
        {
            ResourceType.Food => food,
            ResourceType.Wood => wood,
            ResourceType.Ammo => ammo,
            ResourceType.Stone => stone,
            ResourceType.Wire => wire,
            ResourceType.Metal => metal,
            ResourceType.WeaponParts => weaponParts,
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };

    public static ResourceConfig All(int amount) => new(amount, amount, amount, amount, amount, amount, amount);

    /// <summary>
    /// Names the field it sets and leaves the other six at zero, so it does not depend on the
    /// constructor's order. A new resource needs a case here and in the indexer.
    /// </summary>
    public static ResourceConfig Of(ResourceType type, int amount) =>
        type switch
        {
            ResourceType.Food => new() { food = amount },
            ResourceType.Wood => new() { wood = amount },
            ResourceType.Ammo => new() { ammo = amount },
            ResourceType.Stone => new() { stone = amount },
            ResourceType.Wire => new() { wire = amount },
            ResourceType.Metal => new() { metal = amount },
            ResourceType.WeaponParts => new() { weaponParts = amount },
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };

    /// <summary>
    /// Takes the smaller amount of each resource separately: 5 wood with 1 stone and 2 wood with 9
    /// stone give 2 wood and 1 stone.
    /// </summary>
    public static ResourceConfig Min(ResourceConfig a, ResourceConfig b) => Combine(a, b, Math.Min);

    public static ResourceConfig Max(ResourceConfig a, ResourceConfig b) => Combine(a, b, Math.Max);

    public static ResourceConfig Lerp(ResourceConfig from, ResourceConfig to, float t) => from + (to - from) * t;

    /// <summary>
    /// Gives each resource its own factor, unlike the operator with a single float. The factors
    /// must follow the constructor's order.
    /// </summary>
    public static ResourceConfig MultiplyWithModifier(ResourceConfig resources, GlobalResourceModifier modifier) =>
        new(
            Maths.MultiplyInt(resources.wood, modifier.woodModifier),
            Maths.MultiplyInt(resources.stone, modifier.stoneModifier),
            Maths.MultiplyInt(resources.food, modifier.foodModifier),
            Maths.MultiplyInt(resources.wire, modifier.wireModifier),
            Maths.MultiplyInt(resources.metal, modifier.metalModifier),
            Maths.MultiplyInt(resources.ammo, modifier.ammoModifier),
            Maths.MultiplyInt(resources.weaponParts, modifier.weaponPartsModifier)
        );

    /// <summary>
    /// The cast on the first term makes the whole sum long. Seven times int.MaxValue is about 15
    /// billion, which fits in a long but not in an int, so the limit is applied once, at the end.
    /// </summary>
    public readonly int TotalAmount() => Amount.Clamp((long)wood + stone + food + wire + metal + ammo + weaponParts);

    /// <summary>
    /// The first resource that differs decides: 1 wood ranks above 500 stone. The result is 0 only
    /// when all seven match, which agrees with record equality.
    /// </summary>
    public readonly int CompareTo(ResourceConfig other) => Components.CompareTo(other.Components);

    /// <summary>
    /// Serves callers that hold a boxed value. Null sorts before every amount, and another type
    /// throws.
    /// </summary>
    public readonly int CompareTo(object? obj) =>
        obj switch
        {
            null => 1,
            ResourceConfig other => CompareTo(other),
            _ => throw new ArgumentException("Object must be of type ResourceConfig"),
        };

    public override readonly string ToString() =>
        FormattableString.Invariant(
            $"ammo: {ammo} / food: {food} / wood: {wood} / metal: {metal} / stone: {stone} / wire: {wire} / weaponParts: {weaponParts}"
        );

    /// <summary>
    /// Each field is added by itself through Amount.Add, so one resource can't spill into another.
    /// </summary>
    public static ResourceConfig operator +(ResourceConfig a, ResourceConfig b) => Combine(a, b, Amount.Add);

    /// <summary>
    /// Adds n to every resource, which raises the total by seven times n.
    /// </summary>
    public static ResourceConfig operator +(ResourceConfig a, int n) => a + All(n);

    public static ResourceConfig operator -(ResourceConfig a, ResourceConfig b) => Combine(a, b, Amount.Subtract);

    public static ResourceConfig operator *(ResourceConfig a, ResourceConfig b) => Combine(a, b, Amount.Multiply);

    /// <summary>
    /// Each product becomes a whole number before any total is taken, so many small amounts can
    /// drift from the scaled total.
    /// </summary>
    public static ResourceConfig operator *(ResourceConfig a, float factor) =>
        new(
            Maths.MultiplyInt(a.wood, factor),
            Maths.MultiplyInt(a.stone, factor),
            Maths.MultiplyInt(a.food, factor),
            Maths.MultiplyInt(a.wire, factor),
            Maths.MultiplyInt(a.metal, factor),
            Maths.MultiplyInt(a.ammo, factor),
            Maths.MultiplyInt(a.weaponParts, factor)
        );

    /// <summary>
    /// Spreads n as the divisor of every field, which leaves the handling of zero to Amount.Divide.
    /// </summary>
    public static ResourceConfig operator /(ResourceConfig a, int n) => Combine(a, All(n), Amount.Divide);

    public static ResourceConfig operator %(ResourceConfig a, int n) => Combine(a, All(n), Amount.Remainder);

    public static bool operator <(ResourceConfig a, ResourceConfig b) => a.CompareTo(b) < 0;

    public static bool operator >(ResourceConfig a, ResourceConfig b) => a.CompareTo(b) > 0;

    public static bool operator <=(ResourceConfig a, ResourceConfig b) => a.CompareTo(b) <= 0;

    public static bool operator >=(ResourceConfig a, ResourceConfig b) => a.CompareTo(b) >= 0;

    /// <summary>
    /// The position in this tuple is the rank in comparisons; moving an entry changes how all the
    /// comparison operators sort.
    /// </summary>
    readonly (int, int, int, int, int, int, int) Components => (wood, stone, food, wire, metal, ammo, weaponParts);

    /// <summary>
    /// Calls the function seven times, always with the field of a first, which matters for
    /// subtraction and division.
    /// </summary>
    static ResourceConfig Combine(ResourceConfig a, ResourceConfig b, Func<int, int, int> combine) =>
        new(
            combine(a.wood, b.wood),
            combine(a.stone, b.stone),
            combine(a.food, b.food),
            combine(a.wire, b.wire),
            combine(a.metal, b.metal),
            combine(a.ammo, b.ammo),
            combine(a.weaponParts, b.weaponParts)
        );
}
