/*
 * Treats gold and gems as a pair on which arithmetic works field by field. Operators on whole
 * numbers go through Combine, which applies one function from Amount or Math to gold and then to
 * gems, and a single number is first spread over both by All. Float factors take another path,
 * through Maths.MultiplyInt. The comparison operators all rest on CompareTo and so share its
 * order.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Gold and gems. The order is that of a dictionary, gold first: it does not tell what one can afford.</summary>
public record struct CurrencyConfig : IComparable<CurrencyConfig>
{
    public int gold;
    public int gem;

    public CurrencyConfig(int gold, int gem)
    {
        this.gold = gold;
        this.gem = gem;
    }

    public static CurrencyConfig Empty => default;
    public static CurrencyConfig One => All(1);
    public static CurrencyConfig MaxValue => All(int.MaxValue);

    /// <summary>
    /// Needs at least 1 gold, so an empty or negative amount is neither OnlyGold nor OnlyGem.
    /// </summary>
    public readonly bool OnlyGold => gold >= 1 && gem == 0;
    public readonly bool OnlyGem => gem >= 1 && gold == 0;

    public static CurrencyConfig Gold(int amount) => new(amount, 0);

    public static CurrencyConfig Gem(int amount) => new(0, amount);

    public static CurrencyConfig All(int amount) => new(amount, amount);

    public static CurrencyConfig Of(CurrencyType type, int amount) =>
        type switch
        {
            CurrencyType.Gold => Gold(amount),
            CurrencyType.Gem => Gem(amount),
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };

    /// <summary>Reads "gold:25". Every other kind is taken for gems.</summary>
    public static CurrencyConfig Parse(string text)
    {
        // Null or empty text goes straight to Amount.Parse, without the check that Costs.Parse
        // makes.
        var (kind, amount) = Amount.Parse(text);
        return kind == "gold" ? Gold(amount) : Gem(amount);
    }

    /// <summary>
    /// Works per field, so the result may equal neither input: (5, 1) and (2, 9) give (2, 1).
    /// </summary>
    public static CurrencyConfig Min(CurrencyConfig a, CurrencyConfig b) => Combine(a, b, Math.Min);

    public static CurrencyConfig Max(CurrencyConfig a, CurrencyConfig b) => Combine(a, b, Math.Max);

    public static CurrencyConfig Lerp(CurrencyConfig from, CurrencyConfig to, float t) => from + (to - from) * t;

    /// <summary>
    /// An empty array gives Empty, and a null one throws.
    /// </summary>
    public static CurrencyConfig Sum(CurrencyConfig[] amounts) => amounts.Aggregate(Empty, (sum, next) => sum + next);

    /// <summary>
    /// A plain int sum could wrap: both fields of MaxValue would add up to -2.
    /// </summary>
    public readonly int TotalAmount() => Amount.Add(gold, gem);

    /// <summary>
    /// Gems count only when gold is equal, so 2 gold and 0 gems rank above 1 gold and 500 gems.
    /// Zero means both fields match, in line with record equality.
    /// </summary>
    public readonly int CompareTo(CurrencyConfig other) => (gold, gem).CompareTo((other.gold, other.gem));

    public override readonly string ToString() => FormattableString.Invariant($"gold: {gold} / gem: {gem}");

    public static CurrencyConfig operator +(CurrencyConfig a, CurrencyConfig b) => Combine(a, b, Amount.Add);

    public static CurrencyConfig operator +(CurrencyConfig a, int n) => a + All(n);

    public static CurrencyConfig operator -(CurrencyConfig a, CurrencyConfig b) => Combine(a, b, Amount.Subtract);

    public static CurrencyConfig operator *(CurrencyConfig a, CurrencyConfig b) => Combine(a, b, Amount.Multiply);

    /// <summary>
    /// Each field becomes a whole number by itself, so the total may differ from the scaled total.
    /// </summary>
    public static CurrencyConfig operator *(CurrencyConfig a, float factor) =>
        new(Maths.MultiplyInt(a.gold, factor), Maths.MultiplyInt(a.gem, factor));

    public static CurrencyConfig operator /(CurrencyConfig a, int n) => Combine(a, All(n), Amount.Divide);

    public static CurrencyConfig operator %(CurrencyConfig a, int n) => Combine(a, All(n), Amount.Remainder);

    public static bool operator <(CurrencyConfig a, CurrencyConfig b) => a.CompareTo(b) < 0;

    public static bool operator >(CurrencyConfig a, CurrencyConfig b) => a.CompareTo(b) > 0;

    public static bool operator <=(CurrencyConfig a, CurrencyConfig b) => a.CompareTo(b) <= 0;

    public static bool operator >=(CurrencyConfig a, CurrencyConfig b) => a.CompareTo(b) >= 0;

    static CurrencyConfig Combine(CurrencyConfig a, CurrencyConfig b, Func<int, int, int> combine) =>
        new(combine(a.gold, b.gold), combine(a.gem, b.gem));
}
