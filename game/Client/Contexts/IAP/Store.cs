/*
 * Holds the state of the store once for the whole IAP context: the handler, the progress of its
 * initialization with the reason if that fails, and whether the user has disabled billing.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[IAP, ContextComponent] public sealed class BillingDisabledByUserComponent : IComponent;
[IAP, ContextComponent] public sealed class StoreBeingInitializedComponent : IComponent;
[IAP, ContextComponent] public sealed class StoreComponent : IComponent { public IIAPHandler Value; }
[IAP, ContextComponent] public sealed class StoreInitializationFailedComponent : IComponent { public InitializationFailureReasonType Reason; }
[IAP, ContextComponent] public sealed class StoreInitializationSuccessfulComponent : IComponent;
