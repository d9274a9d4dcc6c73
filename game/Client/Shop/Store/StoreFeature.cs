/*
 * Starts the store once both it and the balance data are present, then copies its state and
 * products into the IAP context. Whichever of the two arrives last triggers StartStore, which
 * raises the being-initialized flag. The store's answer comes back as a callback entity, and one
 * of the two Unset systems turns it into either a success flag or a stored error. The success flag
 * in turn drives the payload, billing and product systems, so a restarted store refreshes them
 * again.
 */
namespace Wrenfield.Dunmarrow.Diorama.Store;

/// <summary>Opens the store whenever balance data arrive, and mirrors what it sells.</summary>
[Children(
    typeof(AddStoreInitializeSystem),
    typeof(InitializeNewStoreSystem),
    typeof(InitializeStoreForNewBalanceValuesProviderSystem),
    typeof(UnsetStoreBeingInitializedAfterStoreInitializationFailedSystem),
    typeof(UnsetStoreBeingInitializedAfterStoreInitializationSuccessSystem),
    typeof(TryGetCachedPayloadDataOnNewStoreSystem),
    typeof(UpdateBillingDisabledByUserAfterStoreInitializationSuccessSystem),
    typeof(UpdateProductsAfterStoreInitializationSuccessSystem)
)]
public sealed partial class StoreFeature : Feature;

static class StoreStart
{
    public static void StartStore(this IAPContext iap, IIAPHandler store, IBalanceValuesProvider balance)
    {
        // A store may answer within this call. Its answer waits for the next system, which then finds these flags.
        store.Initialize(balance.CreateIAPGoodsDictionary());
        iap.IsStoreBeingInitialized = true;
        // Lowering the flag lets the next success raise it anew, which is what the systems
        // matching StoreInitializationSuccessful react to.
        iap.IsStoreInitializationSuccessful = false;
        if (iap.HasStoreInitializationFailed)
            iap.RemoveStoreInitializationFailed();
    }
}

sealed class AddStoreInitializeSystem(IAPContext iap, IIAPHandler store) : IInitializeSystem
{
    public void Initialize()
    {
        if (!iap.HasStore)
            iap.SetStore(store);
    }
}

/// <summary>A store that comes before the balance data is started with them.</summary>
sealed class InitializeNewStoreSystem(IAPContext iap, MetaContext meta) : IAPAddedSystem(iap, IAPMatcher.Store)
{
    protected override void ExecuteOnEach(IAPEntity entity)
    {
        if (meta.HasBalanceValuesProvider)
            IAP.StartStore(entity.Store.Value, meta.Balance);
    }
}

sealed class InitializeStoreForNewBalanceValuesProviderSystem(MetaContext meta, IAPContext iap, IIAPHandler store)
    : MetaAddedSystem(meta, MetaMatcher.BalanceValuesProvider)
{
    protected override void ExecuteOnEach(MetaEntity provider)
    {
        // If InitializeNewStoreSystem has just started the store, the flag is up and a second
        // start is skipped. Balance data that arrive after initialization has ended start the
        // store again.
        if (!iap.IsStoreBeingInitialized)
            iap.StartStore(store, Meta.Balance);
    }
}

sealed class UnsetStoreBeingInitializedAfterStoreInitializationFailedSystem(IAPContext iap)
    : IAPAddedSystem(iap, IAPMatcher.InitializeFailedStoreCallback)
{
    protected override void ExecuteOnEach(IAPEntity answer)
    {
        IAP.IsStoreBeingInitialized = IAP.IsStoreInitializationSuccessful = false;
        IAP.ReplaceStoreInitializationFailed(answer.InitializeFailedStoreCallback.Error);
    }
}

sealed class UnsetStoreBeingInitializedAfterStoreInitializationSuccessSystem(IAPContext iap)
    : IAPAddedSystem(iap, IAPMatcher.InitializeSuccessStoreCallback)
{
    protected override void ExecuteOnEach(IAPEntity answer)
    {
        IAP.IsStoreBeingInitialized = false;
        if (IAP.HasStoreInitializationFailed)
            IAP.RemoveStoreInitializationFailed();
        IAP.IsStoreInitializationSuccessful = true;
    }
}

sealed class TryGetCachedPayloadDataOnNewStoreSystem(IAPContext iap, IIAPService payloads)
    : IAPOnceSystem(iap, IAPMatcher.StoreInitializationSuccessful)
{
    protected override void ExecuteOnce() => payloads.TakeCachedPayload(IAP);
}

sealed class UpdateBillingDisabledByUserAfterStoreInitializationSuccessSystem(IAPContext iap)
    : IAPOnceSystem(iap, IAPMatcher.StoreInitializationSuccessful)
{
    protected override void ExecuteOnce() => IAP.IsBillingDisabledByUser = !IAP.Store.Value.CanMakePurchases;
}

sealed class UpdateProductsAfterStoreInitializationSuccessSystem(IAPContext iap)
    : IAPOnceSystem(iap, IAPMatcher.StoreInitializationSuccessful)
{
    readonly IGroup<IAPEntity> products = iap.GetGroup(IAPMatcher.IAPProduct);

    protected override void ExecuteOnce()
    {
        var listed = IAP.Store.Value.GetAllProductInfos();
        // GetEntities hands out an array, so removing IAPProduct, which shrinks the group, doesn't
        // disturb the loop.
        foreach (var gone in products.GetEntities().Where(product => !listed.ContainsKey(product.IAPProduct.ProductId)))
        {
            // Dropped at once so that a lookup by product id no longer finds the entity, which
            // itself is only marked for destruction.
            gone.RemoveIAPProduct();
            gone.IsDestroy = true;
        }
        // A product that is listed but not available keeps its entity and old info. With a and b
        // known, and the store listing b as unavailable and c as available, a is removed, b stays
        // untouched and c is created.
        foreach (var (productId, info) in listed.Where(entry => entry.Value.availableToPurchase))
            Update(productId, info);
    }

    void Update(string productId, ProductInfo info)
    {
        // Purchases refer to a product by entity id, so a known product keeps its entity and only
        // its data are replaced.
        if (IAP.TryGetEntityWithIAPProduct(productId) is not { } product)
            (product = IAP.CreateEntity()).AddIAPProduct(productId);
        product.ReplaceProductInfo(info);
        // The match on the id is case-sensitive, and the result is written even when false, so a
        // reused entity keeps no stale flag.
        product.IsIAPGoodGoldpass = productId.Contains("goldpass", StringComparison.Ordinal);
        product.IsIAPGoodAdFreeMode = productId.Contains("adremover", StringComparison.Ordinal);
        product.IsSubscription = info.productType == ProductType.Subscription;
        product.IsConsumable = info.productType == ProductType.Consumable;
        product.IsNonConsumable = info.productType == ProductType.NonConsumable;
    }
}
