using System.Globalization;
using Wrenfield.Dunmarrow.Diorama.Listener.IAP;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The store's price of a product, and a multiple of it in the same currency.</summary>
public sealed class InAppPurchaseView : IAPEntityStateView, IProductInfoStateListener
{
    static CultureInfo? cachedCultureInfo;
    static RegionInfo? cachedRegionInfo;

    public StringViews localizedPriceViews = new();
    public float fakeDiscountMultiplier = 4;
    public BoolViews canFormatToFakeDiscountLocalizedPriceViews = new();
    public StringViews fakeDiscountLocalizedPriceViews = new();

    public void ProductInfoChanged(ProductInfo newValue)
    {
        localizedPriceViews.Value = newValue.localizedPriceString;
        var amount = newValue.localizedPrice * (decimal)fakeDiscountMultiplier;
        var text = FormatCurrency(amount, newValue.isoCurrencyCode);
        canFormatToFakeDiscountLocalizedPriceViews.Value = text is not null;
        if (text is not null)
            fakeDiscountLocalizedPriceViews.Value = text;
    }

    public void ProductInfoRemoved() => CleanUp();

    protected override void InitializeListener(IAPEntityId identifier, IListenerHandle listener) =>
        listener.AddProductInfoStateListener(identifier, this);

    protected override void CleanUp() =>
        Views.Clear(localizedPriceViews, canFormatToFakeDiscountLocalizedPriceViews, fakeDiscountLocalizedPriceViews);

    /// <summary>
    /// Writes an amount as it is written in a country with that currency. Returns null if there is no such country.
    /// </summary>
    static string? FormatCurrency(decimal amount, string currencyCode)
    {
        // To look through all countries takes long, and a store's prices are all in one currency.
        if (!IsIn(cachedRegionInfo))
        {
            var match = CultureInfo
                .GetCultures(CultureTypes.SpecificCultures)
                .Select(culture => (Culture: culture, Region: new RegionInfo(culture.Name)))
                .FirstOrDefault(country => IsIn(country.Region));
            if (match.Culture is null)
                return null;
            (cachedCultureInfo, cachedRegionInfo) = match;
        }
        return string.Format(cachedCultureInfo, "{0:C}", amount);

        bool IsIn(RegionInfo? region) =>
            string.Equals(region?.ISOCurrencySymbol, currencyCode, StringComparison.OrdinalIgnoreCase);
    }
}
