/*
 * Wraps an array of template ids for consumables in a versioned document.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public partial class ConsumableShopBalanceData : VersionedData
{
    public ConsumableShopBalanceValues balanceValues;
}

public partial class ConsumableShopBalanceValues
{
    public TemplateId[] firstLevelTemplateIds;
}
