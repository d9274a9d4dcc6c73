/*
 * Describes the goods on offer in the IAP context. IAPGoodShopDataComponent identifies a good by
 * its template id, IAPGoodProductComponent links it to a product entity, and the reward components
 * state what it gives. Components without fields are flags that classify the good.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[IAP] public sealed class IAPGoodActiveComponent : IComponent;
[IAP] public sealed class IAPGoodActiveInNightComponent : IComponent;
[IAP] public sealed class IAPGoodActiveWhenLimitedChallengeActiveComponent : IComponent;
[IAP] public sealed class IAPGoodAdFreeModeComponent : IComponent;
[IAP, GenerateStateListener] public sealed class IAPGoodBestOfferComponent : IComponent;
[IAP, GenerateStateListener] public sealed class IAPGoodGemRewardComponent : IComponent { public int Value; }
[IAP] public sealed class IAPGoodGoldpassComponent : IComponent;
[IAP, GenerateStateListener] public sealed class IAPGoodGoldRewardComponent : IComponent { public int Value; }
[IAP] public sealed class IAPGoodPlayerLevelRequirementComponent : IComponent;
/// <summary>
/// The value is a TemplateId, not an amount as in the gem and gold rewards.
/// </summary>
[IAP, GenerateStateListener] public sealed class IAPGoodPlayerLevelRequirementRewardComponent : IComponent { public TemplateId Value; }
/// <summary>
/// The index is not primary, so several goods can point at the same product entity.
/// </summary>
[IAP] public sealed class IAPGoodProductComponent : IComponent { [EntityIndex] public IAPEntityId EntityId; }
[IAP, GenerateStateListener] public sealed class IAPGoodProductIdComponent : IComponent { [EntityIndex] public string Value; }
[IAP, GenerateStateListener] public sealed class IAPGoodRewardComponent : IComponent { [EntityIndex] public TemplateId Value; }

[IAP, GenerateStateListener, GenerateEventListener]
public sealed class IAPGoodShopDataComponent : IComponent
{
    /// <summary>
    /// As the primary index key, a template id may belong to one good only, whereas VirtualGoodId
    /// has no index to look it up by.
    /// </summary>
    [PrimaryEntityIndex] public TemplateId TemplateId;
    public string VirtualGoodId;
    public string TitleId;
    public string VisualizationId;
}

[IAP] public sealed class IAPGoodTypeComponent : IComponent { public VirtualGoodBalanceValues.VirtualGoodType Type; }
