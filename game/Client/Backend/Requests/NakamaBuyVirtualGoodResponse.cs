/*
 * Gives typed access to the reply to a purchase, which NakamaGooglePlayBuyGoodsRequest builds.
 * Each property looks its key up in the reply when it is read, and most are nullable because the
 * reply may lack the key.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NakamaBuyVirtualGoodResponse(GSData response) : NakamaTypedResponse(response)
{
    public IEnumerable<BoughtItem> BoughtItems =>
        new GSEnumerable<BoughtItem>(Reply.GetObjectList("boughtItems"), item =>
            new(item.GetLong("quantity"), item.GetString("shortCode"))
        );

    public IDataContainer? CurrenciesAdded => Reply.GetObject("currenciesAdded");
    public long? CurrencyConsumed => Reply.GetLong("currencyConsumed");
    public string? CurrencyShortCode => Reply.GetString("currencyShortCode");
    public int? CurrencyType => Reply.GetInt("currencyType");
    public List<string>? InvalidItems => Reply.GetStringList("invalidItems");
    public List<string>? TransactionIds => Reply.GetStringList("transactionIds");

    /// <param name="currency">From 1 to 6.</param>
    public long? CurrencyAdded(int currency) => Reply.GetLong($"currency{currency}Added");

    /// <summary>
    /// Both parts are nullable, so a caller has to handle an item without a quantity or a code.
    /// </summary>
    public readonly record struct BoughtItem(long? Quantity, string? ShortCode);
}
