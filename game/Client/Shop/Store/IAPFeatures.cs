namespace Wrenfield.Dunmarrow.Diorama.Store;

[Children(
    typeof(StoreFeature),
    typeof(ProductFeature),
    typeof(IntroductoryPricingFeature),
    typeof(MessagesFeature),
    typeof(PurchaseFeature),
    typeof(RestoreFeature),
    typeof(IAPGoodsFeature),
    typeof(IAPContext.DependencyFeature),
    typeof(IAPContext.DestroyFeature)
)]
public sealed partial class IAPFeatures : Feature;

/// <summary>Works on each IAP entity that gained or replaced a component and still has it.</summary>
public abstract class IAPAddedSystem(IAPContext iap, IMatcher<IAPEntity> trigger)
    : EntityReactiveSystem<IAPEntity, IAPContext>(iap)
{
    protected IAPContext IAP => context;
    protected sealed override IMatcher<IAPEntity> Matcher => trigger;
    protected sealed override bool UseMatcherFilter => true;
}

/// <summary>Works once in a pass in which any IAP entity gained a component and still has it.</summary>
public abstract class IAPOnceSystem(IAPContext iap, IMatcher<IAPEntity> trigger)
    : ContextReactiveSystem<IAPEntity, IAPContext>(iap)
{
    protected IAPContext IAP => context;
    protected sealed override IMatcher<IAPEntity> Matcher => trigger;
    protected sealed override bool UseMatcherFilter => true;
}
