namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows one chosen good of the income.</summary>
public sealed class SingleIncomeView : IncomeView
{
    static readonly IncomeType[] byPriority =
    [
        IncomeType.CurrencyGem,
        IncomeType.CurrencyGold,
        IncomeType.ResourceAmmo,
        IncomeType.ResourceFood,
        IncomeType.ResourceMetal,
        IncomeType.ResourceStone,
        IncomeType.ResourceWire,
        IncomeType.ResourceWood,
    ];

    public IncomeType IncomeType;

    public IncomeInfoView IncomeInfoView
    {
        get => field = Found(field);
        set;
    }

    /// <summary>Returns the most important good that the income has any of; food if it has none.</summary>
    public static IncomeType GetIncomeTypeFromIncome(Income income) =>
        Array.Find(byPriority, type => income.AmountOf(Goods.Of((CostType)type)) > 0);

    /// <summary>Chooses the good from an income, without showing that income.</summary>
    public void Configure(Income income)
    {
        IncomeType = GetIncomeTypeFromIncome(income);
        UpdateValue();
    }

    public IncomeInfo CreateIncomeInfoForIncome(Income incomes) =>
        Enum.IsDefined(IncomeType) && Goods.Of((CostType)IncomeType) is var good
            ? new() { identifier = good, amount = incomes.AmountOf(good) }
            : default;

    public override void Clear() => IncomeInfoView.RawValue = default;

    protected override void Show() => IncomeInfoView.RawValue = CreateIncomeInfoForIncome(RawValue);
}
