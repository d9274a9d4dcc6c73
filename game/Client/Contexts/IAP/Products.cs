/*
 * Describes store products with their subscription and pricing state. IAPProductComponent
 * identifies the entity by its product id, ProductInfoComponent holds the details, and the flags
 * qualify the product.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[IAP] public sealed class AutoRenewingComponent : IComponent;
/// <summary>
/// ComponentName sets a name without the IAP prefix of the class, as it does for Consumable and
/// Subscription.
/// </summary>
[IAP, ComponentName("Cancelled")] public sealed class IAPCancelledComponent : IComponent;
[IAP, ComponentName("Consumable")] public sealed class IAPConsumableComponent : IComponent;
[IAP] public sealed class EndingDateTimeComponent : IComponent { public DateTime DateTime; }
[IAP, GenerateStateListener] public sealed class HasIntroductoryPricingBeenUsedComponent : IComponent;
[IAP, GenerateStateListener, GenerateEventListener] public sealed class IAPProductComponent : IComponent { [PrimaryEntityIndex] public string ProductId; }
[IAP, GenerateStateListener] public sealed class IntroductoryPricingAvailableComponent : IComponent;
[IAP, GenerateStateListener] public sealed class IntroductoryPricingComponent : IComponent { public IntroductoryPriceInfo Value; }
[IAP] public sealed class NonConsumableComponent : IComponent;
[IAP, GenerateStateListener] public sealed class ProductInfoComponent : IComponent { public ProductInfo Value; }
[IAP, ComponentName("Subscription")] public sealed class IAPSubscriptionComponent : IComponent;
