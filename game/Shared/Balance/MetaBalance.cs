/*
 * Lets callers write meta.Balance instead of unwrapping BalanceValuesProvider.Value themselves.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public static class MetaBalance
{
    extension(MetaContext meta)
    {
        public IBalanceValuesProvider Balance => meta.BalanceValuesProvider.Value;
    }
}
