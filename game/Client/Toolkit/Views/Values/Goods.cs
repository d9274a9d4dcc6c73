namespace Wrenfield.Dunmarrow.Diorama;

public enum CostType
{
    ResourceFood = 0,
    ResourceWood = 1,
    ResourceAmmo = 2,
    ResourceStone = 3,
    ResourceWire = 4,
    ResourceMetal = 5,
    ResourceWeaponParts = 6,
    CurrencyGold = 100,
    CurrencyGem = 101,
}

/// <summary>The currencies and resources as views name and order them.</summary>
public static class Goods
{
    const int FirstCurrency = (int)CostType.CurrencyGold;

    static readonly CurrencyAndResourceType[] inOrder =
    [
        .. Enum.GetValues<CostType>().OrderBy(type => (int)type < FirstCurrency).Select(Of),
    ];

    static readonly Dictionary<CurrencyAndResourceType, string> icons = inOrder.ToDictionary(
        good => good,
        good => NameOf(good) is var name ? $"icon/{char.ToLowerInvariant(name[0])}{name[1..]}" : ""
    );

    /// <summary>All goods, the currencies first.</summary>
    public static ReadOnlySpan<CurrencyAndResourceType> InOrder => inOrder;

    /// <summary>What the player has; null without a player.</summary>
    public static Income? Owned =>
        ViewContexts.Core.IsPlayerCurrencies ? Singletons.CurrenciesAndResourcesService?.GetOwnPlayerIncome() : null;

    public static CurrencyAndResourceType Of(CostType type) =>
        (int)type < FirstCurrency
            ? new(CurrencyAndResourceGroupType.Resource, (int)type)
            : new(CurrencyAndResourceGroupType.Currency, (int)type - FirstCurrency);

    public static CostTypes FlagOf(CurrencyAndResourceType good) =>
        (CostTypes)(
            (int)(good.group == CurrencyAndResourceGroupType.Currency ? CostTypes.CurrencyGold : CostTypes.ResourceFood)
            << good.type
        );

    /// <summary>Returns the name of a good, such as "Gold" or "WeaponParts".</summary>
    public static string NameOf(CurrencyAndResourceType good) =>
        good.group switch
        {
            CurrencyAndResourceGroupType.Currency => ((CurrencyType)good.type).ToString(),
            CurrencyAndResourceGroupType.Resource => ((ResourceType)good.type).ToString(),
            CurrencyAndResourceGroupType.None => "",
            _ => $"Cant find group: {good.group} with type: {good.type}",
        };

    public static string IconOf(CurrencyAndResourceType good) => icons.GetValueOrDefault(good, "");

    /// <summary>Returns the amount of one good; 0 for a type that is no good.</summary>
    public static int AmountOf(this Income income, CurrencyAndResourceType good) =>
        !icons.ContainsKey(good) ? 0
        : good.group == CurrencyAndResourceGroupType.Resource ? income.resource[(ResourceType)good.type]
        : good.type == (int)CurrencyType.Gold ? income.currency.gold
        : income.currency.gem;

    /// <summary>Returns the amounts above 0, and those that are always shown.</summary>
    public static List<CostInfo> PartsOf(Income amounts, CostTypes always = CostTypes.None)
    {
        List<CostInfo> parts = [];
        foreach (var good in inOrder)
        {
            if (amounts.AmountOf(good) > 0 || always.HasFlag(FlagOf(good)))
                parts.Add(new() { identifier = good, amount = amounts.AmountOf(good) });
        }
        return parts;
    }

    /// <summary>Icons and amounts as one text. What is more than <paramref name="owned"/> is marked as missing.</summary>
    public static string Describe(Income amounts, Income? owned = null) =>
        string.Join(
            "  ",
            PartsOf(amounts)
                .Select(part =>
                    owned?.AmountOf(part.identifier) < part.amount
                        ? $"<sprite={IconOf(part.identifier)}> <color=negative>{Write(part.amount)}</color>"
                        : $"<sprite={IconOf(part.identifier)}> {Write(part.amount)}"
                )
        );

    static string Write(int amount) => amount.ToString("N0", Localization.Culture);
}
