/*
 * Holds a price as a currency half and a resource half, and does its arithmetic on each half by
 * itself through CurrencyConfig and ResourceConfig. Text enters through Parse, which picks one of
 * the single-kind factories. Totals and text output are left to Income, which has the same two
 * halves and converts both ways. Unlike Income, it defines no order.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What something costs.</summary>
public record struct Costs
{
    public CurrencyConfig currency;
    public ResourceConfig resource;

    public Costs(CurrencyConfig currency, ResourceConfig resource)
    {
        this.currency = currency;
        this.resource = resource;
    }

    public Costs(CurrencyConfig currency)
        : this(currency, default) { }

    public Costs(ResourceConfig resource)
        : this(default, resource) { }

    public Costs(Income income)
        : this(income.currency, income.resource) { }

    public static Costs Empty => default;

    /// <summary>
    /// True for any amount other than zero, so a negative one left by a subtraction counts too.
    /// </summary>
    public readonly bool IsCurrency => currency != CurrencyConfig.Empty;
    public readonly bool IsResources => resource != ResourceConfig.Empty;
    public readonly bool IsCurrencyOnly => IsCurrency && !IsResources;

    public static Costs Gold(int amount) => new(CurrencyConfig.Gold(amount));

    public static Costs Gem(int amount) => new(CurrencyConfig.Gem(amount));

    public static Costs Wood(int amount) => new(ResourceConfig.Of(ResourceType.Wood, amount));

    public static Costs Stone(int amount) => new(ResourceConfig.Of(ResourceType.Stone, amount));

    public static Costs Food(int amount) => new(ResourceConfig.Of(ResourceType.Food, amount));

    public static Costs Wire(int amount) => new(ResourceConfig.Of(ResourceType.Wire, amount));

    public static Costs Metal(int amount) => new(ResourceConfig.Of(ResourceType.Metal, amount));

    public static Costs Ammo(int amount) => new(ResourceConfig.Of(ResourceType.Ammo, amount));

    public static Costs WeaponParts(int amount) => new(ResourceConfig.Of(ResourceType.WeaponParts, amount));

    /// <summary>Reads "wood:25". No text costs nothing.</summary>
    public static Costs Parse(string? text)
    {
        // Returns before Amount.Parse, which therefore never sees null or empty text from here.
        if (string.IsNullOrEmpty(text))
            return Empty;

        var (kind, amount) = Amount.Parse(text);
        // "wood:25" gives 25 wood and zero of the rest. An unknown kind throws here, whereas
        // CurrencyConfig.Parse would take it for gems.
        return kind switch
        {
            "gold" => Gold(amount),
            "gem" => Gem(amount),
            "wood" => Wood(amount),
            "stone" => Stone(amount),
            "food" => Food(amount),
            "wire" => Wire(amount),
            "metal" => Metal(amount),
            "ammo" => Ammo(amount),
            "weaponparts" => WeaponParts(amount),
            _ => throw new ArgumentException("Can't parse costs type " + kind),
        };
    }

    /// <summary>
    /// From 10 to 30 wood at 0.5, the difference of 20 is scaled and then added to 10. Nothing here
    /// holds t between 0 and 1.
    /// </summary>
    public static Costs Lerp(Costs from, Costs to, float t) => from + (to - from) * t;

    /// <summary>
    /// Counts units of every kind alike, without any rate between them: 5 gold and 20 wood come to
    /// 25.
    /// </summary>
    public readonly int GetAccumulatedCostValues() => new Income(this).TotalAmount();

    public override readonly string ToString() => new Income(this).ToString();

    public static Costs operator +(Costs a, Costs b) => new(a.currency + b.currency, a.resource + b.resource);

    public static Costs operator -(Costs a, Costs b) => new(a.currency - b.currency, a.resource - b.resource);

    public static Costs operator *(Costs a, float factor) => new(a.currency * factor, a.resource * factor);
}
