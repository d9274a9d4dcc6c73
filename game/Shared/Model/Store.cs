/*
 * Plain data for the store: what a product costs, whether it can be bought, and the terms of an
 * introductory price.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// The numbers don't follow length: Week (2) comes after Month (1), so don't compare units by
/// value.
/// </summary>
public enum PeriodUnit
{
    Day = 0,
    Month = 1,
    Week = 2,
    Year = 3,
    Minute = 4,
}

public enum ProductType
{
    Consumable = 0,
    NonConsumable = 1,
    Subscription = 2,
}

public partial class ProductInfo
{
    public string localizedPriceString;
    public bool enabled;
    public bool availableToPurchase;
    public string isoCurrencyCode;
    public decimal localizedPrice;
    public ProductType productType;
}

public partial class IntroductoryPriceInfo
{
    public string price;
    public string locale;
    public int numberOfPeriods;
    public SubscriptionPeriod subscriptionPeriod;
}

public partial class SubscriptionPeriod
{
    public int numberOfUnits;
    public PeriodUnit unit;
}
