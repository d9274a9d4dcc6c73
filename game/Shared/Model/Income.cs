/*
 * Joins a currency half and a resource half into one amount of nine kinds. Every operator hands
 * its work to the same operator of both halves, so rounding, limits and division by zero are
 * settled there or in the helpers they call. Costs converts to this type to get its total and its
 * text. Comparisons go through CompareTo, which ranks currency before resources.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What something yields or holds.</summary>
public record struct Income : IComparable<Income>
{
    public CurrencyConfig currency;
    public ResourceConfig resource;

    public Income(CurrencyConfig currency, ResourceConfig resource)
    {
        this.currency = currency;
        this.resource = resource;
    }

    public Income(CurrencyConfig currency)
        : this(currency, default) { }

    public Income(ResourceConfig resource)
        : this(default, resource) { }

    /// <summary>
    /// Copies both halves unchanged; a cost does not turn negative on the way.
    /// </summary>
    public Income(Costs costs)
        : this(costs.currency, costs.resource) { }

    public static Income Empty => default;
    public static Income One => new(CurrencyConfig.One, ResourceConfig.One);

    public readonly bool IsCurrency => currency != CurrencyConfig.Empty;
    public readonly bool IsResources => resource != ResourceConfig.Empty;
    /// <summary>
    /// False for Empty, since some currency must be present.
    /// </summary>
    public readonly bool IsCurrencyOnly => IsCurrency && !IsResources;

    public static Income Gold(int amount) => new(CurrencyConfig.Gold(amount));

    public static Income Gem(int amount) => new(CurrencyConfig.Gem(amount));

    public static Income Wood(int amount) => new(ResourceConfig.Of(ResourceType.Wood, amount));

    public static Income Stone(int amount) => new(ResourceConfig.Of(ResourceType.Stone, amount));

    public static Income Food(int amount) => new(ResourceConfig.Of(ResourceType.Food, amount));

    public static Income Wire(int amount) => new(ResourceConfig.Of(ResourceType.Wire, amount));

    public static Income Metal(int amount) => new(ResourceConfig.Of(ResourceType.Metal, amount));

    public static Income Ammo(int amount) => new(ResourceConfig.Of(ResourceType.Ammo, amount));

    public static Income WeaponParts(int amount) => new(ResourceConfig.Of(ResourceType.WeaponParts, amount));

    /// <summary>
    /// Kinds are compared one by one: the minimum of 10 gold and 5 wood is nothing at all, and Max
    /// of the same two keeps both.
    /// </summary>
    public static Income Min(Income a, Income b) =>
        new(CurrencyConfig.Min(a.currency, b.currency), ResourceConfig.Min(a.resource, b.resource));

    public static Income Max(Income a, Income b) =>
        new(CurrencyConfig.Max(a.currency, b.currency), ResourceConfig.Max(a.resource, b.resource));

    public static Income Lerp(Income from, Income to, float t) => from + (to - from) * t;

    /// <summary>
    /// Adds the two subtotals, each already an int, one unit of any kind counting as one.
    /// </summary>
    public readonly int TotalAmount() => Amount.Add(currency.TotalAmount(), resource.TotalAmount());

    /// <summary>
    /// Resources decide only between equal currencies, so 1 gold ranks above 1000 wood. A greater
    /// income may thus still lack a resource that the smaller one has.
    /// </summary>
    public readonly int CompareTo(Income other) => (currency, resource).CompareTo((other.currency, other.resource));

    public override readonly string ToString() => $"currency: {currency} / resources: {resource}";

    public static Income operator +(Income a, Income b) => new(a.currency + b.currency, a.resource + b.resource);

    /// <summary>
    /// Adds n to each of the nine kinds, not to the total: Empty + 2 totals 18.
    /// </summary>
    public static Income operator +(Income a, int n) => new(a.currency + n, a.resource + n);

    public static Income operator -(Income a, Income b) => new(a.currency - b.currency, a.resource - b.resource);

    /// <summary>
    /// Multiplies kind by kind, so b acts as a set of separate factors and One leaves a as it is.
    /// </summary>
    public static Income operator *(Income a, Income b) => new(a.currency * b.currency, a.resource * b.resource);

    /// <summary>
    /// Nine amounts are turned into whole numbers separately, so small amounts can shift the total
    /// noticeably.
    /// </summary>
    public static Income operator *(Income a, float factor) => new(a.currency * factor, a.resource * factor);

    public static Income operator /(Income a, int n) => new(a.currency / n, a.resource / n);

    public static Income operator %(Income a, int n) => new(a.currency % n, a.resource % n);

    public static bool operator <(Income a, Income b) => a.CompareTo(b) < 0;

    public static bool operator >(Income a, Income b) => a.CompareTo(b) > 0;

    public static bool operator <=(Income a, Income b) => a.CompareTo(b) <= 0;

    public static bool operator >=(Income a, Income b) => a.CompareTo(b) >= 0;
}
