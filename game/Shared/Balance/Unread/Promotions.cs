/*
 * Holds two versioned documents, both of which refer to other documents by template id: one lists
 * promotions, the other the items of a shop.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Every document in <c>json/promotions</c> counts.</summary>
public partial class PromotionsBalanceData : VersionedData
{
    public PromotionsBalanceValues balanceValues;
}

public partial class PromotionsBalanceValues
{
    public TemplateId[] promotionTemplateIds;
}

public partial class PromotionSetupBalanceData : VersionedData<PromotionSetupBalanceValues>;

public partial class PromotionSetupBalanceValues
{
    public List<TemplateId> shopItems;
}
